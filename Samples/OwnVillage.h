#pragma once

#include <functional>

#include "Engine/Injection/Fwd.h"

namespace Nimb::Samples {

// Starts the player's own game, and goes on as soon as he is in his village.
void BeginInOwnVillage(std::function<void(Engine::Container& game)> enter);

}
