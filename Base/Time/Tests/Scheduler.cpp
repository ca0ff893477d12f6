/*
 * Drives a Scheduler by hand: a FixedClock supplies the time, callbacks append to a journal, and
 * each tick is checked by the text it leaves behind. The cases cover the order of calls, changes
 * made from inside a running pass, failures, disposal, and the helpers built on top, namely
 * SubScheduler, TimedCall and WaitUntilAsync. PeriodicTimer is checked on its own, as it is fed
 * elapsed time and needs no scheduler.
 */
#include "Base/Time/Scheduler.h"

#include <gmock/gmock.h>

#include "Base/Time/Clock.h"
#include "Base/Time/PeriodicTimer.h"
#include "Base/Time/Tests/Device.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Base {

class SchedulerTest : public DeviceTest {
protected:
    // Times are small numbers handed straight to UtcTime, on the same scale as the fixed clock
    // that starts at 0.
    ScheduledItemToken At(int time, std::function<void()> action) {
        return SchedulerUtils::Register(scheduler, UtcTime(time), std::move(action));
    }
    ScheduledItemToken Note(int time, const std::string& name) {
        return At(time, [this, name] { journal += name; });
    }
    std::string TickAt(int time) {
        clock.Time = UtcTime(time);
        scheduler.Tick();
        // Hands out the journal and empties it, so each expectation sees only the calls of its own
        // tick.
        return std::exchange(journal, {});
    }

    // Has to stand before the scheduler, which is built with it: members are initialised in the
    // order of their declaration.
    FixedClock clock{UtcTime(0)};
    Scheduler scheduler{clock};
    std::string journal;
};

TEST_F(SchedulerTest, CallsInTheOrderOfTime) {
    Note(30, "c");
    Note(10, "a");
    Note(20, "b");
    Note(20, "B");
    // At 25 the items of 10 and 20 are due. The two at 20 keep the order in which they were
    // registered, hence b before B.
    EXPECT_EQ("abB", TickAt(25));
    EXPECT_EQ("c", TickAt(30));
    EXPECT_EQ("", TickAt(99));
}

TEST_F(SchedulerTest, LeavesNewOnesToTheNextTick) {
    // The new item is due at 10, already past at 20, and still waits for the next tick. A callback
    // that registers due items therefore cannot keep one pass going forever.
    At(20, [this] { Note(10, "late"); });
    Note(20, "b");
    EXPECT_EQ("b", TickAt(20));
    EXPECT_EQ("late", TickAt(20));
}

TEST_F(SchedulerTest, CancelsWithinAPass) {
    ScheduledItemToken later;
    // Captures by reference, because the token is assigned only on the next line.
    At(10, [&] { scheduler.Cancel2(later); });
    later = Note(20, "b");
    EXPECT_EQ("", TickAt(15));
    // The cancelled item is still on record until its time comes, so this succeeds. The tick at 20
    // drops it without calling it, and the token is unknown from then on.
    EXPECT_TRUE(scheduler.TryCancel(later));
    EXPECT_EQ("", TickAt(20));
    EXPECT_FALSE(scheduler.TryCancel(later));
}

TEST_F(SchedulerTest, RefusesUnknownTokens) {
    EXPECT_FALSE(scheduler.TryCancel(ScheduledItemToken::Invalid));
    const auto messageOf = [&](ScheduledItemToken token) -> std::string {
        try {
            scheduler.Cancel2(token);
        } catch (const Exception& error) {
            return error.Message();
        }
        return {};
    };
    // Cancel2 throws for an unknown token and names its number, where TryCancel just returns
    // false.
    EXPECT_EQ("스케쥴된 아이템이 아닙니다: 7000", messageOf(ScheduledItemToken(7000)));
    EXPECT_EQ("스케쥴된 아이템이 아닙니다: -1", messageOf(ScheduledItemToken::Invalid));
}

TEST_F(SchedulerTest, AFailureLeavesTheRestToTheNextTick) {
    std::vector<std::string> lines;
    const Log::Listener listener([&](const LogLine& line) { lines.push_back(line.Text); });
    SubScheduler feature(scheduler);
    Note(10, "a");
    SchedulerUtils::Register(feature, UtcTime(10), [] { throw InvalidOperationException("broken"); });
    Note(10, "c");
    // The exception does not leave Tick, but it ends the pass: c was due as well and runs on the
    // next tick.
    EXPECT_EQ("a", TickAt(10));
    // An assertion that stops the test, as the lines below index into the list.
    ASSERT_EQ(2, lines.size());
    // The first line leads to the place that registered the failing call, the second carries the
    // message of the exception.
    EXPECT_THAT(lines[0], testing::HasSubstr("AFailureLeavesTheRestToTheNextTick"));
    EXPECT_THAT(lines[1], testing::HasSubstr("broken"));
    EXPECT_EQ("c", TickAt(10));
    EXPECT_NO_THROW(feature.CancelAll());
}

