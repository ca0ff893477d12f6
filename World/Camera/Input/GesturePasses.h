/*
 * Small steps that change a CameraState through Apply. They keep references to the frame buffers
 * and the camera, not copies, so these must outlive them. The glide runs through RootVelocity in
 * the state: GestureVelocityFeedPass writes it, VelocityRootMovePass moves the root by it,
 * VelocityDampPass slows it and GestureStopPass clears it. Their order counts, since a stop after
 * the feed also wipes the speed just noted while the finger is down. Passes that read gestures
 * must run before the buffer is flushed for the frame.
 */
#pragma once

#include <memory>

#include "World/Camera/Input/GestureFrameBuffer.h"
#include "World/Camera/Passes/CameraPasses.h"

// Turn what the fingers did in this frame into a movement of the camera.
namespace Nimb::Game {

// Notes how fast a pan is, for the glide after it. Quick flicks come close to the greatest speed, which counts in
// camera distances per second. A finger that rests before it lets go throws nothing.
class GestureVelocityFeedPass : public ICameraPass2 {
public:
    GestureVelocityFeedPass(const GestureFrameBuffer& gestures, float maxSpeed)
        : _gestureFrameBuffer(gestures), _maxSpeed(maxSpeed) {}
    void Apply(CameraState& state, float deltaTime) override;

private:
    const GestureFrameBuffer& _gestureFrameBuffer;
    float _maxSpeed;
};

// A pan is a distance in the world already, so it is added as it is, without deltaTime.
class GestureRootMovePass : public ICameraPass2 {
public:
    explicit GestureRootMovePass(const GestureFrameBuffer& gestures) : _gestureFrameBuffer(gestures) {}
    void Apply(CameraState& state, float) override {
        if (_gestureFrameBuffer.Pan) state.RootPosition += *_gestureFrameBuffer.Pan;
    }

private:
    const GestureFrameBuffer& _gestureFrameBuffer;
};

// How one finger turns the camera over the whole screen, in degrees.
struct OnePointTurn {
    // Times the part of the screen that the finger crossed: 180 gives 45 degrees for a quarter of
    // the width.
    float SpinMultiplier = 0;
    float TiltMultiplier = 0;
    // Left at their defaults, these two limits force the tilt to 0 once the finger moves.
    float MinTilt = 0;
    float MaxTilt = 0;
};

class GestureOnePointRotationPass : public ICameraPass2 {
public:
    GestureOnePointRotationPass(const GestureFrameBuffer& gestures, const OnePointTurn& turn)
        : _gestureFrameBuffer(gestures), _turn(turn) {}
    void Apply(CameraState& state, float deltaTime) override;

private:
    const GestureFrameBuffer& _gestureFrameBuffer;
    OnePointTurn _turn;
};

// The same, while the camera itself stays in its place.
class GestureOnePointFixedCameraPass : public ICameraPass2 {
public:
    GestureOnePointFixedCameraPass(const GestureFrameBuffer& gestures, const Camera& camera, const OnePointTurn& turn,
                                   float minRootSpin, float maxRootSpin)
        : _gestureFrameBuffer(gestures),
          _camera(camera),
          _turn(turn),
          _minRootSpin(minRootSpin),
          _maxRootSpin(maxRootSpin) {}
    void Apply(CameraState& state, float deltaTime) override;

private:
    const GestureFrameBuffer& _gestureFrameBuffer;
    // Gives the point to spin about from its real transform, not from the state being worked out.
    const Camera& _camera;
    OnePointTurn _turn;
    // Handed on to SpinElbow; the other passes here set no limits to the spin.
    float _minRootSpin;
    float _maxRootSpin;
};

class GestureRotationPass : public ICameraPass2 {
public:
    GestureRotationPass(const GestureFrameBuffer& gestures, const Camera& camera, bool rotationByTouchPoint)
        : _gestureFrameBuffer(gestures), _camera(camera), _rotationByTouchPoint(rotationByTouchPoint) {}
    void Apply(CameraState& state, float deltaTime) override;

private:
    const GestureFrameBuffer& _gestureFrameBuffer;
    const Camera& _camera;
    // Without it, or where no ground is found under the centre of the fingers, only the root's
    // spin changes.
    bool _rotationByTouchPoint;
};

class GestureScalePass : public ICameraPass2 {
public:
    GestureScalePass(const GestureFrameBuffer& gestures, const Camera& camera, float minDistance, float maxDistance,
                     bool scaleByTouchPoint, bool ignoreElbowHeight)
        : MinDistance(minDistance),
          MaxDistance(maxDistance),
          _gestureFrameBuffer(gestures),
          _camera(camera),
          _scaleByTouchPoint(scaleByTouchPoint),
          _ignoreElbowHeight(ignoreElbowHeight) {}
    void Apply(CameraState& state, float deltaTime) override;

