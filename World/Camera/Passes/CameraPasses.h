#pragma once

#include <memory>
#include <vector>

#include "Base/Geometry/CameraPass.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Rendering/Camera.h"
#include "World/Camera/Arm/CameraChange.h"

namespace Nimb::Game {

using CameraPasses = std::vector<std::shared_ptr<ICameraPass2>>;

// For a pass that belongs to somebody else, who takes it out again before it goes.
inline std::shared_ptr<ICameraPass2> Borrow(ICameraPass2& pass) { return {std::shared_ptr<void>(), &pass}; }

// One pass after the other. Those who hold the list may change it.
class CompositePass : public ICameraPass2 {
public:
    CompositePass() : CompositePass(CameraPasses()) {}
    explicit CompositePass(CameraPasses passes)
        : CompositePass(std::make_shared<const CameraPasses>(std::move(passes))) {}
    explicit CompositePass(std::shared_ptr<const CameraPasses> passes) : _passes(std::move(passes)) {}

    void Apply(CameraState& state, float deltaTime) override;
    // Throws a KeyNotFoundException when there is none.
    template <class T>
    T& First() const {
        for (const auto& pass : *_passes) {
            if (auto* found = dynamic_cast<T*>(pass.get())) return *found;
        }
        throw KeyNotFoundException(TypeName<T>());
    }
    // Moves a state that became no number back to the middle, and logs which pass it was.
    static void CheckNaN(CameraState& state, const ICameraPass2& pass);

private:
    std::shared_ptr<const CameraPasses> _passes;
};

class IdentityPass : public ICameraPass2 {
public:
    static const std::shared_ptr<IdentityPass> Instance;
    void Apply(CameraState&, float) override {}
};

class ConstantPass : public ICameraPass2 {
public:
    explicit ConstantPass(const CameraState& state) : State(state) {}
    void Apply(CameraState& state, float) override { state = State; }

    CameraState State;
};

// Prepares a state outside of the frame loop.
struct CameraStateBuilder {
    Base::CameraState CameraState;

    CameraStateBuilder Apply(ICameraPass2& pass) {
        pass.Apply(CameraState, 0);
        return *this;
    }
    CameraStateBuilder Apply(const CameraChange& change) {
        change.CopyTo(CameraState);
        return *this;
    }
};

// Takes over what another camera sees.
struct ICameraCapturePass : ICameraPass2 {
    virtual CameraState CaptureState() const = 0;
    void Apply(CameraState& state, float) override { state = CaptureState(); }
};

class CameraCapturePass : public ICameraCapturePass {
public:
    explicit CameraCapturePass(const Camera& camera) : _camera(camera) {}
    CameraState CaptureState() const override;

private:
    Handle<const Camera> _camera;
};

class CameraCapturePassByRaycastXZPlane : public ICameraCapturePass {
public:
    explicit CameraCapturePassByRaycastXZPlane(const Camera& camera) : _camera(camera) {}
    CameraState CaptureState() const override;

private:
    Handle<const Camera> _camera;
};

namespace CameraStateUtils {

// The distance and spin that the settings prefer, within their limits.
void ApplyInitialCameraState(const CameraConfig& cameraConfig, CameraState& state);
// With the root below the camera.
CameraState CaptureState(const Camera& camera);
// With the root where the middle of the picture meets the plane.
CameraState CaptureStateByRaycastXZPlane(const Camera& camera, float elbowHeight);
CameraState CaptureStateByRootPosition(const Camera& camera, const XZ& rootPosition);

}

}
