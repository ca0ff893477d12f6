/*
 * Makes structural changes to the entities of a world and schedules the jobs that work on them.
 * Changes wait for the scheduled jobs before they reach the store, so that chunks do not move
 * under a running job. Each scheduled job depends on the one before it, so waiting for _lastJob
 * waits for the whole chain.
 */
#include "Engine/Entities/EntityManager.h"

namespace Nimb::Engine {

Entity EntityManager::CreateEntity(const Archetype* archetype) {
    Entity entity;
    CreateEntities(archetype, {&entity, 1});
    return entity;
}

void EntityManager::CreateEntities(const Archetype* archetype, std::span<Entity> created) {
    CompleteAllJobs();
    _store.Create(*archetype, created);
}

Entity EntityManager::Instantiate(Entity source) {
    Entity copy;
    Instantiate(source, {&copy, 1});
    return copy;
}

void EntityManager::Instantiate(Entity source, std::span<Entity> copies) {
    CompleteAllJobs();
    _store.Instantiate(source, copies);
}

void EntityManager::DestroyEntities(std::span<const Entity> entities) {
    CompleteAllJobs();
    _store.Destroy(entities);
}

void EntityManager::AddType(std::span<const Entity> entities, ComponentType type) {
    CompleteAllJobs();
    // One wait serves the whole list. It holds names and not places, so it stays good when an
    // entity in it moves to another chunk.
    for (const Entity entity : entities) _store.AddType(entity, type);
}

void EntityManager::RemoveType(std::span<const Entity> entities, ComponentType type) {
    CompleteAllJobs();
    for (const Entity entity : entities) _store.RemoveType(entity, type);
}

int EntityManager::SharedIndexOf(const EntityStore::Place& place, ComponentType type) {
    const int index = place.Where->SharedIndex(type);
    if (index < 0) throw ArgumentException("The entity has no " + type.Info().Name + ".");
    return index;
}

Entity EntityManager::OnlyEntity(const EntityQuery& query, ComponentType type) {
    const NativeArray<Entity> entities = query.ToEntities();
    if (entities.Length() == 1) return entities[0];
    throw InvalidOperationException(entities.Length() == 0 ? "No entity has the singleton " + type.Info().Name + "."
                                                           : "The singleton " + type.Info().Name +
                                                                 " is ambiguous: several entities have it.");
}

// An empty handle means that the job has already run here. If it throws at index 2, indices 0 and
// 1 stay done, and the job that takes its place only rethrows the error.
JobHandle EntityManager::Schedule(std::function<void(int)> job, int length, int batchSize) {
    // A single batch is done sooner than a thread wakes up for it.
    if (length <= batchSize && _lastJob.IsCompleted()) {
        try {
            for (int i = 0; i < length; ++i) job(i);
            return {};
        } catch (...) {
            // For whoever waits, as if a thread had done it.
            job = [error = std::current_exception()](int) { std::rethrow_exception(error); };
        }
    }
    _lastJob = ScheduleParallelFor(std::move(job), length, batchSize, _lastJob);
    _hasJobs = true;
    return _lastJob;
}

void EntityManager::Clear() {
    CompleteAllJobs();
    _store.Clear();
}

void EntityManager::WaitForJobs() {
    // Lowered before the wait: when Complete throws, the next CompleteAllJobs must not come back
    // for the same jobs.
    _hasJobs = false;
    // A failed job must not fail those of the next frame as well.
    std::exchange(_lastJob, {}).Complete();
}

}
