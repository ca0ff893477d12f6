#pragma once

#include <optional>

#include "Base/Geometry/CameraState.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Game {

// Where the camera stands before anybody moves it.
struct CameraArmInitialState {
    std::optional<XZ> RootPosition;

    std::string ToString() const;
};

// The rig that the world is seen through: a root on the ground that turns, an elbow above it that tilts, and the camera
// at its end.
class CameraArm : public Component {
public:
    // The nodes below the object, with the camera at their end.
    static CameraArm& Create(SceneObject& owner, Camera& camera);

    Camera& ExposeCamera() const { return *_camera; }
    Transform& ExposeRoot() const { return *_root; }
    // The camera is gone.
    bool IsDisposed() const { return !_camera; }

    XZ RootPosition() const;
    // From 0 to 360.
    float RootSpin() const;
    XZ RootVelocity() const { return _rootVelocity; }
    float ElbowHeight() const;
    float ElbowTilt() const { return _elbowTilt; }
    float CameraDistance() const;
    Vector2 CameraOffset() const;
    float Aspect() const;
    // As it is meant for wide screens.
    float FieldOfView() const;
    Base::ClipPlanes ClipPlanes() const;
    // The offset in parts of the view.
    Vector2 ViewportOffset() const;

    void SetRootPosition(const XZ& value);
    void SetRootSpin(float degrees);
    void SetRootVelocity(const XZ& value) { _rootVelocity = value; }
    void SetElbowHeight(float value);
    void SetElbowTilt(float degrees);
    void SetCameraDistance(float value);
    void SetCameraOffset(Vector2 value);
    void SetFieldOfView(float degrees);
    void SetClipPlanes(const Base::ClipPlanes& value);
    // What the camera's field of view was widened from, so that no state takes over the widened one.
    void SetUnwidenedFieldOfView(float degrees);

    CameraState CaptureState() const;

    void Construct(Optional<CameraArmInitialState> initialState);
    static void Describe(ComponentRecord<CameraArm>& record);

private:
    Handle<Transform> _root;
    Handle<Transform> _elbow;
    Handle<Camera> _camera;
    XZ _rootVelocity;
    float _elbowTilt = 0;
    float _unwidenedFieldOfView = 0;
    float _widenedFieldOfView = 0;
};

namespace CameraArmUtils {

// Nothing happens to an arm without a camera. The aspect is the screen's own.
void Commit(CameraArm& arm, const CameraState& state);
// Only what matters of the change.
void Commit(CameraArm& arm, const CameraChange& change);
// From the camera's local space to the world.
Vector3 TransformVector(const CameraArm& arm, Vector3 vector);

}

}
