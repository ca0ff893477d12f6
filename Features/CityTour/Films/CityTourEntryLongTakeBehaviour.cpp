/*
 * Plays the film of the arrival in a visited village and then hands the character and the camera
 * back to the player. OnStart fills in the host's name and picture and starts PlayAsync, which
 * hides the control panel, waits for the character and the end of the journey, runs PlayFilmAsync
 * and brings the panel back. PlayFilmAsync keeps step with the timeline through _phase, which
 * LoadNext markers and the stop of the director complete. What the film borrows is held by two
 * scopes, Shot for the camera and WayIn for the character, and the shot has to go first.
 */
#include "Features/CityTour/Films/CityTourEntryLongTakeBehaviour.h"

#include <optional>
#include <utility>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/BuildingKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Timelines/Director.h"
#include "Features/CityTour/Films/CityTourEnterLongTakeFlow.h"
#include "Features/CityTour/Maps/UICityTourMapInfo.h"
#include "Features/CityTour/Ways/CityTourEntryRewardNotiOpener.h"
#include "Features/CityTour/Ways/UICityTourEntryRewardNotiPresenter.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Character/PipoCharacterLongTakeScope.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Game/Flows/Films/LongTake.h"
#include "Game/Hud/Profiles/MypoPortrait.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Camera/Passes/ViewPasses.h"
#include "World/Cutscenes/CutsceneReceiver.h"
#include "World/Cutscenes/Tracks/CameraArmTrack.h"
#include "World/Streaming/HouseWatch.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<CityTourEntryLongTakeBehaviour> registeredCityTourEntryLongTakeBehaviour;
}

// What the player sees as long as this lives. The film moves the camera from there, also closer to things than the view
// over a village goes.
class CityTourEntryLongTakeBehaviour::Shot {
public:
    Shot(CameraSystem& system, CameraArmControlBehaviour& control, const CameraState& state)
        : _camera(std::make_shared<VirtualCamera>(state)),
          _handler(MakeOwned<SimpleCameraHandler>(_camera, system.Mixer(), std::nullopt, true)),
          _given(system.Ownership, *_handler),
          _system(system),
          _replacedPass(system.Graph.ReplacePostProcessPass(_pass)) {
        // The control of the film gets the same camera object as the handler that now owns the
        // view, so its moves reach the screen.
        control.OriginalCameraState = state;
        control.SetCamera(_camera);
    }
    ~Shot() {
        // Puts the old pass back only while ours is still in place, so a pass that somebody else
        // has set since then stays.
        if (_system && _system->Graph.PostProcessPass == _pass) _system->Graph.ReplacePostProcessPass(_replacedPass);
    }
    Shot(const Shot&) = delete;
    Shot& operator=(const Shot&) = delete;

private:
    const std::shared_ptr<VirtualCamera> _camera;
    const Owned<SimpleCameraHandler> _handler;
    const CameraOwnershipAcquireScope _given;
    const Handle<CameraSystem> _system;
    // Has to be declared before _replacedPass, whose initializer already hands this pass to the
    // graph.
    const std::shared_ptr<ICameraPass2> _pass = std::make_shared<CompositePass>(CameraPasses{
        ClipPlanesHeightConstraintPass::Default, std::make_shared<ClipPlanesClampPass>(2.0f, 1000.0f, 50000.0f)});
    const std::shared_ptr<ICameraPass2> _replacedPass;
};

// The film has the character until this goes. Then he stands where the walk begins, and the camera follows him.
class CityTourEntryLongTakeBehaviour::WayIn {
public:
    WayIn(PipoCharacterController& pipo, Transform& wayIn)
        : _parked(pipo), _pipo(pipo), _wayIn(wayIn), _parent(pipo.GetTransform().Parent()) {
        Transform& body = pipo.GetTransform();
        // The parent is set before the pose, so whatever the new parent does to position and
        // rotation is overwritten by those of the character.
        wayIn.SetParent(_parent.Get());
        wayIn.SetPositionAndRotation(body.Position(), body.Rotation());
        wayIn.SetLocalScale(Vector3::One);
        // The body hangs below the first child with a zero local pose, so it follows each move
        // that the film gives to that child. The way in must therefore have a child.
        body.SetParent(&wayIn.GetChild(0));
        body.SetLocalPosition({});
        body.SetLocalRotation(Quaternion::Identity);
        Camera().ReleaseCamera();
        Camera().SetActiveRenderTarget(true);
    }
    // The body leaves the way in before that is destroyed, as it would be destroyed along with it.
    // It keeps its place in the world, which is where the film has brought it. _parked is the
    // first member and so is released last, after all of this.
    ~WayIn() {
        if (_pipo) {
            _pipo->GetTransform().SetParent(_parent.Get(), Keep::WorldPlace);
            _pipo->ResetAnimator();
            Camera().CreateCamera();
        }
        if (_wayIn) Destroy(&_wayIn->Owner());
    }
    WayIn(const WayIn&) = delete;
    WayIn& operator=(const WayIn&) = delete;

private:
    PipoControlCameraController& Camera() const { return *_pipo->GetComponent<PipoControlCameraController>(); }

