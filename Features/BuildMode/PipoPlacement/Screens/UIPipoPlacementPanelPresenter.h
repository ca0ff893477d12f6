#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"
#include "Features/BuildMode/Structures/BlockGroup.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

class UIBuildingNamePresenter;
class UIFocusBlockCameraController;
class UIPipoAppearanceSelect;

// The bar with mannequins. Whoever has found a place for one chooses a Pipo for it, whom he sees close up meanwhile.
class UIPipoPlacementPanelPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIPipoPlacementPanelPresenter>& record);

private:
    Task<> ChooseAppearanceAsync();
    // Until the choice is made, in whatever way.
    Subscription ShowCloseUp(Entity mannequin);

    Handle<UIBuildingNamePresenter> _buildingTitle;
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIPipoAppearanceSelect> _appearanceSelect;
    Handle<UIFocusBlockCameraController> _cameraController;
    const SegmentRecord* _segmentRecord = nullptr;
    BlockSelection* _blockSelection = nullptr;
    const BlockGroupSystem* _blockGroupSystem = nullptr;
    const BlockPropertyGetter* _blockPropertyGetter = nullptr;
    SignalBus* _signalBus = nullptr;
    BuildModeFlagCollection* _flagCollection = nullptr;
    const IEditWheelWidgetProvider* _editWheelWidgetProvider = nullptr;
    OneFlow _choosing;
    Subscription _confirmation;
};

}
