/*
 * Declares the search that matches a drag to the spots that the plan still wants for a kind of
 * block.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Features/BuildMode/Editing/Dragging/IPlannedPlaces.h"

namespace Nimb::Game {

// The ghosts of the step in work, as far as something would hold a block there already.
class GuidedPlaces : public Object, public IPlannedPlaces {
public:
    using Interfaces = Types<IPlannedPlaces>;

    // All five services are kept as references, so they must outlive this object.
    GuidedPlaces(const BuildTutorialProgress& progress, const BlueprintBlockMatcher& matcher,
                 const BlockRichTable& blocks, const MagnetOccupancySystem& magnets, const IStructureRootProvider& root)
        : _progress(progress), _matcher(matcher), _blocks(blocks), _magnets(magnets), _root(root) {}

    // Keeps no state between calls: each one asks the progress for the guided blocks afresh.
    std::optional<BlockTransform> Find(BlockKey block, const DragRays& rays) const override;

private:
    const BuildTutorialProgress& _progress;
    const BlueprintBlockMatcher& _matcher;
    const BlockRichTable& _blocks;
    const MagnetOccupancySystem& _magnets;
    const IStructureRootProvider& _root;
};

}
