#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Entities/World.h"
#include "Engine/Objects/Component.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// Lets a world live as long as a scene object, and run while that is active.
class WorldUpdateBehaviour : public Component {
public:
    static WorldUpdateBehaviour& AddComponent(SceneObject& object, World& world);
    // Now rather than when the object starts.
    void Register();

    void OnEnable() override { Register(); }
    void OnStart() override { Register(); }
    void OnDisable() override;
    void OnDestroy() override;

private:
    Handle<World> _world;
    Subscriptions _steps;
    bool _isRegistered = false;
};

}
