/*
 * Checks how road tiles become entities: the picture of a tile, the sidewalks along its closed
 * sides, its light, and how tiles are replaced and destroyed. Connections are four bits, 1 for -X,
 * 2 for -Z, 4 for +X and 8 for +Z. SidesOf turns a placed piece back into those bits, so that
 * rotations can be checked with plain arithmetic. The fixture registers templates and catalogues
 * first and creates the factory last, because it is built from them.
 */
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/TileTables.h"
#include "World/Catalogs/RoadCatalogs.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Land.h"
#include "World/Land/RoadEntityFactory.h"
#include "World/Land/Tests/LandTest.h"

namespace Nimb::Game {

class RoadTest : public LandTest {
protected:
    RoadTest() {
        for (const char* name : {"tile", "kerb", "inner", "outer", "bridge"}) Template(name);
        // Replaces the atlas of LandTest, and has to do so before the tiles below look it up. The
        // left edges 0, 1, 3, 5, 7, 15 equal the connections of the tiles that use them.
        objects["atlas"] = &Settings<TextureAtlasCatalog>(
            R"({"Rects": [[0, 0, 1, 1], [1, 0, 1, 1], [3, 0, 1, 1], [5, 0, 1, 1], [7, 0, 1, 1], [15, 0, 1, 1]]})");
        // Each picture's left edge tells its shape.
        objects["tiles"] = &Settings<RoadTileCatalog>(R"({"DefaultVariations": [
            {"Connections": 0, "Variant": {"TextureAtlas": "atlas", "TextureAtlasIndex": 0}},
            {"Connections": 1, "Variant": {"TextureAtlas": "atlas", "TextureAtlasIndex": 1}},
            {"Connections": 3, "Variant": {"TextureAtlas": "atlas", "TextureAtlasIndex": 2}},
            {"Connections": 5, "Variant": {"TextureAtlas": "atlas", "TextureAtlasIndex": 3}},
            {"Connections": 7, "Variant": {"TextureAtlas": "atlas", "TextureAtlasIndex": 4}},
            {"Connections": 15, "Variant": {"TextureAtlas": "atlas", "TextureAtlasIndex": 5}}]})");
        objects["sidewalk"] = &Settings<SidewalkCatalog>(R"({"StraightTemplate": "kerb", "InnerCornerTemplate": "inner",
            "OuterCornerTemplate": "outer", "StraightBridgeTemplate": "bridge"})");
        const auto& repo = Settings<RoadCatalogRepo>(R"({"TileTemplate": "tile",
            "Catalogs": [{"Key": "Asphalt", "TileCatalog": "tiles", "SidewalkCatalog": "sidewalk"}]})");
        roads = &world.CreateSystem<RoadEntityFactory>(*table, repo);
    }

    // The set is a key of the table below: 1 has a catalogue, 2 names a missing one. Set 0 takes
    // the tile away.
    static RoadTileModel Tile(const CChunk2& position, int connections, int set = 1) {
        return {position, ConnectionDigitArray(connections), static_cast<std::uint8_t>(set), 0, false};
    }
    // Which sides of the tile in the corner of the cell these reach, as bits of its connections.
    int SidesOf(const Matrix4x4& place, int shape) const {
        // The middle of each side in shape is moved by place and matched with the side it lands
        // on. The tile's centre is at 6, 0, 6, so shape 1 under a half turn gives 12, 0, 6, which
        // is 6, 0, 0 from the centre and thus bit 4.
        constexpr std::pair<int, Vector3> Sides[] = {{1, {-6, 0, 0}}, {2, {0, 0, -6}}, {4, {6, 0, 0}}, {8, {0, 0, 6}}};
        int reached = 0;
        for (const auto& [bit, offset] : Sides) {
            if (!(shape & bit)) continue;
            const Vector3 point = place.MultiplyPoint3x4(offset) - Vector3(6, 0, 6);
            for (const auto& [side, expected] : Sides) {
                if (Distance(point, expected) < 0.01f) reached |= side;
            }
        }
        return reached;
    }
    std::vector<Matrix4x4> Sidewalks(const char* name) {
        // The cast is unchecked, so name must be one that was given to Template. Pieces share one
        // component and are told apart by the mesh of their template.
        const Mesh* mesh = static_cast<SceneObject*>(objects[name])->GetComponent<MeshFilter>()->SharedMesh.Get();
        std::vector<Matrix4x4> places;
        EntityQuery pieces(world.Entities(), With<const SidewalkComponent, const RenderMesh, const LocalToWorld>());
        pieces.ForEach([&](Entity piece, const LocalToWorld& place) {
            if (world.Entities().GetComponent<RenderMesh>(piece).Mesh.Get() != mesh) return;
            places.push_back(Matrix4x4::Translate(-cell.Min().ToUnit3F()) * place.Value);
        });
        return places;
    }

    std::shared_ptr<RoadTileTable> table = TableLoadUtils::ParseTable<RoadTileTable>(
        R"([{"Key": 1, "CatalogKey": "Asphalt"}, {"Key": 2, "CatalogKey": "Lava"}])");
    RoadEntityFactory* roads;
};

