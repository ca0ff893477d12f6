#pragma once

#include <optional>
#include <vector>

#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Model/Records/Blueprints/CustomMagazineCategoryRecords.h"

namespace Nimb::Game {

// A category of the magazine: one that the game has, or one that the server has made up.
struct CategoryData {
    // Null for one of the server.
    const BlueprintMagazineCategoryInfo* PresetInfo = nullptr;
    std::optional<CustomMagazineCategoryInfoRecord> CustomInfo;

    int SortBy() const { return PresetInfo ? PresetInfo->SortBy : CustomInfo->SortOrder; }
};

// All whose time is not over, in their order. Of two with the same place, that of the game comes first.
std::vector<CategoryData> ListCategories(const BlueprintMagazineCategoryTable& presets,
                                         const CustomMagazineCategoryListRecord& customs, UtcTime now);

// The level at which a category of the game is on offer, unless it is beyond the highest one.
std::optional<Level> FindUnlockLevel(const BlueprintMagazineCategoryKey& category, const ManagedFeatureTable& features,
                                     const ContentsUnlockFlagTable& unlocks, Level highestLevel);

}
