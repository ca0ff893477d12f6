/*
 * Places accumulated experience within the levels of the table. The range of a level is given in
 * accumulated experience too, so ratios and amounts are found by subtracting its start.
 */
#include "Game/Rules/Time/VeskMasterExpCalculator.h"

#include "Data/Tables/SeasonPass/VeskMasterLevelTable.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"

namespace Nimb::Game {

std::pair<VeskMasterExp, VeskMasterExp> VeskMasterExpCalculator::GetCurrentLevelExpInfo(Level level) const {
    return _levels.GetExpRange(level);
}

float VeskMasterExpCalculator::GetExpRatio01(Level level, VeskMasterExp exp) const {
    const auto [from, to] = _levels.GetExpRange(level);
    // For a level from 100 to 300, 150 gives 50 / 200 = 0.25. Nothing is clamped: 350 gives 1.25.
    return static_cast<float>((exp - from).GetValue()) / static_cast<float>((to - from).GetValue());
}

float VeskMasterExpCalculator::GetCurrentExpRatio01(Level level) const {
    return GetExpRatio01(level, _rewards.VeskMasterAccumulatedExp);
}

VeskMasterExp VeskMasterExpCalculator::GetCurrentExpOfLevel(Level level) const {
    const auto [from, to] = _levels.GetExpRange(level);
    // For a level from 100 to 300 that the player has passed, this is 300 - 100 = 200, however
    // much was won since.
    return (level < _user.VeskMasterLevel ? to : _rewards.VeskMasterAccumulatedExp) - from;
}

Level VeskMasterExpCalculator::GetLevelFromExp(VeskMasterExp exp) const { return _levels.GetLevelFromExp(exp); }
Level VeskMasterExpCalculator::GetMaxLevel() const { return _levels.GetMaxLevel(); }

}
