#pragma once

#include <optional>
#include <vector>

#include "Base/Records/PlayCondition.h"
#include "Base/Types/LevelKeys.h"
#include "Features/Restoration/Fwd.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Data {
struct PlayerHomeLevelInfo;
}

namespace Nimb::Game {

struct PlayConditionAndProgress {
    PlayCondition Condition;
    PlayConditionProgress Progress;
};

// What is still to do comes first.
struct ConditionAndProgressComparer {
    bool operator()(const PlayConditionAndProgress& left, const PlayConditionAndProgress& right) const {
        return !left.Progress.IsFulfilled() && right.Progress.IsFulfilled();
    }
};

// How far the home is on its way to the next level.
class EarthRestoreCenterStateProvider : public Object {
public:
    EarthRestoreCenterStateProvider(const PlayerHomeLevelTable& homeLevels, const GeneralSettings& generalSettings,
                                    const IAccountConditionChecker& conditionChecker, const UserRecord& user,
                                    const CleanRobotRecordSet& cleanRobots)
        : _homeLevels(homeLevels),
          _generalSettings(generalSettings),
          _conditionChecker(conditionChecker),
          _user(user),
          _cleanRobots(cleanRobots) {}

    Base::Level Level() const;
    const PlayerHomeLevelInfo& CurrentLevelInfo() const;
    bool IsMaxLevel() const;

    // The conditions of the user come before those of collecting.
    std::vector<PlayConditionAndProgress> GetConditionAndProgresses() const;
    bool IsAllComplete() const;
    // 1 where there is nothing to do.
    float ProgressesRate() const;

    bool IsEnoughCleanRobot() const;
    bool IsPossibleLevelUp() const { return IsAllComplete() && IsEnoughCleanRobot(); }
    // When the work on the home ends. Nothing while there is none.
    std::optional<UtcTime> TryGetLevelUpState() const;

private:
    const PlayerHomeLevelTable& _homeLevels;
    const GeneralSettings& _generalSettings;
    const IAccountConditionChecker& _conditionChecker;
    const UserRecord& _user;
    const CleanRobotRecordSet& _cleanRobots;
};

}
