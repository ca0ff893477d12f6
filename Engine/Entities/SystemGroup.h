#pragma once

#include "Engine/Entities/ComponentSystem.h"

namespace Nimb::Engine {

// Updates its systems in the order in which they came, save for those that name systems to run after.
class SystemGroup : public ComponentSystem {
public:
    // A system that is in it already stays where it is.
    void Add(ComponentSystem& system);
    void Remove(ComponentSystem& system);
    // Sorted anew when something was added since.
    const std::vector<ComponentSystem*>& Systems();

protected:
    // A system that fails is logged, and the others run all the same.
    void OnUpdate() override;

private:
    void Sort();

    std::vector<ComponentSystem*> _systems;
    bool _isSorted = true;
};

// The groups that every frame of a world consists of, in this order.
class InitializationSystemGroup : public SystemGroup {};
class SimulationSystemGroup : public SystemGroup {};
class PresentationSystemGroup : public SystemGroup {};

}
