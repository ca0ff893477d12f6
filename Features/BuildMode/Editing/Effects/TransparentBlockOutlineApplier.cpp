#include "Features/BuildMode/Editing/Effects/TransparentBlockOutlineApplier.h"

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Renderer.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"
#include "World/Meshes/StructureMeshCombiner.h"
#include "World/Meshes/StructureMeshCombinerUtils.h"

namespace Nimb::Game {

TransparentBlockOutlineApplier::TransparentBlockOutlineApplier(const BlockPropertyGetter& getter,
                                                               const BlockRichTable& blocks,
                                                               StructureMeshCombiner& combiner,
                                                               const IStructureRootProvider& root, SignalBus& signalBus)
    : _getter(getter),
      _blocks(blocks),
      _combiner(combiner),
      _root(root),
      _subscription(signalBus.Subscribe<BlockSelectionChangedSignal>([this](const auto& signal) {
          RemoveOutlines();
          if (signal.Selected) OutlineBlocks(*signal.Selected);
      })) {
    _unseen.SetColor("_Color", Color::Clear);
}

void TransparentBlockOutlineApplier::OutlineBlocks(const BlockGroup& group) {
    for (const Entity block : group.Blocks()) {
        const BlockKey key = _getter.GetBlockComponent(block).Key;
        if (_blocks[key].Detail.ShowOutlineWhenSelect) _outlines.emplace(block, CreateOutline(key));
    }
}

SceneObject& TransparentBlockOutlineApplier::CreateOutline(BlockKey key) {
    constexpr Color color{0.18f, 0.5f, 0.79f};
    SceneObject& outline = StructureMeshCombinerUtils::CreateSceneObject(_combiner, std::array{BlockNode(key, {})},
                                                                         _root.Get(), "Outline");
    for (Renderer* renderer : outline.GetComponentsInChildren<Renderer>()) {
        renderer->SetSharedMaterial(&_unseen);
        renderer->ShadowCasting = ShadowCastingMode::Off;
    }
    SSOutlineFeed::AddComponent(outline, OutlineCollecting::Now, color);
    return outline;
}

void TransparentBlockOutlineApplier::LateTick() {
    for (const auto& [block, outline] : _outlines) {
        if (!outline) continue;
        _getter.GetBlockTransform(block).Place(outline->GetTransform(), ToGeometry(_getter.GetBlockGeometry(block)));
    }
}

void TransparentBlockOutlineApplier::RemoveOutlines() {
    for (const auto& [block, outline] : _outlines) {
        if (outline) Destroy(&*outline);
    }
    _outlines.clear();
}

}
