/*
 * Gathers the categories that the magazine shows at a given time into one sorted list, and finds
 * the level at which a preset one unlocks.
 */
#include "Features/BlueprintCatalog/Magazine/CategoryData.h"

#include <algorithm>

#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Tables/Interface/ManagedFeatureTable.h"

namespace Nimb::Game {

std::vector<CategoryData> ListCategories(const BlueprintMagazineCategoryTable& presets,
                                         const CustomMagazineCategoryListRecord& customs, UtcTime now) {
    std::vector<CategoryData> categories;
    for (const BlueprintMagazineCategoryInfo& row : presets) {
        // Points into the table, so presets must outlive the list. A row without FromTo has no
        // time limit.
        if (!row.FromTo || row.FromTo->Contains(now)) categories.push_back({.PresetInfo = &row});
    }
    for (const CustomMagazineCategoryInfoRecord& record : customs) {
        // Looks at the end alone, so one that has yet to start is listed too.
        if (record.EndDateMilliSec > now) categories.push_back({.CustomInfo = record});
    }
    // Stable, so on a tie the presets, pushed first, stay ahead: preset 10, server 10, server 5
    // becomes server 5, preset 10, server 10.
    std::ranges::stable_sort(categories, {}, &CategoryData::SortBy);
    return categories;
}

std::optional<Level> FindUnlockLevel(const BlueprintMagazineCategoryKey& category, const ManagedFeatureTable& features,
                                     const ContentsUnlockFlagTable& unlocks, Level highestLevel) {
    const auto feature = std::ranges::find_if(features, [&](const ManagedFeatureInfo& row) {
        return std::ranges::find(row.Parameter, category.ToString()) != row.Parameter.end();
    });
    if (feature == features.end()) return {};
    // Takes the first fitting row in the order of the table, which need not be the one with the
    // lowest level.
    const auto unlock = std::ranges::find_if(unlocks, [&](const ContentsUnlockFlagInfo& row) {
        return row.UnlockingManagedFeatureKey == feature->Key && row.Level <= highestLevel;
    });
    return unlock == unlocks.end() ? std::nullopt : std::optional(unlock->Level);
}

}
