/*
 * Spawns the ground tiles of a village in batches of equal look. Create groups the tiles by set,
 * variant and connections, asks the catalog once per group for mesh, material and rotation, and
 * lets CreateTiles spawn the group. Where the look asks for it, CreateStencils adds a second
 * entity per tile that belongs to the first one's render group. Both kinds carry
 * SiteTileComponent, which is how replacing and destroying find them together.
 */
#include "World/Land/SiteTileFactory.h"

#include <map>

#include "Base/Geometry/Cell.h"
#include "Data/Tables/Village/TileTables.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "World/Catalogs/SiteTileCatalogs.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Land.h"
#include "World/Core/EntityBuilder.h"
#include "World/Land/CellEntities.h"

namespace Nimb::Game {

namespace {

// Tiles that are equal in this look the same.
struct SiteTileCreateKey {
    std::uint8_t TileSet;
    std::uint8_t Variant;
    TileVertexFlag Connections;

    explicit SiteTileCreateKey(const SiteTileModel& tile)
        : TileSet(tile.TileSet),
          Variant(static_cast<std::uint8_t>(tile.Variation())),
          Connections(static_cast<TileVertexFlag>(tile.Connection())) {}
    // The ordering is needed because the key is used in a std::map.
    auto operator<=>(const SiteTileCreateKey&) const = default;
};

// One place can have a tile of each set.
struct SiteTileKey {
    CChunk2 Position;
    std::uint8_t TileSet;

