/*
 * Runs an orbit camera around a target from CreateCamera to ReleaseCamera. Before each update of
 * the camera arm, UpdateCamera moves the root of the orbit to the target and, with auto spin on,
 * turns it by his sideways steps. The post-process pass then shortens the shown distance where
 * something solid blocks the sight, eases it back later, and hides the render target when the
 * camera comes too near. ReleaseCamera takes out again what CreateCamera has hooked into the
 * camera system.
 */
#include "Features/PipoControl/Controls/PipoControlCameraController.h"

#include <algorithm>
#include <cmath>

#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Physics/Physics.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/PipoControl/Controls/PipoControlCameraSettings.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Arm/CameraDistanceRangeOverride.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Camera/Passes/ViewPasses.h"
#include "World/Camera/StateMachine/OrbitCameraFSMFactory.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PipoControlCameraController> registeredPipoControlCameraController;

// For walls and ground.
QueryFilter Solid(const Component& character) {
    // The character's own motor is left out, or the camera would be pushed in by the very one it
    // follows.
    return {LayerMask(WorldLayer), Triggers::Ignored, character.GetComponent<CharacterMotor>()};
}

// Sees from close by, and not as far as one who looks down on the village.
std::shared_ptr<ICameraPass2> ClipPlanesAtEyeLevel() {
    constexpr float nearest = 2, farthest = 500;
    return std::make_shared<ClipPlanesClampPass>(nearest, farthest, 0.0f);
}

}

void PipoControlCameraController::OnAwake() {
    _useAutoSpin = _preferences->IsSetControlModeCameraAutoRotation.GetOrDefault();
}

void PipoControlCameraController::OnStart() {
    // A camera that someone has created before OnStart is kept.
    if (_autoCreateCamera && !_cameraHandler) CreateCamera();
}

CameraState PipoControlCameraController::CreateInitialCameraState() const {
    // Takes over what the arm shows now, except for spin, tilt and distance. The root and its
    // height are set by the first UpdateCamera.
    CameraState state = _cameraSystem->CameraArm->CaptureState();
    state.RootSpin = _cameraTarget->EulerAngles().y;
    state.ElbowTilt = _settings->DefaultTilt;
    state.CameraDistance = _settings->DefaultDistance;
    return state;
}

void PipoControlCameraController::CreateCamera(const std::optional<CameraState>& recommendedState) {
    // Otherwise the pass of the camera before would be saved below as the one to put back.
    ReleaseCamera();
    const PipoControlCameraSettings& settings = *_settings;
    const CameraState state = recommendedState ? *recommendedState : CreateInitialCameraState();
    _cameraFSM = _cameras->Create(
        state, {.MinDistance = settings.MinDistance,
                .MaxDistance = settings.MaxDistance,
                .Turn = {settings.SpinMultiplier, settings.TiltMultiplier, settings.MinTilt, settings.MaxTilt},
                .IgnoresElbowHeight = true});
    // Not where the camera looked before, or it would turn as if he had run here from there.
    _lastCameraTarget = _cameraTarget->Position();
    // The callback holds a bare this, so ReleaseCamera, which OnDestroy calls too, has to dispose
    // of it.
    _beforeUpdate =
        _cameraSystem->OnBeforeUpdate.Subscribe([this](Game::CameraArm& cameraArm) { UpdateCamera(cameraArm); });
    _cameraHandler = MakeOwned<SimpleCameraHandler>(_cameraFSM, _cameraSystem->Mixer(), std::nullopt, false);
    _cameraSystem->Ownership.GiveTo(*_cameraHandler);
    // Must be set before MakePostProcess, which copies it into its lambda.
    _oldPostProcess = _cameraSystem->Graph.PostProcessPass;
    _postProcess = MakePostProcess();
    _cameraSystem->Graph.ReplacePostProcessPass(_postProcess);
    _distanceRange->Set(*this, {settings.MinDistance, settings.MaxDistance});
}

