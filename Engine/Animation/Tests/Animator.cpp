/*
 * Checks animators and legacy animations by running frames and comparing states, moved fields and
 * heard events. AnimatorTest reads a small controller from JSON whose clips move a child called
 * Leg and call operations of Feet. StandInTest follows one state from its start to its end, with
 * and without a controller. Frames mostly last 0.25 s, which floats hold exactly, so the times in
 * the checks add up without rounding.
 */
#include "Engine/Animation/Animator.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Animation/AnimatorController.h"
#include "Engine/Animation/LegacyAnimation.h"
#include "Engine/Animation/StateBehaviour.h"
#include "Engine/Core/Color.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/Json.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Hears what clips call.
struct Feet : Component {
    void Step(int foot) { heard.push_back("step " + std::to_string(foot)); }
    void Rest() { heard.push_back("rest"); }
    // Empties the list, so that each check sees only what came since the one before.
    std::vector<std::string> TakeHeard() { return std::exchange(heard, {}); }
    static void Describe(ComponentRecord<Feet>& record) {
        using Self = Feet;
        // The curves of the clip Run find the fields by these names, and events find the
        // operations below by theirs.
        record.Field("_tint", &Self::tint);
        record.Field("_glows", &Self::glows);
        record.Operations<&Self::Step, &Self::Rest>();
    }
    std::vector<std::string> heard;
    Color tint = Color::White;
    bool glows = false;
};

// A state that begins at a place of its own choice by entering itself anew.
struct StartsLate : StateBehaviour {
    void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override {
        // Cut to three characters, so 0.75 is written as 0.7.
        journal += "enter " + std::to_string(state.NormalizedTime).substr(0, 3) + " ";
        // Play is queued behind this callback, so hasStarted is already set when the state is
        // entered again. Were it run at once, the state would enter itself without end.
        if (!hasStarted) animator.Play(state.ShortNameHash, layer, start);
        hasStarted = true;
    }
    void OnStateUpdate(Animator&, const AnimatorStateInfo&, int) override { hasStarted = false; }
    void OnStateExit(Animator&, const AnimatorStateInfo&, int) override { journal += "exit "; }
    static void Describe(Record<StartsLate>& record) { record.Fields<&StartsLate::start>(); }
    float start = 0;
    bool hasStarted = false;
    std::string journal;
};
const RegisterKind<StateBehaviour, StartsLate> registeredStartsLate;

// Idle moves nothing. Walk lifts the leg from 0 to 4 within a second, and its events are not
// listed by time. Run takes half a second because of its speed of 2, and its transition, having
// neither condition nor exit time, is due at its end.
constexpr std::string_view walker = R"({
    "name": "Walker",
    "machine": {
        "parameters": [{"name": "Go", "kind": "Trigger"}, {"name": "Speed"}, {"name": "Tired", "kind": "Bool"}],
        "layers": [{
            "states": [
                {"name": "Idle", "clip": "Idle", "loops": true, "transitions": [
                    {"to": "Walk", "conditions": [{"parameter": "Go"}], "duration": 0.5},
                    {"to": "Run", "conditions": [{"parameter": "Speed", "test": "Greater", "value": 2}]}]},
                {"name": "Walk", "clip": "Walk", "loops": true, "transitions": [
                    {"to": "Idle", "exitTime": 0.5, "conditions": [{"parameter": "Tired"}]}]},
                {"name": "Run", "clip": "Run", "speed": 2, "transitions": [{"to": "Idle"}]},
                {"name": "Late", "clip": "Walk", "behaviours": [{"type": "StartsLate", "start": 0.75}]}]
        }]
    },
    "clips": [
        {"name": "Idle", "length": 2},
        {"name": "Walk", "length": 1,
         "curves": [{"path": "Leg", "component": "Transform", "field": "LocalPosition.y",
                     "values": [[0, 0, 4, 4], [1, 4, 4, 4]]}],
         "events": [{"time": 1, "function": "Rest"}, {"time": 0, "function": "Step", "argument": 1},
                    {"time": 0.5, "function": "Step", "argument": 2}]},
        {"name": "Run", "length": 1,
         "curves": [{"component": "Feet", "field": "_tint.g", "values": [[0, 0, 0, 0]]},
                    {"component": "Feet", "field": "_glows", "values": [[0, 1, 0, 0]]},
                    {"path": "Leg", "component": "Transform", "field": "LocalEulerAngles.y",
                     "values": [[0, 90, 0, 0]]}]}]
})";

}

