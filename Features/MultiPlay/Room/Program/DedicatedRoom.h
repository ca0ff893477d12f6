#pragma once

#include <functional>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"

namespace Nimb::Data {
struct MultiPlaySettings;
}
namespace Nimb::Network {
struct IDedicatedApi;
class MetadataProvider;
}

namespace Nimb::Game {

// A room in a program of its own. It asks the game server who may come in, tells it who has gone, and closes when its
// time is over, when nobody is left or when the game server is gone.
class DedicatedRoom : public Object, public IRoomDoor, public ITickable {
public:
    using Interfaces = Types<IRoomDoor, ITickable>;

    DedicatedRoom(Network::IDedicatedApi& api, Network::MetadataProvider& headers, MultiPlayManager& room,
                  MultiPlayEventBus& eventBus, const MultiPlaySettings& settings);

    // Players may come from now on. False when the game server does not want the room.
    Task<bool> OpenAsync();
    // All players have been sent away.
    bool IsClosed() const { return _isClosed; }

    Task<bool> AdmitAsync(LoginMessage login) override;
    void Leave(const Mid& player) override;
    void Tick() override;

private:
    // The game server hears of everything in its order. False when it refuses or does not answer.
    Task<bool> TellAsync(std::function<Task<bool>()> call);
    Task<> PingAsync();
    void WarnOfEnd();
    Task<> CloseAsync();

    Network::IDedicatedApi& _api;
    Network::MetadataProvider& _headers;
    MultiPlayManager& _room;
    // In seconds.
    const double _longestTime, _warningTime;
    const double _start;
    Task<> _lastCall;
    double _nextPing = 0;
    int _missedPings = 0;
    double _lastPlayerTime = 0;
    int _maxPlayerCount = 0;
    bool _isWarned = false;
    bool _isClosing = false;
    bool _isClosed = false;
    Subscription _counting;
};

}
