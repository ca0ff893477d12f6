/*
 * Builds the ground of a zone as entities and keeps the right zones built as the view moves. Each
 * cell gets a group that carries its bounds for culling, and its tiles refer to that group. Tiles
 * are first gathered by mesh and material over the whole zone and then spawned in one batch per
 * look. The decorator listens for changes of the render area and calls Create and Destroy so that
 * each zone in its list is built once.
 */
#include "World/Streaming/Explore/TerrainFactory.h"

#include <algorithm>

#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Rendering/Shader.h"
#include "World/Catalogs/CellGroundCatalogs.h"
#include "World/Catalogs/ModelProperty.h"
#include "World/Catalogs/TerrainMap.h"
#include "World/Core/Components/Explore.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/EntityBuilder.h"
#include "World/Streaming/Explore/VillageExploreStreamerEventBus.h"
#include "World/Streaming/TerrainMapProvider.h"

namespace Nimb::Game {

TerrainFactory::TerrainFactory(Named<EntityManager, "WorldExplore"> entities, const CellGroundRepo& ground,
                               ModelPropertyRepo& models, const ICoordTranslator& coords, TerrainMapProvider& terrain)
    : _entities(entities),
      _ground(ground),
      _models(models),
      _coords(coords),
      _terrain(terrain),
      _groupArchetype(
          _entities.CreateArchetype<ZoneCoordShared, RenderGroup, ActiveRenderGroup, RenderRadius, TerrainComponent>()),
      _tileArchetype(_entities.CreateArchetype<ZoneCoordShared, CellCoordComponent, RenderMesh, RenderMember,
                                               LocalToWorld, TerrainComponent>()) {}

// Does not check whether the zone is already there, so a second call would lay the same ground
// twice. TerrainDecorator guards against that with its list of spawned zones.
void TerrainFactory::Create(const FZone2& zone) {
    const NativeArray<Entity> groups = BuildEntity(_entities, _groupArchetype)
                                           .SetZoneCoordShared(zone)
                                           .SetRenderGroup(RenderMask::Simple)
                                           .InstantiateAndDestroyOriginal(FZone2::CellCount);
    std::vector<Look> looks;
    for (int i = 0; i < groups.Length(); ++i) {
        const FCell2 cell = zone.GetCellCoord(i);
        _entities.SetComponent(groups[i], RenderRadius::Of(cell));
        AddTiles(cell, groups[i], looks);
    }
    // The mesh and zone are set once on the original and shared by its copies. Only group, cell
    // and place differ, and are set tile by tile. No look is empty, because AddTiles adds a tile
    // to each one it asks for.
    for (const Look& look : looks) {
        const NativeArray<Entity> tiles = BuildEntity(_entities, _tileArchetype)
                                              .SetZoneCoordShared(zone)
                                              .SetRenderMesh(look.Mesh)
                                              .InstantiateAndDestroyOriginal(static_cast<int>(look.Tiles.size()));
        for (int i = 0; i < tiles.Length(); ++i) {
            const Tile& tile = look.Tiles[static_cast<std::size_t>(i)];
            BuildEntity(_entities, tiles[i])
                .SetRenderMember(tile.Group, LOD::Simple)
                .SetCellCoordComponent(tile.Cell)
                .SetLocalToWorld(tile.Place);
        }
    }
}

void TerrainFactory::AddTiles(const FCell2& cell, Entity group, std::vector<Look>& looks) {
    const TerrainModel terrain = _terrain.Get()[_coords.ToGeo(cell)];
    CellGroundPlacements placements;
    _ground.GetCellTemplate(terrain.Type, terrain.ConnectedDirs, cell, placements);
    for (const CellGroundPlacement& placement : placements) {
        if (!placement.Template) continue;
        const Vector3 place = cell.Center().ToUnit3F() + placement.LocalPosition;
        // The model's own matrix is applied first, then the turn and place of its placement in the
        // cell.
        const Matrix4x4 root = Matrix4x4::TRS(place, placement.LocalRotation, CellShape::ScaleCorrection);
        for (const ModelProperty& model : _models.GetModelProperties(*placement.Template, MeshBounds::Expanded)) {
            LookOf(model, looks).Tiles.push_back({group, cell, root * model.Matrix});
        }
    }
}

// Finds the look with the same mesh and bent material, or adds an empty one. The reference holds
// only until the next call, since adding a look may move the whole vector.
TerrainFactory::Look& TerrainFactory::LookOf(const ModelProperty& model, std::vector<Look>& looks) {
    RenderMesh mesh;
    mesh.Mesh = model.Mesh;
    mesh.Material = Bend(*model.Material);
    const auto look = std::ranges::find(looks, mesh, &Look::Mesh);
    return look == looks.end() ? looks.emplace_back(Look{mesh, {}}) : *look;
}

// Makes one copy per source material and reuses it for all zones, so that equal tiles still
// compare equal in LookOf. The copy looks for a shader with the source's shader name plus "Globe",
// and keeps the shader it has if there is none. The map owns the copies, so the factory has to
// outlive the tiles drawn with them.
Material& TerrainFactory::Bend(Material& material) {
    Owned<Material>& bent = _bentMaterials[&material];
    if (!bent) {
        bent = MakeOwned<Material>(material);
        if (Shader* shader = Shader::Find(material.Shader->Name + "Globe")) bent->Shader = shader;
    }
    return *bent;
}

// Groups and tiles both carry the zone and TerrainComponent, so one query removes both. Other
// entities of the zone lack TerrainComponent and stay.
void TerrainFactory::Destroy(const FZone2& zone) {
    EntityQuery all(_entities, With<const ZoneCoordShared, const TerrainComponent>());
    _entities.DestroyEntities(all.FilterBy(ZoneCoordShared{zone}));
}

TerrainDecorator::TerrainDecorator(TerrainFactory& factory, VillageExploreStreamerEventBus& events)
    : _factory(factory),
      _areaChange(events.OnRenderAreaChanged.Subscribe([this](const std::vector<FZone2>& area) { Follow(area); })) {}

// Widens the area by the eight neighbours of each zone, without duplicates: one zone becomes 9,
// two side by side become 12. Only the difference to the spawned zones is created or destroyed, so
// ground that stays in range is not rebuilt. An empty area clears everything.
void TerrainDecorator::Follow(const std::vector<FZone2>& area) {
    const auto contains = [](const std::vector<FZone2>& zones, const FZone2& zone) {
        return std::ranges::find(zones, zone) != zones.end();
    };
    std::vector<FZone2> wide;
    for (const FZone2& zone : area) {
        for (int i = 0; i < 9; ++i) {
            // Counts through a square of three by three: 0 is the step (-1, -1), 4 the zone
            // itself, 8 the step (1, 1).
            const Vector2Int step{(i % 3 - 1) * FZone2::ZoneSize, (i / 3 - 1) * FZone2::ZoneSize};
            const Vector2Int min = zone.Untype() + step;
            if (const FZone2 next(min.x, min.y); !contains(wide, next)) wide.push_back(next);
        }
    }
    for (const FZone2& zone : wide) {
        if (!contains(_spawned, zone)) _factory.Create(zone);
    }
    for (const FZone2& zone : _spawned) {
        if (!contains(wide, zone)) _factory.Destroy(zone);
    }
    _spawned = std::move(wide);
}

}
