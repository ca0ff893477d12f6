#pragma once

#include <cassert>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "Engine/Jobs/Allocator.h"

namespace Nimb::Engine {

// Copies refer to the same elements, which live until the last copy is disposed of or gone.
template <class T>
class NativeList {
    struct Storage {
        std::vector<T> Elements;
        std::mutex Lock;
    };

public:
    // For jobs that add from several threads at once. Nothing may read the list meanwhile.
    class ParallelWriter {
    public:
        void Add(const T& value) const {
            const std::lock_guard lock(_storage->Lock);
            _storage->Elements.push_back(value);
        }
        // Takes the lock once for all of them.
        void AddRange(std::span<const T> values) const {
            const std::lock_guard lock(_storage->Lock);
            _storage->Elements.insert(_storage->Elements.end(), values.begin(), values.end());
        }

    private:
        friend class NativeList;
        explicit ParallelWriter(std::shared_ptr<Storage> storage) : _storage(std::move(storage)) {}
        std::shared_ptr<Storage> _storage;
    };

    NativeList() = default;
    explicit NativeList(Allocator allocator) : NativeList(0, allocator) {}
    explicit NativeList(int capacity, Allocator allocator = Allocator::Persistent) {
        CheckAllocator(allocator);
        CheckLength(capacity);
        _storage = std::make_shared<Storage>();
        SetCapacity(capacity);
    }

    bool IsCreated() const { return _storage != nullptr; }
    int Length() const { return static_cast<int>(Elements().size()); }
    bool IsEmpty() const { return Elements().empty(); }
    int Capacity() const { return static_cast<int>(Elements().capacity()); }
    // Never goes below what the list holds.
    void SetCapacity(int capacity) const { Elements().reserve(static_cast<std::size_t>(capacity)); }

    T& operator[](int index) const {
        assert(index >= 0 && index < Length());
        return Elements()[static_cast<std::size_t>(index)];
    }
    std::span<T> Span() const { return Elements(); }
    auto begin() const { return Elements().begin(); }
    auto end() const { return Elements().end(); }

    void Add(const T& value) const { Elements().push_back(value); }
    void AddRange(std::span<const T> values) const {
        Elements().insert(Elements().end(), values.begin(), values.end());
    }
    // The last element takes the free place.
    void RemoveAtSwapBack(int index) const {
        (*this)[index] = Elements().back();
        Elements().pop_back();
    }
    void Resize(int length) const { Elements().resize(static_cast<std::size_t>(length)); }
    void Clear() const { Elements().clear(); }
    ParallelWriter AsParallelWriter() const { return ParallelWriter(_storage); }

    void Dispose() { _storage = nullptr; }

private:
    std::vector<T>& Elements() const {
        assert(IsCreated());
        return _storage->Elements;
    }

    std::shared_ptr<Storage> _storage;
};

}
