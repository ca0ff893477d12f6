/*
 * Describes whether a building is on offer, as one state with the figures behind it. The checker
 * fills a summary from the records and tables at the time of the call, and the predicates of the
 * summary group the states for callers. The count rule stands apart from the checker so that the
 * construction check can apply the same one.
 */
#pragma once

#include <optional>

#include "Base/Records/PlayCondition.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/FeatureType.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// BuildingUnlockSource hands these to views as plain integers, so inserting or reordering entries
// changes the numbers that the views receive.
enum class BuildingUnlockState {
    Locked,
    LockedByLevel,
    LockedByPerkPipo,
    // Everything is there, but the player has yet to look at it.
    LockedByPerkPipoCompleted,
    Buildable,
    // Reported ahead of any lock, and not itself counted as one by IsLocked().
    CanNotBuildMore,
    LockedByCreatorGrade,
};

enum class BuildingLockReason { HomeLevel, HappinessPoint, UnlockCondition };

// Whether a building is on offer, and what it takes.
struct BuildingUnlockConditionSummary {
    BuildingUnlockState State = BuildingUnlockState::Buildable;
    // Set along with the level and condition states. Stays empty when the building is buildable,
    // when its feature is locked and when the limit is reached.
    std::optional<BuildingLockReason> LockReason;
    Level UnlockLevel;
    int CurrentCount = 0;
    // Nothing where there is no limit.
    std::optional<int> MaxCount;
    // Of shops.
    std::optional<HappinessPoint> RequiredHappiness;
    // Copied from the table for any type of building, even where it has no influence on the state.
    std::optional<PlayCondition> UnlockCondition;
    // Only for special buildings and attractions that have a condition, and only while more can be
    // built.
    std::optional<PlayConditionProgress> UnlockConditionProgress;

    // Reaching the limit is not a lock, so this is false for both Buildable and CanNotBuildMore.
    bool IsLocked() const { return State != BuildingUnlockState::Buildable && !CanNotBuildMore(); }
    bool IsLockedByLevel() const { return State == BuildingUnlockState::LockedByLevel; }
    // Holds for a locked feature, and for an unfulfilled condition whose target is below 1.
    // LockReason tells them apart: it is empty for the feature.
    bool IsLockedByRequirement() const { return State == BuildingUnlockState::Locked; }
    bool CanNotBuildMore() const { return State == BuildingUnlockState::CanNotBuildMore; }
    // Covers both stages: the condition still open, and fulfilled but not yet looked at. Ask
    // IsLockedByPerkPipoCompleted() to tell them apart.
    bool IsLockedByPerkPipo() const {
        return State == BuildingUnlockState::LockedByPerkPipo || IsLockedByPerkPipoCompleted();
    }
    bool IsLockedByPerkPipoCompleted() const { return State == BuildingUnlockState::LockedByPerkPipoCompleted; }
    bool IsLockedByCreatorGrade() const { return State == BuildingUnlockState::LockedByCreatorGrade; }
};

// How many of a building stand, and how many may.
struct BuildableCount {
    int Current = 0;
    std::optional<int> Max;

    // Without a limit there is always room. With a limit of 3, a count of 2 passes and 3 does not.
    bool CanBuildMore() const { return !Max || Current < *Max; }
};
BuildableCount CalculateBuildableCount(const SegmentRecordSet& segments, const BuildingUnlockFlagTable& unlocks,
                                       const BuildingKey& building, Level playerLevel);

// What lets players build anything of that type.
FeatureType FeatureOf(BuildingType type);

struct IBuildingUnlockConditionChecker {
    virtual ~IBuildingUnlockConditionChecker() = default;
    // Throws an ArgumentOutOfRangeException for what is no building.
    virtual BuildingUnlockConditionSummary Summarize(const BuildingKey& building) const = 0;
    // Looks at the limit alone, so it can be true for a building that is still locked.
    virtual bool CanBuildMore(const BuildingKey& building) const = 0;
    // Zero for a building that needs no level.
    virtual Level GetUnlockLevel(const BuildingKey& building) const = 0;
};

class BuildingUnlockConditionChecker : public Object, public IBuildingUnlockConditionChecker {
public:
    using Interfaces = Types<IBuildingUnlockConditionChecker>;

    BuildingUnlockConditionChecker(const SegmentRecordSet& segments, const BuildingUnlockFlagTable& unlocks,
                                   const UserRecord& user, const Framework::IFeatureLock& featureLock,
                                   const IAccountConditionChecker& conditions,
                                   const BuildingRedDotStateRegistry& redDots)
        : _segments(segments),
          _unlocks(unlocks),
          _user(user),
          _featureLock(featureLock),
          _conditions(conditions),
          _redDots(redDots) {}

    BuildingUnlockConditionSummary Summarize(const BuildingKey& building) const override;
    bool CanBuildMore(const BuildingKey& building) const override { return CountOf(building).CanBuildMore(); }
    Level GetUnlockLevel(const BuildingKey& building) const override;

private:
    using State = std::pair<BuildingUnlockState, std::optional<BuildingLockReason>>;

    BuildableCount CountOf(const BuildingKey& building) const;
    // Takes the progress from Summarize rather than fetching it again, so the state always matches
    // the progress in the summary.
    State StateOf(const BuildingKey& building, BuildingType type,
                  const std::optional<PlayConditionProgress>& progress) const;

    const SegmentRecordSet& _segments;
    const BuildingUnlockFlagTable& _unlocks;
    const UserRecord& _user;
    const Framework::IFeatureLock& _featureLock;
    const IAccountConditionChecker& _conditions;
    const BuildingRedDotStateRegistry& _redDots;
};

}
