/*
 * Keeps the buttons and titles around the edited building in step with the session. OnStart
 * subscribes to the services and the bus, then sets the first state itself; after that each event
 * refreshes only the part it concerns. Clicks are handed on to the command recorder, the save
 * state service or the block selection, and the buttons change when those report back.
 */
#include "Features/BuildMode/Editing/Screens/UIBuildModePanelPresenter.h"

#include "Data/Preferences/QueuedMarks.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/Button.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/IBuildCommandRecorder.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Labels/BuildingLabels.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

void UIBuildModePanelPresenter::OnStart() {
    Subscribe();
    // The events tell only of later changes, so the name and the buttons have to be set once by
    // hand.
    ShowName();
    RefreshUndoRedoButton();
    HandleAfterBlockCountChanged();
    RefreshActivateBuildingButton(_saveStateService->CalculateSaveEnableState());
}

void UIBuildModePanelPresenter::Subscribe() {
    _subscriptions +=
        _saveStateService->OnChangeSaveEnable.Subscribe([this](bool enable) { RefreshActivateBuildingButton(enable); });
    _subscriptions += _buildCommand->OnUpdateCommandState.Subscribe([this] { RefreshUndoRedoButton(); });
    _subscriptions += _structureManager->AfterBlockCountChanged.Subscribe([this] { HandleAfterBlockCountChanged(); });
    _subscriptions += _signalBus->Subscribe<OpenBlockInventorySignal>([this](const auto&) { ToggleBlockInventory(); });
    _subscriptions += _signalBus->Subscribe<BuildActionChangedSignal>(
        [this](const auto& signal) { HandleOnBuildActionChanged(signal.ActionType); });
}

void UIBuildModePanelPresenter::ShowName() {
    // Some activities show more important things there.
    if (!_buildingTitle) return;
    // The record goes before the key. With neither, the title is left as it is.
    if (_segmentRecord) {
        _buildingTitle->LoadContents(*_segmentRecord);
    } else if (_buildingKey) {
        _buildingTitle->LoadContents(*_buildingKey);
    }
}

void UIBuildModePanelPresenter::RefreshUndoRedoButton() {
    _undoButton->Interactable = _buildCommand->AvailableUndo();
    // Redo also waits until no recording is running; undo has no such condition.
    _redoButton->Interactable = _buildCommand->AvailableRedo() && !_buildCommand->IsRecording();
}

void UIBuildModePanelPresenter::RefreshActivateBuildingButton(bool enable) {
    // State 1 stands for a building that can be saved, 0 for one that cannot.
    if (_saveButtonController) _saveButtonController->TransitionToState(enable ? 1 : 0);
}

void UIBuildModePanelPresenter::HandleAfterBlockCountChanged() {
    // At 0 blocks there is nothing to remove, so the button goes; it is back with the first block.
    _removeModeButton->SetActive(_structureManager->GetBlockCount() > 0);
}

void UIBuildModePanelPresenter::HandleOnBuildActionChanged(BuildActionType type) {
    // The common title gives way while blocks are added or removed, and shows with the other
    // tools.
    _commonTitle->SetActive(type != BuildActionType::Add && type != BuildActionType::Remove);
}

void UIBuildModePanelPresenter::HandleOnClickDisableSaveButton() { _saveStateService->ProcessDisableState(); }

void UIBuildModePanelPresenter::HandleOnClickUndo() { _buildCommand->Undo(); }
void UIBuildModePanelPresenter::HandleOnClickRedo() { _buildCommand->Redo(); }

void UIBuildModePanelPresenter::ToggleBlockInventory() {
    // The selection is settled before the panel opens or closes: a valid placement is confirmed,
    // an invalid one is taken back.
    _blockSelection->UndoUntilDeselect();
    if (_inventoryPanel) _inventoryPanel->SetActive(!_inventoryPanel->IsActiveSelf());
}

void UIBuildModePanelPresenter::OnEnable() {
    // Only OnDisable sets the flag, so the first enabling passes by and leaves the save button to
    // OnStart. Later ones work out the state again, as it may have changed meanwhile.
    if (std::exchange(_needSlotRefresh, false)) {
        RefreshActivateBuildingButton(_saveStateService->CalculateSaveEnableState());
    }
}
void UIBuildModePanelPresenter::OnDisable() {
    _needSlotRefresh = true;
    // Closed together with the panel, so that it does not stand open when the panel returns.
    if (_inventoryPanel) _inventoryPanel->SetActive(false);
}
void UIBuildModePanelPresenter::OnDestroy() {
    if (_blockFirstUseRegistry) _blockFirstUseRegistry->Flush();
}

void UIBuildModePanelPresenter::Describe(ComponentRecord<UIBuildModePanelPresenter>& record) {
    using Self = UIBuildModePanelPresenter;
    record.Fields<&Self::_inventoryPanel, &Self::_redoButton, &Self::_undoButton, &Self::_saveButtonController,
                  &Self::_buildingTitle, &Self::_removeModeButton, &Self::_commonTitle>();
    record.Injects<&Self::_segmentRecord, &Self::_buildingKey, &Self::_structureManager, &Self::_blockSelection,
                   &Self::_blockFirstUseRegistry, &Self::_buildCommand, &Self::_signalBus, &Self::_saveStateService>();
    record.Operations<&Self::HandleOnClickDisableSaveButton, &Self::HandleOnClickUndo, &Self::HandleOnClickRedo>();
}

namespace {
const RegisterComponent<UIBuildModePanelPresenter> registeredUIBuildModePanelPresenter;
}

}
