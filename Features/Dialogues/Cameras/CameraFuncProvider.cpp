/*
 * Carries out the camera commands of a dialogue script. Cameras are registered under an id, posed
 * by presets or by where characters stand, and come into the picture once a transition leads to
 * them. Registering comes first, since posing, shaking and moving to a camera look it up in one
 * shared map and throw when it is absent. Transitions and shakes return tasks that last as long as
 * the movement, while the other commands are done when they return.
 */
#include "Features/Dialogues/Cameras/CameraFuncProvider.h"

#include <cmath>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Features/Dialogues/Cameras/CameraPresets.h"
#include "Features/Dialogues/Cameras/EasingFunction.h"
#include "Features/Dialogues/Characters/CharacterRepo.h"
#include "Features/Dialogues/Script/DialogueUtils.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

using DialogueUtils::ArgumentAt;

namespace {

// Used by CameraShake when the command has no third argument.
constexpr float usualStrength = 3;

// The ease comes last in a transition and may be left out.
BlendEaseMethod EasingAt(const CommandArguments& arguments, std::size_t index) {
    return ParseEasing(index < arguments.size() ? arguments[index] : "EaseInQuad");
}

template <class Preset>
const Preset& LoadPreset(const std::string& name) {
    // The type is part of the asset's name, so presets of different types can share the name that
    // the story uses. The exception carries only the story's part.
    const auto* preset = AssetCatalog::Instance().Load<Preset>(TypeName<Preset>() + "_" + name);
    if (!preset) throw KeyNotFoundException(name);
    return *preset;
}

const RegisterDialoguePart cameras([](Container&, DialogueFuncRegistry& funcs) {
    funcs.Register<CameraFuncProvider>();
});

}

// Commands that differ only in the number at their end share a method, which finds out from the
// argument count whether an ease was given.
std::vector<DialogueFunc<CameraFuncProvider>> CameraFuncProvider::Funcs() {
    using Cameras = CameraFuncProvider;
    return {{DialogueFuncType::CameraRegister, &Cameras::CameraRegister},
            {DialogueFuncType::CameraUnregister, &Cameras::CameraUnregister},
            {DialogueFuncType::CameraTransitionTo_2, &Cameras::CameraTransitionTo},
            {DialogueFuncType::CameraTransitionTo_3, &Cameras::CameraTransitionTo},
            {DialogueFuncType::CameraTransitionToOriginal_1, &Cameras::CameraTransitionToOriginal},
            {DialogueFuncType::CameraTransitionToOriginal_2, &Cameras::CameraTransitionToOriginal},
            {DialogueFuncType::CameraSetState, &Cameras::CameraSetState},
            {DialogueFuncType::CameraLookAt, &Cameras::CameraLookAt},
            {DialogueFuncType::CameraTwoShot, &Cameras::CameraTwoShot},
            {DialogueFuncType::CameraShake, &Cameras::CameraShake}};
}

void CameraFuncProvider::CameraRegister(const CommandArguments& arguments) {
    const std::string& id = ArgumentAt(arguments, 0);
    // The new camera starts as a copy of what the arm shows now, so moving to it before posing it
    // leads back to this view.
    auto camera = std::make_shared<VirtualCamera>(_cameraSystem.CameraArm->CaptureState());
    // An id that is taken keeps its first camera, since emplace does not overwrite.
    if (!_cameras.emplace(id, std::move(camera)).second) throw ArgumentException("There is a camera " + id);
}
// An unknown id is ignored. A running shake holds its own reference to the camera and goes on.
void CameraFuncProvider::CameraUnregister(const CommandArguments& arguments) {
    _cameras.erase(ArgumentAt(arguments, 0));
}

std::shared_ptr<VirtualCamera> CameraFuncProvider::GetCamera(const CommandArguments& arguments) const {
    const auto camera = _cameras.find(ArgumentAt(arguments, 0));
    if (camera == _cameras.end()) throw KeyNotFoundException(arguments[0]);
    return camera->second;
}

// Read at the time of the command, so a camera placed by it does not follow a character who walks
// on.
Vector3 CameraFuncProvider::PlaceOf(const std::string& alias) const { return _characters[alias]->Body->Position(); }

