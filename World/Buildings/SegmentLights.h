#pragma once

#include <vector>

#include "Base/Geometry/Cell.h"
#include "Engine/Injection/Container.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// Lets the lamps of buildings light the ground around them at night.
class SegmentLights : public Object {
public:
    SegmentLights(Named<World, "WorldRoaming"> world, const BlockRichTable& blocks);

    // They go with the building.
    void Create(const FCell2& cell, const SegmentSceneObject& building) const;

private:
    std::vector<Vector3> FindLamps(const SegmentSceneObject& building) const;

    EntityManager& _entities;
    const BlockRichTable& _blocks;
};

}
