/*
 * Turns shadow requests on cars and walkers into flat quads that hang below their riders as child
 * entities. An update first copies what it needs out of the matching chunks, then makes the
 * shadows batch by batch, and takes the requests off last, so that a request yields one shadow.
 * The shadows share one mesh and material, and cars and walkers differ only in the UV values and
 * the placement worked out in the constructor.
 */
#include "World/StreetLife/Vehicles/VehicleShadowSpawnSystem.h"

#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Rendering/Mesh.h"
#include "World/Catalogs/VehicleCatalog.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/StreetLife.h"
#include "World/Core/EntityBuilder.h"
#include "World/StreetLife/Vehicles/VehicleMaterials.h"

namespace Nimb::Game {
namespace {

// The quad stands upright, and is laid flat.
Matrix4x4 PlaceShadow(Vector3 offset, float size) {
    // Scale comes first, then the turn, then the offset, so size does not stretch the offset. With
    // size 2, the middle of the quad's upper edge goes from (0, 0.5, 0) to (0, 1, 0) and is turned
    // to (0, 0, 1).
    return Matrix4x4::TRS(offset, Quaternion::Euler(90, 0, 0), Vector3::One * size);
}

}

VehicleShadowSpawnSystem::VehicleShadowSpawnSystem(const VehicleCatalog& catalog, const VehicleMaterials& materials)
    : _renderMesh{.Mesh = catalog.ShadowQuad, .Material = materials.Shadow.get()},
      _vehicle{catalog.VehicleUvOffsetTiling, PlaceShadow(catalog.VehicleShadowOffset, catalog.VehicleShadowSize)},
      _pedestrian{catalog.PedestrianUvOffsetTiling,
                  PlaceShadow(catalog.PedestrianShadowOffset, catalog.PedestrianShadowSize)} {}

void VehicleShadowSpawnSystem::OnCreate() {
    // A rider without a cell or a RenderGroup keeps its request until it has both, as
    // CreateShadows reads them.
    _requests = Query(With<const RenderGroup, const CellCoordShared, const VehicleShadowSpawnRequest>());
}

void VehicleShadowSpawnSystem::OnUpdate() {
    if (_requests.IsEmpty()) return;
    struct Batch {
        FCell2 Cell;
        const Look& Kind;
        std::vector<Entity> Riders;
    };
    // Of one chunk, all are in the same cell and of the same kind. New entities may move the chunks.
    std::vector<Batch> batches;
    for (const Chunk* chunk : _requests.Chunks()) {
        const auto riders = chunk->Entities();
        const int cell = chunk->SharedIndex<CellCoordShared>();
        batches.push_back({Entities().GetShared<CellCoordShared>(cell).Coord,
                           chunk->Has<PedestrianComponent>() ? _pedestrian : _vehicle,
                           {riders.begin(), riders.end()}});
    }
    for (const Batch& batch : batches) CreateShadows(batch.Cell, batch.Kind, batch.Riders);
    Entities().RemoveComponent<VehicleShadowSpawnRequest>(_requests);
}

void VehicleShadowSpawnSystem::CreateShadows(const FCell2& cell, const Look& look,
                                             std::span<const Entity> riders) const {
    const auto* archetype =
        Entities()
            .CreateArchetype<CellCoordShared, RenderMember, RenderMesh, RenderElementComponent, MaterialProperty,
                             LocalToWorld, LocalToParent, Parent, DestroyWithoutParent>();
    // What the whole batch shares is set once on a pattern entity, which is cloned for each rider
    // and then destroyed. Only the parent and the render member differ and are set in the loop
    // below.
    const NativeArray<Entity> shadows = BuildEntity(Entities(), archetype)
                                            .SetCellCoordShared(cell)
                                            .SetRenderMesh(_renderMesh)
                                            .SetRenderElement(ElementMask::Vehicle)
                                            .SetMaterialProperty(look.Uv)
                                            .SetLocalToParent(look.Place)
                                            .InstantiateAndDestroyOriginal(static_cast<int>(riders.size()));
    for (std::size_t i = 0; i < riders.size(); ++i) {
        const RenderMask levels = Entities().GetComponent<RenderGroup>(riders[i]).DefaultMask;
        BuildEntity(Entities(), shadows[static_cast<int>(i)])
            .Set(Parent{riders[i]})
            .SetRenderMember(riders[i], GetHighest(levels));
    }
}

}
