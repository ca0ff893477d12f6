/*
 * Checks where a building is first put: on free land of the player, looked for ring by ring around
 * the view. The tests draw the land as text, which Find turns into owned chunks and buildings
 * before it asks the calculator. Where nothing fits, the middle itself is expected, unturned.
 */
#include <gmock/gmock.h>

#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Features/VillageEdit/Placing/SegmentPlacementCalculator.h"

namespace Nimb::Game {

// Maps of the land around the middle, with north above: '.' is the player's, and '#' his with a building on it.
class FirstPlaces : public testing::Test {
protected:
    static ScenePlacement Find(const std::vector<std::string>& map, const UChunk2& size, int range = 2) {
        SegmentOccupancyModel::OwnedChunks land;
        std::vector<CChunkRect> buildings;
        const int rows = static_cast<int>(map.size());
        for (int row = 0; row < rows; ++row) {
            for (int x = 0; x < static_cast<int>(map[static_cast<std::size_t>(row)].size()); ++x) {
                const char sign = map[static_cast<std::size_t>(row)][static_cast<std::size_t>(x)];
                // The first row is the north one, so z counts from the last. In a map of 5 x 5,
                // row 2 and column 2 give chunk (2, 2), which is (0, 0) once the corner is at (-2,
                // -2).
                const CChunk2 chunk(x, rows - 1 - row);
                if (sign != ' ') land.insert(chunk);
                if (sign == '#') buildings.emplace_back(chunk, UChunk2::One);
            }
        }
        const SegmentOccupancyModel occupancy({-2, -2}, buildings, land);
        return SegmentPlacementCalculator(UChunk(range)).Calculate({0, 0}, size, occupancy);
    }
};

TEST_F(FirstPlaces, LieInRingsAroundTheView) {
    // The expected places go clockwise, from just right of a ring's upper left corner: the fourth
    // map gives (-1, 2) though (0, 2) is free too, and the fifth gives (2, 1) before the free row
    // at the bottom. The last has no free chunk, so the middle comes back.
    const std::vector<std::pair<std::vector<std::string>, FChunk2>> cases = {
        {{"     ", "     ", "  .  ", "     ", "     "}, {0, 0}},
        {{".....", ".....", "..#..", ".....", "....."}, {0, 1}},
        {{".....", ".###.", ".###.", "..##.", "....."}, {-1, -1}},
        {{"....#", ".###.", ".###.", ".###.", "....."}, {-1, 2}},
        {{"#####", "####.", "#####", "#####", "....."}, {2, 1}},
        {{" ####", "#####", "#####", "#####", "#####"}, {0, 0}},
    };
    for (const auto& [map, expected] : cases) EXPECT_EQ(expected, Find(map, {1, 1}).Pivot) << map[0] << map[1];
    EXPECT_EQ(FChunk2(0, 0), Find(cases[1].first, {1, 1}, 0).Pivot) << "It does not look further than it may.";
}

TEST_F(FirstPlaces, TurnABuildingThatDoesNotFitOtherwise) {
    const std::vector<std::string> lane = {"     ", "  #  ", "  .. ", "     ", "     "};
    EXPECT_EQ((ScenePlacement{{0, 0}}), Find(lane, {2, 1}));
    // Unturned, it would need (0, 1), where a building stands. Turned, it covers (0, 0) and (1,
    // 0), and its pivot is the upper left corner of that, hence (0, 1).
    EXPECT_EQ((ScenePlacement{{0, 1}, RotationCW4::_90}), Find(lane, {1, 2}));
    EXPECT_EQ((ScenePlacement{{0, 0}}), Find(lane, {3, 3}));
}

}
