#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"

namespace Nimb::Game {

// Gives the player's fingers to one editor at a time, and leads out of the edit.
class VillageEditorManager : public Component {
public:
    void ChangeEditMode(EditModeType editMode);
    // Puts away a brush of the other kind.
    void HandleOnSelectTileList(VillageEditType type);
    void HandleOnTileSelect(const std::optional<SelectedTileSet>& selected);
    void HandleOnSaveRequested();
    void HandleClickConfirm();
    void HandleClickBackButton();
    // False when the player would rather stay.
    Task<bool> WaitAnswerToSaveOrRevert();

    void OnEnable() override { EditorFor(_editMode).OnEnter(); }
    void OnStart() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<VillageEditorManager>& record);

private:
    IVillageEditor& EditorFor(EditModeType editMode) const;

    Handle<VillageSegmentEditor> _segmentEditor;
    RoadTileEditor* _roadTileEditor = nullptr;
    SiteTileEditor* _siteTileEditor = nullptr;
    IVillageEditResultApplier* _resultApplier = nullptr;
    VillageEditModeEventBus* _eventBus = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    EditHistory* _history = nullptr;
    Optional<VillageEditType> _initialTileList;

    EditModeType _editMode = EditModeType::VillageEditMode;
    OneFlow _leaving;
    Subscriptions _subscriptions;
};

// Shows its object only in one of the modes, once the mode has changed for the first time.
class SetActiveByEditModeType : public Component {
public:
    void OnAwake() override;
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<SetActiveByEditModeType>& record);

private:
    EditModeType _editMode = EditModeType::VillageEditMode;
    VillageEditModeEventBus* _eventBus = nullptr;
    Subscription _changes;
};

}
