/*
 * Plays small timelines in the frame loop and checks what the director, its tracks and its
 * listeners make of them. The fixture puts a director and a Cutscene on one object and gives them
 * a timeline of 4 seconds; tests add markers or tracks, start a play and move on with Run.
 * Cutscene writes down the markers that it hears and obeys their names, so it changes the director
 * while that is still sending. Most expected values follow from Run's steps of 0.125 seconds.
 */
#include "Engine/Timelines/Director.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/Json.h"
#include "Engine/Timelines/ActivationTrack.h"
#include "Engine/Timelines/AnimationTrack.h"
#include "Engine/Timelines/ControlTrack.h"
#include "Engine/Timelines/PlayableGraph.h"
#include "Engine/Timelines/Signals.h"

namespace Nimb::Engine {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Does to its director what cutscenes do from within their markers: "pause", "jump 2", "stop" or nothing.
struct Cutscene : Component, INotificationReceiver {
    void OnNotify(const Notification& notification) override {
        Director& director = *GetComponent<Director>();
        heard.push_back(notification.Name);
        if (notification.Name == "pause") {
            // The frame may have gone past the marker: one at 1.05 is reached by the step from 1
            // to 1.125. Setting the time back makes the pause hold at exactly 1.05.
            director.SetTime(notification.Time);
            director.Evaluate();
            director.Pause();
        } else if (notification.Name.starts_with("jump")) {
            // Only the last character counts, so a jump goes to a whole second from 0 to 9:
            // "jump2" goes to 2.
            Jump(notification.Name.back() - '0');
        } else if (notification.Name == "stop") {
            director.Stop();
        } else if (notification.Name == "destroy") {
            DestroyImmediate(&Owner());
        }
    }
    void Jump(double time) const {
        Director& director = *GetComponent<Director>();
        // Pausing first matters for a stopped director too: Resume alone does not start one, but
        // after this sequence it plays.
        director.Pause();
        director.SetTime(time);
        director.Evaluate();
        director.Resume();
    }
    // Empties the list, so that the next check sees only what was heard since this one.
    std::vector<std::string> TakeHeard() { return std::exchange(heard, {}); }
    std::vector<std::string> heard;
};

struct OnceMarker : Notification {
    NotificationRepeat Repeats() const override { return NotificationRepeat::Once; }
};

std::shared_ptr<Marker> MarkerAt(double time, std::string name, std::shared_ptr<Marker> marker = nullptr) {
    // A marker that is passed in is changed and returned, not copied. Without one, a plain
    // notification is made.
    if (!marker) marker = std::make_shared<Notification>();
    marker->Name = std::move(name);
    marker->Time = time;
    return marker;
}

}

class DirectorTest : public testing::Test {
protected:
    DirectorTest() {
        timeline->MarkerTrack = std::make_shared<SignalTrack>("Markers");
        timeline->FixedDuration = 4;
        director.SetTimeline(timeline);
    }
    // The fixture only holds references to its objects, so the shared frame loop is shut down
    // after each test instead.
    void TearDown() override { FrameLoop::Shutdown(); }

    static void Run(double seconds) {
        // 0.125 has an exact binary form, so the times add up without rounding and can be compared
        // with EXPECT_EQ. Run(2.25) makes 18 frames.
        for (int i = 0; i < std::lround(seconds * 8); ++i) FrameLoop::Run(0.125f);
    }
    template <class T>
    T& AddTrack(Object* bound, std::vector<TimelineClip> clips) {
        // To be called before the play starts, since the player copies the clips when it is built.
        // The timeline shares the track, which keeps the returned reference valid.
        auto track = std::make_shared<T>();
        track->Clips = std::move(clips);
        timeline->RootTracks.push_back(track);
        director.SetBinding(*track, bound);
        return *track;
    }

    std::shared_ptr<Timeline> timeline = std::make_shared<Timeline>("Intro");
    Director& director = SceneObject::Create<Director>("cutscene");
    // Declared behind the director, because members are initialized in this order and this one is
    // added to the director's object.
    Cutscene& cutscene = director.Owner().AddComponent<Cutscene>();
};

