/*
 * Turns the cubes of a collision signal into matrices for their sides. They stay as they are until
 * the next signal replaces them.
 */
#include "Features/BuildMode/Editing/Effects/BlockCollisionRendererDaemon.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

BlockCollisionRendererDaemon::BlockCollisionRendererDaemon(const IStructureRootProvider& structure,
                                                           SignalBus& signalBus)
    : _structure(structure), _subscription(signalBus.Subscribe<CollisionStateChangedSignal>([this](const auto& signal) {
          UpdateCollisions(signal.Collisions);
      })) {}

void BlockCollisionRendererDaemon::UpdateCollisions(std::span<const BlockCube> collisions) {
    // Read once for the whole list, so the sides are placed with the root as it stands when the
    // signal comes.
    const Matrix4x4 root = _structure.Get().LocalToWorldMatrix();
    // An empty list of collisions therefore leaves nothing to draw.
    _collisions.clear();
    for (const BlockCube& cube : collisions) GuideSquares::AddSides(cube, root, _collisions);
}

}
