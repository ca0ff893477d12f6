/*
 * Draws the guides for magnets in every frame but finds them only when something has changed. A
 * recalculation by the manipulator or a new render mode refills the two lists through
 * MagnetGuides, and LateTick draws from them as the flags allow. The lists are in the space of the
 * structure, so a structure that moves needs no new search.
 */
#include "Features/BuildMode/Editing/Effects/MagnetRenderer.h"

#include <algorithm>

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Editing/Dragging/BlockManipulator.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

MagnetRenderer::MagnetRenderer(EntityManager& entities, const MagnetOccupancySystem& magnets,
                               const SpaceOccupancySystem& space, BlockManipulator& manipulator,
                               const IStructureRootProvider& root, const CameraArm& camera,
                               const BuildModeFlagCollection& flags, SignalBus& signalBus)
    : _entities(entities), _magnets(magnets), _space(space), _root(root), _camera(camera), _flags(flags) {
    _subscriptions += manipulator.OnRecalculated.Subscribe([this] { Recalculate(); });
    _subscriptions += signalBus.Subscribe<MagnetRenderModeChangedSignal>([this](const auto& signal) {
        _renderMode = signal.RenderMode;
        Recalculate();
    });
}

void MagnetRenderer::Recalculate() {
    // Both go first, so that modes other than Building and Deco, which fill nothing, also remove
    // what the last mode left.
    _guides.clear();
    _occupied.clear();
    if (_renderMode == MagnetRenderMode::Building) _guides = MagnetGuides::OfHardMagnets(_entities);
    if (_renderMode != MagnetRenderMode::Deco) return;
    _guides = MagnetGuides::OfSoftMagnets(_entities, _magnets, _space);
    _occupied = MagnetGuides::OfOccupiedMagnets(_entities);
}

void MagnetRenderer::LateTick() {
    // Hiding skips the drawing alone. The lists stay up to date, so the guides are right as soon
    // as they come back.
    if (_flags.HideGuides) return;
    if (Overlaps(_flags.GuideMask, MagnetRenderMask::EmptyMagnet)) Draw(_guides, _squares);
    if (Overlaps(_flags.GuideMask, MagnetRenderMask::OccupiedMagnet)) Draw(_occupied, _occupiedSquares);
}

void MagnetRenderer::Draw(std::span<const MagnetGuide> guides, const GuideSquares& squares) {
    if (guides.empty()) return;
    const Matrix4x4 root = _root.Get().LocalToWorldMatrix();
    // The point on which the camera turns, at the height of its elbow. It is brought into the
    // structure's space because the guides are given there.
    const Vector3 crosshair =
        root.Inverse().MultiplyPoint3x4(_camera.RootPosition().X0Z() + Vector3(0, _camera.ElbowHeight(), 0));
    _matrices.clear();
    for (const MagnetGuide& guide : guides) {
        // Dots are many, and only those near the block help.
        constexpr float reach = 8, fade = 2;
        const float left = reach - (guide.Position - crosshair).Length();
        // With a reach of 8 and a fade of 2, a dot 5 away has its full size, one 7 away half of
        // it, and one 8 away is left out. In other modes the distance does not matter.
        const float size = _renderMode == MagnetRenderMode::Deco ? std::clamp(left / fade, 0.0f, 1.0f) : 1;
        if (size > 0) _matrices.push_back(root * Matrix4x4::TRS(guide.Position, guide.Rotation, guide.Scale * size));
    }
    squares.Draw(_matrices);
}

}
