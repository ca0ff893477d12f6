/*
 * Declares two systems of the presentation group and the installer that adds them to the roaming
 * world and removes them. In both systems OnCreate sets up the queries, OnUpdate equips those not
 * yet handled, and OnDestroy undoes it.
 */
#pragma once

#include <vector>

#include "Engine/Entities/SystemGroup.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/VillageLife/Fwd.h"

// Let the player talk to residents for as long as he walks.
namespace Nimb::Game {

// To those who stand in buildings.
class PlacedPipoInteractionSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    explicit PlacedPipoInteractionSystem(Container& container) : _container(container) {}

    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    Container& _container;
    // The third query is for bodies that come and go while the entity remains.
    EntityQuery _notAdded, _added, _withoutBody;
};

// To those who walk in the streets.
class VillagerPipoInteractionSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    explicit VillagerPipoInteractionSystem(Container& container) : _container(container) {}

    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    // Gives null while the villager has no body that can be reached.
    SceneObject* FindBody(Entity villager) const;

    Container& _container;
    EntityQuery _notAdded, _added;
};

class PipoInteractionSystemInstaller : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    PipoInteractionSystemInstaller(Container& container, Named<World, "WorldRoaming"> world);
    void Dispose() override;

private:
    // A handle, because the world can end before Dispose is called.
    Handle<World> _world;
    // Holds just the systems this installer added; Dispose leaves it empty.
    std::vector<Handle<ComponentSystem>> _systems;
};

}
