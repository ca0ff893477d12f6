/*
 * Dresses the walkers for whom it was requested and gives each a figure to be drawn. The
 * constructor prepares one render mesh per model, which share a material with the colours in
 * arrays. For each cell, DressWalker draws and stores the looks and gait of a walker, the results
 * are sorted by model, and CreateRenderEntities makes a child entity from each. The requests are
 * removed at the end, so that nobody is dressed twice.
 */
#include "World/StreetLife/Walkers/PipoSpawnSystem.h"

#include <algorithm>

#include "Data/Tables/Pipos/PipoColorTables.h"
#include "Engine/Core/Random.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Rendering/Mesh.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RaycastTargets.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/StreetLife.h"
#include "World/Core/EntityBuilder.h"

namespace Nimb::Game {

PipoSpawnSystem::PipoSpawnSystem(const PipoStreetCatalog& catalog, const PipoStreetSkinColorTable& skinColors,
                                 const PipoStreetHairColorTable& hairColors)
    : _models(catalog.BakeSimpleModelIndexPicker(Allocator::Persistent)) {
    const StreetSimplePipoModelRepo models = catalog.BakeSimpleModels();
    // Without a material there are no render meshes either. ForceSpawn then creates nothing, but
    // still clears the requests.
    if (!models.Material) return;
    // With both ends at 1, everyone gets a speed of exactly 1.
    const Vector2 speed = catalog.StreetAnimation ? catalog.StreetAnimation->SpeedMinMax : Vector2{1, 1};
    std::tie(_material, _config) =
        CreateStreetPipoMaterialAndSpawnConfig(models, skinColors, hairColors, speed, catalog.OffsetRange);
    // The render meshes refer to the material, so it has to be in its member by now and stay there
    // as long as they are used.
    for (const Handle<Mesh>& mesh : models.Meshes) _renderMeshes.push_back({.Mesh = mesh, .Material = _material.get()});
}

std::pair<Owned<Material>, PipoSpawnConfig> PipoSpawnSystem::CreateStreetPipoMaterialAndSpawnConfig(
    const StreetSimplePipoModelRepo& models, const PipoStreetSkinColorTable& skinColors,
    const PipoStreetHairColorTable& hairColors, Vector2 speedMinMax, Vector2 routeMinMax) {
    namespace Ids = ShaderPropertyIds;
    const PipoColorArrays skin = skinColors.CreateColorVec4Arrays(), hair = hairColors.CreateColorVec4Arrays();
    // The colours are written to a copy, so that the catalog's material stays as it is.
    auto material = MakeOwned<Engine::Material>(*models.Material);
    material->SetVectorArray(Ids::SkinAmbientArray, skin.Luminance);
    material->SetVectorArray(Ids::SkinDiffuseArray, skin.Diffuse);
    material->SetVectorArray(Ids::HairAmbientArray, hair.Luminance);
    material->SetVectorArray(Ids::HairDiffuseArray, hair.Diffuse);
    // The counts are taken from the arrays, so that the colour indices drawn later stay within
    // them: 5 colours allow 0 to 4.
    return {std::move(material), PipoSpawnConfig{speedMinMax, routeMinMax, static_cast<int>(skin.Luminance.size()),
                                                 static_cast<int>(hair.Luminance.size())}};
}

void PipoSpawnSystem::OnCreate() {
    _requests = Query(With<const PipoSpawnRequestComponent, const CellCoordShared, PedestrianComponent,
                           PedestrianAppearanceComponent>());
}

void PipoSpawnSystem::OnUpdate() {
    if (_requests.IsEmpty()) return;
    for (const auto& [index, request] : Entities().GetAllShared<PipoSpawnRequestComponent>()) {
        ForceSpawn(request.CellCoord);
    }
}

NativeArray<Entity> PipoSpawnSystem::ForceSpawn(const FCell2& cell, Allocator allocator) {
    // The filter is put on a copy of the query, so that _requests goes on to cover all cells.
    EntityQuery inCell = _requests;
    const NativeArray<Entity> walkers = inCell.FilterBy(PipoSpawnRequestComponent{cell}).ToEntities();
    NativeArray<Entity> created(_renderMeshes.empty() ? 0 : walkers.Length(), allocator);
    // A new seed for each call. The product may overflow, which for unsigned numbers only wraps
    // around.
    const auto seed = static_cast<std::uint32_t>(Random::Range(0, INT32_MAX)) * 9967;
    std::vector<PipoSpawnResult> results;
    for (int i = 0; i < created.Length(); ++i) {
        // For the first three walkers the left side is 1123, 1434 and 1745. They differ, and still
        // do after the same seed is mixed in, so no two walkers of a call share a seed.
        results.push_back(DressWalker(walkers[i], (static_cast<std::uint32_t>(i) * 311 + 1123) ^ seed));
    }
    // Brings equal models together: 2, 0, 2, 1 becomes 0, 1, 2, 2. From here on the figures follow
    // the order of the results and no longer that of the walkers, and so does the returned array.
    std::ranges::stable_sort(results, {}, &PipoSpawnResult::Model);
    CreateRenderEntities(cell, results, created.Span());
    // Uses the list from above, so that all walkers of the cell lose the request, even if none got
    // a figure.
    Entities().RemoveComponent<PipoSpawnRequestComponent>(walkers.Span());
    return created;
}

PipoSpawnSystem::PipoSpawnResult PipoSpawnSystem::DressWalker(Entity walker, std::uint32_t seed) const {
    const PipoSpawnProperty property(_config, seed);
    const int model = _models.Pick(property.ModelPick);
    // The old offset is a factor for the new one: -1 and a drawn 2.5 give -2.5. Its sign later
    // decides which way the walker turns at crossings. A second run would multiply again.
    auto& gait = Entities().EditComponent<PedestrianComponent>(walker);
    // So far it says on which side they walk.
    gait = {gait.Offset * property.Offset, property.Speed};
    Entities().SetComponent(
        walker, PedestrianAppearanceComponent(property.DressIndex, property.SkinIndex, property.HairIndex, model));
    return {walker, model, property};
}

// Those of one model stand together.
void PipoSpawnSystem::CreateRenderEntities(const FCell2& cell, std::span<const PipoSpawnResult> results,
                                           std::span<Entity> created) const {
    // The results and the created entities must be equal in number, as they are matched by index
    // below.
    if (results.empty()) return;
    const auto* archetype = Entities()
                                .CreateArchetype<CellCoordShared, RenderMember, RenderMesh, MaterialProperty,
                                                 LocalToParent, LocalToWorld, Parent, RaycastTargetComponent,
                                                 Collider3DComponent, PipoProgressComponent, DestroyWithoutParent>();
    // These values are the same for the whole cell, and are set once before cloning. The span says
    // how many clones are made.
    BuildEntity(Entities(), archetype)
        .SetCellCoordShared(cell)
        .Set(RaycastTargetComponent::CreateStreetPipo())
        .Set(Collider3DComponent{{}, {1.5f, 4, 1.5f}})
        .InstantiateAndDestroyOriginal(created);
    for (std::size_t i = 0; i < created.size(); ++i) {
        const PipoSpawnProperty& property = results[i].Property;
        // The model serves as index into the render meshes, so the picker and the meshes have to
        // come from the same catalog. The figure joins its walker's group at the Detailed level,
        // which VillagerFactory takes away again from the simple figure of a villager.
        BuildEntity(Entities(), created[i])
            .SetRenderMesh(_renderMeshes[static_cast<std::size_t>(results[i].Model)])
            .SetMaterialProperty(property.MaterialProperty())
            .Set(PipoProgressComponent{property.Progress, property.Speed})
            .SetRenderMember(results[i].Parent, LOD::Detailed)
            .Set(Parent{results[i].Parent});
    }
}

}
