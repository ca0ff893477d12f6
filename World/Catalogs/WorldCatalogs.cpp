#include "World/Catalogs/WorldCatalogs.h"

#include <algorithm>

#include "Base/Geometry/Adjacent8SiteGroup.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<BuildingMaterialReplacementCatalog> registeredBuildingMaterialReplacementCatalog;
const RegisterSettings<SkyBoxCatalog> registeredSkyBoxCatalog;
const RegisterSettings<TrainRailCatalog> registeredTrainRailCatalog;
const RegisterSettings<PrimitiveMeshCatalog> registeredPrimitiveMeshCatalog;
const RegisterSettings<VillageExploreAssetCatalog> registeredVillageExploreAssetCatalog;
const RegisterSettings<VillageRoamingObjectCatalog> registeredVillageRoamingObjectCatalog;
const RegisterSettings<Adjacent8SiteGroup> registeredAdjacent8SiteGroup;
}

Material* BuildingMaterialReplacementCatalog::Replace(Material* material) const {
    for (const MaterialReplacement& rule : _replacements) {
        if (material && material->Name == rule.OriginalMaterial->Name) material = rule.ReplaceMaterial.Get();
    }
    return material;
}

void BuildingMaterialReplacementCatalog::MaterialReplacement::Describe(Record<MaterialReplacement>& record) {
    record.Field<&MaterialReplacement::OriginalMaterial>();
    record.Field<&MaterialReplacement::ReplaceMaterial>();
}
void BuildingMaterialReplacementCatalog::Describe(Record<BuildingMaterialReplacementCatalog>& record) {
    record.Field("Replacements", &BuildingMaterialReplacementCatalog::_replacements);
}

SceneObject& SkyBoxCatalog::operator[](std::string_view name) const {
    const auto found = std::ranges::find_if(SkyBoxes, [&](const auto& skyBox) { return skyBox->Name == name; });
    if (found == SkyBoxes.end()) throw InvalidOperationException("There is no sky " + std::string(name));
    return **found;
}
void SkyBoxCatalog::Describe(Record<SkyBoxCatalog>& record) { record.Field<&SkyBoxCatalog::SkyBoxes>(); }

void TrainRail::Describe(Record<TrainRail>& record) {
    record.Field<&TrainRail::OffsetPointA>();
    record.Field<&TrainRail::OffsetPointB>();
}
void TrainRailCatalog::Describe(Record<TrainRailCatalog>& record) { record.Field<&TrainRailCatalog::TrainRails>(); }

void PrimitiveMeshCatalog::Describe(Record<PrimitiveMeshCatalog>& record) {
    record.Field<&PrimitiveMeshCatalog::Quad>();
    record.Field<&PrimitiveMeshCatalog::Cube>();
}

void VillageExploreAssetCatalog::Describe(Record<VillageExploreAssetCatalog>& record) {
    record.Field<&VillageExploreAssetCatalog::MyVillageEffect>();
    record.Field<&VillageExploreAssetCatalog::MyVillageSkinMesh>();
    record.Field<&VillageExploreAssetCatalog::OtherVillageSkinMesh>();
    record.Field<&VillageExploreAssetCatalog::MyVillageSkinMaterial>();
    record.Field<&VillageExploreAssetCatalog::OtherVillageSkinMaterial>();
    record.Field<&VillageExploreAssetCatalog::OutlineMaterial>();
    record.Field<&VillageExploreAssetCatalog::NightLightMaterial>();
}

void VillageRoamingObjectCatalog::Describe(Record<VillageRoamingObjectCatalog>& record) {
    record.Field<&VillageRoamingObjectCatalog::SelectSitePropRoot>();
}

}
