/*
 * Declares the panel that reflects the state of the edited building in its buttons and titles.
 * Scene objects and session services are put in from outside through Describe, and have to be
 * there before OnStart uses them. Some parts may be missing, and the code tests those before each
 * use.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Engine {
class Button;
}

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Data {
class BlockFirstUseRegistry;
}

namespace Nimb::Game {

class UIBuildingNamePresenter;

// What stands around the building that is edited: its name, and the buttons that can be pressed now.
class UIBuildModePanelPresenter : public Component {
public:
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    void HandleOnClickDisableSaveButton();
    void HandleOnClickUndo();
    void HandleOnClickRedo();
    void ToggleBlockInventory();
    static void Describe(ComponentRecord<UIBuildModePanelPresenter>& record);

private:
    void Subscribe();
    void ShowName();
    void RefreshUndoRedoButton();
    void RefreshActivateBuildingButton(bool enable);
    void HandleAfterBlockCountChanged();
    void HandleOnBuildActionChanged(BuildActionType type);

    // May be absent; opening and closing are then skipped, but the selection is still settled.
    Handle<SceneObject> _inventoryPanel;
    Handle<Button> _redoButton, _undoButton;
    Handle<Framework::SimpleFSMController> _saveButtonController;
    Handle<UIBuildingNamePresenter> _buildingTitle;
    Handle<SceneObject> _removeModeButton, _commonTitle;
    Optional<SegmentRecord> _segmentRecord;
    // Used for the title only when there is no segment record.
    Optional<BuildingKey> _buildingKey;
    StructureManagerSystem* _structureManager = nullptr;
    BlockSelection* _blockSelection = nullptr;
    BlockFirstUseRegistry* _blockFirstUseRegistry = nullptr;
    IBuildCommandRecorder* _buildCommand = nullptr;
    SignalBus* _signalBus = nullptr;
    IBuildModeSaveStateService* _saveStateService = nullptr;
    // The callbacks capture this, so they must not outlive the component.
    Subscriptions _subscriptions;
    // Set when the panel is disabled, and taken back by the next OnEnable.
    bool _needSlotRefresh = false;
};

}