class AnimatorTest : public testing::Test {
protected:
    // All members are made before this body runs, so the feet and the leg are in place when the
    // controller arrives.
    AnimatorTest() { animator.SetController(controller); }
    void TearDown() override { FrameLoop::Shutdown(); }
    static void Frame(float seconds = 0.25f) { FrameLoop::Run(seconds); }
    bool IsIn(AnimatorName state) const { return animator.CurrentState().ShortNameHash == state.Hash(); }

    std::shared_ptr<AnimatorController> controller = Json::Read<std::shared_ptr<AnimatorController>>(walker);
    // Must stand before the feet and the leg, which are created from it.
    Animator& animator = SceneObject::Create<Animator>("figure");
    Feet& feet = animator.Owner().AddComponent<Feet>();
    Transform& leg = SceneObject::Create("Leg", &animator.GetTransform()).GetTransform();
};

TEST_F(AnimatorTest, BlendsIntoTheStateOfATrigger) {
    // The resting place that the blend below counts with, so it has to be set before the first
    // frame shows a pose.
    leg.SetLocalPosition({0, 1, 0});
    Frame();
    animator.SetTrigger("Go");
    // A step of zero takes the transition and uses up the trigger, but leaves Walk visible as the
    // next state.
    animator.Update(0);
    ASSERT_TRUE(animator.NextState());
    EXPECT_EQ(AnimatorName("Walk").Hash(), animator.NextState()->ShortNameHash);
    EXPECT_FLOAT_EQ(1, animator.NextState()->Length);
    EXPECT_TRUE(IsIn("Idle"));
    EXPECT_FALSE(animator.GetBool("Go"));
    // After 0.25 s of the blend of 0.5 s both states weigh half. The walk has the leg at 1 by now
    // and so has the rest, which gives 0.5 + 0.5 = 1.
    Frame();
    // Half of where the leg rests, half of where the walk has it.
    EXPECT_FLOAT_EQ(1, leg.LocalPosition().y);
    // The blend is complete, and the walk alone has the leg at 2 after half a second.
    Frame();
    EXPECT_TRUE(IsIn("Walk"));
    EXPECT_FALSE(animator.NextState());
    EXPECT_FLOAT_EQ(2, leg.LocalPosition().y);
}

TEST_F(AnimatorTest, LeavesAStateAtItsExitTimeOrItsEnd) {
    // Starts behind the exit time of 0.5, which therefore counts only when the next loop passes
    // 1.5.
    animator.Play("Walk", 0, 0.625f);
    animator.SetBool("Tired", true);
    for (int i = 0; i < 3; ++i) Frame();
    EXPECT_TRUE(IsIn("Walk"));
    EXPECT_FLOAT_EQ(1.375f, animator.CurrentState().NormalizedTime);
    // This frame brings the time to 1.625; the next one finds that 1.5 was passed and leaves.
    Frame();
    Frame();
    EXPECT_TRUE(IsIn("Idle"));

    animator.SetFloat("Speed", 3);
    Frame();
    EXPECT_TRUE(IsIn("Run"));
    animator.SetFloat("Speed", 0);
    // Run was entered with 0.25 s of its 0.5 s, and this frame takes it to its end. Transitions
    // are looked for before the time moves, so it is left only in the next frame.
    Frame();
    EXPECT_TRUE(IsIn("Run"));
    EXPECT_TRUE(animator.CurrentState().IsFinished());
    Frame();
    EXPECT_TRUE(IsIn("Idle"));
}

TEST_F(AnimatorTest, MovesDescribedFieldsAndPutsThemBack) {
    animator.Play("Run");
    // Shows the pose without moving the time. The curve sets only green, so the other parts of the
    // tint keep their resting 1.
    animator.Update(0);
    EXPECT_EQ(Color(1, 0, 1, 1), feet.tint);
    EXPECT_TRUE(feet.glows);
    EXPECT_NEAR(90, leg.LocalEulerAngles().y, 0.01f);
    // Idle has no curves, so what Run moved falls back to the defaults.
    animator.Play("Idle");
    animator.Update(0);
    EXPECT_EQ(Color::White, feet.tint);
    EXPECT_FALSE(feet.glows);
    EXPECT_NEAR(0, leg.LocalEulerAngles().y, 0.01f);
}