TEST_F(SchedulerTest, TakesNothingOnceDisposed) {
    At(10, [this] { scheduler.Dispose(); });
    Note(10, "b");
    // Disposing from a callback ends the pass at once, so b is not called although it was due.
    EXPECT_EQ("", TickAt(10));
    const ScheduledItemToken token = Note(10, "c");
    EXPECT_EQ("", TickAt(20));
    // A disposed scheduler still hands out a token that can be cancelled, but the call behind it
    // never ran.
    EXPECT_TRUE(scheduler.TryCancel(token));
}

TEST_F(SchedulerTest, FeaturesCancelOnlyTheirOwn) {
    auto feature = std::make_unique<SubScheduler>(scheduler);
    const ScheduledItemToken foreign = Note(10, "foreign ");
    // The token belongs to the parent scheduler, so this has no effect, and the foreign item still
    // runs at 10.
    feature->Cancel2(foreign);
    const auto note = [this] { journal += "own "; };
    SchedulerUtils::Register(*feature, UtcTime(10), note);
    SchedulerUtils::Register(*feature, UtcTime(20), note);
    const auto last = SchedulerUtils::Register(*feature, UtcTime(20), note);
    EXPECT_EQ("foreign own ", TickAt(10));
    EXPECT_TRUE(feature->TryCancel(last));
    EXPECT_FALSE(feature->TryCancel(last));
    feature->CancelAll();
    EXPECT_EQ("", TickAt(20));
    // The callback destroys the SubScheduler that registered it. There is nothing to compare; the
    // tick just has to get through it.
    SchedulerUtils::Register(*feature, UtcTime(30), [&] { feature.reset(); });
    TickAt(30);
}

TEST_F(SchedulerTest, TimedCallsReplaceEachOtherAndEndWithTheirOwner) {
    struct Screen : Object {
        void RefreshAt(IScheduler& scheduler, int time) {
            // Set replaces the call that is pending. Here it is also used from inside the running
            // call, which books the next one ten later.
            Refresh.Set(scheduler, UtcTime(time), [this, &scheduler, time] {
                Journal += std::to_string(time) + " ";
                RefreshAt(scheduler, time + 10);
            });
        }
        std::string& Journal;
        TimedCall Refresh{*this};
        explicit Screen(std::string& journal) : Journal(journal) {}
    };
    auto screen = MakeOwned<Screen>(journal);
    screen->RefreshAt(scheduler, 5);
    screen->RefreshAt(scheduler, 10);
    // The call for 5 was replaced by the one for 10, so one entry appears at 15, and the next call
    // is booked for 20.
    EXPECT_EQ("10 ", TickAt(15));
    EXPECT_EQ("20 ", TickAt(25));
    screen->Refresh.Cancel();
    EXPECT_EQ("", TickAt(35));
    screen->RefreshAt(scheduler, 40);
    // A flow may still need its memory.
    const LifeHold memory(*screen);
    // Ends the screen while the hold keeps its memory. The call for 40 must stay away because its
    // owner has ended, not because the memory is gone.
    screen.reset();
    EXPECT_EQ("", TickAt(45));
}

TEST_F(SchedulerTest, EndsWaitsInTime) {
    const Task<> wait = SchedulerUtils::WaitUntilAsync(scheduler, UtcTime(10));
    TickAt(9);
    EXPECT_FALSE(wait.IsCompleted());
    TickAt(10);
    EXPECT_TRUE(wait.IsCompleted());
}

TEST(PeriodicTimer, TellsOncePerPeriod) {
    PeriodicTimer timer(1);
    EXPECT_FALSE(timer.Update(0.4f));
    EXPECT_FALSE(timer.Update(0.4f));
    // Three steps of 0.4 make 1.2, which is 0.2 past the period of 1 and leaves 0.8 to the next.
    EXPECT_TRUE(timer.Update(0.4f));
    EXPECT_FLOAT_EQ(0.8f, timer.TimeLeft);
    timer = PeriodicTimer(1);
    // A step of 3.5 passes three periods but is told once; the next one ends at 4, hence 0.5.
    EXPECT_TRUE(timer.Update(3.5f));
    EXPECT_FLOAT_EQ(0.5f, timer.TimeLeft);
    EXPECT_FALSE(PeriodicTimer(0).Update(1));
}

}
