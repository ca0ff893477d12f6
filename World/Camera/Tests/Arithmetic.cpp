/*
 * Checks the camera's sums against results worked out by hand: blends, snapping, limits, clip
 * planes, zooming, gliding and walls. Passes and helpers are applied straight to a state, with no
 * machine or input device in between, and a time step is given where one matters.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>

#include "World/Camera/Arm/CameraChange.h"
#include "World/Camera/Arm/Views.h"
#include "World/Camera/Boundaries/CellBoundCameraService.h"
#include "World/Camera/Boundaries/RectBoundCamera.h"
#include "World/Camera/Input/GesturePasses.h"
#include "World/Camera/Passes/DistancePasses.h"
#include "World/Camera/Passes/ViewPasses.h"

namespace Nimb::Game {

using testing::ElementsAre;
using testing::FloatNear;

namespace {

CameraState After(ICameraPass2&& pass, CameraState state, float deltaTime = 0) {
    pass.Apply(state, deltaTime);
    return state;
}

CameraState Blend(std::vector<WeightedCameraState> states) { return CameraStateUtils::Blend(states); }

}

// Weights of 0.2 on a tilt of 30 and 0.8 on 60 make 6 + 48 = 54. At a tilt of 30, an elbow height
// of 10 adds 20 to the way to the ground, so zooming by 2 halves 120 to 60, and less the 20 that
// makes 40.
TEST(CameraArithmetic, NumbersThatWereWorkedOutByHand) {
    const CameraState spun{.RootSpin = 350, .ElbowTilt = 30};
    const CameraState turned{.RootSpin = 10, .ElbowTilt = 60};
    const CameraState raised{.ElbowHeight = 10, .ElbowTilt = 30, .CameraDistance = 100};
    const CameraDistanceSnapPass snap({50, 100, 200});
    const XZ fast =
        After(VelocityDampPass(0.5f, 0.5f), {.RootVelocity = {100, 0}, .CameraDistance = 100}, 0.1f).RootVelocity;
    // Distances snap by ratio, not by difference. 145 is 1.45 times 100, but 200 is only 1.38
    // times 145, so it goes to 200 although 100 is nearer by difference.
    const struct {
        const char* name;
        float expected;
        float actual;
    } cases[] = {
        {"a blend of one stays as it is", 350, Blend({{spun, 1}, {turned, 0}}).RootSpin},
        {"spins blend the shorter way", 0, Blend({{spun, 0.5f}, {turned, 0.5f}}).RootSpin},
        {"tilts blend", 45, Blend({{spun, 0.5f}, {turned, 0.5f}}).ElbowTilt},
        {"what weighs nothing is left out", 54,
         Blend({{spun, 0.2f}, {{.ElbowTilt = 900}, 0}, {turned, 0.8f}}).ElbowTilt},
        {"equal bounds", 0, Math::InverseLerp(5, 5, 7)},
        {"crossed bounds", 1, Math::InverseLerp(10, 0, 15)},
        {"viewport offset", -5.359f,
         ViewportOffsetCalculator::GetCameraOffsetForViewportOffset({0, 0.1f}, 100, 2, 30).y},
        {"halves snap up", 120, RootSpinSnapUtils::Apply(75, 90, 30)},
        {"less than half snaps down", 30, RootSpinSnapUtils::Apply(74, 90, 30)},
        {"below zero", 30, RootSpinSnapUtils::Apply(-15, 90, 30)},
        {"index of a negative spin", 3, static_cast<float>(RootSpinSnapUtils::GetSnapIndex(-60, 90, 30))},
        {"zoom from a raised elbow", 40, CameraDistanceUtils::Scale(raised, 2)},
        {"spin limits", -10, After(RootSpinClampPass(-45, 45), {.RootSpin = 350}).RootSpin},
        {"spin beyond them", -45, After(RootSpinClampPass(-45, 45), {.RootSpin = 200}).RootSpin},
        {"spin right behind them", 45, After(RootSpinClampPass(-45, 45), {.RootSpin = -180}).RootSpin},
        {"nearest distance", 100,
         After(CameraDistanceSnapPass({50, 100, 200}), {.CameraDistance = 140}).CameraDistance},
        {"farther one", 200, After(CameraDistanceSnapPass({50, 100, 200}), {.CameraDistance = 145}).CameraDistance},
        {"field of view on the way", 15, FovByCameraDistancePass::Default->Calculate(200)},
        {"field of view from afar", 16, FovByCameraDistancePass::Default->Calculate(1000)},
        {"a glide slows down", 88.3f, fast.X},
    };
    for (const auto& each : cases) EXPECT_NEAR(each.expected, each.actual, 0.01f) << each.name;
}

TEST(CameraArithmetic, ClipPlanesHoldWhatIsToBeSeen) {
    const auto planesOf = [](float tilt, float distance) {
        const CameraState state{.ElbowTilt = tilt, .CameraDistance = distance, .FieldOfView = 14};
        const ClipPlanes planes = After(ClipPlanesHeightConstraintPass(-50, 200), state).ClipPlanes;
        return std::vector{planes.Near, planes.Far};
    };
    // The camera is 383 up. The lower edge of the view falls at 57 degrees and meets height 200
    // after 183 / sin 57 = 218, which is 218 * cos 7 = 216.6 deep. The upper edge falls at 43
    // degrees and meets -50 at 630.2.
    EXPECT_THAT(planesOf(50, 500), ElementsAre(FloatNear(216.6f, 0.1f), FloatNear(630.2f, 0.1f)));
    EXPECT_THAT(planesOf(50, 100), ElementsAre(1, FloatNear(184.3f, 0.1f)));
    EXPECT_THAT(planesOf(90, 100), ElementsAre(1, FloatNear(150, 0.1f)));
    const CameraState thin{.ClipPlanes = {5, 5.5f}};
    // The near plane is lifted to 12, and the far one, which would then lie in front of it, ends 1
    // beyond.
    EXPECT_EQ(ClipPlanes(12, 13), After(ClipPlanesClampPass(12, 1000, 50000), thin).ClipPlanes);
}

TEST(CameraArithmetic, ZoomingInAndOutAboutAPointEndsWhereItBegan) {
    for (const float elbowHeight : {0.0f, 10.0f}) {
        const CameraState start{
            .RootPosition = {3, 4}, .RootSpin = 30, .ElbowHeight = elbowHeight, .ElbowTilt = 40, .CameraDistance = 200};
        CameraState state = start;
        const float step = std::pow(2.0f, 0.1f);
        // Ten steps make a factor of 2. The distance stays well within 1 to 1000, as a limit that
        // cut in would keep the way back from matching.
        for (int i = 0; i < 10; ++i) FixedPointUtils::Scale(state, {50, 20}, step, 1, 1000, false);
        EXPECT_FALSE(state.RootPosition.Approximately(start.RootPosition, 1));
        for (int i = 0; i < 10; ++i) FixedPointUtils::Scale(state, {50, 20}, 1 / step, 1, 1000, false);
        EXPECT_TRUE(state.RootPosition.Approximately(start.RootPosition, 0.01f)) << state.RootPosition.ToString();
    }
}

TEST(CameraArithmetic, TurningAboutAPointKeepsToItsLimits) {
    CameraState state{.RootPosition = {0, 10}, .RootSpin = 20};
    // 20 + 25 would be 45, but the limit leaves a turn of 10, and the root is carried round by
    // those 10 degrees only.
    FixedPointUtils::SpinElbow(state, {}, 25, -30, 30);
    EXPECT_FLOAT_EQ(30, state.RootSpin);
    EXPECT_NEAR(10 * std::sin(10 * DegreesToRadians), state.RootPosition.X, 0.001f);
}

TEST(CameraArithmetic, FlicksAreNoFasterThanTheLimit) {
    GestureFrameBuffer gestures;
    gestures.Pan = XZ(100, 0);
    const CameraState state{.RootVelocity = {1, 0}, .CameraDistance = 300};
    // 100 in a sixtieth of a second is 6000 per second, held to 1.5 * 300 = 450.
    EXPECT_NEAR(450, After(GestureVelocityFeedPass(gestures, 1.5f), state, 1 / 60.0f).RootVelocity.X, 0.01f);
    gestures.Pan = XZ(0.0005f, 0);
    EXPECT_EQ(1, After(GestureVelocityFeedPass(gestures, 1.5f), state, 1 / 60.0f).RootVelocity.X);
    gestures.Pan = std::nullopt;
    EXPECT_GT(0.1f, After(GestureVelocityFeedPass(gestures, 1.5f), state, 0.2f).RootVelocity.X);
}

TEST(CameraArithmetic, WallsStandBackAlongTheView) {
    const CameraState across{.RootPosition = {100, 0}, .ElbowTilt = 30};
    const CameraState along{.RootPosition = {0, 100}, .ElbowTilt = 30};
    EXPECT_NEAR(1, CameraBoundaryProperties::FromCameraState({}, 0, across).ScreenSpaceDirectionMult, 0.001f);
    // 1 / sin 30 = 2, as ground along the view is foreshortened and ground across it is not.
    EXPECT_NEAR(2, CameraBoundaryProperties::FromCameraState({}, 0, along).ScreenSpaceDirectionMult, 0.001f);

    const BoundaryWall wall{.Outer = -0.1f, .Inner = -0.3f, .MaxModification = 1};
    const CameraBoundaryProperties outside{{}, -0.2f, 1};
    EXPECT_TRUE(wall.IsReached(outside));
    // -0.2 is halfway from -0.1 to -0.3. Outward moves lose half, 10 to 5, while inward ones gain
    // half, -10 to -15.
    EXPECT_NEAR(5, wall.Attenuate(across, outside, {10, 0}).X, 0.001f);
    EXPECT_NEAR(-15, wall.Attenuate(across, outside, {-10, 0}).X, 0.001f);
    // A factor of 2 puts the outer edge at -0.2, and standing right on it does not count.
    EXPECT_FALSE(wall.IsReached({{}, -0.2f, 2}));

    const FChunkRect tenByTen(FChunk2(0, 0), UChunk2(10, 10));
    // A chunk is 12 metres, so 12 is one chunk in from the nearest side and -1.2 is a tenth of one
    // outside.
    EXPECT_NEAR(1, RectBoundCameraBehaviour::CalculateDistanceInChunk({12, 60}, tenByTen), 0.001f);
    EXPECT_NEAR(-0.1f, RectBoundCameraBehaviour::CalculateDistanceInChunk({-1.2f, 60}, tenByTen), 0.001f);
}

}
