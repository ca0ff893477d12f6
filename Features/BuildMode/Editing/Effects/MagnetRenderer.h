/*
 * Declares the renderer that remembers the current mode and the guides found for it. Signals
 * change this state, and LateTick only reads it, apart from a buffer for matrices.
 */
#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Effects/GuideSquares.h"
#include "Features/BuildMode/Editing/Effects/MagnetGuides.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"

namespace Nimb::Game {

class CameraArm;

// Shows where a block can go: squares where parts of the shell snap to each other, dots where decorations can rest, and
// where they do.
class MagnetRenderer : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    MagnetRenderer(EntityManager& entities, const MagnetOccupancySystem& magnets, const SpaceOccupancySystem& space,
                   BlockManipulator& manipulator, const IStructureRootProvider& root, const CameraArm& camera,
                   const BuildModeFlagCollection& flags, SignalBus& signalBus);

    void LateTick() override;

private:
    void Recalculate();
    void Draw(std::span<const MagnetGuide> guides, const GuideSquares& squares);

    EntityManager& _entities;
    const MagnetOccupancySystem& _magnets;
    const SpaceOccupancySystem& _space;
    const IStructureRootProvider& _root;
    const CameraArm& _camera;
    const BuildModeFlagCollection& _flags;
    // Nothing is shown until the first signal names a mode.
    MagnetRenderMode _renderMode = MagnetRenderMode::None;
    std::vector<MagnetGuide> _guides, _occupied;
    // Filled anew by each Draw and kept only to reuse its memory; it means nothing between calls.
    std::vector<Matrix4x4> _matrices;
    // White for magnets that are free, a denser orange for those in use.
    const GuideSquares _squares{{1, 1, 1, 0.35f}}, _occupiedSquares{{1, 0.6f, 0.25f, 0.45f}};
    // Declared last and so destroyed first, before the lists that its handlers write to.
    Subscriptions _subscriptions;
};

}
