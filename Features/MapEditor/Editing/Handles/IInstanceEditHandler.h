#pragma once

#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Game {

// One way in which the player changes the chosen thing by dragging.
struct IInstanceEditHandler {
    virtual ~IInstanceEditHandler() = default;
    virtual void OnSelectInstance(PlayMapInstanceEdited& instance) = 0;
    virtual void UnSelectInstance() = 0;
    // Whether the drag was meant for it. If not, it moves the camera.
    virtual bool OnDragStarted(Vector2) { return false; }
    virtual void OnDrag(Vector2, Vector2) {}
    virtual void OnDragCompleted() {}
    // In every frame while it has the thing.
    virtual void UpdateHandles() {}
    // As it was when it was new.
    virtual void InitInstance() {}
};

}
