/*
 * Checks how terrain gets from files to what is drawn. The first test writes an island as JSON and
 * a picture and loads it as a map; the others ask catalogs read from JSON for the ground,
 * decorations and clouds of a cell. Those catalogs append to a list of placements, which the tests
 * compare by template names in order.
 */
#include <fstream>

#include "Data/Files/PathTranslator.h"
#include "Data/Tables/Village/Continents.h"
#include "Engine/Rendering/Image.h"
#include "World/Catalogs/CellGroundCatalogs.h"
#include "World/Catalogs/TerrainMapLoader.h"
#include "World/Catalogs/Tests/CatalogsTest.h"

namespace Nimb::Game {

using enum TerrainConnectedDirs;

class TerrainTest : public CatalogsTest {
protected:
    // Each name is followed by a space, the last one too, so expected strings end with one.
    static std::string Names(const CellGroundPlacements& placements) {
        std::string names;
        for (const CellGroundPlacement& placement : placements) names += placement.Template->Name + " ";
        return names;
    }
};

TEST_F(TerrainTest, AnIslandIsReadFromItsPicture) {
    const std::filesystem::path data = folder / "Data";
    std::filesystem::create_directories(data / "Continents");
    std::ofstream(data / "Continents/ContinentTutorial.json")
        << R"({"Islands": [{"Title": "North", "DataPath": "Continents/North.json"}]})";
    std::ofstream(data / "Continents/North.json") << R"({"Name": "North", "Centroids": {"7": [1, 2]}})";
    Image picture(2, 3);
    // Green holds the connected sides: 9 is read back below as Forward | Back. In the other pixel,
    // blue 5 is read back as the site index.
    picture.At(0, 0) = {0, 9, 0xF7, 0};
    picture.At(1, 2) = {0, 63, 5, 255};
    WritePngFile(picture, data / "Continents/North.png");

    const PathTranslator paths(data);
    ContinentRepo continents = MakeContinentRepo(paths);
    const TerrainMapLoader loader(paths, continents);
    const Owned<TerrainMap> map = loader.Load(WorldId(0), IslandTitle("North"));
    EXPECT_EQ(GCell2(1, 2), map->Summary().Centroids.At(RegionId(7)));
    EXPECT_EQ(Vector2Int(2, 3), map->Size());
    // Cells outside the picture take the nearest pixel on its edge: {-1, 0} reads (0, 0), and {9,
    // 9} below reads (1, 2).
    const TerrainModel& sea = (*map)[{-1, 0}];
    EXPECT_EQ(Forward | Back, sea.ConnectedDirs);
    EXPECT_EQ(Vector3(0, 0, 1), sea.GetDirectionToLand());
    const TerrainModel& village = (*map)[{9, 9}];
    EXPECT_EQ(TerrainType::Village, village.Type);
    EXPECT_EQ(5, village.SiteIndex);
    EXPECT_EQ(Vector3(), village.GetDirectionToLand());

    EXPECT_THROW(loader.Load(WorldId(0), IslandTitle("South")), KeyNotFoundException);
    std::filesystem::remove(data / "Continents/North.png");
    // The JSON is still there, so it is the picture that is missed. It also shows that the loader
    // reads the files again on each Load, though this island was loaded before.
    EXPECT_THROW(loader.Load(WorldId(0), IslandTitle("North")), FileNotFoundException);
    const Owned<TerrainMap> endless = TerrainMapLoader::CreateInfinite()->Load({}, {});
    EXPECT_EQ(TerrainType::Village, (*endless)[GCell2(50, 3)].Type);
}

TEST_F(TerrainTest, WedgesFitTheSidesThatGoOn) {
    for (const char* name : {"pair", "r", "l", "full"}) Template(name);
    const auto& catalog = Settings<CellGroundTileCatalog>(R"({"GroundType": "Sliced",
        "EdgePair": {"Templates": ["pair", "pair", "pair", "pair", "pair", "pair"]},
        "EdgeR": {"Templates": ["r", "r", "r", "r", "r", "r"]},
        "EdgeL": {"Templates": ["l", "l", "l", "l", "l", "l"]},
        "Full": {"Templates": ["full", "full", "full", "full", "full", "full"]}})");
    // Wedge i lies between side i and side i + 1, counted from Forward. Forward alone joins one
    // side of wedge 0 and one of wedge 5, which leaves them an edge on the right and on the left.
    // With ForwardRight too, wedge 0 has both sides joined and becomes full, and wedge 1 takes
    // over the right edge.
    const std::pair<TerrainConnectedDirs, std::string> cases[] = {
        {None, "pair pair pair pair pair pair "},
        {Forward, "r pair pair pair pair l "},
        {Forward | ForwardRight, "full r pair pair pair l "},
        {All, "full full full full full full "},
    };
    for (const auto& [dirs, names] : cases) {
        CellGroundPlacements placements;
        catalog.Get(dirs, {0, 0}, placements);
        EXPECT_EQ(names, Names(placements));
    }
}

TEST_F(TerrainTest, EachBorderIsDecoratedFromOneSide) {
    Template("ground"), Template("oak"), Template("bridge"), Template("cloud");
    // Read before the tiles and the repo, as both refer to it by name.
    objects["decorations"] = &Settings<CellDecorationCatalog>(R"({"CenterDecorations": [{"Template": "oak"}],
        "ContactDecorations": [{"Template": "bridge"}], "DecorationHeight": 2})");
    objects["tiles"] = &Settings<CellGroundTileCatalog>(R"({"Single": "ground", "Decorations": "decorations"})");
    objects["clouds"] = &Settings<CellCloudCatalog>(R"({"CellCloudTemplates": ["cloud"]})");
    const auto& repo = Settings<CellGroundRepo>(
        R"({"Hill": "tiles", "EmptyVillageDecoration": "decorations", "CellCloudCatalog": "clouds"})");

    CellGroundPlacements placements;
    repo.GetCellTemplate(TerrainType::Hill, All, {3, 4}, placements);
    // Six sides are connected but only three bridges come out. The neighbours place the other
    // three, or each border would have two.
    EXPECT_EQ("ground oak bridge bridge bridge ", Names(placements));
    // The height of 2 is the DecorationHeight of the catalog.
    EXPECT_EQ(Vector3(432, 2, -288), placements.back().LocalPosition);
    // Both calls add to the list and keep what is in it. An empty village gets the centre
    // decoration without bridges.
    repo.GetEmptyVillage({3, 4}, placements);
    repo.GetCellCloud(placements);
    EXPECT_EQ("ground oak bridge bridge bridge oak cloud ", Names(placements));
    EXPECT_TRUE(repo.NeedCellCloud(TerrainType::Hill));
    EXPECT_FALSE(repo.NeedCellCloud(TerrainType::Village));
    EXPECT_THROW(repo.GetCellTemplate(static_cast<TerrainType>(99), All, {}, placements), ArgumentOutOfRangeException);
}

}
