/*
 * Checks the hexagonal cells and the zones that group them by six in both directions. Columns are
 * 72 chunks apart and cells in a column 96, with odd columns moved forward by 48. Corners,
 * centers, rounding, neighbors and distances all have to respect that shift, so even, odd and
 * negative columns are tried.
 */
#include "Base/Geometry/Cell.h"

#include <gmock/gmock.h>

#include "Base/Geometry/CellDirection.h"
#include "Base/Geometry/CubeCoord.h"
#include "Base/Geometry/Zone.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

using testing::ElementsAre;

TEST(Cell, OddColumnsLieHalfACellForward) {
    // Column -1 is odd too and has to get the 48, although -1 % 2 is -1 in C++.
    const std::pair<GCell2, GChunk2> cases[] = {
        {{0, 0}, {0, 0}}, {{1, 0}, {72, 48}}, {{2, 3}, {144, 288}}, {{-1, 0}, {-72, 48}}};
    for (const auto& [cell, min] : cases) EXPECT_EQ(min, cell.Min());
    EXPECT_EQ(GMeter2(1440, 1152), GCell2(1, 0).Center());
    EXPECT_EQ(FChunk2(120, 96), FCell2(1, 0).Center());
    EXPECT_EQ(FMeter2(869, 581), FCell2(1, 0) + CMeter2(5, 5));
}

TEST(Cell, PointsRoundToTheHexagonAroundThem) {
    // Cell (0, 0) is a hexagon in a square of 1152 meters. Its tips at x = 0 and x = 1152 belong
    // to the neighbors, and so does the square's corner (0, 0).
    const std::pair<XZ, FCell2> cases[] = {{{576, 576}, {0, 0}}, {{1440, 1152}, {1, 0}}, {{1440, 1151}, {1, 0}},
                                           {{1, 576}, {0, 0}},   {{0, 576}, {-1, 0}},    {{1152, 576}, {1, -1}},
                                           {{0, 0}, {-1, -1}}};
    for (const auto& [point, cell] : cases) EXPECT_EQ(cell, FCell2::Round(point)) << point.ToString();
    for (const FCell2& cell : FZone2(-6, -6)) EXPECT_EQ(cell, FCell2::Round(XZ(cell.Center().ToUnit2F())));
}

TEST(Cell, NeighboursAreOneStepAway) {
    EXPECT_THAT(GetNeighbors(GCell2(2, 5)),
                ElementsAre(GCell2(2, 6), GCell2(3, 5), GCell2(3, 4), GCell2(2, 4), GCell2(1, 4), GCell2(1, 5)));
    for (const GCell2& cell : {GCell2(2, 5), GCell2(3, 5)}) {
        for (const GCell2& neighbor : GetNeighbors(cell))
            EXPECT_EQ(1, HexCalculator::HexDistanceBetween(cell, neighbor));
    }
    // From an even column the diagonal step forward leads to (1, 0), so (1, 1) is a second step
    // away.
    EXPECT_EQ(2, HexCalculator::HexDistanceBetween({0, 0}, {1, 1}));
    for (const int direction : {0, 7}) {
        EXPECT_THROW(CellDirectionUtils::Translate(FCell2(), static_cast<CellDirection>(direction)),
                     ArgumentOutOfRangeException);
    }
}

TEST(Cell, DirectionSetsListTheirMembers) {
    // Bits 0, 2 and 5 are listed from the lowest up; the two bits above the six directions are
    // ignored.
    EXPECT_THAT(CellDirectionArray(0b11100101),
                ElementsAre(CellDirection::Forward, CellDirection::BackwardRight, CellDirection::ForwardLeft));
    EXPECT_EQ("000101", CellDirectionArray(5).ToString());
}

TEST(Zone, CoversSixBySixCells) {
    const GZone2 zone(6, 12);
    // Two columns and one row into the zone give 1 * 6 + 2 = 8.
    EXPECT_EQ(8, zone.GetCellIndex({8, 13}));
    EXPECT_EQ(GCell2(11, 17), zone.GetCellCoord(35));
    EXPECT_TRUE(zone.Contains({11, 17}));
    EXPECT_FALSE(zone.Contains({12, 12}));
    std::vector<GCell2> cells;
    CollectCells(cells, {zone, GZone2()});
    EXPECT_EQ(72u, cells.size());
    // This collection runs along x first, while IterateCells below runs along z first, so an index
    // from one does not fit the other.
    EXPECT_EQ(GCell2(7, 12), cells[1]);
    EXPECT_EQ(GCell2(6, 13), *++UZone2(6, 12).IterateCells().begin());
}

TEST(Zone, OfACellStartsAtMultiplesOfSix) {
    EXPECT_EQ(GZone2(12, 0), GCell2(13, 5).GetZoneCoord());
    // Cell -1 goes to zone 0 for the G type, which cuts towards zero, but to zone -6 for the F
    // type, which rounds down.
    EXPECT_EQ(GZone2(0, 0), GCell2(-1, 0).GetZoneCoord());
    EXPECT_EQ(FZone2(-6, 0), FCell2(-1, 0).GetZoneCoord());
    EXPECT_EQ(FZone2(-6, 6), FCell2(-6, 7).GetZoneCoord());
}

}
