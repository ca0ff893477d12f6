/*
 * Checks village layouts, the files of NPC villages and the import of road tiles. A layout is read
 * into a serde object and then baked, and baking is where missing maps, unknown indexes and
 * duplicates are found. The layout tests share one text of four sites and extend it, while the
 * file tests write a village and read it back.
 */
#include <gtest/gtest.h>

#include "Base/Records/NPCVillageFiles.h"
#include "Base/Records/RoadTileImport.h"
#include "Base/Records/VillageLayout.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

namespace {

// Sites of 2 by 2 chunks: 1 and 2 side by side, 3 at the far corner of 1, and 4 a chunk further.
constexpr std::string_view Layout = R"({
    "Sites": [
        {"Index": 1, "ChunkMin": [0, 0], "PropKey": 5, "Size": [2, 2], "GroupIndex": 0},
        {"Index": 2, "ChunkMin": [2, 0], "PropKey": 5, "Size": [2, 2], "GroupIndex": 0},
        {"Index": 3, "ChunkMin": [2, 2], "PropKey": 5, "Size": [2, 2], "GroupIndex": 1},
        {"Index": 4, "ChunkMin": [5, 0], "PropKey": 5, "Size": [2, 2], "GroupIndex": 1}],
    "SiteGroups": [{"Index": 0, "Rect": {"Min": [0, 0], "Size": [4, 2]}},
                   {"Index": 1, "Rect": {"Min": [0, 2], "Size": [7, 2]}}],
    "AdjacentSiteIndexMap": [[2, 1, 3], [1, 2], [4]],
    "AdjacentSiteGroupIndexMap": [[0, 1], [1, 0]],
    "SiteGroupIncludeSiteIndexMap": [[1, 3, 4], [0, 1, 2]])";

// Layout lacks its closing brace, so rest has to supply it, after any further members.
VillageLayout Read(std::string_view rest) {
    return Json::Read<VillageLayoutSerde>(std::string(Layout) + std::string(rest)).Bake();
}

template <class Index>
std::vector<int> Numbers(std::span<const Index> indices) {
    std::vector<int> numbers;
    for (const Index index : indices) numbers.push_back(index.GetValue());
    return numbers;
}

}

TEST(VillageLayout, KnowsWhatLiesTogether) {
    const VillageLayout layout = Read(R"(, "OwnedSites": [1], "AdjacentSiteBySiteGroupIndexMap": [[0, 3]]})");
    EXPECT_EQ(4, layout.SiteCount());
    // In the maps the first number of a row is the index asked for and the rest are its answers:
    // [2, 1, 3] gives 1 and 3 for site 2. Site 4 has a row without neighbours and site 3 has no
    // row; both give an empty list.
    EXPECT_EQ((std::vector{1, 3}), Numbers(layout.GetAdjacentSiteIndexes(VillageSiteIndex(2))));
    EXPECT_EQ((std::vector{2}), Numbers(layout.GetAdjacentSiteIndexes(VillageSiteIndex(1))));
    EXPECT_TRUE(layout.GetAdjacentSiteIndexes(VillageSiteIndex(3)).empty());
    EXPECT_TRUE(layout.GetAdjacentSiteIndexes(VillageSiteIndex(4)).empty());
    EXPECT_EQ((std::vector{3, 4}), Numbers(layout.GetIncludeSiteIndexes(SiteGroupIndex(1))));
    EXPECT_EQ((std::vector{3}), Numbers(layout.GetAdjacentSiteBySiteGroupIndexes(SiteGroupIndex(0))));
    EXPECT_EQ((std::vector{1}), Numbers(layout.OwnedSites()));
    EXPECT_EQ(CChunk2(2, 2), layout[VillageSiteIndex(3)].ChunkMin);
    // TryGet answers an unknown index with nothing where the indexer throws.
    EXPECT_FALSE(layout.TryGet(VillageSiteIndex(5)));
    EXPECT_THROW(layout[VillageSiteIndex(5)], KeyNotFoundException);
}

