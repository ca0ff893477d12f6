#pragma once

#include <optional>
#include <string>

#include "Base/Geometry/CameraState.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Curve.h"
#include "Engine/Objects/EngineObject.h"

namespace Nimb::Base {

// How near and far the camera may go, and how steeply it looks from there.
class CameraDistanceLimitConfig final : public Asset {
public:
    static constexpr const char* DefaultKey = "z_Default";

    float MinDistance = 0;
    float MaxDistance = 0;
    float MinTilt = 0;
    float MaxTilt = 0;
    std::optional<Curve> TiltCurve;

    // Stands in for one that cannot be loaded.
    static Owned<CameraDistanceLimitConfig> CreateError();

    float ClampCameraDistance(float distance) const;
    // Throws a MissingObjectException without a curve.
    float CalculateTilt(float distance) const;
    static void Describe(Record<CameraDistanceLimitConfig>& record);
};

enum class GesturePivotType { None, Camera, TouchPoint };
enum class CameraRotationMethod { None, Snap, Free };

// What the camera does in a mode of the game.
struct CameraConfig {
    CameraConfigKey Key;
    Base::PreferredCameraState PreferredCameraState;
    std::string InternalCameraDistanceLimitKey;
    // The asset of that key.
    Handle<Base::CameraDistanceLimitConfig> CameraDistanceLimitConfig;
    float ViewportOffsetY = 0;
    GesturePivotType GesturePivot = GesturePivotType::None;
    CameraRotationMethod RotationMethod = CameraRotationMethod::None;
    bool IsPanEnabled = false;
    bool IsPinchEnabled = false;
    bool IsTiltByDistanceEnabled = false;
    std::optional<float> FieldOfView;

    constexpr Vector2 ViewportOffset() const { return {0, ViewportOffsetY}; }
    static void Describe(Record<CameraConfig>& record);
};

}
