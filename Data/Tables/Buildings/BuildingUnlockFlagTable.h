#pragma once

#include <array>

#include "Base/Records/PlayCondition.h"
#include "Base/Types/BuildingType.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// From a level of the player on, so many of the building can stand in the village.
struct MaxBuildRow {
    Base::Level Level;
    int Amount = 0;

    static void Describe(Record<MaxBuildRow>& record);
};

// What it takes for a building to be on offer.
struct BuildingUnlockFlagInfo {
    Base::BuildingKey BuildingKey;
    std::optional<Base::Level> Level;
    std::optional<int> DefaultMaxBuildAmount;
    // The lowest level first.
    std::vector<MaxBuildRow> NewMaxBuild;
    Base::HappinessPoint HappinessPoint;
    std::optional<PlayCondition> UnlockCondition;
    // From the start.
    bool Default = false;

    // Nothing where there is no limit.
    std::optional<int> GetMaxBuildAmount(Base::Level playerLevel) const;
    static void Describe(Record<BuildingUnlockFlagInfo>& record);
};

// The rows of the file. Buildings that were looked up in vain are listed among those of their kind.
class BuildingUnlockFlagTable : public RowList<BuildingUnlockFlagInfo> {
public:
    explicit BuildingUnlockFlagTable(std::vector<BuildingUnlockFlagInfo> rows);

    using RowList::operator[];
    const BuildingUnlockFlagInfo& operator[](const BuildingKey& key) const;
    const std::vector<BuildingKey>& operator[](BuildingType type) const;
    bool Contains(const BuildingKey& key) const { return _dict.Find(key); }
    std::optional<int> CurrentMax(const BuildingKey& key, Level playerLevel) const {
        return (*this)[key].GetMaxBuildAmount(playerLevel);
    }

private:
    void ListByType(const BuildingKey& key) const;

    mutable RowIndex<BuildingKey, BuildingUnlockFlagInfo> _dict;
    mutable std::array<std::vector<BuildingKey>, BuildingTypeUtils::All.size()> _listByBuildingType;
};

}
