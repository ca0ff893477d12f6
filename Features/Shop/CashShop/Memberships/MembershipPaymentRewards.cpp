/*
 * Shows which rewards belong to which number of payments, as a list in a popup. The opener waits
 * for the popup and passes it the reward rows and the player's count; the popup finds the next
 * reward, builds the cell pools and starts the list. The list then asks for rows by index, and
 * each row borrows item and block cells from the shared pools, handing them back before it is
 * filled again. A click on a block opens its details with the blocks of that row.
 */
#include "Features/Shop/CashShop/Memberships/MembershipPaymentRewards.h"

#include <algorithm>

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Openers/Details.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Game/Previews/Lists/BlockListCellClickActionBehaviour.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMembershipAccumulatedPaymentRewardPopupCellPresenter> registeredPaymentRewardCell;
const RegisterComponent<UIMembershipAccumulatedPaymentRewardPopupPresenter> registeredPaymentRewardPopup;
}

void UIMembershipAccumulatedPaymentRewardPopupCellPresenter::LoadContents(int orderCount,
                                                                          const RewardGroup& rewardGroup,
                                                                          const Pools& pools) {
    // Has to come before _pools is replaced, because the old cells go back to the pools that lent
    // them.
    Clear();
    _pools = &pools;
    _orderText->Text = TextRepoUtils::Format(*_textRepo, CommonTextKeys::FormatCount, orderCount);
    for (const auto& [item, amount] : rewardGroup.ConvertToDisplayRewardPairs()) {
        // Blocks get a cell of their own that can be clicked; every other reward goes into a plain
        // item cell.
        if (const auto block = item.TryCast<BlockKey>()) {
            AddBlock(*block, amount);
        } else {
            pools.Items.Borrow(_itemCellRoot.Get()).LoadContents(item, amount);
        }
    }
}

// The row was another one before.
void UIMembershipAccumulatedPaymentRewardPopupCellPresenter::Clear() {
    // Runs from the last child to the first, so that a cell which leaves the root when returned
    // does not shift the ones still to be visited.
    for (int i = _itemCellRoot->ChildCount(); i-- > 0;) {
        SceneObject& cell = _itemCellRoot->GetChild(i).Owner();
        // The component a child carries tells which pool it came from.
        if (auto* item = cell.GetComponent<Framework::UIContentsLoaderItemInfo>()) _pools->Items.Return(item);
        if (auto* block = cell.GetComponent<UIBlockItemCell>()) _pools->Blocks.Return(block);
    }
    // Without this, a click would offer the blocks of the row's former contents as well.
    _totalBlockKeys.clear();
}

void UIMembershipAccumulatedPaymentRewardPopupCellPresenter::AddBlock(BlockKey block, int amount) {
    UIBlockItemCell& cell = _pools->Blocks.Borrow(_itemCellRoot.Get());
    cell.LoadContents(block, {.HidePrice = true, .Amount = amount});
    auto* click = cell.GetComponent<BlockListCellClickActionBehaviour>();
    click->BlockKey = block;
    // Set at each loading, because a pooled cell may still hold the listener of another row.
    click->SetOnClickListener([this](BlockKey clicked) { HandleOnClickBlock(clicked); });
    _totalBlockKeys.push_back(block);
}

void UIMembershipAccumulatedPaymentRewardPopupCellPresenter::HandleOnClickBlock(BlockKey block) const {
    // Turns the key into its position: with blocks A, B and C, a click on C gives 2. If a block is
    // listed twice, both cells give the first position.
    const auto clicked = std::ranges::find(_totalBlockKeys, block) - _totalBlockKeys.begin();
    // The opener is optional. Without one, a click does nothing.
    if (_blockDetailPopupOpener) {
        _blockDetailPopupOpener->OpenForSaleProductAsync(_totalBlockKeys, static_cast<int>(clicked));
    }
}

void UIMembershipAccumulatedPaymentRewardPopupCellPresenter::Describe(
    ComponentRecord<UIMembershipAccumulatedPaymentRewardPopupCellPresenter>& record) {
    using Self = UIMembershipAccumulatedPaymentRewardPopupCellPresenter;
    record.Fields<&Self::_orderText, &Self::_itemCellRoot>();
    record.Injects<&Self::_textRepo, &Self::_blockDetailPopupOpener>();
}

