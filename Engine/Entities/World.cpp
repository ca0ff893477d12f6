/*
 * Owns the systems in the order they were added and leads them through creation, updates and their
 * end. Add links a system to the world and its entities before it calls OnCreate, so that the hook
 * can use both. Finish calls Stop and OnDestroy apart from each other, so that a failure in one
 * does not skip the other, and the memory is freed later, by Dispose or DestroySystem.
 */
#include "Engine/Entities/World.h"

#include <algorithm>

#include "Engine/Core/Log.h"

namespace Nimb::Engine {

World::World(std::string name, WorldFlags flags) : _name(std::move(name)), _flags(flags) {}

World::~World() { Dispose(); }

void World::Dispose() {
    // The destructor comes here again after an explicit Dispose and then has nothing to do.
    if (!_isCreated) return;
    RunLogged([this] { _entities.CompleteAllJobs(); }, this);
    // Systems may use one another until all have heard of the end.
    for (std::size_t i = _systems.size(); i-- > 0;) Finish(*_systems[i]);
    while (!_systems.empty()) _systems.pop_back();
    // The hooks may have started further jobs, which have to finish before the entities go.
    RunLogged([this] { _entities.CompleteAllJobs(); }, this);
    _entities.Clear();
    _isCreated = false;
}

void World::Add(Owned<ComponentSystem> system) {
    if (!_isCreated) throw InvalidOperationException("The world " + _name + " was disposed.");
    ComponentSystem& added = *system;
    added._world = this;
    added._entities = &_entities;
    _systems.push_back(std::move(system));
    try {
        added.OnCreate();
    } catch (...) {
        _systems.pop_back();
        throw;
    }
}

ComponentSystem* World::FindSystem(TypeKey key) const {
    const auto found = std::ranges::find(_systems, key, [](const auto& system) { return system->Key(); });
    return found == _systems.end() ? nullptr : found->get();
}

void World::Finish(ComponentSystem& system) {
    RunLogged([&system] { system.Stop(); }, &system);
    RunLogged([&system] { system.OnDestroy(); }, &system);
}

void World::DestroySystem(ComponentSystem& system) {
    Finish(system);
    for (const Owned<ComponentSystem>& other : _systems) {
        if (auto* group = dynamic_cast<SystemGroup*>(other.get())) group->Remove(system);
    }
    std::erase_if(_systems, [&system](const auto& owned) { return owned.get() == &system; });
}

void World::Update() {
    UpdateGroup<InitializationSystemGroup>();
    UpdateGroup<SimulationSystemGroup>();
    UpdateGroup<PresentationSystemGroup>();
}

}
