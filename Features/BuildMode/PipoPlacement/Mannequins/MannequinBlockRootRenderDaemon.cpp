/*
 * Draws a flat square under the mannequins in the repo while a magnet render mode is on. A signal
 * keeps _renderMode up to date, and LateTick reads it every frame, gathers one matrix for each
 * mannequin and draws them in a single call.
 */
#include "Features/BuildMode/PipoPlacement/Mannequins/MannequinBlockRootRenderDaemon.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementRepo.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"

namespace Nimb::Game {

MannequinBlockRootRenderDaemon::MannequinBlockRootRenderDaemon(const PipoPlacementRepo& repo,
                                                               const BuildModeModel& model,
                                                               const BlockPropertyGetter& getter,
                                                               const IStructureRootProvider& root, SignalBus& signalBus)
    : _repo(repo),
      _model(model),
      _getter(getter),
      _root(root),
      _subscription(signalBus.Subscribe<MagnetRenderModeChangedSignal>(
          [this](const auto& signal) { _renderMode = signal.RenderMode; })) {}

void MannequinBlockRootRenderDaemon::LateTick() {
    // Ends before any lookup, so the daemon costs next to nothing while no place is being sought.
    if (_renderMode == MagnetRenderMode::None) return;
    std::vector<Matrix4x4> places;
    for (const PipoPlacementState& state : _repo) {
        const Entity block = _model.Manager().GetBlockEntity(state.BlockId);
        // The selected mannequin is the one being placed, so it gets no mark.
        if (_getter.IsSelected(block)) continue;
        const BlockGeometryComponent& geometry = _getter.GetBlockGeometry(block);
        Vector3 position;
        Quaternion rotation;
        _getter.GetBlockTransform(block).GetPositionAndRotation(ToGeometry(geometry), position, rotation);
        const Vector3 size = ToFloat(geometry.Size.ToUnit());
        // Above what it stands on, so that both are seen.
        const Matrix4x4 lift = Matrix4x4::TRS({0, 0.04f, 0}, Quaternion::Identity, {size.x, 1, size.z});
        // Read from right to left: the square is stretched to the footprint and lifted, then
        // turned and moved to the block, then brought from structure space into the world. A block
        // of 2 by 3 units gets a square scaled by 2 and 3, lifted by 0.04.
        places.push_back(_root.Get().LocalToWorldMatrix() * Matrix4x4::TRS(position, rotation, Vector3::One) * lift);
    }
    if (!places.empty()) _squares.Draw(places);
}

}
