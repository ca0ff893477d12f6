/*
 * Builds the popup that shows one package in large, and registers it under three names. The left
 * half is the picture window with buttons to the steps before and after; the right half is a
 * column with name, rewards and price. DetailPopup is the root with the presenter, DetailCard is
 * its child "Card", so paths to the contents begin with Card. The price is made of two parts in
 * one place: a face that shows the state and a tap area that takes the click.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/CashShopParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// A package of the shop in large.
namespace Nimb::Content {

using namespace ScreenKit;
using CashShopParts::Said;

namespace {

constexpr std::string_view popup = ".:UICashShopPackageDetailPopupPresenter";
// These sizes and the margin of 36 make up the paper below: 36 + 560 + 36 + 656 + 36 = 1324
// across, and 36 + 560 + 36 = 632 in height.
constexpr float windowSize = 560, column = 656;

ScreenPart Step(const char* name, const char* sign, float side, std::string_view operation) {
    // The side is 0 for left or 1 for right, and serves as anchor, so offsets change their sign
    // with it to point inwards. The arrow keeps to the outer end and the text to the other: on the
    // right button, the text runs from 22 to 126 and the arrow from 132 to 176.
    ScreenPart step(name);
    step.At({side, 0}, {side > 0 ? -12.0f : 12.0f, 12}, {190, 104})
        .With("UIImage", Plate(paper, 32, shadow))
        .Add(ScreenPart("Sign")
                 .At({side, 0.5f}, {side > 0 ? -14.0f : 14.0f, 0}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), blue)))
        .Add(ScreenPart("Text")
                 .At({1 - side, 0.5f}, {side > 0 ? 22.0f : -22.0f, 0}, {104, 48})
                 .With("UIText", FittingWords(text, 30, "MiddleCenter")));
    return std::move(CallsOnClick(step, popup, operation));
}

ScreenPart BuyButton() {
    // The sound is sought at Card/Tap because the tap area made by BuyTap carries it. At then
    // replaces the place that the face gets by default.
    ScreenPart buy = CashShopParts::PurchaseButton({column, 124}, orange, "Card/Window", "Card/Tap");
    return buy.At({1, 0}, {-36, 36}, {column, 124});
}

ScreenPart BuyTap() {
    // Corner, offset and size have to be the same as in BuyButton, or the price would be seen in
    // one place and tapped in another.
    return CashShopParts::PurchaseTap(popup)
        .At({1, 0}, {-36, 36}, {column, 124})
        .With("SceneObjectRegisterBehaviour", R"({"Id":"CashShopBuy"})");
}

ScreenPart AllButton() {
    ScreenPart all("All");
    all.At({1, 1}, {-36, -150}, {200, 48})
        .With("UIImage", Plate(inner, 24))
        .Add(ScreenPart("Text")
                 .Fill({24, 6})
                 .With("UIText", FittingWords(calm, 26, "MiddleCenter"))
                 .With("LocalizedText", Said("ShowAll")));
    return std::move(CallsOnClick(all, popup, "HandleOnClickShowRewardDetail"));
}

ScreenPart DetailCard() {
    ScreenPart window = CashShopParts::Window(windowSize);
    window.At({0, 0.5f}, {36, 0}, {windowSize, windowSize})
        .Add(Step("Left", "Previous", 0, "HandleOnClickGotoLeftStep"))
        .Add(Step("Right", "Next", 1, "HandleOnClickGotoRightStep"));
    // The tap area is added after the button to lie over it. "Get" is placed by its right end, at
    // 36 + 656 - 400 = 292 from the edge, so that its left end meets that of the column.
    // "StepsFirst" stands at 168, which is 8 above the top of the button at 36 + 124.
    return Paper({1324, 632})
        .Add(std::move(window))
        .Add(ScreenPart("Name")
                 .At({1, 1}, {-36, -40}, {column, 66})
                 .With("UIText", FittingWords(text, 48, "MiddleLeft")))
        .Add(ScreenPart("Get")
                 .At({1, 1}, {-36 - column + 400, -150}, {400, 44})
                 .With("UIText", Words("", muted, 28, "MiddleLeft"))
                 .With("LocalizedText", BuildingCatalogParts::Said("Rewards")))
        .Add(CashShopParts::Rewards("Rewards", column).At({1, 1}, {-36, -206}, {column, 150}))
        .Add(AllButton())
        .Add(ScreenPart("StepsFirst")
                 .At({1, 0}, {-36, 168}, {column, 44})
                 .Hidden()
                 .With("UIText", FittingWords(red, 30, "MiddleCenter")))
        .Add(BuyButton())
        .Add(BuyTap())
        .Add(CloseButton());
}

ScreenPart DetailPopup() {
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UICashShopPackageDetailPopupPresenter",
              R"({"_purchaseButton":"Card/Buy","_name":"Card/Name","_labelController":"Card/Window/Label",
"_backgroundImage":"Card/Window/Package","_leftStepButtonGO":"Card/Window/Left","_rightStepButtonGO":"Card/Window/Right",
"_leftStepButtonText":"Card/Window/Left/Text","_rightStepButtonText":"Card/Window/Right/Text","_rewardDetailButtonGO":"Card/All",
"_rewardPresenter":"Card/Rewards","_previousStepPurchaseRequiredText":"Card/StepsFirst"})")
        .Add(DetailCard());
}

const RegisterScreens cashShopDetails([](ScreenFolder& screens) {
    // The popup is built anew for each name, so the three screens share no parts.
    for (const char* address :
         {"UICashShopDetailPopup_BtnCenter", "UICashShopDetailPopup_BtnRight", "UIHotDealDetailPopup"}) {
        screens.Add(address, DetailPopup());
    }
});

}

}
