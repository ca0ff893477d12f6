/*
 * Exercises the waiting helpers for tasks, particles, tweens, animators and timelines by stepping
 * frames by hand. A test starts a wait, moves the world with Frame() and then checks when the task
 * ended, in what state, and what was logged. Most helpers look again only once a frame, so a
 * change made by a test often needs one more Frame() before the task shows it. The fixture's
 * static helpers and its cancellation source are shared with the derived timeline fixture.
 */
#include "Base/Scenes/Animators.h"
#include "Base/Scenes/Containers.h"
#include "Base/Scenes/Directors.h"
#include "Base/Scenes/Particles.h"
#include "Base/Scenes/Tasks.h"
#include "Base/Scenes/Tests/SceneTest.h"
#include "Base/Scenes/Tweens.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/Signals.h"
#include "Engine/Timelines/Timeline.h"

namespace Nimb::Base {

class Waits : public SceneTest {
protected:
    // Steps frames until the task ends and returns how many that took: 0 for a task that had ended
    // already, 50 for one that never does. The limit turns a hanging wait into a failed count
    // instead of an endless test.
    static int FramesUntilEnd(const Task<>& task) {
        int frames = 0;
        for (; !task.IsCompleted() && frames < 50; ++frames) Frame();
        return frames;
    }
    // Emission and looping are off, so the only particles are those emitted here. Both values of
    // the lifetime are the same, which makes the whole group die together.
    static ParticleSystem& AddParticles(int count, float lifetime) {
        auto& particles = SceneObject::Create<ParticleSystem>("particles");
        particles.EmissionRate = 0;
        particles.IsLooping = false;
        particles.StartLifetime = {lifetime, lifetime};
        particles.Emit(count);
        return particles;
    }
    static std::exception_ptr Broken() { return std::make_exception_ptr(InvalidOperationException("broken")); }

    // The test framework builds a new fixture for each test, so a source cancelled in one test is
    // fresh in the next.
    CancellationSource cancellation;
};

TEST_F(Waits, TasksOneAfterTheOther) {
    std::vector<CompletionSource<>> sources(2);
    int started = 0;
    // The view is lazy: the lambda runs when an element is read, so started tells how far the
    // sequence has come. Index 0 has failed from the outset, 1 and 2 wait for sources[0] and
    // sources[1].
    auto tasks = std::views::transform(std::views::iota(0, 3), [&](int i) {
        ++started;
        return i == 0 ? Task<>::FromError(Broken()) : sources[static_cast<std::size_t>(i - 1)].GetTask();
    });
    const Task<> all = SequentiallyAsync(tasks);
    // The failed first task does not stop the row; the second one is read and holds it up.
    EXPECT_EQ(2, started);
    sources[0].SetResult();
    // No frame lies between, so the next task is started from within SetResult.
    EXPECT_EQ(3, started);
    sources[1].SetException(Broken());
    EXPECT_THROW(all.GetResult(), InvalidOperationException);
    EXPECT_TRUE(SequentiallyAsync(std::vector<Task<>>()).IsCompleted());
}

TEST_F(Waits, LogFailuresOnce) {
    WithExceptionLogger(Task<>::FromError(Broken()));
    EXPECT_EQ("InvalidOperationException: broken\n", TakeLog());
    CompletionSource<> untyped;
    const Task<> quiet = WithExceptionLogger(untyped.GetTask());
    untyped.SetCancelled();
    // Cancelling an untyped task passes through without a log, while the typed one further down
    // does leave one.
    EXPECT_EQ(TaskStatus::Cancelled, quiet.Status());
    EXPECT_EQ("", TakeLog());
    CompletionSource<int> typed;
    const Task<int> loud = WithExceptionLogger(typed.GetTask());
    // A pending task has no result yet, which is no error; a cancelled one throws instead.
    EXPECT_FALSE(TryGetResult(loud));
    typed.SetCancelled();
    EXPECT_EQ(TaskStatus::Cancelled, loud.Status());
    EXPECT_NE("", TakeLog());
    EXPECT_THROW(TryGetResult(loud), OperationCancelledException);
    EXPECT_EQ(5, TryGetResult(WithExceptionLogger(Task<int>::FromResult(5))));
}

TEST_F(Waits, EndWithTheirSceneObject) {
    RegisterRaiseCancelAndDisposeOnDestroy(cancellation, Add("awake"));
    Destroy(static_cast<EngineObject*>(objects["awake"]));
    Frame();
    EXPECT_TRUE(cancellation.IsRequested());
    // One that never awoke ends its waits as well.
    const CancellationSource other;
    // Only the parent differs from the way the first object was added.
    RegisterRaiseCancelAndDisposeOnDestroy(other, Add("asleep", &backstage.GetTransform()));
    DestroyImmediate(static_cast<EngineObject*>(objects["asleep"]));
    Frame();
    EXPECT_TRUE(other.IsRequested());
}

TEST_F(Waits, ForParticlesToDie) {
    ParticleSystem& particles = AddParticles(3, 0.45f);
    const auto [first, last] = FirstDieLastDie(particles);
    // The expected 5 frames for 0.45 seconds fit steps of a tenth of a second: at 0.4 the
    // particles still live, at 0.5 they are gone.
    EXPECT_EQ(5, FramesUntilEnd(WhenAll(first, last)));
    // Without a look for the first ones, none are the end.
    EXPECT_EQ(1, FramesUntilEnd(WaitUntilParticleCount0Async(particles)));
    EXPECT_EQ("", TakeLog());
    // With no particle left to die, the wait ends at once and says so in the log rather than
    // hanging.
    EXPECT_TRUE(WaitForAnyParticleDieAsync(particles).IsCompleted());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("아무런 파티클이 없습니다"));
}

