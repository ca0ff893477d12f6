#pragma once

#include "Server/Fwd.h"

namespace Nimb::Server::RoomCalls {

// Whether a room's program calls, and not a player's game.
bool IsFromRoom(const IncomingCall& call);
// Nobody but the room itself knows its secret.
OutgoingAnswer Answer(const IncomingCall& call, RunningRooms& rooms, PlayerStore& players);

}
