#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Entities/EntityManager.h"

namespace Nimb::Engine {

class World;

// Does one thing to the entities of a world, every frame if it is in a group of systems:
//     class MoveSystem : public ComponentSystem {
//     public:
//         using UpdateInGroup = Types<SimulationSystemGroup>;
//         using UpdateAfter = Types<SteerSystem>;
//         void OnCreate() override { _movers = Query(With<const Speed, Position>()); }
//         void OnUpdate() override {
//             _movers.ForEach([](const Speed& speed, Position& position) { position.Value += speed.Value; });
//         }
//     private:
//         EntityQuery _movers;
//     };
class ComponentSystem : public Object {
public:
    // Runs it once, now.
    void Update();

    bool IsEnabled() const { return _isEnabled; }
    // Shows with the next update.
    void SetEnabled(bool isEnabled) { _isEnabled = isEnabled; }

    // What the type says about its place. Without a group it belongs to the simulation.
    const std::vector<TypeKey>& UpdateGroups() const { return _updateGroups; }
    const std::vector<TypeKey>& Predecessors() const { return _predecessors; }
    TypeKey Key() const { return _key; }
    std::string ToString() const override;

protected:
    // When it has come into its world.
    virtual void OnCreate() {}
    // Before the first update, and before the next one after it was stopped.
    virtual void OnStartRunning() {}
    virtual void OnUpdate() {}
    virtual void OnStopRunning() {}
    // While the world still has its entities and the other systems.
    virtual void OnDestroy() {}

    World& GetWorld() const { return *_world; }
    EntityManager& Entities() const { return *_entities; }
    EntityQuery Query(EntityQueryDescription description) const { return {Entities(), std::move(description)}; }

private:
    friend class World;

    template <class... Type>
    static std::vector<TypeKey> KeysOf(Types<Type...>) {
        return {KeyOf<Type>()...};
    }
    template <class System>
    void TakeMarks() {
        _key = KeyOf<System>();
        if constexpr (requires { typename System::UpdateInGroup; }) {
            _updateGroups = KeysOf(typename System::UpdateInGroup());
        }
        if constexpr (requires { typename System::UpdateAfter; })
            _predecessors = KeysOf(typename System::UpdateAfter());
    }
    void Stop();

    World* _world = nullptr;
    EntityManager* _entities = nullptr;
    TypeKey _key = nullptr;
    std::vector<TypeKey> _updateGroups, _predecessors;
    ChangeVersion _lastVersion = 0;
    bool _isEnabled = true;
    bool _isRunning = false;
};

}