TEST_F(Waits, ForParticlesThatAreDestroyed) {
    // A lifetime of 100 seconds rules out that the particles die of age, so only the destruction
    // can end the wait.
    ParticleSystem& particles = AddParticles(3, 100);
    const Task<> unstarted = WaitForAnyParticleDieAsync(AddParticles(0, 1));
    const Task<> all = WaitUntilParticleCount0Async(particles);
    Frame();
    DestroyImmediate(&particles.Owner());
    EXPECT_EQ(1, FramesUntilEnd(all));
}

TEST_F(Waits, ForParticlesEndWithTheirScene) {
    // The task is dropped on purpose: what counts is that a wait cut off by the unloading of its
    // scene logs nothing.
    WaitForAnyParticleDieAsync(AddParticles(3, 1));
    Scenes::Unload();
    Frame();
    EXPECT_EQ("", TakeLog());
}

TEST_F(Waits, ForTweens) {
    float value = 0;
    const auto tween = [&] {
        value = 0;
        return TweenValue<float>([&] { return value; }, [&](float now) { value = now; }, 1, 0.45f);
    };
    // Tweens move behind the flows of a frame.
    EXPECT_EQ(6, FramesUntilEnd(WaitAsync(tween())));
    // Without auto-kill the tween outlives its end, so that it can be played back and waited for
    // again.
    Tween kept = tween().SetAutoKill(false);
    EXPECT_EQ(6, FramesUntilEnd(PlayForwardAsync(kept)));
    EXPECT_EQ(6, FramesUntilEnd(PlayBackwardsAsync(kept)));
    EXPECT_EQ(0, value);
    EXPECT_TRUE(WaitAsync(kept).IsCompleted());
    // The tween stands still but is not killed, so this wait goes on where WaitAsync has just
    // ended.
    const Task<> killed = WaitAndKillAsync(kept, cancellation.Token());
    Frame();
    EXPECT_FALSE(killed.IsCompleted());
    cancellation.Cancel();
    Frame();
    EXPECT_EQ(TaskStatus::Cancelled, killed.Status());
    EXPECT_FALSE(kept.IsActive());

    Tween running = tween();
    // The token is cancelled already, so the first look kills the tween and no frame is needed.
    // The value therefore never leaves 0.
    EXPECT_EQ(TaskStatus::Cancelled, PlayForwardAsync(running, cancellation.Token()).Status());
    EXPECT_FALSE(running.IsActive());
    EXPECT_EQ(0, value);
}

