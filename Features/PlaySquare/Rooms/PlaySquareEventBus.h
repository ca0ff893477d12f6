#pragma once

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Core/Event.h"
#include "Features/PlaySquare/Fwd.h"

namespace Nimb::Game {

// What one screen of the square finds out, and the others have to know.
struct PlaySquareEventBus {
    Event<PlayMapGuid> OnNotifyNotExistPlayMap;
    // What is known of the rooms around it is new.
    Event<PlayRoomGuid> OnNotifyCannotEnterRoom;
};

}
