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
    _eventBus->OnSelectTileList(_initialTileList ? *_initialTileList : VillageEditType::RoadTile);
}

IVillageEditor& VillageEditorManager::EditorFor(EditModeType editMode) const {
    if (editMode == EditModeType::RoadEditMode) return *_roadTileEditor;
    if (editMode == EditModeType::SiteTileEditMode) return *_siteTileEditor;
    return *_segmentEditor;
}

void VillageEditorManager::ChangeEditMode(EditModeType editMode) {
    if (editMode == _editMode) return;
    EditorFor(std::exchange(_editMode, editMode)).OnExit();
    EditorFor(editMode).OnEnter();
    _eventBus->AfterModeChange(editMode);
}

void VillageEditorManager::HandleOnSelectTileList(VillageEditType type) {
    const EditModeType other =
        type == VillageEditType::RoadTile ? EditModeType::SiteTileEditMode : EditModeType::RoadEditMode;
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
    record.Field<&Self::_segmentEditor>();
    record.Inject(&Self::_roadTileEditor);
    record.Inject(&Self::_siteTileEditor);
    record.Inject(&Self::_resultApplier);
    record.Inject(&Self::_eventBus);
    record.Inject(&Self::_gameEventBus);
    record.Inject(&Self::_history);
    record.Inject(&Self::_initialTileList);
    record.Operation("HandleClickConfirm", &Self::HandleClickConfirm);
    record.Operation("HandleClickBackButton", &Self::HandleClickBackButton);
}

void SetActiveByEditModeType::OnAwake() {
    _changes = _eventBus->AfterModeChange.Subscribe(
        [this](EditModeType editMode) { Owner().SetActive(editMode == _editMode); });
}

void SetActiveByEditModeType::Describe(ComponentRecord<SetActiveByEditModeType>& record) {
    record.Field<&SetActiveByEditModeType::_editMode>();
    record.Inject(&SetActiveByEditModeType::_eventBus);
}

namespace {
const RegisterComponent<VillageEditorManager> registeredVillageEditorManager;
const RegisterComponent<SetActiveByEditModeType> registeredSetActiveByEditModeType;
}

}
