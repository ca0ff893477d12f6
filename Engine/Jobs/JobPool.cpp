/*
 * Runs jobs in batches that threads claim by counting up a shared number. A job waits outside the
 * queue until its last dependency finishes, and then Finish puts it there for the pool's threads.
 * Whoever completes a job first completes its dependencies and then claims batches like any pool
 * thread, so waiting also makes progress without threads. Errors are kept in the job, passed on to
 * its followers and thrown again from the handle.
 */
#include "Engine/Jobs/JobPool.h"

#include <algorithm>
#include <atomic>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include "Engine/Core/Bell.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"

namespace Nimb::Engine {

// With its default values this is a job of one empty batch, which never calls the body. Combine
// uses it as a mere meeting point of its dependencies.
struct JobHandle::Work {
    std::function<void(int, int)> Body;
    int Length = 0;
    int BatchSize = 1;
    int BatchCount = 1;
    // Goes past BatchCount, since each thread that finds nothing left has still counted up once.
    std::atomic<int> NextBatch = 0;
    std::atomic<int> FinishedBatches = 0;
    std::atomic<bool> HasFailed = false;
    std::atomic<bool> IsFinished = false;

    // The pool's lock guards the rest.
    std::exception_ptr Error;
    // A job and its follower own each other through these two lists until Finish clears them;
    // otherwise neither would be freed.
    std::vector<std::shared_ptr<Work>> Dependencies;
    std::vector<std::shared_ptr<Work>> Followers;
    int UnfinishedDependencies = 0;
    // Whether a caller or a following job has heard of the error.
    std::atomic<bool> IsErrorKnown = false;

    ~Work() {
        if (Error && !IsErrorKnown) Log::Exception(Error);
    }
    // All batches are taken, though some may still be running.
    bool IsClaimed() const { return NextBatch.load() >= BatchCount; }
};

struct JobPool::State {
    using Work = JobHandle::Work;

    void Start(int threadCount);
    void Stop();
    void RunThread();
    std::shared_ptr<Work> WaitForWork();
    JobHandle Schedule(std::shared_ptr<Work> work, std::span<const JobHandle> dependencies);
    void RunBatches(Work& work);
    void RunBatch(Work& work, int batch);
    void Fail(Work& work, const std::exception_ptr& error);
    void Inherit(Work& dependency, Work& follower);
    void Finish(Work& work);
    void Complete(Work& work);

