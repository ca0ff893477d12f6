/*
 * Checks the native containers, first on one thread and then with jobs that add from four threads
 * at once. The tests on one thread pin down what copies share, in which order a queue hands out
 * its elements, and how the maps treat repeated and removed keys. The parallel tests write through
 * ParallelWriter copies captured by the job, and read the containers only after the jobs have
 * completed, as the writers demand.
 */
#include <gmock/gmock.h>

#include <atomic>

#include "Engine/Core/Errors.h"
#include "Engine/Jobs/JobPool.h"
#include "Engine/Jobs/NativeHashMap.h"
#include "Engine/Jobs/NativeMultiHashMap.h"
#include "Engine/Jobs/NativeQueue.h"

namespace Nimb::Engine {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

// The value range of a multi map has only begin and end, too little for the container matchers, so
// its elements are copied into a vector first.
template <class Range>
std::vector<int> Numbers(const Range& range) {
    std::vector<int> numbers;
    for (const int number : range) numbers.push_back(number);
    return numbers;
}

TEST(NativeArray, CopiesShareTheirElementsUntilTheLastIsDisposed) {
    NativeArray<int> array(3, Allocator::Temp);
    const NativeArray<int> copy = array;
    array[1] = 5;
    array.Dispose();
    EXPECT_FALSE(array.IsCreated());
    // Elements that nobody wrote must read as zero.
    EXPECT_THAT(Numbers(copy), ElementsAre(0, 5, 0));
    EXPECT_THROW(NativeArray<int>(3, Allocator::None), ArgumentException);
    EXPECT_THROW(NativeArray<int>(-1), ArgumentOutOfRangeException);
}

TEST(NativeQueue, KeepsItsOrderWhileItNeverRunsEmpty) {
    const NativeQueue<int> queue(Allocator::Temp);
    int next = 0;
    // Each round adds two and takes one, so the queue grows by one a round. The first take moves
    // the remaining element to the front; from then on round n ends with 2n-1 stored and the head
    // at n-1, just short of the half at which it moves again. The loop after this one crosses that
    // point with 1000 elements left.
    for (int i = 0; i < 1000; ++i) {
        queue.Enqueue(2 * i);
        queue.Enqueue(2 * i + 1);
        // An empty optional equals no number, so this also fails when the queue has wrongly run
        // dry.
        ASSERT_EQ(queue.TryDequeue(), next++);
    }
    while (const auto value = queue.TryDequeue()) ASSERT_EQ(value, next++);
    EXPECT_EQ(next, 2000);
}

TEST(NativeHashMap, HoldsOneValueForEachKey) {
    const NativeHashMap<int, int> map(4);
    // The keys all have the same low four bits, and there are far more of them than the 4 the map
    // was made for.
    for (int i = 0; i < 1000; ++i) EXPECT_TRUE(map.TryAdd(i * 16, i));
    EXPECT_FALSE(map.TryAdd(32, 7));
    EXPECT_TRUE(map.Remove(16));
    EXPECT_FALSE(map.Remove(16));
    map.Set(32, 9);
    map.Set(1, 10);
    // 1000 added, 16 removed and 1 new; setting 32 only replaced its value.
    EXPECT_EQ(map.Count(), 1000);
    EXPECT_EQ(map[32], 9);
    EXPECT_EQ(map[1], 10);
    EXPECT_EQ(map[999 * 16], 999);
    EXPECT_THROW(map[16], KeyNotFoundException);
    map.Clear();
    EXPECT_FALSE(map.ContainsKey(32));
    EXPECT_EQ(map.GetKeyArray().Length(), 0);
}

TEST(NativeMultiHashMap, HoldsManyValuesForEachKey) {
    const NativeMultiHashMap<int, int> map(2);
    for (int i = 0; i < 100; ++i) map.Add(i % 3, i);
    // Of 0 to 99, key 0 gets 34 numbers and keys 1 and 2 get 33 each.
    EXPECT_EQ(map.CountValues(0), 34);
    EXPECT_EQ(map.Remove(0), 34);
    EXPECT_EQ(map.Remove(2), 33);
    map.Add(5, 500);
    map.Add(5, 501);
    EXPECT_THAT(Numbers(map.Values(5)), UnorderedElementsAre(500, 501));
    EXPECT_TRUE(Numbers(map.Values(0)).empty());
    // The 33 values of key 1 and the two of key 5, as a key stands there once for each value.
    EXPECT_EQ(map.GetKeyArray().Length(), 35);
}

// All writers grow rather than lose what they are given.
TEST(ParallelWriters, KeepAllThatManyThreadsAdd) {
    JobPool::Shared().SetThreadCount(4);
    constexpr int Count = 20'000;
    const NativeQueue<int> queue(Allocator::TempJob);
    // Both maps start with room for 5000, less than either will hold.
    const NativeMultiHashMap<int, int> multiMap(Count / 4);
    const NativeHashMap<int, int> map(Count / 4);
    std::atomic<int> wins = 0;
    ScheduleAndComplete(
        [&wins, queue = queue.AsParallelWriter(), multiMap = multiMap.AsParallelWriter(),
         map = map.AsParallelWriter()](int i) {
            queue.Enqueue(i);
            multiMap.Add(i / 2, i);
            // Each key is tried by two indices, such as 3 by 3 and 10003. Just one may win, but
            // which one is open, so only the number of wins is checked.
            if (map.TryAdd(i % (Count / 2), i)) ++wins;
        },
        Count, 16);

    EXPECT_EQ(wins, Count / 2);
    EXPECT_EQ(map.Count(), Count / 2);
    EXPECT_EQ(map.GetKeyArray().Length(), Count / 2);
    EXPECT_EQ(multiMap.Count(), Count);
    std::vector<int> seen(Count);
    while (const auto value = queue.TryDequeue()) ++seen[static_cast<std::size_t>(*value)];
    for (int i = 0; i < Count; ++i) {
        ASSERT_EQ(seen[static_cast<std::size_t>(i)], 1) << i;
        if (i % 2 == 0) ASSERT_THAT(Numbers(multiMap.Values(i / 2)), UnorderedElementsAre(i, i + 1));
    }
}

TEST(ParallelWriters, KeepRangesThatAreLargerThanTheMap) {
    JobPool::Shared().SetThreadCount(4);
    constexpr int Count = 300;
    const NativeMultiHashMap<int, int> map(1);
    const auto addRange = [writer = map.AsParallelWriter()](int key) {
        std::vector<std::pair<int, int>> values;
        // Key 0 adds an empty range and key 299 adds 299 values, which makes 299 * 300 / 2 = 44850
        // in all.
        for (int i = 0; i < key; ++i) values.emplace_back(key, i);
        writer.AddRange(values);
    };
    ScheduleAndComplete(addRange, Count, 8);
    EXPECT_EQ(map.Count(), Count * (Count - 1) / 2);
    for (int key = 0; key < Count; ++key) ASSERT_EQ(map.CountValues(key), key);
}

}
}
