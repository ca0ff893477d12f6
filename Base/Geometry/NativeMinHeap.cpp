/*
 * Stores the nodes in a list that only Clear empties, and orders just their costs and indexes in a
 * priority queue, so that an index from Pop still finds its node.
 */
#include "Base/Geometry/NativeMinHeap.h"

#include <cassert>
#include <limits>

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

NativeMinHeap::NativeMinHeap(int capacity, Allocator allocator) {
    CheckAllocator(allocator);
    CheckLength(capacity);
    constexpr int most = std::numeric_limits<int>::max();
    if (static_cast<std::size_t>(capacity) > most / sizeof(MinHeapNode)) {
        throw ArgumentOutOfRangeException("Length * sizeof(T) cannot exceed " + std::to_string(most) + " bytes");
    }
    _nodes.reserve(static_cast<std::size_t>(capacity));
}

void NativeMinHeap::Push(const MinHeapNode& node) {
    // Must come before push_back, while Count() is still the index that the new node will get.
    _queue.emplace(node.ExpectedCost, Count());
    _nodes.push_back(node);
}

int NativeMinHeap::Pop() {
    assert(HasNext());
    const int index = _queue.top().second;
    _queue.pop();
    return index;
}

void NativeMinHeap::Clear() {
    _queue = {};
    _nodes.clear();
}

}
