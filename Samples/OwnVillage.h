#pragma once

#include <functional>

#include "Engine/Injection/Fwd.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Samples {

// Starts the player's own game, and goes on as soon as he is in his village.
void BeginInOwnVillage(std::function<void(Engine::Container& game)> enter);
// Not before the news of the day, which nobody reads here.
void BeginAfterNews(std::function<Engine::Task<>(Engine::Container& game)> enter);

}
