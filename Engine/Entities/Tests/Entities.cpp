/*
 * Checks EntityManager from the outside: creating, copying and destroying entities, shared values,
 * state components, singletons, order versions and the errors for what is missing. Tests build
 * their own manager, so none depends on what another left behind. The early ones walk through one
 * rule with a few calls. The last makes 20,000 random changes, repeats them in a plain model
 * beside the manager and compares the two at the end.
 */
#include <gmock/gmock.h>

#include <map>
#include <optional>
#include <random>

#include "Engine/Core/Errors.h"
#include "Engine/Entities/Tests/Components.h"

namespace Nimb::Engine::Tests {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

struct Marker : Object {};

TEST(Entities, ErrorsNameWhatIsMissing) {
    EntityManager entities;
    const Entity entity = entities.CreateEntity(Position{3});
    // Setting does not add: a plain component, a tag, a shared value and a buffer that the entity
    // lacks are refused alike. TryGetComponent is the way to ask without an exception.
    EXPECT_THROW(entities.SetComponent(entity, Speed{}), ArgumentException);
    EXPECT_THROW(entities.SetComponent(entity, Hidden{}), ArgumentException);
    EXPECT_THROW(entities.SetComponent(entity, Cell{}), ArgumentException);
    EXPECT_THROW(entities.GetBuffer<Item>(entity), ArgumentException);
    EXPECT_EQ(entities.TryGetComponent<Speed>(entity), nullptr);

    entities.DestroyEntity(entity);
    // Destroying an entity that is already gone must do nothing, not throw or hit whoever takes
    // its place.
    entities.DestroyEntity(entity);
    const Entity next = entities.CreateEntity(Position{4});
    // The index is used again at once, so something besides Index has to tell the old handle from
    // the new one. Otherwise the stale handle would read the 4 of its successor.
    EXPECT_EQ(next.Index, entity.Index);
    EXPECT_FALSE(entities.Exists(entity));
    EXPECT_FALSE(entities.Exists(Entity::Null));
    EXPECT_THROW(entities.GetComponent<Position>(entity), MissingObjectException);
    EXPECT_EQ(entities.GetComponent<Position>(next).X, 4);
}

TEST(Entities, CopiesHaveAllButTheState) {
    EntityManager entities;
    const auto marker = MakeOwned<Marker>();
    const Entity original =
        entities.CreateEntity(entities.CreateArchetype<Position, Cell, Item, Marker, Hidden, NotedValue>());
    entities.SetComponent(original, Position{7});
    entities.SetComponent(original, Cell{2});
    entities.SetObject(original, *marker);
    entities.GetBuffer<Item>(original) = {{1}, {2}};

    std::vector<Entity> copies(5000);
    entities.Instantiate(original, copies);
    // Emptying the list of the original before destroying it shows that the copies hold lists of
    // their own.
    entities.GetBuffer<Item>(original).clear();
    entities.DestroyEntity(original);
    for (const Entity copy : copies) {
        ASSERT_EQ(entities.GetComponent<Position>(copy).X, 7);
        ASSERT_EQ(entities.GetComponent<Cell>(copy).X, 2);
        // An object is held by reference, so the 5000 copies point to the same marker.
        ASSERT_EQ(entities.GetComponent<Marker>(copy), marker.get());
        ASSERT_THAT(entities.GetComponent<Item>(copy), ElementsAre(Item{1}, Item{2}));
    }
    EXPECT_TRUE(entities.HasComponent<Hidden>(copies[0]));
    // State belongs to the one entity it was noted for and is left out of copies, while the tag
    // Hidden comes along.
    EXPECT_FALSE(entities.HasComponent<NotedValue>(copies[0]));
}

TEST(Entities, StateOutlivesItsEntity) {
    EntityManager entities;
    const Entity entity = entities.CreateEntity(entities.CreateArchetype<Position, Cell, Noted, NotedValue>());
    entities.SetComponent(entity, NotedValue{5});
    // Destroying takes Position and Cell away but leaves Noted and NotedValue. The entity exists
    // until the last of these two is removed, which gives whoever wrote them time to clean up.
    entities.DestroyEntity(entity);
    EXPECT_TRUE(entities.Exists(entity));
    EXPECT_FALSE(entities.HasComponent<Position>(entity));
    EXPECT_EQ(entities.GetComponent<NotedValue>(entity).Value, 5);
    EXPECT_THAT(List({entities, With<Noted>().Without<Position>()}), ElementsAre(entity));

    entities.RemoveComponent<Noted>(entity);
    EXPECT_TRUE(entities.Exists(entity));
    entities.RemoveComponent<NotedValue>(entity);
    EXPECT_FALSE(entities.Exists(entity));

    const Entity living = entities.CreateEntity(entities.CreateArchetype<Noted>());
    // Losing the last state component ends only an entity that was destroyed before. This one was
    // not, so it lives on without any component.
    entities.RemoveComponent<Noted>(living);
    EXPECT_TRUE(entities.Exists(living));
}

TEST(Entities, EqualSharedValuesStandTogether) {
    EntityManager entities;
    for (int i = 0; i < 300; ++i) {
        const Entity entity = entities.CreateEntity(Position{i});
        // The values 0, 1 and 2 come up 100 times each. Adding a Cell has to bring the entity to
        // the others with the same value.
        entities.AddComponent(entity, Cell{i % 3});
    }
    EXPECT_THAT(entities.GetAllShared<Cell>(), testing::SizeIs(3));
    EntityQuery query(entities, With<const Position, const Cell>());
    for (const Chunk* chunk : query.Chunks()) {
        const int cell = entities.GetShared<Cell>(chunk->SharedIndex<Cell>()).X;
        // A chunk has one index per shared type and so one Cell value for all its rows. The 300
        // entities therefore stand in three chunks of 100, and position 7, for example, stands in
        // the chunk of cell 1.
        EXPECT_EQ(chunk->Count(), 100);
        for (const Position position : chunk->Read<Position>()) EXPECT_EQ(position.X % 3, cell);
    }

    query.FilterBy(Cell{1});
    EXPECT_EQ(query.Count(), 100);
    // Destroying by query respects its filter: the 100 entities of cell 1 go and 200 stay. The
    // value 1 leaves the list of shared values with its last user.
    entities.DestroyEntities(query);
    EXPECT_TRUE(query.IsEmpty());
    EXPECT_THAT(entities.GetAllShared<Cell>(), testing::SizeIs(2));
    query.ClearFilters();
    EXPECT_EQ(query.Count(), 200);
}

TEST(Entities, SingletonIsExactlyOne) {
    EntityManager entities;
    EXPECT_FALSE(entities.HasSingleton<Speed>());
    EXPECT_THROW(entities.GetSingleton<Speed>(), InvalidOperationException);
    entities.CreateEntity(Speed{2});
    entities.SetSingleton(Speed{4});
    EXPECT_EQ(entities.GetSingleton<Speed>().X, 4);
    entities.CreateEntity(Speed{3});
    // HasSingleton stays true with two entities, yet reading and setting throw. It tells that
    // there is at least one, not that GetSingleton will succeed.
    EXPECT_TRUE(entities.HasSingleton<Speed>());
    EXPECT_THROW(entities.GetSingleton<Speed>(), InvalidOperationException);
    EXPECT_THROW(entities.SetSingleton(Speed{}), InvalidOperationException);
}

TEST(Entities, OrderVersionsRiseWithStructuralChangesOnly) {
    EntityManager entities;
    const Entity entity = entities.CreateEntity(entities.CreateArchetype<Position, Cell>());
    ChangeVersion last = entities.OrderVersion<Position>();
    // Stores the current version in last and compares it with the one stored before, so a call
    // asks about the time since the previous call.
    const auto rises = [&entities, &last] {
        const ChangeVersion before = std::exchange(last, entities.OrderVersion<Position>());
        return last > before;
    };
    // None of these three moves an entity with a Position: the first writes in place, the second
    // sets the cell it already has, the third makes an entity without a Position.
    entities.SetComponent(entity, Position{1});
    entities.SetComponent(entity, Cell{0});
    entities.CreateEntity(Speed{});
    EXPECT_FALSE(rises());
    // Another shared value means another chunk, so this set is a structural change although the
    // components stay the same.
    entities.SetComponent(entity, Cell{1});
    EXPECT_TRUE(rises());
    entities.AddComponent<Hidden>(entity);
    EXPECT_TRUE(rises());
    entities.RemoveComponent<Position>(entity);
    EXPECT_TRUE(rises());
    entities.CreateEntity(Position{});
    EXPECT_TRUE(rises());
}

// What an entity of the random run below should hold.
struct Model {
    // An empty optional means that the entity lacks the component. For Items that differs from an
    // empty list.
    std::optional<int> Position, Speed, Cell;
    std::optional<std::vector<Item>> Items;
};

// Turns a missing component into an empty optional, so that one comparison with the model covers
// both presence and value.
template <class T>
std::optional<int> ValueOf(EntityManager& entities, Entity entity) {
    const T* value = entities.TryGetComponent<T>(entity);
    return value ? std::optional(value->X) : std::nullopt;
}

TEST(Entities, KeepTheirValuesThroughAnyChanges) {
    EntityManager entities;
    std::map<Entity, Model> models;
    // The fixed seed makes a failing run repeat itself.
    std::mt19937 random(7);
    // Removes in one of three cases and adds otherwise, without looking whether the component is
    // there. So removing what is missing must do nothing, and adding what is present must
    // overwrite its value.
    const auto toggle = [&]<class T>(Entity entity, std::optional<int>& expected, T value) {
        if (random() % 3 == 0) {
            entities.RemoveComponent<T>(entity);
            expected.reset();
        } else {
            entities.AddComponent(entity, value);
            expected = value.X;
        }
    };
    for (int step = 0; step < 20'000; ++step) {
        const int value = static_cast<int>(random() % 5);
        // An empty map has to lead to a creation, because the pick below takes a remainder by its
        // size.
        if (models.empty() || random() % 4 == 0) {
            models[entities.CreateEntity(Position{value})].Position = value;
            continue;
        }
        auto picked = std::next(models.begin(), static_cast<std::ptrdiff_t>(random() % models.size()));
        auto& [entity, model] = *picked;
        switch (random() % 6) {
            case 0: toggle(entity, model.Position, Position{value}); break;
            case 1: toggle(entity, model.Speed, Speed{value}); break;
            case 2: toggle(entity, model.Cell, Cell{value}); break;
            // Inserting into a std::map leaves references to other elements valid, so model can be
            // read while its copy gets a place.
            case 3: models[entities.Instantiate(entity)] = model; break;
            case 4:
                // Adding a buffer that exists already must keep its items, since the model only
                // appends.
                entities.AddComponent<Item>(entity);
                entities.GetBuffer<Item>(entity).push_back({value});
                if (!model.Items) model.Items.emplace();
                model.Items->push_back({value});
                break;
            // The entity is a reference into the map element, so it must be used before that
            // element is erased.
            default: entities.DestroyEntity(entity); models.erase(picked);
        }
    }
    // Keeps the loop below from passing on next to nothing. About 5000 entities are created, 2500
    // copied and 2500 destroyed, so some 5000 should be left.
    ASSERT_GT(models.size(), 500u);
    // Entities that lost their last component are still in the model, so this query must count
    // them too.
    EXPECT_EQ(EntityQuery(entities, With<Entity>()).Count(), static_cast<int>(models.size()));
    for (const auto& [entity, model] : models) {
        ASSERT_TRUE(entities.Exists(entity));
        ASSERT_EQ(ValueOf<Position>(entities, entity), model.Position);
        ASSERT_EQ(ValueOf<Speed>(entities, entity), model.Speed);
        ASSERT_EQ(ValueOf<Cell>(entities, entity), model.Cell);
        const std::vector<Item>* items = entities.TryGetComponent<Item>(entity);
        ASSERT_EQ(items ? std::optional(*items) : std::nullopt, model.Items);
    }
}

}
}
