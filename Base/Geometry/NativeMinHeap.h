#pragma once

#include <functional>
#include <queue>
#include <utility>
#include <vector>

#include "Base/Geometry/Ground.h"
#include "Engine/Jobs/Allocator.h"

namespace Nimb::Base {

struct MinHeapNode {
    CMeter2 Position;
    // The way so far and the estimate of the rest.
    float ExpectedCost = 0;
};

// A queue that gives the cheapest node first, and the older one of two that cost the same. Nodes stay readable by their
// index after they have left it.
class NativeMinHeap {
public:
    // Throws an ArgumentException for an allocator that is none and a capacity that cannot be had. It grows beyond it.
    NativeMinHeap(int capacity, Allocator allocator);

    void Push(const MinHeapNode& node);
    // The index of the cheapest one, which the queue must have.
    int Pop();
    const MinHeapNode& operator[](int index) const { return _nodes[static_cast<std::size_t>(index)]; }
    bool HasNext() const { return !_queue.empty(); }
    // All nodes since the last Clear, also those that have left.
    int Count() const { return static_cast<int>(_nodes.size()); }
    void Clear();

private:
    using Entry = std::pair<float, int>;

    std::vector<MinHeapNode> _nodes;
    std::priority_queue<Entry, std::vector<Entry>, std::greater<>> _queue;
};

}
