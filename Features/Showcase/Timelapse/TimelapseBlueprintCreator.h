#pragma once

#include "Base/Records/BuildingBlueprint.h"
#include "Features/BuildMode/Steps/BlueprintTutorialCreator.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

// Finds out in which order the blocks of a building are put up.
class TimelapseBlueprintCreator : public Object {
public:
    TimelapseBlueprintCreator(const BlockRichTable& blocks, const BlueprintTutorialCreator& blueprints)
        : _blocks(blocks), _blueprints(blueprints) {}

    BuildingBlueprint Create(const SegmentRecord& segment, const SegmentConstraint& site) const;

private:
    const BlockRichTable& _blocks;
    const BlueprintTutorialCreator& _blueprints;
};

}