TEST_F(DirectorTest, StopsOnceHoweverAPlayEnds) {
    int stops = 0;
    const Subscription counting = director.OnStopped.Subscribe([&](Director&) { ++stops; });
    const auto play = [&] {
        director.Play();
        // A second Play during a play neither starts it over nor counts as a stop: the time is
        // still 1 after one second, and the count grows by one for each play.
        director.Play();
        Run(1);
        EXPECT_EQ(1, director.Time());
    };
    play();
    // One second has passed already, so this reaches the end at 4. The director then stops by
    // itself and its time returns to 0.
    Run(3);
    EXPECT_EQ(PlayState::Stopped, director.State());
    EXPECT_EQ(0, director.Time());
    EXPECT_EQ(1, stops);
    play();
    director.Stop();
    director.Stop();
    EXPECT_EQ(2, stops);
    play();
    // Deactivating the object ends the play like a stop does, and Play is refused for as long as
    // the object is inactive.
    director.Owner().SetActive(false);
    EXPECT_EQ(3, stops);
    // What could never end does not begin.
    director.Play();
    EXPECT_FALSE(director.IsPlaying());
    director.Owner().SetActive(true);
    director.SetTimeline(nullptr);
    director.Play();
    EXPECT_FALSE(director.IsPlaying());
    EXPECT_EQ(3, stops);
}

// One row of the table below: the markers to place, the names that should be heard, and the
// director's time and state after two seconds. The name becomes part of the test's name.
struct MarkerCase {
    const char* name;
    std::vector<std::pair<double, std::string>> markers;
    std::vector<std::string> heard;
    double time;
    PlayState state;
};

class MarkerTest : public DirectorTest, public testing::WithParamInterface<MarkerCase> {};

TEST_P(MarkerTest, MayDoAnythingToTheirDirector) {
    // Added before Play, since the player collects and sorts the notifications when it is built.
    for (const auto& [time, name] : GetParam().markers) timeline->MarkerTrack->Markers.push_back(MarkerAt(time, name));
    director.Play();
    Run(2);
    EXPECT_EQ(GetParam().heard, cutscene.heard);
    EXPECT_EQ(GetParam().time, director.Time());
    EXPECT_EQ(GetParam().state, director.State());
}

// The markers at 1.01 and 1.03 fall into one frame and still come in the order of their times. A
// pause or stop holds back what lies at the same time. With jump2, eight frames lead to 1, the
// jump to 2 and eight more frames to 3, so 1.5 is never heard. The marker that jumps onto itself
// is heard once rather than forever, and the second half of the run ends at 2.
INSTANTIATE_TEST_SUITE_P(
    Director, MarkerTest,
    testing::Values(MarkerCase{"InTheOrderOfTheirTimes",
                               {{1.03, "b"}, {1.01, "a"}, {0, "start"}, {3, "later"}},
                               {"start", "a", "b"},
                               2,
                               PlayState::Playing},
                    MarkerCase{"Pause", {{1.05, "pause"}, {1.05, "later"}}, {"pause"}, 1.05, PlayState::Paused},
                    MarkerCase{"JumpOverOthers",
                               {{1, "jump2"}, {1.5, "skipped"}, {2, "there"}},
                               {"jump2", "there"},
                               3,
                               PlayState::Playing},
                    MarkerCase{"JumpToThemselves", {{1, "jump1"}}, {"jump1"}, 2, PlayState::Playing},
                    MarkerCase{"Stop", {{1, "stop"}, {1, "later"}}, {"stop"}, 0, PlayState::Stopped}),
    [](const auto& info) { return info.param.name; });

TEST_F(DirectorTest, GoesOnBehindThePauseThatHeldIt) {
    timeline->MarkerTrack->Markers = {MarkerAt(1, "pause"), MarkerAt(1, "same time"), MarkerAt(2, "later")};
    director.Play();
    // The pause holds the time at 1 although the run lasts 2 seconds. After resuming, the other
    // marker at 1 must still come, but the pause must not come again. Another 1.5 seconds lead to
    // 2.5, past the marker at 2.
    Run(2);
    director.Resume();
    Run(1.5);
    EXPECT_THAT(cutscene.TakeHeard(), ElementsAre("pause", "same time", "later"));
    // A jump onto it counts as reaching it anew.
    cutscene.Jump(1);
    // The pause holds again at once, so the marker that shares its time is not heard.
    Run(1);
    EXPECT_THAT(cutscene.TakeHeard(), ElementsAre("pause"));
}

