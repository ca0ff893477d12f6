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
    void Listen(int port);

    struct State;
    std::unique_ptr<State> _state;
};

}
