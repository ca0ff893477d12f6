/*
 * Makes the tiles of a cell as pairs of an entity and a scene object, with one render group for
 * each batch of tiles. Create asks the repository for placements, CreateTiles makes a group and
 * one entity per placement, and Place sets up the scene object that is attached to it. A cell with
 * a cloud therefore has two groups, one for the ground and one for the cloud, and Destroy finds
 * both again through the cell.
 */
#include "World/Land/CellGroundFactory.h"

#include <algorithm>

#include "Base/Geometry/Cell.h"
#include "Base/Scenes/SceneObjects.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/Templates.h"
#include "World/Core/Components/SceneLinks.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/NimbSceneObjectEntity.h"
#include "World/Land/CellEntities.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger cellGroundFactoryLogger("CellGroundFactory");
constexpr int GroundLayer = 3;
constexpr float GroundHeight = 100;

}

void CellGroundFactory::OnCreate() {
    _groupArchetype =
        Entities().CreateArchetype<CellCoordShared, CellCoordComponent, RenderGroup, RenderBounds, ActiveRenderGroup>();
    _groundArchetype = Entities()
                           .CreateArchetype<CellCoordShared, RenderMember, Transform, NeedDestroyHybridComponent,
                                            HybridActiveComponent>();
    // Like the ground, plus the element component that CreateCellCloud fills in to mark the tiles
    // as clouds.
    _cloudArchetype = Entities()
                          .CreateArchetype<CellCoordShared, RenderMember, RenderElementComponent, Transform,
                                           NeedDestroyHybridComponent, HybridActiveComponent>();
}

void CellGroundFactory::Create(const FCell2& cell, TerrainType terrain, TerrainConnectedDirs connectedDirs) {
    CellGroundPlacements placements;
    _ground.GetCellTemplate(terrain, connectedDirs, cell, placements);
    CreateTiles(cell, _groundArchetype, placements, [&] {
        cellGroundFactoryLogger.Error("The ground repository has no template for " + EnumName(terrain) + " " +
                                      TerrainConnectedDirsUtils::ToStringBase2(connectedDirs) + ".");
    });
    if (_ground.NeedCellCloud(terrain)) CreateCellCloud(cell);
}

void CellGroundFactory::CreateCellCloud(const FCell2& cell) {
    CellGroundPlacements placements;
    _ground.GetCellCloud(placements);
    const auto reportMissing = [] {
        cellGroundFactoryLogger.Error("The ground repository has no template for a cloud.");
    };
    for (const Entity cloud : CreateTiles(cell, _cloudArchetype, placements, reportMissing)) {
        Entities().SetComponent(cloud, RenderElementComponent{ElementMask::Cloud});
    }
}

void CellGroundFactory::Destroy(const FCell2& cell) {
    // Read first, because the tiles are recognised by the group they belong to; members of other
    // groups in the cell are kept.
    const NativeArray<Entity> groups = QueryCell<CellCoordComponent, RenderGroup>(Entities(), cell).ToEntities();
    // Tiles whose group is gone would never be hidden again.
    DestroyInCell<RenderMember>(Entities(), cell, [&](const RenderMember& member) {
        return std::ranges::count(groups.Span(), member.Group) > 0;
    });
    Entities().DestroyEntities(groups.Span());
}

// The bounds come from the cell alone, its full area up to GroundHeight, and not from the tiles
// that join the group later.
Entity CellGroundFactory::CreateGroup(const FCell2& cell) {
    return BuildEntity(Entities(), _groupArchetype)
        .SetCellCoordShared(cell)
        .SetCellCoordComponent(cell)
        .SetRenderGroup(RenderMask::Simple)
        .SetActiveRenderGroup(LOD::Simple)
        .Set(RenderBounds(cell.Min().ToUnit3F(), (cell.Min() + CellShape::Size).ToUnit3F(GroundHeight)))
        .GetEntity();
}

NativeArray<Entity> CellGroundFactory::CreateTiles(const FCell2& cell, const Archetype* archetype,
                                                   const CellGroundPlacements& placements,
                                                   FunctionRef<void()> reportMissing) {
    // One entity is set up and then copied for each placement, so CreateGroup runs once and all
    // tiles share its group. With three placements there are three tiles and one group, as the
    // original is destroyed.
    const NativeArray<Entity> tiles = BuildEntity(Entities(), archetype)
                                          .SetCellCoordShared(cell)
                                          .SetRenderMember(CreateGroup(cell), LOD::Simple)
                                          .SetHybridActive(true)
                                          .InstantiateAndDestroyOriginal(static_cast<int>(placements.size()));
    for (int i = 0; i < tiles.Length(); ++i) {
        const CellGroundPlacement& placement = placements[static_cast<std::size_t>(i)];
        if (placement.Template) {
            NimbSceneObjectEntity::AddComponent(Place(placement, cell), GetWorld(), tiles[i]);
        } else {
            // The tile keeps its entity without a scene object, so Destroy still removes it and
            // the remaining placements go on.
            reportMissing();
        }
    }
    return tiles;
}

SceneObject& CellGroundFactory::Place(const CellGroundPlacement& placement, const FCell2& cell) const {
    SceneObject& object = Templates::Instantiate(*placement.Template, &_root);
    LayerHelper::SetLayer(object, GroundLayer);
    Transform& transform = object.GetTransform();
    // Placements are relative to the cell's center.
    transform.SetPositionAndRotation(cell.Center().ToUnit3F() + placement.LocalPosition, placement.LocalRotation);
    // Only x and z are corrected to the cell shape; the height comes from the template.
    transform.SetLocalScale({CellShape::ScaleCorrection.x, transform.LocalScale().y, CellShape::ScaleCorrection.z});
    return object;
}

}
