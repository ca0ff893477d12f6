/*
 * Builds the entities for the road tiles of a cell and removes them again. Create first drops the
 * tiles that cannot be drawn, then makes one entity for each of the others, and passes these on to
 * the sidewalks and the street lights. Tiles and lights both carry the tile model in
 * RoadTileMember, and destruction finds them by its position, so both go together. OnCreate must
 * have run before anything is created, since it makes the archetypes and the sidewalk creator.
 */
#include "World/Land/RoadEntityFactory.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Village/TileTables.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "World/Catalogs/ModelProperty.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Land.h"
#include "World/Core/EntityBuilder.h"
#include "World/Land/CellEntities.h"
#include "World/Land/RoadPlaces.h"
#include "World/Land/SidewalkCreator.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger roadEntityFactoryLogger("RoadEntityFactory");
constexpr float StreetLightWidth = 36;

Matrix4x4 PlaceOfTile(const FCell2& cell, const RoadTileModel& tile) {
    return PlaceOnGround(CenterOfTile(cell, tile), tile.Connection().GetRotationCW4());
}

RenderBounds BoundsOfTile(const FCell2& cell, const RoadTileModel& tile) {
    const Vector3 center = CenterOfTile(cell, tile);
    return {center - UChunk2::HalfInUnit3, center + UChunk2::HalfInUnit3};
}

}

// One mesh serves all tiles, which differ only in their part of the texture and in their
// placement.
RoadEntityFactory::RoadEntityFactory(const RoadTileTable& tiles, const RoadCatalogRepo& catalogs)
    : _tiles(tiles),
      _catalogs(catalogs),
      _tileMesh(ModelPropertyUtils::GetRenderMesh(catalogs.TileTemplate.Get(), ShadowCastingMode::Off, true)) {}

// Stands here because the header only declares SidewalkCreator, and the unique_ptr needs the whole
// type to delete it.
RoadEntityFactory::~RoadEntityFactory() = default;

void RoadEntityFactory::OnCreate() {
    _sidewalks = std::make_unique<SidewalkCreator>(Entities(), _tiles, _catalogs);
    _tileArchetype = Entities()
                         .CreateArchetype<CellCoordShared, RoadTileMember, RoadTileGroup, RoadTileTagComponent,
                                          RenderGroup, ActiveRenderGroup, RenderMember, RenderBounds,
                                          RenderElementComponent, RenderMesh, LocalToWorld, MaterialProperty>();
    _lightArchetype = Entities()
                          .CreateArchetype<CellCoordShared, RoadTileMember, RoadTileGroup, LightRendererTagComponent,
                                           RenderMember, LocalToWorld>();
}

void RoadEntityFactory::Create(const FCell2& cell, std::span<const RoadTileModel> tiles) {
    // Everything below uses this list and not the given one, so that the entity at an index
    // belongs to the tile at the same index.
    const std::vector<RoadTileModel> known = SelectKnown(tiles);
    if (known.empty()) return;
    const NativeArray<Entity> entities = CreateTiles(cell, known);
    _sidewalks->Create(cell, known, entities.Span());
    CreateLights(cell, known, entities.Span());
}

void RoadEntityFactory::CreateOrReplace(const FCell2& cell, std::span<const RoadTileModel> tiles) {
    // Gets the unfiltered tiles, so the place of a tile with an unknown set is cleared too and
    // then stays empty.
    Destroy(cell, tiles);
    Create(cell, tiles);
}

void RoadEntityFactory::Destroy(const FCell2& cell, std::span<const RoadTileModel> tiles) {
    // Only the places count, not the set or variation of the given tiles, so the old tile need not
    // be known. Two tiles on one place are one entry.
    ChunkSet places;
    for (const RoadTileModel& tile : tiles) places.insert(tile.PositionAsChunk());
    DestroyInCell<RoadTileMember>(Entities(), cell, [&](const RoadTileMember& member) {
        return places.contains(member.Model.PositionAsChunk());
    });
}

