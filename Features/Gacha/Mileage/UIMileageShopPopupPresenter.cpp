/*
 * Offers the blocks of one gacha machine for mileage and leads the player through looking at or
 * buying them. LoadContents collects the priced blocks into _allBlocks, sorts them and only then
 * gives the grid its item count. The grid asks GetCell for cells by index, and each cell hands its
 * taps back to ShowDetail or Buy. A purchase goes on in another popup, whose result either redraws
 * the shown cells or closes this one.
 */
#include "Features/Gacha/Mileage/UIMileageShopPopupPresenter.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Gacha/Mileage/MileageShopBlockPurchasePopupOpener.h"
#include "Features/Gacha/Mileage/UIMileageShopCellPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Openers/Details.h"
#include "Game/Rules/Time/SeasonCurrencyService.h"

namespace Nimb::Game {

void UIMileageShopPopupPresenter::OnAwake() {
    // Starts with no items, as _allBlocks is filled only in LoadContents.
    _gridView->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
}

void UIMileageShopPopupPresenter::LoadContents(SpecialBlockMachineKey machine) {
    _machineKey = machine;
    // Without season info the key stays empty, and the price lookup and the cells are given it
    // that way.
    if (const auto* season = _seasonCurrencyService->TryGetSeasonBlockMileageInfo(machine)) {
        _seasonBlockMileageKey = season->Key;
    }
    for (const SpecialBlockGachaPoolInfo& row : (*_pools)[(*_machines)[machine].GachaPoolKey]) {
        const auto price = _seasonCurrencyService->GetBlockMileagePrice(row.BlockKey, _seasonBlockMileageKey);
        // What has no price is only drawn.
        if (price > BlockMileage::Zero) _allBlocks.push_back({row.BlockKey, price, row.Count});
    }
    // Tuples compare from left to right, so a lower grade comes first whatever its SortBy. The
    // block key breaks ties and keeps the order fixed, since this sort is not stable.
    std::ranges::sort(_allBlocks, {}, [this](const Offer& offer) {
        const BlockDetailInfo& block = (*_blocks)[offer.Block];
        return std::tuple(block.Grade, block.SortBy, offer.Block);
    });
    // Comes after the sort because the grid's indices refer to the sorted list.
    _gridView->SetItemCount(static_cast<int>(_allBlocks.size()));
}

ListViewItem* UIMileageShopPopupPresenter::GetCell(int index) {
    if (index < 0 || index >= std::ssize(_allBlocks)) return nullptr;
    ListViewItem& item = _gridView->NewListViewItem();
    auto& cell = *item.GetComponent<UIMileageShopCellPresenter>();
    // A reused item gets its callbacks once. They take the block from the cell as an argument and
    // capture no index, so they stay right when the cell shows another offer.
    if (item.InjectOnce(*_container)) {
        cell.Init([this](BlockKey block) { ShowDetail(block); },
                  [this](BlockKey block, int countOfSet, bool isEnough) { Buy(block, countOfSet, isEnough); });
    }
    const auto& [block, price, countOfSet] = _allBlocks[static_cast<std::size_t>(index)];
    cell.LoadContents(_seasonBlockMileageKey, block, countOfSet, price);
    return &item;
}

void UIMileageShopPopupPresenter::ShowDetail(BlockKey block) {
    _flow.Run([=, this] { return _blockDetailPopupOpener->OpenForSaleProductAsync({block}, 0); });
}

void UIMileageShopPopupPresenter::Buy(BlockKey block, int countOfSet, bool isEnough) {
    // The arguments are captured by copy because the purchase outlives this call.
    if (isEnough) return (void)_flow.Run([=, this] { return BuyAsync(block, countOfSet); });
    _alert->Pop(NotEnoughTextKeys::NotEnoughBlockMileage);
    _sounds->PlayOneShot(Framework::SoundEventNames::TapNegative);
}

Task<> UIMileageShopPopupPresenter::BuyAsync(BlockKey block, int countOfSet) {
    using enum MileageShopBlockPurchasePopupResult;
    // The lines after the wait use members, so the wait is tied to this object.
    const auto result = co_await IfAlive(*this, _purchasePopupOpener->PromptAsync(_machineKey, block, countOfSet));
    // Results other than these two leave the popup open as it was.
    if (result == Purchased) _gridView->RefreshAllShownItems();
    if (result == ExpiredSeason) co_await _popupExit->ExitAsync();
}

void UIMileageShopPopupPresenter::Describe(ComponentRecord<UIMileageShopPopupPresenter>& record) {
    using Self = UIMileageShopPopupPresenter;
    record.Fields<&Self::_gridView>();
    record.Injects<&Self::_machines, &Self::_pools, &Self::_blocks, &Self::_seasonCurrencyService,
                   &Self::_purchasePopupOpener, &Self::_blockDetailPopupOpener, &Self::_popupExit, &Self::_alert,
                   &Self::_sounds, &Self::_container>();
}

namespace {
const RegisterComponent<UIMileageShopPopupPresenter> registeredUIMileageShopPopupPresenter;
}

}
