/*
 * Tests small widgets of panels and popups, each made from template text under the first canvas,
 * with the fixture's container for its injections. Exits are bound to a counter, so a test sees
 * how often a widget asked to close without a real panel. Animated widgets get a controller made
 * in the test, and frames are run to bring them from one state to the next.
 */
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/VertexList.h"
#include "Engine/Rendering/Mesh.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Game/Previews/Pictures/CameraPictures.h"
#include "Game/Previews/Pictures/ImageDownloader.h"
#include "Game/Previews/Pictures/PlacementHelpers.h"
#include "Game/Previews/Pictures/UIMeshRenderer.h"
#include "Game/Previews/Pipos/PipoAnimationPlayers.h"
#include "Game/Previews/Widgets/PanelWidgets.h"
#include "Game/Previews/Widgets/UIDragGuidePresenter.h"
#include "World/Taps/TapHandlerChain.h"

namespace Nimb::Game {

namespace {

// Stands for the exit of a panel and of a popup at once. Only ExitAsync counts; ExitImmediate
// leaves no trace.
struct CountedExit : Object, Framework::IPanelExit, Framework::IPopupExit {
    using Interfaces = Types<Framework::IPanelExit, Framework::IPopupExit>;
    int Count = 0;
    void ExitImmediate() override {}
    Task<> ExitAsync() override { return ++Count, Task<>(); }
};

}

class WidgetTest : public Framework::ScreensTest {
protected:
    // Bound here, before a test calls Make, because widgets get their exit when they are
    // instantiated.
    WidgetTest() { container.BindInterfacesSingle(exit); }
    template <class T>
    T& Make(std::string_view text) {
        const SceneObject& original =
            ReadTemplate("View", text, [](std::string_view, const WantedObject&) { return nullptr; });
        return Templates::Instantiate(*original.GetComponent<T>(), &Canvas::Roots().front()->GetTransform(), container);
    }
    CountedExit exit;
};

TEST_F(WidgetTest, ATapBesideThePanelClosesItAlone) {
    SiteTapHandlerChain sites;
    EmptySpaceTapHandlerChain nothing;
    // Both chains must be bound before the widget is made, since it joins them by injection.
    container.BindSingle(sites);
    container.BindSingle(nothing);
    bool isHeard = false;
    // Answers true, which marks the tap as taken. It stays unheard as long as the widget takes the
    // tap first.
    nothing.Add(exit, 5, [&](const Ray&) { return isHeard = true; });
    auto& closing = Make<ClosePanelOnTapEmpty>(R"({"components":{"ClosePanelOnTapEmpty":{}}})");
    EXPECT_TRUE(nothing.Invoke({}));
    EXPECT_EQ(1, exit.Count);
    EXPECT_FALSE(isHeard);
    closing.Owner().SetActive(false);
    // Switched off, the widget has left both chains, and the same tap now reaches the handler of
    // the test.
    EXPECT_EQ(0, sites.Count());
    EXPECT_TRUE(nothing.Invoke({}));
    EXPECT_TRUE(isHeard);
}

TEST_F(WidgetTest, ATouchClosesAPopupOnceItHasCome) {
    auto& popup = Make<UISimpleTouchPopupPresenter>(R"({"components":{"Animator":{},"UISimpleTouchPopupPresenter":{
        "_animator":".","_startStateName":"Intro","_trigger":"Touch","_endStateName":"Outro"}}})");
    auto& animator = *popup.GetComponent<Animator>();
    animator.SetController(MakeDefaultController({{.State = "Intro"}, {.State = "Outro", .Trigger = "Touch"}}));
    animator.Play("Intro");
    Frames(1, 0.01f);
    // Too early, as Intro is still running. The touch is dropped and not saved up: six frames
    // later nothing has closed.
    popup.HandleOnTouch();
    Frames(6);
    EXPECT_EQ(0, exit.Count);
    // Two touches in a row must still give one exit, and that only after Outro has played.
    popup.HandleOnTouch();
    popup.HandleOnTouch();
    Frames(1, 0.01f);
    EXPECT_EQ(0, exit.Count) << "It shows how it goes.";
    Frames(6);
    EXPECT_EQ(1, exit.Count);
}

TEST_F(WidgetTest, APipoStandsIdleAgainAfterItsAnswer) {
    auto& pipo = Make<UIPipoPlayAnimationBehaviour>(R"({"components":{"Animator":{},"UIPipoPlayAnimationBehaviour":{
        "_animator":".","_targetState":"SayHiR"}}})");
    auto& animator = *pipo.GetComponent<Animator>();
    animator.SetController(MakeDefaultController({{.State = "IdleA01"}, {.State = "SayHiR"}}));
    // Compares hashes, because the animator's state carries the hash of its name.
    const auto plays = [&](const char* state) {
        return animator.CurrentState().ShortNameHash == Animator::NameToHash(state);
    };
    pipo.PlayAnimation();
    Frames(2, 0.05f);
    EXPECT_TRUE(plays("SayHiR"));
    Frames(10);
    // The template names only the target state; the way back out of it is the widget's own doing.
    EXPECT_FALSE(plays("SayHiR"));
}

