#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

struct IControlCharacterProvider;

// Whether the building in which the player's character stands still lacks colliders. He has to wait then.
class SegmentColliderCreationState : public Object {
public:
    bool InProgress = false;
    void SetStatus(bool inProgress) { InProgress = inProgress; }
};

class SegmentColliderCheckerSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;
    SegmentColliderCheckerSystem(const IControlCharacterProvider& characterProvider,
                                 SegmentColliderCreationState& state)
        : _characterProvider(characterProvider), _state(state) {}

private:
    void OnCreate() override;
    void OnUpdate() override;

    const IControlCharacterProvider& _characterProvider;
    SegmentColliderCreationState& _state;
    EntityQuery _buildings;
};

}
