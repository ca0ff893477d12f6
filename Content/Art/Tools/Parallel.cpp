/*
 * Runs numbered work on several threads that draw their next number from one shared counter, so a
 * slow piece does not hold up the rest.
 */
#include "Content/Art/Tools/Parallel.h"

#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

namespace Nimb::Content {

void InParallel(std::size_t count, const std::function<void(std::size_t)>& work) {
    std::atomic<std::size_t> next = 0;
    std::exception_ptr error;
    std::mutex errorLock;
    const auto run = [&] {
        for (std::size_t i = next++; i < count; i = next++) {
            try {
                work(i);
            } catch (...) {
                // Later failures are dropped, and the thread goes on with the next number.
                const std::scoped_lock lock(errorLock);
                if (!error) error = std::current_exception();
            }
        }
    };
    {
        // The threads join at the end of this block, so the error is read after the last write to
        // it. The processor count may be reported as 0, hence at least one.
        std::vector<std::jthread> threads;
        for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) threads.emplace_back(run);
    }
    if (error) std::rethrow_exception(error);
}

}
