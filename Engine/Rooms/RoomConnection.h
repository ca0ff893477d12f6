#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Rooms/Fwd.h"

namespace Nimb::Engine {

// A client as the server sees it.
class RoomConnection : public Object {
public:
    // The client of a host, which shares the process with the server.
    static constexpr int Local = 0;

    explicit RoomConnection(int id) : _id(id) {}

    int Id() const { return _id; }
    // It hears of objects and messages to all only from then on.
    bool IsReady() const { return _isReady; }
    NetworkObject* Player() const { return _player.Get(); }

private:
    friend class RoomServer;

    int _id;
    bool _isReady = false, _wantsToHear = false;
    // Nothing that still comes from it counts.
    bool _isLeaving = false;
    Handle<NetworkObject> _player;
};

}
