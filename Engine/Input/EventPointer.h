#pragma once

#include "Engine/Input/PointerHandlers.h"

namespace Nimb::Engine {

// A finger or the mouse on its way over the scene's objects, and what it tells them. Any handler may end it.
class EventPointer {
public:
    EventPointer(int id, Vector2 position);

    void BeginFrame();
    // Also looks at what lies below by now, so it has a use without a movement.
    void MoveTo(Vector2 position, int dragThreshold);
    void Press(EventSystem& system);
    void Release();
    // The press ends without a click.
    void Cancel();
    // Tells the objects below that it is gone.
    void Leave();

    int Id() const { return _data->PointerId; }
    Vector2 Position() const { return _data->Position; }

private:
    void StartData(int id, Vector2 position);
    void LookBelow();
    void Enter(std::vector<Handle<SceneObject>> objects);
    bool StartsDrag(int dragThreshold) const;
    void Drag();
    void EndPress();

    Owned<PointerEventData> _data;
    // From the innermost outwards.
    std::vector<Handle<SceneObject>> _entered;
    Handle<SceneObject> _firstPressTarget;
    Handle<SceneObject> _clickTarget;
    bool _isPressed = false;
    bool _hasMoved = false;
};

}
