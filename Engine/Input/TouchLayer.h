#pragma once

#include <optional>

#include "Engine/Input/TouchManager.h"

namespace Nimb::Engine {

// A part of what lies under the fingers. The manager offers each press to its layers from front to back; the first that
// is hit keeps it until the finger lifts. A layer joins the others when it awakes: behind them, but in front of the
// world.
class TouchLayer : public Component {
public:
    void OnAwake() override;
    void OnDestroy() override;

    // Gives the object that was hit, if there is one.
    virtual bool IsHit(Vector2 position, Handle<SceneObject>& target) = 0;
    // What its objects are seen through. Null when they lie directly on the screen.
    virtual Camera* EventCamera() const { return nullptr; }
};

// Takes every press, so that nothing behind it is touched.
class FullScreenTouchLayer : public TouchLayer {
public:
    bool IsHit(Vector2, Handle<SceneObject>&) override { return true; }
};

// What raycasters find: the interface. Without a press on it, objects get no pointer events.
class InterfaceTouchLayer : public TouchLayer {
public:
    bool IsHit(Vector2 position, Handle<SceneObject>& target) override;
};

// The world behind the interface, seen by the camera of the same object. Takes every press; who hears of it looks for
// himself what lies there.
class WorldTouchLayer : public TouchLayer {
public:
    bool IsHit(Vector2, Handle<SceneObject>&) override { return true; }
    Camera* EventCamera() const override;
    // Where the height is 0. None when the sky lies below the position.
    std::optional<Vector3> GroundPoint(Vector2 position) const;
};

}
