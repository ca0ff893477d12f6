/*
 * Checks the move between geographic and floating coordinates, which subtracts or adds the corner
 * of an origin zone.
 */
#include "Base/Geometry/CoordTranslator.h"

#include <gtest/gtest.h>

namespace Nimb::Base {

TEST(CoordTranslator, PlacesTheIslandAroundItsOrigin) {
    const CoordTranslator translator(GZone2(6, -12));
    // Zone (6, -12) starts at chunk 6 * 72 = 432 and -12 * 96 = -1152, so 500 becomes 68 and 1652.
    EXPECT_EQ(FChunkRect({68, 1652}, {3, 2}), translator.ToFloating(GChunkRect({500, 500}, {3, 2})));
    EXPECT_EQ(FCell2(1, 2), translator.ToFloating(GCell2(7, -10)));
    EXPECT_EQ(FChunk2(77, 245), translator.ToFloating(GCell2(7, -10), CChunk2(5, 5)));
    EXPECT_EQ(FMeter2(869, 2885), translator.ToFloating(GCell2(7, -10), CMeter2(5, 5)));
    EXPECT_EQ(FMeter3(1, 2, 3), translator.ToFloating(GMeter3(5185, -13822, 3)));
}

TEST(CoordTranslator, FindsTheWayBackAfterEveryMove) {
    CoordTranslator translator{GZone2()};
    // Origins lie on multiples of six, so a move keeps odd columns odd and the corners of cells
    // still match.
    for (const GZone2& origin : {GZone2(0, 0), GZone2(6, 0), GZone2(600, -12)}) {
        translator.SetFloatingOrigin(origin);
        EXPECT_EQ(FChunk2::Zero, translator.ToFloating(origin.Min().Min()));
        EXPECT_EQ(GMeter2(7, -9), translator.ToGeo(translator.ToFloating(GMeter2(7, -9))));
        EXPECT_EQ(GZone2(12, 6), translator.ToGeo(translator.ToFloating(GZone2(12, 6))));
        for (const GCell2& cell : GZone2(6, 6)) {
            const FCell2 floating = translator.ToFloating(cell);
            EXPECT_EQ(cell, translator.ToGeo(floating));
            EXPECT_EQ(cell.Min(), translator.ToGeo(floating.Min()));
        }
    }
}

}
