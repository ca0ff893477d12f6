#pragma once

#include <span>
#include <unordered_map>
#include <vector>

#include "Engine/Entities/ComponentType.h"

namespace Nimb::Engine {

// A set of component types. Entities with the same set are stored together.
class Archetype {
public:
    struct Column {
        ComponentType Type;
        int Size;
        ColumnOperations Operations;
    };

    // Sorted, without doubles.
    explicit Archetype(std::vector<ComponentType> types);
    Archetype(const Archetype&) = delete;
    Archetype& operator=(const Archetype&) = delete;

    const std::vector<ComponentType>& Types() const { return _types; }
    bool Has(ComponentType type) const { return PlaceOf(type) >= 0; }
    // Those that take room in the chunks. The first holds the entities themselves.
    const std::vector<Column>& Columns() const { return _columns; }
    const std::vector<ComponentType>& SharedTypes() const { return _sharedTypes; }
    // The position among the columns, or among the shared types. Negative when it is not there.
    int PlaceOf(ComponentType type) const {
        const auto index = static_cast<std::size_t>(type.Index);
        return index < _places.size() ? _places[index] : -1;
    }
    // Whether anything outlives the destruction of its entities.
    bool HasState() const { return _hasState; }
    // How many entities a full chunk holds.
    int ChunkCapacity() const { return _chunkCapacity; }

private:
    friend class EntityStore;

    std::vector<ComponentType> _types;
    std::vector<ComponentType> _sharedTypes;
    std::vector<Column> _columns;
    std::vector<int> _places;
    bool _hasState = false;
    int _chunkCapacity = 0;

    // Where entities went before when a type was added or removed.
    std::unordered_map<int, Archetype*> _afterAdding, _afterRemoving;
};

}
