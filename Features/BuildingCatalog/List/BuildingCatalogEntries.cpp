/*
 * Builds the entry lists of the catalog and picks the one to start with. Buildings come from the
 * unlock table, sorted by the building table, and blueprints come from the player's records, cut
 * off where block data ends. The functions keep no state, so a caller asks again when the data
 * changes.
 */
#include "Features/BuildingCatalog/List/BuildingCatalogEntries.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Engine/Core/Errors.h"
#include "Game/Rules/Blueprints/BlueprintItemRecordRepo.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

namespace BuildingCatalogEntries {

namespace {

// The lowest rank wins in ChooseFirst, so Buildable (0) goes before LockedByLevel (2).
int RankOf(BuildingUnlockState state) {
    switch (state) {
        using enum BuildingUnlockState;
        case LockedByCreatorGrade: return -1;
        case Buildable: return 0;
        case LockedByPerkPipoCompleted: return 1;
        case LockedByLevel: return 2;
        case LockedByPerkPipo: return 3;
        case Locked: return 4;
        case CanNotBuildMore: return 5;
    }
    return -1;
}

}

std::vector<BuildingItem> ListBuildings(const BuildingUnlockFlagTable& unlocks, const BuildingTable& buildings,
                                        BuildingType type) {
    std::vector<BuildingItem> items;
    for (const BuildingKey& key : unlocks[type]) items.push_back({key, {}});
    // Stable, so buildings with the same SortBy keep their order from the unlock table.
    std::ranges::stable_sort(items, {}, [&](const BuildingItem& item) { return buildings[item.BuildingKey].SortBy; });
    return items;
}

BuildingItem ChooseFirst(const std::vector<BuildingItem>& items, BuildingUnlockConditionSummaryRepo& summaries) {
    // Among equal ranks the earliest entry wins: ranks 2, 0, 4, 0 give the second.
    const auto first = std::ranges::min_element(
        items, {}, [&](const BuildingItem& item) { return RankOf(summaries[item.BuildingKey].State); });
    if (first == items.end()) throw InvalidOperationException("There are no buildings of that type.");
    return *first;
}

std::vector<BuildingItem> GetFilledBlueprintInfoRecords(BlueprintItemSortType sortType,
                                                        BlueprintItemRecordRepo& blueprints,
                                                        const Network::StructureModelRecordRepo& structures) {
    std::vector<BuildingItem> items;
    for (const auto& record : blueprints.GetSortedBlueprintItemRecordList(sortType)) {
        // Stops instead of skipping, so that the result is an unbroken beginning of the sorted
        // records and its size tells where loading must go on. With structures for records 1, 2
        // and 4, two entries are returned.
        if (!structures.TryGetStructure(record->Guid)) break;
        items.push_back({record->BuildingKey, record->ItemGuid});
    }
    return items;
}

}

}
