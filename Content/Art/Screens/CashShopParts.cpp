/*
 * Makes the pieces that shop cards and the detail popup have in common: the picture window with
 * its badges, the price button, its tap area and the list of rewards. Parts that depend on a state
 * follow one pattern: a set of states wraps a part with Show, naming the states in which it is
 * seen, and Switch on the parent lists the components to drive. A part needs both. PurchaseButton
 * reaches into a window by path, so it relies on the names Discount and TimeLimit given here.
 */
#include "Content/Art/Screens/CashShopParts.h"

#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace CashShopParts {

namespace {

ScreenPart Pill(const char* name, Vector2 corner, Vector2 position, Vector2 size, std::string_view color,
                float signWidth = 0) {
    // The radius is half the height, which makes the ends round. A sign widens the margin and
    // moves the text by half as much, so the whole extra goes to the left: with a sign of 28 the
    // text begins at 40 and ends 12 before the right end.
    return ScreenPart(name)
        .At(corner, position, size)
        .With("UIImage", Plate(color, size.y / 2, unseen))
        .Add(ScreenPart("Text")
                 .Fill({24 + signWidth, 6}, {signWidth / 2, 0})
                 .With("UIText", FittingWords(white, 26, "MiddleCenter")));
}

ScreenPart Label() {
    // No part is shown for "None", so that state leaves the corner empty. For the others one word
    // serves as state, part name and end of the text key: "Best" reads CashShop.LabelBest.
    constexpr States labels{"None", "Best", "BestValue", "Recommend"};
    ScreenPart label("Label");
    label.At({0, 1}, {12, -12}, {190, 46})
        .With("SimpleFSMController", labels.Switch({"@/Best:SimpleFSMSetActive", "@/BestValue:SimpleFSMSetActive",
                                                    "@/Recommend:SimpleFSMSetActive"}));
    for (const char* name : {"Best", "BestValue", "Recommend"}) {
        label.Add(labels.Show(ScreenPart(name)
                                  .Fill()
                                  .With("UIImage", Plate(orange, 23, unseen))
                                  .Add(ScreenPart("Text")
                                           .Fill({24, 6})
                                           .With("UIText", FittingWords(white, 26, "MiddleCenter"))
                                           .With("LocalizedText", Said(fmt::format("Label{}", name)))),
                              {name}));
    }
    return label;
}

// Less to pay, or more for it.
ScreenPart Discount() {
    // Both pills fill the same place and have different states, so they are not seen together. The
    // sign takes 12 to 40 from the left, which is what Pill keeps free for a width of 28.
    const auto kind = [](const char* name, const char* sign, std::string_view color, std::string_view state) {
        ScreenPart pill = Pill(name, {1, 1}, {}, {116, 46}, color, 28);
        pill.Add(ScreenPart("Sign")
                     .At({0, 0.5f}, {12, 0}, {28, 28})
                     .With("UIImage", Picture(fmt::format("Glyph_{}", sign), white)));
        return priceBadgeStates.Show(std::move(pill), {state});
    };
    return ScreenPart("Discount")
        .At({1, 1}, {-12, -12}, {116, 46})
        .With("SimpleFSMController",
              priceBadgeStates.Switch({"@/Less:SimpleFSMSetActive", "@/More:SimpleFSMSetActive"}))
        .With("UIElementSameTextGroup", R"({"_texts":["@/Less/Text","@/More/Text"]})")
        .With("UIPriceBadgeElement", R"({"_fsmController":"@","_textGroup":"@"})")
        .Add(kind("Less", "Sale", red, "Discount"))
        .Add(kind("More", "Plus", green, "Profit"));
}

ScreenPart WindowOf(float size, ScreenPart package) {
    ScreenPart window("Window");
    // The picture is added first to lie under the badges. Fill takes the margin for both sides
    // together, so a window of 560 loses 80 and keeps 40 free all around. Callers may place the
    // window anew, but the picture's margin stays as reckoned from this size.
    window.At({0.5f, 1}, {0, -24}, {size, size})
        .With("UIImage", Plate(white, 26, unseen))
        .With("GradientEffect", R"({"FirstColor":"#BFE2F7FF","SecondColor":"#E5F5D6FF"})")
        .Add(std::move(package.Fill({size / 7, size / 7})))
        .Add(Discount())
        .Add(Pill("TimeLimit", {1, 0}, {-12, 12}, {220, 46}, "#1F3140D0")
                 .Hidden()
                 .With("UIElementTimer", R"({"_text":"@/Text","_formatStyle":"WithUnitFixedCount2"})"));
    return window;
}

}

std::string Said(std::string_view key) { return Localized(fmt::format("CashShop.{}", key)); }

// For a picture that is known beforehand. This window has no label, so a path to Window/Label
// finds nothing in it.
ScreenPart Window(float size, std::string_view sprite) {
    return WindowOf(size, ScreenPart("Package").With("UIImage", Picture(sprite, white)));
}

// For a picture that is loaded later: the image starts without a sprite, and the loader beside it
// is pointed at the same part.
ScreenPart Window(float size) {
    return WindowOf(size, ScreenPart("Package")
                              .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                              .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(Label());
}

// The root is named "Buy" and the paths of the callers' presenters count on it. Watch and Amount
// lie inside Price, so they can be seen only in states in which Price is seen too.
ScreenPart PriceFace(Vector2 size, std::string_view color) {
    const auto sign = [](const char* name, std::string_view image) {
        return std::move(ScreenPart(name)
                             .With("UIImage", image)
                             .With("LayoutElement", R"({"PreferredWidth":52,"PreferredHeight":52})"));
    };
    ScreenPart price("Price"), button("Buy");
    price.Fill()
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":12})")
        .With("UIPurchasePriceElement", R"({"_currencyIcon":"@/Icon","_amountText":"@/Amount"})")
        .Add(purchaseStates.Show(sign("Watch", Picture("Glyph_Eye", white)), {"Advertisement"}))
        .Add(sign("Icon", R"({"PreserveAspect":true,"RaycastTarget":false})"))
        .Add(ScreenPart("Amount")
                 .With("UIText", Words("", white, 42, "MiddleCenter"))
                 .With("UIElementEnoughText",
                       fmt::format(R"({{"_text":"@","_enoughColor":"{}","_overrideNotEnoughColor":true,
"_notEnoughColor":"{}"}})",
                                   white, color == orange ? "#A32A20FF" : "#FFB3ACFF")));
    // The given colour holds for states that are not listed, such as Price and
    // PriceWithPurchaseInfo. Price and Timer split the states between them: DisabledWithTimer
    // shows the time left instead of a price, while DisabledPrice keeps the price on a locked
    // colour.
    return button.At({0.5f, 0}, {0, 24}, size)
        .With("UIImage", Plate(color, 32, unseen))
        .With("SimpleFSMGraphicColor", purchaseStates.Colors(color, {{"DisabledWithTimer", locked},
                                                                     {"DisabledPrice", locked},
                                                                     {"Advertisement", green},
                                                                     {"Free", green},
                                                                     {"Pass", green}}))
        .With("SimpleFSMController",
              purchaseStates.Switch({"@:SimpleFSMGraphicColor", "@/Price:SimpleFSMSetActive",
                                     "@/Price/Watch:SimpleFSMSetActive", "@/Timer:SimpleFSMSetActive",
                                     "@/Count:SimpleFSMSetActive"}))
        .With(
            "UIPurchaseButtonElement",
            R"({"_fsmController":"@","_price":"@/Price","_purchasableCountText":"@/Count","_needToResetTimer":"@/Timer"})")
        .Add(purchaseStates.Show(std::move(price),
                                 {"Price", "PriceWithPurchaseInfo", "DisabledPrice", "Advertisement", "Free", "Pass"}))
        .Add(purchaseStates.Show(ScreenPart("Timer")
                                     .Fill({28, 20})
                                     .With("UIText", FittingWords(white, 32, "MiddleCenter"))
                                     .With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFixedCount2"})"),
                                 {"DisabledWithTimer"}))
        .Add(purchaseStates.Show(ScreenPart("Count")
                                     .At({0.5f, 1}, {0, 44}, {size.x, 34})
                                     .With("UIText", FittingWords(calm, 26, "MiddleCenter")),
                                 {"PriceWithPurchaseInfo", "Advertisement", "Free", "Pass"}));
}

