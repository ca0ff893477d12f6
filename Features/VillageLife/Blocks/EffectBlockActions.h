#pragma once

#include "Features/VillageLife/Blocks/BlockActionBehaviour.h"

namespace Nimb::Game {

class PipoVfxEvent;
class PipoVfxObjectSpawner;

// Puts an effect on whoever touches the block. All players see it.
class SpawnVfxBlockActionBehaviour : public BlockActionBehaviour {
public:
    // What happens to one who has the effect already.
    enum class InterceptType { Ignore = 0, Renewal = 1 };

    void OnSpawn(BlockTouch* touch);
    void OnKill(BlockTouch* touch);
    static void Describe(ComponentRecord<SpawnVfxBlockActionBehaviour>& record);

private:
    Task<> KillLaterAsync(Handle<PipoVfxObjectSpawner> spawner);

    Handle<PipoVfxEvent> _vfxEvent;
    InterceptType _interceptType = InterceptType::Ignore;
    bool _hasLifeTime = true;
    float _lifeTime = 1;
};

// Shows an effect over the player's whole screen.
class SpawnScreenVfxBlockActionBehaviour : public Component, public IBlockComponentIdentifier, public IBlockInject {
public:
    void OnSpawn(BlockTouch* touch);
    void OnKill(BlockTouch* touch);
    static void Describe(ComponentRecord<SpawnScreenVfxBlockActionBehaviour>& record);

private:
    Task<> KillLaterAsync(Handle<PipoCharacterController> pipo);

    Handle<SceneObject> _screenVfx;
    bool _hasLifeTime = true;
    float _lifeTime = 1;
};

}