    // Both ends are read at each pinch, so they may be changed while the pass is in use, but a new
    // range alone moves nothing.
    float MinDistance;
    float MaxDistance;

private:
    const GestureFrameBuffer& _gestureFrameBuffer;
    const Camera& _camera;
    bool _scaleByTouchPoint;
    bool _ignoreElbowHeight;
};

// Reads the same Scale as GestureScalePass, so with both in use one pinch counts twice.
class GestureFOVPass : public ICameraPass2 {
public:
    GestureFOVPass(const GestureFrameBuffer& gestures, float minFOV, float maxFOV)
        : _gestureFrameBuffer(gestures), _minFOV(minFOV), _maxFOV(maxFOV) {}
    void Apply(CameraState& state, float deltaTime) override;

private:
    const GestureFrameBuffer& _gestureFrameBuffer;
    float _minFOV;
    float _maxFOV;
};

// If asked to, spins about the ground under the place of the press, not under the moving cursor.
class MouseRightClickRootSpinPass : public ICameraPass2 {
public:
    MouseRightClickRootSpinPass(const Camera& camera, const MouseRightClickFrameBuffer& buffer, float sensitivity,
                                bool rotationByTouchPoint)
        : _camera(camera),
          _mouseRightClickFrameBuffer(buffer),
          _sensitivity(sensitivity),
          _rotationByTouchPoint(rotationByTouchPoint) {}
    void Apply(CameraState& state, float deltaTime) override;

private:
    const Camera& _camera;
    // EndFrame does not clear this one; its pointer lasts for as long as the button is held.
    const MouseRightClickFrameBuffer& _mouseRightClickFrameBuffer;
    float _sensitivity;
    bool _rotationByTouchPoint;
};

class MouseRightClickElbowTiltPass : public ICameraPass2 {
public:
    MouseRightClickElbowTiltPass(const MouseRightClickFrameBuffer& buffer, float sensitivityTilt)
        : _mouseRightClickFrameBuffer(buffer), _sensitivityTilt(sensitivityTilt) {}
    void Apply(CameraState& state, float deltaTime) override;

private:
    const MouseRightClickFrameBuffer& _mouseRightClickFrameBuffer;
    float _sensitivityTilt;
};

// Ends a glide as soon as a finger touches the ground.
class GestureStopPass : public ICameraPass2 {
public:
    explicit GestureStopPass(const GestureFrameBuffer& gestures) : _gestureFrameBuffer(gestures) {}
    void Apply(CameraState& state, float) override {
        // Not Pan, which can be empty while a finger rests.
        if (_gestureFrameBuffer.IsTouched) state.RootVelocity = {};
    }

private:
    const GestureFrameBuffer& _gestureFrameBuffer;
};

class VelocityRootMovePass : public ICameraPass2 {
public:
    static const std::shared_ptr<VelocityRootMovePass> Default;
    void Apply(CameraState& state, float deltaTime) override { state.RootPosition += state.RootVelocity * deltaTime; }
};

// Loses a share of the speed in each second, and some camera distances per second on top, so that a glide ends.
class VelocityDampPass : public ICameraPass2 {
public:
    VelocityDampPass(float drag, float friction) : _drag(drag), _friction(friction) {}
    static const std::shared_ptr<VelocityDampPass> Default;
    void Apply(CameraState& state, float deltaTime) override;

private:
    // From 0 to 1, the share lost in a second; above 1 the power in Apply has no real result for a
    // part of a second.
    float _drag;
    float _friction;
};

}
