/*
 * Starts visual effects when a block is touched and ends them again, either by a timer or by a
 * second operation. OnSpawn shows the effect and, if it has a life time, starts KillLaterAsync;
 * OnKill ends it at once. One class works through the spawner found below the Pipo, whoever owns
 * him, the other acts only for the local player.
 */
#include "Features/VillageLife/Blocks/EffectBlockActions.h"

#include "Base/Scenes/Tasks.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "World/StreetLife/Effects/PipoVfxObjectSpawner.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<SpawnVfxBlockActionBehaviour> registeredSpawnVfx;
const RegisterComponent<SpawnScreenVfxBlockActionBehaviour> registeredSpawnScreenVfx;

// Null when the touch has no Pipo or no spawner sits below him, so callers must check.
PipoVfxObjectSpawner* SpawnerOf(const BlockTouch& touch) {
    return touch.Pipo ? touch.Pipo->GetComponentInChildren<PipoVfxObjectSpawner>() : nullptr;
}

}

void SpawnVfxBlockActionBehaviour::OnSpawn(BlockTouch* touch) {
    PipoVfxObjectSpawner* spawner = SpawnerOf(*touch);
    // With Ignore, a Pipo who already has this effect keeps it, and no second timer starts.
    // Renewal goes on and spawns again.
    if (!spawner || (_interceptType == InterceptType::Ignore && spawner->IsExternVfxSpawned(*_vfxEvent))) return;
    WithExceptionLogger(spawner->SpawnExternVfx(*this, *_vfxEvent));
    if (_hasLifeTime) KillLaterAsync(spawner);
}

Task<> SpawnVfxBlockActionBehaviour::KillLaterAsync(Handle<PipoVfxObjectSpawner> spawner) {
    co_await IfAlive(*this, Delay(_lifeTime));
    // The block itself is the key the effect was spawned under. The spawner may have gone during
    // the wait, so its handle is checked again.
    if (spawner) spawner->DestroyExternVfx(*this);
}

void SpawnVfxBlockActionBehaviour::OnKill(BlockTouch* touch) {
    if (PipoVfxObjectSpawner* spawner = SpawnerOf(*touch)) spawner->DestroyExternVfx(*this);
}

void SpawnVfxBlockActionBehaviour::Describe(ComponentRecord<SpawnVfxBlockActionBehaviour>& record) {
    using Self = SpawnVfxBlockActionBehaviour;
    record.Fields<&Self::_vfxEvent, &Self::_interceptType, &Self::_hasLifeTime, &Self::_lifeTime>();
    record.Operations<&Self::OnSpawn, &Self::OnKill>();
}

void SpawnScreenVfxBlockActionBehaviour::OnSpawn(BlockTouch* touch) {
    if (!touch->IsLocalPlayer || !touch->Pipo) return;
    touch->Pipo->SpawnScreenVfx(*_screenVfx);
    if (_hasLifeTime) KillLaterAsync(touch->Pipo);
}

Task<> SpawnScreenVfxBlockActionBehaviour::KillLaterAsync(Handle<PipoCharacterController> pipo) {
    co_await IfAlive(*this, Delay(_lifeTime));
    // No test for the local player is needed, since OnSpawn starts this task only for him.
    if (pipo) pipo->DespawnScreenVfx();
}

void SpawnScreenVfxBlockActionBehaviour::OnKill(BlockTouch* touch) {
    if (touch->IsLocalPlayer && touch->Pipo) touch->Pipo->DespawnScreenVfx();
}

void SpawnScreenVfxBlockActionBehaviour::Describe(ComponentRecord<SpawnScreenVfxBlockActionBehaviour>& record) {
    using Self = SpawnScreenVfxBlockActionBehaviour;
    record.Fields<&Self::_screenVfx, &Self::_hasLifeTime, &Self::_lifeTime>();
    record.Operations<&Self::OnSpawn, &Self::OnKill>();
}

}
