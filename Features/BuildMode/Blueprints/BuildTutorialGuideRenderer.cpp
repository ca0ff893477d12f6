#include "Features/BuildMode/Blueprints/BuildTutorialGuideRenderer.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Mesh.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/Display/BuildModeMaterials.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

BuildTutorialGuideRenderer::BuildTutorialGuideRenderer(const BuildTutorialProgress& progress,
                                                       const BlockGroupSystem& groups,
                                                       const IStructureRootProvider& root, BlockTemplateLoader& blocks,
                                                       const BuildModeMaterials& materials,
                                                       const BuildModeFlagCollection& flags, SignalBus& signalBus)
    : _progress(progress), _groups(groups), _root(root), _meshes(blocks), _materials(materials), _flags(flags) {
    _subscriptions += signalBus.Subscribe<BlockDragSignal>([this](const auto& signal) { HandleDrag(signal); });
    _subscriptions += signalBus.Subscribe<BlockSelectionChangedSignal>([this](const auto& signal) {
        if (!_drag && !signal.Selected) _selectedBlock.reset();
    });
}

void BuildTutorialGuideRenderer::HandleDrag(const BlockDragSignal& signal) {
    _selectedBlock = signal.BlockItem.BlockKey();
    _drag = signal.DragObservable->Subscribe({[](PointerEventData*) {}, [this] { EndDrag(); }});
}

void BuildTutorialGuideRenderer::EndDrag() {
    _drag.Dispose();
    if (!_groups.Selected()) _selectedBlock.reset();
}

void BuildTutorialGuideRenderer::LateTick() {
    if (_flags.HideGuides || _progress.BlocksToPlace().empty()) return;
    const BlockKey shown = _selectedBlock.value_or(_progress.BlocksToPlace().front().BlockKey);
    const Matrix4x4 root = _root.Get().LocalToWorldMatrix();
    for (const BlockNode& block : _progress.GetGuidedBlocksToPlace(shown)) {
        const Matrix4x4 place = root * block.Placement.CreateTRS();
        const BlockMeshPair& meshes = _meshes.Load(block.BlockKey);
        for (const Handle<Mesh>& mesh : {meshes.MeshOpaque, meshes.MeshTransparent}) {
            if (mesh) Graphics::DrawMeshInstanced(*mesh, _materials.Ghost(), std::span(&place, 1));
        }
    }
}

}
