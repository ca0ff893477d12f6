/*
 * Lists buildings by the level or creator grade that unlocks them, with one pass over the unlock
 * table per call. One pair of methods returns what exactly one step brings, the other everything
 * up to and including that step. Only the level variant also reports buildings whose limit has
 * grown.
 */
#include "Game/Rules/Construction/UnlockBuildingChecker.h"

#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"

namespace Nimb::Game {

namespace {

// Keeps the order of the table, as it goes through it once and appends.
template <class Matches>
std::vector<BuildingKey> SelectBuildings(const BuildingUnlockFlagTable& unlocks, Matches matches) {
    std::vector<BuildingKey> buildings;
    for (const BuildingUnlockFlagInfo& unlock : unlocks) {
        if (matches(unlock)) buildings.push_back(unlock.BuildingKey);
    }
    return buildings;
}

// The step that the building needs, if it needs any.
std::optional<int> NeededGrade(const BuildingUnlockFlagInfo& unlock) {
    if (!unlock.UnlockCondition || unlock.UnlockCondition->Key != PlayEventType::OwnedCreatorGrade) return {};
    return unlock.UnlockCondition->NeedValueAsInt();
}

// Needs a limit at both levels: going from 2 to 3 counts, but going from a limit to none does not.
bool IsLimitRaised(const BuildingUnlockFlagInfo& unlock, Level level) {
    const auto before = unlock.GetMaxBuildAmount(level.Prev());
    const auto now = unlock.GetMaxBuildAmount(level);
    return before && now && *before < *now;
}

}

std::vector<UnlockBuildingChecker::UnlockedBuilding> UnlockBuildingChecker::GetUnlockBuildings(Level userLevel) const {
    std::vector<UnlockedBuilding> buildings;
    for (const BuildingUnlockFlagInfo& unlock : _unlocks) {
        // A building without a level never equals the user's level, so it can only get in through
        // a raised limit. One that is new is marked so even if its limit rises too, and it is
        // listed once.
        const bool isNew = unlock.Level == userLevel;
        if (isNew || IsLimitRaised(unlock, userLevel)) buildings.push_back({unlock.BuildingKey, isNew});
    }
    return buildings;
}

std::vector<BuildingKey> UnlockBuildingChecker::GetAllBuildingsByLevel(Level userLevel) const {
    return SelectBuildings(_unlocks, [&](const auto& unlock) { return unlock.Level && *unlock.Level <= userLevel; });
}

std::vector<BuildingKey> UnlockBuildingChecker::GetUnlockBuildings(const CreatorGradeInfo& grade) const {
    // An empty optional equals no index, so buildings that need no grade drop out.
    return SelectBuildings(_unlocks, [&](const auto& unlock) { return NeededGrade(unlock) == grade.Index; });
}

std::vector<BuildingKey> UnlockBuildingChecker::GetAllBuildingsByCreatorGrade(const CreatorGradeInfo& grade) const {
    return SelectBuildings(_unlocks, [&](const auto& unlock) {
        const std::optional<int> needed = NeededGrade(unlock);
        // The emptiness test is needed here: an empty optional compares as less than any number,
        // so without it buildings that need no grade would get in.
        return needed && *needed <= grade.Index;
    });
}

}
