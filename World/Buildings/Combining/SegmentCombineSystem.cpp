/*
 * Replaces the boxes of the nearest building by its details, one building after the other.
 * UpdateSegment picks it and AddDetail splits its blocks: basic ones become a merged mesh from the
 * repo, the others objects made from templates. If the vertex limit would be passed, the farthest
 * detailed building is discarded first. Show then hands everything to the building's
 * SegmentMeshRenderer. A borrowed mesh must either reach the renderer or be returned, on every
 * path. Buildings in _passedOver are left alone until their blocks change.
 */
#include "World/Buildings/Combining/SegmentCombineSystem.h"

#include <limits>

#include "Base/Scenes/Tasks.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "World/Buildings/Combining/TemplateBlocks.h"
#include "World/Buildings/SegmentMeshRenderer.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/Segments.h"
#include "World/Core/RenderMaskProvider.h"
#include "World/Land/WorldRenderingSettings.h"
#include "World/Meshes/StructureMeshRepo.h"

namespace Nimb::Game {

SegmentCombineSystem::SegmentCombineSystem(Named<RenderMaskProvider, "WorldRoaming"> renderMaskProvider,
                                           const CameraArm& cameraArm, BlockTemplateLoader& blockTemplateLoader,
                                           const SegmentMeshServices& meshServices,
                                           const WorldRenderingSettings& settings, const BlockDetailTable& blocks,
                                           Container& container)
    : _renderMaskProvider(*renderMaskProvider),
      _cameraArm(cameraArm),
      _blockTemplateLoader(blockTemplateLoader),
      _meshServices(meshServices),
      _settings(settings),
      _container(container) {
    for (const BlockDetailInfo& block : blocks) {
        if (!block.RoamingModeArtAsset.empty()) _roamingBlocks.insert(block.Key);
        if (!block.ControlModeArtAsset.empty()) _controlBlocks.insert(block.Key);
    }
}

void SegmentCombineSystem::OnCreate() {
    _boxes = Query(With<const RenderBounds, const RenderGroup, const ActiveRenderGroup, const BlockBufferElement>()
                       .Without<StashedComponent>());
    _detailed = Query(With<const RenderBounds, const RenderGroup, const BlockBufferElement>());
}

void SegmentCombineSystem::OnUpdate() {
    using Clock = std::chrono::steady_clock;
    // While somebody holds a haste, a frame may spend 100 milliseconds here instead of its usual
    // share.
    const auto end = Clock::now() + (_hastes > 0 ? std::chrono::milliseconds(100) : FrameShare);
    do {
        _hasAddedDetail = false;
        // If everything is loaded, the task ends at once with details added, and the loop takes
        // the next building. If it has to wait, the flag stays false and the loop ends, so a frame
        // never spins on a pending load.
        if (_run.IsCompleted()) _run = WithExceptionLogger(UpdateSegment());
    } while (_hasAddedDetail && Clock::now() < end);
}

Subscription SegmentCombineSystem::BeginHaste() {
    // A count and not a flag, so that hastes may overlap. The handle covers a subscription that
    // outlives the system.
    ++_hastes;
    return Subscription([system = Handle(this)] {
        if (system) --system->_hastes;
    });
}

bool SegmentCombineSystem::HasWork() const {
    // A building whose details are still loading counts as well, since it shows its boxes until
    // Show is done.
    return Contains(_renderMaskProvider.RenderMask, RenderMask::Detailed) && SearchNearestEntity() != Entity::Null;
}

Task<> SegmentCombineSystem::UpdateSegment() {
    if (!Contains(_renderMaskProvider.RenderMask, RenderMask::Detailed)) co_return;
    const Entity candidate = SearchNearestEntity();
    if (candidate == Entity::Null) co_return;
    // A copy, because the entity's buffer may change during the waits. It is also what a later
    // search compares with.
    const Blocks blocks = Entities().GetComponent<BlockBufferElement>(candidate);
    std::exception_ptr error;
    try {
        co_await AddDetail(candidate, blocks);
    } catch (const OperationCancelledException&) {
        // A cancellation says nothing about the building, so it is not passed over.
        throw;
    } catch (...) {
        error = std::current_exception();
    }
    if (!error) co_return;
    // Or it would be tried in every frame, and no other building would have its turn.
    _passedOver[candidate] = blocks;
    std::rethrow_exception(error);
}

Task<> SegmentCombineSystem::AddDetail(Entity building, Blocks blocks) {
    const Handle<Transform> transform = Entities().GetComponent<Transform>(building);
    const Handle<SegmentSceneObject> segment = transform->GetComponent<SegmentSceneObject>();
    const SegmentRenderMode mode = RenderModeOf(building);
    const DividedBlocks divided = DivideBlockArray(blocks, mode);
    StructureMeshRepo& repo = _meshServices.MeshRepo;
    // The mode is part of the key, because the same structure leaves different blocks to templates
    // in each mode and so needs another mesh.
    const int meshKey = repo.FindKey(CombineHash(segment->StructureMeshKey, static_cast<int>(mode)), divided.Basic);

    const CancellationToken token = _cancellation.Token();
    const int vertexCount = co_await repo.CalculateVertexCountAsync(meshKey, blocks, token);
    token.ThrowIfRequested();
    if (vertexCount > _settings.MaxDetailVertexCount) {
        // No room is ever enough, and the others should have theirs.
        _passedOver[building] = std::move(blocks);
        co_return;
    }
    // When there is no room the task just ends, and a later update tries again.
    if (!TryDiscardFarRendererAndContinue(vertexCount, building)) co_return;
    const MeshCombineResult* meshes = co_await repo.BorrowAsync(meshKey, divided.Basic, token);
    // A walk that begins or ends meanwhile wants other blocks.
    const bool isWanted = segment && Entities().Exists(building) && RenderModeOf(building) == mode;
    if (token.IsRequested() || !isWanted) {
        // The mesh is already borrowed at this point, so it has to go back before leaving.
        repo.Return(meshKey);
        co_return;
    }
    Show(building, *segment, meshKey, *meshes, divided.Templates, mode);
}

void SegmentCombineSystem::Show(Entity building, SegmentSceneObject& segment, int meshKey,
                                const MeshCombineResult& meshes, const Blocks& templateBlocks, SegmentRenderMode mode) {
    auto* renderer = segment.GetComponent<SegmentMeshRenderer>();
    // A building that had details before still has its renderer, which is used again.
    if (!renderer) {
        renderer = &segment.Owner().AddComponent<SegmentMeshRenderer>();
        renderer->Setup(_meshServices);
    }
    TemplateBlocks made(_blockTemplateLoader, _container, segment.GetTransform(), mode);
    try {
        const SegmentGuid guid = Entities().GetComponent<SegmentGuidComponent>(building).Value;
        for (const BlockBufferElement& block : templateBlocks) made.Add(guid, block);
    } catch (...) {
        // If one template fails, those already made are destroyed and the mesh goes back, so the
        // building simply keeps its boxes. UpdateSegment catches the exception and passes the
        // building over.
        made.Destroy();
        _meshServices.MeshRepo.Return(meshKey);
        throw;
    }
    renderer->Init(building, meshKey, meshes, made.Blocks(), made.NonCulling());
    _hasAddedDetail = true;
}

SegmentRenderMode SegmentCombineSystem::RenderModeOf(Entity building) const {
    // The building's own mode comes first, then the one for the whole world, and roaming if
    // neither is set.
    if (const auto* own = Entities().TryGetComponent<SegmentRenderModeOverrideComponent>(building)) {
        return own->RenderMode;
    }
    return Entities().HasSingleton<SegmentRenderModeSingleton>()
               ? Entities().GetSingleton<SegmentRenderModeSingleton>().RenderMode
               : SegmentRenderMode::Roaming;
}

SegmentCombineSystem::DividedBlocks SegmentCombineSystem::DivideBlockArray(const Blocks& blocks,
                                                                           SegmentRenderMode mode) const {
    // In simple mode all blocks go into the merged mesh, and no template is made.
    if (mode == SegmentRenderMode::Simple) return {blocks, {}};
    if (mode != SegmentRenderMode::Roaming && mode != SegmentRenderMode::PipoControl) {
        throw ArgumentOutOfRangeException("mode");
    }
    const auto& withTemplates = mode == SegmentRenderMode::Roaming ? _roamingBlocks : _controlBlocks;
    DividedBlocks divided;
    for (const BlockBufferElement& block : blocks) {
        (withTemplates.contains(block.Key) ? divided.Templates : divided.Basic).push_back(block);
    }
    return divided;
}

float SegmentCombineSystem::CalculateDistance(const RenderBounds& bounds) const {
    // The squared distance is enough, as it is only compared with others of its kind. It is
    // measured on the ground from the camera's root, not from the camera itself.
    return (bounds.XZCenter() - _cameraArm.RootPosition()).SqrMagnitude();
}

bool SegmentCombineSystem::IsPassedOver(Entity building, const Blocks& blocks) const {
    const auto found = _passedOver.find(building);
    // The blocks are compared too, so a building that has been changed gets another try.
    return found != _passedOver.end() && found->second == blocks;
}

Entity SegmentCombineSystem::SearchNearestEntity() const {
    Entity nearest = Entity::Null;
    float distance = std::numeric_limits<float>::max();
    _boxes.ForEach([&](Entity building, const RenderBounds& bounds, const RenderGroup& group,
                       const ActiveRenderGroup& active, const Blocks& blocks) {
        // One that has its details since the last frame still shows its boxes.
        if (active.LOD != LOD::Basic || Contains(group.DefaultMask, RenderMask::Detailed)) return;
        const float own = CalculateDistance(bounds);
        if (own > distance || IsPassedOver(building, blocks)) return;
        nearest = building;
        distance = own;
    });
    return nearest;
}

Entity SegmentCombineSystem::SearchFarthestEntity() const {
    Entity farthest = Entity::Null;
    float distance = 0;
    // Also those out of sight, or what the player has left behind would keep all room for itself.
    _detailed.ForEach([&](Entity building, const RenderBounds& bounds, const RenderGroup& group) {
        if (!Contains(group.DefaultMask, RenderMask::Detailed) || CalculateDistance(bounds) < distance) return;
        farthest = building;
        distance = CalculateDistance(bounds);
    });
    return farthest;
}

// With a limit of 100000, 80000 visible and 30000 wanted, the sum is too large. If the farthest
// building has 25000, discarding it brings the sum to 85000, which fits. If it has only 5000, the
// sum is still 105000, so the answer is false and a later update discards the next one.
bool SegmentCombineSystem::TryDiscardFarRendererAndContinue(int vertexCount, Entity candidate) {
    const auto fits = [&] {
        return vertexCount + _meshServices.MeshRepo.CalculateVisibleVertexCount() <= _settings.MaxDetailVertexCount;
    };
    // The vertices were counted across a wait, in which the building may have gone.
    if (!Entities().Exists(candidate)) return false;
    if (fits()) return true;
    const Entity farthest = SearchFarthestEntity();
    if (farthest == Entity::Null) return false;
    const auto distanceOf = [&](Entity building) {
        return CalculateDistance(Entities().GetComponent<RenderBounds>(building));
    };
    // Equal distance is not enough, or two buildings could take the room from each other for ever.
    if (distanceOf(farthest) <= distanceOf(candidate)) return false;
    const Handle<Transform> transform = Entities().GetComponent<Transform>(farthest);
    auto* renderer = transform ? transform->GetComponent<SegmentMeshRenderer>() : nullptr;
    if (!renderer) return false;
    renderer->Discard();
    return fits();
}

void SegmentCombineSystem::DiscardAllRenderers() {
    // Everything starts anew, so buildings that failed or were too large before are tried again.
    _passedOver.clear();
    for (const Entity building : _detailed.ToEntities()) {
        const Handle<Transform> transform = Entities().GetComponent<Transform>(building);
        auto* renderer = transform ? transform->GetComponent<SegmentMeshRenderer>() : nullptr;
        if (renderer) renderer->Discard();
    }
    // Comes last, since meshes are in use until their renderers have been discarded.
    _meshServices.MeshRepo.DestroyAllUnusedMeshes();
}

}
