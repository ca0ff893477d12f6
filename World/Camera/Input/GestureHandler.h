#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Input/TransformGestures.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Game {

// Writes down what the fingers on the world do.
class GestureHandler : public Component {
public:
    Handle<Engine::PanGesture> PanGesture;
    Handle<Engine::RotateGesture> RotateGesture;
    Handle<Engine::PinchGesture> PinchGesture;

    // With the gestures beside it.
    static GestureHandler& Create(SceneObject& owner);

    void OnAwake() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override { _hooks.Dispose(); }
    static void Describe(ComponentRecord<GestureHandler>& record);

private:
    void HandlePan() const;
    void HandleRotate() const;
    void HandlePinch() const;
    void CancelAll() const;

    GestureFrameBuffer* _gestureFrameBuffer = nullptr;
    CameraArmConfig* _cameraArmConfig = nullptr;
    Subscriptions _hooks;
};

namespace GestureUtils {

// Throws an ArgumentOutOfRangeException for what is no state.
bool IsGestureOn(GestureState state);

}

}
