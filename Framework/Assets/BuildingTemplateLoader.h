#pragma once

#include "Base/Types/LevelKeys.h"
#include "Framework/Assets/TypedAssetBundles.h"

namespace Nimb::Framework {

// Buildings that are shown as one object instead of blocks.
class BuildingTemplateLoader : public Object {
public:
    BuildingTemplateLoader(const BuildingTemplateAssetBundle& assetBundle, const BuildingTable& buildingTable)
        : _assetBundle(assetBundle), _buildingTable(buildingTable) {}

    // A conspicuous one in place of what is missing.
    SceneObject& Load(const std::string& templateName) const { return _assetBundle.Load(templateName, "S99_Error"); }
    // Null for a building that consists of blocks.
    SceneObject* TryLoad(const BuildingLevelKey& buildingLevelKey) const;

private:
    const BuildingTemplateAssetBundle& _assetBundle;
    const BuildingTable& _buildingTable;
};

class AttractionBuildingPreviewTemplateLoader : public Object {
public:
    AttractionBuildingPreviewTemplateLoader(const BuildingTemplateLoader& buildingTemplateLoader,
                                            const AttractionBuildingTable& attractionBuildingTable)
        : _buildingTemplateLoader(buildingTemplateLoader), _attractionBuildingTable(attractionBuildingTable) {}

    // Null for a building without a preview.
    SceneObject* TryLoad(const BuildingKey& buildingKey) const;

private:
    const BuildingTemplateLoader& _buildingTemplateLoader;
    const AttractionBuildingTable& _attractionBuildingTable;
};

}
