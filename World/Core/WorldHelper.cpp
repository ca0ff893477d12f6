#include "World/Core/WorldHelper.h"

#include <algorithm>

namespace Nimb::Game::WorldHelper {

World& CreateAndAddCoreSystemGroups(World& world) {
    world.CreateSystem<InitializationSystemGroup>();
    world.CreateSystem<SimulationSystemGroup>();
    world.CreateSystem<PresentationSystemGroup>();
    return world;
}

void AddToGroups(World& world, ComponentSystem& system) {
    static const std::vector<TypeKey> simulation{KeyOf<SimulationSystemGroup>()};
    static const std::vector<TypeKey> coreGroups{KeyOf<InitializationSystemGroup>(), KeyOf<SimulationSystemGroup>(),
                                                 KeyOf<PresentationSystemGroup>()};
    // A group within itself would never end.
    if (std::ranges::count(coreGroups, system.Key()) > 0) return;
    for (const TypeKey key : system.UpdateGroups().empty() ? simulation : system.UpdateGroups()) {
        if (auto* group = dynamic_cast<SystemGroup*>(world.FindSystem(key))) {
            group->Add(system);
        } else {
            Log::Warning(world.Name() + " lacks a group of " + system.ToString() + ", which will not update in it.");
        }
    }
}

}