TEST_F(DirectorTest, AJumpStartsWhatHasStoppedButResumingDoesNot) {
    director.Resume();
    EXPECT_FALSE(director.IsPlaying());
    cutscene.Jump(3);
    EXPECT_TRUE(director.IsPlaying());
    // From 3 this passes the end at 4, so the director has stopped again and Resume has nothing to
    // go on with.
    Run(2);
    director.Resume();
    EXPECT_FALSE(director.IsPlaying());
}

TEST_F(DirectorTest, SurvivesBeingDestroyedByItsMarker) {
    // The second marker lies at the same time, so the director is destroyed while one is still
    // waiting to be sent.
    timeline->MarkerTrack->Markers = {MarkerAt(1, "destroy"), MarkerAt(1, "later")};
    const Handle<Director> handle(director);
    director.Play();
    Run(2);
    // Only the handle may be asked here, since the fixture's references to the director and the
    // cutscene no longer lead to living objects.
    EXPECT_FALSE(handle);
}

TEST_F(DirectorTest, LoopsAndHoldsAsToldTo) {
    timeline->FixedDuration = 1;
    timeline->MarkerTrack->Markers = {MarkerAt(0, "start"), MarkerAt(0.5, "once", std::make_shared<OnceMarker>()),
                                      MarkerAt(1, "end")};
    director.AtEnd = TimelineEnd::Loop;
    director.Play();
    // Two whole rounds of 1 second and half of a third. The markers at 0 and 1 are heard in each
    // round that reaches them, but the OnceMarker at 0.5 only in the first.
    Run(2.5);
    EXPECT_EQ(0.5, director.Time());
    EXPECT_THAT(cutscene.TakeHeard(), ElementsAre("start", "once", "end", "start", "end", "start"));
    director.AtEnd = TimelineEnd::Hold;
    // The time goes from 0.5 to 1 and stays there. The director still counts as playing, unlike
    // one that stops at its end.
    Run(2);
    EXPECT_TRUE(director.IsPlaying());
    EXPECT_EQ(1, director.Time());
}

// Notes the weights and times of its clips.
struct Recorder : PlayableBehaviour {
    void ProcessFrame(Playable& playable, const FrameInfo&, Object* bound) override {
        if (!bound) return;
        // Reads exactly two inputs, so the track needs two clips. The values are static because
        // the graph owns the behaviour and the test has no way to it.
        weights = {playable.InputWeight(0), playable.InputWeight(1)};
        times = {playable.Input(0)->Time(), playable.Input(1)->Time()};
    }
    void OnDestroy(Playable&) override { weights.clear(); }
    static inline std::vector<float> weights;
    static inline std::vector<double> times;
};
struct RecorderTrack : Track {
    Playable& CreateMixer(PlayableGraph& graph, SceneObject&, int inputCount) override {
        return graph.Create<Recorder>(inputCount);
    }
};
// Writes its end when it was played to its end.
struct Finisher : PlayableBehaviour {
    void OnPause(Playable& playable, const FrameInfo& frame) override {
        // The playable still has the time of the last frame that showed it, which may lie just
        // before its end, so the current step is added. Pauses that come from an evaluation, such
        // as a jump, do not count.
        if (!frame.IsEvaluation && playable.Time() + static_cast<double>(frame.DeltaTime) >= playable.Duration) ++ends;
    }
    static inline int ends = 0;
};
struct FinisherAsset : PlayableAsset {
    Playable& CreatePlayable(PlayableGraph& graph, SceneObject&) const override { return graph.Create<Finisher>(0); }
};

