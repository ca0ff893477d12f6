/*
 * Keeps the sides of colliding cubes from one signal to the next and draws them in every late
 * tick. Drawing only reads the list, so the geometry is worked out once per signal and not per
 * frame.
 */
#pragma once

#include <span>

#include "Base/Geometry/BlockCube.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Effects/GuideSquares.h"

namespace Nimb::Game {

// Shows where the selected blocks are in others, or leave the plot.
class BlockCollisionRendererDaemon : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    BlockCollisionRendererDaemon(const IStructureRootProvider& structure, SignalBus& signalBus);
    void LateTick() override { _squares.Draw(_collisions); }

private:
    // The span is read during the call only; what stays is the matrices.
    void UpdateCollisions(std::span<const BlockCube> collisions);

    const IStructureRootProvider& _structure;
    // Their sides.
    std::vector<Matrix4x4> _collisions;
    const GuideSquares _squares{{0.91f, 0.27f, 0.24f, 0.45f}};
    Subscription _subscription;
};

}
