#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "World/Catalogs/ModelProperty.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Catalogs/RoadCatalogs.h"
#include "World/Catalogs/SegmentSkins.h"
#include "World/Catalogs/SiteCatalogs.h"
#include "World/Catalogs/SiteTileCatalogs.h"
#include "World/Catalogs/Tests/CatalogsTest.h"
#include "World/Catalogs/WorldCatalogs.h"

namespace Nimb::Game {

// With an atlas whose pictures are told apart by their left edges.
class TileCatalogsTest : public CatalogsTest {
protected:
    TileCatalogsTest() {
        // Picture n begins at x = n, so GetUv4().x tells which index was chosen.
        objects["atlas"] = &Settings<TextureAtlasCatalog>(R"({"Rects": [[0, 0, 1, 1], [1, 0, 1, 1], [2, 0, 1, 1]]})");
    }
};

TEST_F(TileCatalogsTest, RoadsThatNobodyDrewLookPlain) {
    Template("kerb");
    objects["tiles"] = &Settings<RoadTileCatalog>(R"({
        "DefaultVariations": [{"Connections": 5, "Variant": {"TextureAtlas": "atlas", "TextureAtlasIndex": 1}}],
        "Variations": [{"Connections": 5, "Variation": 1, "Variant": {"TextureAtlas": "atlas", "TextureAtlasIndex": 2}}]
    })");
    objects["sidewalk"] = &Settings<SidewalkCatalog>(R"({"StraightTemplate": "kerb"})");
    const auto& repo = Settings<RoadCatalogRepo>(
        R"({"Catalogs": [{"Key": "Asphalt", "TileCatalog": "tiles", "SidewalkCatalog": "sidewalk"}]})");
    const RoadTileCatalogKey asphalt("Asphalt");
    // Variation 0 comes from DefaultVariations, the higher ones from Variations.
    EXPECT_EQ(1, repo.GetTile(asphalt, ConnectionDigitArray(5), 0).GetUv4().x);
    EXPECT_EQ(2, repo.GetTile(asphalt, ConnectionDigitArray(5), 1).GetUv4().x);
    EXPECT_EQ("", TakeLog());
    // Nothing is listed for connections 6, so the tile falls back to a picture at 0 and is logged
    // as four binary digits and the variation: 0110-3. An unknown catalog key, below, throws
    // instead.
    EXPECT_EQ(0, repo.GetTile(asphalt, ConnectionDigitArray(6), 3).GetUv4().x);
    EXPECT_EQ("[RoadTileCatalog] 잘못된 도로 타일을 얻으려고 시도했습니다. (0110-3)\n", TakeLog());
    EXPECT_THROW(repo.GetTile(RoadTileCatalogKey("Lava"), ConnectionDigitArray(5), 0), KeyNotFoundException);

    const SidewalkCatalog& sidewalk = *repo.SidewalkCatalogs().At(asphalt);
    EXPECT_TRUE(sidewalk.RenderMeshes[0].Mesh);
    EXPECT_TRUE(sidewalk.RenderMeshes[0].ReceiveShadows);
    // Sidewalk types without a template keep their place in RenderMeshes, with no mesh in it.
    EXPECT_FALSE(sidewalk.RenderMeshes[static_cast<int>(WithBridge(SidewalkType::OuterCorner))].Mesh);
}

TEST_F(TileCatalogsTest, VariationsAreNumberedWithoutGaps) {
    const auto numbers = [&](std::vector<int> before) {
        RoadTileCatalog catalog;
        for (const int number : before) catalog.Variations.push_back({ConnectionDigitArray(5), std::uint8_t(number)});
        catalog.NormalizeVariations();
        std::vector<int> after;
        for (const RoadTileVariation& tile : catalog.Variations) after.push_back(tile.Variation);
        return after;
    };
    // Numbers start at 1, since 0 asks for the default. Here the gap after 1 is closed; in the
    // next case the 0 has to give way to a number of its own.
    EXPECT_EQ((std::vector{1, 2, 3}), numbers({1, 3, 4}));
    EXPECT_EQ((std::vector{1, 2, 3}), numbers({1, 2, 0}));
}