Task<> CameraFuncProvider::CameraTransitionTo(CommandArguments arguments) {
    const float duration = DialogueUtils::ParseFloat(ArgumentAt(arguments, 1));
    return WaitForTransition(_cameraHandler.TransitionTo(GetCamera(arguments), duration, EasingAt(arguments, 2)));
}
// There is no camera id here, so the duration and the ease each stand one place earlier than in
// CameraTransitionTo.
Task<> CameraFuncProvider::CameraTransitionToOriginal(CommandArguments arguments) {
    const float duration = DialogueUtils::ParseFloat(ArgumentAt(arguments, 0));
    return WaitForTransition(_cameraHandler.TransitionToOriginal(duration, EasingAt(arguments, 1)));
}
// The wait also ends when a later transition takes over the token or when the handler is gone. The
// handle is captured instead of this for that reason.
Task<> CameraFuncProvider::WaitForTransition(int token) const {
    return WaitWhile(
        [handler = Handle(_cameraHandler), token] { return handler && handler->IsTransitionRunning(token); });
}

void CameraFuncProvider::CameraSetState(const CommandArguments& arguments) {
    LoadPreset<CameraStatePreset>(ArgumentAt(arguments, 1)).ApplyTo(GetCamera(arguments)->State);
}

void CameraFuncProvider::CameraLookAt(const CommandArguments& arguments) {
    CameraState& state = GetCamera(arguments)->State;
    const Vector3 from = PlaceOf(ArgumentAt(arguments, 1)), way = PlaceOf(ArgumentAt(arguments, 2)) - from;
    const auto& preset = LoadPreset<CameraLookAtPreset>(ArgumentAt(arguments, 3));
    // With a factor of 0.25 and people at x = 0 and x = 8, the root stands at x = 2.
    preset.ApplyTo(state, from + way * preset.RootPositionInterpolationFactor);
    // The framing leaves the spin alone, so it is set here. A look along z gives 0 degrees and one
    // along x gives 90, before the offset.
    state.RootSpin = std::atan2(way.x, way.z) * RadiansToDegrees + preset.RootSpinOffset;
}

void CameraFuncProvider::CameraTwoShot(const CommandArguments& arguments) {
    CameraState& state = GetCamera(arguments)->State;
    const Vector3 from = PlaceOf(ArgumentAt(arguments, 1)), way = PlaceOf(ArgumentAt(arguments, 2)) - from;
    const auto& preset = LoadPreset<CameraTwoShotPreset>(ArgumentAt(arguments, 3));
    preset.ApplyTo(state, from + way / 2);
    // Starts from the spin of the arm on the screen, not from that of the registered camera, so
    // the view turns only if the dead zone demands it.
    state.RootSpin = GetRootSpinInDeadZone(way, _cameraSystem.CameraArm->RootSpin(), preset.RootSpinDeadZone);
}

// Works on the ground plane, with z as the second coordinate. For a delta along x, a spin of 0 and
// a dead zone of 10, the rise is 0 and the result is 10. If the line already rises or falls by 10
// degrees or more, the spin comes back unchanged.
float CameraFuncProvider::GetRootSpinInDeadZone(Vector3 characterDelta, float rootSpinInDeg, float deadZoneInDeg) {
    const float spin = rootSpinInDeg * DegreesToRadians, deadZone = deadZoneInDeg * DegreesToRadians;
    const Vector2 right{std::cos(spin), -std::sin(spin)}, forward{std::sin(spin), std::cos(spin)};
    Vector2 line = Vector2{characterDelta.x, characterDelta.z}.Normalized();
    // Whichever of them stands at the right.
    if (Dot(line, right) <= 0) line = -line;
    const float rise = Dot(line, forward);
    // The cap keeps rounding from pushing asin out of its range, which would give NaN.
    if (std::asin(std::min(std::abs(rise), 1.0f)) >= deadZone) return rootSpinInDeg;
    // The arc tangent is the spin at which the line would be level. The dead zone is added on the
    // side to which the line already leans, which makes the turn the smaller one.
    const float turned = (std::atan2(-line.y, line.x) + (rise < 0 ? -deadZone : deadZone)) * RadiansToDegrees;
    // For example, -5 becomes 355.
    return turned < 0 ? turned + 360 : turned;
}

Task<> CameraFuncProvider::CameraShake(CommandArguments arguments) {
    const std::shared_ptr<VirtualCamera> camera = GetCamera(arguments);
    const float strength = arguments.size() > 2 ? DialogueUtils::ParseFloat(arguments[2]) : usualStrength;
    // The lambdas share ownership of the camera, so it outlives its removal from the map. Depth is
    // 0 in both the value and the strength, as the offset has only two axes.
    const Tween shake =
        TweenShake([camera] { return Vector3(camera->State.CameraOffset.x, camera->State.CameraOffset.y, 0); },
                   [camera](Vector3 offset) { camera->State.CameraOffset = {offset.x, offset.y}; },
                   {.Strength = {strength, strength, 0}}, DialogueUtils::ParseFloat(ArgumentAt(arguments, 1)));
    return WaitWhile([shake] { return shake.IsPlaying(); });
}

}
