#pragma once

#include <memory>
#include <vector>

#include "Base/Geometry/CameraConfig.h"
#include "Base/Geometry/CameraPass.h"
#include "World/Camera/Arm/Views.h"

// What follows from how far away the camera is. Each TryApply says whether it changed the state.
namespace Nimb::Game {

class CameraDistanceClampPass : public ICameraPass2 {
public:
    CameraDistanceClampPass(float min, float max) : _min(min), _max(max) {}
    explicit CameraDistanceClampPass(const CameraDistanceLimitConfig& config)
        : CameraDistanceClampPass(config.MinDistance, config.MaxDistance) {}

    static bool TryApply(CameraState& state, float min, float max);
    static bool TryApply(CameraState& state, const CameraDistanceLimitConfig& config) {
        return TryApply(state, config.MinDistance, config.MaxDistance);
    }
    void Apply(CameraState& state, float) override { TryApply(state, _min, _max); }

private:
    float _min;
    float _max;
};

class ElbowTiltByCameraDistancePass : public ICameraPass2 {
public:
    ElbowTiltByCameraDistancePass(float cameraDistanceA, float cameraDistanceB, float elbowTiltA, float elbowTiltB,
                                  EaseFunction easeFunc)
        : _cameraDistanceA(cameraDistanceA),
          _cameraDistanceB(cameraDistanceB),
          _elbowTiltA(elbowTiltA),
          _elbowTiltB(elbowTiltB),
          _easeFunc(std::move(easeFunc)) {}
    // The settings outlive the pass.
    explicit ElbowTiltByCameraDistancePass(const CameraDistanceLimitConfig& limitConfig);

    static bool TryApply(CameraState& state, const CameraDistanceLimitConfig& limitConfig);
    bool TryApply(CameraState& state) const;
    void Apply(CameraState& state, float) override { TryApply(state); }

private:
    float _cameraDistanceA;
    float _cameraDistanceB;
    float _elbowTiltA;
    float _elbowTiltB;
    EaseFunction _easeFunc;
};

class FovByCameraDistancePass : public ICameraPass2 {
public:
    FovByCameraDistancePass(float cameraDistanceA, float cameraDistanceB, float fovA, float fovB, Ease ease)
        : _cameraDistanceA(cameraDistanceA), _cameraDistanceB(cameraDistanceB), _fovA(fovA), _fovB(fovB), _ease(ease) {}
    static const std::shared_ptr<FovByCameraDistancePass> Default;

    float Calculate(float distance) const;
    void Apply(CameraState& state, float) override { state.FieldOfView = Calculate(state.CameraDistance); }

private:
    float _cameraDistanceA;
    float _cameraDistanceB;
    float _fovA;
    float _fovB;
    Ease _ease;
};

// Shows the root away from the middle of the picture.
class ViewportOffsetPass : public ICameraPass2 {
public:
    explicit ViewportOffsetPass(Vector2 viewportOffset) : _viewportOffset(viewportOffset) {}
    static ViewportOffsetPass Y(float y) { return ViewportOffsetPass({0, y}); }

    static bool TryApply(CameraState& state, Vector2 viewportOffset);
    void Apply(CameraState& state, float) override { TryApply(state, _viewportOffset); }

private:
    Vector2 _viewportOffset;
};

// All that a mode's settings say about it.
class CameraDistanceConstraintPass : public ICameraPass2 {
public:
    // The settings outlive the pass.
    explicit CameraDistanceConstraintPass(const CameraConfig& cameraConfig) : _cameraConfig(cameraConfig) {}

    static bool TryApply(CameraState& state, const CameraConfig& cameraConfig);
    void Apply(CameraState& state, float) override { TryApply(state, _cameraConfig); }

private:
    const CameraConfig& _cameraConfig;
};

// A step of the zoom.
struct CameraZoomSnapConfig {
    float Distance = 0;
    float Tilt = 0;
    float ViewportOffsetY = 0;
    int LOD = 0;
};

// To the distance that is the smallest number of times as near or far. Snaps are in ascending order.
class CameraDistanceSnapPass : public ICameraPass2 {
public:
    explicit CameraDistanceSnapPass(std::vector<float> snaps) : _snaps(std::move(snaps)) {}
    // The farther one of two that are equally near.
    static std::size_t GetClosestSnapIndex(const std::vector<float>& snaps, float distance);
    void Apply(CameraState& state, float) override {
        state.CameraDistance = _snaps[GetClosestSnapIndex(_snaps, state.CameraDistance)];
    }

private:
    std::vector<float> _snaps;
};

class CameraZoomSnapPass : public ICameraPass2 {
public:
    explicit CameraZoomSnapPass(std::vector<CameraZoomSnapConfig> snaps) : _snaps(std::move(snaps)) {}
    // The nearer one of two that are equally near.
    static std::size_t GetClosestSnapIndex(const std::vector<CameraZoomSnapConfig>& snaps, float distance);
    void Apply(CameraState& state, float deltaTime) override;

private:
    std::vector<CameraZoomSnapConfig> _snaps;
};

// Tilt and offset on the way between two steps.
class LerpCameraZoomSnapPass : public ICameraPass2 {
public:
    explicit LerpCameraZoomSnapPass(std::vector<CameraZoomSnapConfig> snaps) : _snaps(std::move(snaps)) {}
    // The last one that is not beyond the distance.
    static std::size_t GetCurrentSnapStep(const std::vector<CameraZoomSnapConfig>& snaps, float distance);
    void Apply(CameraState& state, float deltaTime) override;

private:
    std::vector<CameraZoomSnapConfig> _snaps;
};

}
