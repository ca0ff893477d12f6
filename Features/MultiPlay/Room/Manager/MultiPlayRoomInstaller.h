#pragma once

#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

// What else has to be bound wherever a map is played, from the module that has it:
//     const RegisterPlayMapPart rules([](Container& container) { ... });
struct RegisterPlayMapPart {
    explicit RegisterPlayMapPart(void (*install)(Container& container));
};

namespace MultiPlayRoomInstaller {

// What outlasts each room. Games have it in their main scene.
void InstallProcess(Container& container);
// One room, on the players' devices and in the room's own program. The templates, the map's input and the id of whoever
// runs the process come from elsewhere.
void InstallRoom(Container& container);
// The map that is played in it, with its rules. The data, the blocks' looks and BlockCustomColliderLoader come from
// elsewhere.
void InstallPlayMap(Container& container);

}

}
