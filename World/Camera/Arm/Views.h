#pragma once

#include <functional>

#include "Base/Geometry/CameraState.h"
#include "Engine/Tweens/Ease.h"
#include "World/Camera/Fwd.h"

// The arithmetic of the camera, in degrees and metres.
namespace Nimb::Game {

namespace Math {

// The least value wins when the bounds cross.
constexpr float Clamp(float value, float min, float max) { return value < min ? min : value > max ? max : value; }
// How far the value has come on the way, from 0 to 1. Between equal bounds it is 0.
constexpr float InverseLerp(float a, float b, float value) {
    if (a == b || value <= a) return 0;
    return value >= b ? 1 : (value - a) / (b - a);
}

}

using EaseFunction = std::function<float(float progress)>;

namespace EaseFuncUtils {

inline EaseFunction Get(Ease ease) {
    return [ease](float progress) { return Evaluate(ease, progress); };
}

}

// Between the place of the camera across its arm and the parts of the view by which that moves the picture.
namespace ViewportOffsetCalculator {

Vector2 CalculateFrustumSize(float cameraDistance, float aspect, float fieldOfView);
Vector2 GetCameraOffsetForViewportOffset(Vector2 viewportOffset, float cameraDistance, float aspect, float fieldOfView);
Vector2 GetCameraOffsetForViewportOffset(Vector2 viewportOffset, const CameraState& state);
Vector2 GetViewportOffsetForCameraOffset(Vector2 cameraOffset, float cameraDistance, float aspect, float fieldOfView);

}

// What stands upright on the view and on its upper and lower edge.
namespace FrustumNormalCalculator {

Vector3 Forward(float tilt, float spin);
Vector3 Top(float tilt, float spin, float fieldOfView);
Vector3 Bottom(float tilt, float spin, float fieldOfView);

}

// A scale above 1 goes nearer. What counts is the way along the view to the ground, which a raised elbow is not on.
namespace CameraDistanceUtils {

float Scale(const CameraState& state, float scale);
float Scale(const CameraState& state, float scale, float minDistance, float maxDistance, bool ignoreElbowHeight);

}

// Keeps a point of the ground where it is on the screen.
namespace FixedPointUtils {

XZ SpinPointAround(const XZ& point, const XZ& fixedPoint, float rotation);
void SpinElbow(CameraState& state, const XZ& fixedPoint, float rotation);
// The spin stays within the limits.
void SpinElbow(CameraState& state, const XZ& fixedPoint, float rotation, float min, float max);
void Scale(CameraState& state, const XZ& fixedPoint, float scale, float minDistance, float maxDistance,
           bool ignoreElbowHeight);
// What the elbow looks at. False when that is the sky.
bool GetGroundPoint(const CameraState& state, XZ& point);

}

// Spins in steps from an offset.
namespace RootSpinSnapUtils {

float Apply(float input, float snap, float offset);
// False when the spin is there already.
bool TryApply(CameraState& state, float snap, float offset);
// From 0 to 3, for quarter turns.
int GetSnapIndex(float rootSpin, float snap, float offset);

}

}
