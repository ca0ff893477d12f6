/*
 * Remembers the angle and block key of the selected group's representative for later placements.
 */
#include "Features/BuildMode/Structures/Placement/PlacementFinder.h"

namespace Nimb::Game {

void PlacementFinder::SetDefaultRotation() {
    _defaultRotation = Pose().Rotation.Angle;
    _lastBlockKey = Entities().GetComponent<BlockComponent>(Representative()).Key;
}

}
