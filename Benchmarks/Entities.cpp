/*
 * Times updates and culling of entities against the same work on plain arrays, and then two ways
 * to create and destroy entities. The update lambdas and the Cull functor are handed to both
 * sides, so a difference in time comes from storage and iteration and not from the arithmetic.
 * Entities, arrays and queries are set up before the timing loop. The item counts turn the times
 * into rates that can be set side by side.
 */
#include <benchmark/benchmark.h>

#include <array>
#include <tuple>

#include "Engine/Core/Shapes.h"
#include "Engine/Entities/World.h"

namespace Nimb::Engine {
namespace {

constexpr int EntityCount = 1'000'000;
constexpr int CreatedCount = 100'000;

struct Position {
    float X = 0, Z = 0;
};
struct Speed {
    float X = 1, Z = 2;
};
struct Push {
    float X = 0.5f, Z = 0.25f;
};
struct Weight {
    float Value = 2;
};
struct Age {
    float Value = 0;
};

// Each update is written once, for entities and for plain arrays.
constexpr auto UpdateOne = [](Position& position) {
    position.X += 0.5f;
    position.Z += 0.25f;
};
constexpr auto UpdateTwo = [](Position& position, const Speed& speed) {
    position.X += speed.X * 0.016f;
    position.Z += speed.Z * 0.016f;
};
// Speed is written before position reads it, so a push takes effect in the same pass. From the
// defaults, speed.X goes from 1 to 1 + 0.5 * 2 = 2, and position.X then grows by 2 * 0.016 =
// 0.032.
constexpr auto UpdateFive = [](Position& position, Speed& speed, const Push& push, const Weight& weight, Age& age) {
    speed.X += push.X * weight.Value;
    speed.Z += push.Z * weight.Value;
    position.X += speed.X * 0.016f;
    position.Z += speed.Z * 0.016f;
    age.Value += 0.016f;
};

// Keeps one vector per component type and fetches it by type, so a type may not stand twice in the
// list. The columns are passed as __restrict pointers, which lets the compiler assume that a write
// to one does not change another.
template <auto Update, class... Component>
void UpdateArrays(benchmark::State& state) {
    std::tuple<std::vector<Component>...> arrays{std::vector<Component>(EntityCount)...};
    for ([[maybe_unused]] auto _ : state) {
        [](Component* __restrict... column) {
            for (int i = 0; i < EntityCount; ++i) Update(column[i]...);
            // Makes the writes count as seen from outside, so the compiler can't drop a pass or
            // merge it with the next.
            benchmark::ClobberMemory();
        }(std::get<std::vector<Component>>(arrays).data()...);
    }
    state.SetItemsProcessed(state.iterations() * EntityCount);
}

template <auto Update, class... Component>
void UpdateEntities(benchmark::State& state) {
    EntityManager entities;
    std::vector<Entity> created(EntityCount);
    // No count is passed: the list must have its full length beforehand.
    entities.CreateEntities(entities.CreateArchetype<Component...>(), created);
    const EntityQuery query(entities, With<Component...>());
    for ([[maybe_unused]] auto _ : state) {
        query.ForEach(Update);
        benchmark::ClobberMemory();
    }
    state.SetItemsProcessed(state.iterations() * EntityCount);
}

BENCHMARK(UpdateArrays<UpdateOne, Position>)->Name("Update one component, arrays");
BENCHMARK(UpdateEntities<UpdateOne, Position>)->Name("Update one component, entities");
BENCHMARK(UpdateArrays<UpdateTwo, Position, Speed>)->Name("Update two components, arrays");
BENCHMARK(UpdateEntities<UpdateTwo, Position, Speed>)->Name("Update two components, entities");
BENCHMARK(UpdateArrays<UpdateFive, Position, Speed, Push, Weight, Age>)->Name("Update five components, arrays");
BENCHMARK(UpdateEntities<UpdateFive, Position, Speed, Push, Weight, Age>)->Name("Update five components, entities");

struct Box {
    Vector3 Min, Max = Vector3::One;
};
struct Level {
    std::uint8_t Value = 0;
};

// Whether the corner that lies farthest along the normal is in front of each plane.
struct Cull {
    std::array<Plane, 6> Planes;

