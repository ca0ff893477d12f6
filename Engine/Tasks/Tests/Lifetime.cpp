/*
 * Checks which flows a Lifetime ends, and when. Hosts are given a lifetime and start flows that
 * wait for an event, and each flow writes to a shared log when it is woken and when its locals go.
 * The order of words in the log therefore tells whether a flow was resumed or destroyed while it
 * waited.
 */
#include "Engine/Tasks/Tests/TasksTest.h"

namespace Nimb::Engine {

class LifetimeTest : public TasksTest {
protected:
    // As a service of a scene.
    struct Host : Object {
        explicit Host(std::string& text) : log(text) {}
        Task<> WaitFor(Task<> event) {
            // Writes when the flow's locals go, whether it ran to its end or was destroyed at the
            // await; only the first case also logs "woken ".
            const Subscription release([this] { log += "released "; });
            co_await event;
            log += "woken ";
        }
        // Runs the function inside a flow of the host, so that flows begun there without an object
        // have this one as their starter. It then waits for a task that nobody completes.
        Task<> Call(std::function<void()> start) {
            start();
            co_await CompletionSource<>().GetTask();
        }
        std::string& log;
    };
    // Has no object among its parameters, so its lifetime comes from the flow that starts it, if
    // there is one.
    static Task<> Visit(std::string& text, Task<> event) {
        const Subscription release([&text] { text += "left "; });
        co_await event;
        text += "woken ";
    }

    std::string log;
    std::shared_ptr<Lifetime> lifetime = std::make_shared<Lifetime>(nullptr);
    // Uses the log and the lifetime, so it has to be declared after both.
    Owned<Host> host = [this] {
        auto made = MakeOwned<Host>(log);
        made->SetLifetime(lifetime);
        return made;
    }();
    CompletionSource<> event;
};

TEST_F(LifetimeTest, EndsFlowsBeforeWhatTheyWaitFor) {
    const Task<> waiting = host->WaitFor(event.GetTask());
    const Task<> guest = Visit(log, waiting);
    lifetime->End();
    EXPECT_EQ("released ", std::exchange(log, ""));
    // The waiting flow is destroyed by now, so its wakening finds nothing to resume.
    event.SetResult();
    EXPECT_EQ("", log);
    // Whoever lasts longer hears of it when the end is over.
    EXPECT_FALSE(guest.IsCompleted());
    // The guest was begun outside of any flow and outlasts the lifetime. The cancellation is
    // thrown at its await, which is why "left " appears without "woken ".
    Frame();
    EXPECT_EQ("left ", log);
    EXPECT_EQ(TaskStatus::Cancelled, guest.Status());
}

// As a download does that goes with the flow which waits for it.
TEST_F(LifetimeTest, EndsFlowsOnceWhoseLocalsWakeThem) {
    struct Download {
        // Completes the very task that the flow waits for while that flow is being destroyed. This
        // must neither resume the flow nor destroy it a second time, so "released " appears once.
        ~Download() { End.TrySetCancelled(); }
        CompletionSource<> End;
    };
    struct Loader : Object {
        Task<> LoadAsync(std::string& log) {
            const Subscription release([&log] { log += "released "; });
            const Download download;
            co_await download.End.GetTask();
        }
    };
    auto loader = MakeOwned<Loader>();
    loader->SetLifetime(lifetime);
    loader->LoadAsync(log);
    lifetime->End();
    EXPECT_EQ("released ", log);
}

TEST_F(LifetimeTest, EndsWithTheOneAroundIt) {
    const auto village = std::make_shared<Lifetime>(nullptr);
    auto neighbour = MakeOwned<Host>(log);
    neighbour->SetLifetime(village);
    lifetime = std::make_shared<Lifetime>(village);
    host->SetLifetime(lifetime);
    neighbour->WaitFor(event.GetTask());
    host->WaitFor(event.GetTask());
    lifetime->End();
    EXPECT_EQ("released ", log);
    // A new lifetime within the same outer one. Ending the village then ends two flows, the
    // neighbour's and this one, which makes three releases in all.
    host->SetLifetime(std::make_shared<Lifetime>(village));
    host->WaitFor(event.GetTask());
    village->End();
    EXPECT_EQ("released released released ", log);
}

TEST_F(LifetimeTest, EndsFlowsThatBeginLaterAtTheirFirstWait) {
    lifetime->End();
    // The default task is completed already, yet the await does not pass: await_ready also asks
    // whether the lifetime is over, and await_suspend then destroys the flow.
    const Task<> late = host->WaitFor({});
    EXPECT_EQ("released ", log);
    Frame();
    EXPECT_EQ(TaskStatus::Cancelled, late.Status());
}

TEST_F(LifetimeTest, EndsFlowsWithoutAnObjectUnlessNobodyWaitsForThem) {
    Task<> kept, joined;
    host->Call([&] {
        kept = Visit(log, event.GetTask());
        joined = WhenAll(Visit(log, event.GetTask()), Task<>());
        // Nobody keeps this task, so the flow outlives its starter, and so does the Visit that it
        // waits for. The other two are still wanted and end with the lifetime.
        [](std::string& text, Task<> end) -> Task<> { co_await Visit(text, end); }(log, event.GetTask());
    });
    lifetime->End();
    EXPECT_EQ("left left ", std::exchange(log, ""));
    event.SetResult();
    EXPECT_EQ("woken left ", log);
}

}
