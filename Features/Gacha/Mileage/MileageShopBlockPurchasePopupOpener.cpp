#include "Features/Gacha/Mileage/MileageShopBlockPurchasePopupOpener.h"

#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Features/Gacha/Mileage/UIMileageShopBlockPurchasePopupPresenter.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {
constexpr const char* address = "UIMileageShopPurchasePopup";
}

Task<MileageShopBlockPurchasePopupResult> MileageShopBlockPurchasePopupOpener::PromptAsync(
    SpecialBlockMachineKey machine, BlockKey block, int countOfSet) {
    auto* view = co_await PopupViews::OpenAsync<UIMileageShopBlockPurchasePopupPresenter>(_popupOpener, address);
    view->LoadContents(machine, block, countOfSet);
    co_return co_await view->WaitForResult();
}

Task<MileageShopBlockPurchasePopupResult> MileageShopBlockPurchasePopupOpener::PromptAsFillBlockAsync(
    BlockKey block, int requiredCount, PurchaseBlockEnterSource source) {
    const auto machine = _machines.FindKeyByBlockKey(_tabs, _pools, block);
    if (!machine) co_return MileageShopBlockPurchasePopupResult::Closed;
    auto* view = co_await PopupViews::OpenAsync<UIMileageShopBlockPurchasePopupPresenter>(_popupOpener, address);
    view->LoadContentsAsFillBlock(*machine, block, requiredCount, source);
    co_return co_await view->WaitForResult();
}

}
