/*
 * Declares a factory that hides from its callers where the input for camera passes comes from. It
 * is bound to one camera and one pair of frame buffers when it is built, and its methods are
 * const, so making a pass leaves the factory unchanged.
 */
#pragma once

#include "World/Camera/Input/GesturePasses.h"

namespace Nimb::Game {

// Makes the passes that follow the player's hands, for the camera of one scene.
class CameraPassFactory : public Object {
public:
    // Takes references and keeps them, so the camera and both buffers have to outlive the factory.
    CameraPassFactory(const Camera& camera, const GestureFrameBuffer& gestureFrameBuffer,
                      const MouseRightClickFrameBuffer& mouseRightClickFrameBuffer)
        : _camera(camera),
          _gestureFrameBuffer(gestureFrameBuffer),
          _mouseRightClickFrameBuffer(mouseRightClickFrameBuffer) {}

    // Passes come back as shared pointers; the factory keeps none of them.
    std::shared_ptr<GestureVelocityFeedPass> GestureVelocityFeed(float maxSpeed) const;
    std::shared_ptr<GestureRootMovePass> GestureRootMove() const;
    std::shared_ptr<GestureStopPass> GestureStop() const;
    std::shared_ptr<GestureOnePointRotationPass> GestureOnePointRotation(const OnePointTurn& turn) const;
    std::shared_ptr<GestureOnePointFixedCameraPass> GestureOnePointFixedCamera(const OnePointTurn& turn,
                                                                               float minRootSpin,
                                                                               float maxRootSpin) const;
    std::shared_ptr<GestureRotationPass> GestureRotation(bool rotationByTouchPoint) const;
    std::shared_ptr<GestureScalePass> GestureScale(float minDistance, float maxDistance, bool scaleByTouchPoint,
                                                   bool ignoreElbowHeight) const;
    std::shared_ptr<GestureFOVPass> GestureFOV(float minFOV, float maxFOV) const;
    std::shared_ptr<MouseRightClickRootSpinPass> MouseRightClickRootSpin(bool rotationByTouchPoint) const;
    std::shared_ptr<MouseRightClickElbowTiltPass> MouseRightClickElbowTilt() const;

private:
    const Camera& _camera;
    // Const, as the factory only hands it on; filling it with input is done elsewhere.
    const GestureFrameBuffer& _gestureFrameBuffer;
    const MouseRightClickFrameBuffer& _mouseRightClickFrameBuffer;
};

}
