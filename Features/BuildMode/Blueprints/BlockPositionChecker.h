#pragma once

#include "Data/Tables/Blocks/BlockTemplateTable.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Game {

// Tells whether anything would hold a block of a shape. The magnets have to be known.
class BlockPositionChecker {
public:
    BlockPositionChecker(const BlockTemplateInfo& shape, const MagnetOccupancySystem& magnets)
        : _shape(shape), _magnets(magnets) {}

    bool Check(const BlockPlacement& placement) const;

private:
    // One neighbour is enough.
    bool IsPartHeld(const BlockTransform& pose) const;
    // All that it rests on has to be there.
    bool IsDecorationHeld(const BlockTransform& pose) const;

    const BlockTemplateInfo& _shape;
    const MagnetOccupancySystem& _magnets;
};

}
