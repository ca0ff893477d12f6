/*
 * Registers a number of small catalogs and tells the reader which fields they have. Most are plain
 * data. Two also answer questions: one passes a material through its replacement rules, the other
 * finds a sky by name.
 */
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
// The type comes from Base, but it is registered here together with the catalogs.
const RegisterSettings<Adjacent8SiteGroup> registeredAdjacent8SiteGroup;
}

// The order of the rules counts. With paint to wood before wood to gold, paint ends as gold; the
// other way round it would end as wood.
Material* BuildingMaterialReplacementCatalog::Replace(Material* material) const {
    for (const MaterialReplacement& rule : _replacements) {
        // Names are compared, not pointers, so another material of the same name is replaced as
        // well. Null passes through, also when a rule before gave it.
        if (material && material->Name == rule.OriginalMaterial->Name) material = rule.ReplaceMaterial.Get();
    }
    return material;
}

void BuildingMaterialReplacementCatalog::MaterialReplacement::Describe(Record<MaterialReplacement>& record) {
    using Self = MaterialReplacement;
    record.Fields<&Self::OriginalMaterial, &Self::ReplaceMaterial>();
}
void BuildingMaterialReplacementCatalog::Describe(Record<BuildingMaterialReplacementCatalog>& record) {
    // The name is written out because the member is private and has an underscore that the stored
    // key lacks.
    record.Field("Replacements", &BuildingMaterialReplacementCatalog::_replacements);
}

SceneObject& SkyBoxCatalog::operator[](std::string_view name) const {
    // Names must match exactly, and the first of several equal ones wins.
    const auto found = std::ranges::find_if(SkyBoxes, [&](const auto& skyBox) { return skyBox->Name == name; });
    if (found == SkyBoxes.end()) throw InvalidOperationException("There is no sky " + std::string(name));
    return **found;
}
void SkyBoxCatalog::Describe(Record<SkyBoxCatalog>& record) { record.Fields<&SkyBoxCatalog::SkyBoxes>(); }

void TrainRail::Describe(Record<TrainRail>& record) {
    using Self = TrainRail;
    record.Fields<&Self::OffsetPointA, &Self::OffsetPointB>();
}
void TrainRailCatalog::Describe(Record<TrainRailCatalog>& record) { record.Fields<&TrainRailCatalog::TrainRails>(); }

void PrimitiveMeshCatalog::Describe(Record<PrimitiveMeshCatalog>& record) {
    using Self = PrimitiveMeshCatalog;
    record.Fields<&Self::Quad, &Self::Cube>();
}

void VillageExploreAssetCatalog::Describe(Record<VillageExploreAssetCatalog>& record) {
    using Self = VillageExploreAssetCatalog;
    record.Fields<&Self::MyVillageEffect, &Self::MyVillageSkinMesh, &Self::OtherVillageSkinMesh,
                  &Self::MyVillageSkinMaterial, &Self::OtherVillageSkinMaterial, &Self::OutlineMaterial,
                  &Self::NightLightMaterial>();
}

void VillageRoamingObjectCatalog::Describe(Record<VillageRoamingObjectCatalog>& record) {
    record.Fields<&VillageRoamingObjectCatalog::SelectSitePropRoot>();
}

}
