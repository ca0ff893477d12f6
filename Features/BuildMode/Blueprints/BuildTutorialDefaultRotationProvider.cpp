/*
 * Takes the angle for a new block from the first guided place of its kind, or zero when no such
 * place is left.
 */
#include "Features/BuildMode/Blueprints/BuildTutorialDefaultRotationProvider.h"

#include "Engine/Injection/Container.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"

namespace Nimb::Game {

FixedAngle BuildTutorialDefaultRotationProvider::GetDefaultRotation(BlockKey key) const {
    const std::vector<BlockNode> places = _tutorialProgress->GetGuidedBlocksToPlace(key);
    return places.empty() ? FixedAngle::Zero : Unpack(places.front().Placement.Rot).Angle;
}

}
