/*
 * Holds handles to the gestures of one scene object, so that others can reach them in one place.
 */
#pragma once

#include "Engine/Input/PressGestures.h"
#include "Engine/Input/TransformGestures.h"
#include "World/Taps/Fwd.h"

namespace Nimb::Game {

// What fingers do on the world.
class GestureProvider : public Component {
public:
    // Members bear the names of their types, hence the Engine:: before each type.
    Handle<Engine::TapGesture> TapGesture;
    Handle<Engine::PanGesture> PanGesture;
    Handle<Engine::LongPressGesture> LongPressGesture;
    Handle<Engine::PressGesture> PressGesture;
    Handle<Engine::ReleaseGesture> ReleaseGesture;

    // With the gestures beside it.
    static GestureProvider& Create(SceneObject& owner);
    static void Describe(ComponentRecord<GestureProvider>& record);
};

}