template <class Cell>
SceneObjectPool<Cell> UIMembershipAccumulatedPaymentRewardPopupPresenter::PoolOf(
    const Handle<SceneObject>& original) const {
    // The factory holds its own copies of the handle and the container pointer, so it does not
    // refer back to this presenter.
    return SceneObjectPool<Cell>([original, container = _diContainer](Transform* parent) -> Cell& {
        SceneObject& cell = Templates::Instantiate(*original, parent, *container);
        // Lists that use the same template leave it inactive.
        cell.SetActive(true);
        return *cell.template GetComponent<Cell>();
    });
}

void UIMembershipAccumulatedPaymentRewardPopupPresenter::LoadContents(
    const std::vector<AccumulatedPaymentRewardInfo>& infos, int orderCount) {
    _infos = infos;
    // Expects the rows in ascending order of payments. For 3, 6 and 12 with an order count of 6,
    // the first greater one is 12, so the index is 2. With 12 or more payments it is 3, the number
    // of rows, and no row counts as next.
    const auto next =
        std::ranges::find_if(infos, [=](const auto& info) { return info.AccumulatedPaymentCount > orderCount; });
    _nextRewardIndex = static_cast<int>(next - infos.begin());
    // Rows, index and pools all have to be in place before the list starts, since OnGetItemByIndex
    // reads each of them.
    _pools.emplace(PoolOf<Framework::UIContentsLoaderItemInfo>(_itemCellTemplate),
                   PoolOf<UIBlockItemCell>(_blockItemCellTemplate));
    constexpr int mostInSight = 16;
    // Applies to the item pool alone; the block pool keeps the capacity it was made with.
    _pools->Items.Capacity() = mostInSight;
    _listView->Initialize(static_cast<int>(infos.size()),
                          [this](ListView&, int index) { return OnGetItemByIndex(index); });
}

ListViewItem* UIMembershipAccumulatedPaymentRewardPopupPresenter::OnGetItemByIndex(int index) {
    // With a next index of 2, rows 0 and 1 are Earned, row 2 is Next and those after it are Later.
    // The value also picks the list's template, so the order of the enum matters.
    const RewardRow row = index < _nextRewardIndex    ? RewardRow::Earned
                          : index == _nextRewardIndex ? RewardRow::Next
                                                      : RewardRow::Later;
    ListViewItem& item = _listView->NewListViewItem(static_cast<int>(row));
    // Must precede LoadContents, which needs the injected text repo. The list may hand out an item
    // it has used before, hence only once.
    item.InjectOnce(*_diContainer);
    const auto& [count, rewards] = _infos.at(static_cast<std::size_t>(index));
    // The reward group is a temporary, which is enough because the cell only reads it during the
    // call. The pools are kept by address.
    item.GetComponent<UIMembershipAccumulatedPaymentRewardPopupCellPresenter>()->LoadContents(
        count, rewards.ToRewardGroup(), *_pools);
    return &item;
}

void UIMembershipAccumulatedPaymentRewardPopupPresenter::Describe(
    ComponentRecord<UIMembershipAccumulatedPaymentRewardPopupPresenter>& record) {
    using Self = UIMembershipAccumulatedPaymentRewardPopupPresenter;
    record.Fields<&Self::_listView, &Self::_itemCellTemplate, &Self::_blockItemCellTemplate>();
    record.Injects<&Self::_diContainer>();
}

Task<> MembershipAccumulatedPaymentRewardPopupOpener::OpenAsync(std::vector<AccumulatedPaymentRewardInfo> infos,
                                                                int orderCount) {
    using Popup = UIMembershipAccumulatedPaymentRewardPopupPresenter;
    // The popup has to exist before it can be filled, so its contents are loaded after the await.
    Popup* popup = co_await PopupViews::OpenAsync<Popup>(_popupOpener, "UIMembershipAccumulatedPaymentRewardPopup");
    popup->LoadContents(infos, orderCount);
}

}
