#include "World/Core/WorldHelper.h"

namespace Nimb::Game::WorldHelper {

World& CreateAndAddCoreSystemGroups(World& world) {
    world.CreateSystem<InitializationSystemGroup>();
    world.CreateSystem<SimulationSystemGroup>();
    world.CreateSystem<PresentationSystemGroup>();
    return world;
}

void AddToGroups(World& world, ComponentSystem& system) {
    static const std::vector<TypeKey> simulation{KeyOf<SimulationSystemGroup>()};
    for (const TypeKey key : system.UpdateGroups().empty() ? simulation : system.UpdateGroups()) {
        if (auto* group = dynamic_cast<SystemGroup*>(world.FindSystem(key))) {
            group->Add(system);
        } else {
            Log::Warning(world.Name() + " lacks a group of " + system.ToString() + ", which will not update in it.");
        }
    }
}

}