    const PipoCharacterLongTakeScope _parked;
    const Handle<PipoCharacterController> _pipo;
    const Handle<Transform> _wayIn, _parent;
};

void CityTourEntryLongTakeBehaviour::OnStart() {
    Init();
    // Comes after Init, which subscribes to the markers that the film waits for.
    PlayAsync();
}

void CityTourEntryLongTakeBehaviour::Init() {
    const Model::UserInfoRecord& host = _inputs->UserInfoRecord;
    _cityNameText->Text =
        TextRepoUtils::Format(*_textRepo, CityTourTextKeys::CityTourEntryCityNameFormat, host.User.Name);
    if (host.Mypo) _cityOwnerPicture->LoadContents(*host.Mypo);
    _phases = _cutsceneReceiver->OnPhaseMarker.Subscribe([this](PhaseType phase) { HandleOnNextPhase(phase); });
    _stopped = _director->OnStopped.Subscribe([this](Director&) { HandleOnNextPhase(PhaseType::LoadNext); });
}

void CityTourEntryLongTakeBehaviour::HandleOnNextPhase(PhaseType phaseType) {
    if (phaseType == PhaseType::LoadNext) _phase.TrySetResult();
}

Task<> CityTourEntryLongTakeBehaviour::PlayAsync() {
    // Runs however this coroutine ends, also by the early return or an exception. The handle
    // covers the case that the object has gone already.
    const Subscription over([self = Handle(this)] {
        if (self) Destroy(&self->Owner());
    });
    // Where nobody can land, nobody is seen landing.
    if (!_inputs->VillageRecord->SegmentRecordSet.TryGetFirst(BuildingKeys::SpacePort)) co_return;
    // Only after the check for a landing place, so that a village without one keeps its panel
    // untouched.
    HideInterface();
    // The condition is also met when this object has gone, so the wait cannot go on for ever or
    // touch a dead component.
    co_await IfAlive(*this, WaitUntil([self = Handle(this)] {
        return !self || (self->_character->Get() && !self->_journey->IsPlaying());
    }));
    // His own camera begins in his first frame.
    co_await IfAlive(*this, NextFrame());
    co_await IfAlive(*this, TryPlayAsync(PlayFilmAsync(*_character->GetCharacterController())));
    // The film may have started this notice through SetEntryRewardNoti. The panel stays hidden
    // until the notice is closed.
    co_await IfAlive(*this, TryPlayAsync(_entryRewardNoti));
    ShowInterface();
    // He walks from now on.
    Owner().SetActive(false);
    co_await IfAlive(*this, Delay(_minimapOpenDelay));
    auto* minimap = _controlPanel->GetComponentInChildren<UICityTourMapInfo>();
    if (minimap) minimap->ShakeRewardAndPipoIcon(_minimapIconShakingDuration);
}

Task<> CityTourEntryLongTakeBehaviour::PlayFilmAsync(PipoCharacterController& pipo) {
    // Declared before the shot, so that an exception also releases the shot first and the
    // character second, as the end of the film does.
    std::optional<WayIn> wayIn(std::in_place, pipo, *_wayIn);
    CameraState state = _cameraSystem->CameraArm->CaptureState().MutateRootSpinAsDefault();
    state.RootPosition = GetFocusingSegmentPosition();
    state.CameraOffset = {};
    std::optional<Shot> shot(std::in_place, *_cameraSystem, *_cameraArmControlBehaviour, state);
    // The clouds wait for them, too.
    constexpr double patience = 5;
    co_await IfAlive(*this, _houses->WaitForHouses(patience));
    // Must come before the first wait, because WaitForNextPhaseAsync returns at once while the
    // director is not playing.
    _director->Play();
    co_await WaitForNextPhaseAsync();
    state = pipo.GetComponent<PipoControlCameraController>()->CreateInitialCameraState();
    // He has landed meanwhile.
    state.RootPosition = XZ(_wayIn->Position());
    // The root position has no height, so it is passed on here: a way in at (12, 3, 40) gives the
    // root (12, 40) and the elbow height 3.
    state.ElbowHeight = _wayIn->Position().y;
    // emplace destroys the first shot before it builds the second, so the second one finds the
    // original pass to remember and not that of the first.
    shot.emplace(*_cameraSystem, *_secondCameraArmControlBehaviour, state);
    co_await WaitForNextPhaseAsync();
    pipo.SetAnimationSpeed(1);
    co_await WaitForNextPhaseAsync();
    pipo.SetAnimationSpeed(0);
    co_await WaitForNextPhaseAsync();
    // Taken while the shot still holds the camera, since the blend below has to start from the
    // last picture of the film. The shot then goes before the way in, whose destructor creates the
    // character's own camera.
    const CameraState last = _cameraSystem->CameraArm->CaptureState();
    shot.reset();
    wayIn.reset();
    co_await IfAlive(*this, _cameraSystem->Graph.BlendFromAsync(last, _blendDurationToPipoCamera));
}