TEST_F(TileCatalogsTest, SiteTilesTurnTheirFewShapes) {
    objects["grass"] = &Settings<SiteTileCatalog>(R"({"RenderStencil": true, "Slices": [{"Connections": 1},
        {"Connections": 3}, {"Connections": 5}, {"Connections": 7}, {"Connections": 15}]})");
    objects["stone"] = &Settings<SiteTileCatalog>(R"({"IsSingle": true})");
    const auto& repo = Settings<SiteTileCatalogRepo>(
        R"({"Catalogs": [{"Key": "Ground", "RequireBridge": true, "TileCatalogs": ["grass", "stone"]}]})");
    const SiteTileCatalogKey ground("Ground");
    // By flags: the turn, or -1 where nothing is drawn.
    constexpr int turns[] = {-1, 0, 3, 0, 2, 0, 3, 0, 1, 1, 1, 1, 2, 2, 3, 2};
    for (int flags = 0; flags < 16; ++flags) {
        // Made anew for each combination, since RenderStencil must still be false when nothing is
        // drawn.
        RenderProperty property;
        RotationCW4 rotation;
        const auto corners = static_cast<TileVertexFlag>(flags);
        const bool isDrawn = repo.TryGet(ground, 0, corners, property, rotation);
        EXPECT_EQ(turns[flags], isDrawn ? static_cast<int>(rotation) : -1) << flags;
        EXPECT_EQ(isDrawn, property.RenderStencil);
        // A single tile is drawn just where the right top chunk, flag 4, belongs to it. Each chunk
        // is the right top one of a single corner, so it is drawn once.
        EXPECT_EQ((flags & 4) != 0, repo.TryGet(ground, 1, corners, property, rotation)) << flags;
        // The key has two layers, 0 and 1, so layer 2 gives nothing.
        EXPECT_FALSE(repo.TryGet(ground, 2, corners, property, rotation));
    }
    EXPECT_TRUE(repo.CheckRequireBridge(ground));
}

TEST_F(TileCatalogsTest, BuildingsWithoutASkinStandOnTheFirst) {
    Template("tile");
    objects["lawn"] = &Settings<SegmentSkinCatalog>(R"({"Template": "tile", "Variations": [
        {"Connection": 3, "Variant": {"TextureAtlas": "atlas", "TextureAtlasIndex": 1}},
        {"Connection": 7, "Variant": {"TextureAtlas": "atlas", "TextureAtlasIndex": 2}}]})");
    const auto& repo = Settings<SegmentSkinCatalogRepo>(R"({"Catalogs": [{"Key": "Lawn", "Catalog": "lawn"}]})");
    const SegmentSkinCatalog& lawn = repo[SegmentSkinKey("Lawn")];
    EXPECT_EQ("", TakeLog());
    EXPECT_EQ(&lawn, &repo[SegmentSkinKey("Ice")]);
    EXPECT_EQ("[SegmentSkinCatalogRepo] 주어진 경로에 리소스가 없습니다: Ice\n", TakeLog());
    EXPECT_EQ(&lawn, &repo[SegmentSkinKey("Ice")]);
    EXPECT_EQ("", TakeLog());
    EXPECT_FALSE(repo.CheckResourceExists(SegmentSkinKey("Ice")));

    std::string masks;
    for (int tile = 0; tile < 6; ++tile) {
        masks += SegmentSkinUtils::GetSkinIndex({tile % 3, tile / 3}, {3, 2}).ToString() + " ";
    }
    // A bit is set for each neighbour inside the 3 by 2 lot: 1 towards lower x, 2 towards lower y,
    // 4 towards higher x, 8 towards higher y. The tile at (1, 0) lacks only the one at lower y, so
    // it has 1 + 4 + 8 = 13.
    EXPECT_EQ("12 13 9 6 7 3 ", masks);
    const SegmentSkinRenderer& renderer = SegmentSkinUtils::Instantiate(lawn, {3, 2}, nullptr);
    // Tile 1 has mask 13, which is 7 turned, so it takes picture 2.
    EXPECT_EQ(2, renderer.UVs[1].x);
    // The last tile is (2, 1). Its middle lies at 2.5 and 1.5 tiles of 12, which is 30 and 18.
    EXPECT_EQ(Vector3(30, 0, 18), renderer.OriginalMatrices.back().Position());
}

TEST_F(TileCatalogsTest, StraightEdgesVary) {
    Template("fence");
    const auto& edges = Settings<SiteEdgeCatalog>(R"({"StraightTemplate": "fence",
        "StraightVariation": {"TextureAtlas": "atlas", "TextureAtlasIndex": 1},
        "StraightVariations": [{"TextureAtlas": "atlas", "TextureAtlasIndex": 2}]})");
    std::set<float> seen;
    // The choice is random. With a hundred draws it is as good as certain that both pictures turn
    // up.
    for (int i = 0; i < 100; ++i) seen.insert(edges.GetTextureVariant(SiteEdgeType::Straight)->GetUv4().x);
    EXPECT_EQ((std::set{1.0f, 2.0f}), seen);
    EXPECT_EQ(nullptr, edges.GetTextureVariant(SiteEdgeType::InnerCorner));
    EXPECT_FALSE(edges.GetRenderMesh(SiteEdgeType::InnerCorner).Mesh);
    // The value 3 lies outside the edge types and throws, while a type that merely has no picture
    // gives null.
    EXPECT_THROW(edges.GetTextureVariant(static_cast<SiteEdgeType>(3)), ArgumentOutOfRangeException);
}

