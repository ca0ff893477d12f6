#pragma once

#include <unordered_set>
#include <vector>

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Types/SegmentRenderMode.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Entities/SystemGroup.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

class BlockCustomColliderCombiner;
class PipoControlWorldSettings;
class SegmentCollider;
struct IControlCharacterProvider;

// Gives colliders to the buildings around the character that the player walks with: one building after the other, and
// only as many as the device can bear. The mode that needs it makes it, and destroys it at its end.
class SegmentColliderSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;
    SegmentColliderSystem(const IControlCharacterProvider& characterProvider, BlockInfoMapProvider& blockInfos,
                          const PipoControlWorldSettings& settings, BlockCustomColliderCombiner& combiner,
                          const BlockDetailTable& blocks, SegmentRenderMode renderMode);

private:
    struct Shapes {
        std::vector<Bounds> Boxes;
        // Blocks that need a model instead.
        std::vector<BlockNode> Meshes;
    };

    void OnCreate() override;
    void OnUpdate() override;
    void OnStopRunning() override;
    void OnDestroy() override;

    Entity FindNearest(const XZ& character) const;
    // Never the one that the character stands in.
    Entity FindFarthest(const XZ& character) const;
    int CountColliders() const;
    bool MakeRoom(Entity building, int blockCount, const XZ& character);
    std::vector<BlockNode> BlocksToWalkOn(Entity building) const;
    void AddColliders(Entity building, const std::vector<BlockNode>& blocks);
    Shapes ShapesOf(const std::vector<BlockNode>& blocks) const;
    static Task<> CreateBoxes(Handle<SegmentCollider> collider, Handle<SceneObject> object, std::vector<Bounds> boxes,
                              CancellationToken token);
    Task<> CreateMeshes(Handle<SegmentCollider> collider, Handle<SceneObject> object, std::vector<BlockNode> blocks);
    SegmentCollider* ColliderOf(Entity building) const;

    const IControlCharacterProvider& _characterProvider;
    BlockInfoMapProvider& _blockInfos;
    const PipoControlWorldSettings& _settings;
    BlockCustomColliderCombiner& _combiner;
    SegmentRenderMode _renderMode;
    // They bring colliders of their own.
    std::unordered_set<BlockKey> _blocksWithTemplates;
    EntityQuery _structures, _without, _with;
    Task<> _boxes, _meshes;
    CancellationSource _cancellation;
};

}