TEST_F(RoadTest, PicturesLieAlongTheRoadAndSidewalksBesideIt) {
    for (int connections = 0; connections < 16; ++connections) {
        const std::vector tile{Tile({0, 0}, connections)};
        roads->CreateOrReplace(cell, tile);
        const auto shape =
            static_cast<int>(EntityQuery(world.Entities(), With<const RoadTileTagComponent, const MaterialProperty>())
                                 .ToComponents<MaterialProperty>()[0]
                                 .Value.x);
        // Six pictures serve sixteen cases by turning: for connections 4, shape 1 has to be turned
        // by 180 degrees.
        EXPECT_EQ(connections, SidesOf(Places<RoadTileTagComponent>().at(0), shape));
        int kerbs = 0;
        for (const Matrix4x4& kerb : Sidewalks("kerb")) kerbs |= SidesOf(kerb, 8);
        // Kerbs lie on the sides without a connection: 15 - 5 = 10, thus -Z and +Z.
        EXPECT_EQ(15 - connections, kerbs);
        // Corners lie at +X +Z when they are made.
        for (const auto& [name, sides] : {std::pair("inner", connections), std::pair("outer", 15 - connections)}) {
            for (const Matrix4x4& corner : Sidewalks(name)) {
                const int reached = SidesOf(corner, 4 | 8);
                // Holds when the sides that the corner touches are all among the expected ones.
                EXPECT_EQ(reached, reached & sides) << name << " of " << connections;
            }
        }
    }
}

TEST_F(RoadTest, CornersAreWhereBothSidesAreAlike) {
    // The numbers are connections, kerbs, inner and outer corners. A corner is inner if both its
    // sides are connected and outer if neither is: the bend of 3 has an inner one between -X and
    // -Z and an outer one between +X and +Z.
    const std::tuple<const char*, int, std::size_t, std::size_t, std::size_t> cases[] = {
        {"straight", 5, 2, 0, 0}, {"crossing", 15, 0, 4, 0}, {"dead end", 1, 3, 0, 2},
        {"bend", 3, 2, 1, 1},     {"alone", 0, 4, 0, 4},
    };
    for (const auto& [name, connections, kerbs, inner, outer] : cases) {
        roads->CreateOrReplace(cell, std::vector{Tile({0, 0}, connections)});
        EXPECT_EQ(std::tuple(kerbs, inner, outer),
                  std::tuple(Sidewalks("kerb").size(), Sidewalks("inner").size(), Sidewalks("outer").size()))
            << name;
    }
    roads->CreateOrReplace(cell, std::vector{RoadTileModel({0, 0}, ConnectionDigitArray(5), 1, 0, true)});
    EXPECT_EQ(2u, Sidewalks("bridge").size());
    EXPECT_EQ(0u, Sidewalks("kerb").size());
}

TEST_F(RoadTest, EditingLeavesTheRestOfTheRoad) {
    roads->Create(cell, std::vector{Tile({0, 0}, 4), Tile({1, 0}, 1), Tile({7, 7}, 0, 2), Tile({8, 8}, 0, 9)});
    // Set 2 has no catalogue and set 9 no row in the table; both tiles are logged and skipped.
    EXPECT_EQ(2, Count<RoadTileTagComponent>());
    EXPECT_EQ(2, Count<LightRendererTagComponent>());
    EXPECT_EQ(2, std::ranges::count(TakeLog(), '\n'));

    roads->CreateOrReplace(cell, std::vector{Tile({1, 0}, 0, 0)});
    EXPECT_EQ(1, Count<RoadTileTagComponent>());
    EXPECT_EQ(1, Count<LightRendererTagComponent>());
    // The tile at {0, 0} was not part of the call and stays, a dead end with 3 kerbs and 2 outer
    // corners.
    EXPECT_EQ(5, Count<SidewalkComponent>());

    auto& destroyer = world.CreateSystem<RoadTileEntityDestroySystem>();
    // The same tile position in another cell must leave this road alone.
    destroyer.DestroyTile({0, 0}, {0, 0});
    EXPECT_EQ(1, Count<RoadTileTagComponent>());
    destroyer.DestroyTile(cell, {0, 0});
    EXPECT_EQ(0, Count<RoadTileMember>());
}

}
