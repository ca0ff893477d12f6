/*
 * Builds the settings page with the player's number, the version, the account, the crystals and a
 * grid of links, and registers the popup that asks before a game account is quit. AboutPage stacks
 * four numbered rows with the grid below them and is returned to its caller, while the popup
 * becomes a template of its own. Buttons hold no logic: a click is sent to a component named by
 * path and type. Such strings are matched by name, so renaming a part means changing its paths as
 * well.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/SettingsParts.h"

namespace Nimb::Content {

using namespace SettingsParts;

namespace {

// The dot is the root of the finished template, and the component on it follows the colon.
// QuitAccountPopup adds the second component itself, but the first is not added here, so the
// template that takes AboutPage needs it at its root.
constexpr std::string_view info = ".:UISettingPopup_InfoPanel", deletion = ".:UIQuitGameAccountInputPopup";

ScreenPart Value(const char* name, float position, float width) {
    return ScreenPart(name)
        .At({0, 0.5f}, {position, 0}, {width, 60})
        .With("UIText", FittingWords(calm, 32, "MiddleLeft"));
}

// Sticks out of the button's upper right corner by 14 and 18. Fill takes the sum of both margins,
// then a shift: the amount is 120 - 48 = 72 wide around 60 + 14 = 74, so it runs from 38, where
// the sign ends, to 110.
ScreenPart RewardPin() {
    return ScreenPart("Reward")
        .At({1, 1}, {14, 18}, {120, 40})
        .With("UIImage", Plate(orange, 20, unseen))
        .With("UISettingLoginRewardPin", R"({"_rewardAmount":"@/Amount"})")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {10, 0}, {28, 28}).With("UIImage", Picture("Glyph_Crystal", white)))
        .Add(ScreenPart("Amount").Fill({48, 4}, {14, 0}).With("UIText", FittingWords(white, 26, "MiddleCenter")));
}

// Tells when it costs nothing.
ScreenPart NewNameButton() {
    // The offset of 220 is a margin of 12, the 196 of the button at the row's end and a gap of 12.
    // A click runs the component on this button, not the info panel. The first state hides the
    // Free label and the second shows it.
    return SmallButton("NewName", "@:PopupOpenActionBehaviour", "Execute")
        .At({1, 0.5f}, {-220, 0}, {196, 60})
        .With("PopupOpenActionBehaviour", R"({"_assetRef":"UIUserNickNameChangeInputPopup"})")
        .With("SimpleFSMController", TwoStates({"@/Free:SimpleFSMSetActive"}))
        .With("UIUserNickNameChangeButtonPresenter", R"({"_freeFSMController":"@"})")
        .Add(ScreenPart("Free")
                 .At({1, 1}, {14, 28}, {100, 40})
                 .With("UIImage", Plate(orange, 20, unseen))
                 .With("SimpleFSMSetActive", R"({"_target":"@","StateDefs":[{"Active":false},{"Active":true}]})")
                 .Add(Says("Label", "SettingsPopup.Free", {white, 26}).Fill({20, 4})));
}

// Holds the parts for both cases at once. The words for no account overlap the address, and
// Connect lies exactly on Manage and calls the same operation, so only one of each pair may be
// shown at a time.
ScreenPart Account() {
    return Row("Account", 2)
        .Add(Says("Disconnected", "SettingsPopup.Disconnected", {calm, 32, "MiddleLeft"})
                 .At({0, 0.5f}, {300, 0}, {270, 60}))
        .Add(Value("Address", 190, 386))
        .Add(SmallButton("Copy", info, "HandleOnClickCopyEmailButton").At({1, 0.5f}, {-220, 0}, {196, 60}))
        .Add(SmallButton("Manage", info, "HandleOnClickMyCorvishButton"))
        .Add(SmallButton("Connect", info, "HandleOnClickMyCorvishButton")
                 .With("SceneObjectRegisterBehaviour", R"({"Id":"AccountConnect"})")
                 .Add(RewardPin()));
}

// Its parts of both kinds have to be told apart by law.
ScreenPart Crystals() {
    return Row("Crystals", 3)
        .With("UICurrencyCellPresenter",
              R"({"_currencyType":"Crystal","_freeText":"@/FreeAmount","_paidText":"@/PaidAmount"})")
        .Add(Says("Free", "SettingsPopup.Free", {muted, 28, "MiddleLeft"}).At({0, 0.5f}, {300, 0}, {120, 60}))
        .Add(Value("FreeAmount", 430, 180))
        .Add(Says("Bought", "SettingsPopup.Bought", {muted, 28, "MiddleLeft"}).At({0, 0.5f}, {640, 0}, {130, 60}))
        .Add(Value("PaidAmount", 780, 180));
}

ScreenPart Links() {
    // The default target fits every link but Credits, whose operation is called on the popup's
    // main component.
    const auto link = [](const char* name, std::string_view key, std::string_view color, std::string_view operation,
                         std::string_view target = info) {
        ScreenPart button(name);
        button.With("UIImage", Plate(color, 28, shadow)).Add(Says("Label", key, {white, 30}).Fill({40, 12}));
        return std::move(CallsOnClick(button, target, operation));
    };
    // Four rows take 4 * 96 = 384, and 8 more set the grid apart. Three columns of 320 with two
    // gaps of 20 fill the page's 1000 exactly. Nine links need 3 * 72 + 2 * 18 = 252 of the 300 in
    // height; a tenth would start a fourth line and need 342.
    return ScreenPart("Links")
        .At({0, 1}, {0, -4 * rowStep - 8}, {pageWidth, 300})
        .With("GridLayoutGroup",
              R"({"CellSize":[320,72],"Spacing":[20,18],"Constraint":"FixedColumnCount","ConstraintCount":3})")
        .Add(link("CustomerService", "SettingsPopup.CustomerService", calm, "HandleOnClickCustomerService"))
        .Add(link("TermsOfService", "SettingsPopup.TermsOfService", calm, "HandleOnClickTOS"))
        .Add(link("PrivacyPolicy", "SettingsPopup.PrivacyPolicy", calm, "HandleOnClickPrivacyPolicy"))
        .Add(link("ParentsGuide", "SettingsPopup.ParentsGuide", calm, "HandleOnClickParentsGuide"))
        .Add(link("OperationPolicy", "SettingsPopup.OperationPolicy", calm, "HandleOnClickOperationPolicy"))
        .Add(link("Credits", "SettingsPopup.Credits", calm, "HandleOnClickOpenUICreditsPanel", ".:UISettingPopup"))
        .Add(link("RestorePurchases", "SettingsPopup.RestorePurchases", calm, "HandleOnClickRestorePurchase"))
        .Add(link("Logout", "Corvish.Action_Logout", orange, "HandleOnClickLogoutButton"))
        .Add(link("QuitGameAccount", "SettingsPopup.AskQuitGameAccountTitle", red, "HandleOnClickQuitGameAccount"));
}

// Typed text reaches the popup through OnValueChanged, as the popup's fields hold no path to this
// part. Doubled braces are how fmt writes single ones, and the one plain pair takes the call.
ScreenPart NameField() {
    return ScreenPart("Field")
        .At({0.5f, 1}, {0, -290}, {776, 110})
        .With("UIImage", Plate(inner, 32))
        .With("InputField",
              fmt::format(R"({{"TargetGraphic":"@","TextGraphic":"@/View/Text","Marks":"@/View/Text/Marks",
"OnValueChanged":{{"calls":[{}]}}}})",
                          Call(deletion, "HandleOnChangeInputValue")))
        .Add(ScreenPart("View")
                 .Fill({56, 0})
                 .With("RectangleMask", "{}")
                 .Add(ScreenPart("Text")
                          .Fill()
                          .With("UIText", Words("", text, 44, "MiddleCenter"))
                          .Add(ScreenPart("Marks").Fill().With("TextMarks", R"({"RaycastTarget":false})"))));
}

// Confirm and Unconfirmable have the same place, size and words, and the popup's component is
// given both so that it can swap them. The grey one calls nothing when clicked.
ScreenPart QuitAccountPopup() {
    constexpr std::string_view confirm = "Corvish.Action_Confirm";
    ScreenPart card = Card({888, 600});
    card.Add(Says("Title", "SettingsPopup.AskQuitGameAccountTitle", {text, 46}).At({0.5f, 1}, {0, -40}, {640, 70}))
        .Add(ScreenPart("Description")
                 .At({0.5f, 1}, {0, -130}, {776, 60})
                 .With("UIText", FittingWords(calm, 32, "MiddleCenter")))
        .Add(ScreenPart("Name")
                 .At({0.5f, 1}, {0, -200}, {776, 70})
                 .With("UIText", FittingWords(text, 46, "MiddleCenter")))
        .Add(NameField())
        .Add(ActionButton("Confirm", confirm, red, deletion, "HandleOnClickConfirmButton")
                 .At({0.5f, 0}, {0, 44}, {420, 110}))
        .Add(ScreenPart("Unconfirmable")
                 .At({0.5f, 0}, {0, 44}, {420, 110})
                 .With("UIImage", Plate("#B9C6CFFF", 32))
                 .Add(Says("Label", confirm, {white, 40}).Fill({48, 16})));
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UIQuitGameAccountInputPopup", R"({"_accountText":"Card/Name","_descriptuonText":"Card/Description",
"_confirmableButton":"Card/Confirm","_unconfirmableButton":"Card/Unconfirmable"})")
        .Add(std::move(card));
}

const RegisterScreens accounts([](ScreenFolder& screens) {
    screens.Add("UIQuitGameAccountInputPopup", QuitAccountPopup());
});

}

// The rows have to keep the places 0 to 3, because Links starts below exactly four of them.
ScreenPart SettingsParts::AboutPage() {
    return ScreenPart("Info")
        .Fill()
        .Add(Row("PlayerNumber", 0)
                 .Add(Value("Value", 300, 270))
                 .Add(NewNameButton())
                 .Add(SmallButton("Copy", info, "HandleOnClickCopyMidButton")))
        .Add(Row("Version", 1)
                 .Add(Value("Value", 300, 440))
                 .Add(SmallButton("Details", info, "HandleOnClickVersionDetail")))
        .Add(Account())
        .Add(Crystals())
        .Add(Links());
}

}
