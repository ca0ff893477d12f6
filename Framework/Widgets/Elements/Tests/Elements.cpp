/*
 * Builds small interface widgets from JSON records, drives them through their public calls and
 * checks the texts, colours, fills and anchors that result. A test first adds the plain components
 * under names; Make then creates the widget whose record refers to them by those names. Fill
 * changes the fields of a widget that already exists. What moves over time is checked after
 * Frames, the rest right after the call.
 */
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Engine/Interface/Controls.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Looks/Tests/LooksTest.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Framework/Widgets/Elements/Dragging.h"
#include "Framework/Widgets/Elements/GraphicEffects.h"
#include "Framework/Widgets/Elements/Groups.h"
#include "Framework/Widgets/Elements/ProgressBars.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Framework/Widgets/Elements/UIElementFlowText.h"
#include "Framework/Widgets/Elements/UIElementImageFillFromTo.h"
#include "Framework/Widgets/Elements/UIElementPlusMinusInput.h"

namespace Nimb::Framework {

struct Elements : LooksTest {
    // The default name matches the "text" in the records below.
    UIText& AddText(const std::string& name = "text") { return Add<UIText>(name); }
};

TEST_F(Elements, AmountsTellWhetherTheyAreEnough) {
    UIText& text = AddText();
    auto& amount = Make<UIElementAmount>(R"({"Text": "text", "EnoughColor": "#00FF00", "Prefix": "x"})");
    // A lone amount is compared with a need of 0, so 5 is enough.
    amount.LoadContents(5);
    EXPECT_EQ("x5", text.Text);
    EXPECT_EQ(Color::Green, text.Color);
    amount.LoadContentsForNeedAmount(1200, 3000);
    EXPECT_EQ("x1,200/3,000", text.Text);
    EXPECT_EQ(Color::Red, text.Color);
    // Owning exactly the needed amount is enough.
    amount.LoadContentsForNeedAmount(3000, 3000, UIElementAmount::OwnedCount::Hidden);
    EXPECT_EQ("x3,000", text.Text);
    EXPECT_EQ(Color::Green, text.Color);
    // 1 of 2 is not enough, but the kept colour stays as the last call left it.
    amount.keepColor = true;
    amount.LoadContents(1, 2);
    EXPECT_EQ(Color::Green, text.Color);
}

TEST_F(Elements, AnimatedBarsCutTheirTextureOff) {
    auto& image = Add<RawImage>("bar");
    auto& handle = Add<RectTransform>("handle");
    auto& bar = Make<UIElementAnimatedProgressBar>(R"({"_bar": "bar", "_handle": "handle", "_speed": 0.25})");
    bar.SetFillAmount(0.3f);
    Frames(2);
    // A RawImage has no fill amount, so the bar's length shows in its right anchor, and the handle
    // has to follow to the same 0.3.
    EXPECT_FLOAT_EQ(0.3f, image.Rectangle().AnchorMax().x);
    EXPECT_FLOAT_EQ(3, image.UvRect.width);
    EXPECT_FLOAT_EQ(-0.5f, image.UvRect.x);
    EXPECT_EQ((Vector2{0.3f, 1}), handle.AnchorMax());
    Fill(bar, R"({"_reverse": true})");
    // 7 lies beyond a full bar and counts as 1; reversed, the end stands at 1 - 1 = 0.
    bar.SetFillAmount(7);
    EXPECT_EQ(0, image.Rectangle().AnchorMax().x);
}

TEST_F(Elements, HandlesStandAtTheEndsOfBars) {
    auto& image = Add<SlicedFilledImage>("bar");
    const auto& handle = Add<RectTransform>("handle");
    auto& bar = Make<UIElementProgressBar>(R"({"_bar": "bar", "_handle": "handle"})");
    // Anchors are measured from the left and the bottom, so a quarter filled from the right or the
    // top ends at 1 - 0.25 = 0.75.
    const std::vector<std::pair<FillDirection, Vector2>> cases{{FillDirection::LeftToRight, {0.25f, 0}},
                                                               {FillDirection::RightToLeft, {0.75f, 0}},
                                                               {FillDirection::BottomToTop, {0, 0.25f}},
                                                               {FillDirection::TopToBottom, {0, 0.75f}}};
    for (const auto& [direction, anchor] : cases) {
        // The direction has to be set first, because the handle is placed during SetFillAmount and
        // no frame runs here.
        image.Direction = direction;
        bar.SetFillAmount(0.25f);
        EXPECT_EQ(anchor, handle.AnchorMin());
    }
    EXPECT_EQ(0.25f, image.FillAmount);
}

TEST_F(Elements, StepsAppearOneAfterTheOther) {
    for (const char* name : {"a", "b", "c"}) AddObject(name);
    // A step shows once the rate passes the MaxRate of the step before it. So 0.6 still shows a
    // and b, 0.61 passes b's 0.6 and brings c, and 0 shows none.
    auto& steps = Make<UIElementStepProgress>(
        R"({"_steps": [{"MaxRate": 0.3, "SceneObject": "a"}, {"MaxRate": 0.6, "SceneObject": "b"},
                       {"MaxRate": 1, "SceneObject": "c"}]})");
    const auto shown = [this] {
        std::string names;
        for (const char* name : {"a", "b", "c"}) {
            if (dynamic_cast<Component*>(objects[name])->Owner().IsActiveSelf()) names += name;
        }
        return names;
    };
    // Also from nothing to the step that was shown before.
    const std::vector<std::pair<float, std::string>> cases{{0.5f, "ab"}, {0.6f, "ab"}, {0.61f, "abc"},
                                                           {0.1f, "a"},  {0, ""},      {0.2f, "a"}};
    // One widget runs through all rates, so the fall from 0.61 to 0.1 also checks that later steps
    // are hidden again.
    for (const auto& [rate, expected] : cases) {
        steps.SetFillAmount(rate);
        EXPECT_EQ(expected, shown()) << rate;
    }
}

