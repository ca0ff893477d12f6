#pragma once

#include <unordered_set>
#include <vector>

#include "Engine/Entities/EntityManager.h"
#include "Engine/Jobs/NativeMultiHashMap.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// Makes an entity for each value. Those of one key are copies of one original, made in one go.
template <class Key, class Value>
class BatchedInstanceCreater {
public:
    explicit BatchedInstanceCreater(EntityManager& entities) : _entities(entities) {}
    virtual ~BatchedInstanceCreater() = default;

    void CreateInstances(const NativeMultiHashMap<Key, Value>& data) {
        NativeArray<Entity> created(data.Count(), Allocator::Temp);
        Create(data, created.Span());
    }
    // Key after key. What no original was made for leaves null entities at the end.
    NativeArray<Entity> CreateInstancesToArray(const NativeMultiHashMap<Key, Value>& data, Allocator allocator) {
        NativeArray<Entity> created(data.Count(), allocator);
        Create(data, created.Span());
        return created;
    }

protected:
    virtual void BeforeCreate() {}
    // The null entity leaves out the key. Destroying the original is up to AfterCreate.
    virtual Entity SetupOriginal(const Key& key) = 0;
    virtual void ApplyValueData(Entity entity, const Key& key, const Value& value) = 0;
    virtual void AfterCreate() {}

    EntityManager& Entities() const { return _entities; }

private:
    void Create(const NativeMultiHashMap<Key, Value>& data, std::span<Entity> created) {
        BeforeCreate();
        std::unordered_set<Key> seen;
        for (const Key& key : data.GetKeyArray()) {
            if (seen.insert(key).second) created = created.subspan(CreateOfKey(data, key, created));
        }
        AfterCreate();
    }
    std::size_t CreateOfKey(const NativeMultiHashMap<Key, Value>& data, const Key& key, std::span<Entity> created) {
        const Entity original = SetupOriginal(key);
        if (original == Entity::Null) return 0;
        const auto count = static_cast<std::size_t>(data.CountValues(key));
        _entities.Instantiate(original, created.first(count));
        std::size_t next = 0;
        for (const Value& value : data.Values(key)) ApplyValueData(created[next++], key, value);
        return count;
    }

    EntityManager& _entities;
};

}