TEST_F(DirectorTest, BlendsClipsOfCustomTracks) {
    const auto asset = std::make_shared<FinisherAsset>();
    // Given out of order on purpose. Sorted by their starts, input 0 is the clip from 1 to 2.5 and
    // input 1 the one from 2 to 4, with an overlap of 0.5.
    RecorderTrack& track = AddTrack<RecorderTrack>(&director.Owner(), {{.Start = 2, .Duration = 2, .Asset = asset},
                                                                       {.Start = 1, .Duration = 1.5, .Asset = asset}});
    Finisher::ends = 0;
    director.Play();
    // Play shows the first moment itself, before any frame has run. At 0 neither clip has begun.
    EXPECT_THAT(Recorder::weights, ElementsAre(0, 0));
    Run(2.25);
    // 2.25 is the middle of the overlap, so both weigh one half. The clips' own times are 2.25 - 1
    // = 1.25 and 2.25 - 2 = 0.25.
    EXPECT_THAT(Recorder::weights, ElementsAre(0.5f, 0.5f));
    EXPECT_THAT(Recorder::times, ElementsAre(1.25, 0.25));
    Run(0.5);
    EXPECT_THAT(Recorder::weights, ElementsAre(0, 1));
    // Only the clip that ended at 2.5 has finished. The jump below breaks off the other one at
    // 0.75 of its 2 seconds, which must not count as an end.
    EXPECT_EQ(1, Finisher::ends);
    cutscene.Jump(0);
    EXPECT_EQ(1, Finisher::ends);
    director.Stop();
    EXPECT_THAT(Recorder::weights, IsEmpty());

    // Evaluating a stopped director shows the track while it is not yet muted. The mute must hold
    // from the next Play on, which leaves no weights behind.
    director.Evaluate();
    track.IsMuted = true;
    director.Play();
    EXPECT_THAT(Recorder::weights, IsEmpty());
}

TEST_F(DirectorTest, ActivatesObjectsDuringTheirClips) {
    SceneObject& panel = SceneObject::Create("panel");
    ActivationTrack& track =
        AddTrack<ActivationTrack>(&panel, {{.Start = 1, .Duration = 1}, {.Start = 3, .Duration = 1}});
    const auto isActiveAt = [&](double time) {
        director.SetTime(time);
        director.Evaluate();
        return panel.IsActiveSelf();
    };
    EXPECT_FALSE(isActiveAt(0));
    EXPECT_TRUE(isActiveAt(1));
    // A clip's end does not belong to it: the one from 1 to 2 is over at 2. The exception is a
    // clip that lasts to the end of the timeline, which is still active at 4.
    EXPECT_FALSE(isActiveAt(2));
    EXPECT_TRUE(isActiveAt(4));
    director.Stop();
    EXPECT_TRUE(panel.IsActiveSelf());
    track.Afterwards = AfterActivation::Inactive;
    director.Play();
    // The last clip is active up to the end at 4, so it is the setting for afterwards that turns
    // the panel off.
    Run(4);
    EXPECT_FALSE(panel.IsActiveSelf());
}

TEST_F(DirectorTest, MovesAnObjectInsteadOfItsAnimator) {
    const auto lift = [](std::string name, float from, float to) {
        return std::make_shared<AnimationClip>(
            std::move(name), 1.0f,
            std::vector<ClipCurve>{{"", "Transform", "LocalPosition.y", Curve::Linear(0, from, 1, to)}});
    };
    auto controller = std::make_shared<AnimatorController>("Float");
    controller->Machine = std::make_shared<StateMachine>(
        StateMachine{.Layers = {{.States = {{.Name = "Float", .Clip = "Float", .Loops = true}}}}});
    // Holds the height at 7 all the time, so any other value must come from the timeline.
    controller->Clips = {lift("Float", 7, 7)};
    Animator& animator = SceneObject::Create<Animator>("box");
    animator.SetController(controller);
    AddTrack<AnimationTrack>(&animator,
                             {{.Start = 1, .Asset = std::make_shared<AnimationClipAsset>(lift("Lift", 1, 3))}});

    const auto height = [&] { return animator.GetTransform().LocalPosition().y; };
    Run(0.5);
    EXPECT_FLOAT_EQ(7, height());
    director.Play();
    Run(0.5);
    // The clip only begins at 1, but at 0.5 the track already shows its first moment, which is 1.
    // At 1.5 it is halfway from 1 to 3, which gives 2.
    EXPECT_FLOAT_EQ(1, height());
    Run(1);
    EXPECT_FLOAT_EQ(2, height());
    // A skip over the clip leaves the object where the clip brings it.
    cutscene.Jump(3);
    EXPECT_FLOAT_EQ(3, height());
    // Runs past the end at 4, after which the animator has the object to itself again.
    Run(2);
    EXPECT_FLOAT_EQ(7, height());
}

