/*
 * Works out which buildings of the village suit a situation. Missing and existing buildings come
 * from a walk over the unlock table, checked against the segments; empty and full shops come from
 * the segments, checked against the placed Pipos.
 */
#include "Features/Dialogues/Situations/VillageSituations.h"

#include <algorithm>
#include <limits>

#include "Base/Types/BuildingType.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Village/ShopProductionRecord.h"

namespace Nimb::Game {

namespace {

bool IsTalkedAbout(const BuildingKey& key) { return BuildingKeyUtils::IsShop(key) || BuildingKeyUtils::IsSpecial(key); }

}

// A building without a segment counts as not running, the same as one whose first segment is idle.
bool VillageSituations::IsRunning(const BuildingKey& key) const {
    const auto first = _segments.TryGetFirst(key);
    return first && first->IsRunning();
}

std::vector<BuildingKey> VillageSituations::MissingBuildings() const {
    std::vector<BuildingKey> missing;
    int lowestLevel = std::numeric_limits<int>::max();
    for (const BuildingUnlockFlagInfo& info : _unlockTable) {
        if (!IsTalkedAbout(info.BuildingKey) || IsRunning(info.BuildingKey)) continue;
        const int level = info.Level ? info.Level->GetValue() : std::numeric_limits<int>::max();
        // A lower level discards what was found so far. Levels 5, 3, 3 and none leave the two at
        // 3: the 5 is cleared, and a missing level counts as the highest int, so it wins only when
        // no other level is found.
        if (level < lowestLevel) missing.clear();
        lowestLevel = std::min(lowestLevel, level);
        if (level == lowestLevel) missing.push_back(info.BuildingKey);
    }
    return missing;
}

std::vector<BuildingKey> VillageSituations::ExistingBuildings() const {
    std::vector<BuildingKey> existing;
    for (const BuildingUnlockFlagInfo& info : _unlockTable) {
        if (IsTalkedAbout(info.BuildingKey) && IsRunning(info.BuildingKey)) existing.push_back(info.BuildingKey);
    }
    return existing;
}

std::vector<BuildingKey> VillageSituations::SelectShops(Staff staff) const {
    std::vector<BuildingKey> shops;
    for (const auto& shop : _segments.Shops()) {
        if (!shop->IsRunning()) continue;
        const auto placeCount = static_cast<int>(_shopTable[shop->BuildingKey].PipoSlotPerkCategory.size());
        const int wanted = staff == Staff::None ? 0 : placeCount;
        // A shop with three places is full at 3 and empty at 0.
        if (_production.GetPlacedPipoCount(shop->Guid) == wanted) shops.push_back(shop->BuildingKey);
    }
    return shops;
}

}
