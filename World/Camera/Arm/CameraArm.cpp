/*
 * Keeps the camera's place in three nested nodes and translates between them and a plain
 * CameraState. Positions, spin and distance are read back from the nodes; only the velocity, the
 * tilt and the field of view before widening are kept in the arm itself. CaptureState gathers all
 * of it, and Commit writes a state or the flagged part of a change back through the setters.
 */
#include "World/Camera/Arm/CameraArm.h"

#include <fmt/format.h>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "World/Camera/Arm/CameraChange.h"
#include "World/Camera/Arm/Views.h"

namespace Nimb::Game {

std::string CameraArmInitialState::ToString() const {
    return fmt::format("RootPosition={0}", RootPosition ? RootPosition->ToString() : "");
}

// Each node hangs below the one before, so the root's spin carries the elbow, and the elbow's tilt
// carries the camera.
CameraArm& CameraArm::Create(SceneObject& owner, Camera& camera) {
    CameraArm& arm = owner.AddComponent<CameraArm>();
    Transform& root = SceneObject::Create("Root", &owner.GetTransform()).GetTransform();
    Transform& elbow = SceneObject::Create("Elbow", &root).GetTransform();
    camera.GetTransform().SetParent(&elbow);
    // Looks back along the arm.
    camera.GetTransform().SetLocalEulerAngles({90, 0, 0});
    arm._root = root;
    arm._elbow = elbow;
    arm._camera = camera;
    return arm;
}

// Without a starting position the root stays where it was created.
void CameraArm::Construct(Optional<CameraArmInitialState> initialState) {
    if (initialState && initialState->RootPosition) SetRootPosition(*initialState->RootPosition);
}

XZ CameraArm::RootPosition() const { return XZ(_root->LocalPosition()); }
// Read from the node, so a spin set as -30 comes back as 330.
float CameraArm::RootSpin() const { return _root->LocalEulerAngles().y; }
float CameraArm::ElbowHeight() const { return _elbow->LocalPosition().y; }
// The arm runs along the elbow's y axis, so the distance is the camera's local y, and x and z are
// left for the offset.
float CameraArm::CameraDistance() const { return _camera->GetTransform().LocalPosition().y; }
Vector2 CameraArm::CameraOffset() const {
    const Vector3 place = _camera->GetTransform().LocalPosition();
    return {place.x, place.z};
}
float CameraArm::Aspect() const { return _camera->Aspect(); }
float CameraArm::FieldOfView() const {
    // Compared exactly, since the widened value was read from the same field. If 60 was widened to
    // 75, a camera at 75 reports 60; once it is set to 50, it reports 50.
    const float shown = _camera->FieldOfView;
    return shown == _widenedFieldOfView ? _unwidenedFieldOfView : shown;
}
ClipPlanes CameraArm::ClipPlanes() const { return {_camera->NearClipPlane, _camera->FarClipPlane}; }
Vector2 CameraArm::ViewportOffset() const {
    // Takes the angle that the camera really shows, not the one before widening, because the
    // offset is a part of what is on the screen.
    return ViewportOffsetCalculator::GetViewportOffsetForCameraOffset(CameraOffset(), CameraDistance(), Aspect(),
                                                                      _camera->FieldOfView);
}

// Puts the root back on the height of its owner, as y becomes 0.
void CameraArm::SetRootPosition(const XZ& value) { _root->SetLocalPosition(value.X0Z()); }
void CameraArm::SetRootSpin(float degrees) {
    const Vector3 angles = _root->LocalEulerAngles();
    _root->SetLocalEulerAngles({angles.x, degrees, angles.z});
}
void CameraArm::SetElbowHeight(float value) {
    const Vector3 place = _elbow->LocalPosition();
    _elbow->SetLocalPosition({place.x, value, place.z});
}
// At 90 the elbow is upright and the camera looks straight down; at 0 it lies flat and the camera
// looks at the horizon. The tilt is kept in a field because angles read from a node lie between 0
// and 360: a tilt of 30 is set as -60 and would come back as 300.
void CameraArm::SetElbowTilt(float degrees) {
    _elbowTilt = degrees;
    _elbow->SetLocalEulerAngles({degrees - 90, 0, 0});
}
void CameraArm::SetCameraDistance(float value) {
    // Keeps the offset, as SetCameraOffset keeps the distance, so the two can be set in either
    // order.
    const Vector2 offset = CameraOffset();
    _camera->GetTransform().SetLocalPosition({offset.x, value, offset.y});
}
void CameraArm::SetCameraOffset(Vector2 value) {
    _camera->GetTransform().SetLocalPosition({value.x, CameraDistance(), value.y});
}
void CameraArm::SetFieldOfView(float degrees) { _camera->FieldOfView = degrees; }
// Call it after the camera has been given its widened angle, since that is read here as the value
// to recognise later.
void CameraArm::SetUnwidenedFieldOfView(float degrees) {
    _unwidenedFieldOfView = degrees;
    _widenedFieldOfView = _camera->FieldOfView;
}
void CameraArm::SetClipPlanes(const Base::ClipPlanes& value) {
    _camera->NearClipPlane = value.Near;
    _camera->FarClipPlane = value.Far;
}

// Holds the field of view before widening, so committing the state puts that narrower angle on the
// camera.
CameraState CameraArm::CaptureState() const {
    return {.RootPosition = RootPosition(),
            .RootSpin = RootSpin(),
            .RootVelocity = RootVelocity(),
            .ElbowHeight = ElbowHeight(),
            .ElbowTilt = ElbowTilt(),
            .CameraDistance = CameraDistance(),
            .CameraOffset = CameraOffset(),
            .Aspect = Aspect(),
            .FieldOfView = FieldOfView(),
            .ClipPlanes = ClipPlanes()};
}

void CameraArm::Describe(ComponentRecord<CameraArm>& record) {
    using Self = CameraArm;
    record.Fields<&Self::_root, &Self::_elbow, &Self::_camera>();
    record.Construct(&Self::Construct);
}

void CameraArmUtils::Commit(CameraArm& arm, const CameraState& state) { Commit(arm, CameraChange::All(state)); }

void CameraArmUtils::Commit(CameraArm& arm, const CameraChange& change) {
    if (arm.IsDisposed()) return;
    // Calls the setter only if the change has the flag. The aspect has no line below, so its flag
    // has no effect here.
    const auto apply = [&](CameraStateFlag flag, auto set, const auto& value) {
        if (CameraStateFlagUtils::Contains(change.DirtyFlag, flag)) (arm.*set)(value);
    };
    const CameraState& state = change.State;
    apply(CameraStateFlag::RootPosition, &CameraArm::SetRootPosition, state.RootPosition);
    apply(CameraStateFlag::RootSpin, &CameraArm::SetRootSpin, state.RootSpin);
    apply(CameraStateFlag::RootVelocity, &CameraArm::SetRootVelocity, state.RootVelocity);
    apply(CameraStateFlag::ElbowHeight, &CameraArm::SetElbowHeight, state.ElbowHeight);
    apply(CameraStateFlag::ElbowTilt, &CameraArm::SetElbowTilt, state.ElbowTilt);
    apply(CameraStateFlag::CameraDistance, &CameraArm::SetCameraDistance, state.CameraDistance);
    apply(CameraStateFlag::CameraOffset, &CameraArm::SetCameraOffset, state.CameraOffset);
    apply(CameraStateFlag::FieldOfView, &CameraArm::SetFieldOfView, state.FieldOfView);
    apply(CameraStateFlag::ClipPlanes, &CameraArm::SetClipPlanes, state.ClipPlanes);
}

// Needs an arm that still has its camera, unlike Commit, which checks for it.
Vector3 CameraArmUtils::TransformVector(const CameraArm& arm, Vector3 vector) {
    return arm.ExposeCamera().GetTransform().TransformVector(vector);
}

namespace {
// Registers the component while the program starts, before main runs.
const RegisterComponent<CameraArm> registeredCameraArm;
}

}
