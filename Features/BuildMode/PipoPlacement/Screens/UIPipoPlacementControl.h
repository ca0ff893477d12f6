#pragma once

#include "Engine/Interface/GridView.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementState.h"

namespace Nimb::Framework {
class PopupOpener;
class SimpleFSMController;
struct IAlert;
}

namespace Nimb::Game {

class UIPipoMannequinSlot;
struct BlockSelectionChangedSignal;

// New mannequins on one side, those that stand already on the other.
class UIPipoPlacementControl : public Component {
public:
    void SelectNewMannequin();
    void SelectMannequinList();
    void OpenPipoMannequinManagementPopup();
    void RemoveAllMannequins();

    void OnStart() override;
    // After the choice of a Pipo.
    void OnEnable() override {
        if (_isStarted) RefreshList();
    }
    // The list of mannequins needs what goes with the mode.
    void OnDisable() override;
    static void Describe(ComponentRecord<UIPipoPlacementControl>& record);

private:
    Task<> OpenMannequinsAsync();
    void UpdatePlaced();
    void RefreshList();
    void UpdateInventory();
    void UpdateSelection(const BlockSelectionChangedSignal& signal);
    ListViewItem* GetCell(int index);

    Handle<Framework::SimpleFSMController> _tabController;
    Handle<SceneObject> _removeAllButton, _emptyMark;
    Handle<SceneObject> _mannequinsPopup;
    Handle<UIText> _placedCountText, _managementButtonText;
    Handle<UIPipoMannequinSlot> _slot;
    // Shown while the player has none at all.
    int _mannequinBlockKey = 4574;
    Handle<GridView> _placedGrid;
    // Until the camera is there, in seconds.
    float _focusDuration = 0.4f;
    Container* _container = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    PipoPlacementRepo* _repo = nullptr;
    BlockFocusService* _blockFocusService = nullptr;
    IBuildModeBlockInventory* _inventory = nullptr;
    BlockSelection* _blockSelection = nullptr;
    const BlockPropertyGetter* _blockPropertyGetter = nullptr;
    const PipoMannequinRecordSetProxy* _mannequins = nullptr;
    const PipoPlacementInputModel* _inputModel = nullptr;
    const TextRepo* _textRepo = nullptr;
    SignalBus* _signalBus = nullptr;
    Framework::IAlert* _alert = nullptr;
    std::optional<EditedBlockId> _selected;
    bool _isStarted = false;
    OneFlow _opening;
    Subscriptions _subscriptions;
};

}
