#pragma once

#include <atomic>
#include <memory>
#include <span>
#include <vector>

#include "Engine/Entities/Archetype.h"

namespace Nimb::Engine {

struct ChunkGroup;

// The entities of one archetype with the same shared values, an array for each component.
// Chunks stay where they are until a structural change touches one of their component types.
class Chunk {
public:
    Chunk(ChunkGroup& group, const std::atomic<ChangeVersion>& clock);
    ~Chunk();
    Chunk(const Chunk&) = delete;
    Chunk& operator=(const Chunk&) = delete;

    int Count() const { return _count; }
    const Archetype& GetArchetype() const { return _archetype; }
    std::span<const Entity> Entities() const { return Read<Entity>(); }

    template <class T>
    bool Has() const {
        return _archetype.Has(ComponentType::Of<T>());
    }
    // Empty when the chunk does not have the component.
    template <class T>
    std::span<const StoredComponent<T>> Read() const {
        return ColumnSpan<T>(_archetype.PlaceOf(ComponentType::Of<T>()));
    }
    // The same, and the whole chunk counts as changed.
    template <class T>
    std::span<StoredComponent<T>> Write() {
        const int column = _archetype.PlaceOf(ComponentType::Of<T>());
        if (column >= 0) MarkChanged(column);
        return ColumnSpan<T>(column);
    }
    // Which shared value its entities have, or a negative number.
    template <class T>
    int SharedIndex() const {
        static_assert(KindOfComponent<T>() == ComponentKind::Shared);
        return SharedIndex(ComponentType::Of<T>());
    }
    int SharedIndex(ComponentType type) const;

    template <class T>
    bool HasChanged(ChangeVersion since) const {
        return HasChanged(ComponentType::Of<T>(), since);
    }
    bool HasChanged(ComponentType type, ChangeVersion since) const;

private:
    friend class EntityStore;

    template <class T>
    std::span<StoredComponent<T>> ColumnSpan(int column) const {
        static_assert(HasOwnValues<T>);
        if (column < 0) return {};
        auto* values = reinterpret_cast<StoredComponent<T>*>(_columns[static_cast<std::size_t>(column)].Start);
        return {values, static_cast<std::size_t>(_count)};
    }

    void* At(int column, int row) const {
        const auto index = static_cast<std::size_t>(column);
        return _columns[index].Start + static_cast<std::size_t>(row) * static_cast<std::size_t>(Columns()[index].Size);
    }
    const std::vector<Archetype::Column>& Columns() const { return _archetype.Columns(); }
    // Chunks start small, for there are many with few entities, and grow to the full size of their archetype.
    bool IsFull() const { return _count == _archetype.ChunkCapacity(); }
    void Reserve(int capacity);
    void MarkChanged(int column) { Version(column).store(_clock, std::memory_order_relaxed); }
    void MarkAllChanged();
    std::atomic<ChangeVersion>& Version(int column) const { return _columns[static_cast<std::size_t>(column)].Version; }

    struct ColumnPlace {
        std::byte* Start = nullptr;
        std::atomic<ChangeVersion> Version = 0;
    };
    struct FreeMemory {
        void operator()(std::byte* memory) const;
    };

    const Archetype& _archetype;
    const std::atomic<ChangeVersion>& _clock;
    std::unique_ptr<ColumnPlace[]> _columns;
    int _count = 0;
    int _capacity = 0;
    ChunkGroup& _group;
    std::unique_ptr<std::byte, FreeMemory> _memory;
};

// All chunks but the last one are full.
struct ChunkGroup {
    const Archetype& Type;
    // One for each shared type of the archetype.
    std::vector<int> SharedIndices;
    std::vector<std::unique_ptr<Chunk>> Chunks;
};

}
