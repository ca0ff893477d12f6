/*
 * Runs the panel that takes photos: it makes the picture, shows it in the result panel, and then
 * leaves or returns to the camera. TakeScreenShotAsync carries one photo through all of this and
 * waits in the middle for the player's choice. One state machine switches between camera and
 * result, and a second, independent one shows or hides the interface. OnStart also creates the
 * pose button, whose event hides the control panel while the poses are open.
 */
#include "Features/CityTour/Photos/UICityTourTakingImagePanelPresenter.h"

#include "Base/Interface/WorldScreenShotService.h"
#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/CityTour/Photos/CityTourTakingImageCamera.h"
#include "Features/CityTour/Photos/UICityTourTakingImageResultPanelPresenter.h"
#include "Features/PipoControl/Poses/UIPipoAnimationButton.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Model/Events/GameModes.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UICityTourTakingImagePanelPresenter> registeredUICityTourTakingImagePanelPresenter;

// These are the state numbers given to _mainFSMController, Camera being 0 and Result 1, so their
// order has to match its states.
enum class MainState { Camera, Result };

}

void UICityTourTakingImagePanelPresenter::OnStart() {
    const bool isRoom = _gameMode->CurrentGameModeKey() == GameModeKeys::MultiPlay;
    if (isRoom) _title->Text = (*_textRepo)[MultiPlayTextKeys::PhotoPanelTitle];
    const auto* original = AssetCatalog::Instance().Load<SceneObject>(isRoom ? "UIPipoAnimationButton_MultiPlay"
                                                                             : "UIPipoAnimationButton");
    // The button depends on the game mode and exists only from here on, so its event is subscribed
    // to in code. It gets this panel's container for what it needs.
    _poses = Templates::Instantiate(*original, _poseRoot.Get(), *_container)
                 .GetComponent<UIPipoAnimationButton>()
                 ->OnActivatedAnimationSelectionPresenter.Subscribe(
                     [this](bool isOpen) { HandleOnActivated3edAnimationSelectionPresenter(isOpen); });
}

void UICityTourTakingImagePanelPresenter::HandleOnActivated3edAnimationSelectionPresenter(bool val) {
    _controlPanel->SetActive(!val);
}

void UICityTourTakingImagePanelPresenter::HandleOnClickUIToggle() {
    // The comparison itself is the next state: 1 leads to 0, and any other number leads to 1.
    _uiFSMController->SetStateWithoutTransition(_uiFSMController->CurrentState() != 1);
}

void UICityTourTakingImagePanelPresenter::HandleOnClickTakeScreenShot() {
    _flow.Run([this] { return TakeScreenShotAsync(); });
}

Task<> UICityTourTakingImagePanelPresenter::TakeScreenShotAsync() {
    using Result = UICityTourTakingImageResultPanelPresenter::Result;
    // The picture is taken and loaded before the state changes, so the result state opens with the
    // new photo.
    _takingImageResultPanelPresenter->LoadContents(_screenShots->TakeScreenShotTexture2DWithBackground());
    _globalEventBus->InvokePlayEvent(PlayEventType::Event_EquipCostumeCategoryAndTakePhoto_ClientCheckOnly);
    _mainFSMController->SetStateWithoutTransition(static_cast<int>(MainState::Result));
    const Result result = co_await IfAlive(*this, _takingImageResultPanelPresenter->WaitForResult());
    // Sharing ends the whole panel. Closing and retaking both arrive as Cancel and lead back to
    // the camera.
    if (result == Result::Shared) {
        _panelExit->ExitAsync();
    } else {
        _mainFSMController->SetStateWithoutTransition(static_cast<int>(MainState::Camera));
    }
}

void UICityTourTakingImagePanelPresenter::Describe(ComponentRecord<UICityTourTakingImagePanelPresenter>& record) {
    using Self = UICityTourTakingImagePanelPresenter;
    record.Fields<&Self::_mainFSMController, &Self::_uiFSMController, &Self::_takingImageResultPanelPresenter,
                  &Self::_controlPanel, &Self::_poseRoot, &Self::_title>();
    // Asking for _camera makes the container supply the photo camera's controller, whose
    // constructor takes over the view.
    record.Injects<&Self::_camera, &Self::_screenShots, &Self::_globalEventBus, &Self::_gameMode, &Self::_textRepo,
                   &Self::_panelExit, &Self::_container>();
    record.Operations<&Self::HandleOnClickTakeScreenShot, &Self::HandleOnClickUIToggle>();
}

}
