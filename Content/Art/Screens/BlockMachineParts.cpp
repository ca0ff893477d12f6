/*
 * Builds the pieces that the screens of block machines share, as trees of ScreenPart: a name, a
 * place, and components whose fields are JSON text. Fields find other nodes by path, where @
 * stands for the part that carries the component, so a child and the paths to it must be renamed
 * together. DrawButton joins price, reward, count and timer under one controller that shows what
 * fits the purchase state, and AgainButton and PriceInfo build on such a button. Several builders
 * set no place of their own and leave that to the caller's At.
 */
#include "Content/Art/Screens/BlockMachineParts.h"

#include <fmt/format.h>

namespace Nimb::Content {

namespace BlockMachineParts {

namespace {

// The radius is half the height, which makes the ends round, and the text size is 0.58 of the
// height: a pill 46 high gets 23 and 26.68. The child must stay called Text, since paths such as
// @/Daily/Text and @/Less/Text look for it.
ScreenPart Pill(std::string_view name, Vector2 size, std::string_view color, std::string_view ink) {
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, size)
        .With("UIImage", Plate(color, size.y / 2, unseen))
        .Add(Told("Text", {ink, size.y * 0.58f}).Fill({28, 6}));
}

// Amount and Reward both stand on this plate and so lie on the same spot of the button. That works
// because DrawButton names no purchase state for both.
ScreenPart PricePlate(const char* name) {
    return std::move(ScreenPart(name)
                         .At({1, 0.5f}, {-20, 0}, {220, 84})
                         .With("UIImage", Plate("#15242F50", 42, unseen))
                         .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":10})"));
}
// Takes the whole JSON of the image, so that Amount can leave the sprite to its price element
// while Reward names a glyph.
ScreenPart PriceSign(const char* name, std::string_view image) {
    return std::move(
        ScreenPart(name).With("UIImage", image).With("LayoutElement", R"({"PreferredWidth":52,"PreferredHeight":52})"));
}

// Beside the discount, crossed out.
ScreenPart PriceBefore() {
    // IgnoreLayout keeps it out of the row that the plate makes of its children. Without it the
    // row would place it beside the icon and this offset would be lost.
    return ScreenPart("Before")
        .At({0.5f, 1}, {-92, 68}, {100, 40})
        .Hidden()
        .With("LayoutElement", R"({"IgnoreLayout":true})")
        .With("UIText", FittingWords(calm, 30, "MiddleCenter"))
        .Add(ScreenPart("Line").At({0.5f, 0.5f}, {}, {70, 3}).With("UIImage", Plate(red, 1, unseen)));
}

// Has to be called Price, because DrawButton names @/Price both to its purchase element and to its
// controller.
ScreenPart Amount() {
    return PricePlate("Price")
        .With("UIPurchasePriceElement",
              R"({"_currencyIcon":"@/Icon","_amountText":"@/Amount","_discountOriginText":"@/Before"})")
        .Add(PriceSign("Icon", R"({"PreserveAspect":true,"RaycastTarget":false})"))
        .Add(ScreenPart("Amount")
                 .With("UIText", Words("", white, 40, "MiddleCenter"))
                 .With("UIElementEnoughText", fmt::format(R"({{"_text":"@","_enoughColor":"{}",
"_overrideNotEnoughColor":true,"_notEnoughColor":"#FFD0C8FF"}})",
                                                          white)))
        .Add(PriceBefore());
}
// For who watches an advertisement, or has a pass that spares him that.
ScreenPart Reward() {
    // The eye has a state of its own within the plate: in Advertisement both eye and word are
    // seen, in Free and Pass the word alone.
    return PricePlate("Reward")
        .Add(purchaseStates.Show(PriceSign("Watch", Picture("Glyph_Eye", white)), {"Advertisement"}))
        .Add(ScreenPart("Free")
                 .With("UIText", Words("", white, 40, "MiddleCenter"))
                 .With("LocalizedText", R"({"Text":"@","_overrideKey":true,"_key":"$client.CashShop.Free"})"));
}

}

