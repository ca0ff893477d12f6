/*
 * Runs systems in an order that is worked out only when it is asked for after something was added.
 * Sort repeatedly takes the first waiting system that MayFollow lets through, so systems without
 * predecessors keep the order they came in.
 */
#include "Engine/Entities/SystemGroup.h"

#include <algorithm>

#include "Engine/Core/Log.h"

namespace Nimb::Engine {

namespace {

// Only predecessors that still wait in this group hold a system back; one that is not in the group
// has no effect.
bool MayFollow(const ComponentSystem& system, const std::vector<ComponentSystem*>& waiting) {
    return std::ranges::none_of(waiting, [&system](const ComponentSystem* other) {
        return other != &system && std::ranges::count(system.Predecessors(), other->Key()) > 0;
    });
}

}

void SystemGroup::Add(ComponentSystem& system) {
    if (std::ranges::count(_systems, &system) > 0) return;
    _systems.push_back(&system);
    _isSorted = false;
}

// Needs no new sorting, since the others keep their order.
void SystemGroup::Remove(ComponentSystem& system) { std::erase(_systems, &system); }

const std::vector<ComponentSystem*>& SystemGroup::Systems() {
    if (!_isSorted) Sort();
    return _systems;
}

// If A runs after C and they came as A, B, C, the result is B, C, A.
void SystemGroup::Sort() {
    std::vector<ComponentSystem*> waiting = std::exchange(_systems, {});
    while (!waiting.empty()) {
        auto next =
            std::ranges::find_if(waiting, [&waiting](const ComponentSystem* s) { return MayFollow(*s, waiting); });
        if (next == waiting.end()) {
            // Taking the first one regardless breaks the circle and lets the loop end.
            next = waiting.begin();
            Log::Error("The order of " + (*next)->ToString() + " goes in a circle.");
        }
        _systems.push_back(*next);
        waiting.erase(next);
    }
    _isSorted = true;
}

void SystemGroup::OnUpdate() {
    // A copy, because systems may add and remove others.
    const std::vector<ComponentSystem*> systems = Systems();
    for (ComponentSystem* system : systems) {
        // Skips systems that an earlier one removed during this update. Those added meanwhile are
        // not in the copy and wait for the next.
        if (std::ranges::count(_systems, system) > 0) RunLogged([system] { system->Update(); }, system);
    }
}

}
