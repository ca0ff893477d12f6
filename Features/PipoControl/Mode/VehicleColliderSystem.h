/*
 * Puts colliders on the vehicles of one village for as long as the system lives. There is no
 * update of its own: OnCreate sets everything up and the entity transforms do the rest.
 */
#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "Engine/Injection/Argument.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Cars of the village stand in the way of those who walk there.
class VehicleColliderSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    VehicleColliderSystem(const PipoControlModeInputModel& inputs, const ICoordTranslator& coordTranslator,
                          Named<Transform, "WorldRoaming"> worldRoot)
        : _inputs(inputs), _coordTranslator(coordTranslator), _worldRoot(worldRoot.target) {}

private:
    void OnCreate() override;
    void OnDestroy() override;
    void AddCollider(Entity vehicle, const FCell2& cell) const;

    const PipoControlModeInputModel& _inputs;
    const ICoordTranslator& _coordTranslator;
    const Handle<Transform> _worldRoot;
    // Parent of all the collider objects, so destroying it is enough to remove them.
    Handle<SceneObject> _colliderObjectRoot;
};

}
