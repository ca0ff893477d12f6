#pragma once

#include <optional>
#include <string>

#include "Base/Geometry/CameraState.h"
#include "Engine/Tasks/Task.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Game {

// Steers the camera while it is on top of the camera's ownership. Handlers are objects that their owners release before
// they go.
struct ICameraHandler {
    virtual ~ICameraHandler() = default;
    virtual const std::string& Id() const = 0;
    // It has just come on top of the old one.
    virtual void Start(ICameraHandler& oldHandler) = 0;
    // It is on top again, since the old one was released.
    virtual void Restore(ICameraHandler& oldHandler) = 0;
    // It was released. The new one took over from it; null when another had the camera already.
    virtual void OnDestroy(ICameraHandler* newHandler) = 0;
    // The new one has the camera from now on.
    virtual void OnDisable(ICameraHandler& newHandler) = 0;
    // In each frame in which it has the camera.
    virtual void Update(float deltaTime) = 0;
};

struct BlendTarget {
    CameraState State;
    // None for no blend.
    std::optional<float> Duration;
};

// A handler that tells its successor where to start from, given the successor's own state.
struct IRecommendedCameraStateProvider {
    virtual ~IRecommendedCameraStateProvider() = default;
    virtual std::optional<BlendTarget> RecommendBlendTarget(const CameraState& cameraState) const = 0;
};

// Moves the camera from place to place.
struct ICameraArmTweener {
    virtual ~ICameraArmTweener() = default;
    virtual bool Running() const = 0;
    virtual CameraState GetCameraState() const = 0;
    // Jumps there, whatever was going on.
    virtual void ResetCameraState(const CameraState& cameraState) = 0;
    // Ends as cancelled when something else moves the camera meanwhile.
    virtual Task<> TweenAsync(CameraState cameraState, float duration, CameraBlendingEaseType easeType) = 0;
    virtual void CancelTween(bool resetCameraState) = 0;
};

namespace CameraHandlerUtils {

// Null stays null; both throw an InvalidCastException for a handler of another kind.
SimpleCameraHandler* ToSimple(ICameraHandler* handler);
ICameraArmTweener* ToTweener(ICameraHandler* handler);

}

}