TEST(VillageLayout, FindsSitesByTheirPlace) {
    const VillageLayout layout = Read("}");
    const VillageSiteIndex first(1);
    EXPECT_EQ(first, layout.TryGetRelativeCoordSiteIndex(first, 0, 0));
    // The offset counts in sizes of the site: one step each way from chunk (0, 0) leads to (2, 2),
    // where site 3 begins.
    EXPECT_EQ(VillageSiteIndex(3), layout.TryGetRelativeCoordSiteIndex(first, 1, 1));
    // Three steps lead to chunk (6, 0). Site 4 covers it but begins at 5, and that is not enough.
    EXPECT_FALSE(layout.TryGetRelativeCoordSiteIndex(first, 3, 0));
    EXPECT_FALSE(layout.TryGetRelativeCoordSiteIndex(VillageSiteIndex(9), 0, 0));

    std::vector<SiteLayout> nearby;
    VillageLayoutUtils::CollectNearbySites(layout, first, nearby);
    // The site at the corner counts as near, but the gap of one chunk keeps site 4 out.
    ASSERT_EQ(2u, nearby.size());
    EXPECT_EQ(VillageSiteIndex(3), nearby[1].Index);

    const auto collect = [&](std::uint64_t groups, std::vector<VillageSiteIndex> owned) {
        return VillageLayoutUtils::CollectNotOwnedSiteInUnlockedSiteGroups(layout, SiteGroupBitField(groups), owned);
    };
    EXPECT_TRUE(collect(0, {}).empty());
    // The value 1 sets bit 0, which unlocks group 0 with sites 1 and 2. Site 1 is owned, so 2
    // remains. With no bit set the result is empty even when nothing is owned.
    EXPECT_EQ(std::unordered_set{VillageSiteIndex(2)}, collect(1, {first}));
}

TEST(VillageLayout, RefusesABrokenFile) {
    int errors = 0;
    const Log::Listener listener([&](const LogLine&) { ++errors; });
    // The text without the optional members still bakes, but logs one line.
    Read("}");
    EXPECT_EQ(1, errors);
    EXPECT_THROW(Json::Read<VillageLayoutSerde>(R"({"Sites": []})").Bake(), ArgumentNullException);
    // An empty row lacks even its leading index. In the next case the row names group 2, while the
    // groups are 0 and 1, and in the last one two groups share an index.
    EXPECT_THROW(Read(R"(, "AdjacentSiteBySiteGroupIndexMap": [[]]})"), IndexOutOfRangeException);
    EXPECT_THROW(Read(R"(, "AdjacentSiteBySiteGroupIndexMap": [[2, 1]]})"), KeyNotFoundException);
    EXPECT_THROW(Read(R"(, "SiteGroups": [{"Index": 0}, {"Index": 0}]})"), ArgumentException);
}

TEST(NPCVillageFiles, HaveEmptySetsWhereNothingStands) {
    const auto file = Json::Read<NPCVillageDataSerde>(R"({"LayoutName": "Beach"})");
    EXPECT_EQ("Beach", file.LayoutName.Text());
    // Sets missing from the file are empty and can be used at once; the optional members below
    // stay unset and must be tested first.
    EXPECT_EQ(0, file.VillageColliderModelSet.Count() + file.WaypointModelSetSerde.Count());
    EXPECT_FALSE(file.SegmentRecordSet || file.RoadTileMap || file.SkyBoxKey);
}

TEST(NPCVillageFiles, AreReadAsTheyWereWritten) {
    NPCVillageDataSerde file;
    file.SegmentRecordSet.emplace().SegmentShapeRecords.push_back(
        {BuildingKey("Cafe"), 2, {{1, 2}, {3, 4}}, RotationCW4::_270, std::nullopt, "", UtcTime(9)});
    // Sets the sixth flag, since they count from 0. The file writes the flags as a list of
    // booleans, so the true stands behind five times false.
    file.SiteGroupUnlockRecord.emplace().Data.Set(5);
    const RoadTileMap road(std::vector{RoadTileModel({3, 7}, ConnectionDigitArray(3), 1, 1, true)});
    file.RoadTileMap = RoadTileMapSerde::Marshal(road);
    file.VillageInteractionObjectModelSet.Add(
        {VillageInteractionObjectKey(1), {1, 2, 3}, Quaternion::Euler(0, -90, 0), Vector3::One, "Door"});

    const std::string text = Json::Write(file);
    // Pins the written form, which a round trip alone would not. The rotation by 270 degrees is
    // written as 3 quarter turns, and Shape packs the tile into one number: 147 is the
    // connections, 3, plus the bits 16 and 128.
    for (const char* part :
         {R"("Rect":{"Min":[1,2],"Size":[3,4]},"RotationCW":3)", R"("Data":[false,false,false,false,false,true,false)",
          R"({"PositionX":3,"PositionZ":7,"Shape":147,"TileSet":1})"}) {
        EXPECT_NE(std::string::npos, text.find(part)) << text;
    }
    const auto read = Json::Read<NPCVillageDataSerde>(text);
    EXPECT_EQ(file.SiteGroupUnlockRecord->Data, read.SiteGroupUnlockRecord->Data);
    EXPECT_EQ(road.RoadTileModels()[0], read.RoadTileMap->Unmarshal().RoadTileModels()[0]);
    const auto& door = *read.VillageInteractionObjectModelSet.begin();
    EXPECT_EQ(*file.VillageInteractionObjectModelSet.begin(), door);
    // The angle of -90 comes back as 270, the same turn, so the check allows for rounding.
    EXPECT_NEAR(270, door.Rotation.EulerAngles().y, 0.001);
}

