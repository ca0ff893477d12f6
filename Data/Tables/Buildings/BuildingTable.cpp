/*
 * Runs through the tables of all kinds in the order in which the constructor lists them. The
 * pointers handed out refer to rows in those tables.
 */
#include "Data/Tables/Buildings/BuildingTable.h"

namespace Nimb::Data {

std::vector<const BuildingInfo*> BuildingTable::Iterate() const {
    std::vector<const BuildingInfo*> all;
    for (const IBuildingTableBase* table : _buildingTables) {
        for (int index = 0; index < table->Count(); ++index) all.push_back(&(*table)[index]);
    }
    return all;
}

const BuildingLevelInfo* BuildingTable::FirstOrDefault(FunctionRef<bool(const BuildingLevelInfo&)> predicate) const {
    for (const IBuildingLevelTable* table : _levelTables) {
        // Levels are visited from the lowest up, so the lowest match of a building wins.
        for (const BuildingLevelList& levels : table->AllLevelList()) {
            for (const BuildingLevelInfo& level : levels) {
                if (predicate(level)) return &level;
            }
        }
    }
    return nullptr;
}

}
