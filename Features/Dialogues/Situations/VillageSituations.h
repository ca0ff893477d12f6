#pragma once

#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Object.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Game {

// Buildings of the player's village that its people have something to say about.
class VillageSituations : public Object {
public:
    VillageSituations(const BuildingUnlockFlagTable& unlockTable, const SegmentRecordSet& segments,
                      const ShopProductionRecord& production, const ShopBuildingTable& shopTable)
        : _unlockTable(unlockTable), _segments(segments), _production(production), _shopTable(shopTable) {}

    // Shops and special buildings that do not work yet, of those that come first.
    std::vector<BuildingKey> MissingBuildings() const;
    std::vector<BuildingKey> ExistingBuildings() const;
    // Shops at work without staff, and with no place left.
    std::vector<BuildingKey> EmptyShops() const { return SelectShops(Staff::None); }
    std::vector<BuildingKey> FullShops() const { return SelectShops(Staff::Complete); }

private:
    bool IsRunning(const BuildingKey& key) const;
    enum class Staff { None, Complete };
    std::vector<BuildingKey> SelectShops(Staff staff) const;

    const BuildingUnlockFlagTable& _unlockTable;
    const SegmentRecordSet& _segments;
    const ShopProductionRecord& _production;
    const ShopBuildingTable& _shopTable;
};

}