TEST_F(Waits, ForAnimations) {
    auto& animator = SceneObject::Create<Animator>("animator");
    animator.SetController(MakeDefaultController({{"Open"}, {"Close"}}));
    // Puts the animator into Open without a frame, which the two checks below rely on.
    SetAnimatorStateImmediate(animator, "Open", {.ResetAllTrigger = true, .Evaluate = true, .WriteDefaultValue = true});
    EXPECT_TRUE(WaitUntilAnimationStateAsync(animator, "Open").IsCompleted());
    EXPECT_TRUE(WaitWhileAnimationStateAsync(animator, "Close").IsCompleted());
    const Task<> closed = WaitUntilAnimationStateAsync(animator, "Close");
    const Task<> open = WaitUntilFinishAnimationAsync(animator, "Open");
    EXPECT_FALSE(open.IsCompleted());
    // One switch ends both waits, the one for Close to come and the one for Open to finish.
    animator.Play("Close");
    Frame();
    EXPECT_TRUE(closed.IsCompleted());
    EXPECT_TRUE(open.IsCompleted());
    const Task<> finished = WaitUntilFinishAnimationAsync(animator);
    EXPECT_FALSE(finished.IsCompleted());
    // An animator that is switched off would never finish, so its wait has to end as well.
    animator.Owner().SetActive(false);
    Frame();
    EXPECT_TRUE(finished.IsCompleted());
}

class Timelines : public Waits {
protected:
    Timelines() {
        timeline.FixedDuration = 0.45;
        // Two tracks share a name, which lets a test see that a search changes the first one only.
        timeline.RootTracks = {std::make_shared<SignalTrack>("Signals"), std::make_shared<SignalTrack>("Signals")};
        director.SetTimeline(&timeline);
    }
    Timeline timeline;
    Director& director = SceneObject::Create<Director>("cutscene");
};

TEST_F(Timelines, AreWaitedFor) {
    EXPECT_TRUE(UntilStopAsync(director).IsCompleted());
    const Task<> played = PlayAsync(director);
    EXPECT_EQ("", TakeLog());
    const Task<> paused = UntilPauseAsync(director);
    Frame();
    // Playing a director that plays already logs a message with its name.
    PlayAsync(director);
    EXPECT_THAT(TakeLog(), testing::HasSubstr("cutscene"));
    director.Pause();
    EXPECT_EQ(1, FramesUntilEnd(paused));
    EXPECT_TRUE(UntilPauseAsync(director).IsCompleted());
    // A pause is no stop, so the task from PlayAsync is still waiting.
    EXPECT_FALSE(played.IsCompleted());
    // Replaying logs no complaint, unlike the second PlayAsync, and it ends the wait of the
    // earlier run.
    const Task<> replayed = ReplayAsync(director, cancellation.Token());
    EXPECT_EQ("", TakeLog());
    Frame();
    EXPECT_TRUE(played.IsCompleted());
    cancellation.Cancel();
    Frame();
    EXPECT_EQ(TaskStatus::Cancelled, replayed.Status());
    // Ended and cancelled waits must leave no listener behind on the director.
    EXPECT_FALSE(director.OnStopped.HasListeners());
}

TEST_F(Timelines, AreChangedByTheNamesOfTheirTracks) {
    SearchTrackAndBind(director, "Signals", &backstage);
    SearchTrackAndMute(director, "Signals", true);
    EXPECT_EQ(&backstage, director.GetBinding(*timeline.RootTracks[0]));
    EXPECT_TRUE(timeline.RootTracks[0]->IsMuted);
    EXPECT_FALSE(timeline.RootTracks[1]->IsMuted);
    // Names are compared with their case, and one that is not found throws.
    EXPECT_THROW(SearchTrackAndMute(director, "signals", true), InvalidOperationException);

    auto& receiver = SceneObject::Create<SignalReceiver>("receiver");
    receiver.Reactions.push_back({"Landed", {}});
    int heard = 0;
    SearchSignalAssetAndAddReaction(receiver, "Landed", [&] { ++heard; });
    receiver.FindReaction("Landed")->Invoke();
    EXPECT_EQ(1, heard);
    EXPECT_THROW(SearchSignalAssetAndAddReaction(receiver, "Left", nullptr), InvalidOperationException);
}

}