void RoadEntityFactory::DestroyAll(const FCell2& cell) {
    Entities().DestroyEntities(QueryCell<RoadTileMember>(Entities(), cell));
}

std::vector<RoadTileModel> RoadEntityFactory::SelectKnown(std::span<const RoadTileModel> tiles) const {
    std::vector<RoadTileModel> known;
    for (const RoadTileModel& tile : tiles) {
        if (tile.TileSet == 0) continue;
        const RoadTileInfo* info = _tiles.TryGetValue(tile.TileSet);
        // Both the table row and its pictures must exist, because CreateTiles looks them up
        // without checking again.
        if (info && _catalogs.ExistsTileSet(info->CatalogKey)) {
            known.push_back(tile);
        } else {
            roadEntityFactoryLogger.KeyNotFound(tile.TileSet);
        }
    }
    return known;
}

NativeArray<Entity> RoadEntityFactory::CreateTiles(const FCell2& cell, std::span<const RoadTileModel> tiles) {
    // What all tiles share is set on one original, which is then copied for each tile and
    // destroyed. Each call takes a new group number and CreateLights takes the next: 1 and 2 for
    // the first call of Create, 3 and 4 for the second.
    const NativeArray<Entity> created = BuildEntity(Entities(), _tileArchetype)
                                            .SetCellCoordShared(cell)
                                            .SetRenderMesh(_tileMesh)
                                            .SetRenderGroup(RenderMask::Basic)
                                            .SetRenderElement(ElementMask::Road)
                                            .SetRoadTileGroup(++_lastGroup)
                                            .InstantiateAndDestroyOriginal(static_cast<int>(tiles.size()));
    for (int i = 0; i < created.Length(); ++i) {
        const RoadTileModel& tile = tiles[static_cast<std::size_t>(i)];
        // The picture is looked up for the connection as it is before turning, and PlaceOfTile
        // adds the rotation. Giving the turned connection here would turn the road twice.
        const TextureAtlasVariant& picture = _catalogs.GetTile(
            _tiles[tile.TileSet].CatalogKey, ConnectionDigitArray(tile.Connection().GetUnrotated()), tile.Variation());
        BuildEntity(Entities(), created[i])
            .Set(RoadTileMember{tile})
            .Set(BoundsOfTile(cell, tile))
            .SetRenderMember(created[i], LOD::Basic)
            .SetLocalToWorld(PlaceOfTile(cell, tile))
            .SetMaterialProperty(picture.GetUv4());
    }
    return created;
}

void RoadEntityFactory::CreateLights(const FCell2& cell, std::span<const RoadTileModel> tiles,
                                     std::span<const Entity> groups) {
    const NativeArray<Entity> lights = BuildEntity(Entities(), _lightArchetype)
                                           .SetCellCoordShared(cell)
                                           .SetRoadTileGroup(++_lastGroup)
                                           .InstantiateAndDestroyOriginal(static_cast<int>(tiles.size()));
    // The same for each light, so it is worked out once, at the origin.
    const Matrix4x4 flat = LayFlat({}, Vector3::One * StreetLightWidth);
    for (std::size_t i = 0; i < tiles.size(); ++i) {
        BuildEntity(Entities(), lights[static_cast<int>(i)])
            .Set(RoadTileMember{tiles[i]})
            .SetRenderMember(groups[i], LOD::Basic)
            .SetLocalToWorld(PlaceOfTile(cell, tiles[i]) * flat);
    }
}

void RoadTileEntityDestroySystem::DestroyTile(const FCell2& cell, const CChunk2& position) {
    // Takes the street light along with the tile, as it has the same position in its
    // RoadTileMember.
    DestroyInCell<RoadTileMember>(
        Entities(), cell, [&](const RoadTileMember& member) { return member.Model.PositionAsChunk() == position; });
}

void RoadTileEntityDestroySystem::DestroyAllTile(const FCell2& cell) {
    Entities().DestroyEntities(QueryCell<RoadTileMember>(Entities(), cell));
}

}