    // Leaves out variant and connections on purpose: a tile with another shape still replaces the
    // one of the same set in its place. The hash uses the same two fields as the comparison, so
    // equal keys hash alike.
    explicit SiteTileKey(const SiteTileModel& tile) : Position(tile.PositionAsChunk()), TileSet(tile.TileSet) {}
    bool operator==(const SiteTileKey&) const = default;
    int GetHashCode() const { return CombineHash(Position.GetHashCode(), TileSet); }
};

// The corner of the ground around which the tile is drawn.
Vector3 CornerOfTile(const FCell2& cell, const SiteTileModel& tile) {
    return cell.Min().ToUnit3F() + tile.PositionAsChunk().ToUnit3F();
}

// The corner is the middle of the drawn tile, so the box reaches one chunk to either side of it
// and is two chunks wide, whatever the rotation.
RenderBounds BoundsOfTile(const FCell2& cell, const SiteTileModel& tile) {
    const Vector3 corner = CornerOfTile(cell, tile), chunk = UChunk2::One.ToUnit3F();
    return {corner - chunk, corner + chunk};
}

}

SiteTileFactory::SiteTileFactory(const SiteTileTable& tiles, const SiteTileCatalogRepo& catalogs)
    : _tiles(tiles), _catalogs(catalogs), _stencilMesh(catalogs.GetStencilRenderMesh()) {}

void SiteTileFactory::OnCreate() {
    _tileArchetype = Entities()
                         .CreateArchetype<SiteTileGroup, SiteTileComponent, CellCoordShared, RenderGroup,
                                          ActiveRenderGroup, RenderMember, RenderBounds, RenderElementComponent,
                                          RenderMesh, LocalToWorld, MaterialProperty>();
    // Stencils have no RenderGroup or RenderBounds of their own, as they are members of their
    // tile's group.
    _stencilArchetype = Entities()
                            .CreateArchetype<SiteTileGroup, SiteTileComponent, CellCoordShared, RenderMember,
                                             RenderMesh, RenderElementComponent, LocalToWorld>();
}

// Does not check what is already on the ground; CreateOrReplace does that.
void SiteTileFactory::Create(const FCell2& cell, std::span<const SiteTileModel> tiles) {
    // One number per call, shared by all tiles and stencils made in it, whatever their look.
    ++_lastGroup;
    std::map<SiteTileCreateKey, std::vector<SiteTileModel>> alike;
    for (const SiteTileModel& tile : tiles) alike[SiteTileCreateKey(tile)].push_back(tile);
    for (const auto& [key, group] : alike) {
        const SiteTileInfo* info = _tiles.TryGetValue(key.TileSet);
        Look look;
        if (!info) continue;
        // Fills in look on success. On failure the whole group is skipped, while the other groups
        // are still created.
        if (!_catalogs.TryGet(info->CatalogKey, key.Variant, key.Connections, look.Property, look.Rotation)) continue;
        const NativeArray<Entity> created = CreateTiles(cell, group, look);
        // Connections are part of the key, so this answer holds for each tile of the group.
        const bool isWholeTile = TileVertexFlagExtension::CheckDirection(key.Connections, TileVertexFlag::RightTop);
        if (look.Property.RenderStencil && isWholeTile) CreateStencils(cell, group, created.Span());
    }
}

// Old tiles go first, because Create would otherwise add to them and the new ones would match the
// same keys. An old tile is removed even if the new one turns out to have no picture.
void SiteTileFactory::CreateOrReplace(const FCell2& cell, std::span<const SiteTileModel> tiles) {
    std::unordered_set<SiteTileKey> replaced;
    for (const SiteTileModel& tile : tiles) replaced.emplace(tile);
    // The test runs on each entity with a SiteTileComponent, so the stencil of a replaced tile
    // goes along with it.
    DestroyInCell<SiteTileComponent>(
        Entities(), cell, [&](const SiteTileComponent& tile) { return replaced.contains(SiteTileKey(tile.Model)); });
    Create(cell, tiles);
}

void SiteTileFactory::DestroyAll(const FCell2& cell) {
    Entities().DestroyEntities(QueryCell<SiteTileComponent>(Entities(), cell));
}

NativeArray<Entity> SiteTileFactory::CreateTiles(const FCell2& cell, std::span<const SiteTileModel> tiles,
                                                 const Look& look) {
    const auto& [mesh, material, uv, hasStencil] = look.Property;
    // What the batch has in common is set once before copying. The result keeps the order of
    // tiles, which CreateStencils relies on.
    const NativeArray<Entity> created = BuildEntity(Entities(), _tileArchetype)
                                            .SetCellCoordShared(cell)
                                            .SetRenderMesh(mesh.Get(), material.Get(), true)
                                            .SetRenderGroup(RenderMask::Basic)
                                            .SetRenderElement(ElementMask::Road)
                                            .SetMaterialProperty(uv)
                                            .SetSiteTileGroup(_lastGroup)
                                            .InstantiateAndDestroyOriginal(static_cast<int>(tiles.size()));
    for (std::size_t i = 0; i < tiles.size(); ++i) {
        const Entity entity = created[static_cast<int>(i)];
        // Each tile is a member of its own render group, so it can be culled by its own bounds.
        BuildEntity(Entities(), entity)
            .Set(SiteTileComponent{tiles[i]})
            .Set(BoundsOfTile(cell, tiles[i]))
            .SetRenderMember(entity, LOD::Basic)
            .SetLocalToWorld(PlaceOnGround(CornerOfTile(cell, tiles[i]), look.Rotation));
    }
    return created;
}

// groups must be the entities that CreateTiles returned for the same tiles in the same order:
// stencil i joins the render group of tile i.
void SiteTileFactory::CreateStencils(const FCell2& cell, std::span<const SiteTileModel> tiles,
                                     std::span<const Entity> groups) {
    const NativeArray<Entity> stencils = BuildEntity(Entities(), _stencilArchetype)
                                             .SetCellCoordShared(cell)
                                             .SetRenderMesh(_stencilMesh)
                                             .SetRenderElement(ElementMask::Road)
                                             .SetSiteTileGroup(_lastGroup)
                                             .InstantiateAndDestroyOriginal(static_cast<int>(tiles.size()));
    for (std::size_t i = 0; i < tiles.size(); ++i) {
        // Unlike the tile, the stencil is only moved and not turned by the look's rotation.
        BuildEntity(Entities(), stencils[static_cast<int>(i)])
            .Set(SiteTileComponent{tiles[i]})
            .SetRenderMember(groups[i], LOD::Basic)
            .SetLocalToWorld(Matrix4x4::Translate(CornerOfTile(cell, tiles[i])));
    }
}

}
