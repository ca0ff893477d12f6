#pragma once

#include <memory>

#include "Server/Fwd.h"

namespace Nimb::Server {

// Listens for the game's rpcs on this machine, whatever their names are.
class GameService {
public:
    // Port 0 takes the favourite, or any free one. Throws an IoException when the port is taken.
    GameService(int port, int favorite, GameCalls& calls, FaultTable& faults);
    ~GameService();

    int Port() const;

private:
    struct State;
    // Null when the port is taken.
    static std::unique_ptr<State> Listen(int port, GameCalls& calls, FaultTable& faults);

    std::unique_ptr<State> _state;
};

}
