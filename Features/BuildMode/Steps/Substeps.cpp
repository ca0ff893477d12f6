/*
 * Counts the steps of a blueprint that are done and the substeps still left for the player.
 * CountLeftSubsteps starts at the step that CountFinishedSteps finds and adds up
 * CountSubstepInStep over those without AutoPlay.
 */
#include "Features/BuildMode/Steps/Substeps.h"

#include <algorithm>
#include <unordered_set>

namespace Nimb::Game {

using namespace Base;

int CountSubstepInStep(std::span<const BlockNode> step, int maxBlockPerSubstep) {
    int count = 0, blocks = 0;
    for (std::size_t i = 0; i < step.size(); ++i) {
        // Only neighbours are compared, so the order matters: kinds A, B, A give three substeps,
        // and five of one kind with at most 2 give 2 + 2 + 1, also three.
        const bool isNew = i == 0 || step[i].BlockKey != step[i - 1].BlockKey || blocks >= maxBlockPerSubstep;
        count += isNew;
        blocks = isNew ? 1 : blocks + 1;
    }
    return count;
}

int CountFinishedSteps(const BuildingBlueprint& blueprint, const StructureModel& built) {
    const std::unordered_set<BlockNode> standing(built.begin(), built.end());
    const auto stands = [&](const BlockNode& block) { return standing.contains(block); };
    // An empty step counts as finished, and finished steps behind an open one do not count.
    const auto isOpen = [&](const BuildingBlueprint::Step& step) { return !std::ranges::all_of(step, stands); };
    return static_cast<int>(std::ranges::find_if(blueprint, isOpen) - blueprint.begin());
}

int CountLeftSubsteps(const BuildingBlueprint& blueprint, const StructureModel& built, int maxBlockPerSubstep) {
    const auto stands = [&](const BlockNode& block) { return std::ranges::find(built, block) != built.end(); };
    const int current = CountFinishedSteps(blueprint, built);
    int count = 0;
    for (int i = current; i < blueprint.Count(); ++i) {
        if (blueprint[i].AutoPlay) continue;
        std::vector<BlockNode> left = blueprint[i].BlockNodes;
        // Later steps count in full, even if some of their blocks stand already.
        if (i == current) std::erase_if(left, stands);
        count += CountSubstepInStep(left, maxBlockPerSubstep);
    }
    return count;
}

}
