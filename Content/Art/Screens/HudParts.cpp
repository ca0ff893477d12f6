/*
 * Makes the parts that HUD screens share: texts, glyphs, faces, currency amounts and buttons,
 * along with the JSON for their calls, pipelines and two-state looks. Small builders are nested in
 * larger ones, and the functions that take a ScreenPart by reference change it in place and return
 * it for chaining. Components find each other by path, where "@" is the part that carries the
 * component, so a renamed part breaks the strings that lead to it.
 */
#include "Content/Art/Screens/HudParts.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "Engine/Core/EnumNames.h"

namespace Nimb::Content::HudParts {

namespace {

// Leads to where the player gets more. Without such a place its sign is hidden.
ScreenPart PlusButton(std::string_view currency, std::string_view content) {
    // The component sits on the visible outer part and points to the hidden Sign, so it is there
    // to show it. The click needs the full path from the root: with content "Content" and currency
    // "GreenEssence" it is "Content/GreenEssence/Add:UIAddCurrencyButton". The parent must
    // therefore bear the currency's name.
    ScreenPart sign("Sign");
    sign.Fill()
        .Hidden()
        .With("UIImage", Plate(green, 20, Border(white, 3)))
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"{}AddButton"}})", currency))
        .Add(Glyph("Plus", white, 14));
    CallsOnClick(sign, fmt::format("{}/{}/Add:UIAddCurrencyButton", content, currency), "HandleOnClick");
    return ScreenPart("Add")
        .At({1, 0.5f}, {12, 0}, {40, 40})
        .With("UIAddCurrencyButton",
              fmt::format(R"({{"_currencyType":"{}","_button":"@/Sign","_iconImage":"@/Sign"}})", currency))
        .Add(std::move(sign));
}

}

// The key is passed on as it stands. Translated is the one that puts "Hud." in front.
ScreenPart Says(std::string_view name, std::string_view key, const TextLook& look) {
    return Told(name, look).With("LocalizedText", Localized(key));
}

ScreenPart Told(std::string_view name, const TextLook& look) {
    return ScreenPart(std::string(name)).With("UIText", FittingWords(look.Color, look.Size, look.Alignment));
}

// The smallest size is half of the wanted one, so the default look of 32 may shrink to 16 while it
// wraps.
ScreenPart Lines(std::string_view name, const TextLook& look) {
    return ScreenPart(std::string(name))
        .With("UIText", fmt::format(R"({{"Color":"{}","RaycastTarget":false,"Style":{{"Alignment":"{}",
"BestFit":true,"BestFitMinSize":{},"BestFitMaxSize":{},"Horizontal":"Wrap"}}}})",
                                    look.Color, look.Alignment, look.Size / 2, look.Size));
}

// The part's name is fixed because others look for it: Avatar's placeholder and the HudRefusal
// clip both end in "/Glyph".
ScreenPart Glyph(std::string_view sign, std::string_view color, float less) {
    return ScreenPart("Glyph").Fill({less, less}).With("UIImage", Picture(fmt::format("Glyph_{}", sign), color));
}

// The component is on Lock, which stays active, and it controls Cover, which starts hidden. On
// Cover itself it would be hidden too. The plate is no raycast target, so it does not catch the
// taps itself.
ScreenPart LockedCover(std::string_view feature, float radius, float signSize) {
    return ScreenPart("Lock")
        .Fill()
        .With("FeatureChannelUnlockComponent",
              fmt::format(R"({{"_featureType":"{}","_showOnlyWhenLocked":"@/Cover"}})", feature))
        .Add(ScreenPart("Cover")
                 .Fill()
                 .Hidden()
                 .With("UIImage", Plate("#64788AF4", radius, R"("RaycastTarget":false)"))
                 .Add(ScreenPart("Sign")
                          .At({0.5f, 0.5f}, {}, {signSize, signSize})
                          .With("UIImage", Picture("Glyph_Lock", white))));
}

std::string Translated(std::string_view key) { return Localized(fmt::format("Hud.{}", key)); }

ScreenPart Label(std::string_view key, float height) {
    return ScreenPart("Label")
        .At({0.5f, 0}, {0, height}, {132, 36})
        .With("UIText", FittingWords(white, 24, "MiddleCenter"))
        .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade))
        .With("LocalizedText", Translated(key))
        .Add(ScreenPart("Touch").Fill({0, -4}).With("TouchArea", "{}"));
}

// A radius of 13 on a side of 26 makes it round. It starts hidden, and whoever uses it has to show
// it.
ScreenPart Dot(const char* name, std::string_view color) {
    return ScreenPart(name).At({1, 1}, {4, 4}, {26, 26}).Hidden().With("UIImage", Plate(color, 13, Border(white, 3)));
}

