/*
 * These tests place graphics on canvases and check draw order, fading, clipping, batching, hits
 * and scaling. Objects are added under the canvas of the fixture, then PlaceGraphics or Batches
 * shows what would be drawn, and HitsAt shows what a finger would meet. Draw lists run from back
 * to front and hit lists from front to back, so the same scene reads in opposite orders. Tests
 * that ask for hits call AddCamera first, because ScreenPoint goes through the camera of the
 * canvas.
 */
#include "Engine/Interface/Canvas.h"

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/Tests/InterfaceTest.h"

namespace Nimb::Engine {

namespace {

// A space follows every name, the last one too, so expected strings end with a space.
std::string Names(const std::vector<PlacedGraphic>& placed) {
    std::string names;
    for (const PlacedGraphic& graphic : placed) names += graphic.Graphic->Name() + " ";
    return names;
}

}

class Canvases : public InterfaceTest {
protected:
    std::string HitsAt(Vector2 screen) {
        std::string names;
        for (const RaycastResult& hit : Raycaster::RaycastAll(screen)) names += hit.Target->Name + " ";
        return names;
    }
};

// The plain canvas has no order of its own and moves with the popup around it. At 11 the popup is
// drawn after "front", although "front" is the later sibling; at -1 it comes before. Within the
// popup the order of siblings still holds, so "inPlain" precedes "inPopup".
TEST_F(Canvases, DrawByOrderAndThenAsTheObjectsStand) {
    UIImage& back = Add<UIImage>("back", canvas);
    Canvas& popup = Add<Canvas>("popup", canvas);
    popup.OverrideSorting = true;
    popup.SortingOrder = 11;
    Canvas& plain = Add<Canvas>("plain", popup);
    Add<UIImage>("inPopup", popup);
    Add<UIImage>("inPlain", plain);
    Add<UIImage>("front", canvas);
    EXPECT_EQ("back front inPlain inPopup ", Names(PlaceGraphics(canvas)));
    back.Owner().SetActive(false);
    popup.SortingOrder = -1;
    EXPECT_EQ("inPlain inPopup front ", Names(PlaceGraphics(canvas)));
}

// Alphas multiply down the tree: 0.5 * 0.5 = 0.25. Once the inner group ignores its parents, its
// own 0.5 is left and the outer group no longer disables it.
TEST_F(Canvases, GroupsFadeAndBlockAllBelow) {
    CanvasGroup& outer = Add<CanvasGroup>("outer", canvas);
    CanvasGroup& inner = Add<CanvasGroup>("inner", outer);
    Add<UIImage>("image", inner);
    outer.Alpha = inner.Alpha = 0.5f;
    outer.BlocksRaycasts = false;
    outer.Interactable = false;
    const PlacedGraphic placed = PlaceGraphics(canvas).front();
    EXPECT_FLOAT_EQ(0.25f, placed.Alpha);
    EXPECT_FALSE(placed.BlocksRaycasts);
    EXPECT_FALSE(CanvasGroup::IsInteractable(inner.Owner()));
    inner.IgnoreParentGroups = true;
    EXPECT_TRUE(CanvasGroup::IsInteractable(inner.Owner()));
    EXPECT_FLOAT_EQ(0.5f, PlaceGraphics(canvas).front().Alpha);
}

// The mask spans -50 to 50 on both axes. "half" spans 0 to 100 across and is cut at 50, while its
// height of -20 to 20 fits. "outside" begins at 150 and must add no corners, or the maximum would
// show it.
TEST_F(Canvases, MasksCutWhatLeavesThem) {
    RectangleMask& mask = Add<RectangleMask>("mask", canvas, {0, 0}, {100, 100});
    UIImage& half = Add<UIImage>("half", mask, {50, 0}, {100, 40});
    half.Color = Color::Red;
    Add<UIImage>("outside", mask, {200, 0});
    const std::vector<CanvasBatch> batches = Batches();
    ASSERT_EQ(1u, batches.size());
    Vector3 min = batches[0].Positions[0], max = min;
    for (const Vector3 corner : batches[0].Positions) {
        min = Min(min, corner);
        max = Max(max, corner);
    }
    EXPECT_EQ((Vector3{0, -20, 0}), min);
    EXPECT_EQ((Vector3{50, 20, 0}), max);
    half.Maskable = false;
    EXPECT_EQ(100, Batches()[0].Positions[2].x);
}

TEST_F(Canvases, ShareABatchWhateverTheyShow) {
    for (int i = 0; i < 20; ++i) {
        Add<UIImage>("image", canvas);
        Add<UIText>("text", canvas).Text = "Hello";
    }
    EXPECT_EQ(1u, Batches().size());
}

// "front" is far larger than its mask, which reaches 25 units from the middle. At 30 units just
// "back" is hit, and at 51 units its own half width of 50 is passed as well.
TEST_F(Canvases, FingersReachWhatIsShownAndTakesThem) {
    AddCamera();
    UIImage& back = Add<UIImage>("back", canvas, {100, 50});
    RectangleMask& mask = Add<RectangleMask>("mask", canvas, {100, 50}, {50, 50});
    UIImage& front = Add<UIImage>("front", mask, {10, 0}, {300, 300});
    EXPECT_EQ("front back ", HitsAt(ScreenPoint(back)));
    EXPECT_EQ("back ", HitsAt(ScreenPoint(back) + Vector2{30, 0}));
    EXPECT_EQ("", HitsAt(ScreenPoint(back) + Vector2{51, 0}));
    front.RaycastTarget = false;
    EXPECT_EQ("back ", HitsAt(ScreenPoint(back)));
    back.Owner().AddComponent<CanvasGroup>().BlocksRaycasts = false;
    EXPECT_EQ("", HitsAt(ScreenPoint(back)));
}

TEST_F(Canvases, FingersMeetNestedCanvasesInTheOrderInWhichTheyAreDrawn) {
    AddCamera();
    const UIImage& back = Add<UIImage>("back", canvas);
    // The nested canvas and its image share a name, so a hit reads as the name of the canvas.
    const auto addNested = [&](const char* name) -> Canvas& {
        Canvas& nested = Add<Canvas>(name, canvas);
        nested.Owner().AddComponent<GraphicRaycaster>();
        Add<UIImage>(name, nested);
        return nested;
    };
    Canvas& panel = addNested("panel");
    Canvas& popup = addNested("popup");
    Add<UIImage>("front", canvas);
    EXPECT_EQ("front popup panel back ", HitsAt(ScreenPoint(back)));
    panel.OverrideSorting = true;
    panel.SortingOrder = 10;
    popup.GetTransform().SetAsLastSibling();
    EXPECT_EQ("panel popup front back ", HitsAt(ScreenPoint(back)));
    popup.Owner().AddComponent<CanvasGroup>().BlocksRaycasts = false;
    EXPECT_EQ("panel front back ", HitsAt(ScreenPoint(back)));
}

// The smaller of the two ratios wins. With 2400 x 1080 they are 1.25 and 1, giving 1; with 960 x
// 1000 they are 0.5 and about 0.93, giving 0.5.
TEST_F(Canvases, ScaleSoThatTheReferenceAlwaysFits) {
    const CanvasScaler& scaler = canvas.Owner().AddComponent<CanvasScaler>();
    EXPECT_FLOAT_EQ(1, scaler.ScaleFactorFor({1920, 1080}));
    EXPECT_FLOAT_EQ(1, scaler.ScaleFactorFor({2400, 1080}));
    EXPECT_FLOAT_EQ(0.5f, scaler.ScaleFactorFor({960, 1000}));

    const Camera& camera = AddCamera();
    canvas.RenderMode = CanvasRenderMode::ScreenSpaceCamera;
    canvas.FitScreen();
    const Vector2 size = canvas.Rectangle().Size();
    EXPECT_GE(size.x, 1920 - 0.1f);
    EXPECT_GE(size.y, 1080 - 0.1f);
    // OrthographicSize is half the height that the camera sees, so at a scale of 1 the canvas
    // fills the view from top to bottom.
    EXPECT_NEAR(size.y / 2, camera.OrthographicSize, 0.01f);
    EXPECT_NEAR(1, canvas.GetTransform().LossyScale().x, 1e-4f);
}

}
