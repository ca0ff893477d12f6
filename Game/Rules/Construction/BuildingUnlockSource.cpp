/*
 * Offers the parts of an unlock summary to views, each under its own plug. The constructor ties
 * each plug to a function that reads a copy of the summary.
 */
#include "Game/Rules/Construction/BuildingUnlockSource.h"

#include "Engine/Core/Vector.h"

namespace Nimb::Game {

BuildingUnlockSource::BuildingUnlockSource(const SourceOption_BuildingUnlockSummary& option) {
    // Copied so that the functions below do not depend on the option, which may be gone when they
    // run.
    const BuildingUnlockConditionSummary summary = option.Summary;
    Give<BuildingUnlockStatePlugDef>([summary] { return static_cast<int>(summary.State); });
    Give<BuildingUnlockLevelConditionPlugDef>([summary] { return summary.UnlockLevel; });
    Give<BuildingCountLimitRatioPlugDef>([summary] {
        // With 3 standing and no limit the views get 3 and 999. Only the plug below tells that
        // apart from a real limit of 999.
        constexpr int unlimited = 999;
        return Vector2Int{summary.CurrentCount, summary.MaxCount.value_or(unlimited)};
    });
    Give<BuildingCountLimitExistPlugDef>([summary] { return summary.MaxCount.has_value(); });
}

namespace {

const Framework::RegisterPlugs<BuildingUnlockStatePlugDef, BuildingUnlockLevelConditionPlugDef,
                               BuildingCountLimitRatioPlugDef, BuildingCountLimitExistPlugDef>
    registeredBuildingUnlockPlugs;

}

}
