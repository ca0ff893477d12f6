/*
 * Tests which cells are kept, which squares a polygon covers and which cells a camera sees. The
 * first group drives a CellMarker with a simulated clock, the second checks ConvexHullRasterizer
 * on a small triangle, and the third compares CameraRenderAreaRasterizer with rays cast through
 * the viewport.
 */
#include <gmock/gmock.h>

#include "Base/Scenes/Tests/SceneTest.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/FrameTime.h"
#include "World/Streaming/CameraRenderAreaRasterizer.h"
#include "World/Streaming/CellMarker.h"
#include "World/Streaming/ConvexHullRasterizer.h"

namespace Nimb::Game {

using testing::Contains;
using testing::ElementsAre;

class StoredCells : public testing::Test {
protected:
    static void Wait(double seconds) {
        // Steps simulated frames until the unscaled clock reaches the end, so minutes pass without
        // real waiting.
        for (const double end = Time::UnscaledNow() + seconds; Time::UnscaledNow() < end;) Time::BeginFrame(0.25f);
    }
    CellMarker marker;
    const FCell2 cell{1, 2};
};

TEST_F(StoredCells, CanBeShownAgainForFiveMinutes) {
    marker.MarkAsVisible(cell);
    marker.MarkAsInvisible(cell);
    // The two waits add up to 299 and then 301 seconds, on either side of the limit of 300.
    Wait(299);
    EXPECT_TRUE(marker.CanBeShown(cell));
    EXPECT_FALSE(marker.TryCollectGarbage());
    Wait(2);
    EXPECT_FALSE(marker.CanBeShown(cell));
    EXPECT_EQ(cell, marker.TryCollectGarbage());
    // A collected cell is handed out only once.
    EXPECT_FALSE(marker.TryCollectGarbage());
}

TEST_F(StoredCells, AreSafeOnceTheyAreInSightAgain) {
    marker.MarkAsInvisible(cell);
    marker.MarkAsVisible(cell);
    Wait(301);
    EXPECT_FALSE(marker.TryCollectGarbage());
    EXPECT_TRUE(marker.IsVisible(cell));
}

TEST_F(StoredCells, MakeRoomForNewOnes) {
    // A hundred invisible cells are kept. The next one pushes out the oldest, (0, 0), though no
    // time has passed.
    for (int i = 0; i < 100; ++i) marker.MarkAsInvisible(FCell2(i, 0));
    EXPECT_FALSE(marker.TryCollectGarbage());
    marker.MarkAsInvisible(cell);
    EXPECT_EQ(FCell2(0, 0), marker.TryCollectGarbage());
}

TEST(ConvexHullRasterizer, FillsThePolygonRowByRow) {
    std::vector<Vector2Int> squares;
    ConvexHullRasterizer::Calculate({{0.5f, 0.5f}, {0.5f, 2.5f}, {2.5f, 0.5f}}, squares);
    using Square = Vector2Int;
    // The long side of the triangle is the line x + y = 3. Squares (2, 1) and (1, 2) touch it with
    // their lowest corner and are listed; (2, 2) begins at a sum of 4 and is not.
    EXPECT_THAT(squares, ElementsAre(Square{0, 0}, Square{1, 0}, Square{2, 0}, Square{0, 1}, Square{1, 1}, Square{2, 1},
                                     Square{0, 2}, Square{1, 2}));
    // Emptied first, so that the check shows that no points add no squares.
    squares.clear();
    ConvexHullRasterizer::Calculate({}, squares);
    EXPECT_TRUE(squares.empty());
}

class RenderArea : public SceneTest {
protected:
    std::vector<FCell2> Calculate() const {
        std::vector<FCell2> area;
        CameraRenderAreaRasterizer::CalculateForRoaming(camera, area);
        return area;
    }
    Camera& camera = SceneObject::Create<Camera>("camera");
};

TEST_F(RenderArea, HoldsEveryCellThatTheCameraSees) {
    camera.FarClipPlane = 4000;
    // Looks down at 30 to 53 degrees, turning 37 degrees and moving on with each view.
    for (int i = 0; i < 24; ++i) {
        const auto turn = static_cast<float>(i);
        const Quaternion rotation = Quaternion::Euler(30 + turn, turn * 37, 0);
        camera.GetTransform().SetPositionAndRotation({turn * 411, 400, turn * -173}, rotation);
        const std::vector<FCell2> area = Calculate();
        for (int point = 0; point < 121; ++point) {
            // A grid of 11 by 11 points from edge to edge of the viewport: point 27 is at (0.5,
            // 0.2).
            const Vector3 viewport{static_cast<float>(point % 11) / 10, static_cast<float>(point / 11) / 10, 0};
            const Ray ray = camera.ViewportPointToRay(viewport);
            // How far along the ray the ground at height 0 lies: from 400 up with a direction y of
            // -0.5 it is 800.
            const float distance = ray.Origin.y / -ray.Direction.y;
            // Rays that point upwards give a negative distance, and level ones an infinite one, so
            // neither is expected to hit a cell.
            if (distance < 0 || distance > camera.FarClipPlane) continue;
            EXPECT_THAT(area, Contains(FCell2::Round(XZ(ray.GetPoint(distance))))) << "view " << i;
        }
    }
}

TEST_F(RenderArea, IsEmptyInTheSky) {
    // A negative pitch looks up, here so steeply that no part of the view meets the ground.
    camera.GetTransform().SetPositionAndRotation({0, 400, 0}, Quaternion::Euler(-80, 0, 0));
    EXPECT_TRUE(Calculate().empty());
}

}
