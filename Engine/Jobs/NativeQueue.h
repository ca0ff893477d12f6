#pragma once

#include <memory>
#include <optional>

#include "Engine/Jobs/Allocator.h"
#include "Engine/Jobs/SegmentedBuffer.h"

namespace Nimb::Engine {

// Copies refer to the same elements, which live until the last copy is disposed of or gone.
template <class T>
class NativeQueue {
    struct Storage {
        SegmentedBuffer<T> Elements{0};
        int Head = 0;
    };

public:
    // For jobs that add from several threads at once. Nothing may take from the queue meanwhile.
    class ParallelWriter {
    public:
        void Enqueue(const T& value) const { _storage->Elements[_storage->Elements.Append()] = value; }

    private:
        friend class NativeQueue;
        explicit ParallelWriter(std::shared_ptr<Storage> storage) : _storage(std::move(storage)) {}
        std::shared_ptr<Storage> _storage;
    };

    NativeQueue() = default;
    explicit NativeQueue(Allocator allocator) {
        CheckAllocator(allocator);
        _storage = std::make_shared<Storage>();
    }

    bool IsCreated() const { return _storage != nullptr; }
    int Count() const { return _storage->Elements.Count() - _storage->Head; }
    bool IsEmpty() const { return Count() == 0; }

    void Enqueue(const T& value) const { AsParallelWriter().Enqueue(value); }
    // Nothing when the queue is empty.
    std::optional<T> TryDequeue() const {
        if (IsEmpty()) return std::nullopt;
        T value = _storage->Elements[_storage->Head++];
        if (_storage->Head * 2 >= _storage->Elements.Count()) MoveToFront();
        return value;
    }
    void Clear() const {
        _storage->Head = 0;
        _storage->Elements.Clear();
    }
    ParallelWriter AsParallelWriter() const { return ParallelWriter(_storage); }

    void Dispose() { _storage = nullptr; }

private:
    // Keeps a queue that never runs empty from growing without end.
    void MoveToFront() const {
        const int count = Count();
        for (int i = 0; i < count; ++i) _storage->Elements[i] = std::move(_storage->Elements[_storage->Head + i]);
        _storage->Elements.Truncate(count);
        _storage->Head = 0;
    }

    std::shared_ptr<Storage> _storage;
};

}
