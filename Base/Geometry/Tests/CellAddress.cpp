/*
 * Checks the names of cells, the rings around them and the lookup of islands in a continent. A
 * cell is written as island, x and z joined by underscores, and that text is what parser and ring
 * functions exchange. Continents come from a loader handed to the repo, so the tests supply the
 * data themselves and can record which paths are asked for.
 */
#include "Base/Geometry/CellAddress.h"

#include <gmock/gmock.h>

#include <random>

#include "Base/Geometry/Continent.h"
#include "Base/Geometry/CubeCoord.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

using NimbCommon::Shared::Cell;
using testing::ElementsAre;

TEST(CellAddress, NamesWorldIslandAndCell) {
    const CellAddress address(WorldId(1), IslandId(3), {-12, 40});
    EXPECT_EQ("(1, 3, (-12, 40))", address.ToString());
    EXPECT_EQ("(3, (-12, 40))", address.CellId().ToString());
    EXPECT_TRUE((IslandAddress{WorldId(1), IslandId(3)}.Equals(address)));
    EXPECT_FALSE((IslandAddress{WorldId(0), IslandId(3)}.Equals(address)));
}

TEST(CellId, ReadsWhatItWrites) {
    // The island number does not fit 32 bits, whereas a coordinate of that size overflows, as the
    // last check shows.
    const CellId id{IslandId(5'000'000'000), {-12, 40}};
    EXPECT_EQ("5000000000_-12_40", CellIdParser::ToCellId(id));
    EXPECT_EQ(id, CellIdParser::Parse("5000000000_-12_40"));
    // The coordinate alone can be read even if the island part is no number.
    EXPECT_EQ(id.CellCoord, CellIdParser::ToCellCoord("?_-12_40"));
    EXPECT_THROW(CellIdParser::Parse("3_4"), IndexOutOfRangeException);
    EXPECT_THROW(CellIdParser::Parse("3__4"), FormatException);
    EXPECT_THROW(CellIdParser::Parse("3_4_5000000000"), OverflowException);
}

TEST(CellId, EndsInAClearErrorForAnyText) {
    std::mt19937 random(3);
    // The letters are mostly ones that ids are made of, so that some random texts get through and
    // reach the comparison. Anything thrown that is not an Exception fails the test.
    const std::string letters = "_-019 ,\xFF";
    for (int round = 0; round < 2000; ++round) {
        std::string text(random() % 12, ' ');
        for (char& letter : text) letter = letters[random() % letters.size()];
        try {
            const CellId id = CellIdParser::Parse(text);
            EXPECT_EQ(id, CellIdParser::Parse(CellIdParser::ToCellId(id)));
        } catch (const Exception&) {
        }
    }
}

TEST(Cell, KnowsTheRingsAroundIt) {
    // An even and an odd column are tried because their neighbors have different offsets. The ring
    // at distance n has 6n cells.
    for (const int x : {4, 5}) {
        for (const int distance : {1, 2}) {
            const auto cells = Cell::GetNeighborCells(x, 10, distance);
            EXPECT_EQ(6u * distance, cells.size());
            for (const Vector2Int cell : cells) {
                EXPECT_EQ(distance, HexCalculator::HexDistanceBetween({x, 10}, GCell2(cell)));
            }
        }
    }
    // The ids start with the cell ahead and go around clockwise, which the ordered match pins
    // down.
    EXPECT_THAT(Cell::GetNeighborCellIds("3_4_10", 1),
                ElementsAre("3_4_11", "3_5_10", "3_5_9", "3_4_9", "3_3_9", "3_3_10"));
    EXPECT_THROW(Cell::GetNeighborCellIds("3_4_10", 3), IndexOutOfRangeException);
}

TEST(ContinentRepo, ReadsEachWorldOnce) {
    std::vector<std::string> paths;
    // The loader captures paths by reference and notes its calls, so the list must be declared
    // before the repo.
    ContinentRepo continents([&](const std::string& path) {
        paths.push_back(path);
        return std::make_shared<ContinentInfo>(Json::Read<ContinentInfo>(
            R"({"WorldId": 1, "Title": "Main", "Islands": [{"MapKey": 2, "MinX": -6, "MinZ": 12, "Width": 60,
                "Length": 48, "Title": "Home", "DataPath": "Terrain/Home"}]})"));
    });
    const IslandPlacement* island = (*continents[WorldId(1)])[IslandTitle("Home")];
    ASSERT_TRUE(island);
    EXPECT_EQ(Vector2Int(-6, 12), island->Min());
    EXPECT_EQ("Terrain/Home", island->DataPath);
    EXPECT_EQ(continents[WorldId(1)], continents[WorldId(1)]);
    // The unknown world is refused without a call to the loader, and the repeated lookup above
    // returned the stored continent; this is why a single path is recorded.
    EXPECT_THROW(continents[WorldId(2)], ArgumentOutOfRangeException);
    EXPECT_THAT(paths, ElementsAre("Continents/Continent0518"));
}

TEST(ContinentInfo, LogsAMissingIsland) {
    std::vector<std::string> lines;
    // The listener has to exist before the lookup, or the line is missed. The Korean text says
    // that no value was found for the key, then names the key and its type.
    const Log::Listener listener([&](const LogLine& line) { lines.push_back(line.Text); });
    EXPECT_EQ(nullptr, ContinentInfo()[IslandTitle("Away")]);
    EXPECT_THAT(lines, ElementsAre("[ContinentInfo] 주어진 키에 해당하는 값을 찾지 못했습니다: Away (IslandTitle)"));
}

}
