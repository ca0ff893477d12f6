/*
 * Plays cutscene timelines frame by frame and checks what their markers and tracks do to the
 * objects bound to them. The fixture owns an empty timeline that a director already holds. A test
 * fills it with markers or clips, calls Play, moves the time on with Run and then looks at the
 * director, the receiver or the bound component. The last test takes another path: it has a
 * default screen built and lets the entrance timeline of that screen run.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/DefaultScreens/ScreenBuilder.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/Json.h"
#include "Engine/Timelines/AnimationTrack.h"
#include "World/Cutscenes/CutsceneControls.h"
#include "World/Cutscenes/CutsceneReceiver.h"
#include "World/Cutscenes/SkippableTimeline.h"
#include "World/Cutscenes/Tracks/CameraArmTrack.h"
#include "World/Cutscenes/Tracks/CurveTracks.h"
#include "World/Cutscenes/Tracks/PipoAnimationTrack.h"
#include "World/Cutscenes/Tracks/StateTracks.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

using testing::ElementsAre;

class Cutscenes : public testing::Test {
protected:
    Cutscenes() {
        // Tests add tracks and markers after the timeline is handed over here, but before they
        // call Play.
        timeline->MarkerTrack = std::make_shared<SignalTrack>("Markers");
        // Longer than any test plays this timeline, so its own end never explains a result.
        timeline->FixedDuration = 8;
        director.SetTimeline(timeline);
    }
    // The frame loop is reached through static calls and is thus shared by all tests, so each one
    // shuts it down.
    void TearDown() override { FrameLoop::Shutdown(); }

    static void Run(double seconds) {
        // One frame is an eighth of a second, which binary fractions hold exactly, so times add up
        // without rounding. Run(1.5) makes 12 frames. Seconds that are no multiple of 0.125 are
        // rounded to the nearest frame.
        for (int i = 0; i < std::lround(seconds * 8); ++i) FrameLoop::Run(0.125f);
    }
    template <class T>
    T& AddMarker(double time) {
        // The marker track keeps the marker alive, so the returned reference outlives this local
        // pointer. Time is set before the marker goes in, and the caller fills in the rest.
        auto marker = std::make_shared<T>();
        marker->Time = time;
        timeline->MarkerTrack->Markers.push_back(marker);
        return *marker;
    }
    void AddSignal(double time, std::shared_ptr<SignalAsset> signal) { AddMarker<SignalMarker>(time).Signal = signal; }
    std::shared_ptr<LabelMarkerAsset> AddLabel(double time) {
        auto label = std::make_shared<LabelMarkerAsset>();
        AddMarker<LabelMarker>(time).Label = label;
        return label;
    }
    // Each call makes a track of its own for the one clip and binds it by the track object, so it
    // does not matter that all are named "Track". The clip is returned so that a test can set its
    // values before Play.
    template <class T, class Clip>
    std::shared_ptr<Clip> AddClip(Object& bound, double start, double duration) {
        auto track = std::make_shared<T>("Track");
        auto clip = std::make_shared<Clip>();
        track->Clips.push_back({.Start = start, .Duration = duration, .Asset = clip});
        timeline->RootTracks.push_back(track);
        director.SetBinding(*track, &bound);
        return clip;
    }

    std::shared_ptr<Timeline> timeline = std::make_shared<Timeline>("Intro");
    Director& director = SceneObject::Create<Director>("cutscene");
    CutsceneReceiver& receiver = director.Owner().AddComponent<CutsceneReceiver>();
};

TEST_F(Cutscenes, MarkersLeadThroughThem) {
    // The markers go in out of time order, at 6, 4, 1, 5 and 7 seconds.
    const auto late = AddLabel(6);
    const auto early = AddLabel(4);
    auto& jump = AddMarker<ConditionJumpMarker>(1);
    // Conditions are asked in order until one holds. "a__b" is split at the underscores into "a",
    // "" and "b" and is refused, "grade_3" is accepted and leads to the label at 4, and the third
    // is not asked, which is why only two calls are recorded.
    jump.Conditions = {{late, "a__b"}, {early, "grade_3"}, {late, "grade_3"}};
    AddMarker<PauseMarker>(5);
    AddMarker<ConditionStopMarker>(7).Arg = "stop";
    std::vector<std::vector<std::string>> asked;
    receiver.SetConditionPredicate([&](const std::vector<std::string>& arguments) {
        asked.push_back(arguments);
        return arguments.front() != "a";
    });
    director.Play();
    Run(1.5);
    EXPECT_THAT(asked, ElementsAre(ElementsAre("a", "", "b"), ElementsAre("grade", "3")));
    // Only the jump can explain this, as 1.5 seconds of plain playing would end at 1.5.
    EXPECT_GE(director.Time(), 4);
    Run(2);
    EXPECT_EQ(PlayState::Paused, director.State());
    // The marker at 5 holds the time there, though the two seconds run would have led past it.
    EXPECT_EQ(5, director.Time());
    receiver.Jump(*late);
    // From 6 this reaches at most 7.5, short of the timeline's 8 seconds, so it is the condition
    // marker at 7 that stops the director. Its argument "stop" passes the predicate.
    Run(1.5);
    EXPECT_EQ(PlayState::Stopped, director.State());
    // This label belongs to no marker of the timeline.
    EXPECT_THROW(receiver.Jump(LabelMarkerAsset()), KeyNotFoundException);
}

TEST_F(Cutscenes, PhasesAndStatesReachThoseWhoWait) {
    PhaseModel phases;
    Container container;
    container.BindSingle(phases);
    auto& phaseReceiver = director.Owner().AddComponent<PhaseSignalReceiver>();
    // The receiver was added by hand, so the container must give it the phase model before the
    // first signal arrives.
    phaseReceiver.Class().Inject(phaseReceiver, container);
    AddSignal(1, std::make_shared<PhaseSignalAsset>(PhaseType::LoadNext));
    AddSignal(2, std::make_shared<StateSignalAsset>(StateType::Skippable));
    std::vector<StateType> states;
    const Subscription hearing = receiver.OnStateMarker.Subscribe([&](StateType state) { states.push_back(state); });
    director.Play();
    // Passes the signal at 1 second but not yet the one at 2.
    Run(1.25);
    EXPECT_TRUE(phases.LoadNext.IsCompleted());
    EXPECT_FALSE(phases.Close.IsCompleted());
    Run(1);
    EXPECT_THAT(states, ElementsAre(StateType::Skippable));
}

TEST_F(Cutscenes, TheCameraMovesInWhatItMayMove) {
    auto& arm = SceneObject::Create<CameraArmControlBehaviour>("arm");
    // These values are the rest state that SetCamera records below and that the camera returns to.
    const auto camera = std::make_shared<VirtualCamera>(CameraState{.ElbowTilt = 40, .FieldOfView = 30});
    arm.SetCamera(camera);
    // The clip changes the tilt as well, but the arm lets only the field of view through, so the
    // tilt stays at 40.
    arm.DirtyFlag = CameraStateFlag::FieldOfView;
    const auto clip = AddClip<CameraArmControlTrack, CameraArmControlClip>(arm, 0, 4);
    clip->Template.CameraChange = Json::Read<CameraChange>(R"({"FieldOfView": 10, "ElbowTilt": 90})");
    EXPECT_EQ(CameraStateFlag::FieldOfView | CameraStateFlag::ElbowTilt, clip->Template.CameraChange.DirtyFlag);
    // The clip lasts 4 seconds, so its weight falls from 1 at 2 seconds to 0 at 4.
    timeline->RootTracks.front()->Clips.front().EaseOut = 2;
    director.Play();
    Run(1);
    EXPECT_FLOAT_EQ(10, camera->State.FieldOfView);
    EXPECT_FLOAT_EQ(40, camera->State.ElbowTilt);
    Run(2);
    // Halfway through the ease the weight is about 0.5, which gives 0.5 * 10 + 0.5 * 30 = 20. The
    // tolerance leaves room for a frame more or less.
    EXPECT_NEAR(20, camera->State.FieldOfView, 2);
    Run(2);
    EXPECT_FLOAT_EQ(30, camera->State.FieldOfView);
}

TEST_F(Cutscenes, GaugesReachTheirEnd) {
    struct Gauge : Component, IRatioTarget {
        void Apply(float ratio) override { Ratio = ratio; }
        // Lies outside the range of ratios, so a gauge that was never reached can be told from one
        // at 0.
        float Ratio = -1;
    };
    auto& gauge = SceneObject::Create<Gauge>("gauge");
    // The end falls between the frames at 1 and 1.125 seconds. The last frame inside the clip
    // gives only 1 / 1.05, about 0.95, so the full 1 has to come from
    // RatioControlPlayable::OnPause.
    AddClip<UIFillAmountControlTrack, RatioControlClip>(gauge, 0, 1.05);
    director.Play();
    Run(0.5);
    EXPECT_GT(gauge.Ratio, 0.2f);
    EXPECT_LT(gauge.Ratio, 0.8f);
    Run(1);
    EXPECT_EQ(1, gauge.Ratio);
}

TEST_F(Cutscenes, PiposRestBetweenTheirAnimations) {
    struct Effects : Component, IPipoAnimationEffects {
        void SetIgnoreDestroyVfxAllFromAnimationEvent(bool ignore) override { AreKept = ignore; }
        bool AreKept = false;
    };
    // Makes a clip of one second that moves the height in a straight line. With equal ends, as for
    // the reset asset, it holds one height.
    const auto moveTo = [](float from, float to) {
        return std::make_shared<AnimationClipAsset>(std::make_shared<AnimationClip>(
            "Move", 1.0f, std::vector<ClipCurve>{{"", "Transform", "LocalPosition.y", Curve::Linear(0, from, 1, to)}}));
    };
    auto& pipo = SceneObject::Create<PipoBaseSkeleton>("Pipo");
    const auto& effects = pipo.Owner().AddComponent<Effects>();
    const auto track = std::make_shared<PipoAnimationTrack>("Pipo");
    track->ResetAsset = moveTo(-1, -1);
    // The later clip stands first, so the result must not depend on the order of the list.
    track->Clips = {{.Start = 2, .Asset = moveTo(20, 21)}, {.Start = 0, .Asset = moveTo(10, 11)}};
    timeline->RootTracks = {track};
    director.SetBinding(*track, &pipo);
    const auto height = [&] { return pipo.GetTransform().LocalPosition().y; };
    director.Play();
    Run(0.5);
    EXPECT_NEAR(10.5f, height(), 0.2f);
    EXPECT_TRUE(effects.AreKept);
    Run(1);
    // At 1.5 seconds the first clip is over and the second has not begun, so the reset asset
    // shows.
    EXPECT_FLOAT_EQ(-1, height());
    Run(1);
    EXPECT_NEAR(20.5f, height(), 0.2f);
    Run(1);
    EXPECT_FLOAT_EQ(-1, height());
    director.Pause();
    EXPECT_FALSE(effects.AreKept);
}

TEST_F(Cutscenes, TracksAreMutedAndBoundByTheirNames) {
    const auto group = std::make_shared<GroupTrack>("LowGroup");
    group->Children = {std::make_shared<SignalTrack>("Top_Fx"), std::make_shared<SignalTrack>("LowSound"),
                       std::make_shared<SignalTrack>("Animation Track (1)")};
    timeline->RootTracks = {group};
    auto binder = DirectorBinder::Build(director);
    // The track is found by its name although it lies inside a group.
    binder.Bind("Top_Fx", &receiver);
    EXPECT_EQ(&receiver, director.GetBinding(*group->Children[0]));
    // A track with this name is in the group too, yet the binder does not offer it.
    EXPECT_THROW(binder.Bind("Animation Track (1)", &receiver), KeyNotFoundException);
}

namespace {

// Its lists say when they begin to appear.
struct UIEntrance : Component {
    Handle<SkippableTimelineDirectorStateBehaviour> State;
    bool HasBegun = false;
    void StartSpawnCells() { HasBegun = true; }
    static void Describe(ComponentRecord<UIEntrance>& record) {
        using Self = UIEntrance;
        // The note on the field names the operation that the built entrance timeline is to call by
        // signal.
        record.Field("_directorStateBehaviour", &Self::State).With(Signals({"StartSpawnCells"}));
        record.Operations<&Self::StartSpawnCells>();
    }
};

}

TEST_F(Cutscenes, EntrancesOfDefaultScreensEndAndCanBeSkipped) {
    const ScreenEntry entry{"UIEntrance", ScreenKind::Part, &ComponentClass::Of<UIEntrance>(), {}};
    const BuiltScreen built = BuildScreen(entry, nullptr);
    // The screen is built once, and each round plays a fresh instance, so a skip in one round
    // cannot affect the other.
    for (const bool isSkipped : {false, true}) {
        const auto& screen = *Templates::Instantiate(built.Root).GetComponent<UIEntrance>();
        EXPECT_FALSE(screen.State->IsSkippable() || screen.State->IsFinished());
        Run(0.625);
        EXPECT_TRUE(screen.HasBegun);
        EXPECT_TRUE(screen.State->IsSkippable());
        if (isSkipped) screen.State->Skip();
        // A skipped entrance stops being skippable at once, even before its timeline has moved on.
        EXPECT_NE(isSkipped, screen.State->IsSkippable());
        // The skipped round gets 3 frames instead of 5, so it must end sooner than the one that
        // plays on.
        Run(isSkipped ? 0.375 : 0.625);
        EXPECT_TRUE(screen.State->IsFinished());
    }
    DestroyImmediate(&built.Root);
}

}
