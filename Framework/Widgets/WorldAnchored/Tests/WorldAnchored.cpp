/*
 * Runs the components in small scenes with real cameras and checks where things end up after a
 * frame. Values that the components need are bound in the container before the component is made.
 * The sizes of the bars and the camera callbacks are checked by direct calls, without waiting for
 * a frame.
 */
#include "Base/Geometry/CameraTranslator.h"
#include "Engine/Interface/TextTyper.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Shader.h"
#include "Framework/Looks/Tests/LooksTest.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Framework/Widgets/WorldAnchored/Following.h"
#include "Framework/Widgets/WorldAnchored/KeepInPinCameraViewportBehaviour.h"
#include "Framework/Widgets/WorldAnchored/LetterBoxRenderer.h"
#include "Framework/Widgets/WorldAnchored/SphericalCameraTarget.h"
#include "Framework/Widgets/WorldAnchored/SphericalFollowing.h"
#include "Framework/Widgets/WorldAnchored/TextTyperOverflowPositioner.h"

namespace Nimb::Framework {

// Its cameras draw into one shared square texture, so the shape of the test window has no
// influence on what they see.
struct WorldAnchored : LooksTest {
    static Camera& AddCamera(Vector3 position, Vector3 angles) {
        Camera& camera = SceneObject::Create<Camera>("Camera");
        camera.TargetTexture = picture;
        camera.GetTransform().SetPositionAndRotation(position, Quaternion::Euler(angles));
        return camera;
    }
    static inline RenderTexture picture{{.Width = 100, .Height = 100}};
};

TEST_F(WorldAnchored, WidgetsFollowWhatTheWorldShows) {
    Camera& world = AddCamera({0, 0, -10}, {});
    // Stands 1000 to the side, so a position in the interface cannot be mistaken for one in the
    // world.
    Camera& interface = AddCamera({1000, 0, -10}, {});
    interface.IsOrthographic = true;
    CameraTranslator translator(world, interface);
    container.BindSingle(translator);
    SceneObject& label = AddObject("label");
    SceneObject& house = SceneObject::Create("house");
    house.GetTransform().SetPosition({0, 1, 0});
    UIFollowWorldTransformBehaviour::AddComponentTo(container, label, house.GetTransform(), {0, -1, 0});
    // No frame has passed yet, so AddComponentTo itself must have placed the label. The house at y
    // 1 with the offset -1 gives the middle of the world's view, which is the middle of the
    // interface camera's view too.
    EXPECT_EQ((Vector3{1000, 0, 0}), label.GetTransform().Position());
    house.GetTransform().SetPosition({0, 3, 0});
    Frames(1);
    EXPECT_GT(label.GetTransform().Position().y, 1);
    const Vector3 last = label.GetTransform().Position();
    // With its target gone, the label must keep its last position rather than jump.
    DestroyImmediate(&house);
    Frames(1);
    EXPECT_EQ(last, label.GetTransform().Position());
}

// Bends nothing.
struct FlatWorld : ISphericalDistortion {
    SphericalProperties Properties() const override { return {Matrix4x4::Identity, Matrix4x4::Identity, 1e6f, 1}; }
};

// Goes through the permissions one by one. Without a position the marker is left as it is, then it
// is hidden outside the view, stays hidden on its return, and comes back only once showing is
// allowed as well.
TEST_F(WorldAnchored, MarkersShowOnlyWhatTheyMayOf) {
    FlatWorld flat;
    FrustumFrameBuffer frustum;
    Camera& camera = AddCamera({0, 2000, 0}, {90, 0, 0});
    // Leaves room beyond the height of 2000 for the 1050 that IsInView takes off the last plane's
    // distance.
    camera.FarClipPlane = 5000;
    frustum.Update(camera);
    container.BindSingle<ISphericalDistortion>(flat);
    container.BindSingle(frustum);
    SceneObject& marker = AddObject("marker");
    auto& hiding = Make<UIChangeActiveBySphericalFrustumInOutBehaviour>(
        R"({"_activeRoot": "marker", "_autoHideByFrustumOut": true})");
    Frames(1);
    EXPECT_TRUE(marker.IsActiveSelf());
    hiding.SetWorldPositionToFollow({5000, 0});
    Frames(1);
    EXPECT_FALSE(marker.IsActiveSelf());
    hiding.SetWorldPositionToFollow({0, 0});
    Frames(1);
    EXPECT_FALSE(marker.IsActiveSelf());
    Fill(hiding, R"({"_autoActiveByFrustumIn": true})");
    Frames(1);
    EXPECT_TRUE(marker.IsActiveSelf());
}

TEST_F(WorldAnchored, SomeCamerasSeeAFlatWorld) {
    auto& target = Make<SphericalCameraTarget>(R"({"_curve": 0.5})");
    auto& flat = AddCamera({}, {}).Owner().AddComponent<IgnoreSphericalCamera>();
    const KeywordSet& keywords = Shader::GlobalKeywords();
    Frames(1);
    // The default width of 10 divided by the curve of 0.5.
    EXPECT_EQ(20, Shader::Globals().GetFloat("_ReferenceHeight"));
    // The callbacks are called by hand in the order in which a camera would call them around its
    // picture.
    flat.OnPreCull();
    EXPECT_FALSE(keywords.IsEnabled("SPHERICAL"));
    flat.OnPostRender();
    EXPECT_TRUE(keywords.IsEnabled("SPHERICAL"));
    // Disabling the target clears the keyword. The pair of callbacks after it must not bring it
    // back.
    target.SetEnabled(false);
    flat.OnPreCull();
    flat.OnPostRender();
    EXPECT_FALSE(keywords.IsEnabled("SPHERICAL"));
}

TEST_F(WorldAnchored, BarsKeepThePictureInShape) {
    // This and the next size are exactly 20:9 and 4:3, the limits at which there are no bars yet.
    EXPECT_EQ(Vector2::Zero, LetterBoxRenderer::BarSizes({2400, 1080}));
    EXPECT_EQ(Vector2::Zero, LetterBoxRenderer::BarSizes({2048, 1536}));
    // At a height of 1080 the widest picture is 2400 across, which leaves 160 for two bars.
    EXPECT_NEAR(80, LetterBoxRenderer::BarSizes({2560, 1080}).x, 0.01f);
    // At a width of 1536 the picture is 1152 high, which leaves 896 for two bars.
    EXPECT_NEAR(448, LetterBoxRenderer::BarSizes({1536, 2048}).y, 0.01f);
    LetterBoxRenderer& bars = LetterBoxRenderer::InitializeLetterBox();
    EXPECT_EQ(&bars, &LetterBoxRenderer::InitializeLetterBox());
}

TEST_F(WorldAnchored, TypedLinesStayInTheirWindow) {
    UIText& text = Add<UIText>("text", {400, 300});
    auto& positioner = Make<TextTyperOverflowPositioner>(R"({"_text": "text", "_lineOffsetY": 10})");
    const std::string tag(TextTyper::HidingTag);
    // The tag follows the first, the third or no line of five. The expected height rises with the
    // typed part, from -30 over -10 to 30.
    const std::vector<std::pair<std::string, float>> cases{
        {"a" + tag + "\nb\nc\nd\ne</color>", -30}, {"a\nb\nc" + tag + "\nd\ne</color>", -10}, {"a\nb\nc\nd\ne", 30}};
    for (const auto& [typed, y] : cases) {
        text.Text = typed;
        positioner.UpdateAnchorPosition();
        EXPECT_EQ(y, text.Rectangle().AnchoredPosition().y) << typed;
    }
}

TEST_F(WorldAnchored, PinsStayOnTheScreen) {
    Camera& camera = AddCamera({0, 100, 0}, {90, 0, 0});
    SystemServiceContainer system(container, {.UIRoot = Add<RectTransform>("root"), .PinCamera = &camera});
    container.BindSingle(system);
    RectTransform& anchor = Add<RectTransform>("anchor", {4, 4});
    // Without a parent there are no siblings, so neither hiding nor giving way to other pins plays
    // a part here.
    anchor.SetParent(nullptr);
    // Lays the anchor flat on the ground, facing the camera that looks straight down.
    anchor.SetEulerAngles({90, 0, 0});
    SceneObject& tail = AddObject("tail");
    SceneObject& movable = AddObject("movable");
    auto& pin = Make<KeepInPinCameraViewportBehaviour>(
        R"({"_rt": "anchor", "_tailObj": "tail", "_leftOffset": 0.1, "_rightOffset": 0.9, "_bottomOffset": 0.1,
            "_topOffset": 0.9})",
        &movable);
    // As a child of the anchor, the pin is back in its place when its local position is zero.
    movable.GetTransform().SetParent(&anchor);
    struct Case {
        Vector3 Place;
        bool IsOut;
        float TailAngle;
    };
    // The second case lies beyond a corner: the tail is first turned to 270 for the left edge,
    // then to 0 for the lower one, which stays. The last case is in view, so it also checks the
    // way back from the edge.
    for (const auto& [place, isOut, angle] :
         {Case{{500, 0, 0}, true, 90}, Case{{-500, 0, -500}, true, 0}, Case{{0, 0, 500}, true, 180},
          Case{{-500, 0, 0}, true, 270}, Case{{1, 0, 2}, false, 0}}) {
        anchor.SetPosition(place);
        Frames(1);
        EXPECT_EQ(isOut, pin.OutOfViewport);
        EXPECT_NEAR(angle, tail.GetTransform().LocalEulerAngles().z, 0.01f);
        const Vector3 seen = camera.WorldToViewportPoint(movable.GetTransform().Position());
        // The bounds are the offsets 0.1 and 0.9 with 0.001 to spare for rounding.
        EXPECT_TRUE(seen.x > 0.099f && seen.x < 0.901f && seen.y > 0.099f && seen.y < 0.901f) << seen.x << seen.y;
    }
    EXPECT_EQ(Vector3::Zero, movable.GetTransform().LocalPosition());
}

