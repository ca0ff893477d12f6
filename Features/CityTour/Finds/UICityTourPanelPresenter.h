/*
 * Declares the component that leads from the tour to the panel for taking pictures.
 */
#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Framework {
class PanelOpener;
}

namespace Nimb::Game {

// Lets the player take pictures on his way.
class UICityTourPanelPresenter : public Component {
public:
    void HandleClickTakePhotoButton();

    void OnStart() override;
    static void Describe(ComponentRecord<UICityTourPanelPresenter>& record);

private:
    Framework::PanelOpener* _panelOpener = nullptr;
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
    Container* _container = nullptr;
    // Shared by both ways of opening the panel, so they run through the same flow.
    OneFlow _flow;
};

}
