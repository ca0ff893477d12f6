#pragma once

#include <span>

#include "Base/Records/BuildingBlueprint.h"

namespace Nimb::Game {

// How many times the player takes up another kind of block, or more than so many of one kind.
int CountSubstepInStep(std::span<const Base::BlockNode> step, int maxBlockPerSubstep);

// In both, the structure holds the blocks that stand already, under the keys by which the blueprint names them.
int CountFinishedSteps(const Base::BuildingBlueprint& blueprint, const Base::StructureModel& built);
// What is left for the player's own hands.
int CountLeftSubsteps(const Base::BuildingBlueprint& blueprint, const Base::StructureModel& built,
                      int maxBlockPerSubstep);

}