// The currencies are bits joined into one number, and 0 sets none of them.
ScreenPart Purse(std::string_view alignment, int currencies) {
    return ScreenPart("Purse").With(
        "ShowTopCurrencyListBehaviour",
        fmt::format(R"({{"_container":"@","_currencyFlags":{},"_childAlignment":"{}"}})", currencies, alignment));
}

// The controller switches by path, so a part wrapped in purchaseStates.Show needs its
// SimpleFSMSetActive in the Switch list as well. In PriceWithPurchaseInfo, for example, Price and
// Count are on while Reward and Timer are off. Discount and TimeLimit are not in that list,
// because the purchase element gets them directly.
ScreenPart DrawButton(std::string_view name, std::string_view key, std::string_view target, std::string_view operation,
                      std::string_view color) {
    ScreenPart button{std::string(name)};
    button.At({0.5f, 0}, {}, drawButtonSize)
        .With("UIImage", Plate(color, 36, shadow))
        .With("SimpleFSMGraphicColor",
              purchaseStates.Colors(color, {{"DisabledWithTimer", locked}, {"DisabledPrice", locked}}))
        .With("SimpleFSMController",
              purchaseStates.Switch({"@:SimpleFSMGraphicColor", "@/Price:SimpleFSMSetActive",
                                     "@/Reward:SimpleFSMSetActive", "@/Reward/Watch:SimpleFSMSetActive",
                                     "@/Timer:SimpleFSMSetActive", "@/Count:SimpleFSMSetActive"}))
        .With(
            "UIPurchaseButtonElement",
            R"({"_fsmController":"@","_price":"@/Price","_purchasableCountText":"@/Count","_needToResetTimer":"@/Timer",
"_badge":"@/Discount","_timeLimitGO":"@/TimeLimit","_timeLimitTimer":"@/TimeLimit","_additionalFlag":"Badge"})");
    // Counted from the left, the label takes 28 to 292 and the count 296 to 372, and the price
    // plate begins at 620 - 20 - 220 = 380. A wider label or count would run into its neighbour.
    return std::move(PaysOnClick(button, target, operation))
        .Add(Says("Label", key, {white, 42}).At({0, 0.5f}, {28, 0}, {264, 72}))
        .Add(purchaseStates.Show(Told("Count", {"#FFFFFFD8", 36}).At({0, 0.5f}, {296, 0}, {76, 56}),
                                 {"PriceWithPurchaseInfo"}))
        .Add(purchaseStates.Show(Amount(), {"Price", "PriceWithPurchaseInfo", "DisabledPrice"}))
        .Add(purchaseStates.Show(Reward(), {"Advertisement", "Free", "Pass"}))
        .Add(purchaseStates.Show(Told("Timer", {white, 32})
                                     .At({1, 0.5f}, {-24, 0}, {280, 60})
                                     .With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFixedCount2"})"),
                                 {"DisabledWithTimer"}))
        .Add(DiscountBadge("Discount").At({1, 1}, {16, 20}, {132, 46}))
        .Add(ScreenPart("TimeLimit").Hidden().With("UIText", "{}").With("UIElementTimer", R"({"_text":"@"})"));
}

// The filter has to sit on the same node as the click that pays.
ScreenPart AgainButton(std::string_view name, std::string_view target, std::string_view operation) {
    return DrawButton(name, "BlockMachine.Again", target, operation).With("HastyTapFilter", R"({"_rest":1.6})");
}

