/*
 * Checks where rectangles end up: items scrolled into view, points at edges, views of cameras, and
 * covers of the whole canvas. The fixture builds one scroll view whose content is 700 longer than
 * the view, and that way of 700 is what the expected scroll positions are shares of. Since the
 * canvas has its middle at the origin, an item in the middle of the view has a world x of 0. The
 * last test replaces the world by a struct that writes down the calls it gets, and so checks their
 * order.
 */
#include "Base/Interface/FullScreenBehaviours.h"
#include "Base/Interface/RectTransformUtils.h"
#include "Base/Interface/ScrollViews.h"
#include "Base/Interface/Tests/InterfaceTest.h"
#include "Base/Numbers/Vectors.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Base {

using namespace RectTransformUtils;

// A view of 300 x 100 over ten items in a row of 1000.
class Rectangles : public InterfaceTest {
protected:
    Rectangles() {
        scrollView.Content = content;
        scrollView.Inertia = false;
        content.SetPivot({0, 1});
        for (int i = 0; i < 10; ++i) {
            // The middles run from -450 to 450, so the ten items fill the content without gaps.
            const float x = static_cast<float>(i) * 100 - 450;
            items.push_back(&Add<UIImage>("item", content, {x, 0}, {100, 100}).Rectangle());
        }
    }
    // 0 is the left end of the way, 1 the right end.
    float Position() const { return scrollView.NormalizedPosition().x; }

    ScrollRect& scrollView = Add<ScrollRect>("view", canvas, {}, {300, 100});
    // Declared after the scroll view, which has to exist as its parent.
    RectTransform& content = Add<UIImage>("content", scrollView, {}, {1000, 100}).Rectangle();
    std::vector<RectTransform*> items;
};

TEST_F(Rectangles, ItemsComeIntoTheMiddle) {
    MoveToItem(scrollView, items[5]->Owner());
    EXPECT_NEAR(0, items[5]->Position().x, 0.01f);
    MoveToItem(scrollView, items[9]->Owner());
    // The middle of the last item is at 950, which would need a way of 950 - 150 = 800. Only 700
    // are there, so the view stops at the end.
    EXPECT_FLOAT_EQ(1, Position());
    scrollView.Horizontal = false;
    // Without horizontal scrolling the view stays where it was, although item 0 is at the other
    // end.
    MoveToItem(scrollView, items[0]->Owner());
    EXPECT_FLOAT_EQ(1, Position());
}

TEST_F(Rectangles, IndexesAreSharesOfTheWay) {
    const SceneObject* member = &items[0]->Owner();
    MoveToIndexHorizonPosition(scrollView, 0, 10, member);
    EXPECT_FLOAT_EQ(0, Position());
    MoveToIndexHorizonPosition(scrollView, 4, 10, member);
    // Item 4 has its middle at 450. Less half of the view, 150, that is 300 of 700.
    EXPECT_FLOAT_EQ(3 / 7.0f, Position());
    MoveToIndexHorizonPosition(scrollView, 9, 10, member);
    EXPECT_FLOAT_EQ(1, Position());
    MoveToIndexHorizonPosition(scrollView, 3, 10);
    // Without a member to measure, the share is the index over the last index: 3 / 9.
    EXPECT_FLOAT_EQ(1 / 3.0f, Position());
    MoveToIndexHorizonPosition(scrollView, 0, 1);
    // With one item the last index is 0, and the result must still be a number.
    EXPECT_FLOAT_EQ(0, Position());
}

TEST_F(Rectangles, CellsAreFocusedAtOneSpeed) {
    // Item 5 has its middle at 550 and has to come to 150, the middle of the view.
    scrollView.SetNormalizedPosition({0, 0});
    const Task<> focus = FocusCellHorizontalAsync(scrollView, *items[5], 1, 0);
    // The way is 400 long.
    Frames(12);
    // The two checks enclose the duration: more than 12 frames, at most 16.
    EXPECT_FALSE(focus.IsCompleted());
    Frames(4);
    EXPECT_TRUE(focus.IsCompleted());
    EXPECT_NEAR(0, items[5]->Position().x, 0.01f);
}

