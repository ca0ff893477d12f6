/*
 * Checks how tasks run, wait, fail, get cancelled and are joined, mostly by advancing frames by
 * hand with Frame() and comparing a log of what ran. Sources completed by hand resume their
 * waiters within the completing call, so those tests see the effect without a frame. The later
 * tests cover worker threads and flows whose object dies before they end.
 */
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tasks/Tests/TasksTest.h"

namespace Nimb::Engine {

TEST_F(TasksTest, RunAtOnceUpToTheFirstWait) {
    std::string log;
    // The log is a parameter and not a capture, since the lambda is gone after this statement
    // while the flow still needs the reference.
    const Task<> task = [](std::string& text) -> Task<> {
        text += "a";
        co_await NextFrame();
        text += "b";
        co_await Yield(FramePhase::LastPostLateUpdate);
        text += "c";
        co_await Yield(FramePhase::PreUpdate);
        text += "d";
    }(log);
    EXPECT_EQ("a", log);
    // One frame passes two waits: the late phase is still ahead when "b" is written, whereas
    // PreUpdate comes round again only in the next frame.
    Frame();
    EXPECT_EQ("abc", log);
    Frame();
    EXPECT_EQ("abcd", log);
    EXPECT_EQ(TaskStatus::Succeeded, task.Status());
}

TEST_F(TasksTest, ReleaseTheirLocalsBeforeOthersGoOn) {
    std::string log;
    CompletionSource<> gate;
    const Task<> inner = [](std::string& text, Task<> opened) -> Task<> {
        const Subscription scope([&text] { text += "released "; });
        co_await opened;
    }(log, gate.GetTask());
    Note(log, "first ", inner);
    Note(log, "second ", inner);
    // Resumes the inner flow within this call. Its task completes only after its locals are gone,
    // and then the two waiters go on in the order in which they came.
    gate.SetResult();
    EXPECT_EQ("released first second ", log);
}

TEST_F(TasksTest, HandOnResultsAndFailures) {
    CompletionSource<std::unique_ptr<int>> source;
    source.SetResult(std::make_unique<int>(5));
    // A unique_ptr cannot be copied, so GetResult moves it out of the task and can deliver it only
    // once.
    EXPECT_EQ(5, *source.GetTask().GetResult());
    EXPECT_FALSE(source.TrySetCancelled());
    EXPECT_THROW(source.SetCancelled(), InvalidOperationException);

    const auto failing = []() -> Task<int> {
        co_await NextFrame();
        throw FormatException("no");
    };
    // The await rethrows the inner failure, which this flow does not catch, so it becomes the
    // outer task's own error with its type intact.
    const Task<> outer = [](Task<int> task) -> Task<> { co_await task; }(failing());
    Frame();
    EXPECT_EQ(TaskStatus::Faulted, outer.Status());
    EXPECT_THROW(outer.GetResult(), FormatException);
}

TEST_F(TasksTest, LogFailuresThatNobodyLooksAtButNoCancellations) {
    const auto end = [](std::exception_ptr error) -> Task<> {
        co_await NextFrame();
        std::rethrow_exception(error);
    };
    // Both tasks are dropped at once, so their states go when the flows end. The log is compared
    // as a whole, which shows that the cancelled one added nothing.
    end(std::make_exception_ptr(OperationCancelledException()));
    end(std::make_exception_ptr(FormatException("lost")));
    Frame();
    EXPECT_EQ("FormatException: lost", _log);
}

struct Guest : Object {
    explicit Guest(std::string& text) : log(text) {}
    ~Guest() override { log += "deleted "; }
    Task<> StayAsync() {
        co_await NextFrame();
        // Touches members after the owner may have let go of the guest. That works because the
        // flow holds the object's memory until it ends.
        log += IsAlive() ? "alive " : "dead ";
    }
    std::string& log;
};

TEST_F(TasksTest, KeepTheShellOfTheObjectTheyStartedOn) {
    std::string log;
    auto guest = MakeOwned<Guest>(log);
    guest->StayAsync();
    // The guest is dead from here on, but its destructor waits for the flow, so "deleted " comes
    // after "dead ".
    guest.reset();
    EXPECT_EQ("", log);
    Frame();
    EXPECT_EQ("dead deleted ", log);
}

TEST_F(TasksTest, AreDroppedWithAllTheyHoldAtTheEnd) {
    std::string log;
    auto guest = MakeOwned<Guest>(log);
    const Task<> stay = guest->StayAsync();
    Note(log, "never ", stay);
    guest.reset();
    // Destroys both waiting flows without resuming them: neither "dead " nor "never " is logged,
    // and the guest is deleted as its last holder goes.
    FrameTasks::Shutdown();
    EXPECT_EQ("deleted ", log);
    EXPECT_EQ(0u, Flow::Count());
}

TEST_F(TasksTest, DelaysFollowTheirClock) {
    // At half speed 0.2 scaled seconds take 0.4 unscaled ones, so the scaled delay needs twice as
    // long as the other. A delay of 0 still waits for the next frame.
    Time::SetScale(0.5f);
    const Task<> scaled = Delay(0.2);
    const Task<> unscaled = Delay(0.2, DelayClock::Unscaled);
    const Task<> none = Delay(0);
    EXPECT_FALSE(none.IsCompleted());
    Frame();
    EXPECT_TRUE(none.IsCompleted());
    Frame();
    Frame();
    EXPECT_TRUE(unscaled.IsCompleted());
    EXPECT_FALSE(scaled.IsCompleted());
    Frame();
    Frame();
    EXPECT_TRUE(scaled.IsCompleted());
    // The scale belongs to the whole process and would carry over into the tests that follow.
    Time::SetScale(1);
}

TEST_F(TasksTest, CancelledWaitsEndAtTheirNextLook) {
    CancellationSource source;
    const Task<> wait = WaitUntil([] { return false; }, source.Token());
    CancellationSource linked({source.Token()});
    int calls = 0;
    auto kept = linked.Token().Register([&] { ++calls; });
    // Disposed at once, so its 10 must never be added. A count of 1 shows that only the first
    // callback ran, and just once although the source is cancelled twice.
    linked.Token().Register([&] { calls += 10; }).Dispose();
    source.CancelAndDispose();
    source.Cancel();
    EXPECT_EQ(1, calls);
    // The wait looks at its token only when a frame polls it, unlike the callbacks, which ran
    // within the cancelling call.
    EXPECT_FALSE(wait.IsCompleted());
    Frame();
    EXPECT_EQ(TaskStatus::Cancelled, wait.Status());
    EXPECT_THROW(linked.Token().ThrowIfRequested(), OperationCancelledException);
}

TEST_F(TasksTest, JoinSeveral) {
    CompletionSource<int> first;
    CompletionSource<int> second;
    const auto all = WhenAll(std::vector{first.GetTask(), second.GetTask()});
    const auto any = WhenAny({WaitForEnd(first.GetTask()), WaitForEnd(second.GetTask())});
    second.SetResult(2);
    // The result is the index of the task that ended first, here 1 for the second.
    EXPECT_EQ(1u, any.GetResult());
    EXPECT_FALSE(all.IsCompleted());
    first.SetResult(1);
    // Results keep the order of the tasks, not the order in which they were completed.
    EXPECT_EQ((std::vector{1, 2}), all.GetResult());

    CompletionSource<> pending;
    // Fails at once although the other task never completes.
    const Task<> failed = WhenAll(pending.GetTask(), Task<>::FromError(std::make_exception_ptr(FormatException("x"))));
    EXPECT_THROW(failed.GetResult(), FormatException);
}

TEST_F(TasksTest, WorkersHandBackToTheMainThread) {
    const auto main = std::this_thread::get_id();
    const auto worker = RunOnWorker([] { return std::this_thread::get_id(); });
    // Begun on the main thread, it waits for the worker's task and reports the thread on which it
    // goes on, which has to be the main one again.
    const auto back = [](Task<std::thread::id> task) -> Task<std::thread::id> {
        co_await task;
        co_return std::this_thread::get_id();
    }(worker);
    RunUntilCompleted(back);
    EXPECT_NE(main, worker.GetResult());
    EXPECT_EQ(main, back.GetResult());
    const auto doubled = RunOnWorker([value = std::string("a")] { return value + value; });
    RunUntilCompleted(doubled);
    EXPECT_EQ("aa", doubled.GetResult());
    // The exception is thrown on the worker and comes out of GetResult here.
    const Task<> failing = RunOnWorker(std::function<void()>([] { throw IoException("full"); }));
    RunUntilCompleted(failing);
    EXPECT_THROW(failing.GetResult(), IoException);
}

namespace {

struct Panel : Object {
    Task<int> CloseAsync(Task<int> animation) {
        // If the panel died during the wait, this throws and the lines below do not run, so they
        // may use its members.
        const int frames = co_await IfAlive(*this, animation);
        co_await IfAlive(*this, NextFrame());
        closed = true;
        co_return frames;
    }
    bool closed = false;
};

}

TEST_F(TasksTest, MayEndWithTheirObject) {
    auto panel = MakeOwned<Panel>();
    CompletionSource<int> animation;
    // Its animation is completed already, so it passes the first await without a stop and needs
    // one frame for the second.
    const Task<int> first = panel->CloseAsync(Task<int>::FromResult(3));
    const Task<int> second = panel->CloseAsync(animation.GetTask());
    Frame();
    EXPECT_EQ(3, first.GetResult());
    EXPECT_TRUE(std::exchange(panel->closed, false));
    panel.reset();
    // Wakes the second flow within this call. It finds its panel dead, so the 4 is never returned
    // and the task ends as cancelled without another frame.
    animation.SetResult(4);
    EXPECT_EQ(TaskStatus::Cancelled, second.Status());
}

}
