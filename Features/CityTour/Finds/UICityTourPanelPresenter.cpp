/*
 * Opens the panel for taking pictures. There are two ways in, the event of the control mode and
 * the operation registered in Describe, and both end in HandleClickTakePhotoButton.
 */
#include "Features/CityTour/Finds/UICityTourPanelPresenter.h"

#include "Engine/Tasks/Await.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Framework/Screens/Panels/PanelOpener.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICityTourPanelPresenter> registeredUICityTourPanelPresenter;
}

void UICityTourPanelPresenter::OnStart() {
    _pipoControlModeEventBus->OnHandleOpenCameraPanel.Add(*this, &UICityTourPanelPresenter::HandleClickTakePhotoButton);
}

void UICityTourPanelPresenter::HandleClickTakePhotoButton() {
    // The flow waits for the end of the panel and not just for the push, so it lasts while
    // pictures are being taken.
    _flow.Run(
        [this] { return WaitForEnd(_panelOpener->PushAsync("UIRepresentativeImageTakePanel_CityTour", *_container)); });
}

void UICityTourPanelPresenter::Describe(ComponentRecord<UICityTourPanelPresenter>& record) {
    using Self = UICityTourPanelPresenter;
    record.Operations<&Self::HandleClickTakePhotoButton>();
    record.Injects<&Self::_panelOpener, &Self::_pipoControlModeEventBus, &Self::_container>();
}

}