TEST_F(DirectorTest, ControlsOtherDirectorsAndCopies) {
    Director& inner = SceneObject::Create<Director>("inner");
    Cutscene& innerScene = inner.Owner().AddComponent<Cutscene>();
    // The times given here are replaced: the steps come to lie at 0.25 and 0.5, and the inner
    // timeline ends at 0.75.
    inner.SetTimeline(MakeDefaultTimeline({MarkerAt(0, "a"), MarkerAt(0, "b")}));
    AddTrack<ControlTrack>(&inner, {{.Start = 1, .Duration = 2, .Asset = std::make_shared<ControlClipAsset>()}});
    auto copying = std::make_shared<ControlClipAsset>();
    copying->Template = Templates::Create("spark");
    AddTrack<ControlTrack>(&director, {{.Start = 1, .Duration = 1, .Asset = copying}});
    const auto hasSpark = [&] { return director.GetTransform().Find("spark") != nullptr; };

    director.Play();
    // Both clips start at 1, so until then the inner object is kept inactive and no copy exists.
    Run(0.5);
    EXPECT_FALSE(inner.Owner().IsActiveSelf());
    EXPECT_FALSE(hasSpark());
    Run(1);
    EXPECT_TRUE(inner.IsPlaying());
    EXPECT_TRUE(hasSpark());
    director.Pause();
    EXPECT_EQ(PlayState::Paused, inner.State());
    director.Resume();
    // Now at 2.5: the copy's clip ended at 2, and the inner director has passed both of its
    // markers. Its own clip lasts until 3, and after that its object is inactive again.
    Run(1);
    EXPECT_THAT(innerScene.heard, ElementsAre("a", "b"));
    EXPECT_FALSE(hasSpark());
    Run(1);
    EXPECT_FALSE(inner.Owner().IsActiveSelf());
}

TEST_F(DirectorTest, SendsSignalsToTheObjectOfTheirTrack) {
    const auto read = Json::Read<std::shared_ptr<Timeline>>(R"({"name": "Signals", "tracks": [
        {"type": "GroupTrack", "name": "Group", "children": [
            {"type": "SignalTrack", "name": "Bell", "markers": [
                {"type": "SignalMarker", "time": 0.5, "signal": {"type": "SignalAsset", "name": "Ring"}}]}]},
        {"type": "ActivationTrack", "name": "Lamp", "clips": [{"start": 1, "duration": 2}]}]})");
    SignalReceiver& bell = SceneObject::Create<SignalReceiver>("bell");
    // The name must equal that of the signal in the text above, since reactions are found by name.
    bell.Reactions.push_back({"Ring", {}});
    int rings = 0;
    bell.FindReaction("Ring")->AddListener([&] { ++rings; });
    director.SetTimeline(read);
    // The group itself is not counted, only the track within it and the one beside it. The bell's
    // track comes first.
    ASSERT_EQ(2u, read->OutputTracks().size());
    director.SetBinding(*read->OutputTracks().front(), &bell);
    // No duration is given, so the lamp's clip decides: 1 + 2 = 3.
    EXPECT_EQ(3, director.Duration());
    director.Play();
    Run(1);
    EXPECT_EQ(1, rings);
    // The marker lies on a track that is bound to the bell, so the director's own object does not
    // hear it.
    EXPECT_THAT(cutscene.heard, IsEmpty());
}

TEST(TimelineForm, NamesWhatItDoesNotKnow) {
    // An unknown type, a missing type and an empty track must each fail, rather than leave a hole
    // in the timeline.
    for (const char* track : {R"({"type": "MagicTrack"})", R"({"name": "No type"})", "{}"}) {
        const std::string text = std::string(R"({"tracks": [)") + track + "]}";
        EXPECT_THROW(Json::Read<std::shared_ptr<Timeline>>(text), JsonException) << track;
    }
}

// However long the frames are, whoever waits for one step can act before the next.
TEST_F(DirectorTest, StandInsSendOneStepAFrame) {
    // The steps lie at 0.25, 0.5 and 0.75 and the end at 1, so a frame of 0.33 is longer than the
    // distance between two steps.
    director.SetTimeline(MakeDefaultTimeline({MarkerAt(0, "a"), MarkerAt(0, "b"), MarkerAt(0, "c")}));
    director.Play();
    std::vector<std::string> heard;
    for (int i = 0; i < 10; ++i) {
        FrameLoop::Run(0.33f);
        EXPECT_LE(cutscene.heard.size(), 1u);
        for (const std::string& name : cutscene.TakeHeard()) heard.push_back(name);
    }
    EXPECT_THAT(heard, ElementsAre("a", "b", "c"));
    EXPECT_FALSE(director.IsPlaying());
}

}
