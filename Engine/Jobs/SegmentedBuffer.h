#pragma once

#include <algorithm>
#include <array>
#include <atomic>
#include <bit>
#include <memory>
#include <mutex>

namespace Nimb::Engine {

// Elements that never move, so that several threads can append while others write what they appended.
template <class T>
class SegmentedBuffer {
public:
    explicit SegmentedBuffer(int capacity) : _firstSize(std::bit_ceil(static_cast<unsigned>(std::max(capacity, 16)))) {
        MakeSegment(0);
    }
    SegmentedBuffer(const SegmentedBuffer&) = delete;
    SegmentedBuffer& operator=(const SegmentedBuffer&) = delete;

    int Count() const { return _count.load(std::memory_order_relaxed); }
    void Clear() { _count = 0; }
    void Truncate(int count) { _count = count; }

    T& operator[](int index) const {
        const auto place = static_cast<unsigned>(index);
        if (place < _firstSize) return _segments[0][place];
        const auto segment = SegmentOf(place);
        return _segments[segment][place - SegmentStart(segment)];
    }

    // The index of the first of so many new elements, which still hold whatever was there before.
    int Append(int count = 1) {
        const int index = _count.fetch_add(count, std::memory_order_relaxed);
        const auto last = SegmentOf(static_cast<unsigned>(index + count - 1));
        for (auto segment = SegmentOf(static_cast<unsigned>(index)); segment <= last; ++segment) {
            if (!_isMade[segment].load(std::memory_order_acquire)) MakeSegment(segment);
        }
        return index;
    }

private:
    // Each segment after the first is as large as all before it together.
    std::size_t SegmentOf(unsigned place) const { return static_cast<std::size_t>(std::bit_width(place / _firstSize)); }
    unsigned SegmentStart(std::size_t segment) const { return segment == 0 ? 0 : _firstSize << (segment - 1); }

    void MakeSegment(std::size_t segment) {
        const std::lock_guard lock(_growLock);
        if (_isMade[segment]) return;
        _segments[segment] = std::unique_ptr<T[]>(new T[segment == 0 ? _firstSize : SegmentStart(segment)]);
        _isMade[segment].store(true, std::memory_order_release);
    }

    unsigned _firstSize;
    std::atomic<int> _count = 0;
    std::array<std::unique_ptr<T[]>, 32> _segments;
    std::array<std::atomic<bool>, 32> _isMade{};
    std::mutex _growLock;
};

}
