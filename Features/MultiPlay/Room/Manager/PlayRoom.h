#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

// The room that the player is in, for all who neither know nor care whether there is one.
class PlayRoom : public Object, public IPlayRoom {
public:
    using Interfaces = Types<IPlayRoom>;

    void Enter(MultiPlayManager& room) { _room = room; }
    void Leave(const MultiPlayManager& room) {
        if (_room == &room) _room = nullptr;
    }

    bool IsConnected() const override;
    double Time() const override;
    void Send(std::shared_ptr<BaseNetworkMessage> message) override;
    void HidePlayers(bool hidden) override;

private:
    Handle<MultiPlayManager> _room;
};

}
