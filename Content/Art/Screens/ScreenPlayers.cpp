/*
 * Builds the faces of players, their badges, and the amounts of their currencies. Components find
 * their parts by "@" or by whole paths from the root, so the names given to parts here must agree
 * with the paths in calls and pipes. The name of a currency does several jobs at once: it names
 * the part, the kind of gain that flies there, the button's Id and the plug that AmountPipe
 * listens to. Amount puts the sign, the number and the plus together, and AmountPipe must get the
 * same name to reach that number.
 */
#include "Content/Art/Screens/ScreenKit.h"

#include <fmt/format.h>

#include "Engine/Core/EnumNames.h"

namespace Nimb::Content::ScreenKit {

namespace {

// Leads to where the player gets more. Without such a place its sign is hidden.
ScreenPart PlusButton(std::string_view currency, std::string_view content) {
    // Only this inner part starts hidden. The "Add" around it stays active and holds the
    // component, which has the sign as its button and picture.
    ScreenPart sign("Sign");
    sign.Fill()
        .Hidden()
        .With("UIImage", Plate(green, 20, Border(white, 3)))
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"{}AddButton"}})", currency))
        .Add(Glyph("Plus", white, 14));
    // The component is one level above the sign, where "@" would not lead, so the path is written
    // out, such as "Content/Crystal/Add:UIAddCurrencyButton". The content must therefore be the
    // true path of the part that holds the amount.
    CallsOnClick(sign, fmt::format("{}/{}/Add:UIAddCurrencyButton", content, currency), "HandleOnClick");
    // Stands out 12 beyond the right end of the amount and begins 28 before it. The number ends 40
    // before it, which leaves 12 between them.
    return ScreenPart("Add")
        .At({1, 0.5f}, {12, 0}, {40, 40})
        .With("UIAddCurrencyButton",
              fmt::format(R"({{"_currencyType":"{}","_button":"@/Sign","_iconImage":"@/Sign"}})", currency))
        .Add(std::move(sign));
}

}

ScreenPart Avatar(Vector2 corner, Vector2 position, float size) {
    // All measures follow from the size: 180 gives a rim of 10, a radius of 90, which makes a
    // circle, and a portrait 43.2 smaller than the whole.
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

ScreenPart FramedAvatar(Vector2 corner, Vector2 position, float size) {
    // Both layers start hidden and without a sprite. They are handed to the component of the frame
    // as its Tile and Deco.
    const auto layer = [](const char* name) {
        return ScreenPart(name).Fill().Hidden().With("UIImage", R"({"RaycastTarget":false})");
    };
    ScreenPart avatar = Avatar(corner, position, size);
    // The negative value lets the frame stand out: around a face of 100 it is 116 wide and high.
    return avatar.Add(ScreenPart("Frame")
                          .Fill({-size * 0.16f, -size * 0.16f})
                          .With("CreatorProfileDesignSettingBehaviour", R"({"Tile":"@/Ring","Deco":"@/Gems",
"_creatorLicenseDesignCatalog":"CreatorLicenseDesignCatalog"})")
                          .Add(layer("Ring"))
                          .Add(layer("Gems")));
}

// Gives two pipes in one string with a comma between them, so it can stand where a single pipe
// does. The second looks for "Frame" below the path, which therefore has to lead to a FramedAvatar
// and not to a plain Avatar.
std::string FillAvatar(std::string_view path) {
    return fmt::format(
        "{},{}",
        Pipe("MypoCostumeAppearancePlugDef", "",
             fmt::format(R"({{"type":"SetMypoProfileImageActionDef","MypoProfileImagePresenter":"{}"}})", path)),
        Pipe("CreatorGradePlugDef", "",
             fmt::format(R"({{"type":"SetProfileOutlineActionDef","Target":"{}/Frame"}})", path)));
}

ScreenPart NamedAvatar(std::string_view name, float size, std::string_view color) {
    // For a face of 100 this is 30, and the whole is 160 by 130. The name takes 24 at the bottom
    // in a font size of 18, which leaves 6 below the face.
    const float height = size * 0.3f;
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, {size * 1.6f, size + height})
        .With("UIMypoProfileImageWithNamePresenter", R"({"_imagePresenter":"@/Avatar","_nameText":"@/Name"})")
        .Add(Avatar({0.5f, 1}, {}, size))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {}, {size * 1.6f, height * 0.8f})
                 .With("UIText", FittingWords(color, height * 0.6f, "MiddleCenter")));
}

ScreenPart LevelBadge(Vector2 corner, Vector2 position, float size) {
    return ScreenPart("Level")
        .At(corner, position, {size, size})
        .With("UIImage", Plate(blue, size / 2, Border(white, 4)))
        .Add(ScreenPart("Text").Fill().With("UIText", Words("1", white, size * 0.5f, "MiddleCenter")));
}

// Apart from "CreatorCredit", the name must be one that ParseEnum knows as a UICurrencyType, since
// its value is taken without a check.
ScreenPart Amount(const char* name, std::string_view sign, std::string_view color, Vector2 position,
                  std::string_view content) {
    ScreenPart amount(name);
    ScreenPart icon("Icon");
    // Somewhat larger than the plate, which is 58 high: it stands out 2 above and below, and 3 to
    // the left.
    icon.At({0, 0.5f}, {-3, 0}, {62, 62})
        .With("UIImage", Plate(color, 31, Border(white, 4)))
        .Add(Glyph(sign, white, 26));
    // The icon has to be complete before it is moved into the amount further down.
    TakesGains(icon, name);
    // Its number is too large for its name to be found.
    ShakesWith(icon, std::string_view(name) == "CreatorCredit" ? Base::UICurrencyType::CreatorCredit
                                                               : Engine::ParseEnum<Base::UICurrencyType>(name).value());
    // Essence is sold beside the daily gift.
    const bool isCurrency = std::string_view(name) != "GreenEssence";
    // The whole plate opens the shop, with _openForCurrency false for "GreenEssence" and true for
    // the others. "Touch" is 23 higher than the plate, 81 in all, so that fingers hit it more
    // easily.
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
    return amount.Add(PlusButton(name, content));
}

// The path is fixed to "Content", so this does not reach an Amount that was made for another
// content. "Crystal" gives the plug "CrystalChangePlugDef" and the text "Content/Crystal/Amount".
std::string AmountPipe(std::string_view name) {
    return Pipe(fmt::format("{}ChangePlugDef", name), "",
                fmt::format(R"({{"type":"SetCurrencyTextWithTweenActionDef","Text":"Content/{}/Amount"}})", name));
}

ScreenPart& TakesGains(ScreenPart& part, std::string_view gain) {
    return part.With("GainEffectTargetRegisterBehaviour",
                     fmt::format(R"({{"_targetType":"{}","_persistent":true}})", gain));
}

ScreenPart& ShakesWith(ScreenPart& sign, Base::UICurrencyType currency) {
    // The currency goes in as its number, which also works for one whose name cannot be found. The
    // "@" makes the sign itself the target.
    return sign.With("UIShakeCurrencyIconBehaviour",
                     fmt::format(R"({{"Target":"@","TweenPreset":"CurrencyShake","_uiCurrencyType":{}}})",
                                 static_cast<int>(currency)));
}

}
