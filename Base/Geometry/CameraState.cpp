/*
 * Works out where the camera stands and looks from the values of its rig, and blends two such
 * rigs. Spin and tilt form one rotation, which carries the arm and the offset from the elbow to
 * the camera; the view ray uses the same rotation.
 */
#include "Base/Geometry/CameraState.h"

#include <fmt/format.h>

#include <cmath>

#include "Base/Geometry/Turn.h"
#include "Base/Numbers/Arithmetic.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

namespace {

// Does not wrap, so that a turn goes on beyond a full circle.
float LerpAngle(float from, float to, float weight) { return from + ToShorterTurn(to - from) * weight; }

}

bool ClipPlanes::Approximately(const ClipPlanes& other) const {
    return Base::Approximately(Near, other.Near, 0.001f) && Base::Approximately(Far, other.Far, 0.001f);
}

std::string ClipPlanes::ToString() const { return fmt::format("[{:.2f}, {:.2f}]", Near, Far); }

CameraState CameraState::Lerp(const CameraState& a, const CameraState& b, float t) {
    // Clamped here because the blends below would run past both states.
    const float weight = Clamp01(t);
    const auto blend = [&](auto member) { return LerpUnclamped(a.*member, b.*member, weight); };
    return {.RootPosition = blend(&CameraState::RootPosition),
            .RootSpin = LerpAngle(a.RootSpin, b.RootSpin, weight),
            .RootVelocity = blend(&CameraState::RootVelocity),
            .ElbowHeight = blend(&CameraState::ElbowHeight),
            .ElbowTilt = LerpAngle(a.ElbowTilt, b.ElbowTilt, weight),
            .CameraDistance = blend(&CameraState::CameraDistance),
            .CameraOffset = blend(&CameraState::CameraOffset),
            .Aspect = blend(&CameraState::Aspect),
            .FieldOfView = blend(&CameraState::FieldOfView),
            .ClipPlanes = Base::ClipPlanes::Lerp(a.ClipPlanes, b.ClipPlanes, weight)};
}

float CameraState::CalculateCameraY() const {
    const float sine = std::sin(ElbowTilt * DegreesToRadians);
    // The height that CalculateCameraPosition gives, without a quaternion. The root stands for the
    // cosine, which holds for tilts from -90 to 90. An elbow at 1 with an arm of 10, tilt 30 and
    // no offset gives 6.
    return ElbowHeight + CameraDistance * sine + CameraOffset.y * std::sqrt(1 - sine * sine);
}

Vector3 CameraState::CalculateCameraPosition() const {
    Quaternion rotation;
    return CalculateCameraPosition(rotation);
}
Vector3 CameraState::CalculateCameraPosition(Quaternion& rotation) const {
    return CalculateCameraPosition(CameraOffset, rotation);
}
Vector3 CameraState::CalculateCameraPosition(Vector2 cameraOffset, Quaternion& rotation) const {
    // The arm points up before the turn, so a tilt of 90 needs no pitch and leaves the camera
    // right above the elbow, while 0 lays the arm flat.
    rotation = Quaternion::Euler(ElbowTilt - 90, RootSpin, 0);
    return RootPosition.XYZ(ElbowHeight) + rotation * Vector3(cameraOffset.x, CameraDistance, cameraOffset.y);
}

Ray CameraState::Ray() const {
    Quaternion rotation;
    const Vector3 position = CalculateCameraPosition(rotation);
    // Runs parallel to the arm, so it meets the elbow only when the camera has no offset.
    return {position, rotation * Vector3::Down};
}

void PreferredCameraState::Describe(Record<PreferredCameraState>& record) {
    using Self = PreferredCameraState;
    record.Fields<&Self::RootSpin, &Self::CameraDistance>();
}

}
