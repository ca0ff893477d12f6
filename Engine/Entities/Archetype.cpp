#include "Engine/Entities/Archetype.h"

#include <algorithm>

namespace Nimb::Engine {

namespace {

// Every start of a column interrupts the stream from memory, so chunks are long.
constexpr int LargestColumn = 256 * 1024;
// What is drawn has matrices, and one draw takes this many.
constexpr int MatrixSize = 64;
constexpr int MostMatrices = 1023;

int CapacityFor(int largestValue) {
    return largestValue < MatrixSize ? LargestColumn / largestValue
                                     : std::max(1, MostMatrices * MatrixSize / largestValue);
}

}

Archetype::Archetype(std::vector<ComponentType> types) : _types(std::move(types)) {
    int largest = 1;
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
            largest = std::max(largest, info.Size);
        }
    }
    _chunkCapacity = CapacityFor(largest);
}

}
