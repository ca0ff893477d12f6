/*
 * Turns a drag into one spot of the plan. Both drag rays are brought into the structure's space
 * and tested against the enlarged box of each guided block that passes the position check. The box
 * that is hit at the smallest distance wins, whichever ray hit it.
 */
#include "Features/BuildMode/Blueprints/GuidedPlaces.h"

#include <array>
#include <limits>

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Blueprints/BlockPositionChecker.h"
#include "Features/BuildMode/Blueprints/BlueprintBlockMatcher.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetEventBus.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

namespace {

// Small blocks are hard to hit with a finger.
constexpr float reach = 0.5f;

Ray ToStructure(const Ray& ray, const Transform& root) {
    return {root.InverseTransformPoint(ray.Origin), root.InverseTransformDirection(ray.Direction)};
}

}

// Returns nothing when neither ray meets a box that passed the check.
std::optional<BlockTransform> GuidedPlaces::Find(BlockKey block, const DragRays& rays) const {
    const std::array pointing{ToStructure(rays.Block, _root.Get()), ToStructure(rays.Finger, _root.Get())};
    float nearest = std::numeric_limits<float>::infinity();
    std::optional<BlockTransform> place;
    for (const BlockNode& wanted : _progress.GetGuidedBlocksToPlace(block)) {
        const BlockTemplateInfo& shape = _blocks[wanted.BlockKey].Template;
        if (!BlockPositionChecker(shape, _magnets).Check(wanted.Placement)) continue;
        const BlockCube box = _matcher.GetBlockCube(wanted);
        for (const Ray& ray : pointing) {
            // The corner moves out by reach and the size grows by twice that, so a box from 0 to 1
            // is tested as -0.5 to 1.5 on each axis.
            const auto distance = RaycastCube(ray, ToFloat(box.Min.ToUnit()) - Vector3::One * reach,
                                              ToFloat(box.Size.ToUnit()) + Vector3::One * (2 * reach));
            // A tie keeps the earlier hit.
            if (!distance || *distance >= nearest) continue;
            nearest = *distance;
            place = BlockTransform::FromPlacement(wanted.Placement, shape);
        }
    }
    return place;
}

}
