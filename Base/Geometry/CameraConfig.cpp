/*
 * Keeps the camera's distance within limits and derives its tilt from that distance: the distance
 * becomes a share of the allowed range, the curve bends that share, and the result picks a tilt
 * between the two bounds.
 */
#include "Base/Geometry/CameraConfig.h"

#include "Engine/Core/Errors.h"
#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Base {

namespace {

float InverseLerp(float from, float to, float value) {
    // With equal bounds one of these two tests returns first, so the division never meets a zero
    // range.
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
    // With the values of CreateError, a distance of 550 is half of the range, and the straight
    // curve gives a tilt of 45.
    return Lerp(MinTilt, MaxTilt, TiltCurve->Evaluate(InverseLerp(MinDistance, MaxDistance, distance)));
}

void CameraDistanceLimitConfig::Describe(Record<CameraDistanceLimitConfig>& record) {
    using Self = CameraDistanceLimitConfig;
    record.Fields<&Self::MinDistance, &Self::MaxDistance, &Self::MinTilt, &Self::MaxTilt, &Self::TiltCurve>();
}

void CameraConfig::Describe(Record<CameraConfig>& record) {
    using Self = CameraConfig;
    record.Fields<&Self::Key, &Self::PreferredCameraState>();
    // Only the key of the limits is recorded, not the handle. The names given as text differ from
    // the members, so renaming a member leaves the recorded name as it is.
    record.Field("CameraDistanceLimit", &Self::InternalCameraDistanceLimitKey);
    record.Fields<&Self::ViewportOffsetY, &Self::GesturePivot, &Self::RotationMethod>();
    record.Field("PanEnabled", &Self::IsPanEnabled);
    record.Field("ZoomEnabled", &Self::IsPinchEnabled);
    record.Fields<&Self::IsTiltByDistanceEnabled, &Self::FieldOfView>();
}

}