    std::mutex Lock;
    Bell WorkArrived, WorkFinished;
    std::deque<std::shared_ptr<Work>> Ready;
    std::vector<std::thread> Threads;
    int UnfinishedCount = 0;
    bool IsStopping = false;
};

namespace {

// What the thread is working on, from the inside out.
struct RunningJob {
    const void* Work;
    const RunningJob* Outer;
};
thread_local const RunningJob* runningJob = nullptr;

}

void JobPool::State::Start(int threadCount) {
    for (int i = 0; i < threadCount; ++i) Threads.emplace_back([this] { RunThread(); });
}

void JobPool::State::Stop() {
    {
        std::unique_lock lock(Lock);
        // Threads may only be told to stop once nothing is unfinished, since running jobs can
        // still release followers that need them.
        WorkFinished.Wait(lock, [this] { return UnfinishedCount == 0; });
        IsStopping = true;
    }
    WorkArrived.WakeAll();
    for (std::thread& thread : Threads) thread.join();
    Threads.clear();
    IsStopping = false;
}

void JobPool::State::RunThread() {
    while (const std::shared_ptr<Work> work = WaitForWork()) RunBatches(*work);
}

// Null when the pool stops. Work stays in the queue until all its batches are taken, so that several threads share it.
// Waking a thread may take longer than the work, so each one that finds more than it can take wakes only the next.
std::shared_ptr<JobPool::State::Work> JobPool::State::WaitForWork() {
    std::unique_lock lock(Lock);
    WorkArrived.Wait(lock, [this] {
        while (!Ready.empty() && Ready.front()->IsClaimed()) Ready.pop_front();
        return !Ready.empty() || IsStopping;
    });
    // The wait ended with nothing to do, so the pool is stopping.
    if (Ready.empty()) return nullptr;
    const std::shared_ptr<Work> work = Ready.front();
    // True when this is the only job and at most one batch is left. With 4 batches, of which 3 are
    // taken, nobody else is woken.
    const bool isEnough = Ready.size() == 1 && work->NextBatch + 1 >= work->BatchCount;
    lock.unlock();
    if (!isEnough) WorkArrived.WakeOne();
    return work;
}

JobHandle JobPool::State::Schedule(std::shared_ptr<Work> work, std::span<const JobHandle> dependencies) {
    bool isReady = false;
    {
        const std::lock_guard lock(Lock);
        ++UnfinishedCount;
        for (const JobHandle& handle : dependencies) {
            if (!handle._work) continue;
            // A finished job no longer looks at its followers, so its error must be fetched here.
            // The lock keeps it from finishing between this test and joining its list.
            if (handle._work->IsFinished) {
                if (handle._work->Error) Inherit(*handle._work, *work);
                continue;
            }
            handle._work->Followers.push_back(work);
            work->Dependencies.push_back(handle._work);
            ++work->UnfinishedDependencies;
        }
        isReady = work->UnfinishedDependencies == 0;
        if (isReady && !Threads.empty()) Ready.push_back(work);
    }
    // Runs the job before returning. Its error is not thrown here but waits in the handle.
    if (Threads.empty()) {
        Complete(*work);
    } else if (isReady) {
        WorkArrived.WakeOne();
    }
    return JobHandle(std::move(work));
}

void JobPool::State::RunBatches(Work& work) {
    // Counting up hands each batch to exactly one thread. All dependencies must have finished
    // before this is called.
    for (int batch = work.NextBatch++; batch < work.BatchCount; batch = work.NextBatch++) {
        if (!work.HasFailed) RunBatch(work, batch);
        // Skipped batches of a failed job count too, so it still finishes and frees those who
        // wait. Only the thread with the last batch sees the full count, so Finish runs once.
        if (++work.FinishedBatches == work.BatchCount) Finish(work);
    }
}

void JobPool::State::RunBatch(Work& work, int batch) {
    const int begin = batch * work.BatchSize;
    // Adds in 64 bits, as the end of the last batch could exceed an int. A length of 130 in
    // batches of 64 gives 0 to 64, 64 to 128 and 128 to 130.
    const int end = static_cast<int>(std::min<std::int64_t>(work.Length, std::int64_t{begin} + work.BatchSize));
    // Lives on the stack and links to the job around it, as a body that waits for another job may
    // run that one on the same thread.
    const RunningJob job{&work, runningJob};
    runningJob = &job;
    try {
        if (begin < end) work.Body(begin, end);
    } catch (...) {
        const std::lock_guard lock(Lock);
        Fail(work, std::current_exception());
    }
    runningJob = job.Outer;
}

// The caller holds the lock. The first error stays and later ones are dropped.
void JobPool::State::Fail(Work& work, const std::exception_ptr& error) {
    if (!work.Error) work.Error = error;
    work.HasFailed = true;
}

// Needs the lock as well. The follower now carries the error, so the dependency need not log it
// when it is destroyed.
void JobPool::State::Inherit(Work& dependency, Work& follower) {
    Fail(follower, dependency.Error);
    dependency.IsErrorKnown = true;
}

// Runs after the last batch, so no thread can still be calling the body. It is cleared before the
// lock is taken, so that destructors of what it holds do not run under it.
void JobPool::State::Finish(Work& work) {
    // What the job holds is freed here and not with the last handle, which may be kept for long.
    work.Body = nullptr;
    bool isFollowed = false;
    {
        const std::lock_guard lock(Lock);
        for (const std::shared_ptr<Work>& follower : work.Followers) {
            if (work.Error) Inherit(work, *follower);
            // Without threads nobody reads the queue, and the follower is run by whoever completes
            // it.
            if (--follower->UnfinishedDependencies > 0 || Threads.empty()) continue;
            Ready.push_back(follower);
            isFollowed = true;
        }
        work.Followers.clear();
        work.Dependencies.clear();
        // Set after the error has settled, so those who see it may read Error without the lock.
        work.IsFinished = true;
        --UnfinishedCount;
    }
    if (isFollowed) WorkArrived.WakeOne();
    WorkFinished.WakeAll();
}

void JobPool::State::Complete(Work& work) {
    // A job that waited for itself would never end, as its own batch cannot finish meanwhile. The
    // whole chain is searched, because the job may be running further out on this thread.
    for (const RunningJob* job = runningJob; job; job = job->Outer) {
        if (job->Work == &work) throw InvalidOperationException("A job cannot wait for itself.");
    }
    std::vector<std::shared_ptr<Work>> dependencies;
    {
        const std::lock_guard lock(Lock);
        // Copied, since Finish may clear the list on another thread and the lock cannot be held
        // while completing them.
        dependencies = work.Dependencies;
    }
    for (const std::shared_ptr<Work>& dependency : dependencies) Complete(*dependency);
    RunBatches(work);
    std::unique_lock lock(Lock);
    // Other threads may still be busy with batches they claimed, so running out of batches here
    // does not mean the job is done.
    WorkFinished.Wait(lock, [&work] { return work.IsFinished.load(); });
}

void JobHandle::Complete() const {
    if (!_work) return;
    if (!_work->IsFinished) JobPool::Shared()._state->Complete(*_work);
    if (!_work->Error) return;
    // Stops the destructor from logging what the caller is about to receive. The error stays in
    // the job, so each further call throws it again.
    _work->IsErrorKnown = true;
    std::rethrow_exception(_work->Error);
}

bool JobHandle::IsCompleted() const { return !_work || _work->IsFinished; }

JobHandle JobHandle::Combine(std::span<const JobHandle> handles) {
    return JobPool::Shared()._state->Schedule(std::make_shared<Work>(), handles);
}

JobPool::JobPool(int threadCount) : _state(std::make_unique<State>()) { _state->Start(threadCount); }

JobPool::~JobPool() { _state->Stop(); }

// The core count may be reported as 0 when unknown, and the pool then still gets one thread.
JobPool& JobPool::Shared() {
    // The thread that waits for a job works on it too, so it gets a core as well.
    static JobPool pool(std::max(1, static_cast<int>(std::thread::hardware_concurrency()) - 1));
    return pool;
}

int JobPool::ThreadCount() const { return static_cast<int>(_state->Threads.size()); }

void JobPool::SetThreadCount(int threadCount) {
    // With an unchanged count it returns at once and waits for nothing.
    if (threadCount == ThreadCount()) return;
    _state->Stop();
    _state->Start(threadCount);
}

JobHandle JobPool::Schedule(int length, int batchSize, std::function<void(int, int)> body,
                            const JobHandle& dependency) {
    if (length < 0) throw ArgumentOutOfRangeException("A job cannot have a negative length.");
    if (batchSize < 1) throw ArgumentOutOfRangeException("A batch holds at least one index.");
    auto work = std::make_shared<JobHandle::Work>();
    work->Body = std::move(body);
    work->Length = length;
    work->BatchSize = batchSize;
    // Rounds up without adding to the length, which could overflow. A length of 0 still gets one
    // batch, as a job without any would never finish.
    work->BatchCount = std::max(1, length / batchSize + (length % batchSize != 0));
    return _state->Schedule(std::move(work), {&dependency, 1});
}

}
