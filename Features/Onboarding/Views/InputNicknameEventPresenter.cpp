/*
 * Plays the opening sequence in three steps that wait for one another: a video over a black
 * screen, the question for a name, and the title over the player's home. Scopes in Play hold the
 * interruption lock and keep the interface hidden for the whole sequence, while each step blocks
 * the back key or input just where it needs to. The last step ends when HandleOnClickLogo
 * completes _userInput.
 */
#include "Features/Onboarding/Views/InputNicknameEventPresenter.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Scenes/InputUtils.h"
#include "Base/Types/Hold.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Video/VideoPlayer.h"
#include "Features/Profiles/Names/EditUserNameFlow.h"
#include "Framework/Looks/Overlays/FadingOverlay.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Hud/ActiveStacks.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Handlers/PreserveCameraHandler.h"
#include "World/Camera/Mixing/CameraSystem.h"

namespace Nimb::Game {

Task<> InputNicknameEventPresenter::Play() {
    // Locals end in reverse order, so this first one ends last, after the interface and the
    // interruption lock have been released.
    const Subscription closes = PopupViews::CloseAtEnd(Owner());
    const Subscription flow = _interruptionLock->BeginFlowScope(*this);
    const GlobalUIActiveStackCollectionAllInactiveScope withoutInterface(*_globalUI, *this);
    Framework::FadingOverlay black(*_blackBackGround);
    black.Show(Framework::Fading::Smooth);
    co_await IfAlive(*this, ShowVideoAsync());
    black.Hide(Framework::Fading::Smooth);
    co_await IfAlive(*this, AskForNameAsync());
    co_await IfAlive(*this, ShowTitleAsync());
}

Task<> InputNicknameEventPresenter::ShowVideoAsync() {
    const SceneObject* original =
        co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<SceneObject>("MoveVillageVideo"));
    SceneObject& film = Templates::Instantiate(*original, &Owner().GetTransform(), *_container);
    // Removes the film on each way out of this coroutine, whether the video ended, failed or was
    // skipped.
    const Subscription removed([film = Handle(&film)] { Destroy(film.Get()); });
    co_await IfAlive(*this, WaitForSkipOrEnd(*film.GetComponentsInChildren<VideoPlayer>().front()));
}

Task<> InputNicknameEventPresenter::WaitForSkipOrEnd(VideoPlayer& video) {
    bool isOver = false;
    // Both subscriptions write to isOver by reference. They are declared after it and so are
    // released before it.
    const Subscription ended = video.Ended.Subscribe([&] { isOver = true; });
    const Subscription failed = video.Failed.Subscribe([&](const std::string&) { isOver = true; });
    // A count above one means that another popup has opened, which ends the video too. The skip
    // question doesn't trip this check while it is open, because the loop is suspended until it is
    // answered.
    while (!isOver && _popupStack->Count() <= 1) {
        if (InputUtils::IsTouchBegan()) {
            // The |= keeps an end that arrived while the question was open: if the video finished
            // meanwhile, answering no still leaves the loop.
            isOver |= co_await IfAlive(*this, _commonPopupOpener->OpenYesNoPopupAsync(CommonTextKeys::AskSkip));
        }
        co_await IfAlive(*this, NextFrame());
    }
}

Task<> InputNicknameEventPresenter::AskForNameAsync() {
    const Subscription withoutBackKey = Hold(*_backKeyIgnoreFlag, *this);
    co_await IfAlive(*this, _names->RunAsync(ShowAlert::No));
}

Task<> InputNicknameEventPresenter::ShowTitleAsync() {
    // Taken before the camera moves, as the last step of this method returns to this state.
    const CameraState before = _camera->CameraArm->CaptureState();
    const auto view = MakeOwned<PreserveCameraHandler>(LookAtHome(before), _camera->Mixer(), _enterCameraBlendSec,
                                                       CameraStateFlag::All);
    // Declared after view, so the ownership is given back before the handler is destroyed.
    const CameraOwnershipAcquireScope given(_camera->Ownership, *view);
    // Not const, unlike the scope further down, because it has to be disposed of early: the logo
    // needs input to be tapped. It lasts as long as the blend towards the home.
    Framework::InputIgnoreFlagScope moving(*_inputIgnoreFlag, *this);
    co_await IfAlive(*this, Delay(_enterCameraBlendSec));
    moving.Dispose();
    _titleLogoRoot->SetActive(true);
    // Completed by HandleOnClickLogo, which has hidden the logo by then.
    co_await IfAlive(*this, _userInput.GetTask());
    const Framework::InputIgnoreFlagScope movingBack(*_inputIgnoreFlag, *this);
    co_await IfAlive(*this, view->TweenAsync(before, _exitCameraBlendSec, CameraBlendingEaseType::EaseInOutQuad));
}

CameraState InputNicknameEventPresenter::LookAtHome(CameraState state) const {
    // Changes position and distance alone, so the remaining values of the camera carry over from
    // the state passed in.
    state.RootPosition = XZ(_coords->ToFloating(_segments->Home->Center()));
    state.CameraDistance = _cameraDistance;
    return state;
}

void InputNicknameEventPresenter::HandleOnClickLogo() {
    // The logo goes first, as completing the task lets ShowTitleAsync move the camera back.
    _titleLogoRoot->SetActive(false);
    _userInput.TrySetResult();
}

void InputNicknameEventPresenter::Describe(ComponentRecord<InputNicknameEventPresenter>& record) {
    using Self = InputNicknameEventPresenter;
    record.Fields<&Self::_blackBackGround, &Self::_titleLogoRoot, &Self::_cameraDistance, &Self::_enterCameraBlendSec,
                  &Self::_exitCameraBlendSec>();
    record.Injects<&Self::_container, &Self::_interruptionLock, &Self::_inputIgnoreFlag, &Self::_backKeyIgnoreFlag,
                   &Self::_popupStack, &Self::_globalUI, &Self::_commonPopupOpener, &Self::_names, &Self::_camera,
                   &Self::_coords, &Self::_segments>();
    record.Operations<&Self::HandleOnClickLogo>();
}

namespace {
const RegisterComponent<InputNicknameEventPresenter> registeredInputNicknameEventPresenter;
}

}
