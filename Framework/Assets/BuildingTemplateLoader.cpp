/*
 * Reads a template's name from the building's table row and loads it. An empty name gives null
 * before the bundle is asked, since Load would put the error template there.
 */
#include "Framework/Assets/BuildingTemplateLoader.h"

#include "Data/Tables/Buildings/BuildingTable.h"

namespace Nimb::Framework {

SceneObject* BuildingTemplateLoader::TryLoad(const BuildingLevelKey& buildingLevelKey) const {
    const std::string& name = _buildingTable[buildingLevelKey].BuildingAssetTemplate;
    return name.empty() ? nullptr : &Load(name);
}

SceneObject* AttractionBuildingPreviewTemplateLoader::TryLoad(const BuildingKey& buildingKey) const {
    const std::string& name = _attractionBuildingTable[buildingKey].BuildingPreviewTemplate;
    return name.empty() ? nullptr : &_buildingTemplateLoader.Load(name);
}

}
