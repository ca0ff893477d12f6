#pragma once

#include "Engine/Input/Raycaster.h"

namespace Nimb::Engine {

enum class PointerButton { Left, Right, Middle };

// What an event of the interface is about.
struct EventData : Object {};

// One finger, or the mouse. It lives as long as its press. Handlers may change its targets at any time; the events that
// follow go to the new ones.
struct PointerEventData : EventData {
    int PointerId = 0;
    PointerButton Button = PointerButton::Left;
    // In pixels, (0, 0) being the lower left corner of the screen.
    Vector2 Position;
    Vector2 Delta;
    Vector2 PressPosition;
    // Of the wheel, in notches.
    Vector2 ScrollDelta;

    RaycastResult CurrentRaycast;
    RaycastResult PressRaycast;
    // Gets the release, and the click when the finger is lifted over it. Null once another object took over the drag.
    Handle<SceneObject> PressTarget;
    Handle<SceneObject> DragTarget;
    bool IsDragging = false;
    // Without it the first movement is a drag. To be cleared while a drag is only possible.
    bool UseDragThreshold = true;

    // Null without a press, or when the pressed object lies directly on the screen.
    Camera* PressCamera() const { return PressRaycast.Source ? PressRaycast.Source->EventCamera() : nullptr; }
};

}
