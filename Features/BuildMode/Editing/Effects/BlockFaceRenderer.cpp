/*
 * Draws two sets of squares around blocks: the faces of all blocks in Remove mode, and the areas
 * of blocks whose geometry asks for it in any mode but None. The faces are gathered when the mode
 * is signalled or the manipulator recalculates, and kept. The areas are gathered anew in each late
 * tick that draws.
 */
#include "Features/BuildMode/Editing/Effects/BlockFaceRenderer.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Editing/Dragging/BlockManipulator.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/Components.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

BlockFaceRenderer::BlockFaceRenderer(EntityManager& entities, BlockManipulator& manipulator,
                                     const IStructureRootProvider& root, const BuildModeFlagCollection& flags,
                                     SignalBus& signalBus)
    : _entities(entities), _root(root), _flags(flags) {
    _subscriptions += manipulator.OnRecalculated.Subscribe([this] { Recalculate(); });
    _subscriptions += signalBus.Subscribe<MagnetRenderModeChangedSignal>([this](const auto& signal) {
        // Must be set first, since Recalculate reads it.
        _renderMode = signal.RenderMode;
        Recalculate();
    });
}

std::vector<Matrix4x4> BlockFaceRenderer::CollectFaces(EntityManager& entities, const Matrix4x4& root, Kinds kinds) {
    std::vector<Matrix4x4> faces;
    EntityQuery(entities, With<const BlockGeometryComponent, const BlockTransformComponent>())
        .ForEach([&](const BlockGeometryComponent& geometry, const BlockTransformComponent& pose) {
            if (kinds == Kinds::WithTemplateArea && !geometry.ShowTemplateArea) return;
            // Geometry holds the size of the unturned block, so the cube is built first and turned
            // afterwards.
            const BlockCube box(pose.Value.PosMin, geometry.Size);
            GuideSquares::AddSides(box.RotatePreserveMin(pose.Value.Rotation), root, faces);
        });
    return faces;
}

void BlockFaceRenderer::Recalculate() {
    // Cleared before the mode is checked, so that leaving Remove also takes the old faces away.
    _faces.clear();
    if (_renderMode != MagnetRenderMode::Remove) return;
    _faces = CollectFaces(_entities, _root.Get().LocalToWorldMatrix(), Kinds::All);
}

void BlockFaceRenderer::LateTick() {
    if (_renderMode == MagnetRenderMode::None || _flags.HideGuides) return;
    // The mask governs the faces only; the areas below are drawn whatever it says.
    if (!_faces.empty() && Overlaps(_flags.GuideMask, MagnetRenderMask::RemoveFace)) _squares.Draw(_faces);
    // They are few, and follow the finger.
    const auto areas = CollectFaces(_entities, _root.Get().LocalToWorldMatrix(), Kinds::WithTemplateArea);
    if (!areas.empty()) _areaSquares.Draw(areas);
}

}
