#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"

// How the streets differ while somebody walks in them. Each holds as long as its object.
namespace Nimb::Game {

// Only people nearby are drawn in most detail. One at a time.
class PipoControlLODDistanceSetBehaviour : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<PipoControlLODDistanceSetBehaviour>& record);

private:
    Named<World, "WorldRoaming"> _injectedWorld;
    // Goes together with its frustum when the game ends during a walk.
    Handle<World> _world;
    FrustumFrameBuffer* _frustum = nullptr;
    const PipoControlWorldSettings* _settings = nullptr;
};

// Without villagers.
class PipoVillagerHideBehaviour : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<PipoVillagerHideBehaviour>& record);

private:
    Named<World, "WorldRoaming"> _injectedWorld;
    // May end before the walk.
    Handle<World> _world;
};

// People walk in another manner. One at a time.
class PipoStreetAnimationOverride : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<PipoStreetAnimationOverride>& record);

private:
    Handle<PipoStreetAnimation> _animation;
    Named<World, "WorldRoaming"> _injectedWorld;
    // May end before the walk.
    Handle<World> _world;
};

}