// Everything scales with size: at 180 the rim is 10 and the corner radius 90, which makes a
// circle. The glyph is the placeholder, and Portrait stays hidden at first so that no empty image
// covers it.
ScreenPart Avatar(Vector2 corner, Vector2 position, float size) {
    const float rim = size / 18;
    return ScreenPart("Avatar")
        .At(corner, position, {size, size})
        .With("UIImage", Plate("#CDE9F5FF", size / 2, fmt::format("{},{}", shadow, Border(white, rim))))
        .With("MypoPortrait", R"({"_image":"@/Portrait","_placeholder":"@/Glyph"})")
        .Add(Glyph("Avatar", "#3F88B5FF", size * 0.28f))
        .Add(ScreenPart("Portrait")
                 .Fill({size * 0.24f, size * 0.24f})
                 .Hidden()
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIElementRawImageAsync", R"({"_image":"@"})"));
}

// Frame reaches beyond the face by a share of its size, hence the negative inset. Gems comes after
// Ring and is therefore drawn over it. Both start hidden, with no picture yet.
ScreenPart FramedAvatar(Vector2 corner, Vector2 position, float size) {
    const auto layer = [](const char* name) {
        return ScreenPart(name).Fill().Hidden().With("UIImage", R"({"RaycastTarget":false})");
    };
    ScreenPart avatar = Avatar(corner, position, size);
    return avatar.Add(ScreenPart("Frame")
                          .Fill({-size * 0.16f, -size * 0.16f})
                          .With("CreatorProfileDesignSettingBehaviour", R"({"Tile":"@/Ring","Deco":"@/Gems",
"_creatorLicenseDesignCatalog":"CreatorLicenseDesignCatalog"})")
                          .Add(layer("Ring"))
                          .Add(layer("Gems")));
}

// Gives two pipes joined by a comma, which Pipes can take as one entry of its list. The path must
// lead to a FramedAvatar, as the second pipe looks for the Frame below it.
std::string FillAvatar(std::string_view path) {
    return fmt::format(
        "{},{}",
        Pipe("MypoCostumeAppearancePlugDef", "",
             fmt::format(R"({{"type":"SetMypoProfileImageActionDef","MypoProfileImagePresenter":"{}"}})", path)),
        Pipe("CreatorGradePlugDef", "",
             fmt::format(R"({{"type":"SetProfileOutlineActionDef","Target":"{}/Frame"}})", path)));
}

// The face hangs from the upper edge and the name stands on the lower one. At size 100 the part is
// 160 by 130, the name's box is 24 high and its words are 18 at most.
ScreenPart NamedAvatar(std::string_view name, float size, std::string_view color) {
    const float height = size * 0.3f;
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, {size * 1.6f, size + height})
        .With("UIMypoProfileImageWithNamePresenter", R"({"_imagePresenter":"@/Avatar","_nameText":"@/Name"})")
        .Add(Avatar({0.5f, 1}, {}, size))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {}, {size * 1.6f, height * 0.8f})
                 .With("UIText", FittingWords(color, height * 0.6f, "MiddleCenter")));
}

// "1" is shown until something writes the level into "Level/Text", as the profile popup's pipeline
// does.
ScreenPart LevelBadge(Vector2 corner, Vector2 position, float size) {
    return ScreenPart("Level")
        .At(corner, position, {size, size})
        .With("UIImage", Plate(blue, size / 2, Border(white, 4)))
        .Add(ScreenPart("Text").Fill().With("UIText", Words("1", white, size * 0.5f, "MiddleCenter")));
}

ScreenPart& TakesGains(ScreenPart& part, std::string_view gain) {
    return part.With("GainEffectTargetRegisterBehaviour",
                     fmt::format(R"({{"_targetType":"{}","_persistent":true}})", gain));
}

// The currency is written as its number, so a change in the order of the enum changes the finished
// screens too.
ScreenPart& ShakesWith(ScreenPart& sign, Base::UICurrencyType currency) {
    return sign.With("UIShakeCurrencyIconBehaviour",
                     fmt::format(R"({{"Target":"@","TweenPreset":"CurrencyShake","_uiCurrencyType":{}}})",
                                 static_cast<int>(currency)));
}

// One name serves as the part's name, the kind of gain, the currency and the path of the plus
// button. It must spell a value of UICurrencyType, for the parsed result is dereferenced at once.
ScreenPart Amount(const char* name, std::string_view sign, std::string_view color, Vector2 position,
                  std::string_view content) {
    ScreenPart amount(name);
    ScreenPart icon("Icon");
    icon.At({0, 0.5f}, {-3, 0}, {62, 62})
        .With("UIImage", Plate(color, 31, Border(white, 4)))
        .Add(Glyph(sign, white, 26));
    TakesGains(icon, name);
    ShakesWith(icon, *Engine::ParseEnum<Base::UICurrencyType>(name));
    // Essence is sold beside the daily gift.
    const bool isCurrency = std::string_view(name) != "GreenEssence";
    // A tap on the bar opens the shop. The button is put on amount itself, and the rest of the
    // chain goes on with the same part.
    CallsOnClick(amount, "@:OpenCashShopActionBehaviour", "Execute")
        .At({1, 1}, position, {222, 58})
        .With("OpenCashShopActionBehaviour", fmt::format(R"({{"_openForCurrency":{}}})", isCurrency))
        .With("UIImage", Plate(night, 29))
        .Add(ScreenPart("Touch").Fill({0, -23}).With("TouchArea", "{}"))
        .Add(std::move(icon))
        .Add(ScreenPart("Amount")
                 .At({1, 0.5f}, {-40, 0}, {118, 48})
                 .With("UIText", FittingWords(white, 28, "MiddleRight"))
                 .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade)));
    // Added last, the plus lies over the bar and its touch area. The content must be the path of
    // the part that amount is put into, or the click finds no target.
    return amount.Add(PlusButton(name, content));
}

