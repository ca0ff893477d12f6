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
    // Outside of the faces that they share with blocks.
    constexpr Vector3 margin{0.04f, 0.04f, 0.04f};
    const Matrix4x4 root = _structure.Get().LocalToWorldMatrix();
    _collisions.clear();
    for (const BlockCube& cube : collisions) {
        const Vector3 size = ToFloat(cube.Size.ToUnit()) + margin;
        for (const Dir3 side : {Dir3::Forward, Dir3::Back, Dir3::Left, Dir3::Right, Dir3::Up}) {
            _collisions.push_back(root * GuideSquares::FaceOf(cube.Center(), size, side));
        }
    }
}

}
