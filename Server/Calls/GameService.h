#pragma once

#include <memory>

#include "Server/Fwd.h"

namespace Nimb::Server {

// Listens for the game's rpcs on this machine, whatever their names are.
class GameService {
public:
    // Port 0 takes a free one. Throws an IoException when the port is taken.
    GameService(int port, GameCalls& calls, FaultTable& faults);
    ~GameService();

    int Port() const;

private:
    struct State;
    std::unique_ptr<State> _state;
};

}
