/*
 * Holds one SegmentFadeDisableSingleton entity in the roaming world for as long as the component
 * is enabled, so that the mere existence of the entity carries the setting.
 */
#include "World/Land/DisableSegmentFadeBehaviour.h"

#include "World/Core/Components/Segments.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<DisableSegmentFadeBehaviour> registeredDisableSegmentFadeBehaviour;
}

void DisableSegmentFadeBehaviour::OnEnable() {
    EntityManager& entities = _world->Entities();
    _fadeDisableSingleton = entities.CreateEntity(entities.CreateArchetype<SegmentFadeDisableSingleton>());
}

void DisableSegmentFadeBehaviour::OnDisable() {
    // On shutdown the world may be gone before this component, and its entities with it.
    if (_world->IsCreated()) _world->Entities().DestroyEntity(_fadeDisableSingleton);
}

void DisableSegmentFadeBehaviour::Describe(ComponentRecord<DisableSegmentFadeBehaviour>& record) {
    record.Injects<&DisableSegmentFadeBehaviour::_world>();
}

}
