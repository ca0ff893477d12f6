/*
 * Directs the edit: it decides which editor is active, passes chosen tiles on and leads out of the
 * mode. OnStart subscribes to the event bus and then raises the first tile list. From there a
 * selection reaches HandleOnTileSelect, which switches editors through ChangeEditMode. _editMode
 * names the editor in charge, and a change leaves the old one before it enters the new. Each way
 * out, by confirm, back or disabling, has the three editors save before the result applier acts.
 */
#include "Features/VillageEdit/Editing/Mode/VillageEditorManager.h"

#include "Base/Scenes/EngineApp.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Flow.h"
#include "Features/VillageEdit/Editing/Buildings/VillageSegmentEditor.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Saving/SavingServices.h"
#include "Features/VillageEdit/Tiles/RoadTileEditor.h"
#include "Features/VillageEdit/Tiles/SiteTileEditor.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

void VillageEditorManager::OnStart() {
    _subscriptions +=
        _eventBus->OnSelectTileList.Subscribe([this](VillageEditType type) { HandleOnSelectTileList(type); });
    _subscriptions += _eventBus->OnSaveRequested.Subscribe([this] { HandleOnSaveRequested(); });
    _subscriptions += _eventBus->OnTileSelect.Subscribe([this](const auto& selected) { HandleOnTileSelect(selected); });
    // Otherwise the taps that move an attraction from there would paint.
    _subscriptions += _eventBus->OnOpenAttractionStorage.Subscribe([this] { _eventBus->OnTileSelect({}); });
    _subscriptions += _gameEventBus->OnBeforeDeepLinkExecute.Subscribe([this] { return WaitAnswerToSaveOrRevert(); });
    // Comes after the subscriptions, so that the handler above hears it too. It changes nothing
    // there yet, since _editMode starts as VillageEditMode and matches neither brush.
    _eventBus->OnSelectTileList(_initialTileList ? *_initialTileList : VillageEditType::RoadTile);
}

IVillageEditor& VillageEditorManager::EditorFor(EditModeType editMode) const {
    if (editMode == EditModeType::RoadEditMode) return *_roadTileEditor;
    if (editMode == EditModeType::SiteTileEditMode) return *_siteTileEditor;
    return *_segmentEditor;
}

void VillageEditorManager::ChangeEditMode(EditModeType editMode) {
    // Choosing another tile of the same kind stops here, so the editor is not left and entered
    // again.
    if (editMode == _editMode) return;
    // _editMode already has the new value while OnExit runs. Listeners of AfterModeChange hear of
    // it once the new editor is entered.
    EditorFor(std::exchange(_editMode, editMode)).OnExit();
    EditorFor(editMode).OnEnter();
    _eventBus->AfterModeChange(editMode);
}

void VillageEditorManager::HandleOnSelectTileList(VillageEditType type) {
    const EditModeType other =
        type == VillageEditType::RoadTile ? EditModeType::SiteTileEditMode : EditModeType::RoadEditMode;
    // With the site brush out, RoadTile makes other equal to _editMode. The empty selection goes
    // through the bus, so other listeners learn of it as well, and comes back to
    // HandleOnTileSelect.
    if (_editMode == other) _eventBus->OnTileSelect({});
}

void VillageEditorManager::HandleOnTileSelect(const std::optional<SelectedTileSet>& selected) {
    _history->SetReturnPointer();
    if (!selected) return ChangeEditMode(EditModeType::VillageEditMode);
    if (selected->Type == VillageEditType::RoadTile) {
        ChangeEditMode(EditModeType::RoadEditMode);
        _roadTileEditor->SelectTile(selected->Index);
    } else {
        ChangeEditMode(EditModeType::SiteTileEditMode);
        _siteTileEditor->SelectTile(selected->Index);
    }
}

void VillageEditorManager::HandleOnSaveRequested() {
    _roadTileEditor->Save();
    _siteTileEditor->Save();
    _segmentEditor->Save();
}

void VillageEditorManager::HandleClickConfirm() {
    // Shares _leaving with the back button, so one way out does not start while the other is
    // running.
    _leaving.Run([this] {
        HandleOnSaveRequested();
        return _resultApplier->ApplyResultAsync();
    });
}

void VillageEditorManager::HandleClickBackButton() {
    _leaving.Run([this]() -> Task<> { co_await WaitAnswerToSaveOrRevert(); });
}

Task<bool> VillageEditorManager::WaitAnswerToSaveOrRevert() {
    HandleOnSaveRequested();
    return _resultApplier->RevertChangesAsync();
}

// At the end of the mode, while all that the editors work on is still there.
void VillageEditorManager::OnDisable() {
    HandleOnSaveRequested();
    EditorFor(_editMode).OnExit();
    // The world may have ended, and the edit with it.
    if (!ApplicationState::IsQuitting() && !Scenes::Active().GetContainer().GetLifetime()->IsOver()) {
        _resultApplier->Discard();
    }
}

void VillageEditorManager::Describe(ComponentRecord<VillageEditorManager>& record) {
    using Self = VillageEditorManager;
    record.Fields<&Self::_segmentEditor>();
    record.Injects<&Self::_roadTileEditor, &Self::_siteTileEditor, &Self::_resultApplier, &Self::_eventBus,
                   &Self::_gameEventBus, &Self::_history, &Self::_initialTileList>();
    record.Operations<&Self::HandleClickConfirm, &Self::HandleClickBackButton>();
}

// Stays subscribed until OnDestroy, not just until it is disabled: the handler can deactivate its
// own object, which must still hear the event that brings it back.
void SetActiveByEditModeType::OnAwake() {
    _changes = _eventBus->AfterModeChange.Subscribe(
        [this](EditModeType editMode) { Owner().SetActive(editMode == _editMode); });
}

void SetActiveByEditModeType::Describe(ComponentRecord<SetActiveByEditModeType>& record) {
    using Self = SetActiveByEditModeType;
    record.Fields<&Self::_editMode>();
    record.Injects<&Self::_eventBus>();
}

namespace {
const RegisterComponent<VillageEditorManager> registeredVillageEditorManager;
const RegisterComponent<SetActiveByEditModeType> registeredSetActiveByEditModeType;
}

}
