/*
 * Checks the camera passes on a plot 12 wide, 24 deep and 20 high, with the expected points worked
 * out from a 45 degree view, where one step down is one step north.
 */
#include <gtest/gtest.h>

#include "Features/BuildMode/Editing/Camera/CameraAreaPasses.h"

namespace Nimb::Game {

namespace {

// Seen from the south, 45 degrees from above.
CameraState LookingAt(const XZ& root) {
    CameraState state;
    state.RootPosition = root;
    state.ElbowTilt = 45;
    state.CameraDistance = 60;
    return state;
}
const Bounds plot = Bounds::FromCorners({0, 0, 0}, {12, 20, 24});

}

TEST(CameraArea, ThePlayerMovesFreelyOverThePlot) {
    const CameraState state = CameraAreaPasses::KeepOnArea(LookingAt({3, 20}), plot);
    EXPECT_EQ(XZ(3, 20), state.RootPosition);
    EXPECT_EQ(0, state.ElbowHeight);
}

TEST(CameraArea, BehindThePlotTheCameraLooksAtItsWall) {
    const CameraState state = CameraAreaPasses::KeepOnArea(LookingAt({3, 30}), plot);
    EXPECT_NEAR(24, state.RootPosition.Z, 0.01f);
    // The line of sight reaches the ground at z 30, so at the wall at z 24 it is 6 high.
    EXPECT_NEAR(6, state.ElbowHeight, 0.01f) << "In the same line of sight.";
}

TEST(CameraArea, BesideThePlotTheCameraStopsAtItsEdge) {
    const CameraState state = CameraAreaPasses::KeepOnArea(LookingAt({15, 10}), plot);
    // This line runs past the box without touching it, so the root is just clamped from 15 to 12.
    EXPECT_EQ(XZ(12, 10), state.RootPosition);
    EXPECT_EQ(0, state.ElbowHeight);
}

TEST(CameraArea, RisingKeepsThePicture) {
    const CameraState risen = CameraAreaPasses::SlideToHeight(LookingAt({3, 10}), 4, plot);
    EXPECT_EQ(4, risen.ElbowHeight);
    // Rising by 4 brings the point 4 nearer, from z 10 to 6. Below, 2 - 8 would be -6 and is
    // clamped to 0.
    EXPECT_NEAR(6, risen.RootPosition.Z, 0.01f);
    EXPECT_EQ(0, CameraAreaPasses::SlideToHeight(LookingAt({3, 2}), 8, plot).RootPosition.Z) << "Up to the edge.";
}

}
