/*
 * Builds the part trees of the shop popup, of one offer in its grid and of the popup that buys a
 * block, and hands them to the screen folder. JSON binds the fields of presenters to parts by
 * path, so a renamed or moved part needs its paths changed too. A path starts at the root of the
 * screen, or at the part that holds the component when it begins with @.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BlockMachineParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// Sells blocks for the mileage that draws earn.
namespace Nimb::Content {

using namespace BlockMachineParts;

namespace {

// The dot is the root of the screen, so buttons at different depths in the popup can share this
// target.
constexpr std::string_view purchase = ".:UIMileageShopBlockPurchasePopupPresenter";
constexpr Vector2 offerSize{264, 348};

ScreenPart ShopPopup() {
    ScreenPart paper = Card({1280, 900}, "BlockMachine.MileageShop");
    // Fill takes the whole shrink and then a shift: of 170 in height, 85 + 56 = 141 lies above the
    // grid and 85 - 56 = 29 below.
    paper.Add(Grid("Blocks", "UIMileageShopCell", 4).Fill({100, 170}, {0, -56}));
    return Popup("UIMileageShopPopupPresenter", R"({"_gridView":"Card/Blocks"})",
                 std::move(paper.At({0.5f, 0.5f}, {0, -40}, {1280, 900})))
        .Add(Purse("MiddleCenter", 1 << 13).At({0.5f, 1}, {0, -4}, {1200, 112}));
}

// Grey while the player cannot pay it.
ScreenPart Offer() {
    ScreenPart offer(""), detail("Detail");
    // The touch area keeps the full 72, while the plate shrinks to 72 - 18 = 54 and its corner of
    // 27 makes it a disc.
    detail.At({1, 1}, {-6, -6}, {72, 72})
        .Add(ScreenPart("Plate").Fill({18, 18}).With("UIImage", Plate(card, 27, unseen)).Add(Glyph("Info", blue, 18)))
        .With("TouchArea", "{}");
    // The two presenters get different controllers: the one on the root switches the colour of
    // Price, and the empty States serves the unlock presenter. Both amount colours are white, so
    // the plate alone shows whether the price can be paid.
    offer.At({0, 1}, {}, offerSize)
        .With("UIImage", Plate(cell, 30))
        .With("SimpleFSMController", TwoStates({"Price:SimpleFSMGraphicColor"}))
        .With("UIBlockUnlockCellPresenter",
              R"({"_itemInfo":"Block","_simpleFSMController":"States","_newDot":"New","_nameText":"Name",
"_gradeBadge":"Grade","_blockIcon":"Block/Block"})")
        .With("UIMileageShopCellPresenter",
              R"({"_fsmController":".","_blockCell":".","_seasonCurrencyIcon":"Price/Mileage","_price":"Price",
"_ownedMark":"Owned","_setAmount":"Set"})")
        .Add(ScreenPart("States").With("SimpleFSMController", "{}"))
        .Add(RewardTile("Block", 208).At({0.5f, 1}, {0, -8}, {208, 208}))
        .Add(GradeBadge({0, 1}, {10, -10}, 56))
        .Add(Told("Name", {text, 28}).At({0.5f, 0}, {0, 84}, {240, 44}))
        .Add(ScreenPart("Set")
                 .At({1, 0}, {-14, 134}, {84, 44})
                 .With("UIImage", Plate("#1F3140E8", 22, unseen))
                 .With("UIElementAmount", R"({"Text":"@/Amount","keepColor":true})")
                 .Add(Told("Amount", {white, 28}).Fill({12, 4})))
        .Add(ScreenPart("Price")
                 .At({0.5f, 0}, {0, 12}, {offerSize.x - 24, 66})
                 .With("UIImage", Plate(blue, 30, unseen))
                 .With("SimpleFSMGraphicColor", TwoColors(locked, blue))
                 .With("UIElementPrice", fmt::format(R"({{"_amountText":"@/Amount","_enoughColor":"{0}",
"_overrideNotEnoughColor":true,"_notEnoughColor":"{0}"}})",
                                                     white))
                 .Add(MileageIcon("Mileage").At({0, 0.5f}, {40, 0}, {50, 50}))
                 .Add(Told("Amount", {white, 36}).At({0, 0.5f}, {100, 0}, {110, 50})))
        .Add(ScreenPart("Owned")
                 .At({0, 0}, {14, 134}, {44, 44})
                 .With("UIImage", Plate(green, 22, unseen))
                 .Add(Glyph("Check", white, 18)))
        .Add(Dot("New", red))
        .Add(std::move(CallsOnClick(detail, ".:UIMileageShopCellPresenter", "HandleOnClickDetail")));
    // CallsOnClick changes the part it is given and returns it by reference, so the move avoids
    // copying the tree.
    return std::move(CallsOnClick(offer, ".:UIMileageShopCellPresenter", "HandleOnClick"));
}

// A side of -1 or 1 puts the button 380 left or right of the middle. Its height fits the slider:
// 262 + 104 / 2 and 282 + 64 / 2 are both 314.
ScreenPart Step(const char* name, std::string_view sign, float side, std::string_view operation) {
    ScreenPart step(name);
    step.At({0.5f, 0}, {side * 380, 262}, {104, 104}).With("UIImage", Plate(inner, 36)).Add(Glyph(sign, blue, 48));
    return std::move(CallsOnClick(step, purchase, operation));
}

// The area is inset by 32 at both ends, half of the knob's 64, so the knob stays within the slider
// at 1 and at 10.
ScreenPart Slider() {
    return ScreenPart("Slider")
        .At({0.5f, 0}, {0, 282}, {560, 64})
        .With("TouchArea", "{}")
        .With("Slider",
              R"({"TargetGraphic":"@/Area/Knob","Fill":"@/Track/Fill","Knob":"@/Area/Knob","MinValue":1,"MaxValue":10,
"WholeNumbers":true})")
        .Add(ScreenPart("Track")
                 .Fill({20, 40})
                 .With("UIImage", Plate("#D5DEE6FF", 12, unseen))
                 .Add(ScreenPart("Fill").Fill().With("UIImage", Plate(blue, 12, unseen))))
        .Add(ScreenPart("Area").Fill({64, 0}).Add(
            ScreenPart("Knob")
                .At({0, 0.5f}, {}, {64, 64})
                .With("UIImage", Plate(white, 32, fmt::format("{},{}", shadow, Border(blue, 6))))));
}

ScreenPart BuyButton() {
    ScreenPart buy("Buy");
    buy.At({0.5f, 0}, {0, 44}, {620, 120}).With("UIImage", Plate(orange, 36, shadow));
    // The amount keeps clear of the icon: it starts 110 / 2 + 36 = 91 from the left of the price
    // plate, and the icon ends at 80.
    return std::move(PaysOnClick(buy, purchase, "HandleOnClickPurchaseButton"))
        .Add(Says("Label", "BlockMachine.Exchange", {white, 42}).At({0, 0.5f}, {32, 0}, {300, 72}))
        .Add(ScreenPart("Price")
                 .At({1, 0.5f}, {-20, 0}, {240, 84})
                 .With("UIImage", Plate("#15242F50", 42, unseen))
                 .Add(MileageIcon("Mileage").At({0, 0.5f}, {20, 0}, {60, 60}))
                 .Add(Told("Amount", {white, 42}).Fill({110, 16}, {36, 0})));
}

ScreenPart PurchasePopup() {
    constexpr Vector2 size{940, 900};
    ScreenPart paper = Card(size), machine("Machine");
    machine.At({0.5f, 0}, {0, 178}, {520, 64});
    CallsOnClick(machine, purchase, "HandleOnClickGoToGachaMachine")
        .With("TouchArea", "{}")
        .Add(Says("Label", "BlockMachine.GoToMachine", {blue, 32}).Fill());
    // The controller reaches Needed by its path below the card, so that part has to stay a direct
    // child under this name.
    paper.With("SimpleFSMController", TwoStates({"@/Needed:SimpleFSMSetActive"}))
        .Add(RewardTile("Block", 320).At({0.5f, 1}, {0, -56}, {320, 320}))
        .Add(Told("Count", {text, 64}).At({0.5f, 0}, {0, 376}, {300, 84}))
        .Add(SeenIn(Told("Needed", {muted, 34}).At({0.5f, 0}, {0, 456}, {500, 48}), "01"))
        .Add(Step("Less", "Minus", -1, "HandleOnClickMinusButton"))
        .Add(Step("More", "Plus", 1, "HandleOnClickPlusButton"))
        .Add(Slider())
        .Add(std::move(machine))
        .Add(BuyButton());
    // The purse is added to the popup and not to the paper, hence its path does not begin with
    // Card as the others do.
    return Popup("UIMileageShopBlockPurchasePopupPresenter",
                 R"({"_formStates":"Card","_blockIcon":"Card/Block","_currentCountText":"Card/Count",
"_requireCountText":"Card/Needed","_totalPriceText":"Card/Buy/Price/Amount","_topCurrencyList":"Purse",
"_minusButton":"Card/Less","_plusButton":"Card/More","_slider":"Card/Slider",
"_seasonCurrencyIcon":"Card/Buy/Price/Mileage","_machineButton":"Card/Machine"})",
                 std::move(paper.At({0.5f, 0.5f}, {0, -40}, size)))
        .Add(Purse("MiddleCenter").At({0.5f, 1}, {0, -4}, {1200, 112}));
}

// The grid of the shop asks for its cell by name, so UIMileageShopCell here and in ShopPopup must
// stay the same.
const RegisterScreens mileageShop([](ScreenFolder& screens) {
    screens.Add("UIMileageShopPopup", ShopPopup());
    screens.Add("UIMileageShopCell", Offer());
    screens.Add("UIMileageShopPurchasePopup", PurchasePopup());
});

}

}