TEST_F(WidgetTest, PicturesFollowTheSizeOfTheirRectangle) {
    auto& view = Make<RawImageFromCamera>(R"({"rect":{"size":[0,0]},"components":{"RawImage":{},"Camera":{},
        "RawImageFromCamera":{"_camera":"."}}})");
    // A rectangle without area has no picture to draw into, so the camera must be off.
    Frames(1);
    EXPECT_FALSE(view.GetComponent<Camera>()->IsEnabled());
    view.Owner().GetRectTransform().SetSizeDelta({100.7f, 50});
    Frames(1);
    EXPECT_TRUE(view.GetComponent<Camera>()->IsEnabled());
    // The width is cut to whole pixels: 100.7 gives 100.
    EXPECT_EQ(100, view.GetComponent<RawImage>()->Texture->Width());
    const Camera& camera = *view.GetComponent<Camera>();
    // Destroys the component alone. The camera beside it lives on, so the reference taken before
    // can still be asked.
    DestroyImmediate(&view);
    EXPECT_FALSE(camera.IsEnabled()) << "It must not draw over the screen.";
    EXPECT_FALSE(ImageDownloader::DownloadOrDefault("").GetResult());
}

TEST_F(WidgetTest, OldScreensFillTheCanvas) {
    auto& old = Make<LegacyAspectModifier>(R"({"rect":{},"components":{"LegacyAspectModifier":{}}})");
    Frames(1);
    const Vector2 canvas = old.GetComponentInParent<Canvas>()->Rectangle().Size();
    const RectTransform& place = old.Owner().GetRectTransform();
    // Size and scale are multiplied because the widget may keep a size of its own and reach the
    // canvas width by scaling.
    EXPECT_NEAR(canvas.x, place.Size().x * place.LocalScale().x, 0.1f);

    auto& shape = Make<UIMeshRenderer>(R"({"rect":{"size":[50,80]},"components":{"UIMeshRenderer":{}}})");
    VertexList vertices;
    shape.Populate(vertices);
    // Without a mesh nothing is added, so the same list can be filled again below.
    EXPECT_TRUE(vertices.Vertices.empty());
    shape.SetMesh(&Mesh::Quad());
    shape.Populate(vertices);
    // A quad is two triangles of three indices each. Stretched over a width of 50 around the
    // middle, its corners lie 25 to either side.
    EXPECT_EQ(6u, vertices.Triangles.size());
    EXPECT_FLOAT_EQ(25, std::abs(vertices.Vertices[0].Position.x));
}

TEST_F(WidgetTest, AFingerShowsTheWayUntilThePlayerTakesIt) {
    AddProgramArt();
    Transform& canvas = Canvas::Roots().front()->GetTransform();
    auto& from = SceneObject::Create<RectTransform>("from", &canvas);
    auto& to = SceneObject::Create<RectTransform>("to", &canvas);
    to.SetLocalPosition({300, 0, 0});
    auto& guide = Templates::Instantiate(*AssetCatalog::Instance().Load<SceneObject>("DragGuide"), &canvas, container);
    auto& presenter = *guide.GetComponent<UIDragGuidePresenter>();
    // The start lies at x = 0 and the end at 300, so the x of the guide tells how far along the
    // path it is: it waits at first, is between 50 and 250 after nine frames and has arrived after
    // sixteen.
    presenter.SetPath(from, to);
    const auto place = [&] { return guide.GetTransform().LocalPosition().x; };
    Frames(2);
    EXPECT_FLOAT_EQ(0, place());
    Frames(7);
    EXPECT_GT(place(), 50);
    EXPECT_LT(place(), 250);
    Frames(7);
    EXPECT_FLOAT_EQ(300, place());
    // The hint hides while the player drags and comes back when the drag ends.
    presenter.Animator->SetTrigger("DragBegin");
    Frames(10);
    EXPECT_EQ(0, guide.GetComponent<CanvasGroup>()->Alpha);
    presenter.Animator->SetTrigger("DragEnd");
    Frames(8);
    EXPECT_EQ(1, guide.GetComponent<CanvasGroup>()->Alpha);

    // Held by a handle, which turns false once the object is destroyed.
    const Handle<SceneObject> first = SceneObject::Create<RectTransform>("block").Owner();
    SceneObject& second = SceneObject::Create<RectTransform>("other").Owner();
    presenter.MoveDragPreview(first->GetTransform());
    presenter.MoveDragPreview(first->GetTransform());
    Frames(1);
    EXPECT_TRUE(first) << "What it carries already is not thrown away.";
    // The presenter owns what it carries: a new preview replaces the old one, which is destroyed.
    presenter.MoveDragPreview(second.GetTransform());
    Frames(1);
    EXPECT_FALSE(first);
}

}
