/*
 * Turns the connections of road tiles into sidewalk pieces and spawns them in batches.
 * FindSidewalks decides which pieces a tile needs, Create files them under a key of cell, piece
 * type and tile set, and CreateInstances takes them from there through the overridden hooks. What
 * the pieces of a key share is set on one original entity, while place, render group and tile are
 * set on each piece.
 */
#include "World/Land/SidewalkCreator.h"

#include "Data/Tables/Village/TileTables.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Land.h"
#include "World/Core/EntityBuilder.h"
#include "World/Land/CellEntities.h"
#include "World/Land/RoadPlaces.h"

namespace Nimb::Game {

// Sides and corners are counted clockwise from +Z. Each corner lies between the side of its number and the next one.
std::vector<Sidewalk> FindSidewalks(ConnectionDigitArray connection) {
    // A tile with only side 0 open gives straights at 1, 2 and 3 and outer corners at 1 and 2. One
    // with sides 0 and 2 open gives just straights at 1 and 3, since a corner needs two
    // neighbouring sides that are alike.
    std::vector<Sidewalk> sidewalks;
    // The modulo is applied before the shift, so sides 0 to 3 test the bits 8, 4, 2 and 1, and
    // side 4 comes round to 8 again.
    const auto goesOn = [&](int side) { return connection.CheckDirection(8 >> side % 4); };
    for (int side = 0; side < 4; ++side) {
        const auto add = [&](SidewalkType type) { sidewalks.push_back({type, static_cast<RotationCW4>(side)}); };
        if (!goesOn(side)) add(SidewalkType::Straight);
        if (goesOn(side) && goesOn(side + 1)) add(SidewalkType::InnerCorner);
        if (!goesOn(side) && !goesOn(side + 1)) add(SidewalkType::OuterCorner);
    }
    return sidewalks;
}

SidewalkCreator::SidewalkCreator(EntityManager& entities, const RoadTileTable& tiles, const RoadCatalogRepo& catalogs)
    : BatchedInstanceCreater(entities),
      _archetype(entities.CreateArchetype<CellCoordShared, RoadTileMember, RoadTileGroup, SidewalkComponent,
                                          RenderMember, RenderMesh, MaterialProperty, LocalToWorld>()) {
    for (const RoadTileInfo& tile : tiles) {
        if (const Handle<SidewalkCatalog>* catalog = catalogs.SidewalkCatalogs().Find(tile.CatalogKey)) {
            _catalogs[tile.Key] = catalog->Get();
        }
    }
}

void SidewalkCreator::Create(const FCell2& cell, std::span<const RoadTileModel> tiles,
                             std::span<const Entity> entities) {
    // The worst case is a tile without connections: four straights and four outer corners.
    constexpr int MostPieces = 8;
    const NativeMultiHashMap<SidewalkSpawnKey, SidewalkSpawnResult> pieces(static_cast<int>(tiles.size()) * MostPieces,
                                                                           Allocator::Temp);
    for (std::size_t i = 0; i < tiles.size(); ++i) {
        // Tiles and entities run in parallel, so both spans need the same order and length.
        for (const auto& [type, rotation] : FindSidewalks(tiles[i].Connection())) {
            const Matrix4x4 place = PlaceOnGround(CenterOfTile(cell, tiles[i]), rotation);
            const SidewalkType piece = tiles[i].WithBridge() ? WithBridge(type) : type;
            pieces.Add({cell, piece, tiles[i].TileSet}, {entities[i], place, tiles[i]});
        }
    }
    CreateInstances(pieces);
}

void SidewalkCreator::BeforeCreate() {
    constexpr Vector4 WholeTexture{0, 0, 1, 1};
    // Pieces whose catalog has no texture variations keep this, because ApplyValueData then leaves
    // the property alone.
    _original = BuildEntity(Entities(), _archetype).SetMaterialProperty(WholeTexture).GetEntity();
}

Entity SidewalkCreator::SetupOriginal(const SidewalkSpawnKey& key) {
    const SidewalkCatalog* catalog = _catalogs[key.TileSet];
    // A tile set without a catalog gets no original. ApplyValueData looks the catalog up again
    // without this check, so it must not be reached for such a key.
    if (!catalog) return Entity::Null;
    BuildEntity(Entities(), _original)
        .SetCellCoordShared(key.Cell)
        .SetRenderMesh(catalog->RenderMeshes[static_cast<std::size_t>(key.Type)]);
    return _original;
}

void SidewalkCreator::ApplyValueData(Entity entity, const SidewalkSpawnKey& key, const SidewalkSpawnResult& value) {
    EntityBuilder piece = BuildEntity(Entities(), entity)
                              .SetLocalToWorld(value.LocalToWorld)
                              .SetRenderMember(value.RoadTile, LOD::Basic)
                              .Set(RoadTileMember{value.Model});
    const SidewalkCatalog& catalog = *_catalogs[key.TileSet];
    if (!catalog.TextureVariations.empty()) piece.SetMaterialProperty(catalog.GetVariant().GetUv4());
}

}
