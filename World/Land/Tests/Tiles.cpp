/*
 * Tests which tiles the two factories place for painted ground and for marked chunks. Both tests
 * read small catalogs from inline settings, let a factory fill the fixture's cell, replace its
 * content and clear it again. They judge the outcome by counting components and reading their
 * places, so each expectation builds on what the calls before it left in the world.
 */
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/TileTables.h"
#include "World/Core/Components/Land.h"
#include "World/Land/GridTileFactory.h"
#include "World/Land/SiteTileFactory.h"
#include "World/Land/Tests/LandTest.h"
#include "World/Land/TileGridCatalog.h"

namespace Nimb::Game {

using enum TileVertexFlag;

TEST_F(LandTest, GroundIsRepaintedTileByTile) {
    // Stands among the objects before the repo is read, because the repo names it as "water".
    objects["water"] = &Settings<SiteTileCatalog>(R"({"RenderStencil": true, "Slices": [{"Connections": 1},
        {"Connections": 3}, {"Connections": 15}]})");
    const auto& repo = Settings<SiteTileCatalogRepo>(R"({"Catalogs": [{"Key": "Water", "TileCatalogs": ["water"]}]})");
    // The keys 1 and 2 lead to the same catalog, while 3 has no row.
    const auto table = TableLoadUtils::ParseTable<SiteTileTable>(
        R"([{"Key": 1, "CatalogKey": "Water"}, {"Key": 2, "CatalogKey": "Water"}])");
    auto& factory = world.CreateSystem<SiteTileFactory>(*table, repo);
    const auto tile = [](const CChunk2& position, int corners, int set) {
        return SiteTileModel(position, corners, static_cast<std::uint8_t>(set), 0);
    };
    const auto count = [&] { return Count<RenderBounds>(); };
    // There is no picture for the third, and no such ground as the last.
    factory.Create(cell, std::vector{tile({1, 0}, 4, 1), tile({1, 0}, 8, 2), tile({5, 5}, 5, 1), tile({6, 6}, 1, 3)});
    EXPECT_EQ(2, count());
    // Only those whose right upper chunk is painted have one.
    EXPECT_EQ(1, Count<SiteTileComponent>() - count());
    EXPECT_EQ(Vector3(12, 0, 0), Places<SiteTileComponent>().at(0).Position());

    // The count falls from three to one, so tiles placed earlier in the cell do not pile up below
    // the new list.
    factory.CreateOrReplace(cell, std::vector{tile({1, 0}, 5, 1)});
    EXPECT_EQ(1, Count<SiteTileComponent>());
    // Naming another cell leaves the count as it was.
    factory.DestroyAll({0, 0});
    EXPECT_EQ(1, Count<SiteTileComponent>());
    factory.DestroyAll(cell);
    EXPECT_EQ(0, Count<SiteTileComponent>());
}

TEST_F(LandTest, GridsOutlineTheMarkedChunks) {
    const auto& catalog =
        Settings<TileGridCatalog>(R"({"CommonMesh": "mesh", "CommonMaterial": "material", "Elements": [
        {"Flags": 1, "Uv4": [1, 0, 1, 1]}, {"Flags": 3, "Uv4": [2, 0, 1, 1]}]})");
    // The picture for 1 turned twice gives 4, hence the half turn.
    EXPECT_EQ(RotationCW4::_180, catalog.Get(RightTop)->Rotation);
    EXPECT_EQ(2, catalog.Get(LeftTop | LeftBottom)->Uv4.x);
    // A diagonal only turns into the other diagonal, so neither the single corner nor the side can
    // fill it.
    EXPECT_EQ(nullptr, catalog.Get(LeftBottom | RightTop));

    const std::vector<CChunk2> chunks{{0, 0}, {1, 0}};
    const TileVertices vertices = GridTileFactory::Mark(chunks);
    // Two neighbours have eight corners, and they share two of them.
    EXPECT_EQ(6u, vertices.size());
    // Flags tell where the marked chunks lie as seen from the vertex, so the lower shared vertex
    // has both above it.
    EXPECT_EQ(RightTop | LeftTop, vertices.at({1, 0}));
    EXPECT_EQ(LeftBottom | RightBottom, vertices.at({1, 1}));

    auto& factory = world.CreateSystem<GridTileFactory>(catalog, catalog);
    factory.Create(cell, chunks, GridTileType::Addable);
    EXPECT_EQ(6, Count<RoadTileGridComponent>());
    // Neither entry has a picture, so these two vertices lose theirs and the four not named keep
    // what they had.
    factory.CreateOrReplace(cell, {{{1, 0}, None}, {{1, 1}, LeftBottom | RightTop}}, GridTileType::Deletable);
    EXPECT_EQ(4, Count<RoadTileGridComponent>());
    EXPECT_NE("", TakeLog());
    // The picture's own corner ends up where the marked chunk is.
    for (const Matrix4x4& place : Places<RoadTileGridComponent>()) {
        // Chunks are 12 wide. The vertex at 0 has its chunk centred on (6, 6), the one at 24 has
        // it on (18, 6).
        const Vector3 marked = place.MultiplyPoint3x4({-0.5f, -0.5f, 0});
        if (place.Position() == Vector3(0, 0, 0)) EXPECT_NEAR(0, Distance(marked, Vector3(6, 0, 6)), 1e-3f);
        if (place.Position() == Vector3(24, 0, 0)) EXPECT_NEAR(0, Distance(marked, Vector3(18, 0, 6)), 1e-3f);
    }
    factory.DestroyAll(cell);
    EXPECT_EQ(0, Count<RoadTileGridComponent>());
}

}
