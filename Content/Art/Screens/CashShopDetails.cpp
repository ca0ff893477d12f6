#include <fmt/format.h>

#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/CashShopParts.h"
#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/HudParts.h"
#include "Content/Art/Screens/Screens.h"

// A package of the shop in large.
namespace Nimb::Content {

using namespace HudParts;
using CashShopParts::Said;

namespace {

constexpr std::string_view popup = ".:UICashShopPackageDetailPopupPresenter", quiet = R"("RaycastTarget":false)";
constexpr float windowSize = 560, column = 656, tile = 150;

ScreenPart RewardTile() {
    using CelebrationParts::MeshView;
    return ScreenPart("Reward")
        .At({0, 0.5f}, {}, {tile, tile})
        .Hidden()
        .With("UIImage", Plate("#E1EDF4FF", 26, quiet))
        .With("UIContentsLoaderItemInfo",
              R"({"_icon":"@/Icon","_blockIcon":"@/Block","_costumeIcon":"@/Costume","_amount":"@/Amount"})")
        .Add(ScreenPart("Icon")
                 .Fill({44, 44})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(MeshView("Block", "UIContentsLoaderBlockMesh", R"({"_useRotation":false})", 0.29f, -0.42f))
        .Add(MeshView("Costume", "UIContentsLoaderCostume", R"({"_isRotate":true})", 0.4f, -0.75f))
        .Add(ScreenPart("Amount")
                 .At({1, 0}, {-10, 4}, {tile - 20, 36})
                 .With("UIText", FittingWords(text, 28, "MiddleRight"))
                 .With("OutlineEffect", R"({"EffectColor":"#FFFFFFD0"})")
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"));
}

ScreenPart Rewards() {
    ScreenPart view("View"), content("Content");
    content.At({0, 0.5f}, {}, {100, tile})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleLeft","Spacing":16,"ControlWidth":false,"ControlHeight":false})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})");
    view.Fill().With("RectangleMask", "{}").Add(std::move(content));
    return ScreenPart("Rewards")
        .At({1, 1}, {-36, -206}, {column, tile})
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Content","Viewport":"@/View","Vertical":false})")
        .With("UICashShopDetailRewardPresenter", R"({"_listView":"@","_cellTemplate":"@/Reward"})")
        .Add(std::move(view))
        .Add(RewardTile());
}

ScreenPart Step(const char* name, const char* sign, float side, std::string_view operation) {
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
    ScreenPart buy = CashShopParts::PurchaseButton({column, 124}, orange, "Card/Window", "Card/Tap");
    return buy.At({1, 0}, {-36, 36}, {column, 124});
}

// Lies over the price, which takes no taps itself.
ScreenPart BuyTap() {
    ScreenPart tap("Tap");
    tap.At({1, 0}, {-36, 36}, {column, 124})
        .With("TouchArea", "{}")
        .With("SoundPlayOneShotBehaviour", "{}")
        .With("SceneObjectRegisterBehaviour", R"({"Id":"CashShopBuy"})")
        .With("Button", fmt::format(R"({{"OnClick":{{"calls":[{}]}}}})", Call(popup, "HandleOnClickPurchase")));
    return tap;
}

ScreenPart AllButton() {
    ScreenPart all("All");
    all.At({1, 1}, {-36, -150}, {200, 48})
        .With("UIImage", Plate("#EEF2F4FF", 24))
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
    return ScreenPart("Card")
        .At({0.5f, 0.5f}, {}, {1324, 632})
        .With("UIImage", Plate("#FFFDF7FF", 44, shadow))
        .Add(std::move(window))
        .Add(ScreenPart("Name")
                 .At({1, 1}, {-36, -40}, {column, 66})
                 .With("UIText", FittingWords(text, 48, "MiddleLeft")))
        .Add(ScreenPart("Get")
                 .At({1, 1}, {-36 - column + 400, -150}, {400, 44})
                 .With("UIText", Words("", "#6B7B8AFF", 28, "MiddleLeft"))
                 .With("LocalizedText", BuildingCatalogParts::Said("Rewards")))
        .Add(Rewards())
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
    for (const char* address :
         {"UICashShopDetailPopup_BtnCenter", "UICashShopDetailPopup_BtnRight", "UIHotDealDetailPopup"}) {
        screens.Add(address, DetailPopup());
    }
});

}

}