// Two pins lie beyond the right edge and one beyond the left. The second on the right finds an
// earlier sibling with the same tail angle and hides, while the left one has an angle of its own.
TEST_F(WorldAnchored, OnePinStandsForAllThatLiesBeyondAnEdge) {
    SystemServiceContainer system(
        container, {.UIRoot = Add<RectTransform>("root"), .PinCamera = &AddCamera({0, 100, 0}, {90, 0, 0})});
    container.BindSingle(system);
    Transform& group = SceneObject::Create("group").GetTransform();
    const auto addPin = [&](const std::string& name, Vector3 place) {
        RectTransform& anchor = Add<RectTransform>(name, {4, 4});
        // The shared parent is what makes the pins see each other, and the order of adding gives
        // the order of precedence.
        anchor.SetParent(&group);
        anchor.SetEulerAngles({90, 0, 0});
        anchor.SetPosition(place);
        SceneObject& pin = AddObject("pin of " + name);
        // Hiding a pin switches off its children, so the test watches this child and not the pin
        // itself.
        SceneObject& look = SceneObject::Create("look", &pin.GetTransform());
        AddObject("tail");
        Make<KeepInPinCameraViewportBehaviour>(R"({"_rt": ")" + name + R"(", "_tailObj": "tail"})", &pin);
        pin.GetTransform().SetParent(&anchor);
        return &look;
    };
    const SceneObject* right = addPin("right", {500, 0, 0});
    const SceneObject* alsoRight = addPin("also right", {700, 0, 20});
    const SceneObject* left = addPin("left", {-500, 0, 0});
    // One frame is enough only if the first pin has its edge place before the second one looks for
    // it.
    Frames(1);
    EXPECT_TRUE(right->IsActiveSelf());
    EXPECT_FALSE(alsoRight->IsActiveSelf());
    EXPECT_TRUE(left->IsActiveSelf());
}

}