// Nothing is escaped here, so a quote or backslash in either argument would break the JSON.
std::string Call(std::string_view target, std::string_view operation) {
    return fmt::format(R"({{"target":"{}","operation":"{}"}})", target, operation);
}

// Writes a Button with exactly one call and no argument. VillageSlot needs an argument and writes
// its own.
ScreenPart& CallsOnClick(ScreenPart& part, std::string_view target, std::string_view operation) {
    return part.With("Button",
                     fmt::format(R"({{"TargetGraphic":"@","OnClick":{{"calls":[{}]}}}})", Call(target, operation)));
}

ScreenPart& PaysOnClick(ScreenPart& part, std::string_view target, std::string_view operation) {
    return CallsOnClick(part, target, operation).With("HastyTapFilter", "{}");
}

// The component is put on the same part, which is why the click can reach it with "@". The
// operation must be a method of that component.
ScreenPart& MakeButton(ScreenPart& part, std::string_view name, std::string_view component, std::string_view fields,
                       std::string_view operation) {
    return CallsOnClick(part, fmt::format("@:{}", component), operation)
        .With(component, fields)
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"{}"}})", name));
}

// For the name "Menu" the registered Id is "MenuButton" and the badge's address "UIHudBadge_Menu".
ScreenPart& MakeHudButton(ScreenPart& part, std::string_view name) {
    return MakeButton(part, fmt::format("{}Button", name), "UIHudButton", fmt::format(R"({{"_name":"{}"}})", name))
        .Add(Slot(fmt::format("UIHudBadge_{}", name)).Fill());
}

ScreenPart Slot(std::string_view address) {
    return ScreenPart(std::string(address)).With("UIHudSlot", fmt::format(R"({{"_address":"{}"}})", address));
}

// The action is a component of the button, and both the click and the back key call its Execute.
// Corner fills the parent and carries the SafeArea, so the button keeps its distance from the safe
// edge and not from that of the screen.
ScreenPart LeaveButton(std::string_view action) {
    const std::string leave = fmt::format("@:{}", action);
    ScreenPart button("Leave");
    button.At({0, 1}, {32, -32}, {104, 104})
        .With("UIImage", Plate(paper, 32, shadow))
        .With(action, "{}")
        .With("BackKeyTriggerBehaviour", fmt::format(R"({{"_actions":{{"calls":[{}]}}}})", Call(leave, "Execute")))
        .Add(Glyph("Back", blue, 44));
    CallsOnClick(button, leave, "Execute");
    return ScreenPart("Corner").Fill().With("SafeArea", safeArea).Add(std::move(button));
}

ScreenPart CloseButton() {
    ScreenPart close("Close");
    close.At({1, 1}, {20, 20}, {72, 72}).With("UIImage", Plate(white, 36, shadow)).Add(Glyph("Close", calm, 32));
    return MakeButton(close, "CloseButton", "PopupCloseActionBehaviour", "{}", "Execute");
}

// The plug is a bare type name, but the action must be a whole JSON object. Empty processors give
// an empty list.
std::string Pipe(std::string_view plug, std::string_view processors, std::string_view action) {
    return fmt::format(R"({{"Plug":{{"type":"{}"}},"Processors":[{}],"Action":{}}})", plug, processors, action);
}

std::string Pipes(std::initializer_list<std::string> pipes) {
    return fmt::format(R"({{"_pipelineDefs":[{}]}})", fmt::join(pipes, ","));
}

// The order counts: the first colour is state 0, the second state 1.
std::string TwoColors(std::string_view first, std::string_view second) {
    return fmt::format(R"({{"_target":"@","StateDefs":[{{"Color":"{}"}},{{"Color":"{}"}}]}})", first, second);
}

// The separator closes one quote and opens the next, while the format brings the outer two.
// Without machines the list would hold one empty name, so give at least one.
std::string TwoStates(std::initializer_list<std::string_view> machines) {
    return fmt::format(R"({{"_fsmListToControl":["{}"],"_transitions":[{{"State":0}},{{"State":1}}]}})",
                       fmt::join(machines, R"(",")"));
}

}
