/*
 * Three components that change the streets of the roaming world while they exist: how far people
 * are drawn in detail, whether villagers are seen, and how people move. Each makes its change in
 * OnStart and takes it back in OnDestroy. They keep a Handle to the injected world, so that
 * nothing is undone in a world that has already ended.
 */
#include "Features/PipoControl/Mode/PipoControlWorldBehaviours.h"

#include "Base/Geometry/FrustumPlanes.h"
#include "Engine/Entities/World.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/StreetLife.h"
#include "World/Core/PipoControlWorldSettings.h"
#include "World/StreetLife/Walkers/PipoUpdateSystem.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PipoControlLODDistanceSetBehaviour> registeredPipoControlLODDistanceSetBehaviour;
const RegisterComponent<PipoVillagerHideBehaviour> registeredPipoVillagerHideBehaviour;
const RegisterComponent<PipoStreetAnimationOverride> registeredPipoStreetAnimationOverride;

void SetVillagers(const Handle<World>& world, RenderMask mask) {
    if (!world || !world->IsCreated()) return;
    // Complete waits for the job, so the masks are written when this returns. Villagers who appear
    // later are not touched by this call.
    EntityQuery(world->Entities(), With<const PipoVillagerComponent, RenderGroup>())
        .ScheduleForEach([mask](RenderGroup& group) { group.DefaultMask = mask; })
        .Complete();
}

}

void PipoControlLODDistanceSetBehaviour::OnStart() {
    _world = *_injectedWorld;
    _frustum->SetDetailDistance(_settings->StreetPipoDetailDistance);
}
void PipoControlLODDistanceSetBehaviour::OnDestroy() {
    // The frustum is a plain pointer that cannot tell whether it still exists, so the handle to
    // the world answers for it.
    if (_world) _frustum->UnsetDetailDistance();
}

void PipoControlLODDistanceSetBehaviour::Describe(ComponentRecord<PipoControlLODDistanceSetBehaviour>& record) {
    using Self = PipoControlLODDistanceSetBehaviour;
    record.Injects<&Self::_injectedWorld, &Self::_frustum, &Self::_settings>();
}

void PipoVillagerHideBehaviour::OnStart() {
    _world = *_injectedWorld;
    SetVillagers(_world, RenderMask::Culled);
}
// No earlier masks are remembered: the villagers present now get Detailed, including those who
// came after OnStart.
void PipoVillagerHideBehaviour::OnDestroy() { SetVillagers(_world, RenderMask::Detailed); }

void PipoVillagerHideBehaviour::Describe(ComponentRecord<PipoVillagerHideBehaviour>& record) {
    record.Injects<&PipoVillagerHideBehaviour::_injectedWorld>();
}

void PipoStreetAnimationOverride::OnStart() {
    _world = *_injectedWorld;
    // The world must already have its PipoUpdateSystem at this point, and _animation must be set.
    _world->GetExistingSystem<PipoUpdateSystem>()->SetOverrideAnimation(*_animation);
}
void PipoStreetAnimationOverride::OnDestroy() {
    if (_world && _world->IsCreated()) _world->GetExistingSystem<PipoUpdateSystem>()->UnsetOverrideAnimation();
}

void PipoStreetAnimationOverride::Describe(ComponentRecord<PipoStreetAnimationOverride>& record) {
    using Self = PipoStreetAnimationOverride;
    record.Fields<&Self::_animation>();
    record.Injects<&Self::_injectedWorld>();
}
}