std::optional<CameraState> PipoControlCameraController::ReleaseCamera() {
    // Cleared first: a second call then finds nothing to release, and a pass that is still in use
    // falls back to the old one.
    const auto handler = std::exchange(_cameraHandler, nullptr);
    if (!handler) return std::nullopt;
    const CameraState state = handler->GetCameraState();
    _beforeUpdate.Dispose();
    _cameraSystem->Ownership.Release(*handler);
    GlobalCameraGraph& graph = _cameraSystem->Graph;
    // Another camera may have put in its own pass since, and that one has to stay.
    if (graph.PostProcessPass == _postProcess) graph.ReplacePostProcessPass(_oldPostProcess);
    _postProcess = _oldPostProcess = nullptr;
    _distanceRange->Unset(*this);
    return state;
}

// The next walk may begin before this one has ended, and puts this back when it ends itself.
std::shared_ptr<ICameraPass2> PipoControlCameraController::MakePostProcess() {
    const auto collision =
        std::make_shared<ActionPass>([this](const CameraState& shown, float time) { return PostProcess(shown, time); });
    const std::shared_ptr<ICameraPass2> own = std::make_shared<CompositePass>(
        CameraPasses{collision, ClipPlanesHeightConstraintPass::Default, ClipPlanesAtEyeLevel()});
    // The pass can outlive this component, so it checks a handle. The collision pass holds a bare
    // this and may run only while that handle is valid; otherwise the replaced pass does the work.
    return std::make_shared<ActionPass>(
        [self = Handle(this), own, old = _oldPostProcess](CameraState state, float deltaTime) {
            (self && self->_cameraHandler ? own : old)->Apply(state, deltaTime);
            return state;
        });
}

void PipoControlCameraController::SetLerpCamera() {
    _isUseLerpCamera = true;
    // The glide starts where the target is at this moment, so this has to be called before he is
    // moved.
    _virtualCameraTarget = _cameraTarget->Position();
}

void PipoControlCameraController::UpdateCamera(Game::CameraArm&) {
    const Vector3 target = UpdateCameraTarget();
    CameraState& state = _cameraFSM->ControlCamera->State;
    if (_useAutoSpin) UpdateRootSpin(state, target);
    state.RootPosition = XZ(target);
    state.ElbowHeight = target.y;
    state.CameraOffset = {};
    state.FieldOfView = _settings->FOV;
}

Vector3 PipoControlCameraController::UpdateCameraTarget() {
    const Vector3 position = _cameraTarget->Position();
    if (!_isUseLerpCamera) return position;
    constexpr float speed = 10, arrived = 0.01f;
    // With a frame of 0.02 s this covers a fifth of what is left: 1 m of 5 m, then 0.8 m of 4 m.
    _virtualCameraTarget = Lerp(_virtualCameraTarget, position, Time::Delta() * speed);
    if (Distance(_virtualCameraTarget, position) < arrived) _isUseLerpCamera = false;
    return _virtualCameraTarget;
}

// Turns by the angle that his sideways step spans at the end of the camera's horizontal arm. At
// distance 16.5 and tilt 18 the arm is about 15.7 m, so a step of 0.1 m to the right adds about
// 0.37 degrees. Steps straight ahead or back add nothing.
void PipoControlCameraController::UpdateRootSpin(CameraState& state, Vector3 target) {
    constexpr float shortestArm = 4;
    const Vector3 right = Quaternion::Euler(0, state.RootSpin, 0) * Vector3::Right;
    const float sideways = Dot(right, target - std::exchange(_lastCameraTarget, target));
    // At distance 6 and tilt 60 the arm would be only 3 m. The lower bound of 4 keeps a close or
    // steep camera from swinging round too fast.
    const float arm = std::max(state.CameraDistance * std::cos(state.ElbowTilt * DegreesToRadians), shortestArm);
    state.RootSpin += std::atan2(sideways, arm) * RadiansToDegrees;
}

CameraState PipoControlCameraController::PostProcess(CameraState state, float deltaTime) {
    const Vector3 pivot = state.RootPosition.XYZ(state.ElbowHeight);
    const Vector3 camera = state.CalculateCameraPosition();
    const bool isTooClose = camera.y < _settings->CameraCollisionRadius || IsObstructed(pivot, camera);
    const float wanted = state.CameraDistance, room = isTooClose ? FindRoom(pivot, camera) : wanted;
    // FindRoom can give more than was wanted: at distance 16.5, a hit at 15.5 with radius 2 makes
    // 17.5. Hence the minimum.
    state.CameraDistance = EaseBack(wanted, std::min(room, wanted), deltaTime);
    // The first condition keeps him visible when the wanted distance is itself that short and
    // nothing pushes the camera.
    SetActiveRenderTarget(state.CameraDistance == wanted ||
                          state.CameraDistance > _settings->CameraCollisionMinDistance);
    return state;
}

