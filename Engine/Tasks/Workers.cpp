/*
 * Moves work between the main thread and up to eight worker threads. RunOnWorker queues a function
 * in the pool; a worker runs it and queues its outcome through RunOnMainThread. The task completes
 * when RunFromOtherThreads runs that outcome. Each of the two queues has its own mutex, and
 * neither is held while work runs.
 */
#include "Engine/Tasks/Workers.h"

#include <deque>
#include <mutex>
#include <thread>

#include "Engine/Core/Bell.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine {

namespace {

using Work = std::function<void()>;

struct MainQueue {
    std::mutex mutex;
    std::vector<Work> works;
};

MainQueue& Main() {
    static MainQueue queue;
    return queue;
}

// For work that blocks or takes long, such as files and compression. Threads start when they are first needed.
class Workers {
public:
    ~Workers() { Stop(); }

    void Add(Work work) {
        std::lock_guard lock(_mutex);
        _works.push_back(std::move(work));
        // The new work is already counted here: with one idle thread and two works waiting, a
        // second thread starts. Once there are eight, work waits in the queue.
        if (_idle < _works.size() && _threads.size() < most) _threads.emplace_back([this] { Run(); });
        _changed.WakeOne();
    }
    void Stop() {
        std::vector<std::thread> threads;
        {
            std::lock_guard lock(_mutex);
            _stopping = true;
            _works.clear();
            // Taken out under the lock but joined without it, since each worker needs the mutex to
            // leave Run.
            threads.swap(_threads);
        }
        _changed.WakeAll();
        for (std::thread& thread : threads) thread.join();
        _stopping = false;
    }

private:
    void Run() {
        std::unique_lock lock(_mutex);
        while (true) {
            ++_idle;
            _changed.Wait(lock, [this] { return _stopping || !_works.empty(); });
            --_idle;
            if (_stopping) return;
            const Work work = std::move(_works.front());
            _works.pop_front();
            lock.unlock();
            work();
            lock.lock();
        }
    }

    static constexpr std::size_t most = 8;
    std::mutex _mutex;
    Bell _changed;
    std::deque<Work> _works;
    std::vector<std::thread> _threads;
    std::size_t _idle = 0;
    bool _stopping = false;
};

Workers& Pool() {
    // Made first, so that it is still there when the last worker hands back its result.
    Main();
    static Workers workers;
    return workers;
}

}

void RunOnMainThread(std::function<void()> work) {
    std::lock_guard lock(Main().mutex);
    Main().works.push_back(std::move(work));
}

void FrameTasks::RunFromOtherThreads() {
    std::vector<Work> works;
    {
        std::lock_guard lock(Main().mutex);
        // Work runs without the lock, so it may queue more; that waits for the next call.
        works.swap(Main().works);
    }
    for (const Work& work : works) RunLogged(work);
}

Task<> RunOnWorker(std::function<void()> work) {
    // The source stays with the main thread; workers only carry it.
    auto done = std::make_shared<CompletionSource<>>();
    const Task<> task = done->GetTask();
    Pool().Add([work = std::move(work), done = std::move(done)]() mutable {
        std::exception_ptr error;
        try {
            // The function is destroyed with this statement, so it lets go of its captures before
            // the result is handed back.
            std::exchange(work, nullptr)();
        } catch (...) {
            error = std::current_exception();
        }
        RunOnMainThread([done = std::move(done), error] { error ? done->SetException(error) : done->SetResult(); });
    });
    return task;
}

void StopWorkers() {
    Pool().Stop();
    // Cleared only after the join, as works that were still running may have queued results until
    // then.
    std::lock_guard lock(Main().mutex);
    Main().works.clear();
}

}
