#pragma once

#include <string>

#include "Engine/Injection/Container.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// Says that something is still being made.
void AlertNotYetImplemented(Container& container);

// What another feature offers. Null when that does not exist yet, which the player is told.
template <class Opener>
Opener* FindOrAlert(const Optional<Container>& container) {
    if (!container) return nullptr;
    Opener* found = container->TryResolve<Opener>();
    if (!found) AlertNotYetImplemented(*container);
    return found;
}

bool ScreenExists(const std::string& address);

}