// Closer at once, since something stands before the character. But where it does so only now and then, as people and
// trains do, the camera would jump to and fro.
float PipoControlCameraController::EaseBack(float wantedDistance, float room, float deltaTime) {
    constexpr float secondsToReturn = 0.5f;
    _secondsSincePush += deltaTime;
    const float way = std::min(_secondsSincePush / secondsToReturn, 1.0f), eased = way * way * (3 - 2 * way);
    // Pushed from 16.5 to 10.5, _pushed is 6. With the way free again, after 0.25 s way and eased
    // are both 0.5, which gives 16.5 - 3 = 13.5. The maximum keeps the camera from moving inward
    // again on its way back when the wanted distance shrinks.
    const float returning = std::max(wantedDistance - _pushed * (1 - eased), _shownDistance);
    if (returning < room) return _shownDistance = returning;
    // Also reached when the return is over: room then equals the wanted distance, and _pushed
    // becomes 0.
    _secondsSincePush = 0;
    _pushed = wantedDistance - room;
    return _shownDistance = room;
}

bool PipoControlCameraController::IsObstructed(Vector3 pivot, Vector3 camera) const {
    const Vector3 up = Vector3::Up * _settings->TopReferenceDistance;
    const Vector3 side =
        Cross((camera - pivot).Normalized(), Vector3::Up).Normalized() * _settings->SideReferenceDistance;
    const QueryFilter solid = Solid(*this);
    return std::ranges::all_of(
        std::initializer_list<Vector3>{pivot, pivot + up, pivot + side, pivot - side}, [&](Vector3 start) {
            // The stretch next to the start is skipped, so that things right beside him do not
            // count as blocking the sight.
            const Vector3 skipped = (camera - start).Normalized() * _settings->CameraCollisionMinDistance;
            return Physics::Linecast(start + skipped, camera, solid);
        });
}

float PipoControlCameraController::FindRoom(Vector3 pivot, Vector3 camera) const {
    const Vector3 direction = (camera - pivot).Normalized();
    const float radius = _settings->CameraCollisionRadius;
    const Vector3 origin = pivot + direction * radius;
    const QueryFilter solid = Solid(*this);
    float distance = Distance(camera, pivot);
    // Where the sphere already touches something at its start, no cast is made and the camera gets
    // the least room, one radius.
    if (Physics::OverlapsSphere(origin, radius, solid)) {
        distance = radius;
    } else if (const auto hit = Physics::SphereCast({origin, direction}, radius, distance, solid)) {
        // The hit is measured from the origin, which lies one radius ahead of the pivot: a hit at
        // 8 with radius 2 leaves room for 10.
        distance = hit->Distance + radius;
    }
    // How far along the ray the camera comes down to one radius above height 0. From a pivot at 3
    // with direction.y -0.1 and radius 2 that is (2 - 3) / -0.1 = 10. From such a pivot a rising
    // ray gives a negative value, and a level one divides by zero; neither sets a limit.
    const float toGround = (radius - pivot.y) / direction.y;
    return toGround > 0 && std::isfinite(toGround) ? std::min(distance, toGround) : distance;
}

SceneObject* PipoControlCameraController::RenderTarget() const {
    return _overrideRenderTarget ? _overrideRenderTarget.Get() : _renderTarget.Get();
}

void PipoControlCameraController::SetActiveRenderTarget(bool isActive) const {
    SceneObject* target = RenderTarget();
    if (target && target->IsActiveSelf() != isActive) target->SetActive(isActive);
}

void PipoControlCameraController::Describe(ComponentRecord<PipoControlCameraController>& record) {
    using Self = PipoControlCameraController;
    record.Fields<&Self::_settings, &Self::_cameraTarget, &Self::_renderTarget, &Self::_autoCreateCamera>();
    record.Injects<&Self::_cameraSystem, &Self::_cameras, &Self::_distanceRange, &Self::_preferences>();
}

}
