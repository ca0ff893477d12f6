#pragma once

#include <cstdint>
#include <string>

#include "Features/PipoControl/Things/PlayRoom.h"

// What the room tells its players of itself.
namespace Nimb::Game {

// The one who has the menu of the host from now on.
struct ChangeAdminMessage : BaseNetworkMessage {
    std::string TargetMid;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(TargetMid);
    }
};

// How long rooms last, and what is left of this one. In units of 100 nanoseconds.
struct DedicatedServerNoticeTimeLimitApproachingMessage : BaseNetworkMessage {
    std::int64_t CloseRoomTime = 0;
    std::int64_t RemainTime = 0;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(CloseRoomTime, RemainTime);
    }
};

// Bears the id of the player who has to go as its sender's.
struct DedicatedServerKickUser : BaseNetworkMessage {
    std::string TargetMid;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(TargetMid);
    }
};

struct DedicatedServerKickAllUser : BaseNetworkMessage {
    template <class Wire>
    void Exchange(Wire&) {}
};

}
