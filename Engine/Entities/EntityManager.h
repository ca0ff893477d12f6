#pragma once

#include "Engine/Entities/EntityQuery.h"
#include "Engine/Entities/EntityStore.h"

namespace Nimb::Engine {

// Creates, changes and destroys the entities of one world. For the main thread, where every call first waits for the
// jobs that use the entities. Jobs read and write single entities through a ComponentLookup.
//
// An entity that does not exist is a MissingObjectException, a component that it does not have an ArgumentException.
// References to components hold until the next structural change: until something is created or destroyed, or gets
// other components or shared values.
class EntityManager {
public:
    EntityManager() = default;
    EntityManager(const EntityManager&) = delete;
    EntityManager& operator=(const EntityManager&) = delete;

    template <class... Component>
    const Archetype* CreateArchetype() {
        return &_store.GetArchetype({ComponentType::Of<Component>()...});
    }

    Entity CreateEntity(const Archetype* archetype);
    template <class T>
    Entity CreateEntity(const T& component) {
        const Entity entity = CreateEntity(CreateArchetype<T>());
        SetComponent(entity, component);
        return entity;
    }
    // Fills the whole span.
    void CreateEntities(const Archetype* archetype, std::span<Entity> created);

    // Copies all components, buffers and shared values, but no state.
    Entity Instantiate(Entity source);
    void Instantiate(Entity source, std::span<Entity> copies);

    // Entities that do not exist any more are passed over.
    void DestroyEntity(Entity entity) { DestroyEntities({&entity, 1}); }
    void DestroyEntities(std::span<const Entity> entities);
    void DestroyEntities(const EntityQuery& query) { DestroyEntities(query.ToEntities().Span()); }

    bool Exists(Entity entity) const { return _store.Find(entity) != nullptr; }

    template <class T>
    bool HasComponent(Entity entity) const {
        const EntityStore::Place* place = _store.Find(entity);
        return place && place->Where->Has<T>();
    }
    template <class T>
    const StoredComponent<T>& GetComponent(Entity entity) {
        CompleteAllJobs();
        const EntityStore::Place& place = _store.At(entity);
        if constexpr (KindOfComponent<T>() == ComponentKind::Shared) {
            return GetShared<T>(SharedIndexOf(place, ComponentType::Of<T>()));
        } else {
            static_assert(HasOwnValues<T>);
            return *static_cast<const StoredComponent<T>*>(_store.Value(place, ComponentType::Of<T>()));
        }
    }
    // Null when the entity is gone or does not have it.
    template <class T>
    const StoredComponent<T>* TryGetComponent(Entity entity) {
        return HasComponent<T>(entity) ? &GetComponent<T>(entity) : nullptr;
    }
    // For changes in place, which count as such whether anything is written or not.
    template <class T>
    StoredComponent<T>& EditComponent(Entity entity) {
        static_assert(HasOwnValues<T>);
        CompleteAllJobs();
        return *static_cast<StoredComponent<T>*>(_store.WriteValue(_store.At(entity), ComponentType::Of<T>()));
    }
    template <class T>
    void SetComponent(Entity entity, const T& value) {
        if constexpr (KindOfComponent<T>() == ComponentKind::Shared) {
            CompleteAllJobs();
            _store.SetShared(entity, ComponentType::Of<T>(), AddShared(value));
        } else if constexpr (std::is_empty_v<T>) {
            if (!HasComponent<T>(entity)) throw ArgumentException("The entity has no " + TypeName<T>() + ".");
        } else {
            EditComponent<T>(entity) = value;
        }
    }

    template <class T>
    std::vector<T>& GetBuffer(Entity entity) {
        return EditComponent<T>(entity);
    }
    template <class T>
    void SetObject(Entity entity, T& object) {
        EditComponent<T>(entity) = object;
    }

    // Nothing happens when the entity has the component already, or does not have it.
    template <class T>
    void AddComponent(Entity entity) {
        AddType({&entity, 1}, ComponentType::Of<T>());
    }
    template <class T>
    void AddComponent(Entity entity, const T& value) {
        AddComponent<T>(entity);
        SetComponent(entity, value);
    }
    template <class T>
    void AddComponent(std::span<const Entity> entities) {
        AddType(entities, ComponentType::Of<T>());
    }
    template <class T>
    void AddComponent(const EntityQuery& query) {
        AddComponent<T>(query.ToEntities().Span());
    }
    template <class T>
    void RemoveComponent(Entity entity) {
        RemoveType({&entity, 1}, ComponentType::Of<T>());
    }
    template <class T>
    void RemoveComponent(std::span<const Entity> entities) {
        RemoveType(entities, ComponentType::Of<T>());
    }
    template <class T>
    void RemoveComponent(const EntityQuery& query) {
        RemoveComponent<T>(query.ToEntities().Span());
    }

    // A component that at most one entity has. With more of them, or none, getting and setting is an
    // InvalidOperationException.
    template <class T>
    bool HasSingleton() {
        return !EntityQuery(*this, With<const T>()).IsEmpty();
    }
    template <class T>
    Entity GetSingletonEntity() {
        return OnlyEntity(EntityQuery(*this, With<const T>()), ComponentType::Of<T>());
    }
    template <class T>
    const StoredComponent<T>& GetSingleton() {
        return GetComponent<T>(GetSingletonEntity<T>());
    }
    template <class T>
    void SetSingleton(const T& value) {
        SetComponent(GetSingletonEntity<T>(), value);
    }

    // All shared indices are below this.
    int SharedCount() const { return _store.Shared().Count(); }
    template <class T>
    const T& GetShared(int index) const {
        if (const void* value = _store.Shared().At(ComponentType::Of<T>(), index)) return *static_cast<const T*>(value);
        throw ArgumentOutOfRangeException("No " + TypeName<T>() + " has the index " + std::to_string(index) + ".");
    }
    // The distinct values that entities have, each with its index.
    template <class T>
    std::vector<std::pair<int, T>> GetAllShared() const {
        std::vector<std::pair<int, T>> all;
        for (int i = 0; i < SharedCount(); ++i) {
            const void* value = _store.Shared().At(ComponentType::Of<T>(), i);
            if (value) all.emplace_back(i, *static_cast<const T*>(value));
        }
        return all;
    }

    // Rises with every structural change that touches an entity with the component.
    template <class T>
    ChangeVersion OrderVersion() const {
        return _store.OrderVersion(ComponentType::Of<T>());
    }
    // When the running system ran last. What was written since is newer.
    ChangeVersion LastRunVersion() const { return _lastRunVersion; }

    // Runs a job that uses entities, after those that were scheduled before it.
    JobHandle Schedule(std::function<void(int)> job, int length, int batchSize = 1);
    void CompleteAllJobs() {
        if (_hasJobs) WaitForJobs();
    }

    EntityStore& Store() { return _store; }
    // Destroys everything, state too.
    void Clear();

private:
    friend class ComponentSystem;

    template <class T>
    int AddShared(const T& value) {
        const int index = _store.Shared().Find(ComponentType::Of<T>(), &value);
        return index >= 0 ? index : _store.Shared().Add(ComponentType::Of<T>(), std::make_shared<T>(value));
    }
    static int SharedIndexOf(const EntityStore::Place& place, ComponentType type);
    static Entity OnlyEntity(const EntityQuery& query, ComponentType type);
    void AddType(std::span<const Entity> entities, ComponentType type);
    void RemoveType(std::span<const Entity> entities, ComponentType type);
    void WaitForJobs();

    EntityStore _store;
    JobHandle _lastJob;
    bool _hasJobs = false;
    ChangeVersion _lastRunVersion = 0;
};

}