TEST_F(AnimatorTest, SendsEventsWhenPlaybackPassesThem) {
    animator.Play("Walk");
    // A step of zero passes nothing, not even the event at the start.
    animator.Update(0);
    EXPECT_THAT(feet.TakeHeard(), IsEmpty());
    Frame();
    EXPECT_THAT(feet.TakeHeard(), ElementsAre("step 1"));
    Frame();
    EXPECT_THAT(feet.TakeHeard(), ElementsAre("step 2"));
    Frame();
    EXPECT_THAT(feet.TakeHeard(), IsEmpty());
    // The time reaches 1, where one loop ends and the next begins: the event at the end comes
    // first, then the one at the start.
    Frame();
    EXPECT_THAT(feet.TakeHeard(), ElementsAre("rest", "step 1"));

    // One added at the end while it plays is heard in each loop, too.
    animator.CurrentClip()->AddEvent({1, "Step", 9});
    // Eight frames are two loops, from 1 to 3. The step at 1 was already heard and is not
    // repeated.
    for (int i = 0; i < 8; ++i) Frame();
    EXPECT_THAT(feet.TakeHeard(),
                ElementsAre("step 2", "rest", "step 9", "step 1", "step 2", "rest", "step 9", "step 1"));
}

TEST_F(AnimatorTest, GoesOnHoweverFastOrFarAFigureClaimsToBe) {
    // CollectEvents goes through at most 101 loops, each with the three events of Walk, so no more
    // than 303 can come of a frame. First the speed is out of all bounds, then the place.
    for (const float number : {1e12f, 1e30f, std::numeric_limits<float>::infinity()}) {
        animator.Play("Walk");
        animator.Speed = number;
        Frame();
        EXPECT_GT(1000, feet.TakeHeard().size());
        animator.Play("Walk", 0, number);
        animator.Speed = 1;
        Frame();
        EXPECT_GT(1000, feet.TakeHeard().size());
    }
}

TEST_F(AnimatorTest, AStateMayEnterItselfAnewFromItsCallback) {
    animator.Play("Late");
    EXPECT_FLOAT_EQ(0.75f, animator.CurrentState().NormalizedTime);
    const StartsLate* behaviour = animator.GetBehaviour<StartsLate>();
    ASSERT_TRUE(behaviour);
    // The first entry is told to its end before the queued Play leaves the state and enters it at
    // 0.75.
    EXPECT_EQ("enter 0.0 exit enter 0.7 ", behaviour->journal);
    // The update callback clears hasStarted, so the next entry would choose its place again.
    Frame();
    EXPECT_FALSE(behaviour->hasStarted);
    animator.Play("Idle");
    EXPECT_EQ("enter 0.0 exit enter 0.7 exit ", behaviour->journal);
}

TEST_F(AnimatorTest, OnlyDeactivationBeginsAnew) {
    const auto moveOn = [&] {
        animator.Play("Walk", 0, 0.5f);
        // Below the 2 that leads to Run, so it serves only as a value that is kept or lost.
        animator.SetFloat("Speed", 1);
    };
    moveOn();
    // Switching off the component alone holds state and parameters, while deactivating its object
    // resets them unless KeepsStateOnDisable is set.
    animator.SetEnabled(false);
    Frame();
    EXPECT_FLOAT_EQ(0.5f, animator.CurrentState().NormalizedTime);
    animator.SetEnabled(true);
    EXPECT_TRUE(IsIn("Walk"));
    animator.Owner().SetActive(false);
    animator.Owner().SetActive(true);
    EXPECT_TRUE(IsIn("Idle"));
    EXPECT_EQ(0, animator.GetFloat("Speed"));

    moveOn();
    animator.KeepsStateOnDisable = true;
    animator.Owner().SetActive(false);
    animator.Owner().SetActive(true);
    EXPECT_TRUE(IsIn("Walk"));
    EXPECT_EQ(1, animator.GetFloat("Speed"));
}

TEST_F(AnimatorTest, OtherClipsPlayUnderTheSameStates) {
    // Only Walk gets another clip. Run keeps its own, which lasts 1 / 2 = 0.5 s at its speed.
    const auto other = controller->WithClips({std::make_shared<AnimationClip>("Walk", 3.0f)});
    animator.SetController(other);
    animator.Play("Walk");
    EXPECT_FLOAT_EQ(3, animator.CurrentState().Length);
    animator.Play("Run");
    EXPECT_FLOAT_EQ(0.5f, animator.CurrentState().Length);
}

TEST_F(AnimatorTest, CopiesOfATemplatePlayOnTheirOwn) {
    animator.SetController(MakeDefaultController({{"Open", "DoOpen", {"Rest"}}}));
    auto& copy = *Templates::Instantiate(animator.Owner()).GetComponent<Animator>();
    // The trigger goes to the copy alone, so the feet of the original must hear nothing.
    copy.SetTrigger("DoOpen");
    for (int i = 0; i < 3; ++i) Frame(0.1f);
    EXPECT_THAT(copy.GetComponent<Feet>()->TakeHeard(), ElementsAre("rest"));
    EXPECT_THAT(feet.TakeHeard(), IsEmpty());
}

