#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Entities/ComponentSystem.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// Takes a building out of the world, with its boxes, its ground and its residents.
class SegmentDestroySystem : public ComponentSystem {
public:
    // Logs it when there is none.
    void DestroySegment(SegmentGuid guid);

    void OnCreate() override;

private:
    Entity FindRenderGroup(SegmentGuid guid) const;

    EntityQuery _renderGroups, _members, _parts;
};

}