TEST_F(Elements, CountsStayWithinTheirBounds) {
    UIText& text = AddText();
    const Button& plus = Add<Button>("plus");
    const Button& minus = Add<Button>("minus");
    auto& input = Make<UIElementPlusMinusInput>(R"({"_text": "text", "_plusButton": "plus", "_minusButton": "minus"})");
    std::vector<int> heard;
    // Subscribing before the load makes the initial 0 the first value heard.
    const Subscription listening = input.SubscribeCurrent([&](int value) { heard.push_back(value); });
    input.LoadContents(5, 1, 5);
    EXPECT_TRUE(!plus.Interactable && minus.Interactable);
    // 5 + 10 is cut back to 5, which is no change, so the listener hears nothing.
    input.OnClickPlus(10);
    EXPECT_EQ("5", text.Text);
    // 5 - 10 = -5 is raised to the minimum of 1.
    input.OnClickMinus(10);
    EXPECT_EQ("1", text.Text);
    EXPECT_TRUE(plus.Interactable && !minus.Interactable);
    // 1 + 2147483647 does not fit into an int, so the sum must be made in a wider type before it
    // is cut to 5.
    input.OnClickPlus(std::numeric_limits<int>::max());
    EXPECT_THAT(heard, testing::ElementsAre(0, 5, 1, 5));
}

TEST_F(Elements, LongTextsRunThroughTheirWindow) {
    Add<RectTransform>("mask", {200, 40});
    UIText& text = AddText();
    auto& flow = Make<UIElementFlowText>(
        R"({"_maskRect": "mask", "_text": "text", "_firstStartOffset": 10, "_moveDurationPerWidth": 0.001})");
    const auto place = [&text] { return text.Rectangle().AnchoredPosition().x; };
    // "Hi" and its offset of 10 fit into the mask's width of 200, so the text rests at the offset.
    flow.StartFromFront("Hi");
    Frames(3);
    EXPECT_EQ(10, place());
    flow.StartFromFront(std::string(60, 'W'));
    const float width = text.PreferredSize(Axis::Horizontal);
    // The checks below need a text wider than the mask, and its width depends on how the text is
    // measured.
    ASSERT_GT(width, 200);
    Frames(1);
    EXPECT_LT(place(), 10);
    float last = place();
    int jumps = 0;
    // Within a round x falls, so a rise means that a new round began at the mask's width. More
    // than one rise shows that the loop goes on after its first restart.
    for (int i = 0; i < 40; ++i, last = place()) {
        Frames(1);
        jumps += place() > last ? 1 : 0;
        EXPECT_GE(place(), -width);
    }
    EXPECT_GT(jumps, 1);
    // The text outlives the flow. A tween that went on would still move it.
    DestroyImmediate(&flow);
    last = place();
    Frames(2);
    EXPECT_EQ(last, place());
}

TEST_F(Elements, BarsShowTheWayBetweenTwoAmounts) {
    auto& to = Add<SlicedFilledImage>("to", {110, 10});
    auto& current = Add<SlicedFilledImage>("current", {100, 10});
    AddText("max");
    UIText& text = AddText();
    auto& bars = Make<UIElementImageFillFromTo>(
        R"({"_imageTo": "to", "_imageCurrent": "current", "_textTo": "max", "_textCurrent": "text"})");
    bars.SetAmount(50, 150, 100, 200);
    // The scale runs from 100 to 200. At ratio 1 the image behind stands for 150, a fill of 0.5.
    // At 0.4 the current amount is 50 + 0.4 * 100 = 90, below the scale, so its fill is 0 while
    // the text still says 90.
    Fill(bars, R"({"_toRatio": 1, "_currentRatio": 0.4})");
    Frames(1);
    EXPECT_FLOAT_EQ(0.5f, to.FillAmount);
    EXPECT_EQ(0, current.FillAmount);
    EXPECT_EQ("90", text.Text);
    bars.SetAmount(100, 200, 100, 200);
    Fill(bars, R"({"_toRatio": 0.5, "_currentRatio": 1})");
    Frames(1);
    EXPECT_FLOAT_EQ(1, current.FillAmount);
    // A scale without length counts as full, and SetAmount shows that without waiting for a frame.
    bars.SetAmount(0, 0, 10, 10);
    EXPECT_EQ(1, to.FillAmount);
}

