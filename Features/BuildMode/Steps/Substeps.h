#pragma once

#include <span>

#include "Base/Geometry/BlockPlacement.h"

namespace Nimb::Game {

// How many times the player takes up another kind of block, or more than so many of one kind.
int CountSubstepInStep(std::span<const Base::BlockNode> step, int maxBlockPerSubstep);

}