// Window and sound are paths from the root of the screen, not from this button. "Card/Window"
// leads to Card/Window/Discount and Card/Window/TimeLimit, so the window has to be one that
// WindowOf has made. The time limit is named twice, once as a part to show and once as its timer.
ScreenPart PurchaseButton(Vector2 size, std::string_view color, std::string_view window, std::string_view sound) {
    return PriceFace(size, color)
        .With("UICashShopPurchaseButton",
              fmt::format(R"({{"_button":"@","_badge":"{0}/Discount","_timeLimitGO":"{0}/TimeLimit",
"_timeLimitTimer":"{0}/TimeLimit","_soundPlayOneShotBehaviour":"{1}"}})",
                          window, sound));
}

ScreenPart PurchaseTap(std::string_view target, std::string_view operation) {
    // The area has neither picture nor place, so the caller has to lay it over a price. The sound
    // is a component here, which lets a PurchaseButton name this part as its sound.
    return ScreenPart("Tap")
        .With("TouchArea", "{}")
        .With("SoundPlayOneShotBehaviour", "{}")
        .With("Button", fmt::format(R"({{"OnClick":{{"calls":[{}]}}}})", Call(target, operation)))
        .With("HastyTapFilter", "{}");
}

namespace {

// Height of the list, of its content and of a cell alike, so that a tile fills the list from top
// to bottom.
constexpr float tile = 150;

ScreenPart RewardTile() {
    // Icon, block and costume are three ways to show one reward, and the loader holds all of them.
    // The amount is added last to lie over them; it is 130 wide and 10 from the right, so 10 are
    // left on the other side too.
    return ScreenPart("Reward")
        .At({0, 0.5f}, {}, {tile, tile})
        .Hidden()
        .With("UIImage", Plate(cell, 26, unseen))
        .With("UIContentsLoaderItemInfo",
              R"({"_icon":"@/Icon","_blockIcon":"@/Block","_costumeIcon":"@/Costume","_amount":"@/Amount"})")
        .Add(ScreenPart("Icon")
                 .Fill({44, 44})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(BlockView("Block", R"({"_useRotation":false})"))
        .Add(CostumeView("Costume", R"({"_isRotate":true})"))
        .Add(ScreenPart("Amount")
                 .At({1, 0}, {-10, 4}, {tile - 20, 36})
                 .With("UIText", FittingWords(text, 28, "MiddleRight"))
                 .With("OutlineEffect", R"({"EffectColor":"#FFFFFFD0"})")
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"));
}

}

ScreenPart Rewards(std::string_view name, float width) {
    // The tile is added to the list and not to the content, since it is the hidden template to
    // which "@/Reward" refers. The content grows with its tiles while the list keeps the given
    // width and scrolls across.
    ScreenPart content("Content");
    content.At({0, 0.5f}, {}, {100, tile})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleLeft","Spacing":16,"ControlWidth":false,"ControlHeight":false})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})");
    return ScrollView(name, "UICashShopDetailRewardPresenter", R"({"_listView":"@","_cellTemplate":"@/Reward"})",
                      std::move(content), ScrollWay::Across)
        .At({0, 1}, {}, {width, tile})
        .Add(RewardTile());
}

}

}
