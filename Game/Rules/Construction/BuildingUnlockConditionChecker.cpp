/*
 * Works out why a building can or cannot be built at the moment. Summarize first compares the
 * number standing with the limit for the user's level, and only if there is room does it gather
 * the progress of the unlock condition and let StateOf pick a state. StateOf tests one obstacle
 * after another and reports the first it meets, so the order of its tests is the order of
 * precedence.
 */
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"

#include "Base/Types/Value.h"
#include "Data/Preferences/NewMarks.h"
#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {

// Conditions of other buildings count for nothing.
bool HasCondition(BuildingType type) { return type == BuildingType::Special || type == BuildingType::Attraction; }

// Expects a special building or an attraction, since progress is gathered for no other type. A
// target below 1 gives the plain Locked state, whatever the type.
BuildingUnlockState UnfulfilledState(BuildingType type, const PlayConditionProgress& progress) {
    if (progress.Target < 1) return BuildingUnlockState::Locked;
    return type == BuildingType::Special ? BuildingUnlockState::LockedByPerkPipo
                                         : BuildingUnlockState::LockedByCreatorGrade;
}

}

FeatureType FeatureOf(BuildingType type) {
    switch (type) {
        case BuildingType::Special: return FeatureType::BuildSpecial;
        case BuildingType::Residence: return FeatureType::BuildResidence;
        case BuildingType::Shop: return FeatureType::BuildShop;
        case BuildingType::Attraction: return FeatureType::BuildAttraction;
        default: ThrowOutOfRange("BuildingType", static_cast<int>(type));
    }
}

BuildableCount CalculateBuildableCount(const SegmentRecordSet& segments, const BuildingUnlockFlagTable& unlocks,
                                       const BuildingKey& building, Level playerLevel) {
    // The limit depends on the level, so the same building can be full at one level and have room
    // at the next.
    return {segments.CountBuildingKey(building), unlocks.CurrentMax(building, playerLevel)};
}

BuildableCount BuildingUnlockConditionChecker::CountOf(const BuildingKey& building) const {
    return CalculateBuildableCount(_segments, _unlocks, building, _user.Level);
}

Level BuildingUnlockConditionChecker::GetUnlockLevel(const BuildingKey& building) const {
    return _unlocks[building].Level.value_or(Level::Zero);
}

BuildingUnlockConditionSummary BuildingUnlockConditionChecker::Summarize(const BuildingKey& building) const {
    const BuildingType type = BuildingKeyUtils::GetBuildingType(building);
    // Called only for its exception: a type that is no building fails here, before the table is
    // read. StateOf would be too late, as it is not reached once the limit is met.
    FeatureOf(type);
    const BuildingUnlockFlagInfo& unlock = _unlocks[building];
    const BuildableCount count = CountOf(building);
    BuildingUnlockConditionSummary summary{.UnlockLevel = GetUnlockLevel(building),
                                           .CurrentCount = count.Current,
                                           .MaxCount = count.Max,
                                           .UnlockCondition = unlock.UnlockCondition};
    // A reached limit outranks every lock. The early return leaves the lock reason, the required
    // happiness and the progress empty, while level, counts and condition are already filled.
    if (!count.CanBuildMore()) {
        summary.State = BuildingUnlockState::CanNotBuildMore;
        return summary;
    }
    // Only passed on for display: StateOf does not test happiness, so a lack of it does not change
    // the state.
    if (type == BuildingType::Shop) summary.RequiredHappiness = unlock.HappinessPoint;
    if (HasCondition(type) && unlock.UnlockCondition) {
        summary.UnlockConditionProgress = _conditions.GetProgress(*unlock.UnlockCondition);
    }
    std::tie(summary.State, summary.LockReason) = StateOf(building, type, summary.UnlockConditionProgress);
    return summary;
}

BuildingUnlockConditionChecker::State BuildingUnlockConditionChecker::StateOf(
    const BuildingKey& building, BuildingType type, const std::optional<PlayConditionProgress>& progress) const {
    if (_featureLock.IsLocked(FeatureOf(type))) return {BuildingUnlockState::Locked, {}};
    // Comes before the condition: a user of level 5 sees LockedByLevel for a building of level 7,
    // even if its condition is unfulfilled too.
    if (_user.Level < GetUnlockLevel(building))
        return {BuildingUnlockState::LockedByLevel, BuildingLockReason::HomeLevel};
    // No progress means that there is no condition that counts, so the building passes.
    if (progress && !progress->IsFulfilled()) {
        return {UnfulfilledState(type, *progress), BuildingLockReason::UnlockCondition};
    }
    // Reached only when nothing else is in the way. The building stays locked as long as the
    // registry holds its green dot.
    if (_redDots.Contains(building, DotFlagType::GreenDot)) {
        return {BuildingUnlockState::LockedByPerkPipoCompleted, BuildingLockReason::UnlockCondition};
    }
    return {BuildingUnlockState::Buildable, {}};
}

}
