/*
 * Offers small components for tests, covering plain, shared, buffer and state storage, and a
 * helper that lists what a query finds.
 */
#pragma once

#include <vector>

#include "Engine/Entities/EntityManager.h"

namespace Nimb::Engine::Tests {

struct Position {
    int X = 0;
    bool operator==(const Position&) const = default;
};
struct Speed {
    /* Differs from zero, so a default-constructed value can be told from zeroed memory. */
    int X = 1;
};
struct Hidden {};
struct Cell {
    static constexpr auto StoredAs = ComponentKind::Shared;
    int X = 0;
    bool operator==(const Cell&) const = default;
};
struct Item {
    static constexpr auto StoredAs = ComponentKind::Buffer;
    int Value = 0;
    bool operator==(const Item&) const = default;
};
struct Noted {
    static constexpr auto StoredAs = ComponentKind::State;
};
struct NotedValue {
    static constexpr auto StoredAs = ComponentKind::State;
    int Value = 0;
};

/* Copies the entities out, so the result does not depend on the temporary array. */
inline std::vector<Entity> List(const EntityQuery& query) {
    const NativeArray<Entity> entities = query.ToEntities();
    return {entities.begin(), entities.end()};
}

}
