/*
 * Opens the popup that sells a block for mileage, either for a machine that the caller names or
 * for one found by a search through the tabs. Both ways wait for the popup, load it and then wait
 * for its result, so the task lasts until the popup has settled one. The search accepts a machine
 * when its pool holds the block, its mileage shop is in use and the block has a price there.
 */
#include "Features/Gacha/Mileage/MileageShopBlockPurchasePopupOpener.h"

#include <algorithm>

#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Features/Gacha/Mileage/UIMileageShopBlockPurchasePopupPresenter.h"
#include "Framework/System/IAlert.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Rules/Time/SeasonCurrencyService.h"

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

bool MileageShopBlockPurchasePopupOpener::IsSold(SpecialBlockMachineKey machine, BlockKey block) const {
    const SpecialBlockGachaMachineInfo& info = _machines[machine];
    const auto& pool = _pools[info.GachaPoolKey];
    const bool isDrawn = std::ranges::find(pool, block, &SpecialBlockGachaPoolInfo::BlockKey) != pool.end();
    if (!info.UseMileageShop || !isDrawn) return false;
    const auto* season = _seasonCurrencies.TryGetSeasonBlockMileageInfo(machine);
    // Without a season the key is empty, and the price is asked for plain block mileage.
    const auto price =
        _seasonCurrencies.GetBlockMileagePrice(block, season ? std::optional(season->Key) : std::nullopt);
    // A price of zero means not for sale, not free.
    return price > BlockMileage::Zero;
}

// The order of the tabs, and of the keys within each, decides: if the second and the fifth machine
// both sell the block, the second is returned and the fifth is not looked at.
std::optional<SpecialBlockMachineKey> MileageShopBlockPurchasePopupOpener::FindShop(BlockKey block) const {
    for (const SpecialBlockGachaMachineTabInfo& tab : _tabs) {
        for (const SpecialBlockMachineKey& machine : tab.MachineKeys()) {
            if (IsSold(machine, block)) return machine;
        }
    }
    return std::nullopt;
}

Task<MileageShopBlockPurchasePopupResult> MileageShopBlockPurchasePopupOpener::PromptAsFillBlockAsync(
    BlockKey block, int requiredCount, PurchaseBlockEnterSource source) {
    const auto machine = FindShop(block);
    if (!machine) {
        _alert.Pop(MileageShopTextKeys::NotSoldMessage);
        co_return MileageShopBlockPurchasePopupResult::Closed;
    }
    auto* view = co_await PopupViews::OpenAsync<UIMileageShopBlockPurchasePopupPresenter>(_popupOpener, address);
    view->LoadContentsAsFillBlock(*machine, block, requiredCount, source);
    co_return co_await view->WaitForResult();
}

}
