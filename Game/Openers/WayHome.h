#pragma once

#include "Engine/Tasks/Task.h"

namespace Nimb::Game {

// For what can only be done at home: brings the player there from anywhere.
struct IWayHome {
    virtual ~IWayHome() = default;
    // Whoever is at home stays where he looks. Ends as cancelled when the player has gone elsewhere meanwhile.
    virtual Engine::Task<> ReturnAsync() = 0;
};

}
