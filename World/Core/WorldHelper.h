#pragma once

#include "Engine/Core/Log.h"
#include "Engine/Entities/SystemGroup.h"
#include "Engine/Entities/World.h"
#include "Engine/Injection/Container.h"
#include "World/Core/Fwd.h"

// Systems that are made from services.
namespace Nimb::Game::WorldHelper {

// Those that every frame consists of.
World& CreateAndAddCoreSystemGroups(World& world);
// Into the groups that it names. Logs those that the world does not have.
void AddToGroups(World& world, ComponentSystem& system);

// Null, and logged, when it cannot be made.
template <class System>
System* GetOrCreateManagerAndLogException(World& world, Container& container) {
    System* system = world.GetExistingSystem<System>();
    const auto create = [&] { system = &world.AddSystem(container.Instantiate<System>()); };
    if (!system) RunLogged(create, &world);
    return system;
}

// For features that bring systems of their own while they are at work.
template <class... System>
void AddSystemsToRootLevelSystemGroups(World& world, Container& container, Types<System...>) {
    const auto add = [&](ComponentSystem* system) {
        if (system) AddToGroups(world, *system);
    };
    (add(GetOrCreateManagerAndLogException<System>(world, container)), ...);
}
template <class... System>
void RemoveSystemsFromRootLevelSystemGroups(World& world, Types<System...>) {
    const auto remove = [&](ComponentSystem* system) {
        if (system) world.DestroySystem(*system);
    };
    (remove(world.GetExistingSystem<System>()), ...);
}

}