Task<> CityTourEntryLongTakeBehaviour::WaitForNextPhaseAsync() {
    // Each wait needs a fresh source, as a completed one stays completed. A marker that comes
    // between two waits is therefore lost.
    _phase = {};
    // Lets the film run out after an early stop. If the director stops during the second of the
    // four waits, OnStopped ends that one and the last two return at once, so the camera and the
    // character are still given back.
    if (!_director->IsPlaying()) _phase.SetResult();
    return _phase.GetTask();
}

void CityTourEntryLongTakeBehaviour::SetEntryRewardNoti() { _entryRewardNoti = ShowEntryRewardNotiAsync(); }

Task<> CityTourEntryLongTakeBehaviour::ShowEntryRewardNotiAsync() {
    const Handle notice = co_await IfAlive(*this, _entryRewardNotices->OpenAsync(CityTourNotice::Arrival));
    // The handle turns null when the notice is destroyed. The lambda holds a copy of it and
    // nothing of this object.
    co_await WaitWhile([notice] { return notice != nullptr; });
}

XZ CityTourEntryLongTakeBehaviour::GetFocusingSegmentPosition() const {
    const Model::VillageRecord& village = *_inputs->VillageRecord;
    if (const auto building = village.SegmentRecordSet.Signature()) {
        return XZ(_coordTranslator->ToFloating(building->Center()).ToUnit2F());
    }
    // A village without such a building is shown by the middle of its cell.
    return XZ(_coordTranslator->ToFloating(village.CellCoord()).Center().ToUnit2F());
}

void CityTourEntryLongTakeBehaviour::HideInterface() {
    const Transform& panel = _controlPanel->GetTransform();
    for (int i = 0; i < panel.ChildCount(); ++i) {
        SceneObject& part = panel.GetChild(i).Owner();
        // Parts that are inactive already are not remembered, so ShowInterface does not switch
        // them on. Of three children with the second one inactive, _hidden gets the first and the
        // third.
        if (!part.IsActiveSelf()) continue;
        part.SetActive(false);
        _hidden.emplace_back(part);
    }
}

void CityTourEntryLongTakeBehaviour::ShowInterface() {
    // The list is emptied before it is used, so the second call, from OnDestroy after a complete
    // film, does nothing.
    for (const Handle<SceneObject>& part : std::exchange(_hidden, {})) {
        if (part) part->SetActive(true);
    }
}

void CityTourEntryLongTakeBehaviour::OnDestroy() {
    ShowInterface();
    // Ends a wait that is still open, so that PlayFilmAsync does not hang and its scopes are left.
    _phase.TrySetCancelled();
}

void CityTourEntryLongTakeBehaviour::Describe(ComponentRecord<CityTourEntryLongTakeBehaviour>& record) {
    using Self = CityTourEntryLongTakeBehaviour;
    record.Fields<&Self::_director, &Self::_cutsceneReceiver, &Self::_cameraArmControlBehaviour,
                  &Self::_secondCameraArmControlBehaviour, &Self::_wayIn, &Self::_blendDurationToPipoCamera,
                  &Self::_controlPanel, &Self::_minimapOpenDelay, &Self::_minimapIconShakingDuration,
                  &Self::_cityOwnerPicture, &Self::_cityNameText>();
    record.Injects<&Self::_cameraSystem, &Self::_inputs, &Self::_character, &Self::_coordTranslator, &Self::_textRepo,
                   &Self::_entryRewardNotices, &Self::_journey, &Self::_houses>();
    record.Operations<&Self::SetEntryRewardNoti>();
}

}
