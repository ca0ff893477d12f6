#pragma once

#include "Engine/Entities/EntityManager.h"

namespace Nimb::Engine {

// Reads and, unless T is const, writes a component of any entity from within a job. Only one thread at a time may write
// the same entity.
template <class T>
class ComponentLookup {
    using Stored =
        std::conditional_t<std::is_const_v<T>, const StoredComponent<std::remove_const_t<T>>, StoredComponent<T>>;

public:
    explicit ComponentLookup(EntityManager& entities) : _store(&entities.Store()) {}

    bool Has(Entity entity) const {
        const EntityStore::Place* place = _store->Find(entity);
        return place && place->Where->GetArchetype().Has(_type);
    }
    // Null when the entity is gone or does not have it.
    Stored* Find(Entity entity) const { return Has(entity) ? &(*this)[entity] : nullptr; }
    Stored& operator[](Entity entity) const {
        static_assert(HasOwnValues<std::remove_const_t<T>>);
        const EntityStore::Place& place = _store->At(entity);
        if constexpr (std::is_const_v<T>) {
            return *static_cast<Stored*>(_store->Value(place, _type));
        } else {
            return *static_cast<Stored*>(_store->WriteValue(place, _type));
        }
    }

private:
    EntityStore* _store;
    ComponentType _type = ComponentType::Of<T>();
};

}
