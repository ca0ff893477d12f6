/*
 * Lets the player pick the look of a prop from a grid with two tabs and answers through a task.
 * PromptAsync fills the tab of the last choice, a click on a cell changes _selectedKey, and the
 * confirm button completes _chosen with it. The selection survives a change of tabs, but can be
 * confirmed only while the list shows it. Destroying the popup cancels _chosen, which has no
 * effect after a result.
 */
#include "Features/MapEditor/Rules/Looks/UIStockAppearanceSelectPopupPresenter.h"

#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Rules/Looks/UIStockAppearanceSelectCellPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIStockAppearanceSelectPopupPresenter> registeredUIStockAppearanceSelectPopup;
}

Task<PlayPropAppearanceKey> UIStockAppearanceSelectPopupPresenter::PromptAsync(
    std::optional<PlayPropAppearanceKey> lastSelected) {
    using enum PlayPropAppearanceType;
    // Set before the tab is filled, since ShowSelected and the cells compare with it.
    _selectedKey = lastSelected;
    _loopGridView->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
    const bool isUsable = !lastSelected || (*_playPropAppearanceTable)[*lastSelected].IsInteractableWithPipo();
    SelectPropAppearanceType(isUsable ? Interactable : NonInteractable);
    return _chosen.GetTask();
}

void UIStockAppearanceSelectPopupPresenter::SelectPropAppearanceType(PlayPropAppearanceType type) {
    // The state alone is not enough: the controller may already be in the wanted state before the
    // list is first filled.
    if (_fsmController->CurrentState() == static_cast<int>(type) && !_appearanceList.empty()) return;
    _fsmController->SetStateWithoutTransition(static_cast<int>(type));
    _appearanceList = ListLooks(type);
    _loopGridView->SetItemCount(Count(_appearanceList));
    ShowSelected();
}

std::vector<UIStockAppearanceSelectPopupPresenter::Row> UIStockAppearanceSelectPopupPresenter::ListLooks(
    PlayPropAppearanceType type) const {
    std::vector<Row> looks;
    for (const PlayPropAppearanceInfo& info : *_playPropAppearanceTable) {
        if (info.IsInteractableWithPipo() == (type == PlayPropAppearanceType::Interactable)) looks.push_back(&info);
    }
    // Unlocked blocks come first; models and locked blocks follow together, both groups in the
    // order of the table. A model A, a locked block B and an owned block C become C, A, B.
    std::ranges::stable_partition(looks, [this](Row info) { return info->BlockKey && IsUnlocked(*info); });
    return looks;
}

bool UIStockAppearanceSelectPopupPresenter::IsUnlocked(const PlayPropAppearanceInfo& looks) const {
    // Models have no lock.
    return !looks.BlockKey || _blockUnlockedChecker->IsUnlocked(*looks.BlockKey);
}

ListViewItem* UIStockAppearanceSelectPopupPresenter::GetCell(int index) {
    const Row* looks = TryGet(_appearanceList, index);
    if (!looks) return nullptr;
    ListViewItem& item = _loopGridView->NewListViewItem();
    auto& cell = *item.GetComponent<UIStockAppearanceSelectCellPresenter>();
    if (item.InjectOnce(*_container)) {
        cell.Init([this](int clicked) { HandleOnClickCell(clicked); });
    }
    cell.LoadContents(**looks, index, IsUnlocked(**looks));
    // Without a selection the optional is empty and equals no key, so no cell is marked.
    cell.SetSelectActive((*looks)->Key == _selectedKey);
    return &item;
}

void UIStockAppearanceSelectPopupPresenter::HandleOnClickCell(int index) {
    const PlayPropAppearanceInfo& looks = *_appearanceList.at(static_cast<std::size_t>(index));
    // The earlier selection stays when a locked block is clicked.
    if (!IsUnlocked(looks)) return _alert->Pop(PlayMapTextKeys::NotOwnedAlertDesc);
    _selectedKey = looks.Key;
    ShowSelected();
}

void UIStockAppearanceSelectPopupPresenter::ShowSelected() {
    // False as well when the selected look is on the other tab, which turns the confirm button
    // off.
    const bool isShown = std::ranges::any_of(_appearanceList, [this](Row looks) { return looks->Key == _selectedKey; });
    _fsmConfirmButton->SetStateWithoutTransition(isShown);
    _loopGridView->RefreshAllShownItems();
}

void UIStockAppearanceSelectPopupPresenter::HandleOnClickConfirm() {
    // State 1 means that a shown look has the selected key, so _selectedKey holds a value below.
    if (_fsmConfirmButton->CurrentState() != 1) return;
    _popupExit->ExitAsync();
    _chosen.TrySetResult(*_selectedKey);
}

void UIStockAppearanceSelectPopupPresenter::Describe(ComponentRecord<UIStockAppearanceSelectPopupPresenter>& record) {
    using Self = UIStockAppearanceSelectPopupPresenter;
    record.Fields<&Self::_loopGridView, &Self::_fsmController, &Self::_fsmConfirmButton>();
    record.Injects<&Self::_playPropAppearanceTable, &Self::_blockUnlockedChecker, &Self::_alert, &Self::_popupExit,
                   &Self::_container>();
    record.Operations<&Self::HandleOnClickConfirm, &Self::HandleOnSelectInteractable,
                      &Self::HandleOnSelectNonInteractable>();
}

}
