#pragma once

#include <atomic>
#include <mutex>

namespace Nimb::Engine {

// Wakes threads that wait for a change. Used like a condition variable, since those of glibc 2.36 miss a call now and
// then, and the game stood still.
class Bell {
public:
    // The condition is read under the lock, and so is what it reads changed.
    template <class Condition>
    void Wait(std::unique_lock<std::mutex>& lock, Condition condition) const {
        while (!condition()) {
            const int heard = _count;
            lock.unlock();
            // Returns at once when it has rung meanwhile.
            _count.wait(heard);
            lock.lock();
        }
    }
    void WakeOne() {
        ++_count;
        _count.notify_one();
    }
    void WakeAll() {
        ++_count;
        _count.notify_all();
    }

private:
    std::atomic<int> _count = 0;
};

}
