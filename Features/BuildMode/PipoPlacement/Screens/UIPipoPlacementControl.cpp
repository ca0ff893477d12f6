/*
 * Keeps the placement panel in step with the edit. Changes of the repo refresh the list of placed
 * mannequins, changes of the inventory refresh the slot and the management button, and changes of
 * the selection move the mark in the list. The list is filled only while its tab is visible, so
 * opening that tab refreshes it too. From here the player can also focus a mannequin, remove them
 * all or open the popup that lists every one he has.
 */
#include "Features/BuildMode/PipoPlacement/Screens/UIPipoPlacementControl.h"

#include "Base/Interface/Texts.h"
#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/PipoPlacement/Camera/BlockFocusService.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoMannequinRecordSetProxy.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementRepo.h"
#include "Features/BuildMode/PipoPlacement/Screens/MannequinCells.h"
#include "Features/BuildMode/Structures/BlockGroup.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/System/IAlert.h"

namespace Nimb::Game {

namespace {

enum Tab { NewMannequin, MannequinList };
// Says which kind of item the grid shall make: one with a Pipo or one with the bare block.
enum PlacedCell { PipoCell, MannequinCell };

}

using Keys = PipoPlacementModeTextKeys;

void UIPipoPlacementControl::OnStart() {
    // Starts with no items. RefreshList sets the real count once the list is in sight.
    _placedGrid->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
    _subscriptions += _repo->OnChanged.Subscribe([this] { UpdatePlaced(); });
    _subscriptions += _inventory->OnChangeInventory.Subscribe([this] { UpdateInventory(); });
    _subscriptions +=
        _signalBus->Subscribe<BlockSelectionChangedSignal>([this](const auto& signal) { UpdateSelection(signal); });
    UpdateInventory();
    // Opens on the list if the mode was entered with placed Pipos, else on the new mannequin. The
    // tab is set before UpdatePlaced, because RefreshList does nothing while the grid is hidden.
    _tabController->SetStateWithoutTransition(_inputModel->PlacedPipoRecords.empty() ? NewMannequin : MannequinList);
    UpdatePlaced();
    _isStarted = true;
}

void UIPipoPlacementControl::UpdatePlaced() {
    const int count = _repo->Count();
    SetText(_placedCountText, std::to_string(count));
    _emptyMark->SetActive(count == 0);
    _removeAllButton->SetActive(count > 0);
    RefreshList();
}

// Cells are filled only in sight.
void UIPipoPlacementControl::RefreshList() {
    if (!_placedGrid->Owner().IsActiveInHierarchy()) return;
    // The count is set only when it differs, as when one of 4 mannequins is removed, and the
    // scroll position is kept. A mere change of Pipo or selection needs just the refresh below.
    if (_placedGrid->ItemCount() != _repo->Count()) _placedGrid->SetItemCount(_repo->Count(), ListPosition::Kept);
    _placedGrid->RefreshAllShownItems();
}

void UIPipoPlacementControl::UpdateInventory() {
    // With no mannequin in the bag the slot still shows one, by the key set in _mannequinBlockKey.
    _slot->LoadContents(_mannequins->FindInBag().value_or(BlockKey(_mannequinBlockKey)), _mannequins->CountInBag());
    // Counts more than the bag: the button stands for all mannequins, and with none it gets a text
    // without a number.
    const int all = _mannequins->CountAllMannequin();
    SetText(_managementButtonText, all > 0 ? TextRepoUtils::Format(*_textRepo, Keys::PipoMannequinManagementButton, all)
                                           : (*_textRepo)[Keys::EmptyMannequinManagementButton]);
}

void UIPipoPlacementControl::UpdateSelection(const BlockSelectionChangedSignal& signal) {
    // Cleared first, so a signal without a selection leaves no cell marked.
    _selected.reset();
    if (signal.Selected) {
        _selected = _blockPropertyGetter->GetBlockComponent(signal.Selected->Representative()).BlockId;
    }
    RefreshList();
}

ListViewItem* UIPipoPlacementControl::GetCell(int index) {
    const PipoPlacementState& state = (*_repo)[index];
    // The kind of item must follow the PerkKey, since a UIPlacedPipoCell with a Pipo cell reads
    // that key unchecked.
    ListViewItem& item = _placedGrid->NewListViewItem(state.PerkKey ? PipoCell : MannequinCell);
    auto& cell = *item.GetComponent<UIPlacedPipoCell>();
    if (item.InjectOnce(*_container)) {
        // Set once per item. The block id comes from the cell at the click, so a reused cell
        // focuses the mannequin it shows now.
        cell.Init([this](EditedBlockId block) { _blockFocusService->Focus(block, _focusDuration); });
    }
    // An empty _selected equals no id, so without a selection no cell is marked.
    cell.SetTarget(state, state.BlockId == _selected);
    return &item;
}

void UIPipoPlacementControl::SelectNewMannequin() { _tabController->TransitionToState(NewMannequin); }
void UIPipoPlacementControl::SelectMannequinList() {
    _tabController->TransitionToState(MannequinList);
    // Changes made while the list was hidden were skipped by RefreshList and are caught up here,
    // after the tab has switched.
    RefreshList();
}

void UIPipoPlacementControl::RemoveAllMannequins() {
    // An edit still under way is undone before the repo is emptied, so the undo does not run on
    // blocks already removed.
    _blockSelection->UndoUntilDeselect();
    _repo->Clear();
    _blockSelection->ForceDeselect();
}

void UIPipoPlacementControl::OpenPipoMannequinManagementPopup() {
    // The popup would have nothing to list, so an alert takes its place.
    if (_mannequins->CountAllMannequin() < 1) return _alert->Pop(Keys::AlertEmptyMannequinManagement);
    _opening.Run([this] { return OpenMannequinsAsync(); });
}

Task<> UIPipoPlacementControl::OpenMannequinsAsync() {
    // Kept so that OnDisable can close the popup. Until the opening has ended there is nothing to
    // close.
    _mannequinsPopup = co_await IfAlive(*this, _popupOpener->OpenAsync("UIPipoMannequinManagementPopup", *_container));
}

void UIPipoPlacementControl::OnDisable() {
    // The popup shall not stay behind when the panel goes. Its closing is started here and not
    // waited for.
    if (_mannequinsPopup) Framework::PopupUtils::ExitNearestPopupAsync(*_mannequinsPopup);
}

void UIPipoPlacementControl::Describe(ComponentRecord<UIPipoPlacementControl>& record) {
    using Self = UIPipoPlacementControl;
    record.Fields<&Self::_tabController, &Self::_removeAllButton, &Self::_emptyMark, &Self::_placedCountText,
                  &Self::_managementButtonText, &Self::_slot, &Self::_mannequinBlockKey, &Self::_placedGrid,
                  &Self::_focusDuration>();
    record.Injects<&Self::_container, &Self::_popupOpener, &Self::_repo, &Self::_blockFocusService, &Self::_inventory,
                   &Self::_blockSelection, &Self::_blockPropertyGetter, &Self::_mannequins, &Self::_inputModel,
                   &Self::_textRepo, &Self::_signalBus, &Self::_alert>();
    record.Operations<&Self::SelectNewMannequin, &Self::SelectMannequinList, &Self::OpenPipoMannequinManagementPopup,
                      &Self::RemoveAllMannequins>();
}

namespace {
const RegisterComponent<UIPipoPlacementControl> registeredUIPipoPlacementControl;
}

}
