#pragma once

#include "Framework/Pipeline/Sources/RecordSource.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"

namespace Nimb::Game {

// Views that show whether a building is on offer, and what it takes.
struct SourceOption_BuildingUnlockSummary {
    BuildingUnlockConditionSummary Summary;
};
struct BuildingUnlockStatePlugDef : Framework::PlugDef {};
struct BuildingUnlockLevelConditionPlugDef : Framework::PlugDef {};
// How many there are, and how many there may be; 999 without a limit.
struct BuildingCountLimitRatioPlugDef : Framework::PlugDef {};
struct BuildingCountLimitExistPlugDef : Framework::PlugDef {};

class BuildingUnlockSource : public Framework::RecordSource {
public:
    explicit BuildingUnlockSource(const SourceOption_BuildingUnlockSummary& option);
};

}
