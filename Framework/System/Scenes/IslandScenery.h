#pragma once

#include "Engine/Objects/Fwd.h"

namespace Nimb::Framework {

// A small island under a wide sky: what players see while the game gets ready. Drawn with the art that the program
// brings.
void AddIslandScenery(Engine::Transform& root);

}
