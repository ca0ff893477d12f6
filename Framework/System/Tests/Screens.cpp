/*
 * Checks how the interface and the camera adapt to the shape of the screen. Open replaces the
 * offscreen context and resets the safe area to the full size; the tests then let frames run, in
 * which the behaviours fit themselves, and measure the resulting rectangles or field of view.
 * Sizes are chosen so that the expected bars can be worked out by hand.
 */
#include "Engine/Animation/Animator.h"
#include "Engine/Input/Screen.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/GraphicsContext.h"
#include "Framework/System/Behaviours/EffectBehaviours.h"
#include "Framework/System/Behaviours/LetterBoxFOVBehaviour.h"
#include "Framework/System/Behaviours/SafeArea.h"
#include "Framework/System/Tests/SystemTest.h"

namespace Nimb::Framework {

class Screens : public SystemTest {
protected:
    void Open(int width, int height) {
        // The old context has to go first, as a plain assignment would open the new one while the
        // old still exists.
        context.reset();
        context = GraphicsContext::OpenOffscreen(width, height);
        Screen::SetSafeArea({0, 0, static_cast<float>(width), static_cast<float>(height)});
    }
    void TearDown() override {
        // The base class cleans up while the context is still there.
        SystemTest::TearDown();
        context.reset();
    }
    SafeArea& AddArea(const std::string& fields) {
        auto& canvas = SceneObject::Create<Canvas>("canvas");
        canvas.FitScreen();
        auto& area = Make<SafeArea>(fields);
        area.GetTransform().SetParent(&canvas.GetTransform());
        return area;
    }
    // Corners 0 and 2 lie opposite each other, so they are enough to span the rectangle.
    static Rect PlaceOf(const SafeArea& area) {
        const auto corners = area.Owner().GetRectTransform().WorldCorners();
        return Rect::FromCorners({corners[0].x, corners[0].y}, {corners[2].x, corners[2].y});
    }

    std::unique_ptr<GraphicsContext> context;
};

TEST_F(Screens, OfUnusualShapeGetBars) {
    // Shapes from 4:3 to 20:9 are filled. At 2560 by 1080 the width is cut to 1080 * 20 / 9 =
    // 2400, leaving 80 on each side; at 1280 by 1080 the height is cut to 1280 * 3 / 4 = 960,
    // leaving 60 above and below.
    const struct {
        int Width, Height;
        Rect Expected;
    } cases[] = {
        {2400, 1080, {0, 0, 2400, 1080}},
        {2560, 1080, {80, 0, 2400, 1080}},
        {1440, 1080, {0, 0, 1440, 1080}},
        {1280, 1080, {0, 60, 1280, 960}},
    };
    for (const auto& [width, height, expected] : cases) {
        Open(width, height);
        const SafeArea& area = AddArea("{}");
        Frames(1);
        const Rect place = PlaceOf(area);
        EXPECT_NEAR(expected.x, place.x, 0.01f) << width;
        EXPECT_NEAR(expected.y, place.y, 0.01f) << width;
        EXPECT_NEAR(expected.width, place.width, 0.01f) << width;
        EXPECT_NEAR(expected.height, place.height, 0.01f) << width;
    }
}

TEST_F(Screens, AreFittedAgainWhenTheirShapeChangedBehindAnother) {
    Open(3000, 500);
    SafeArea& area = AddArea("{}");
    Frames(1);
    area.Owner().SetActive(false);
    // The shape changes while the area is inactive, so it must be fitted anew when it is switched
    // on. At 1.6 the new shape needs no bars.
    Open(1600, 1000);
    Frames(1);
    area.Owner().SetActive(true);
    Frames(1);
    EXPECT_EQ((Rect{0, 0, 1600, 1000}), PlaceOf(area));
}

TEST_F(Screens, WithNotchesKeepTheInterfaceClearOfThem) {
    Open(2000, 1000);
    // Only the left inset of 100 is applied, as only "_left" is set: the right edge stays at 2000
    // and the lower inset of 40 is ignored.
    Screen::SetSafeArea({100, 40, 1850, 960});
    SafeArea& left = AddArea(R"({"_left":true})");
    const SafeArea& none = AddArea("{}");
    Frames(1);
    EXPECT_EQ((Rect{100, 0, 1900, 1000}), PlaceOf(left));
    EXPECT_EQ((Rect{0, 0, 2000, 1000}), PlaceOf(none));
    // Points are fractions of the screen: 0.04 * 2000 = 80 lies within the inset of 100, while 120
    // lies beyond it.
    EXPECT_FALSE(left.IsInRect({0.04f, 0.5f}));
    EXPECT_TRUE(left.IsInRect({0.06f, 0.5f}));
    // As screens do that are kept for the next time.
    left.GetTransform().SetParent(nullptr);
    EXPECT_TRUE(left.IsInRect({0.06f, 0.5f}));

    auto& follower = Make<UIResizerWithSafeArea>(R"({"_horizontal":false})");
    RectTransform& rectangle = follower.Owner().GetRectTransform();
    rectangle.SetParent(&left.GetTransform());
    rectangle.SetSizeDelta({7, 7});
    Frames(1);
    // With "_horizontal" off the width keeps its 7, and only the height follows the area.
    EXPECT_EQ((Vector2{7, 0}), rectangle.SizeDelta());
}

// On a square screen the vertical angle grows until the width seen equals that of 16:9, so 60
// degrees become about 91.5. Several frames must not widen it further, and a newly set angle of 30
// is taken as the new starting point.
TEST_F(Screens, ThatAreNarrowSeeAsMuchFromSideToSide) {
    Open(1000, 1000);
    auto& camera = SceneObject::Create<Camera>("camera");
    objects["camera"] = &camera;
    Make<LetterBoxFOVBehaviour>(R"({"_camera":"camera"})");
    camera.FieldOfView = 60;
    Frames(3);
    const float expected = 2 * std::atan(std::tan(30 * DegreesToRadians) * 16 / 9) * RadiansToDegrees;
    EXPECT_NEAR(expected, camera.FieldOfView, 0.001f);
    camera.FieldOfView = 30;
    Frames(2);
    EXPECT_NEAR(LetterBoxFOVPass::CalcFOV(30, 1), camera.FieldOfView, 0.001f);
    EXPECT_EQ(60, LetterBoxFOVPass::CalcFOV(60, 2));
}

}
