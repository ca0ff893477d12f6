/*
 * Holds a fixed number of elements in shared memory, with a span beside it for access. Copying an
 * array copies only the reference, so a change through one copy shows in all, even through a const
 * one. The length is set when the array is made.
 */
#pragma once

#include <algorithm>
#include <cassert>
#include <memory>
#include <span>

#include "Engine/Jobs/Allocator.h"

namespace Nimb::Engine {

// Copies refer to the same elements, which live until the last copy is disposed of or gone.
template <class T>
class NativeArray {
public:
    NativeArray() = default;
    explicit NativeArray(int length, Allocator allocator = Allocator::Persistent,
                         NativeArrayOptions options = NativeArrayOptions::ClearMemory) {
        CheckAllocator(allocator);
        CheckLength(length);
        const auto size = static_cast<std::size_t>(length);
        // The parentheses zero plain types; without them their elements hold no defined value
        // until written.
        _storage = std::shared_ptr<T[]>(options == NativeArrayOptions::ClearMemory ? new T[size]() : new T[size]);
        _elements = {_storage.get(), size};
    }
    explicit NativeArray(std::span<const T> values, Allocator allocator = Allocator::Persistent)
        : NativeArray(static_cast<int>(values.size()), allocator, NativeArrayOptions::UninitializedMemory) {
        // Overwrites every element, so clearing them first would be wasted.
        std::ranges::copy(values, begin());
    }

    // True for an array of length 0 as well, but not for a default or disposed one.
    bool IsCreated() const { return _storage != nullptr; }
    int Length() const { return static_cast<int>(_elements.size()); }
    T& operator[](int index) const {
        // Checked only in builds that keep assertions.
        assert(index >= 0 && index < Length());
        return _elements[static_cast<std::size_t>(index)];
    }
    std::span<T> Span() const { return _elements; }
    T* begin() const { return _elements.data(); }
    T* end() const { return _elements.data() + _elements.size(); }

    // Lets go of this copy alone; the others keep the elements alive.
    void Dispose() { *this = {}; }

private:
    std::shared_ptr<T[]> _storage;
    std::span<T> _elements;
};

}
