#pragma once

#include <memory>

#include "Engine/Core/Observable.h"
#include "Engine/Core/Shapes.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

// Into the world, through the block that the player drags, and through his finger. A thumb would cover the block, which
// therefore hangs above it, but whoever has a mouse aims with that.
struct DragRays {
    Ray Block, Finger;
};

// What a block follows. The stream ends with the finger, but not when the drag is cancelled.
using RayStream = std::shared_ptr<Subject<DragRays>>;

// What the player does with the buttons around the selected group.
struct EditWheelWidgetEventBus : Object {
    Event<const RayStream&> StartMove;
    // A new block that finds no place yet.
    Event<const RayStream&> StartDragOut;
    Event<> CancelMove;
    // In quarter turns.
    Event<int> ConfirmRotate;
    Event<> ConfirmRemove;
    Event<> OnCancel;
};

}
