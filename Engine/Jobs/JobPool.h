#pragma once

#include <functional>
#include <memory>
#include <span>

namespace Nimb::Engine {

// A scheduled job. Copies stand for the same job, and one that was never scheduled counts as completed.
class JobHandle {
public:
    JobHandle() = default;

    // Helps with the job and with all that it waits for, and returns when it is done. Throws what the job threw.
    void Complete() const;
    bool IsCompleted() const;

    // Done when all of them are.
    static JobHandle Combine(std::span<const JobHandle> handles);

private:
    friend class JobPool;
    struct Work;
    explicit JobHandle(std::shared_ptr<Work> work) : _work(std::move(work)) {}

    std::shared_ptr<Work> _work;
};

// Runs the jobs of the whole program on threads of its own. Without threads every job runs at once on the thread that
// schedules it.
class JobPool {
public:
    // Finishes what was scheduled.
    ~JobPool();
    JobPool(const JobPool&) = delete;
    JobPool& operator=(const JobPool&) = delete;

    static JobPool& Shared();

    int ThreadCount() const;
    // Finishes what was scheduled first. Nothing may be scheduled meanwhile.
    void SetThreadCount(int threadCount);

    // Calls the body with ranges that cover 0..length, none longer than the batch, on several threads at once.
    // A job whose dependency failed does not run, and fails the same way.
    JobHandle Schedule(int length, int batchSize, std::function<void(int begin, int end)> body,
                       const JobHandle& dependency = {});

private:
    friend class JobHandle;
    struct State;

    explicit JobPool(int threadCount);

    std::unique_ptr<State> _state;
};

// What a job does for one index: a function, or a struct with an Execute operation.
template <class Job, class... Index>
void ExecuteJob(Job& job, Index... index) {
    if constexpr (requires { job.Execute(index...); }) {
        job.Execute(index...);
    } else {
        job(index...);
    }
}

// The job is copied, so that the caller may go on changing its own data.
template <class Job>
JobHandle Schedule(Job job, const JobHandle& dependency = {}) {
    return JobPool::Shared().Schedule(1, 1, [job = std::move(job)](int, int) mutable { ExecuteJob(job); }, dependency);
}

template <class Job>
JobHandle ScheduleParallelFor(Job job, int length, int batchSize = 64, const JobHandle& dependency = {}) {
    return JobPool::Shared().Schedule(
        length, batchSize,
        [job = std::move(job)](int begin, int end) mutable {
            for (int i = begin; i < end; ++i) ExecuteJob(job, i);
        },
        dependency);
}

template <class Job>
void ScheduleAndComplete(Job job, int length, int batchSize = 64) {
    ScheduleParallelFor(std::move(job), length, batchSize).Complete();
}

}