TEST_F(AnimatorTest, LegacyAnimationsPlayAClipOfTheirOwn) {
    auto& animation = SceneObject::Create("door").AddComponent<LegacyAnimation>();
    Feet& steps = animation.Owner().AddComponent<Feet>();
    // The leg has to exist before the first sample, because the pose looks up its curves only
    // then.
    SceneObject::Create("Leg", &animation.GetTransform());
    const Transform& door = animation.GetTransform().GetChild(0);
    animation.Clips = {controller->Clips[1]};
    animation.Loops = false;
    animation.Play("Missing");
    EXPECT_FALSE(animation.IsPlaying());
    animation.Play("Walk");
    Frame();
    EXPECT_FLOAT_EQ(1, door.LocalPosition().y);
    // Disabled, it leaves the list but still counts as playing, so enabling it goes on from 0.25.
    animation.SetEnabled(false);
    Frame();
    EXPECT_FLOAT_EQ(0.25f, animation.NormalizedTime());
    animation.SetEnabled(true);
    // The third of these frames reaches the end and stops; the fourth finds nothing to play.
    for (int i = 0; i < 4; ++i) Frame();
    EXPECT_FALSE(animation.IsPlaying());
    EXPECT_FLOAT_EQ(4, door.LocalPosition().y);
    EXPECT_THAT(steps.TakeHeard(), ElementsAre("step 1", "step 2", "rest"));
    // The leg stayed at the end when the clip stopped. Rewinding sets only the time, and it takes
    // the sample to move the leg back.
    animation.Rewind();
    animation.Sample();
    EXPECT_FLOAT_EQ(0, door.LocalPosition().y);
}

// Flows wait for a state to come, to be below its end, to end and to be left. All must happen, even in long frames.
struct StandInCase {
    const char* name;
    bool hasController;
    std::function<void(Animator&)> start;
    float frame;
};

class StandInTest : public testing::TestWithParam<StandInCase> {
protected:
    void TearDown() override { FrameLoop::Shutdown(); }
};

TEST_P(StandInTest, PlaysThroughWhatIsAwaited) {
    Animator& animator = SceneObject::Create<Animator>("popup");
    Feet& feet = animator.Owner().AddComponent<Feet>();
    if (GetParam().hasController) animator.SetController(MakeDefaultController({{"Open", "DoOpen", {"Rest"}}}));
    FrameLoop::Run(GetParam().frame);
    GetParam().start(animator);
    std::vector<std::string> seen;
    for (int i = 0; i < 30; ++i) {
        const AnimatorStateInfo state = animator.CurrentState();
        const std::string now = state.ShortNameHash != AnimatorName("Open").Hash() ? "other"
                                : state.IsFinished()                               ? "finished"
                                                                                   : "open";
        // Only changes are noted, so the list is the same however many frames a phase lasts.
        if (seen.empty() || seen.back() != now) seen.push_back(now);
        FrameLoop::Run(GetParam().frame);
    }
    // A trigger is acted on in the frame after it is set, so the default state may be seen first.
    if (seen.front() == "other") seen.erase(seen.begin());
    EXPECT_THAT(seen, ElementsAre("open", "finished", "other"));
    EXPECT_TRUE(animator.CurrentState().IsFinished());
    // Without a controller there is no clip to send an event; the state is merely acted out.
    EXPECT_EQ(GetParam().hasController ? 1u : 0u, feet.heard.size());
}

// In the long frames a state begun by a trigger moves no further than half its length at first, so
// it is still seen open. Without a controller the trigger carries the state's own name, since its
// hash becomes the hash of the state that is acted out.
INSTANTIATE_TEST_SUITE_P(
    Animator, StandInTest,
    testing::Values(
        StandInCase{"Trigger", true, [](Animator& animator) { animator.SetTrigger("DoOpen"); }, 0.02f},
        StandInCase{"TriggerInLongFrames", true, [](Animator& animator) { animator.SetTrigger("DoOpen"); }, 0.33f},
        StandInCase{"Play", true, [](Animator& animator) { animator.Play("Open"); }, 0.33f},
        StandInCase{"PlayWithoutController", false, [](Animator& animator) { animator.Play("Open"); }, 0.33f},
        StandInCase{"TriggerWithoutController", false, [](Animator& animator) { animator.SetTrigger("Open"); }, 0.33f}),
    [](const auto& info) { return info.param.name; });

}
