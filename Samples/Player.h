#pragma once

#include "Engine/Injection/Fwd.h"

namespace Nimb::Samples {

// Binds a player with some belongings, the game's tables with a few rows, and a figure to dress.
void BindPlayer(Engine::Container& container);

}
