/*
 * Checks that a play area stays on its land and on whole chunks when moved or resized, and that a
 * screen picture is cropped and scaled by averaging. The area tests start from the fixture's
 * frame, while the picture test paints its own image.
 */
#include <gtest/gtest.h>

#include "Features/MapEditor/Editing/Areas/PlayAreaFrame.h"
#include "Features/MapEditor/Editing/Settings/PlayMapImageCapturePanelPresenter.h"

namespace Nimb::Game {

// Land of 10 x 8 chunks, and an area of 6 x 4 in it.
class PlayAreas : public testing::Test {
protected:
    static constexpr Vector2Int leftEdge{-1, 0}, farCorner{1, 1};

    static FChunkRect Area(int x, int z, int width, int length) { return {FChunk2(x, z), UChunk2(width, length)}; }

    PlayAreaFrame frame{Area(0, 0, 10, 8).ToUnit(), Area(2, 2, 6, 4)};
};

TEST_F(PlayAreas, StayOnTheLandWhereverTheyAreMoved) {
    // The land ends at x 10, so an area 6 wide stops at 10 - 6 = 4.
    frame.Move({1000, -1000});
    EXPECT_EQ(Area(4, 0, 6, 4), frame.ToChunks());
    frame.Resize(farCorner, {1000, 1000});
    EXPECT_EQ(Area(4, 0, 6, 8), frame.ToChunks());
    // The right edge stays at 10 and the left one stops at 7, which leaves a width of 3.
    frame.Resize(leftEdge, {1000, 1000});
    EXPECT_EQ(Area(7, 0, 3, 8), frame.ToChunks()) << "Smaller than that, nobody could play.";
}

TEST_F(PlayAreas, LieOnWholeChunksHalfwayOnTheEvenOne) {
    // A chunk is 12 units. Moved by 6, the area starts at chunk 2.5 and goes to 2; by 18, at 3.5,
    // and goes to 4.
    const std::pair<float, int> cases[] = {{-6.1f, 1}, {-6, 2}, {5.9f, 2}, {6, 2}, {6.1f, 3}, {18, 4}};
    for (const auto& [moved, chunk] : cases) {
        PlayAreaFrame copy = frame;
        copy.Move({moved, 0});
        EXPECT_EQ(chunk, copy.ToChunks().Min.X.GetValue()) << moved;
    }
}

TEST(PictureOfAMap, IsTheMiddleOfTheScreenMadeSmaller) {
    Image screen(8, 4, Color32(0, 0, 0));
    for (int x = 2; x < 6; ++x) {
        for (int y = 0; y < 4; ++y) screen.At(x, y) = x < 4 ? Color32(200, 0, 0) : Color32(0, 0, 200);
    }
    const Image square = PlayMapImageCapturePanelPresenter::CropTexture(screen);
    ASSERT_EQ(4, square.Width);
    const Image small = PlayMapImageCapturePanelPresenter::ScaleTexture(square, 2, 2);
    EXPECT_EQ(Color32(200, 0, 0), small.At(0, 1));
    EXPECT_EQ(Color32(0, 0, 200), small.At(1, 0));
    // Eight red and eight blue pixels average to half of each.
    EXPECT_EQ(Color32(100, 0, 100), PlayMapImageCapturePanelPresenter::ScaleTexture(square, 1, 1).At(0, 0));
}

}
