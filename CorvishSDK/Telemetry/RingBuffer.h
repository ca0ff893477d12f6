#pragma once

#include <algorithm>
#include <atomic>
#include <bit>
#include <cstdint>
#include <optional>
#include <thread>
#include <vector>

namespace Nimb::CorvishSDK {

// A queue between one thread that adds and one that takes. It never locks, and after its making it never allocates.
template <class T>
class RingBuffer {
public:
    explicit RingBuffer(int capacity) : _entries(std::bit_ceil(static_cast<std::size_t>(std::max(capacity, 2)))) {}

    int Capacity() const { return static_cast<int>(_entries.size()); }
    // May be one off while both threads are at it.
    int Count() const { return static_cast<int>(_produced.load() - _consumed.load()); }

    // False when it is full.
    bool TryEnqueue(T item) {
        const std::uint64_t next = _produced.load(std::memory_order_relaxed) + 1;
        if (next - _consumed.load(std::memory_order_acquire) > _entries.size()) return false;
        At(next) = std::move(item);
        _produced.store(next, std::memory_order_release);
        return true;
    }
    // Nothing when it is empty.
    std::optional<T> TryDequeue() {
        const std::uint64_t next = _consumed.load(std::memory_order_relaxed) + 1;
        if (_produced.load(std::memory_order_acquire) < next) return std::nullopt;
        std::optional<T> item = std::move(At(next));
        _consumed.store(next, std::memory_order_release);
        return item;
    }

    // These wait for the other thread.
    void Enqueue(const T& item) {
        while (!TryEnqueue(item)) std::this_thread::yield();
    }
    T Dequeue() {
        while (true) {
            if (std::optional<T> item = TryDequeue()) return std::move(*item);
            std::this_thread::yield();
        }
    }

private:
    T& At(std::uint64_t sequence) { return _entries[sequence & (_entries.size() - 1)]; }

    static constexpr std::size_t cacheLine = 64;

    std::vector<T> _entries;
    // How many items there have been. Each has a cache line of its own, so that the threads don't disturb each other.
    alignas(cacheLine) std::atomic<std::uint64_t> _produced = 0;
    alignas(cacheLine) std::atomic<std::uint64_t> _consumed = 0;
};

}
