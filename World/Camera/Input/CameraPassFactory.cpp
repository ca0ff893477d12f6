/*
 * Builds the passes that turn gestures and right-button drags into camera movement. The factory
 * supplies the shared sources, namely the scene's camera and the two frame buffers, while callers
 * give only limits and switches. Each call makes a new pass, so keep the returned pointer if the
 * same one is needed again.
 */
#include "World/Camera/Input/CameraPassFactory.h"

namespace Nimb::Game {

namespace {

// Degrees for each pixel.
constexpr float spinSensitivity = 0.8f;
// Lower than the spin: 100 pixels make 30 degrees of tilt but 80 of spin.
constexpr float tiltSensitivity = 0.3f;

}

std::shared_ptr<GestureVelocityFeedPass> CameraPassFactory::GestureVelocityFeed(float maxSpeed) const {
    return std::make_shared<GestureVelocityFeedPass>(_gestureFrameBuffer, maxSpeed);
}
std::shared_ptr<GestureRootMovePass> CameraPassFactory::GestureRootMove() const {
    return std::make_shared<GestureRootMovePass>(_gestureFrameBuffer);
}
std::shared_ptr<GestureStopPass> CameraPassFactory::GestureStop() const {
    return std::make_shared<GestureStopPass>(_gestureFrameBuffer);
}
std::shared_ptr<GestureOnePointRotationPass> CameraPassFactory::GestureOnePointRotation(
    const OnePointTurn& turn) const {
    return std::make_shared<GestureOnePointRotationPass>(_gestureFrameBuffer, turn);
}
std::shared_ptr<GestureOnePointFixedCameraPass> CameraPassFactory::GestureOnePointFixedCamera(const OnePointTurn& turn,
                                                                                              float minRootSpin,
                                                                                              float maxRootSpin) const {
    // Unlike the plain one-point rotation, this one also needs the camera and a range for the
    // root's spin.
    return std::make_shared<GestureOnePointFixedCameraPass>(_gestureFrameBuffer, _camera, turn, minRootSpin,
                                                            maxRootSpin);
}
std::shared_ptr<GestureRotationPass> CameraPassFactory::GestureRotation(bool rotationByTouchPoint) const {
    return std::make_shared<GestureRotationPass>(_gestureFrameBuffer, _camera, rotationByTouchPoint);
}
std::shared_ptr<GestureScalePass> CameraPassFactory::GestureScale(float minDistance, float maxDistance,
                                                                  bool scaleByTouchPoint,
                                                                  bool ignoreElbowHeight) const {
    // The two distances are both floats and the two switches both bools, so the compiler would not
    // notice a swap; keep the order the same here, in the header and in the pass.
    return std::make_shared<GestureScalePass>(_gestureFrameBuffer, _camera, minDistance, maxDistance, scaleByTouchPoint,
                                              ignoreElbowHeight);
}
std::shared_ptr<GestureFOVPass> CameraPassFactory::GestureFOV(float minFOV, float maxFOV) const {
    // Works from the gestures and the limits alone, without the camera.
    return std::make_shared<GestureFOVPass>(_gestureFrameBuffer, minFOV, maxFOV);
}
std::shared_ptr<MouseRightClickRootSpinPass> CameraPassFactory::MouseRightClickRootSpin(
    bool rotationByTouchPoint) const {
    // The camera comes before the buffer here, the reverse of the gesture passes above. The
    // sensitivity is fixed in this file, so callers cannot choose it.
    return std::make_shared<MouseRightClickRootSpinPass>(_camera, _mouseRightClickFrameBuffer, spinSensitivity,
                                                         rotationByTouchPoint);
}
std::shared_ptr<MouseRightClickElbowTiltPass> CameraPassFactory::MouseRightClickElbowTilt() const {
    // Reads the same buffer as the spin pass, so one drag can feed both.
    return std::make_shared<MouseRightClickElbowTiltPass>(_mouseRightClickFrameBuffer, tiltSensitivity);
}

}
