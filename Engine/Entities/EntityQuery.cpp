/*
 * Finds the chunks that a query asks for and hands them to counts, lookups and jobs. An archetype
 * is matched against the description once and remembered in _matches, while the filters are
 * checked for each chunk on every call, since shared values and changes differ between calls.
 * Counting and scheduling both start from FindChunks, and the schedule methods pass its result on
 * to EntityManager::Schedule, which runs it after earlier jobs.
 */
#include "Engine/Entities/EntityQuery.h"

#include <algorithm>

#include "Engine/Entities/EntityManager.h"

namespace Nimb::Engine {

namespace {

bool IsKnown(const EntityQueryDescription& description, ComponentType type) {
    return std::ranges::count(description.All, type, &EntityQueryDescription::Required::Type) > 0 ||
           std::ranges::count(description.Any, type) > 0;
}

// Whether another component of the archetype decides over one that the query writes.
bool IsOverruled(const EntityQueryDescription& description, const Archetype& archetype) {
    // If A names B as its WriteGroup, a query that writes B without naming A in All or Any skips
    // archetypes with A. Reading B alone excludes nothing.
    return std::ranges::any_of(archetype.Types(), [&](ComponentType type) {
        const ComponentType target = type.Info().WriteGroup;
        const auto isWritten = [target](const auto& required) { return required.IsWritten && required.Type == target; };
        return target.Index >= 0 && std::ranges::any_of(description.All, isWritten) && !IsKnown(description, type);
    });
}

// So many chunks, or parts of them, that it is worth a thread: many hold but a few entities.
int BatchSizeFor(int partCount, int entityCount) {
    constexpr int WorthAThread = 512;
    // 100 parts with 1000 entities give 51200 / 1000 = 51 parts a batch, about 510 entities. Four
    // parts with 4096 give 0, raised to 1. The inner max keeps an empty query from dividing by
    // zero.
    return std::max(1, partCount * WorthAThread / std::max(1, entityCount));
}

}

bool EntityQueryDescription::Matches(const Archetype& archetype) const {
    const auto has = [&archetype](ComponentType type) { return archetype.Has(type); };
    return std::ranges::all_of(All, has, &Required::Type) && (Any.empty() || std::ranges::any_of(Any, has)) &&
           std::ranges::none_of(None, has) && !(RespectsWriteGroups && IsOverruled(*this, archetype));
}

void EntityQuery::ClearFilters() {
    _sharedFilters.clear();
    _changeFilters.clear();
}

void EntityQuery::FindNewArchetypes() const {
    const std::vector<Archetype*>& archetypes = _entities->Store().Archetypes();
    // Goes on where the last call stopped, which relies on new archetypes being appended to the
    // list.
    for (; _seenArchetypes < archetypes.size(); ++_seenArchetypes) {
        const Archetype* archetype = archetypes[_seenArchetypes];
        if (_description.Matches(*archetype)) _matches.push_back(archetype);
    }
}

bool EntityQuery::PassesFilters(const Chunk& chunk, const std::vector<int>& sharedIndices) const {
    for (std::size_t i = 0; i < sharedIndices.size(); ++i) {
        // Both lists have the same order. All shared filters must hold, but one changed component
        // is enough for the change filters.
        if (chunk.SharedIndex(_sharedFilters[i].Type) != sharedIndices[i]) return false;
    }
    const auto hasChanged = [&](ComponentType type) { return chunk.HasChanged(type, _entities->LastRunVersion()); };
    return _changeFilters.empty() || std::ranges::any_of(_changeFilters, hasChanged);
}

std::vector<Chunk*> EntityQuery::Chunks() const {
    // The caller may touch the chunks at once, so no job may still be using them.
    _entities->CompleteAllJobs();
    return FindChunks();
}

std::vector<Chunk*> EntityQuery::FindChunks() const {
    // Jobs that still run may yet change something.
    if (!_changeFilters.empty()) _entities->CompleteAllJobs();
    FindNewArchetypes();
    const EntityStore& store = _entities->Store();
    std::vector<int> sharedIndices;
    for (const SharedFilter& filter : _sharedFilters) {
        // Looked up on each call, because a value that no entity had last time may be in use now.
        sharedIndices.push_back(store.Shared().Find(filter.Type, filter.Value.get()));
        // No entity has the value.
        if (sharedIndices.back() < 0) return {};
    }
    std::vector<Chunk*> chunks;
    for (const Archetype* archetype : _matches) {
        store.ForEachChunk(*archetype, [&](Chunk& chunk) {
            if (PassesFilters(chunk, sharedIndices)) chunks.push_back(&chunk);
        });
    }
    return chunks;
}

int EntityQuery::Count() const {
    int count = 0;
    for (const Chunk* chunk : FindChunks()) count += chunk->Count();
    return count;
}

bool EntityQuery::Contains(Entity entity) const {
    const EntityStore::Place* place = _entities->Store().Find(entity);
    // An entity of a matching archetype is still not contained when the filters reject its chunk.
    return place && std::ranges::count(FindChunks(), place->Where) > 0;
}

JobHandle EntityQuery::ScheduleChunks(std::function<void(Chunk&, int)> body) const {
    std::vector<Chunk*> chunks = FindChunks();
    std::vector<int> firstIndices;
    int count = 0;
    for (const Chunk* chunk : chunks) {
        // Chunks of 100, 50 and 30 entities start at 0, 100 and 150, so jobs can fill one array
        // without overlapping.
        firstIndices.push_back(count);
        count += chunk->Count();
    }
    // Taken before the lambda moves the vector away.
    const int length = static_cast<int>(chunks.size());
    return _entities->Schedule(
        [chunks = std::move(chunks), firstIndices = std::move(firstIndices), body = std::move(body)](int i) {
            const auto index = static_cast<std::size_t>(i);
            body(*chunks[index], firstIndices[index]);
        },
        length, BatchSizeFor(length, count));
}

JobHandle EntityQuery::ScheduleRows(std::function<void(Chunk&, RowRange)> body) const {
    // Few enough to keep all threads busy.
    constexpr int MostRows = 1024;
    std::vector<std::pair<Chunk*, RowRange>> parts;
    int count = 0;
    for (Chunk* chunk : FindChunks()) {
        count += chunk->Count();
        // 2500 entities become rows 0 to 1023, 1024 to 2047 and 2048 to 2499. Parts of one chunk
        // may run at the same time, so a body must keep to its own rows.
        for (int first = 0; first < chunk->Count(); first += MostRows) {
            parts.push_back({chunk, {first, std::min(MostRows, chunk->Count() - first)}});
        }
    }
    const int length = static_cast<int>(parts.size());
    return _entities->Schedule(
        [parts = std::move(parts), body = std::move(body)](int i) {
            const auto& [chunk, rows] = parts[static_cast<std::size_t>(i)];
            body(*chunk, rows);
        },
        length, BatchSizeFor(length, count));
}

}
