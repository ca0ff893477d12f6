/*
 * Joins a building's size with the structure its level names, and keeps the pair under the level
 * key.
 */
#include "Data/Structures/BuildingTemplateCachedLoader.h"

#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Buildings/BuildingTable.h"

namespace Nimb::Data {

const BuildingTemplate* BuildingTemplateCachedLoader::TryLoad(const BuildingLevelKey& levelKey) {
    if (const BuildingTemplate* known = _templates.Find(levelKey)) return known;
    const std::optional<std::string>& filename = _buildingTable[levelKey].BuildingTemplate;
    // This result is not kept, so the next call looks in the table again.
    if (!filename) return nullptr;
    const StructureModel& structure = _structureRepo.LoadBuildingTemplate(*filename);
    return &_templates.Add(levelKey, {_buildingTable[levelKey.BuildingKey].Size(), structure});
}

}
