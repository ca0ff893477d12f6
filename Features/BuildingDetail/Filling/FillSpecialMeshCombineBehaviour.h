#pragma once

#include <span>

#include "Base/Scenes/MeshCombining.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildingDetail/Filling/FillSpecialBlockContext.h"

namespace Nimb::Framework {
class BlockTemplateLoader;
}

namespace Nimb::Game {

class MeshContainerBehaviour;
class SegmentSceneObjectGetter;
class StructureMeshCombiner;

// Takes the place of an attraction while its special blocks are filled, and draws it in parts: for each kind those that
// are there and those that are missing, and all other blocks.
class FillSpecialMeshCombineBehaviour : public Component {
public:
    void LoadContents(const SegmentRecord& segmentRecord, const FillSpecialBlockContext& context);
    void Clear();

    // Around those that were missing at first, in the attraction's own space.
    const Bounds* GetAltBlockBounds(BlockKey key) const { return _blockBounds.Find(key); }
    // The missing ones of that kind have an outline.
    void SetSelected(BlockKey key);
    void RebuildAltBlock(BlockKey key, const FillSpecialBlockContext& context);
    // Falls into its place.
    Task<> PlaceSpecialBlockAsync(BlockNode block);
    Transform& WorldBlockRoot() const { return *_worldBlockRoot; }

    void OnDestroy() override { Clear(); }
    static void Describe(ComponentRecord<FillSpecialMeshCombineBehaviour>& record);

private:
    // The blocks of one kind, in as few meshes as possible.
    struct MeshManageGroup {
        MeshCombineResult Meshes;
        std::vector<Handle<MeshContainerBehaviour>> Containers;
    };
    using Groups = Dictionary<BlockKey, MeshManageGroup>;

    MeshManageGroup CreateMeshManageGroup(std::span<const BlockNode> blocks) const;
    void Replace(Groups& groups, BlockKey key, std::span<const BlockNode> blocks) const;
    static void Dispose(MeshManageGroup& group);
    void SetEnableOutline(BlockKey key, bool isEnabled);
    // All of one kind. Those with a life of their own are no part of a mesh.
    void AddSpecialBlocks(BlockKey key, std::span<const BlockNode> blocks);
    SceneObject& InstantiateSpecialBlock(const BlockNode& block) const;

    Handle<SceneObject> _containerTemplate;
    StructureMeshCombiner* _structureMeshCombiner = nullptr;
    Framework::BlockTemplateLoader* _blockTemplateLoader = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
    const ICoordTranslator* _coordTranslator = nullptr;
    SegmentSceneObjectGetter* _segments = nullptr;
    Named<Transform, "WorldRoaming"> _roamingWorld;

    Handle<Transform> _worldBlockRoot;
    MeshManageGroup _normalBlocks;
    Groups _altBlocks, _specialBlocks;
    Dictionary<BlockKey, std::vector<BlockNode>> _specialBlockNodes;
    Dictionary<BlockKey, Bounds> _blockBounds;
    BlockKey _selectedBlockKey;
    // For as long as this is in its place.
    Subscription _hiddenSegment;
};

}
