/*
 * Checks EntityQuery: which entities it chooses, how it hands components to a loop body, and how
 * scheduled jobs keep their order with each other and with the main thread. Queries are built once
 * and used again after structural changes, so they must follow the entities as they move between
 * archetypes. Results of jobs are read without an explicit wait, which makes the reading calls
 * themselves part of the test.
 */
#include <gmock/gmock.h>

#include <algorithm>

#include "Engine/Entities/ComponentLookup.h"
#include "Engine/Entities/Tests/Components.h"
#include "Engine/Entities/Transforms/Transforms.h"

namespace Nimb::Engine::Tests {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

TEST(EntityQuery, ChoosesByComponentsAsTheyAreNow) {
    EntityManager entities;
    const Entity plain = entities.CreateEntity(Position{});
    const Entity hidden = entities.CreateEntity(entities.CreateArchetype<Position, Hidden>());
    const Entity moving = entities.CreateEntity(entities.CreateArchetype<Position, Speed>());
    const EntityQuery shown(entities, With<Position>().Without<Hidden>());
    // WithAny asks for at least one of its types, so plain, which has neither, stays out.
    const EntityQuery special(entities, With<Position>().WithAny<Hidden, Speed>());
    EXPECT_THAT(List(shown), UnorderedElementsAre(plain, moving));
    EXPECT_THAT(List(special), UnorderedElementsAre(hidden, moving));

    // The query that chooses the entities loses them through this very call: plain and moving get
    // Hidden and stop matching shown.
    entities.AddComponent<Hidden>(shown);
    EXPECT_TRUE(shown.IsEmpty());
    EXPECT_THAT(List(special), UnorderedElementsAre(plain, hidden, moving));
    entities.RemoveComponent<Hidden>(moving);
    EXPECT_THAT(List(shown), ElementsAre(moving));
    EXPECT_TRUE(shown.Contains(moving));
    EXPECT_FALSE(shown.Contains(plain));
}

TEST(EntityQuery, LoopsOverTheComponentsThatTheBodyNames) {
    EntityManager entities;
    const Archetype* archetype = entities.CreateArchetype<Position, Speed, Item>();
    std::vector<Entity> created(10'000);
    entities.CreateEntities(archetype, created);
    const EntityQuery query(entities, With<Position, const Speed, Item>());
    query.ForEach([](Entity entity, Position& position, std::vector<Item>& items) {
        position.X = entity.Index;
        items.push_back({-entity.Index});
    });
    // The body names its components in another order than the query, and the job may still run
    // when the loop below starts reading. GetComponent has to wait for it. The expected index + 1
    // also needs a new Speed to start with X at 1.
    query.ScheduleForEach([](const Speed& speed, Position& position) { position.X += speed.X; });
    for (const Entity entity : created) {
        ASSERT_EQ(entities.GetComponent<Position>(entity).X, entity.Index + 1);
        ASSERT_THAT(entities.GetComponent<Item>(entity), ElementsAre(Item{-entity.Index}));
    }
    // A body may name only components that the query asks for.
    EXPECT_THROW(query.ForEach([](NotedValue&) {}), ArgumentException);
}

TEST(EntityQuery, JobsRunInTurnAndStructuralChangesWaitForThem) {
    JobPool::Shared().SetThreadCount(4);
    EntityManager entities;
    std::vector<Entity> created(20'000);
    entities.CreateEntities(entities.CreateArchetype<Position>(), created);
    const EntityQuery query(entities, With<Position>());
    NativeArray<Entity> order(20'000);
    // The first index counts the entities in the chunks before this one, so threads write to
    // separate stretches of the array and need no lock.
    query.ScheduleChunks(
        [order](Chunk& chunk, int firstIndex) { std::ranges::copy(chunk.Entities(), order.begin() + firstIndex); });
    const ComponentLookup<const Position> positions(entities);
    for (int i = 0; i < 20; ++i) {
        // Reads Position through a lookup and writes it in the same job, so the 20 jobs must run
        // one after another. If two overlapped, an increment could be lost and the sum would stay
        // below 20.
        query.ScheduleForEach([positions](Entity entity, Position& position) { position.X = positions[entity].X + 1; });
    }
    // Must wait for the 21 jobs. The first of them noted the entities before this one went, so the
    // array still holds 20,000 of them while the query counts one less.
    entities.DestroyEntity(created[0]);
    EXPECT_EQ(query.Count(), 19'999);
    query.ForEach([](const Position& position) { ASSERT_EQ(position.X, 20); });
    std::ranges::sort(order);
    std::ranges::sort(created);
    EXPECT_TRUE(std::ranges::equal(order, created));
}

// One instanced draw takes 1023 matrices, and the renderer draws no chunk in two parts.
TEST(EntityQuery, ChunksOfMatricesFitIntoOneDraw) {
    EntityManager entities;
    // At most 1023 to a chunk, 5000 entities need at least five chunks, so the limit is really put
    // to the test.
    std::vector<Entity> created(5000);
    entities.CreateEntities(entities.CreateArchetype<LocalToWorld, Position>(), created);
    for (const Chunk* chunk : EntityQuery(entities, With<LocalToWorld>()).Chunks()) EXPECT_LE(chunk->Count(), 1023);
}

TEST(EntityQuery, WhatAJobThrowsReachesTheMainThreadOnce) {
    EntityManager entities;
    const Entity entity = entities.CreateEntity(Position{});
    const EntityQuery query(entities, With<Position>());
    // The entity has no Speed, so the lookup throws on whatever thread runs the job. The next
    // access to Position waits for the job and throws that exception; the one after it reads
    // normally.
    query.ScheduleForEach([&entities](Entity found, Position&) { ComponentLookup<Speed>(entities)[found].X = 1; });
    EXPECT_THROW(entities.GetComponent<Position>(entity), ArgumentException);
    EXPECT_EQ(entities.GetComponent<Position>(entity).X, 0);
}

}
}