TEST_F(Rectangles, StandAtEdgesAndOverTheCanvas) {
    RectTransform& source = Add<UIImage>("source", canvas, {10, 20}, {100, 60}).Rectangle();
    RectTransform& target = Add<UIImage>("target", canvas, {}, {10, 10}).Rectangle();
    // The corner is the middle less half of the size: 10 - 50 and 20 - 30.
    EXPECT_EQ(Rect(-40, -10, 100, 60), GetWorldRect(source));
    EXPECT_EQ(Vector2(10, 20), GetCenterWorldPosition(source));
    // The depth of 7 has to outlast all the moves below.
    target.SetPosition({0, 0, 7});
    SetPositionToEdge(target, source, Edge::Top);
    // The middle of the upper edge: x stays 10, y is 20 + 30.
    EXPECT_EQ(Vector3(10, 50, 7), target.Position());
    SetPositionToEdge(target, source, Edge::Left);
    EXPECT_EQ(Vector3(-40, 20, 7), target.Position());
    // The value 4 names no edge.
    EXPECT_THROW(SetPositionToEdge(target, source, static_cast<Edge>(4)), ArgumentOutOfRangeException);
    StretchToScreenSize(target);
    EXPECT_EQ(Rect(-200, -150, 400, 300), GetWorldRect(target));
    EXPECT_EQ(7, target.Position().z);
}

TEST_F(Rectangles, AreSeenByCameras) {
    auto& camera = SceneObject::Create<Camera>("camera");
    RenderTexture screen({.Width = 400, .Height = 200});
    camera.TargetTexture = screen;
    camera.IsOrthographic = true;
    // Half of the height seen. With the texture's ratio of 2 the camera sees x from -200 to 200
    // and y from -100 to 100.
    camera.OrthographicSize = 100;
    camera.GetTransform().SetPosition({0, 0, -10});
    const Rect seen = GetRectInViewport(Add<UIImage>("seen", canvas, {100, 0}, {200, 100}).Rectangle(), camera);
    // The rectangle spans x from 0 to 200 and y from -50 to 50, so its lower corner is at 200 /
    // 400 and 50 / 200.
    EXPECT_TRUE(Approximately(Vector2(0.5f, 0.25f), seen.Min(), 0.001f));
    EXPECT_TRUE(Approximately(Vector2(1, 0.75f), seen.Max(), 0.001f));
}

TEST_F(Rectangles, CoverTheCanvasWhereverTheyStand) {
    canvas.Owner().AddComponent<CanvasScaler>();
    RectTransform& parent = Add<UIImage>("parent", canvas, {50, 0}, {100, 100}).Rectangle();
    // The cover has to make up for both the parent's offset of 50 and its doubled scale.
    parent.SetLocalScale({2, 2, 1});
    auto& cover = Add<FullScreenResizeBehaviour>("cover", parent);
    Frames(1);
    const Rect covered = GetWorldRect(cover.Owner().GetRectTransform());
    EXPECT_TRUE(Approximately(Vector2(-200, -150), covered.Min(), 0.01f));
    EXPECT_TRUE(Approximately(Vector2(200, 150), covered.Max(), 0.01f));
}

TEST_F(Rectangles, ScreensHoldTheStillPicture) {
    struct World : Object, IFullScreenWorldScreenShot, ICameraSystem {
        using Interfaces = Types<IFullScreenWorldScreenShot, ICameraSystem>;
        void Set() override { journal += "set "; }
        void Unset() override { journal += "unset "; }
        void SetBlockRaycast(bool value) override { journal += value ? "block " : "pass "; }
        Subscription SubscribeAfterUpdate(std::function<void()> callback) override {
            return moved.Subscribe(std::move(callback));
        }
        // Empties the journal, so each check sees just the calls since the one before.
        std::string Take() { return std::exchange(journal, {}); }
        std::string journal;
        Event<> moved;
    } world;
    Container container;
    container.BindInterfacesSingle(world);
    SceneObject& original = Templates::Create("screen");
    auto& behaviour = original.AddComponent<ShowFullScreenWorldScreenShotBehaviour>();
    // The template is filled before it is instantiated, so that the copy starts with these values.
    Fill(behaviour, R"({"_useAfterUpdate": true, "_blockRaycast": false})");
    SceneObject& screen = Templates::Instantiate(original, nullptr, container);
    EXPECT_EQ("set pass ", world.Take());
    world.moved();
    // The first update after showing takes the picture again.
    EXPECT_EQ("unset set pass ", world.Take());
    world.moved();
    screen.SetActive(false);
    // The second update and the switching off leave a single unset together, so no further picture
    // was taken.
    EXPECT_EQ("unset ", world.Take());

    Fill(behaviour, R"({"_neverUpdateCapture": true})");
    SceneObject& still = Templates::Instantiate(original, nullptr, container);
    still.SetActive(false);
    // Switching off does not unset a picture that is never updated; only the destruction below
    // does.
    EXPECT_EQ("set pass ", world.Take());
    DestroyImmediate(&still);
    EXPECT_EQ("unset ", world.Take());
}

}