TEST_F(Elements, GraysComeAndGo) {
    auto& shadow = Add<ShadowEffect>("shadow");
    shadow.EffectColor = {1, 0, 0, 0.5f};
    auto& effect = Add<GrayscaleEffect>("effect");
    auto& grayscale = Make<UIElementGrayscale>(R"({"_effects": ["effect"], "_shadows": ["shadow"]})");
    grayscale.SetGrayscale(false);
    EXPECT_FALSE(effect.IsEnabled());
    grayscale.SetGrayscale(true);
    EXPECT_TRUE(effect.IsEnabled());
    // Pure red gives a gray of 0.299, its usual share of luma, and the alpha is kept.
    EXPECT_EQ((Color{0.299f, 0.299f, 0.299f, 0.5f}), shadow.EffectColor);
    // Red cannot be worked out from its gray, so the earlier colour must have been remembered.
    grayscale.SetGrayscale(false);
    EXPECT_EQ((Color{1, 0, 0, 0.5f}), shadow.EffectColor);
}

TEST_F(Elements, HolesCoverAllAround) {
    auto& hole = Add<UIElementHole>("hole", {20, 10});
    VertexList plain, covered;
    // The qualified call goes past the override and yields the image's own vertices, against which
    // the added ones are counted.
    hole.UIImage::Populate(plain);
    hole.Populate(covered);
    ASSERT_EQ(plain.Vertices.size() + 16, covered.Vertices.size());
    // -10 is half of the width of 20, left of the centre; 2147483648 is what the largest int
    // becomes as a float.
    EXPECT_EQ((Vector3{-10, 2147483648.f, 0}), covered.Vertices[plain.Vertices.size() + 2].Position);
}

TEST_F(Elements, ObjectsAreCarriedAndDropped) {
    auto& drag = Make<UIElementDrag>("{}");
    auto& area = Make<UIElementDropArea>("{}");
    std::string dropped;
    const Subscription listening = area.Dropped.Subscribe([&](SceneObject& object) { dropped = object.Name; });
    PointerEventData data;
    data.Position = {30, 40};
    drag.OnDrag(data);
    EXPECT_EQ((Vector3{30, 40, 0}), drag.GetTransform().Position());
    // No DragTarget is set yet, so the area must stay silent.
    area.OnDrop(data);
    EXPECT_EQ("", dropped);
    data.DragTarget = drag.Owner();
    area.OnDrop(data);
    EXPECT_EQ(drag.Owner().Name, dropped);
}

TEST_F(Elements, SmallWidgetsShowWhatTheyAreTold) {
    auto& controller = Add<SimpleFSMController>("states");
    auto& icon = Make<UIElementHjwIcon>(R"({"_simpleFSMController": "states"})");
    icon.LoadContents(BlueprintSource::VeskAcademy);
    icon.LoadContents(BlueprintSource::Normal);
    EXPECT_EQ(2, controller.CurrentState());

    UIText& own = AddText("own");
    UIText& need = AddText("need");
    // This component sits on an object with its own name, so that the presenter's record can refer
    // to it.
    Make<UIElementEnoughText>(R"({"_text": "own"})", &AddObject("ownAmount"));
    auto& presenter = Make<UIElementIconOwnNeedPresenter>(
        R"({"_ownAmountText": "ownAmount", "_needAmountText": "need", "_fsmController": "states"})");
    presenter.SetAmount(2, 3);
    EXPECT_EQ("2/3", own.Text + "/" + need.Text);
    EXPECT_EQ(Color::Red, own.Color);
    // The icon left the shared controller in state 2, so this 0 comes from the presenter.
    EXPECT_EQ(0, controller.CurrentState());

    auto& pair = Make<UIElementImageTextPair>(R"({"_text": "own"})");
    // The count starts from the text on show, here "2"; a text such as "many" gives no number to
    // start from and throws.
    pair.DOTextNumber(12, 0.2f);
    Frames(4);
    EXPECT_EQ("12", own.Text);
    pair.SetText("many");
    EXPECT_THROW(pair.DOTextNumber(12, 0.2f), FormatException);
}

}
