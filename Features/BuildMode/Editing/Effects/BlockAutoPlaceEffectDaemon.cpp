/*
 * Plays a short effect at the middle of each block that the model reports after adding a
 * structure. A structure of 40 blocks borrows 40 effects in one go.
 */
#include "Features/BuildMode/Editing/Effects/BlockAutoPlaceEffectDaemon.h"

#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"

namespace Nimb::Game {

// The handler keeps references to getter and root, so both must live as long as the subscription.
BlockAutoPlaceEffectDaemon::BlockAutoPlaceEffectDaemon(BuildModeModel& model, const BlockPropertyGetter& getter,
                                                       const IStructureRootProvider& root)
    : _subscription(model.AfterAddStructure.Subscribe([this, &getter, &root](const std::vector<Entity>& blocks) {
          for (const Entity block : blocks) {
              const BlockCube bound = CollisionBoundOf(getter.GetBlockGeometry(block), getter.GetBlockTransform(block));
              _addBlockVfx.Play(root, bound.Center());
          }
      })) {}

}
