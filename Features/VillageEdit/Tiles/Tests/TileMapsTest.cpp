/*
 * Checks how roads and ground take their shapes from what lies around them, and what each change
 * returns, saves and adds to the history. The tests paint small patches on the empty maps of the
 * fixture and compare the resulting tiles. In road connections, 4 stands for the neighbour at the
 * next higher X and 1 for the one at the next lower X.
 */
#include <gmock/gmock.h>

#include "Features/VillageEdit/Tiles/Tests/TilesTest.h"

namespace Nimb::Game {

using testing::ElementsAre;
using testing::SizeIs;
using testing::UnorderedElementsAre;

TEST_F(TilesTest, RoadsMeetTheirNeighbours) {
    PaintRoads(Asphalt, {{5, 5}});
    // Roads connect across tile sets: the asphalt gains 4 and the dirt gets 1, and the older road
    // is returned as well because its shape has changed.
    EXPECT_THAT(roads.SetRoadTiles(Dirt, Line({6, 5}, 1), AddToHistory::Yes),
                UnorderedElementsAre(RoadTileModel({5, 5}, ConnectionDigitArray(4), Asphalt, 0, false),
                                     RoadTileModel({6, 5}, ConnectionDigitArray(1), Dirt, 0, false)));
    // The removed road is returned with tile set 0, which tells the drawing side to clear it,
    // while the map keeps just the dirt.
    EXPECT_THAT(roads.SetRoadTiles(0, Line({5, 5}, 1), AddToHistory::Yes),
                UnorderedElementsAre(RoadTileModel({5, 5}, ConnectionDigitArray(0), 0, 0, false),
                                     RoadTileModel({6, 5}, ConnectionDigitArray(0), Dirt, 0, false)));
    EXPECT_EQ(1, roads.ExtractRoadTiles().Count());
    EXPECT_THAT(history.EditHistories(), SizeIs(3));
    PaintRoads(Dirt, {{6, 5}});
    EXPECT_THAT(history.EditHistories(), SizeIs(3)) << "It was of dirt already.";
}

class StraightRoads : public TilesTest {
protected:
    // Along X, with a side road at each of the given places.
    std::vector<int> LooksOf(int length, const std::vector<int>& crossroads) {
        PaintRoads(Asphalt, Line({1, 5}, length));
        // The side road gives the tile at {x, 5} a third connection, which makes it a crossroad.
        for (const int x : crossroads) PaintRoads(Asphalt, {{x, 6}});
        std::vector<int> looks;
        for (const CChunk2& position : Line({1, 5}, length)) looks.push_back(RoadAt(position).Variation());
        return looks;
    }
};

TEST_F(StraightRoads, BetweenTwoCrossroadsLookByTheNearerOne) {
    // The tiles stand at X = 1 to 9. The one at 5 is three steps from both crossroads and gets 3,
    // the one at 6 is two steps from 8 and gets 2. The crossroads and the two ends are not
    // straight and stay at 0.
    EXPECT_THAT(LooksOf(9, {2, 8}), ElementsAre(0, 0, 1, 2, 3, 2, 1, 0, 0));
}

TEST_F(StraightRoads, LookPlainFarFromTheCrossroadAndWhenItIsGone) {
    // Dirt has no looks of its own and asphalt has three, so the tile at X = 6, four steps away,
    // is plain again.
    EXPECT_THAT(LooksOf(8, {2}), ElementsAre(0, 0, 1, 2, 3, 0, 0, 0));
    // The five are the removed side road at {2, 6}, the former crossroad at {2, 5} and the three
    // tiles at X = 3 to 5 that lose their look.
    EXPECT_THAT(roads.SetRoadTiles(0, std::vector<CChunk2>{{2, 6}}, AddToHistory::Yes), SizeIs(5))
        << "The crossing, and all up to {5, 5}.";
    EXPECT_EQ(0, RoadAt({5, 5}).Variation());
}

TEST_F(TilesTest, GroundsAreDrawnAtTheCornersOfTheirChunks) {
    const auto shapes = [](std::span<const SiteTileModel> tiles) {
        std::vector<std::tuple<int, int, int, int>> found;
        for (const auto& tile : tiles) {
            found.emplace_back(tile.PositionX, tile.PositionZ, tile.Connection(), tile.TileSet);
        }
        return found;
    };
    // One chunk gives four tiles, each with the single flag that points from that corner back to
    // the chunk.
    EXPECT_THAT(shapes(ground.SetSiteTiles(Sand, Line({5, 5}, 1), AddToHistory::Yes)),
                UnorderedElementsAre(std::tuple(5, 5, 4, Sand), std::tuple(6, 5, 8, Sand), std::tuple(5, 6, 2, Sand),
                                     std::tuple(6, 6, 1, Sand)));
    // Four sand tiles come back without connections and four water tiles are new. Only the latter
    // are saved.
    EXPECT_THAT(ground.SetSiteTiles(Water, Line({5, 5}, 1), AddToHistory::Yes), SizeIs(8));
    const SiteTileMap saved = ground.ExtractSiteTiles();
    EXPECT_EQ(4, saved.Count());
    // A map built from saved tiles has to give the same tiles again.
    const SiteTileMap reread = SiteTileEditMap(saved, *siteTable, siteCatalogs, history).ExtractSiteTiles();
    EXPECT_TRUE(std::ranges::equal(saved.Raw(), reread.Raw()));
}

TEST_F(TilesTest, RoadsCrossWaterOnBridges) {
    const auto bank = Line({5, 5}, 1), river = Line({6, 5}, 1);
    ground.SetSiteTiles(Sand, bank, AddToHistory::Yes);
    ground.SetSiteTiles(Water, river, AddToHistory::Yes);
    PaintRoads(Asphalt, Line({5, 5}, 2));
    EXPECT_FALSE(RoadAt({5, 5}).WithBridge());
    EXPECT_TRUE(RoadAt({6, 5}).WithBridge());
    // Both chunks are passed, but only the one at {6, 5} had a bridge to lose.
    EXPECT_THAT(roads.SetBridge(false, Line({5, 5}, 2)), SizeIs(1));
    EXPECT_FALSE(RoadAt({6, 5}).WithBridge());
}

// Of a later version of the game, for example.
TEST_F(TilesTest, UnknownTilesStayAsTheyAre) {
    // The tables of the fixture end at 2, so 9 has no row. The side road makes {3, 5} a crossroad,
    // and {2, 5} would be one step from it, but without a catalog there are no looks to choose
    // from.
    PaintRoads(9, Line({1, 5}, 5));
    PaintRoads(Asphalt, {{3, 6}});
    EXPECT_EQ(0, RoadAt({2, 5}).Variation());
    ground.SetSiteTiles(9, Line({1, 5}, 1), AddToHistory::Yes);
    EXPECT_FALSE(ground.NeedBridge({1, 5}));
    EXPECT_NE("", TakeLog());
}

}
