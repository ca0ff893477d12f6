/*
 * Answers questions about the next home level from the user record, the level table and the
 * robots. Nothing is cached, so each answer is worked out at the time of the call.
 */
#include "Features/Restoration/Home/EarthRestoreCenterStateProvider.h"

#include <algorithm>

#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/CleanRobots.h"

namespace Nimb::Game {

Level EarthRestoreCenterStateProvider::Level() const { return _user.Level; }
const PlayerHomeLevelInfo& EarthRestoreCenterStateProvider::CurrentLevelInfo() const { return _homeLevels[Level()]; }

// The lower limit counts: with 30 levels in the table and 25 in the settings, level 25 is already
// the highest.
bool EarthRestoreCenterStateProvider::IsMaxLevel() const {
    return Level() >= std::min(_homeLevels.GetMaxLevel(), _generalSettings.PlayerMaxLevel);
}

std::vector<PlayConditionAndProgress> EarthRestoreCenterStateProvider::GetConditionAndProgresses() const {
    const PlayerHomeLevelInfo& level = CurrentLevelInfo();
    std::vector<PlayConditionAndProgress> conditions;
    for (const auto* list : {&level.UserCondition, &level.CollectingCondition}) {
        for (const PlayCondition& condition : *list) {
            conditions.emplace_back(condition, _conditionChecker.GetProgress(condition));
        }
    }
    return conditions;
}

// The exact comparison holds, because a count divided by itself gives exactly 1.
bool EarthRestoreCenterStateProvider::IsAllComplete() const { return ProgressesRate() == 1; }

// Counts whole conditions only: three of four fulfilled give 0.75, and one that is half done adds
// nothing.
float EarthRestoreCenterStateProvider::ProgressesRate() const {
    const auto conditions = GetConditionAndProgresses();
    if (conditions.empty()) return 1;
    const auto fulfilled =
        std::ranges::count_if(conditions, &PlayConditionProgress::IsFulfilled, &PlayConditionAndProgress::Progress);
    return static_cast<float>(fulfilled) / static_cast<float>(conditions.size());
}

bool EarthRestoreCenterStateProvider::IsEnoughCleanRobot() const { return !_cleanRobots.IsFullWork(); }

// The time may lie in the past, as finished work stays with its robot until the home levels up.
std::optional<UtcTime> EarthRestoreCenterStateProvider::TryGetLevelUpState() const {
    const CleanRobotRecord* robot = _cleanRobots.TryGetCleanRobotWorkInLevelUp();
    return robot ? std::optional(robot->CompleteTime()) : std::nullopt;
}

}
