#pragma once

#include <vector>

#include "Features/BuildingCatalog/BuildingItem.h"
#include "Game/Rules/Construction/BuildingUnlockConditionSummaryRepo.h"

namespace Nimb::Game {

namespace BuildingCatalogEntries {

// All buildings of a type, in their order in the catalog.
std::vector<BuildingItem> ListBuildings(const BuildingUnlockFlagTable& unlocks, const BuildingTable& buildings,
                                        BuildingType type);
// What the player can build comes first, then what he is nearest to. Throws an InvalidOperationException for none.
BuildingItem ChooseFirst(const std::vector<BuildingItem>& items, BuildingUnlockConditionSummaryRepo& summaries);
// The player's blueprints up to the first one whose blocks are not known yet.
std::vector<BuildingItem> GetFilledBlueprintInfoRecords(BlueprintItemSortType sortType,
                                                        BlueprintItemRecordRepo& blueprints,
                                                        const Network::StructureModelRecordRepo& structures);

}

}
