/*
 * Checks how World, system groups and ComponentSystem work together: when hooks run, in which
 * order a group updates, what happens when a system throws and which changes a system sees between
 * its runs. Small systems record what happens to them, in a journal or a counter, and the tests
 * compare that record with the expected one. The world updates groups, and groups update the
 * systems added to them.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Log.h"
#include "Engine/Entities/Tests/Components.h"
#include "Engine/Entities/World.h"

namespace Nimb::Engine::Tests {
namespace {

using testing::ElementsAre;

using Journal = std::vector<std::string>;

// Writes down its hooks.
class JournalSystem : public ComponentSystem {
public:
    // Keeps a reference, so the journal has to outlive the world that owns the system. The tests
    // declare it first for that reason.
    JournalSystem(Journal& journal, std::string name) : _journal(journal), _name(std::move(name)) {}

protected:
    void OnCreate() override { Note("create"); }
    void OnStartRunning() override { Note("start"); }
    void OnUpdate() override { Note("update"); }
    void OnStopRunning() override { Note("stop"); }
    void OnDestroy() override { Note("destroy"); }

private:
    void Note(const std::string& hook) { _journal.push_back(_name + " " + hook); }

    Journal& _journal;
    std::string _name;
};

// Declared ahead because Last names it as its predecessor; the name alone is enough for that.
struct First;
struct Last : JournalSystem {
    using UpdateAfter = Types<First>;
    using JournalSystem::JournalSystem;
};
struct First : JournalSystem {
    using JournalSystem::JournalSystem;
};

TEST(World, RunsTheHooksOfItsSystems) {
    Journal journal;
    World world("World");
    auto& system = world.CreateSystem<JournalSystem>(journal, "A");
    auto& group = world.CreateSystem<SimulationSystemGroup>();
    // Created but put into no group, so the updates of the world pass it by. It gets neither start
    // nor stop.
    world.CreateSystem<JournalSystem>(journal, "World only");
    group.Add(system);
    world.Update();
    world.Update();
    system.SetEnabled(false);
    world.Update();
    system.SetEnabled(true);
    // A system can also be updated directly, without its group, and then starts again first.
    system.Update();
    world.Dispose();
    // Start comes once before the first update, not before each. Disabling leads to one stop and
    // enabling to a new start. Disposal goes backwards through the order of creation, and a system
    // that is still running stops before it is destroyed.
    EXPECT_THAT(journal, ElementsAre("A create", "World only create", "A start", "A update", "A update", "A stop",
                                     "A start", "A update", "World only destroy", "A stop", "A destroy"));
    EXPECT_FALSE(world.IsCreated());
    EXPECT_EQ(world.GetExistingSystem<JournalSystem>(), nullptr);
}

TEST(SystemGroup, KeepsTheOrderOfComingExceptForNamedPredecessors) {
    Journal journal;
    World world("World");
    auto& group = world.CreateSystem<PresentationSystemGroup>();
    auto& last = world.CreateSystem<Last>(journal, "last");
    auto& first = world.CreateSystem<First>(journal, "first");
    auto& other = world.CreateSystem<JournalSystem>(journal, "other");
    auto& another = world.CreateSystem<JournalSystem>(journal, "another");
    for (ComponentSystem* system : {static_cast<ComponentSystem*>(&last), static_cast<ComponentSystem*>(&other),
                                    static_cast<ComponentSystem*>(&first), static_cast<ComponentSystem*>(&another)}) {
        group.Add(*system);
    }
    // They were added as last, other, first, another. Last has to wait for first and so moves
    // directly behind it, while the others keep their places. The order of creation plays no part.
    EXPECT_THAT(group.Systems(), ElementsAre(&other, &first, &last, &another));
    // Destroying a system must also take it out of its group, or the group would keep a pointer to
    // nothing.
    world.DestroySystem(first);
    EXPECT_THAT(group.Systems(), ElementsAre(&other, &last, &another));
    EXPECT_EQ(world.GetExistingSystem<First>(), nullptr);
}

class FailingSystem : public ComponentSystem {
protected:
    void OnUpdate() override { throw InvalidOperationException("Out of roads"); }
};

TEST(SystemGroup, AFailingSystemDoesNotStopTheOthers) {
    Journal journal, log;
    const Log::Listener listener([&log](const LogLine& line) { log.push_back(line.Text); });
    World world("World");
    auto& group = world.CreateSystem<InitializationSystemGroup>();
    group.Add(world.CreateSystem<FailingSystem>());
    // Added after the failing system, so its update shows that the group went on. The exception
    // ends in the log and does not leave Update.
    group.Add(world.CreateSystem<JournalSystem>(journal, "A"));
    world.Update();
    EXPECT_THAT(journal, ElementsAre("A create", "A start", "A update"));
    EXPECT_THAT(log, ElementsAre(testing::HasSubstr("Out of roads")));
}

// Counts the entities whose position was written since it ran last.
class ChangeCounter : public ComponentSystem {
public:
    // The result of the latest update only; it does not add up.
    int Count = 0;

protected:
    void OnCreate() override { _changed = Query(With<Position>()).FilterChanged<Position>(); }
    void OnUpdate() override {
        // Counted before the loop, because the loop writes to the same positions. These own writes
        // must not count as changes at the next run.
        Count = _changed.Count();
        _changed.ForEach([](Position& position) { ++position.X; });
    }

private:
    EntityQuery _changed;
};

TEST(ComponentSystem, SeesWhatOthersChangedSinceItRan) {
    World world("World");
    EntityManager& entities = world.Entities();
    auto& counter = world.CreateSystem<ChangeCounter>();
    const auto countChanges = [&counter] {
        counter.Update();
        return counter.Count;
    };
    const Entity entity = entities.CreateEntity(Position{});
    // Other components put it into another chunk than the first entity. Changes are noted per
    // chunk, so a write to one of the two leaves the other unchanged.
    const Entity hidden = entities.CreateEntity(entities.CreateArchetype<Position, Hidden>());
    EXPECT_EQ(countChanges(), 2);
    EXPECT_EQ(countChanges(), 0);
    entities.SetComponent(entity, Position{3});
    EXPECT_EQ(countChanges(), 1);
    // Reading must not count as a change, neither through GetComponent nor through a loop over
    // const components.
    entities.GetComponent<Position>(entity);
    EntityQuery(entities, With<const Position>()).ForEach([](const Position&) {});
    EXPECT_EQ(countChanges(), 0);
    EntityQuery(entities, With<Position>()).ScheduleForEach([](Position& position) { position.X = 0; });
    EXPECT_EQ(countChanges(), 2);
    // An entity that comes to other components is news to whoever looks for those.
    entities.RemoveComponent<Hidden>(hidden);
    // Only one entity moved, but it now shares a chunk with the other, so both count as changed.
    EXPECT_EQ(countChanges(), 2);
}

}
}
