#include "Engine/Entities/Archetype.h"

#include <algorithm>

namespace Nimb::Engine {

namespace {

// Large enough that a loop hardly notices the step to the next chunk, and small enough for the nearest caches.
constexpr int ChunkBytes = 32 * 1024;
constexpr int SmallestCapacity = 16;

}

Archetype::Archetype(std::vector<ComponentType> types) : _types(std::move(types)) {
    int rowBytes = 0;
    for (const ComponentType type : _types) {
        const ComponentInfo& info = type.Info();
        _hasState = _hasState || info.IsState();
        _places.resize(static_cast<std::size_t>(type.Index) + 1, -1);
        if (info.Kind == ComponentKind::Shared) {
            _places.back() = static_cast<int>(_sharedTypes.size());
            _sharedTypes.push_back(type);
        } else {
            _places.back() = static_cast<int>(_columns.size());
            if (info.Size > 0) _columns.push_back({type, info.Size, info.Column});
            rowBytes += info.Size;
        }
    }
    _chunkCapacity = std::max(SmallestCapacity, ChunkBytes / rowBytes);
}

}
