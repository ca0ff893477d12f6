/*
 * Shows the special blocks that are missing for a blueprint and lets the player go on regardless.
 * The opener waits for the popup and then hands it the blocks and the callback. The popup keeps
 * both, and its list view asks for one cell per block through OnGetItemByIndex. Pressing OK closes
 * the popup and runs the callback.
 */
#include "Features/BuildingCatalog/Detail/NotEnoughSpecialBlockPopup.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {
// Nothing refers to these two objects; their constructors do the work at start-up.
const RegisterComponent<UINotEnoughSpecialBlockCellPresenter> registeredUINotEnoughSpecialBlockCellPresenter;
const RegisterComponent<UINotEnoughSpecialBlockPopupPresenter> registeredUINotEnoughSpecialBlockPopupPresenter;
}

Task<> NotEnoughSpecialBlockPopupOpener::OpenAsync(std::vector<BlockKeyAndAmount> blockKeyAndAmounts,
                                                   std::function<void()> onClickOk) {
    using View = UINotEnoughSpecialBlockPopupPresenter;
    View* popup = co_await PopupViews::OpenAsync<View>(_popupOpener, "UINotEnoughSpecialBlockPopup");
    popup->LoadContents(std::move(blockKeyAndAmounts), std::move(onClickOk));
}

void UINotEnoughSpecialBlockCellPresenter::LoadContents(BlockKey blockKey, int amount, BlockGrade grade) {
    _itemInfo->LoadContents(ItemKey(blockKey));
    _gradeBadge->LoadContent(grade);
    SetText(_amountText, amount);
}

void UINotEnoughSpecialBlockCellPresenter::Describe(ComponentRecord<UINotEnoughSpecialBlockCellPresenter>& record) {
    using Self = UINotEnoughSpecialBlockCellPresenter;
    record.Fields<&Self::_itemInfo, &Self::_gradeBadge, &Self::_amountText>();
}

void UINotEnoughSpecialBlockPopupPresenter::OnAwake() {
    // Starts with no items, as the blocks arrive later with LoadContents.
    _listView->Initialize(0, [this](ListView&, int index) { return OnGetItemByIndex(index); });
}

void UINotEnoughSpecialBlockPopupPresenter::LoadContents(std::vector<BlockKeyAndAmount> blockKeyAndAmounts,
                                                         std::function<void()> onClickOk) {
    // Stored before the item count is set, because the list reads its cells from this vector.
    _blockKeyAndAmounts = std::move(blockKeyAndAmounts);
    _onClickOk = std::move(onClickOk);
    const int count = static_cast<int>(_blockKeyAndAmounts.size());
    // False is the scrolling state, true the one where all is seen. With the limit at 5, four
    // blocks give true and five give false.
    _scrollFSMController->SetStateWithoutTransition(count < _cellCountForUseListView);
    _listView->SetItemCount(count);
}

ListViewItem* UINotEnoughSpecialBlockPopupPresenter::OnGetItemByIndex(int index) {
    // An index outside the list gets no cell.
    if (index < 0 || index >= std::ssize(_blockKeyAndAmounts)) return nullptr;
    const auto& [block, amount] = _blockKeyAndAmounts[static_cast<std::size_t>(index)];
    ListViewItem& cell = _listView->NewListViewItem();
    cell.InjectOnce(*_container);
    // The entry holds just key and amount, so the grade comes from the block table.
    cell.GetComponent<UINotEnoughSpecialBlockCellPresenter>()->LoadContents(block, amount,
                                                                            (*_blockDetailTable)[block].Grade);
    return &cell;
}

// The one place that runs the callback: a popup left in another way builds nothing. The exit is
// begun but not awaited.
void UINotEnoughSpecialBlockPopupPresenter::OnClickOk() {
    Framework::PopupUtils::ExitNearestPopupAsync(Owner());
    // Once, however often it is pressed while the popup leaves.
    if (const auto onClickOk = std::exchange(_onClickOk, nullptr)) onClickOk();
}

void UINotEnoughSpecialBlockPopupPresenter::Describe(ComponentRecord<UINotEnoughSpecialBlockPopupPresenter>& record) {
    using Self = UINotEnoughSpecialBlockPopupPresenter;
    record.Fields<&Self::_listView, &Self::_scrollFSMController, &Self::_cellCountForUseListView>();
    record.Operations<&Self::OnClickOk>();
    record.Injects<&Self::_blockDetailTable, &Self::_container>();
}

}
