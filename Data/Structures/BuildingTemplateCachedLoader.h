#pragma once

#include "Base/Geometry/CoordForms.h"
#include "Base/Records/StructureModel.h"
#include "Base/Types/LevelKeys.h"
#include "Data/Structures/Fwd.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Object.h"

namespace Nimb::Data {

// What a building looks like at a level.
struct BuildingTemplate {
    UChunk2 Size;
    StructureModel Structure;
};

// Reads each building once.
class BuildingTemplateCachedLoader : public Object {
public:
    BuildingTemplateCachedLoader(const BuildingTable& buildingTable, StructureRepo& structureRepo)
        : _buildingTable(buildingTable), _structureRepo(structureRepo) {}

    // Null for a level that has no template.
    const BuildingTemplate* TryLoad(const BuildingLevelKey& levelKey);

private:
    const BuildingTable& _buildingTable;
    StructureRepo& _structureRepo;
    Dictionary<BuildingLevelKey, BuildingTemplate> _templates;
};

}
