/*
 * Hands the camera to the player while the globe is shown and gives it back afterwards. At the
 * start it swaps in a pass that fits the clip planes to the globe and gives a new handler
 * ownership of the camera. After each camera update the globe is adjusted to the arm and the pass
 * gets the new globe. At the end the ownership is released and the former pass is put back.
 */
#include "World/Streaming/Explore/VillageExploreCameraInitializer.h"

#include <algorithm>
#include <cmath>

#include "Engine/Objects/ComponentRecord.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Arm/Views.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Camera/Passes/ViewPasses.h"
#include "World/Streaming/Explore/SphericalDistortion.h"
#include "World/Streaming/Explore/VillageExploreCameraFSMFactory.h"

namespace Nimb::Game {

namespace {

constexpr float lowestGround = -10, highestThing = 200;

}

// The globe ends at its horizon, or where the upper corners of the picture cut it.
float ClipPlanesSphericalPass::GetFarthestVisible(const CameraState& state) const {
    Quaternion rotation;
    const Vector3 toCenter = _globe.SphereCenter - state.CalculateCameraPosition(rotation);
    const float radiusSquare = _globe.Radius * _globe.Radius;
    // The length of the tangent from the camera to the globe: 500 from the centre of a globe of
    // radius 300 gives 400. The maximum keeps the root real if the camera is inside the globe.
    const float horizon = std::sqrt(std::max(Dot(toCenter, toCenter) - radiusSquare, 0.0f));
    const float top = std::tan(state.FieldOfView / 2 * DegreesToRadians);
    const Vector3 corner = (rotation * Vector3{top * state.Aspect, -1, top}).Normalized();
    const float along = Dot(toCenter, corner);
    // The square of half the way that the corner ray runs inside the globe. It is negative if the
    // ray misses, and then the horizon counts. With the centre 400 away, radius 300 and 320 along
    // the ray, it is 90000 - 57600 = 32400, so the ray hits at 320 - 180 = 140.
    const float depthSquare = radiusSquare - (Dot(toCenter, toCenter) - along * along);
    return depthSquare < 0 ? horizon : std::min(horizon, along - std::sqrt(depthSquare));
}

float ClipPlanesSphericalPass::GetNearestVisible(const CameraState& state) const {
    const Vector3 forward = FrustumNormalCalculator::Forward(state.ElbowTilt, state.RootSpin);
    float nearest = std::numeric_limits<float>::max();
    for (const auto& side : {FrustumNormalCalculator::Top, FrustumNormalCalculator::Bottom}) {
        const auto [low, high] = ClipPlanesHeightConstraintPass::GetEquatorDistance(
            state.CalculateCameraY(), side(state.ElbowTilt, state.RootSpin, state.FieldOfView), forward, lowestGround,
            _maxHeight);
        // An edge of the view counts only if it meets both heights in front of the camera. If
        // neither edge does, the result is 1.
        if (low > 0 && high > 0) nearest = std::min({nearest, low, high});
    }
    return nearest == std::numeric_limits<float>::max() ? 1 : nearest;
}

void ClipPlanesSphericalPass::Apply(CameraState& state, float) {
    const float near = GetNearestVisible(state);
    // The range stretches the far plane from the near one: with 100 and 500, a range of 1 gives
    // 500 and 0.5 gives 300.
    state.ClipPlanes = {near, near + _range * (GetFarthestVisible(state) - near)};
}

void VillageExploreCameraInitializer::OnStart() {
    _clipPlanes = std::make_shared<ClipPlanesSphericalPass>(highestThing, _viewRange, _distortion->Properties());
    // The clamp comes second, so that it works on the planes just computed. The former pass is
    // kept for OnDestroy.
    _replacedPass = _cameraSystem->Graph.ReplacePostProcessPass(
        std::make_shared<CompositePass>(CameraPasses{_clipPlanes, ClipPlanesClampPass::Default}));
    _handler = MakeOwned<SimpleCameraHandler>(_cameras->Create(_cameraSystem->CameraArm->CaptureState()),
                                              _cameraSystem->Graph.Mixer, std::nullopt, false);
    _cameraSystem->Ownership.GiveTo(*_handler);
    _cameraMoves = _cameraSystem->OnAfterUpdate.Subscribe([this](const CameraArm& arm) { TurnGlobe(arm); });
}

void VillageExploreCameraInitializer::TurnGlobe(const CameraArm& arm) {
    // The globe has to be updated first, since the pass holds a copy and would otherwise be one
    // camera move behind.
    _distortion->UpdateProperties(arm);
    _clipPlanes->SetSphericalProperties(_distortion->Properties());
}

void VillageExploreCameraInitializer::OnDestroy() {
    _cameraMoves.Dispose();
    // There is no handler if OnStart never ran, and then nothing was taken that has to be given
    // back.
    if (!_handler) return;
    _cameraSystem->Ownership.Release(*_handler);
    _cameraSystem->Graph.ReplacePostProcessPass(_replacedPass);
}

void VillageExploreCameraInitializer::Describe(ComponentRecord<VillageExploreCameraInitializer>& record) {
    using Self = VillageExploreCameraInitializer;
    record.Fields<&Self::_viewRange>();
    record.Injects<&Self::_cameraSystem, &Self::_cameras, &Self::_distortion>();
}

}
