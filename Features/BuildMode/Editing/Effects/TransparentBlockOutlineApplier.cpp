/*
 * Builds a combined invisible mesh from the selected blocks that ask for an outline, and lets the
 * outline feed draw a line around it. A selection signal throws the old outline away and builds a
 * new one where the blocks stand at that moment. From then on LateTick moves the whole mesh along
 * with one representative block, so it is not rebuilt during a drag.
 */
#include "Features/BuildMode/Editing/Effects/TransparentBlockOutlineApplier.h"

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Renderer.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"
#include "World/Meshes/StructureMeshCombiner.h"
#include "World/Meshes/StructureMeshCombinerUtils.h"

namespace Nimb::Game {

Color SelectionColor(const CollisionStateSystem& collisions) {
    constexpr Color blue{0.18f, 0.5f, 0.79f}, red{0.91f, 0.27f, 0.24f};
    return collisions.IsPlacementValid() ? blue : red;
}

TransparentBlockOutlineApplier::TransparentBlockOutlineApplier(
    const EntityManager& entities, const BlockPropertyGetter& getter, const BlockRichTable& blocks,
    StructureMeshCombiner& combiner, const IStructureRootProvider& root, const CollisionStateSystem& collisions,
    SignalBus& signalBus)
    : _entities(entities),
      _getter(getter),
      _blocks(blocks),
      _combiner(combiner),
      _root(root),
      _collisions(collisions),
      _subscription(signalBus.Subscribe<BlockSelectionChangedSignal>([this](const auto& signal) {
          // The old outline goes first, even when nothing is selected now.
          RemoveOutline();
          if (signal.Selected) OutlineBlocks(*signal.Selected);
      })) {
    _unseen.SetColor("_Color", Color::Clear);
}

void TransparentBlockOutlineApplier::OutlineBlocks(const BlockGroup& group) {
    std::vector<BlockNode> blocks;
    for (const Entity block : group.Blocks()) {
        const BlockKey key = _getter.GetBlockComponent(block).Key;
        if (!_blocks[key].Detail.ShowOutlineWhenSelect) continue;
        const BlockGeometry geometry = ToGeometry(_getter.GetBlockGeometry(block));
        blocks.emplace_back(key, _getter.GetBlockTransform(block).ToPlacement(geometry));
    }
    // The handle is still empty here, so LateTick has nothing to do for such a selection.
    if (blocks.empty()) return;
    _outline = CreateOutline(blocks);
    _representative = group.Representative();
    // This pose must be the one the mesh was built with, since LateTick measures all movement from
    // it.
    FindPose(_position, _rotation);
}

SceneObject& TransparentBlockOutlineApplier::CreateOutline(std::span<const BlockNode> blocks) {
    SceneObject& outline = StructureMeshCombinerUtils::CreateSceneObject(_combiner, blocks, _root.Get(), "Outline");
    for (Renderer* renderer : outline.GetComponentsInChildren<Renderer>()) {
        // The renderers point to a member of this object, which is why the destructor removes the
        // outline while the material still exists.
        renderer->SetSharedMaterial(&_unseen);
        renderer->ShadowCasting = ShadowCastingMode::Off;
    }
    _line = SSOutlineFeed::AddComponent(outline, OutlineCollecting::Now);
    return outline;
}

void TransparentBlockOutlineApplier::FindPose(Vector3& position, Quaternion& rotation) const {
    _getter.GetBlockTransform(_representative)
        .GetPositionAndRotation(ToGeometry(_getter.GetBlockGeometry(_representative)), position, rotation);
}

void TransparentBlockOutlineApplier::LateTick() {
    if (!_outline) return;
    // Set anew each frame, because placement can become valid or invalid while the selection stays
    // the same.
    _line->Color = SelectionColor(_collisions);
    // Somebody else stands there, with a line of his own.
    _line->SetEnabled(!_entities.HasComponent<HiddenBlockComponent>(_representative));
    Vector3 position;
    Quaternion rotation;
    FindPose(position, rotation);
    // The turn since the outline was built. The mesh holds the blocks at their old places, so it
    // is turned around the origin and then shifted until the representative fits. From (2, 0, 0)
    // to (5, 0, 1) with a half turn, the old place turns to (-2, 0, 0), and the shift is (7, 0,
    // 1).
    const Quaternion turn = rotation * _rotation.Inverse();
    _outline->GetTransform().SetLocalRotation(turn);
    _outline->GetTransform().SetLocalPosition(position - turn * _position);
}

void TransparentBlockOutlineApplier::RemoveOutline() {
    if (_outline) Destroy(&*_outline);
    // An empty handle makes LateTick return early and a second removal harmless.
    _outline = {};
}

}
