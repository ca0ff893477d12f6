#pragma once

#include <chrono>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Base/Types/SegmentRenderMode.h"
#include "Engine/Core/Event.h"
#include "Engine/Entities/SystemGroup.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "World/Buildings/Fwd.h"
#include "World/Core/Components/Blocks.h"

namespace Nimb::Game {

class CameraArm;
class WorldRenderingSettings;
struct SegmentMeshServices;

// Gives buildings their details, the nearest first, as far as the device can bear. One after the other, over as many
// frames as each takes, and several in a frame that has time for them. When there are too many, the farthest one
// becomes boxes again.
class SegmentCombineSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;
    SegmentCombineSystem(Named<RenderMaskProvider, "WorldRoaming"> renderMaskProvider, const CameraArm& cameraArm,
                         BlockTemplateLoader& blockTemplateLoader, const SegmentMeshServices& meshServices,
                         const WorldRenderingSettings& settings, const BlockDetailTable& blocks, Container& container);

    // All buildings become boxes again, when blocks have to look different from now on.
    void DiscardAllRenderers();

    // Whether some building in sight is still to have its details.
    bool HasWork() const;
    // Nobody sees how long a frame takes behind a cover.
    Subscription BeginHaste();
    // After which no other building is begun.
    std::chrono::milliseconds FrameShare{6};

private:
    using Blocks = std::vector<BlockBufferElement>;
    struct DividedBlocks {
        // Become part of the combined meshes.
        Blocks Basic;
        // Are objects of their own.
        Blocks Templates;
    };

    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override { _cancellation.CancelAndDispose(); }

    Task<> UpdateSegment();
    Task<> AddDetail(Entity building, Blocks blocks);
    void Show(Entity building, SegmentSceneObject& segment, int meshKey, const MeshCombineResult& meshes,
              const Blocks& templateBlocks, SegmentRenderMode mode);

    SegmentRenderMode RenderModeOf(Entity building) const;
    DividedBlocks DivideBlockArray(const Blocks& blocks, SegmentRenderMode mode) const;
    float CalculateDistance(const RenderBounds& bounds) const;
    Entity SearchNearestEntity() const;
    Entity SearchFarthestEntity() const;
    bool TryDiscardFarRendererAndContinue(int vertexCount, Entity candidate);
    bool IsPassedOver(Entity building, const Blocks& blocks) const;

    const RenderMaskProvider& _renderMaskProvider;
    const CameraArm& _cameraArm;
    BlockTemplateLoader& _blockTemplateLoader;
    const SegmentMeshServices& _meshServices;
    const WorldRenderingSettings& _settings;
    Container& _container;
    std::unordered_set<BlockKey> _roamingBlocks, _controlBlocks;
    EntityQuery _boxes, _detailed;
    // With the blocks that could not be shown. They are tried again once they have changed.
    std::unordered_map<Entity, Blocks> _passedOver;
    Task<> _run;
    bool _hasAddedDetail = false;
    int _hastes = 0;
    CancellationSource _cancellation;
};

}