// The button handed in must be called Draw, because _x5Button looks for @/Draw. The path of the
// purse goes in as it is given, since the purse lies outside this part. The pills stand at 132,
// the button's height of 120 and a gap of 12. Daily reaches 180 to the right of the middle, and
// Bonus begins at 248 - 55 = 193.
ScreenPart PriceInfo(std::string_view name, std::string_view purse, ScreenPart drawButton) {
    ScreenPart info{std::string(name)};
    return info.With("UIElementToggleGroupActive", "{}")
        .With("UISpecialBlockGachaPriceInfoPresenter",
              fmt::format(R"({{"_topCurrencyList":"{}","_x5Button":"@/Draw","_priceBadge":"@/Discount",
"_toggleGroup":"@","_dailyCountRoot":"@/Daily","_dailyCountText":"@/Daily/Text","_membershipBonusRoot":"@/Bonus",
"_membershipBonusText":"@/Bonus/Text","_bonusAppliedCountTextColor":"{}"}})",
                          purse, orange))
        .Add(std::move(drawButton))
        .Add(Pill("Daily", {360, 48}, paper, text).At({0.5f, 0}, {0, 132}, {360, 48}))
        .Add(Pill("Bonus", {110, 48}, orange, white).At({0.5f, 0}, {248, 132}, {110, 48}))
        .Add(DiscountBadge("Discount").At({1, 0}, {-8, 92}, {132, 46}));
}

ScreenPart GradeOnlyBadge(std::string_view name) {
    return Image(name).With("UISpecialBlockGachaGradeOnlyBadgePresenter", R"({"_image":"@"})");
}

ScreenPart MileageIcon(std::string_view name) {
    return Image(name).With("UISeasonCurrencyIconPresenter",
                            R"({"_imageAsync":"@","_defaultSprite":"Icon_Currency_BlockMileage"})");
}

// The states switch the child Less and not the badge, so the node with the controller is not
// turned off by its own states. Fill lets the pill follow whatever size the caller gives the
// badge.
ScreenPart DiscountBadge(std::string_view name) {
    ScreenPart badge{std::string(name)}, less = Pill("Less", {132, 46}, red, white);
    return badge.At({1, 1}, {}, {132, 46})
        .With("SimpleFSMController", priceBadgeStates.Switch({"@/Less:SimpleFSMSetActive"}))
        .With("UIElementSameTextGroup", R"({"_texts":["@/Less/Text"]})")
        .With("UIPriceBadgeElement", R"({"_fsmController":"@","_textGroup":"@"})")
        .Add(priceBadgeStates.Show(std::move(less.Fill()), {"Discount", "Profit"}));
}

// A caller may give it another size with At, but radius and text size stay those of a height of
// 46.
ScreenPart TimeLimit(std::string_view name) {
    return Pill(name, {240, 46}, "#1F3140D0", white)
        .Hidden()
        .With("UIElementTimer", R"({"_text":"@/Text","_formatStyle":"WithUnitFixedCount2"})")
        .With("UISpecialBlockGachaMachineTimeLimit", R"({"_timer":"@"})");
}

// The presenter sits on the outer part and toggles the inner one, which starts hidden. The title
// gives up 72 of the width and moves right by half of that: in a season 380 wide it runs from 72
// to 380, past the badge of 64.
ScreenPart Season(std::string_view name) {
    ScreenPart season{std::string(name)}, shown("Shown");
    shown.Fill().Hidden().Add(Image("Badge").At({0, 0.5f}, {}, {64, 64})).Add(Image("Title").Fill({72, 0}, {36, 0}));
    return season.With("UIElementToggleGroupActive", R"({"_targetsA":["@/Shown"]})")
        .With("UISpecialBlockGachaMachineSeasonPresenter",
              R"({"_toggle":"@","_titleImage":"@/Shown/Title","_badgeImage":"@/Shown/Badge"})")
        .Add(std::move(shown));
}

// Both names are put into the JSON unescaped, so they must not hold quotes or backslashes.
ScreenPart Thing(std::string name, std::string_view mesh, std::string_view material) {
    return ScreenPart(std::move(name))
        .OnLayer(stageLayer)
        .With("MeshFilter", fmt::format(R"({{"mesh":"{}"}})", mesh))
        .With("MeshRenderer", fmt::format(R"({{"materials":["{}"]}})", material));
}

}

}
