#pragma once

#include <vector>

#include "Engine/Entities/EntityLoop.h"
#include "Engine/Jobs/JobPool.h"
#include "Engine/Jobs/NativeArray.h"

namespace Nimb::Engine {

class EntityManager;

// Which entities a query finds: With<const RenderMember, ActiveRenderGroup>().Without<StashedComponent>().
// What is only read is const.
struct EntityQueryDescription {
    struct Required {
        ComponentType Type;
        bool IsWritten;
    };
    std::vector<Required> All;
    std::vector<ComponentType> Any, None;
    bool RespectsWriteGroups = false;

    template <class... Component>
    EntityQueryDescription WithAny() && {
        (Any.push_back(ComponentType::Of<Component>()), ...);
        return std::move(*this);
    }
    template <class... Component>
    EntityQueryDescription Without() && {
        (None.push_back(ComponentType::Of<Component>()), ...);
        return std::move(*this);
    }
    // Leaves out entities where a component that the query does not know of decides over one that it writes.
    EntityQueryDescription RespectingWriteGroups() && {
        RespectsWriteGroups = true;
        return std::move(*this);
    }

    bool Matches(const Archetype& archetype) const;
};

template <class... Component>
EntityQueryDescription With() {
    return {{{ComponentType::Of<Component>(), !std::is_const_v<Component>}...}, {}, {}};
}

// Finds entities by their components, always as they are now. Copies are queries of their own.
class EntityQuery {
public:
    EntityQuery() = default;
    EntityQuery(EntityManager& entities, EntityQueryDescription description)
        : _entities(&entities), _description(std::move(description)) {}

    // Only entities with this shared value. Further values narrow it down further.
    template <class T>
    EntityQuery& FilterBy(const T& value) {
        static_assert(KindOfComponent<T>() == ComponentKind::Shared);
        _sharedFilters.push_back({ComponentType::Of<T>(), std::make_shared<T>(value)});
        return *this;
    }
    // Only chunks where one of these was written since the running system ran last.
    template <class... Component>
    EntityQuery& FilterChanged() {
        (_changeFilters.push_back(ComponentType::Of<Component>()), ...);
        return *this;
    }
    void ClearFilters();

    int Count() const;
    bool IsEmpty() const { return FindChunks().empty(); }
    bool Contains(Entity entity) const;
    std::vector<Chunk*> Chunks() const;
    NativeArray<Entity> ToEntities(Allocator allocator = Allocator::Temp) const {
        return ToComponents<Entity>(allocator);
    }
    template <class T>
    NativeArray<StoredComponent<T>> ToComponents(Allocator allocator = Allocator::Temp) const {
        NativeArray<StoredComponent<T>> values(Count(), allocator);
        auto* next = values.begin();
        for (const Chunk* chunk : Chunks()) next = std::ranges::copy(chunk->Read<T>(), next).out;
        return values;
    }

    // Calls the body for each entity with the components that it names, such as
    // [](const Speed& speed, Position& position), and with the Entity itself if it asks for it. It must not create or
    // destroy entities, nor add or remove components.
    template <class Body>
    void ForEach(Body&& body) const {
        for (Chunk* chunk : Chunks()) ForEachEntity(*chunk, {0, chunk->Count()}, body);
    }
    // The same on many threads at once, after all jobs that were scheduled for these entities before. Whatever touches
    // entities on the main thread waits for it.
    template <class Body>
    JobHandle ScheduleForEach(Body body) const {
        return ScheduleRows(
            [body = std::move(body)](Chunk& chunk, RowRange rows) mutable { ForEachEntity(chunk, rows, body); });
    }
    // The same for whole chunks. The body also gets the index that the chunk's first entity has in the query.
    JobHandle ScheduleChunks(std::function<void(Chunk& chunk, int firstIndex)> body) const;

private:
    struct SharedFilter {
        ComponentType Type;
        std::shared_ptr<const void> Value;
    };

    JobHandle ScheduleRows(std::function<void(Chunk& chunk, RowRange rows)> body) const;
    std::vector<Chunk*> FindChunks() const;
    void FindNewArchetypes() const;
    bool PassesFilters(const Chunk& chunk, const std::vector<int>& sharedIndices) const;

    EntityManager* _entities = nullptr;
    EntityQueryDescription _description;
    std::vector<SharedFilter> _sharedFilters;
    std::vector<ComponentType> _changeFilters;
    // Archetypes never go, so only the new ones have to be looked at.
    mutable std::vector<const Archetype*> _matches;
    mutable std::size_t _seenArchetypes = 0;
};

}
