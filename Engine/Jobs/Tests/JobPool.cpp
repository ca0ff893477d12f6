/*
 * Checks when jobs run, how they wait for each other and where their failures surface. The
 * parameterised tests run with 0, 1 and 4 threads, while the plain ones choose their own number
 * because what they expect depends on it. All use the one shared pool, so the thread count has to
 * be set before a test schedules anything.
 */
#include "Engine/Jobs/JobPool.h"

#include <gtest/gtest.h>

#include <atomic>
#include <future>
#include <numeric>
#include <thread>
#include <vector>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {
namespace {

// Every behaviour must hold with and without threads.
class JobPoolTest : public testing::TestWithParam<int> {
protected:
    JobPoolTest() { JobPool::Shared().SetThreadCount(GetParam()); }
};
INSTANTIATE_TEST_SUITE_P(Threads, JobPoolTest, testing::Values(0, 1, 4));

TEST_P(JobPoolTest, ParallelForVisitsEachIndexOnce) {
    // Besides none and one, the lengths lie just around the 64 given as the last argument, where a
    // wrong split would skip or repeat an index.
    for (const int length : {0, 1, 63, 64, 65, 10'000}) {
        std::vector<int> visits(static_cast<std::size_t>(length));
        // No lock is needed, since each index writes an element of its own.
        ScheduleAndComplete([&visits](int i) { ++visits[static_cast<std::size_t>(i)]; }, length, 64);
        EXPECT_EQ(visits, std::vector<int>(visits.size(), 1));
    }
}

TEST_P(JobPoolTest, JobsWaitForTheirDependencies) {
    // Many rounds give a wrong order many chances to show.
    for (int round = 0; round < 200; ++round) {
        std::vector<int> values(500);
        const JobHandle fill =
            ScheduleParallelFor([&values](int i) { values[static_cast<std::size_t>(i)] = i; }, 500, 8);
        int sum = 0;
        const JobHandle add = Schedule([&] { sum = std::accumulate(values.begin(), values.end(), 0); }, fill);
        int doubled = 0;
        const JobHandle twice = Schedule([&] { doubled = sum * 2; }, add);
        // Waiting for the last job must cover the whole chain, as the jobs refer to locals of this
        // round. The numbers 0 to 499 add up to 499 * 500 / 2, and doubling removes the division.
        twice.Complete();
        EXPECT_EQ(doubled, 499 * 500);
        EXPECT_TRUE(fill.IsCompleted());
    }
}

TEST_P(JobPoolTest, CombinedHandlesEndWithTheLastOne) {
    std::atomic<int> count = 0;
    std::vector<JobHandle> handles;
    for (int i = 0; i < 20; ++i) handles.push_back(Schedule([&count] { ++count; }));
    JobHandle::Combine(handles).Complete();
    EXPECT_EQ(count, 20);
}

TEST_P(JobPoolTest, FailureReachesTheCallerAndStopsWhatFollows) {
    const JobHandle failing = ScheduleParallelFor(
        [](int i) {
            // Only one index fails. The exception has to travel through the handle to whoever
            // completes it, and through the follower, which must not run.
            if (i == 70) throw FormatException("Bad spot");
        },
        100, 8);
    bool hasRun = false;
    const JobHandle follower = Schedule([&hasRun] { hasRun = true; }, failing);
    EXPECT_THROW(follower.Complete(), FormatException);
    // The failure stays with its handle, though the follower has already thrown it.
    EXPECT_THROW(failing.Complete(), FormatException);
    EXPECT_FALSE(hasRun);
}

TEST_P(JobPoolTest, JobsMayWaitForJobsOfTheirOwn) {
    std::atomic<int> count = 0;
    // Up to 50 outer jobs wait while their inner jobs are still to be run. If waiting merely
    // blocked, every thread could be stuck in an outer job.
    ScheduleAndComplete([&count](int) { ScheduleAndComplete([&count](int) { ++count; }, 50, 4); }, 50, 1);
    EXPECT_EQ(count, 2500);
}

TEST(JobPool, JobThatWaitsForItsFollowerFailsInsteadOfHanging) {
    // Without threads the job would run inside Schedule and wait there for a promise that is only
    // kept afterwards.
    JobPool::Shared().SetThreadCount(2);
    std::promise<JobHandle> follower;
    const JobHandle job = Schedule([&follower] { follower.get_future().get().Complete(); });
    // The promise hands the job a handle that cannot exist before the job itself is scheduled.
    // This closes the circle: the job waits for the follower, and the follower for the job.
    follower.set_value(Schedule([] {}, job));
    EXPECT_THROW(job.Complete(), InvalidOperationException);
}

struct AddJob {
    std::vector<int>* Values;
    int Amount;
    void Execute(int index) const { (*Values)[static_cast<std::size_t>(index)] += Amount; }
};

TEST_P(JobPoolTest, StructsKeepTheInputsOfTheirScheduling) {
    std::vector<int> values(10);
    AddJob job{&values, 3};
    const JobHandle handle = ScheduleParallelFor(job, 10, 4);
    // The scheduled copy must still add 3. Only the vector is shared, through the pointer.
    job.Amount = 5;
    handle.Complete();
    EXPECT_EQ(values, std::vector<int>(10, 3));
}

TEST(JobPool, WithoutThreadsJobsRunAtOnceOnTheCallingThread) {
    JobPool::Shared().SetThreadCount(0);
    std::thread::id thread;
    // The id is written before Schedule returns, so it can be read without completing the handle.
    const JobHandle handle = Schedule([&thread] { thread = std::this_thread::get_id(); });
    EXPECT_TRUE(handle.IsCompleted());
    EXPECT_EQ(thread, std::this_thread::get_id());
}

}
}