    void operator()(const Box& box, Level& level) const {
        bool isVisible = true;
        for (const Plane& plane : Planes) {
            const Vector3 corner{plane.Normal.x < 0 ? box.Min.x : box.Max.x, plane.Normal.y < 0 ? box.Min.y : box.Max.y,
                                 plane.Normal.z < 0 ? box.Min.z : box.Max.z};
            // There is no early exit, so a box costs six plane tests whether it is visible or not.
            // Zero counts as in front: a box that just touches a plane stays visible.
            isVisible &= Dot(plane.Normal, corner) + plane.Distance >= 0;
        }
        level.Value = isVisible ? 4 : 0;
    }
};

// With Forward as +z, the plane at distance 0 drops boxes whose Max.z is below 0, and the Back
// plane drops those whose Min.z is above 800. Boxes from BoxAt run from z = -100 to 899, so both
// outcomes occur.
Cull MakeCull() {
    return {{{{Vector3::Right, 500},
              {Vector3::Left, 500},
              {Vector3::Up, 10},
              {Vector3::Down, 500},
              {Vector3::Forward, 0},
              {Vector3::Back, 800}}}};
}
// Both divisions are on integers. Index 12345 gives x = 345 - 500 = -155 and z = 123 - 100 = 23.
Box BoxAt(int index) {
    const Vector3 corner{static_cast<float>(index % 1000) - 500, 0, static_cast<float>(index / 100) - 100};
    return {corner, corner + Vector3::One};
}

void CullArrays(benchmark::State& state) {
    std::vector<Box> boxes;
    for (int i = 0; i < CreatedCount; ++i) boxes.push_back(BoxAt(i));
    std::vector<Level> levels(boxes.size());
    const Cull cull = MakeCull();
    for ([[maybe_unused]] auto _ : state) {
        for (std::size_t i = 0; i < boxes.size(); ++i) cull(boxes[i], levels[i]);
        benchmark::ClobberMemory();
    }
    state.SetItemsProcessed(state.iterations() * CreatedCount);
}
BENCHMARK(CullArrays)->Name("Cull 100,000 boxes, arrays")->UseRealTime();

void CullEntities(benchmark::State& state) {
    EntityManager entities;
    std::vector<Entity> created(CreatedCount);
    entities.CreateEntities(entities.CreateArchetype<Box, Level>(), created);
    const EntityQuery query(entities, With<Box, Level>());
    // The counter lives inside the lambda, so this fill has to run as one sequence and not be
    // spread over threads.
    query.ForEach([i = 0](Box& box) mutable { box = BoxAt(i++); });
    // Complete belongs inside the timed loop: it makes a pass include the work of the jobs and
    // keeps two passes from writing the same levels at once.
    for ([[maybe_unused]] auto _ : state) query.ScheduleForEach(MakeCull()).Complete();
    state.SetItemsProcessed(state.iterations() * CreatedCount);
}
// The clock on the wall is used because processor time of the calling thread would leave out work
// done by others. The array version uses it too, so that both can be compared.
BENCHMARK(CullEntities)->Name("Cull 100,000 boxes, entities on all threads")->UseRealTime();

void CreateAndDestroyTogether(benchmark::State& state) {
    EntityManager entities;
    const Archetype* archetype = entities.CreateArchetype<Position, Speed, Push, Weight, Age>();
    std::vector<Entity> created(CreatedCount);
    for ([[maybe_unused]] auto _ : state) {
        // Creating and destroying stay paired in one pass, so the next pass starts with no living
        // entities and the handles in the list are simply overwritten.
        entities.CreateEntities(archetype, created);
        entities.DestroyEntities(created);
    }
    state.SetItemsProcessed(state.iterations() * CreatedCount);
}
BENCHMARK(CreateAndDestroyTogether)->Name("Create and destroy 100,000 entities together");

void CreateAndDestroyOneByOne(benchmark::State& state) {
    EntityManager entities;
    const Archetype* archetype = entities.CreateArchetype<Position, Speed, Push, Weight, Age>();
    std::vector<Entity> created(CreatedCount);
    for ([[maybe_unused]] auto _ : state) {
        for (Entity& entity : created) entity = entities.CreateEntity(archetype);
        // Entities go in the order in which they came, oldest first.
        for (const Entity entity : created) entities.DestroyEntity(entity);
    }
    state.SetItemsProcessed(state.iterations() * CreatedCount);
}
BENCHMARK(CreateAndDestroyOneByOne)->Name("Create and destroy 100,000 entities one by one");

}
}
