/*
 * Adds systems for colliders, vehicles and street life to the roaming world in its constructor,
 * and takes them out in Dispose. Create keeps a handle to each system it adds, so that Dispose
 * destroys just these. A high frame rate is held for the same time.
 */
#include "Features/PipoControl/Mode/PipoControlModeSystemInstaller.h"

#include "Engine/Injection/Container.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Features/PipoControl/Mode/VehicleColliderSystem.h"
#include "Framework/System/Performance/FrameRateDynamicThrottleFlag.h"
#include "World/Buildings/Colliders/SegmentColliderCheckerSystem.h"
#include "World/Buildings/Colliders/SegmentColliderSystem.h"
#include "World/Buildings/Combining/SegmentCombineSystem.h"
#include "World/Core/RoamingSystems.h"
#include "World/StreetLife/Villagers/VillagerDetailSpawnSystem.h"
#include "World/StreetLife/Walkers/StreetPipoLODSystem.h"

namespace Nimb::Game {

PipoControlModeSystemInstaller::PipoControlModeSystemInstaller(
    Container& container, Named<World, "WorldRoaming"> world, FrameRateDynamicThrottleFlag& frameRate,
    const PipoControlModeInputModel& inputs, Optional<SegmentColliderCreationState> colliderCreationState)
    : _world(*world), _highFrameRate(frameRate.HoldDragging(*this)) {
    Create<SegmentColliderSystem>(container, SegmentRenderMode::PipoControl);
    if (colliderCreationState) Create<SegmentColliderCheckerSystem>(container);
    // They would push players out of the game that is played among them.
    if (!inputs.PlayMapPacked) Create<VehicleColliderSystem>(container);
    Create<StreetPipoLODSystem>(container);
    Create<VillagerDetailSpawnSystem>(container);
    // Runs once the systems are in, and again in Dispose once they are out, so that renderers
    // built for one state do not stay in the other.
    DiscardRenderers();
}

template <class System, class... Values>
void PipoControlModeSystemInstaller::Create(Container& container, Values... values) {
    // The container supplies the services a system asks for, and values adds the rest, such as the
    // render mode.
    _systems.emplace_back(RoamingSystems::AddTo(*_world, container.Instantiate<System>(values...)));
}

void PipoControlModeSystemInstaller::Dispose() {
    // Stands before the check of the world, so that the frame rate is released even when the world
    // has gone first.
    _highFrameRate.Dispose();
    if (!_world || !_world->IsCreated()) return;
    // The exchange empties the list, so a second call finds no system to destroy.
    for (const Handle<ComponentSystem>& system : std::exchange(_systems, {})) {
        if (system) _world->DestroySystem(*system);
    }
    DiscardRenderers();
}

// Some blocks look different from nearby.
void PipoControlModeSystemInstaller::DiscardRenderers() const {
    if (auto* combination = _world->GetExistingSystem<SegmentCombineSystem>()) combination->DiscardAllRenderers();
}

}
