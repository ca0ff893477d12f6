/*
 * Draws an attraction as groups of meshes under a root of its own while the real segment is
 * hidden. LoadContents builds the groups from the context, RebuildAltBlock makes a group of
 * missing blocks anew, and PlaceSpecialBlockAsync drops a block in and adds it to the special
 * ones. Clear takes all of it down and gives the segment back; it runs before each load and on
 * destruction.
 */
#include "Features/BuildingDetail/Filling/FillSpecialMeshCombineBehaviour.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Meshes/MeshContainers.h"
#include "World/Meshes/StructureMeshCombiner.h"

namespace Nimb::Game {

void FillSpecialMeshCombineBehaviour::LoadContents(const SegmentRecord& segmentRecord,
                                                   const FillSpecialBlockContext& context) {
    Clear();
    _hiddenSegment = _segments->Hide(segmentRecord.Guid);
    _worldBlockRoot = SceneObject::Create("SpecialBlockFill", _roamingWorld.target).GetTransform();
    // The root takes over the segment's origin and rotation, so that the blocks can keep the
    // coordinates of the structure.
    const GChunk2 origin = segmentRecord.AABB.GetRotatedOrigin(segmentRecord.RotationCW);
    _worldBlockRoot->SetLocalPosition(_coordTranslator->ToFloating(origin).ToUnit3F());
    _worldBlockRoot->SetLocalRotation(RotationCW4Utils::GetQuaternionAroundUpAxis(segmentRecord.RotationCW));

    _normalBlocks = CreateMeshManageGroup(context.NormalBlocks());
    for (const auto& [key, kind] : context.Kinds()) {
        Replace(_altBlocks, key, context.GetRemainAltBlockNodeList(key));
        // Worked out only here, so the box stays the same while the group shrinks, and the camera
        // has a steady target.
        if (!kind.Alternates.empty()) _blockBounds.Add(key, _altBlocks.At(key).Meshes.CalculateBounds());
        AddSpecialBlocks(key, kind.Special);
    }
}

void FillSpecialMeshCombineBehaviour::Clear() {
    Dispose(_normalBlocks);
    for (Groups* groups : {&_altBlocks, &_specialBlocks}) {
        for (auto& [key, group] : *groups) Dispose(group);
        groups->Clear();
    }
    _specialBlockNodes.Clear();
    _blockBounds.Clear();
    _selectedBlockKey = {};
    // Blocks from InstantiateSpecialBlock are in no group; they hang on the root and go with it.
    if (_worldBlockRoot) Destroy(&_worldBlockRoot->Owner());
    _worldBlockRoot = nullptr;
    _hiddenSegment.Dispose();
}

FillSpecialMeshCombineBehaviour::MeshManageGroup FillSpecialMeshCombineBehaviour::CreateMeshManageGroup(
    std::span<const BlockNode> blocks) const {
    MeshManageGroup group{_structureMeshCombiner->CombineMeshImmediately(blocks), {}};
    // The blocks may come back as several meshes, each with its material, and each needs a
    // container of its own.
    for (const MeshAndMaterial& part : group.Meshes) {
        auto& container =
            *Templates::Instantiate(*_containerTemplate, _worldBlockRoot.Get()).GetComponent<MeshContainerBehaviour>();
        container.Set(part.Mesh.Get(), part.Material.Get());
        group.Containers.emplace_back(container);
    }
    return group;
}

void FillSpecialMeshCombineBehaviour::Replace(Groups& groups, BlockKey key, std::span<const BlockNode> blocks) const {
    MeshManageGroup& group = groups[key];
    Dispose(group);
    // Without blocks the key keeps an empty group, so that lookups still find it.
    if (!blocks.empty()) group = CreateMeshManageGroup(blocks);
}

void FillSpecialMeshCombineBehaviour::Dispose(MeshManageGroup& group) {
    // The containers go first, since they show the meshes. A handle may be empty when its object
    // is gone already.
    for (const auto& container : group.Containers) {
        if (container) Destroy(&container->Owner());
    }
    group.Containers.clear();
    group.Meshes.Dispose();
}

void FillSpecialMeshCombineBehaviour::SetSelected(BlockKey key) {
    // Off before on, so that selecting the same kind again leaves its outline on.
    SetEnableOutline(_selectedBlockKey, false);
    _selectedBlockKey = key;
    SetEnableOutline(key, true);
}

void FillSpecialMeshCombineBehaviour::SetEnableOutline(BlockKey key, bool isEnabled) {
    const MeshManageGroup* group = _altBlocks.Find(key);
    if (!group) return;
    for (const auto& container : group->Containers) container->SetEnableOutline(isEnabled);
}

void FillSpecialMeshCombineBehaviour::RebuildAltBlock(BlockKey key, const FillSpecialBlockContext& context) {
    Replace(_altBlocks, key, context.GetRemainAltBlockNodeList(key));
    // The new containers know nothing of the outline that the old ones had.
    if (key == _selectedBlockKey) SetEnableOutline(key, true);
}

SceneObject& FillSpecialMeshCombineBehaviour::InstantiateSpecialBlock(const BlockNode& block) const {
    return _blockTemplateLoader->Instantiate(block.BlockKey, block.Placement, *_worldBlockRoot,
                                             SegmentRenderMode::Roaming);
}

void FillSpecialMeshCombineBehaviour::AddSpecialBlocks(BlockKey key, std::span<const BlockNode> blocks) {
    const bool hasLife = !(*_blockDetailTable)[key].RoamingModeArtAsset.empty();
    if (hasLife) {
        for (const BlockNode& block : blocks) InstantiateSpecialBlock(block);
        return;
    }
    // The nodes are kept so that the mesh can be made anew: one more block after 6 means a mesh of
    // all 7.
    auto& nodes = _specialBlockNodes[key];
    nodes.insert(nodes.end(), blocks.begin(), blocks.end());
    Replace(_specialBlocks, key, nodes);
}

Task<> FillSpecialMeshCombineBehaviour::PlaceSpecialBlockAsync(BlockNode block) {
    constexpr float height = 9, duration = 0.45f;
    // Remembered, since Clear or another load may take the root away during the fall.
    const Handle<Transform> root = _worldBlockRoot;
    const Handle<Transform> falling = InstantiateSpecialBlock(block).GetTransform();
    const Vector3 place = falling->LocalPosition();
    // Starts 9 above its place and falls for as long as the delay below lasts.
    falling->SetLocalPosition(place + Vector3::Up * height);
    TweenValue<Vector3>([falling] { return falling->LocalPosition(); },
                        [falling](Vector3 position) { falling->SetLocalPosition(position); }, place, duration)
        .SetEase(Ease::OutBounce)
        .SetTarget(*falling);
    co_await IfAlive(*this, Delay(duration));
    // Another attraction may be here by now.
    if (!root || root != _worldBlockRoot) co_return;
    // The falling object is only for show. AddSpecialBlocks puts the block in for good, in the
    // mesh of its kind or as an object of its own.
    Destroy(&falling->Owner());
    AddSpecialBlocks(block.BlockKey, {&block, 1});
}

void FillSpecialMeshCombineBehaviour::Describe(ComponentRecord<FillSpecialMeshCombineBehaviour>& record) {
    using Self = FillSpecialMeshCombineBehaviour;
    record.Fields<&Self::_containerTemplate>();
    record.Injects<&Self::_structureMeshCombiner, &Self::_blockTemplateLoader, &Self::_blockDetailTable,
                   &Self::_coordTranslator, &Self::_segments, &Self::_roamingWorld>();
}

namespace {
const RegisterComponent<FillSpecialMeshCombineBehaviour> registeredFillSpecialMeshCombineBehaviour;
}

}
