#pragma once

#include <string>
#include <vector>

#include "Engine/Entities/SystemGroup.h"

namespace Nimb::Engine {

enum class WorldFlags { None = 0, Simulation = 9 };

// Entities and the systems that work on them. A disposed world stays as an empty one, so that whoever still knows it
// can ask.
class World : public Object {
public:
    explicit World(std::string name, WorldFlags flags = WorldFlags::Simulation);
    ~World() override;

    const std::string& Name() const { return _name; }
    WorldFlags Flags() const { return _flags; }
    std::string ToString() const override { return _name; }

    bool IsCreated() const { return _isCreated; }
    // Stops and destroys the systems, the youngest first, and then the entities.
    void Dispose();

    EntityManager& Entities() { return _entities; }

    // A system is in the world without being in a group: then it runs when somebody updates it.
    template <class System, class... Arguments>
    System& CreateSystem(Arguments&&... arguments) {
        return AddSystem(MakeOwned<System>(std::forward<Arguments>(arguments)...));
    }
    template <class System>
    System& AddSystem(Owned<System> system) {
        System& added = *system;
        added.template TakeMarks<System>();
        Add(std::move(system));
        return added;
    }
    // Null when there is none.
    template <class System>
    System* GetExistingSystem() const {
        return static_cast<System*>(FindSystem(KeyOf<System>()));
    }
    ComponentSystem* FindSystem(TypeKey key) const;
    // Takes it out of its groups as well.
    void DestroySystem(ComponentSystem& system);

    // Runs the initialization, simulation and presentation groups, as far as the world has them.
    void Update();
    // One of them, for worlds whose groups belong to different steps of the frame.
    template <class Group>
    void UpdateGroup() {
        if (Group* group = GetExistingSystem<Group>()) group->Update();
    }

private:
    void Add(Owned<ComponentSystem> system);
    void Finish(ComponentSystem& system);

    std::string _name;
    WorldFlags _flags;
    bool _isCreated = true;
    EntityManager _entities;
    std::vector<Owned<ComponentSystem>> _systems;
};

}