TEST(NPCVillageFiles, RefuseNumbersOutOfRange) {
    std::string groups = "true";
    // Makes 65 flags, one more than the 64 that fit. The other two texts are also one past their
    // limit: four quarter turns, and a shape that exceeds a byte.
    for (int i = 0; i < 64; ++i) groups += ",true";
    for (const std::string& text : {R"({"SiteGroupUnlockRecord":{"Data":[)" + groups + "]}}",
                                    std::string(R"({"SegmentRecordSet":{"SegmentShapeRecords":[{"RotationCW":4}]}})"),
                                    std::string(R"({"RoadTileMap":{"RoadTileModels":[{"Shape":256}]}})")}) {
        EXPECT_THROW(Json::Read<NPCVillageDataSerde>(text), JsonException) << text;
    }
}

TEST(VillageModels, AreEqualWhenNobodySeesTheDifference) {
    const VillageColliderModel a{{1, 2, 3}, {}, {}, {}, {}}, b{{1.000001F, 2, 3}, {}, {}, {}, {}};
    // The operator allows a tiny distance between positions, while Equals compares exactly.
    EXPECT_TRUE(a == b);
    EXPECT_FALSE(a.Equals(b));
    // By distance, however far from the origin.
    EXPECT_EQ((VillageColliderModel{{0, 0, 0}, {}, {}, {}, {}}),
              (VillageColliderModel{{0.000009F, 0, 0}, {}, {}, {}, {}}));
    // The tolerance does not grow with the coordinates: 0.002 is a difference even at 5000.
    EXPECT_NE((VillageColliderModel{{5000, 0, 0}, {}, {}, {}, {}}),
              (VillageColliderModel{{5000.002F, 0, 0}, {}, {}, {}, {}}));
}

TEST(RoadTileImport, ReadsATileMap) {
    // The second tile is flipped, and the last one lies in the second row of the tile set.
    RoadTileModelSO roads(R"({"layers":[{"width":2,"height":2,"data":[0,2147483658,3,18]}]})", 2048);
    const auto& tiles = roads.Unmarshal();
    ASSERT_EQ(3u, tiles.size());
    // Rows run downwards in the data but Z grows upwards, so Z is the height minus the row: 2 - 0
    // = 2 for the first row and 1 for the second.
    EXPECT_EQ(TileModel({1, 2}, 0b0011, 0), tiles[0]);
    EXPECT_EQ(TileModel({0, 1}, 0b0100, 0), tiles[1]);
    EXPECT_EQ(TileModel({1, 1}, 0b0010, 0), tiles[2]);
    // The same address shows that the tiles are kept after the first call and not built again.
    EXPECT_EQ(&tiles, &roads.Unmarshal());
    for (const char* text : {"{}", R"({"layers":[{"data":[1]}]})", "x"}) {
        EXPECT_THROW(RoadTileModelSO(text, 2048).Unmarshal(), FormatException) << text;
    }
    EXPECT_THROW(RoadTileModelSO(R"({"layers":[{"width":1,"data":[1]}]})", 100).Unmarshal(), FormatException);
    // With 16 tiles in a row, 19 is column 3 of row 1. The column goes into the high four bits,
    // and the row is counted from the bottom, 15 - 1 = 14, which gives 0x3E.
    EXPECT_EQ(0x3E, RoadTileModelSO::EncodeTextureCoordinate(19, {16, 16}));
    // Halves go to the even neighbour, so 0.5 becomes 0 and -2.5 becomes -2.
    EXPECT_EQ((Vector3Int{0, 2, -2}), TrainRailModel::Float3ToVector3Int({0.5F, 1.5F, -2.5F}));
}

}
