/*
 * Tests the helpers that build, copy, batch and destroy entities, and the turning of blocks and
 * road directions. Tests that need entities create their own EntityManager or World, so that
 * counts start from zero. Kind and Number are plain components that carry values to check, and
 * Creator fills in the steps that BatchedInstanceCreater leaves to its subclasses.
 */
#include <gmock/gmock.h>

#include "Engine/Entities/World.h"
#include "World/Core/BatchedInstanceCreater.h"
#include "World/Core/Components/Blocks.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RaycastTargets.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/RoadDirection.h"
#include "World/Core/WorldEntities.h"

namespace Nimb::Game::Tests {
namespace {

using testing::Pair;
using testing::UnorderedElementsAre;

struct Kind {
    int Value = 0;
};
struct Number {
    int Value = 0;
};

TEST(EntityBuilder, CopiesAndRemovesTheOriginal) {
    EntityManager entities;
    const auto* archetype = entities.CreateArchetype<Number, CellCoordShared>();
    const auto build = [&] { return BuildEntity(entities, archetype).Set(Number{7}).SetCellCoordShared({1, 2}); };
    // With 0 the original has to go as well, though nothing was copied from it.
    for (const int count : {0, 1, 3}) {
        SCOPED_TRACE(count);
        const NativeArray<Entity> copies = build().InstantiateAndDestroyOriginal(count);
        EXPECT_EQ(EntityQuery(entities, With<const Number>()).Count(), count);
        for (const Entity copy : copies) EXPECT_EQ(entities.GetComponent<Number>(copy).Value, 7);
        // Clears the round, so that the next count finds only its own copies.
        entities.DestroyEntities(copies.Span());
    }
    // Kind is not part of the archetype, so a chain that sets it has to throw.
    EXPECT_THROW(build().SetRaycastTarget({}).Set(Kind{}), ArgumentException);
}

// Uses one original for all keys: it is made once, gets the Kind of each key in turn, and the
// copies then get their own Number.
class Creator : public BatchedInstanceCreater<int, int> {
public:
    using BatchedInstanceCreater::BatchedInstanceCreater;

protected:
    void BeforeCreate() override { _original = Entities().CreateEntity(Entities().CreateArchetype<Kind, Number>()); }
    Entity SetupOriginal(const int& key) override {
        Entities().SetComponent(_original, Kind{key});
        // Null rejects a key, so that no entities are made for its values.
        return key < 0 ? Entity::Null : _original;
    }
    void ApplyValueData(Entity entity, const int&, const int& value) override {
        Entities().SetComponent(entity, Number{value});
    }
    // Without this the original would show up in the query as one entity too many.
    void AfterCreate() override { Entities().DestroyEntity(_original); }

private:
    Entity _original;
};

TEST(BatchedInstanceCreater, MakesOneEntityForEachValue) {
    EntityManager entities;
    const NativeMultiHashMap<int, int> data(8);
    // Key 1 has two values and so yields two entities, while -1 is the key that Creator rejects.
    for (const auto& [key, value] : {std::pair(1, 10), {2, 20}, {1, 11}, {-1, 5}}) data.Add(key, value);
    const NativeArray<Entity> created = Creator(entities).CreateInstancesToArray(data, Allocator::Temp);
    std::vector<std::pair<int, int>> made;
    EntityQuery(entities, With<const Kind, const Number>()).ForEach([&](const Kind& kind, const Number& number) {
        made.emplace_back(kind.Value, number.Value);
    });
    EXPECT_THAT(made, UnorderedElementsAre(Pair(1, 10), Pair(1, 11), Pair(2, 20)));
    // A rejected value still takes up a place in the array, filled with Null.
    EXPECT_EQ(created.Length(), 4);
    EXPECT_EQ(created[3], Entity::Null);
}

TEST(WorldEntities, GoCellByCell) {
    World world("World");
    EntityManager& entities = world.Entities();
    const auto* archetype = entities.CreateArchetype<CellCoordShared>();
    AllocateEntityArray(entities, archetype, 2, Allocator::Temp, CellCoordShared{{1, 1}});
    AllocateEntityArray(entities, archetype, 3, Allocator::Temp, CellCoordShared{{2, 1}});
    DestroyAllEntities(world, {1, 1});
    // Only the two entities of cell {1, 1} are gone; the three of {2, 1} remain.
    EXPECT_EQ(EntityQuery(entities, With<const CellCoordShared>()).Count(), 3);
    DestroyAllEntities(world);
    EXPECT_EQ(EntityQuery(entities, With<const CellCoordShared>()).Count(), 0);
}

TEST(BlockGeometryComponent, TurnsAboutTheMiddleOfFourMetres) {
    BlockGeometryComponent small;
    small.CollisionSize = {1, 1, 1};
    // A box of 1 at the corner covers 0 to 1. Half a turn about the middle at 2 moves it to 3 to
    // 4, so its offset becomes 3 on both axes.
    EXPECT_EQ(small.GetRotatedOffset({Dir3::Up, 2}), UMeter3(3, 3, 0));
    for (int turns = 0; turns < 4; ++turns) {
        EXPECT_EQ(BlockGeometryComponent::CreateErrorBlock().GetRotatedOffset({Dir3::Up, turns}), UMeter3());
    }
}

TEST(RoadDirection, TurnsClockwiseSeenFromAbove) {
    using enum RoadDirection;
    // The pairs form the full circle. For example, Forward turns to Right, and one more turn gives
    // Backward, its opposite.
    for (const auto& [from, to] : {std::pair(Forward, Right), {Right, Backward}, {Backward, Left}, {Left, Forward}}) {
        EXPECT_EQ(RotateCW(from), to);
        EXPECT_EQ(RotateCCW(to), from);
        EXPECT_EQ(Opposite(from), RotateCW(to));
    }
    EXPECT_THROW(RotateCW(None), ArgumentOutOfRangeException);
    // Who comes from the left goes to the right.
    const Vector3 way = RotationFromBackward(Left) * Vector3::Forward;
    // Left is one quarter turn from Backward, and 90 degrees about the up axis take +Z to +X.
    EXPECT_NEAR(way.x, 1, 1e-5f);
}

}
}
