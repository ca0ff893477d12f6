/*
 * Joins the building tables and level tables of all four kinds behind one look-up by key. The
 * building type is worked out from the key and turned into an array index, which picks the table;
 * that table then does the look-up and deals with keys it does not have. Only pointers are stored,
 * so the tables must outlive this object.
 */
#pragma once

#include <array>

#include "Data/Tables/Buildings/BuildingLevelTables.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Engine/Core/FunctionRef.h"

namespace Nimb::Data {

// Finds any building in the table of its kind. Keys of no kind are an Exception.
class BuildingTable {
public:
    // Both lists must follow the order of BuildingTypeUtils::ToArrayIndex. The compiler does not
    // notice swapped entries, because those of a list all become pointers to the same base.
    BuildingTable(const SpecialBuildingTable& special, const ResidenceBuildingTable& residences,
                  const ShopBuildingTable& shops, const AttractionBuildingTable& attractions,
                  const SpecialBuildingLevelTable& specialLevels, const ResidenceLevelTable& residenceLevels,
                  const ShopLevelTable& shopLevels, const AttractionLevelTable& attractionLevels)
        : _buildingTables{&special, &residences, &shops, &attractions},
          _levelTables{&specialLevels, &residenceLevels, &shopLevels, &attractionLevels} {}

    const BuildingInfo& operator[](const BuildingKey& key) const { return GetBuildingSubTable(TypeOf(key))[key]; }
    const BuildingLevelInfo& operator[](const BuildingLevelKey& key) const { return LevelsOf(key.BuildingKey)[key]; }
    const IBuildingTableBase& GetBuildingSubTable(BuildingType type) const { return *In(_buildingTables, type); }
    const IBuildingLevelTable& GetLevelSubTable(BuildingType type) const { return *In(_levelTables, type); }

    // One kind after the other.
    std::vector<const BuildingInfo*> Iterate() const;
    // Null when there is none.
    const BuildingLevelInfo* FirstOrDefault(FunctionRef<bool(const BuildingLevelInfo&)> predicate) const;

    BuildingLevelList GetLevelList(const BuildingKey& key) const { return LevelsOf(key).GetLevelList(key); }
    Level GetMaxLevel(const BuildingKey& key) const { return LevelsOf(key).GetMaxLevel(key); }
    // Levels above the highest count as well. A missing building has 1 as its highest level.
    bool IsMaxLevel(const BuildingLevelKey& key) const { return key.Level >= GetMaxLevel(key.BuildingKey); }

private:
    // One place for each type. A place without an initializer would be null, so a new type needs a
    // table in both lists.
    template <class Table>
    using Tables = std::array<const Table*, BuildingTypeUtils::All.size()>;

    static BuildingType TypeOf(const BuildingKey& key) { return BuildingKeyUtils::GetBuildingType(key); }
    const IBuildingLevelTable& LevelsOf(const BuildingKey& key) const { return GetLevelSubTable(TypeOf(key)); }
    template <class Table>
    static const Table* In(const Tables<Table>& tables, BuildingType type) {
        // An index beyond the array throws a std::out_of_range.
        return tables.at(static_cast<std::size_t>(BuildingTypeUtils::ToArrayIndex(type)));
    }

    Tables<IBuildingTableBase> _buildingTables;
    Tables<IBuildingLevelTable> _levelTables;
};

}
