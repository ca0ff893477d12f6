/*
 * Outlines chunks by drawing tiles on their corners instead of on the chunks themselves. Mark
 * turns a list of chunks into flags for each corner, and Draw looks these up in the catalog of the
 * wanted type to get the picture and the turn of each tile. Create draws on top of what is there,
 * while CreateOrReplace first clears the corners it is given. Each tile keeps its corner in
 * RoadTileGridComponent, by which it is found again.
 */
#include "World/Land/GridTileFactory.h"

#include "Base/Geometry/Cell.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Land.h"
#include "World/Core/EntityBuilder.h"
#include "World/Land/CellEntities.h"
#include "World/Land/TileGridCatalog.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger gridTileFactoryLogger("GridTileFactory");

Vector3 CornerAt(const FCell2& cell, const CChunk2& vertex) { return cell.Min().ToUnit3F() + vertex.ToUnit3F(); }

// The outline counts its turns the other way round.
Matrix4x4 PlaceOfGridTile(Vector3 corner, RotationCW4 rotation) {
    const Quaternion turn = Quaternion::AngleAxis(-RotationCW4Utils::ToDeg(rotation), Vector3::Up);
    // The factors apply from right to left: the quad is laid flat and scaled to one chunk, then
    // turned, and only then moved to its corner.
    return Matrix4x4::TRS(corner, turn, Vector3::One) * LayFlat({}, Vector3::One * MetersPerChunk);
}

}

void GridTileFactory::OnCreate() {
    _archetype =
        Entities()
            .CreateArchetype<RoadTileGridComponent, CellCoordShared, RenderGroup, MaterialProperty, ActiveRenderGroup,
                             RenderMember, RenderBounds, RenderElementComponent, RenderMesh, LocalToWorld>();
}

// Each chunk sets one flag on each of its four corners, named after where the chunk lies as seen
// from that corner. For the chunks (0, 0) and (1, 0), the shared corner (1, 0) gets LeftTop from
// the first and RightTop from the second, so neighbours merge into one tile there.
TileVertices GridTileFactory::Mark(std::span<const CChunk2> chunks) {
    TileVertices vertices;
    for (const CChunk2& chunk : chunks) {
        vertices[chunk] |= TileVertexFlag::RightTop;
        vertices[chunk + UChunk2::Right] |= TileVertexFlag::LeftTop;
        vertices[chunk + UChunk2::One] |= TileVertexFlag::LeftBottom;
        vertices[chunk + UChunk2::Forward] |= TileVertexFlag::RightBottom;
    }
    return vertices;
}

void GridTileFactory::Create(const FCell2& cell, std::span<const CChunk2> chunks, GridTileType type) {
    Draw(cell, Mark(chunks), type);
}

void GridTileFactory::CreateOrReplace(const FCell2& cell, const TileVertices& vertices, GridTileType type) {
    // Tiles of both types are removed at these corners, as the test looks only at the position.
    // This has to come before drawing, or the new tiles would be removed too.
    DestroyInCell<RoadTileGridComponent>(
        Entities(), cell, [&](const RoadTileGridComponent& tile) { return vertices.contains(tile.Position); });
    Draw(cell, vertices, type);
}

void GridTileFactory::DestroyAll(const FCell2& cell) {
    Entities().DestroyEntities(QueryCell<RoadTileGridComponent>(Entities(), cell));
}

const TileGridCatalog& GridTileFactory::CatalogOf(GridTileType type) const {
    switch (type) {
        case GridTileType::Addable: return _addCatalog;
        case GridTileType::Deletable: return _deleteCatalog;
    }
    // Reached only by a value outside the enum, such as one made by a cast.
    throw ArgumentOutOfRangeException("type");
}

void GridTileFactory::Draw(const FCell2& cell, const TileVertices& vertices, GridTileType type) {
    const TileGridCatalog& catalog = CatalogOf(type);
    struct Tile {
        CChunk2 Vertex;
        const TileGridElement& Element;
    };
    // Tiles are gathered first because the number of entities has to be known before they are
    // instantiated.
    std::vector<Tile> tiles;
    for (const auto& [vertex, flags] : vertices) {
        // A corner without flags has no picture. In CreateOrReplace its old tile is already gone
        // by now, which is how a corner becomes empty.
        if (flags == TileVertexFlag::None) continue;
        if (const TileGridElement* element = catalog.Get(flags)) {
            tiles.push_back({vertex, *element});
        } else {
            gridTileFactoryLogger.KeyNotFound(flags);
        }
    }
    // What all tiles share is set once on a prototype, which is then copied for each tile. Only
    // the place, bounds and texture coordinates are set one by one below.
    const NativeArray<Entity> created = BuildEntity(Entities(), _archetype)
                                            .SetCellCoordShared(cell)
                                            .SetRenderMesh(catalog.GetRenderMesh())
                                            .SetRenderGroup(RenderMask::Basic)
                                            .SetRenderElement(ElementMask::Road)
                                            .InstantiateAndDestroyOriginal(static_cast<int>(tiles.size()));
    for (int i = 0; i < created.Length(); ++i) {
        // The entity at i belongs to the tile at i, so both lists must keep their length and
        // order.
        const auto& [vertex, element] = tiles[static_cast<std::size_t>(i)];
        const Vector3 corner = CornerAt(cell, vertex);
        BuildEntity(Entities(), created[i])
            .Set(RoadTileGridComponent{vertex})
            .Set(RenderBounds(corner - UChunk2::HalfInUnit3, corner + UChunk2::HalfInUnit3))
            .SetRenderMember(created[i], LOD::Basic)
            .SetLocalToWorld(PlaceOfGridTile(corner, element.Rotation))
            .SetMaterialProperty(element.Uv4);
    }
}

}
