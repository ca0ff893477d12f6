#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

// What a room is made of. The room and its players may have different ones, as long as both have the same network
// behaviours in the same order.
struct MultiPlayTemplates {
    Handle<SceneObject> Pipo;
    // The one object that keeps what belongs to nobody.
    Handle<SceneObject> RoomObject;
    // On players' devices alone. May be missing.
    Handle<SceneObject> Controller;

    // Without anything to be seen. The room's program needs no more.
    static MultiPlayTemplates Bare();
};

}
