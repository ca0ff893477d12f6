#pragma once

#include <type_traits>

#include "Engine/Core/Errors.h"
#include "Engine/Entities/Chunk.h"

namespace Nimb::Engine {

template <class Stored>
using ComponentOf = typename ComponentOfStorage<std::remove_const_t<Stored>>::Type;

// The array behind one parameter of a loop body.
template <class Parameter>
auto* ColumnFor(Chunk& chunk) {
    using Stored = std::remove_reference_t<Parameter>;
    using Component = ComponentOf<Stored>;
    static_assert(std::is_same_v<Stored, Entity> || std::is_reference_v<Parameter>, "Take components by reference.");
    if (!chunk.Has<Component>()) throw ArgumentException("The query does not ask for " + TypeName<Component>() + ".");
    if constexpr (std::is_const_v<Stored> || std::is_same_v<Stored, Entity>) {
        return chunk.Read<Component>().data();
    } else {
        return chunk.Write<Component>().data();
    }
}

// The heart of every system. No two columns overlap, which lets the compiler work on several entities at once, and on
// several vectors of them when it is told to.
template <class Body, class... Column>
void LoopOverColumns(int count, Body& body, Column* __restrict... columns) {
#pragma clang loop interleave_count(4)
    for (int i = 0; i < count; ++i) body(columns[i]...);
}

struct RowRange {
    int First;
    int Count;
};

// The parameters of the body say which columns it wants.
template <class Body, class Owner, class Result, class... Parameter>
void LoopOverRows(Chunk& chunk, RowRange rows, Body& body, Result (Owner::*)(Parameter...) const) {
    LoopOverColumns(rows.Count, body, (ColumnFor<Parameter>(chunk) + rows.First)...);
}
template <class Body, class Owner, class Result, class... Parameter>
void LoopOverRows(Chunk& chunk, RowRange rows, Body& body, Result (Owner::*)(Parameter...)) {
    LoopOverColumns(rows.Count, body, (ColumnFor<Parameter>(chunk) + rows.First)...);
}

// Calls the body for some entities of the chunk.
template <class Body>
void ForEachEntity(Chunk& chunk, RowRange rows, Body& body) {
    LoopOverRows(chunk, rows, body, &Body::operator());
}

}
