/*
 * Builds the settings popup: a column of tabs, the pages they choose, and rows with switches and
 * sliders. A tap on a switch or a language calls an operation with a number on the root's
 * UISettingPopup component. That component is in turn given the path of every switch, so that it
 * can set the look. The paths are put together from page and row names in two places, in the pages
 * and in SettingsPopup, and both must agree.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/SettingsParts.h"

namespace Nimb::Content {

using namespace SettingsParts;

namespace {

// The fields in SettingsPopup also spell out "Card/Pages" in plain text, so a new path has to be
// changed there as well.
constexpr std::string_view popup = ".:UISettingPopup", pages = "Card/Pages";

// The argument is printed without quotes and so reaches the operation as a number. Doubled braces
// print as one.
std::string CallWith(std::string_view operation, int argument) {
    return fmt::format(
        R"({{"TargetGraphic":"@","OnClick":{{"calls":[{{"target":"{}","operation":"{}","argument":{}}}]}}}})", popup,
        operation, argument);
}

// Tells which state of a switch means on, because the operations differ in this. PowerSaving is on
// in its first state, AllSounds in its second.
enum class OnIn { FirstState, SecondState };

// Each look asks for the other one.
ScreenPart Switch(std::string_view row, std::string_view operation, OnIn onIn) {
    ScreenPart part("Switch");
    part.At({1, 0.5f}, {-24, 0}, {112, 60});
    // The row is the full path from the root, such as "Card/Pages/Game/Music", while First and
    // Second are the names of the two looks added below.
    MakeStates(part, fmt::format("{}/Switch", row), {"First", "Second"});
    // Each look sends 1 - state, the number of the other one. With OnIn::FirstState, First is
    // green with its knob on the right and sends 1; Second is grey with its knob on the left and
    // sends 0. A knob of 48 in a height of 60 leaves 6 above and below, the same as at its end.
    for (const int state : {0, 1}) {
        const bool isOn = state == static_cast<int>(onIn);
        part.Add(ScreenPart(state == 0 ? "First" : "Second")
                     .Fill()
                     .With("UIImage", Plate(isOn ? green : "#B9C6CFFF", 30))
                     .With("Button", CallWith(operation, 1 - state))
                     .Add(Disc("Knob", white, 48).At({isOn ? 1.0f : 0.0f, 0.5f}, {isOn ? -6.0f : 6.0f, 0}, {48, 48})));
    }
    return part;
}

// The name is used for the row and again inside the path to its switch. Taking both from one
// argument keeps them equal.
ScreenPart Option(std::string_view page, std::string_view name, int place, std::string_view operation,
                  OnIn onIn = OnIn::SecondState) {
    return Row(name, place).Add(Switch(fmt::format("{}/{}/{}", pages, page, name), operation, onIn));
}

ScreenPart Volume() {
    constexpr float line = 12;
    const auto track = [](const char* name, std::string_view color) {
        return ScreenPart(name).With("UIImage", Plate(color, line / 2, unseen));
    };
    ScreenPart slider("Volume");
    // The area for touches is as high as the row, though the line is only 12 thick. Its right edge
    // stays 190 from the row's end, clear of the switch, which takes 24 + 112 = 136. The knob is
    // added last to lie over the line and its filling.
    slider.At({1, 0.5f}, {-190, 0}, {380, rowHeight})
        .With("TouchArea", "{}")
        .With("Slider", R"({"Fill":"@/Track/Fill","Knob":"@/Track/Knob"})")
        .Add(ScreenPart("Track")
                 .At({0.5f, 0.5f}, {}, {340, line})
                 .Add(track("Line", "#C9D6DEFF").Fill())
                 .Add(track("Fill", blue).Fill())
                 .Add(Disc("Knob", white, 48, Border(blue, 6))));
    return slider;
}

// The numbers are the rows' places from the top, so a new row in the middle moves the later ones.
// Both sliders are called Volume and are told apart by the row in their path.
ScreenPart GamePage() {
    constexpr std::string_view page = "Game";
    return ScreenPart(std::string(page))
        .Fill()
        .Add(Option(page, "HighFrameRate", 0, "HandleOnClickAutoFrameRate"))
        .Add(Option(page, "PowerSaving", 1, "HandleOnClickPowerSavingMode", OnIn::FirstState))
        .Add(Option(page, "ReversedControl", 2, "HandleOnClickUserControlReverse", OnIn::FirstState))
        .Add(Option(page, "CameraAutoRotation", 3, "HandleOnClickControlModeCameraAutoRotation", OnIn::FirstState))
        .Add(Option(page, "AllSounds", 4, "HandleOnClickTotalSoundMute"))
        .Add(Option(page, "Music", 5, "HandleOnClickMusicSoundMute").Add(Volume()))
        .Add(Option(page, "Effects", 6, "HandleOnClickSESoundMute").Add(Volume()));
}

ScreenPart NoticePage() {
    constexpr std::string_view page = "Notice";
    return ScreenPart(std::string(page))
        .Fill()
        .Add(Option(page, "AllNotifications", 0, "HandleOnClickAllPushNotificationButton"))
        .Add(Option(page, "LocalNotifications", 1, "HandleOnClickLocalPushNotificationButton"))
        .Add(Option(page, "AdNotifications", 2, "HandleOnClickAdPushNotificationButton"))
        .Add(Option(page, "NightNotifications", 3, "HandleOnClickNightPushNotificationButton"));
}

// The state is the number of the chosen language.
ScreenPart Language(const char* name, int number) {
    // Gives the language its own color in the state with its number: number 0 puts it first,
    // number 1 second. This and TwoStates hold for exactly two languages; a third would need more
    // states.
    const auto chosen = [&](std::string_view ownColor, std::string_view otherColor) {
        return number == 0 ? TwoColors(ownColor, otherColor) : TwoColors(otherColor, ownColor);
    };
    return ScreenPart(name)
        .At({0, 1}, {0, -rowStep * static_cast<float>(number)}, {pageWidth, rowHeight})
        .With("UIImage", Plate(inner, 28))
        .With("Button", CallWith("HandleOnClickLanguageButton", number))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor", "@/Label:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", chosen(blue, inner))
        .Add(Says("Label", fmt::format("SettingsPopup.Language_{}", name), {text, 38})
                 .Fill({40, 8})
                 .With("SimpleFSMGraphicColor", chosen(white, text)));
}

// The numbers must follow the order of "_languageFSMControllers" in SettingsPopup, since the
// number is what a tap sends.
ScreenPart LanguagePage() { return ScreenPart("Language").Fill().Add(Language("En", 0)).Add(Language("Ko", 1)); }

// The button has no call of its own; the choice goes through UIElementTabButton and its group. A
// tab that isn't chosen keeps a white plate with alpha 01, which the eye doesn't see.
ScreenPart Tab(std::string_view name, int place) {
    return ScreenPart(std::string(name))
        .At({0, 1}, {0, -rowStep * static_cast<float>(place)}, {260, rowHeight})
        .With("UIImage", Plate(white, 28))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields())
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor", "@/Label:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors("#FFFFFF01", blue))
        .Add(Says("Label", fmt::format("SettingsPopup.Tab_{}", name), {calm, 34})
                 .Fill({24, 8})
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)));
}

ScreenPart Tabs() {
    ScreenPart tabs("Tabs");
    std::string all;
    int place = 0;
    // The order here is the order of the page states in SettingsCard, so that a tab's place is the
    // number of its page. The comma is written before each name but the first, while place is
    // still the name's own number.
    for (const std::string_view name : {"Game", "Language", "Notice", "Info"}) {
        all += fmt::format(R"({}"@/{}")", place > 0 ? "," : "", name);
        tabs.Add(Tab(name, place++));
    }
    // The height counts four tabs and must grow with the list above. The first tab, Game, is open
    // at the start.
    return tabs.At({0, 1}, {36, -144}, {260, 4 * rowStep})
        .With("UIElementTabButtonGroup", fmt::format(R"({{"_initialTab":0,"_tabs":[{}]}})", all));
}

ScreenPart SettingsCard() {
    ScreenPart shown("Pages");
    // Tabs and pages share the top at 144, and the pages start at 36 + 260 + 32 = 328, right of
    // the tabs. The states must be named like the four pages added after them.
    shown.At({0, 1}, {328, -144}, {pageWidth, 700});
    MakeStates(shown, pages, {"Game", "Language", "Notice", "Info"});
    shown.Add(GamePage()).Add(LanguagePage()).Add(NoticePage()).Add(AboutPage());
    return Card({1364, 880})
        .Add(Says("Title", "SettingsPopup.Title", {text, 52, "MiddleLeft"}).At({0, 1}, {56, -36}, {900, 76}))
        .Add(Tabs())
        .Add(std::move(shown));
}

// The component's fields that hold the switches of one page.
std::string Switches(std::string_view page, std::initializer_list<std::pair<std::string_view, std::string_view>> rows) {
    // For the page "Game" and the row "Music", the pair gives "_musicSoundMuteFSMController" with
    // the path "Card/Pages/Game/Music/Switch". Each field ends in a comma, the last one too, so
    // another field has to follow in the JSON.
    std::string fields;
    for (const auto& [field, row] : rows) {
        fields += fmt::format(R"("_{}FSMController":"{}/{}/{}/Switch",)", field, pages, page, row);
    }
    return fields;
}

ScreenPart SettingsPopup() {
    // The fields written out after the two calls of Switches close the object without a trailing
    // comma. The mail address is given twice, as the text to fill and as the label for the
    // connected state.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UISettingPopup", "{" +
                                    Switches("Game", {{"autoFrameRate", "HighFrameRate"},
                                                      {"powerSavingMode", "PowerSaving"},
                                                      {"userControlReverse", "ReversedControl"},
                                                      {"controlModeCameraAutoRotation", "CameraAutoRotation"},
                                                      {"totalSoundMute", "AllSounds"},
                                                      {"musicSoundMute", "Music"},
                                                      {"seSoundMute", "Effects"}}) +
                                    Switches("Notice", {{"allPushNotification", "AllNotifications"},
                                                        {"localPushNotification", "LocalNotifications"},
                                                        {"adPushNotification", "AdNotifications"},
                                                        {"nightPushNotification", "NightNotifications"}}) +
                                    R"("_mainFSMController":"Card/Pages","_mainTabButtonGroup":"Card/Tabs",
"_musicSlider":"Card/Pages/Game/Music/Volume","_seSlider":"Card/Pages/Game/Effects/Volume",
"_languageFSMControllers":["Card/Pages/Language/En","Card/Pages/Language/Ko"],
"_creditsButton":"Card/Pages/Info/Links/Credits"})")
        .With("UISettingPopup_InfoPanel", R"({"_emailAddress":"Card/Pages/Info/Account/Address",
"_connectedLabel":"Card/Pages/Info/Account/Address","_disconnectedLabel":"Card/Pages/Info/Account/Disconnected",
"_myCorvishButton":"Card/Pages/Info/Account/Manage","_loginButton":"Card/Pages/Info/Account/Connect",
"_accountClosingButton":"Card/Pages/Info/Links/QuitGameAccount",
"_copyEmailAddressButton":"Card/Pages/Info/Account/Copy","_midText":"Card/Pages/Info/PlayerNumber/Value",
"_versionText":"Card/Pages/Info/Version/Value","_purchaseRestoreButton":"Card/Pages/Info/Links/RestorePurchases",
"_operationPolicyButton":"Card/Pages/Info/Links/OperationPolicy"})")
        .Add(SettingsCard());
}

const RegisterScreens settings([](ScreenFolder& screens) { screens.Add("UISettingPopup", SettingsPopup()); });

}

}
