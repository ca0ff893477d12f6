#include "Base/Geometry/CameraConfig.h"

#include "Engine/Core/Errors.h"
#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Base {

namespace {

float InverseLerp(float from, float to, float value) {
    if (value <= from) return 0;
    return value >= to ? 1 : (value - from) / (to - from);
}

}

Owned<CameraDistanceLimitConfig> CameraDistanceLimitConfig::CreateError() {
    auto config = MakeOwned<CameraDistanceLimitConfig>();
    config->MinDistance = 100;
    config->MaxDistance = 1000;
    config->MinTilt = 30;
    config->MaxTilt = 60;
    config->TiltCurve = Curve::Linear(0, 0, 1, 1);
    return config;
}

float CameraDistanceLimitConfig::ClampCameraDistance(float distance) const {
    if (distance < MinDistance) return MinDistance;
    return distance > MaxDistance ? MaxDistance : distance;
}

float CameraDistanceLimitConfig::CalculateTilt(float distance) const {
    if (!TiltCurve) throw MissingObjectException("The tilt curve is not set.");
    return Lerp(MinTilt, MaxTilt, TiltCurve->Evaluate(InverseLerp(MinDistance, MaxDistance, distance)));
}

void CameraDistanceLimitConfig::Describe(Record<CameraDistanceLimitConfig>& record) {
    record.Field<&CameraDistanceLimitConfig::MinDistance>();
    record.Field<&CameraDistanceLimitConfig::MaxDistance>();
    record.Field<&CameraDistanceLimitConfig::MinTilt>();
    record.Field<&CameraDistanceLimitConfig::MaxTilt>();
    record.Field<&CameraDistanceLimitConfig::TiltCurve>();
}

void CameraConfig::Describe(Record<CameraConfig>& record) {
    record.Field<&CameraConfig::Key>();
    record.Field<&CameraConfig::PreferredCameraState>();
    record.Field("CameraDistanceLimit", &CameraConfig::InternalCameraDistanceLimitKey);
    record.Field<&CameraConfig::ViewportOffsetY>();
    record.Field<&CameraConfig::GesturePivot>();
    record.Field<&CameraConfig::RotationMethod>();
    record.Field("PanEnabled", &CameraConfig::IsPanEnabled);
    record.Field("ZoomEnabled", &CameraConfig::IsPinchEnabled);
    record.Field<&CameraConfig::IsTiltByDistanceEnabled>();
    record.Field<&CameraConfig::FieldOfView>();
}

}