TEST_F(TileCatalogsTest, MaterialsAreReplacedRuleByRule) {
    Material wood{"Standard"}, gold{"Standard"};
    paint.Name = "Paint", wood.Name = "Wood", gold.Name = "Gold";
    objects["paint"] = &paint, objects["wood"] = &wood, objects["gold"] = &gold;
    const auto& catalog = Settings<BuildingMaterialReplacementCatalog>(R"({"Replacements": [
        {"OriginalMaterial": "paint", "ReplaceMaterial": "wood"},
        {"OriginalMaterial": "wood", "ReplaceMaterial": "gold"}]})");
    // The first rule turns paint into wood and the second, seeing wood, turns that into gold. Gold
    // matches no rule and comes back as it is.
    EXPECT_EQ(&gold, catalog.Replace(&paint));
    EXPECT_EQ(&gold, catalog.Replace(&gold));
}

TEST_F(TileCatalogsTest, TemplatesAreDrawnAsManyWithOneMaterial) {
    SceneObject& crate = Template("crate");
    crate.GetTransform().SetLocalPosition({5, 0, 0});
    SceneObject& barrel = Template("barrel");
    ModelPropertyRepo repo;
    const ModelProperty plain = repo.GetModelProperty(crate);
    // The crate's own position of 5 is left out of the matrix.
    EXPECT_EQ(Vector3(), plain.Matrix.Position());
    // The material is a copy, so instancing is not switched on in paint itself. Crate and barrel
    // share the one copy, as both use paint.
    EXPECT_NE(&paint, plain.Material.Get());
    EXPECT_TRUE(plain.Material->EnableInstancing);
    EXPECT_EQ(plain.Material, repo.GetModelProperty(barrel, MeshBounds::Expanded).Material);
    // The first request settles the bounds of a mesh. The crate was asked for without expansion
    // and keeps its empty bounds; the barrel was first asked for as Expanded and keeps 5000 even
    // when asked for plainly.
    EXPECT_EQ(plain.Mesh, repo.GetModelProperty(crate, MeshBounds::Expanded).Mesh);
    EXPECT_EQ(Vector3(), plain.Mesh->Bounds.Extents);
    EXPECT_EQ(5000, repo.GetModelProperty(barrel).Mesh->Bounds.Extents.x);
}

TEST_F(TileCatalogsTest, PeopleInTheStreetsComeAsOftenAsTheyWeigh) {
    Template("a"), Template("b"), Template("c");
    const auto& catalog = Settings<PipoStreetCatalog>(R"({"Simple": [{"Template": "a", "Probability": 1},
        {"Template": "b", "Probability": 1}, {"Template": "c", "Probability": 2}]})");
    const IndexPicker picker = catalog.BakeSimpleModelIndexPicker(Allocator::Temp);
    // Weights 1, 1 and 2 add up to 4, so the bounds are 0.25, 0.5 and 1. A value equal to a bound
    // still belongs to the index below it, as 0.5 does to 1.
    for (const auto& [random, index] : std::map<float, int>{{0.2f, 0}, {0.3f, 1}, {0.5f, 1}, {0.6f, 2}, {1.0f, 2}}) {
        EXPECT_EQ(index, picker.Pick(random)) << random;
    }
    EXPECT_THROW(picker.Pick(1.5f), ArgumentOutOfRangeException);
    // Three times 0.1 is a little less than their sum.
    const float tenth = 0.1f, sum = tenth + tenth + tenth;
    // Rounding must not push a draw at the very end past the last entry, so index 2 is expected.
    EXPECT_EQ(2, IndexPicker::Pick(sum, NativeArray<float>(std::array{tenth, tenth, tenth}, Allocator::Temp), 1));
    EXPECT_EQ(3u, catalog.BakeSimpleModels().Meshes.size());

    const PipoStreetAnimation& walk = Settings<PipoStreetAnimation>(R"({"StateA": {"Rotation": [10, 20, 30]}})");
    const NativeArray<PipoAnimationSerializedState> states = walk.BakeStates(Allocator::Temp);
    ASSERT_EQ(3, states.Length());
    // The last state is StateA mirrored left to right: the angle about x stays, those about y and
    // z change sign.
    EXPECT_EQ(Quaternion::Euler(10, -20, -30), states[2].Rotation);
}

}
