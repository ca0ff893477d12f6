/*
 * Drives two camera buttons that both work on the handler currently owning the camera. The angle
 * button tweens that camera to the next quarter and picks a sprite for the heading. The top view
 * button has a camera handler of its own, which takes over the ownership while its scope exists
 * and gives it back when the scope is reset. Passes on that handler keep its view straight down,
 * far enough away and above the chosen building.
 */
#include "Features/VillageEdit/Editing/Camera/CameraButtons.h"

#include <algorithm>
#include <cmath>

#include "Base/Geometry/CoordTranslator.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Arm/Views.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

namespace Nimb::Game {

namespace {

constexpr float quarter = 90;
// Of the view from above.
constexpr float leastDistance = 250;

VirtualCameraFSM& MachineOf(const SimpleCameraHandler& handler) {
    return *VirtualCameraUtils::ToFSM(&handler.Camera());
}

// The current handler has to be a simple one, as the result is dereferenced without a test.
SimpleCameraHandler& CurrentCamera(const CameraOwnership& ownership) {
    return *CameraHandlerUtils::ToSimple(&ownership.CurrentHandler());
}

// Works on a copy of the state. A distance of 180 becomes 250, while 400 stays as it is.
CameraState LookDown(CameraState state) {
    state.ElbowTilt = 90;
    state.RootSpin = RootSpinSnapUtils::Apply(state.RootSpin, quarter, 0);
    state.CameraDistance = std::max(state.CameraDistance, leastDistance);
    return state;
}

// From straight down to a little aside, as the village is usually seen.
std::optional<BlendTarget> LookUpAgain(const CameraState& current, const CameraState& target) {
    // Position, spin and distance come from the current view, so leaving it does not jump
    // elsewhere. The rest, such as the tilt, comes from the target. A current spin of 90 ends at
    // 120.
    CameraState state = target;
    state.RootPosition = current.RootPosition;
    state.RootSpin = current.RootSpin + 30;
    state.CameraDistance = current.CameraDistance;
    return BlendTarget{state, 0.3f};
}

}

void UICameraAngleButtonPresenter::OnStart() {
    // The offset from which quarters are counted. With 30 the headings are 30, 120, 210 and 300.
    _standardRootSpin = (*_cameraConfigTable)[_cameraConfigKey].PreferredCameraState.RootSpin.value_or(30);
}

void UICameraAngleButtonPresenter::OnUpdate() {
    const float rootSpin = _cameraArm->RootSpin();
    const ICameraArmTweener* camera = CameraHandlerUtils::ToTweener(&_cameraOwnership->CurrentHandler());
    // During a tween the sprite is left alone, since HandleOnClick has already shown the heading
    // at its end. The last spin is not updated either, so the first frame after the tween
    // refreshes once more. It starts out empty, which makes the first comparison fail and the
    // first sprite appear.
    if (rootSpin == _lastRootSpin || camera->Running()) return;
    _lastRootSpin = rootSpin;
    Refresh(rootSpin);
}

void UICameraAngleButtonPresenter::Refresh(float rootSpin) {
    const int heading = RootSpinSnapUtils::GetSnapIndex(rootSpin, quarter, _standardRootSpin);
    // Throws when the list has no sprite for this index, so there must be one for each quarter.
    _image->OverrideSprite = _headings.at(static_cast<std::size_t>(heading));
}

void UICameraAngleButtonPresenter::HandleOnClick() {
    SimpleCameraHandler& camera = CurrentCamera(*_cameraOwnership);
    const CameraState& state = MachineOf(camera).ControlCamera->State;
    // Snaps first and then adds, so a view turned by hand still lands on a heading. From 120 it
    // goes to 210. The sum is not wrapped here: 300 gives 390.
    const float rootSpin = RootSpinSnapUtils::Apply(state.RootSpin, quarter, _standardRootSpin) + quarter;
    camera.TweenAsync(state.MutateRootSpin(rootSpin), 0.3f, CameraBlendingEaseType::EaseOutQuad);
    Refresh(rootSpin);
}

void UICameraAngleButtonPresenter::Describe(ComponentRecord<UICameraAngleButtonPresenter>& record) {
    using Self = UICameraAngleButtonPresenter;
    record.Fields<&Self::_image, &Self::_headings, &Self::_cameraConfigKey>();
    record.Injects<&Self::_cameraOwnership, &Self::_cameraArm, &Self::_cameraConfigTable>();
    record.Operations<&Self::HandleOnClick>();
}

void UICameraTopViewButtonPresenter::OnStart() {
    _image->OverrideSprite = _off;
    // The view starts from the captured state unchanged; the passes below do the shaping.
    CameraHandlerOptions options([](const CameraState& captured, const CameraConfig&) { return captured; });
    options.DefaultBlendDuration = _blendDuration;
    options.RecommendCameraState = &LookUpAgain;
    _handler = _cameraHandlerFactory->Create((*_cameraConfigTable)[_cameraConfigKey], options);
    const auto pass = [](auto change) { return std::make_shared<ActionPass>(std::move(change)); };
    MachineOf(*_handler).SetPostProcess(pass([](const CameraState& state, float) { return LookDown(state); }));
    MachineOf(*_handler).SetAdditionalProcess(pass([this](CameraState state, float) {
        // Fingers that go on at this end have nothing to make up for when they turn back.
        state.CameraDistance = std::max(state.CameraDistance, leastDistance);
        return StayAtSegment(state);
    }));
}

CameraState UICameraTopViewButtonPresenter::StayAtSegment(CameraState state) const {
    // Without a building the view may move freely.
    if (!_segment) return state;
    const FChunkRect ground = _coords->ToFloating(_segment->AABB);
    const XZ min(ground.Min.ToUnit2F()), max(ground.Max().ToUnit2F());
    // Holds each axis within the building's ground on its own. With ground from 4 to 10 along X, a
    // position of 12 becomes 10 and one of 7 stays.
    state.RootPosition = {std::clamp(state.RootPosition.X, min.X, max.X),
                          std::clamp(state.RootPosition.Z, min.Z, max.Z)};
    return state;
}

void UICameraTopViewButtonPresenter::HandleOnClick() {
    // The scope itself is the state of the button: no scope means that the view is off.
    const bool isOn = !_view;
    _image->OverrideSprite = isOn ? _on : _off;
    if (!isOn) return _view.reset();
    // Has to happen before the scope is made. Afterwards the current handler would be this one,
    // and its state would be copied onto itself.
    MachineOf(*_handler).ControlCamera->State = MachineOf(CurrentCamera(*_cameraOwnership)).ControlCamera->State;
    _view = MakeOwned<CameraOwnershipAcquireScope>(*_cameraOwnership, *_handler);
}

void UICameraTopViewButtonPresenter::Describe(ComponentRecord<UICameraTopViewButtonPresenter>& record) {
    using Self = UICameraTopViewButtonPresenter;
    record.Fields<&Self::_image, &Self::_on, &Self::_off, &Self::_blendDuration, &Self::_cameraConfigKey>();
    record.Injects<&Self::_cameraOwnership, &Self::_cameraHandlerFactory, &Self::_cameraConfigTable, &Self::_coords,
                   &Self::_segment>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UICameraAngleButtonPresenter> registeredUICameraAngleButtonPresenter;
const RegisterComponent<UICameraTopViewButtonPresenter> registeredUICameraTopViewButtonPresenter;
}

}
