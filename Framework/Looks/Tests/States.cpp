/*
 * Tests small state machines that set one property of a target per state, and the controller that
 * switches several of them together. Each machine gets its target and its list of states from
 * JSON. A test then sets a state at once or starts a timed transition, and runs frames to see
 * where the value stands. A frame lasts a tenth of a second, which the expected halfway values
 * rely on.
 */
#include "Framework/Looks/States/GraphicStates.h"
#include "Framework/Looks/States/ObjectStates.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Looks/States/TransformStates.h"
#include "Framework/Looks/Tests/LooksTest.h"

namespace Nimb::Framework {

using StateMachines = LooksTest;

TEST_F(StateMachines, ControllersSwitchAllTheirMachines) {
    SceneObject& lock = AddObject("lock");
    auto& image = Add<UIImage>("image");
    objects["first"] =
        &Make<SimpleFSMSetActive>(R"({"_target": "lock", "StateDefs": [{"Active": true}, {}, {"Active": true}]})");
    objects["second"] = &Make<SimpleFSMGraphicColor>(
        R"({"_target": "image", "StateDefs": [{"Color": "#FF0000"}, {"Color": "#0000FF"}, {}]})");
    auto& controller = Make<SimpleFSMController>(
        R"({"_fsmListToControl": ["first", null, "second"], "_transitions": [
            {"State": 1, "Duration": 0.4, "Ease": "Linear"}, {"State": 1, "Duration": 9, "Ease": "InSine"},
            {"State": 0, "Duration": 0.5}, {"State": 5}]})");
    EXPECT_EQ(-1, controller.CurrentState());
    // Matches the four transition rows, although two of them are for state 1.
    EXPECT_EQ(4, controller.StateCount());

    // Without an ease, at once.
    controller.TransitionToState(0);
    EXPECT_TRUE(lock.IsActiveSelf());
    EXPECT_EQ(Color::Red, image.Color);
    EXPECT_THAT(TakeLog(), testing::StartsWith("[SimpleFSMController] 비어있는 FSM이 포함되어있습니다."));

    // The first row of a state counts, and only the colour can be animated.
    controller.TransitionToState(true);
    EXPECT_FALSE(lock.IsActiveSelf());
    // Two frames are 0.2 of 0.4 seconds, so linear blending from red has blue at 0.5. With the 9
    // seconds of the second row it would hardly have moved.
    Frames(2);
    EXPECT_NEAR(0.5f, image.Color.b, 1e-4f);
    Frames(2);
    EXPECT_EQ(Color::Blue, image.Color);

    // No row exists for state 2, so the change happens without frames in between.
    controller.TransitionToState(2);
    EXPECT_TRUE(lock.IsActiveSelf());
    // The machines have three states, so index 3 throws. The controller has noted the new state
    // before that, and therefore reports 3 afterwards.
    EXPECT_THROW(controller.SetStateWithoutTransition(3), IndexOutOfRangeException);
    EXPECT_EQ(3, controller.CurrentState());
}

TEST_F(StateMachines, LaterStatesStopRunningTransitions) {
    auto& group = Add<CanvasGroup>("group");
    auto& alpha = Make<SimpleFSMCanvasGroupAlpha>(R"({"_target": "group", "StateDefs": [{"Alpha": 0}, {"Alpha": 1}]})");
    alpha.TransitionToState(0, 1, Ease::Linear);
    Frames(5);
    EXPECT_NEAR(0.5f, group.Alpha, 1e-4f);
    // The transition to 0 is half done here. If it went on, the ten frames would end it at 0 and
    // not at 1.
    alpha.SetState(1);
    Frames(10);
    EXPECT_EQ(1, group.Alpha);

    auto& outline = Add<OutlineEffect>("outline");
    auto& color = Make<SimpleFSMOutlineEffectColor>(
        R"({"_target": "outline", "StateDefs": [{"Color": "#FF0000"}, {"Color": "#0000FF"}]})");
    color.TransitionToState(0, 1, Ease::Linear);
    color.TransitionToState(1, 0.5f, Ease::Linear);
    // The second transition has replaced the first; were both running, they would fight over the
    // same color.
    EXPECT_EQ(1u, Tweens::Count());
    Frames(10);
    EXPECT_EQ(Color::Blue, outline.EffectColor);
}

// The states have two numbers only, so z becomes 0 whatever it was: position (1, 2, 3) turns into
// (4, 5, 0).
TEST_F(StateMachines, TransformsStayFlat) {
    Transform& target = AddObject("target").GetTransform();
    target.SetLocalPosition({1, 2, 3});
    Make<SimpleFSMLocalPosition>(R"({"_target": "target", "StateDefs": [{"Position": [4, 5]}]})").SetState(0);
    EXPECT_EQ((Vector3{4, 5, 0}), target.LocalPosition());
    Make<SimpleFSMTransformLocalScale>(R"({"_target": "target", "StateDefs": [{"Scale": [1, 1]}]})")
        .TransitionToState(0, 0.2f, Ease::Linear);
    Frames(2);
    EXPECT_EQ((Vector3{1, 1, 0}), target.LocalScale());
}

TEST_F(StateMachines, RectanglesAreCopied) {
    auto& model = Add<RectTransform>("model", {50, 20});
    model.SetPivot({0, 1});
    model.SetPosition({7, 8, 0});
    auto& target = Add<RectTransform>("target");
    auto& machine = Make<SimpleFSMCopyRectTransform>(R"({"_target": "target", "StateDefs": [{"Target": "model"}]})");
    machine.SetState(0);
    EXPECT_EQ(model.WorldCorners(), target.WorldCorners());
    // What runs already has the last word.
    machine.TransitionToState(0, 0.3f, Ease::Linear);
    model.SetSizeDelta({10, 10});
    machine.SetState(0);
    EXPECT_EQ((Vector2{10, 10}), target.SizeDelta());
    Frames(4);
    EXPECT_EQ((Vector2{50, 20}), target.SizeDelta());
}

}
