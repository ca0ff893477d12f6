#pragma once

#include <map>
#include <memory>
#include <span>
#include <vector>

#include "Engine/Entities/Chunk.h"
#include "Engine/Entities/SharedValues.h"

namespace Nimb::Engine {

// Where the entities of a world are kept, without knowing their types. Everything here that changes which entity stands
// where needs the store for itself.
class EntityStore {
public:
    struct Place {
        Chunk* Where = nullptr;
        int Row = 0;
        int Version = 1;

        void* At(int column) const { return Where->At(column, Row); }
    };

    EntityStore() : _places(1) {}

    const Archetype& GetArchetype(std::vector<ComponentType> types);
    // In the order in which they were first asked for.
    const std::vector<Archetype*>& Archetypes() const { return _archetypeOrder; }

    // Null when the entity does not exist.
    const Place* Find(Entity entity) const {
        const auto index = static_cast<std::size_t>(entity.Index);
        if (index >= _places.size() || _places[index].Version != entity.Version) return nullptr;
        return _places[index].Where ? &_places[index] : nullptr;
    }
    // Throws a MissingObjectException when the entity does not exist.
    const Place& At(Entity entity) const;
    // The value of a component. Throws an ArgumentException when the entity does not have it.
    void* Value(const Place& place, ComponentType type) const;
    void* WriteValue(const Place& place, ComponentType type);

    void Create(const Archetype& archetype, std::span<Entity> created);
    void Instantiate(Entity source, std::span<Entity> copies);
    // Passes over entities that do not exist.
    void Destroy(std::span<const Entity> entities);

    void Clear();

    void AddType(Entity entity, ComponentType type);
    void RemoveType(Entity entity, ComponentType type);
    void SetShared(Entity entity, ComponentType type, int sharedIndex);

    template <class Visit>
    void ForEachChunk(const Archetype& archetype, Visit&& visit) const {
        const auto groups = _groups.find(&archetype);
        if (groups == _groups.end()) return;
        for (const auto& [shared, group] : groups->second) {
            for (const std::unique_ptr<Chunk>& chunk : group.Chunks) visit(*chunk);
        }
    }

    SharedValues& Shared() { return _shared; }
    const SharedValues& Shared() const { return _shared; }
    ChangeVersion OrderVersion(ComponentType type) const;
    ChangeVersion Clock() const { return _clock; }
    void AdvanceClock() { ++_clock; }

private:
    using Groups = std::map<std::vector<int>, ChunkGroup>;
    struct Rows {
        Chunk& Where;
        int First;
        int Count;
    };

    ChunkGroup& GetGroup(const Archetype& archetype, const std::vector<int>& sharedIndices);
    std::vector<int> CarrySharedIndices(const Chunk& from, const Archetype& to);
    Rows AddRows(ChunkGroup& group, int wanted);
    void AssignEntities(const Rows& rows, Entity* created);
    void Move(Entity entity, ChunkGroup& to);
    void RemoveRow(Chunk& chunk, int row);
    void RemoveLastRow(ChunkGroup& group);
    void Remove(Entity entity);
    void DestroyOne(Entity entity);
    Archetype& Neighbour(const Archetype& archetype, ComponentType type, bool isAdded);
    const Archetype& WithoutState(const Archetype& archetype);
    const Archetype& RemainsOf(const Archetype& archetype);
    void RaiseOrder(const Archetype& archetype);

    std::atomic<ChangeVersion> _clock = 1;
    std::map<std::vector<ComponentType>, std::unique_ptr<Archetype>> _archetypes;
    std::vector<Archetype*> _archetypeOrder;
    SharedValues _shared;
    std::unordered_map<const Archetype*, Groups> _groups;
    std::vector<Place> _places;
    std::vector<int> _freePlaces;
    std::vector<ChangeVersion> _orderVersions;
};

}
