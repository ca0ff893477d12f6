#pragma once

#include <optional>
#include <string>

#include "Base/Geometry/XZ.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Core/Shapes.h"

namespace Nimb::Base {

struct ClipPlanes {
    float Near = 0;
    float Far = 0;

    constexpr ClipPlanes operator+(const ClipPlanes& other) const { return {Near + other.Near, Far + other.Far}; }
    constexpr ClipPlanes operator*(float factor) const { return {Near * factor, Far * factor}; }
    // The weight is clamped to 0..1.
    static constexpr ClipPlanes Lerp(const ClipPlanes& a, const ClipPlanes& b, float t) {
        return {Engine::Lerp(a.Near, b.Near, t), Engine::Lerp(a.Far, b.Far, t)};
    }
    bool Approximately(const ClipPlanes& other) const;
    constexpr bool operator==(const ClipPlanes&) const = default;
    // "[0.30, 1000.00]"
    std::string ToString() const;
};

// The camera hangs on a rig: a root that moves over the ground and spins, an elbow above it that tilts, and the camera
// at the end of the elbow's arm. Angles are in degrees.
struct CameraState {
    XZ RootPosition;
    float RootSpin = 0;
    XZ RootVelocity;
    float ElbowHeight = 0;
    // 90 looks straight down, 0 at the horizon.
    float ElbowTilt = 0;
    float CameraDistance = 0;
    // Sideways, and across the arm.
    Vector2 CameraOffset;
    float Aspect = 0;
    float FieldOfView = 0;
    Base::ClipPlanes ClipPlanes;

    // The weight is clamped to 0..1, and angles take the shorter way.
    static CameraState Lerp(const CameraState& a, const CameraState& b, float t);

    // The spin comes first.
    constexpr Vector3 ElbowRotation() const { return {RootSpin, ElbowTilt - 90, 0}; }
    float CalculateCameraY() const;
    Vector3 CalculateCameraPosition() const;
    // The camera looks along the rotation's Down.
    Vector3 CalculateCameraPosition(Quaternion& rotation) const;
    Vector3 CalculateCameraPosition(Vector2 cameraOffset, Quaternion& rotation) const;
    // What the camera looks along.
    Engine::Ray Ray() const;

    // Copies that differ in one value.
    constexpr CameraState MutateRootPosition(const XZ& value) const { return With(&CameraState::RootPosition, value); }
    constexpr CameraState MutateRootSpin(float value) const { return With(&CameraState::RootSpin, value); }
    constexpr CameraState MutateRootSpinAsDefault() const { return MutateRootSpin(210); }
    constexpr CameraState MutateRootVelocity(const XZ& value) const { return With(&CameraState::RootVelocity, value); }
    constexpr CameraState MutateElbowHeight(float value) const { return With(&CameraState::ElbowHeight, value); }
    constexpr CameraState MutateElbowTilt(float value) const { return With(&CameraState::ElbowTilt, value); }
    constexpr CameraState MutateCameraDistance(float value) const { return With(&CameraState::CameraDistance, value); }
    constexpr CameraState MutateCameraOffset(Vector2 value) const { return With(&CameraState::CameraOffset, value); }
    constexpr CameraState MutateFieldOfView(float value) const { return With(&CameraState::FieldOfView, value); }

private:
    template <class Value>
    constexpr CameraState With(Value CameraState::* member, const Value& value) const {
        CameraState changed = *this;
        changed.*member = value;
        return changed;
    }
};

// Where a mode of the game would like to have the camera.
struct PreferredCameraState {
    std::optional<float> RootSpin;
    std::optional<float> CameraDistance;

    constexpr bool HasCameraDistance() const { return CameraDistance.has_value(); }
    // Give 0 when there is none.
    constexpr bool TryGetRootSpin(float& value) const { return TryGet(RootSpin, value); }
    constexpr bool TryGetCameraDistance(float& value) const { return TryGet(CameraDistance, value); }
    static void Describe(Record<PreferredCameraState>& record);

private:
    static constexpr bool TryGet(const std::optional<float>& preferred, float& value) {
        value = preferred.value_or(0);
        return preferred.has_value();
    }
};

}
