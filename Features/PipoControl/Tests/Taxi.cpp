/*
 * Checks where sampled curves begin and end and how many places they have, and from which side of
 * a building a route starts. Both are plain calculations that need no scene.
 */
#include <gtest/gtest.h>

#include "Base/Geometry/Rect.h"
#include "Features/PipoControl/Taxi/DroneTaxiRoutePlanner.h"

namespace Nimb::Game {

namespace {

TEST(TaxiCurves, LeadFromOneEndToTheOther) {
    const std::vector<Vector3> corner{{0, 0, 0}, {12, 0, 0}, {12, 0, 12}, {12, 0, 24}};
    struct Case {
        CurveType Type;
        std::size_t Points;
        Vector3 First, Last;
        std::size_t Samples;
    };
    for (const auto& [type, points, first, last, samples] : {
             // With 5 samples for each piece, Catmull-Rom has 3 pieces between 4 points, Bezier 2
             // from middle to middle, and the B-spline 1. The B-spline begins at x = (0 + 4 * 12 +
             // 12) / 6 = 10. The straight way stops one sample short of its end, at 12 * 4 / 5 =
             // 9.6.
             Case{CurveType::CatmullRom, 4, {0, 0, 0}, {12, 0, 24}, 15},
             Case{CurveType::Bezier, 4, {6, 0, 0}, {12, 0, 18}, 10},
             Case{CurveType::BSpline, 4, {10, 0, 2}, {12, 0, 12}, 5},
             // Too few for a curve, so that it is straight.
             Case{CurveType::BSpline, 3, {0, 0, 0}, {12, 0, 9.6f}, 10},
         }) {
        const auto places = PathCurves::Sample(type, std::span(corner).first(points), 5);
        EXPECT_EQ(samples, places.size());
        EXPECT_LT(Distance(first, places.front()), 0.001f) << ToString(places.front());
        EXPECT_LT(Distance(last, places.back()), 0.001f) << ToString(places.back());
    }
}

TEST(TaxiRoutes, BeginAtTheSideOfALargeBuildingThatLooksToTheGoal) {
    const CChunkRect building({2, 2}, {3, 4});
    const CMeter2 start(30, 40);
    // The expected places fit a building from 24 to 60 in x and from 24 to 72 in y. The start
    // keeps its other coordinate and moves out to the side.
    EXPECT_EQ(CMeter2(30, 72), DroneTaxiRoutePlanner::GetClosestOutlinePos(building, {300, 300}, start));
    EXPECT_EQ(CMeter2(60, 40), DroneTaxiRoutePlanner::GetClosestOutlinePos(building, {300, 0}, start));
}

}

}
