/*
 * Takes at most one building per update: the nearest detailed one without the tag. MakeRoom keeps
 * the sum of blocks within the limit, then AddColliders starts two tasks that fill one object with
 * boxes and meshes, and no other building is taken before both have ended. The tag moves a
 * building from the query _without to _with, while its SegmentCollider holds the colliders and
 * their count. The two can differ: when the system stops, the tags go and the colliders stay.
 */
#include "World/Buildings/Colliders/SegmentColliderSystem.h"

#include <algorithm>
#include <limits>

#include "Base/Geometry/BlockCube.h"
#include "Base/Scenes/Tasks.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tasks/Await.h"
#include "World/Buildings/Colliders/BlockCustomColliderCombiner.h"
#include "World/Buildings/Colliders/IControlCharacterProvider.h"
#include "World/Buildings/Colliders/SegmentCollider.h"
#include "World/Core/BlockInfoMapProvider.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/Segments.h"
#include "World/Core/PipoControlWorldSettings.h"

namespace Nimb::Game {

namespace {

// Spreads the work over frames. 2500 boxes are added as 1024, 1024 and 452, with a wait before the
// second and the third part.
constexpr std::size_t mostBoxesPerFrame = 1024;

// Turns the collision box inside the block's whole cube, so that it keeps its place within the
// block, and then moves it to the block's lowest corner. Bounds take half the size, hence the
// division.
Bounds OwnBox(const BlockNode& block, const BlockGeometryComponent& geometry) {
    const auto place =
        BlockTransform::FromPlacement(block.Placement, {geometry.Size, geometry.Offset, geometry.IsBuildingPart});
    const BlockCube whole({}, geometry.Size);
    const BlockCube box =
        whole.RotateInsideCube({geometry.CollisionOffset, geometry.CollisionSize}, place.Rotation) + place.PosMin;
    return {box.Center(), ToFloat(box.Size.ToUnit()) / 2};
}

// The offset marks the middle of the box's floor, so the centre lies half the height above it: a
// height of 3 gives 1.5. The rotation counts quarter turns, so 3 means 270 degrees. It turns
// around the block's origin and takes the offset along.
Bounds CustomBox(const BlockNode& block, const CustomColliderInfo& collider) {
    const Bounds box{collider.Offset.XYZ(collider.Size.y / 2), collider.Size / 2};
    const Quaternion turn = Quaternion::Euler({0, 90.0f * static_cast<float>(collider.Rotation), 0});
    return TransformBounds(box, block.Placement.CreateTRS() * Matrix4x4::Rotate(turn));
}

}

SegmentColliderSystem::SegmentColliderSystem(const IControlCharacterProvider& characterProvider,
                                             BlockInfoMapProvider& blockInfos, const PipoControlWorldSettings& settings,
                                             BlockCustomColliderCombiner& combiner, const BlockDetailTable& blocks,
                                             SegmentRenderMode renderMode)
    : _characterProvider(characterProvider),
      _blockInfos(blockInfos),
      _settings(settings),
      _combiner(combiner),
      _renderMode(renderMode) {
    for (const BlockDetailInfo& block : blocks) {
        if (!block.ControlModeArtAsset.empty()) _blocksWithTemplates.insert(block.Key);
    }
}

void SegmentColliderSystem::OnCreate() {
    // The singleton may be there already, so it is created only if missing. SegmentCombineSystem
    // reads it to decide which blocks are shown by templates.
    if (!Entities().HasSingleton<SegmentRenderModeSingleton>()) {
        Entities().CreateEntity(SegmentRenderModeSingleton());
    }
    Entities().SetSingleton(SegmentRenderModeSingleton{_renderMode});
    _structures = Query(With<const BlockBufferElement, const Transform>());
    _without = Query(With<const RenderBounds, const ActiveRenderGroup, const BlockBufferElement>()
                         .Without<StashedComponent, SegmentWithColliderTagComponent>());
    // Asks for less than _without does: a building that is stashed or has no active render group
    // keeps its colliders, and so still has to count.
    _with = Query(With<const RenderBounds, const BlockBufferElement, const SegmentWithColliderTagComponent>());
}

void SegmentColliderSystem::OnStopRunning() {
    // The colliders stay, and are found again.
    Entities().RemoveComponent<SegmentWithColliderTagComponent>(_with);
}

void SegmentColliderSystem::OnDestroy() {
    _cancellation.CancelAndDispose();
    // A world that was left has been emptied before.
    if (Entities().HasSingleton<SegmentRenderModeSingleton>()) {
        // Lets SegmentCombineSystem choose the blocks for roaming again.
        Entities().SetSingleton(SegmentRenderModeSingleton{SegmentRenderMode::Roaming});
    }
    // Goes through all structures and not just the tagged ones, since OnStopRunning may have taken
    // the tags from buildings that still have colliders.
    for (const Entity building : _structures.ToEntities()) Destroy(ColliderOf(building));
    Entities().RemoveComponent<SegmentWithColliderTagComponent>(_with);
}

void SegmentColliderSystem::OnUpdate() {
    // A new building would replace the two tasks, and nobody would know any more when the old ones
    // end.
    if (!_boxes.IsCompleted() || !_meshes.IsCompleted()) return;
    const Transform* transform = _characterProvider.GetTransform();
    if (!transform) return;
    const XZ character(transform->Position());
    const Entity building = FindNearest(character);
    if (building == Entity::Null) return;
    const std::vector<BlockNode> blocks = BlocksToWalkOn(building);
    if (!MakeRoom(building, static_cast<int>(blocks.size()), character)) return;
    // A building that kept its colliders while the system was stopped only needs its tag back.
    if (!ColliderOf(building)) AddColliders(building, blocks);
    Entities().AddComponent<SegmentWithColliderTagComponent>(building);
}

Entity SegmentColliderSystem::FindNearest(const XZ& character) const {
    Entity nearest = Entity::Null;
    float distance = std::numeric_limits<float>::max();
    _without.ForEach([&](Entity building, const RenderBounds& bounds, const ActiveRenderGroup& group) {
        const float own = bounds.GetSqrDistance2D(character);
        if (group.LOD != LOD::Detailed || own > distance) return;
        nearest = building;
        distance = own;
    });
    return nearest;
}

Entity SegmentColliderSystem::FindFarthest(const XZ& character) const {
    Entity farthest = Entity::Null;
    float distance = 0;
    _with.ForEach([&](Entity building, const RenderBounds& bounds) {
        const float own = bounds.GetSqrDistance2D(character);
        // The height is taken from the middle of the bounds, so only the position on the ground
        // decides whether the character is inside.
        if (own < distance || bounds.Contains(character.XYZ((bounds.Min.y + bounds.Max.y) / 2))) return;
        farthest = building;
        distance = own;
    });
    return farthest;
}

int SegmentColliderSystem::CountColliders() const {
    int count = 0;
    for (const Entity building : _with.ToEntities()) {
        if (const SegmentCollider* collider = ColliderOf(building)) count += collider->Count;
    }
    return count;
}

// The limit counts blocks, not finished colliders, and a building counts in full from the moment
// its work starts. With a limit of 5000, 4600 in use and 700 wanted, the sum of 5300 is too much;
// if the farthest building has 900, its removal leaves 3700, and 4400 fits.
bool SegmentColliderSystem::MakeRoom(Entity building, int blockCount, const XZ& character) {
    const auto fits = [&] { return CountColliders() + blockCount <= _settings.MaxColliderCount; };
    if (fits()) return true;
    const Entity farthest = FindFarthest(character);
    // Too much for the device, but nobody should fall through the building before him.
    if (farthest == Entity::Null) return true;
    const auto distanceOf = [&](Entity entity) {
        return Entities().GetComponent<RenderBounds>(entity).GetSqrDistance2D(character);
    };
    // Only a building farther away than the new one gives way. Otherwise two buildings could push
    // each other out in turn.
    if (distanceOf(farthest) <= distanceOf(building)) return false;
    Destroy(ColliderOf(farthest));
    Entities().RemoveComponent<SegmentWithColliderTagComponent>(farthest);
    // Without its tag the removed building no longer counts. If that is still not enough, the next
    // update removes another one.
    return fits();
}

SegmentCollider* SegmentColliderSystem::ColliderOf(Entity building) const {
    const auto* transform = Entities().TryGetComponent<Transform>(building);
    return transform && *transform ? (*transform)->GetComponent<SegmentCollider>() : nullptr;
}

std::vector<BlockNode> SegmentColliderSystem::BlocksToWalkOn(Entity building) const {
    std::vector<BlockNode> blocks;
    for (const BlockBufferElement& block : Entities().GetComponent<BlockBufferElement>(building)) {
        if (!_blocksWithTemplates.contains(block.Key)) blocks.push_back(block.ToBlockNode());
    }
    return blocks;
}

SegmentColliderSystem::Shapes SegmentColliderSystem::ShapesOf(const std::vector<BlockNode>& blocks) const {
    const auto& geometries = _blockInfos.GetGeometryMap();
    const auto& customColliders = _blockInfos.GetCustomColliderMap();
    Shapes shapes;
    for (const BlockNode& block : blocks) {
        const auto* geometry = geometries.Find(block.BlockKey);
        // Without a known geometry there is nothing to build. Otherwise a custom mesh comes first,
        // then a custom box, and then the block's own collision box.
        if (!geometry) continue;
        const auto* custom = customColliders.Find(block.BlockKey);
        if (custom && custom->UseCustomColliderMesh) {
            shapes.Meshes.push_back(block);
        } else {
            shapes.Boxes.push_back(custom ? CustomBox(block, *custom) : OwnBox(block, *geometry));
        }
    }
    return shapes;
}

void SegmentColliderSystem::AddColliders(Entity building, const std::vector<BlockNode>& blocks) {
    SceneObject& owner = Entities().GetComponent<Transform>(building)->Owner();
    auto& collider = owner.AddComponent<SegmentCollider>();
    SceneObject& object = SceneObject::Create("Colliders");
    // Done before the tasks start, so that the object already belongs to the building and goes
    // with it if the building is destroyed halfway.
    collider.SetCollider(object, static_cast<int>(blocks.size()));
    Shapes shapes = ShapesOf(blocks);
    _boxes = WithExceptionLogger(CreateBoxes(collider, object, std::move(shapes.Boxes), _cancellation.Token()));
    _meshes = WithExceptionLogger(CreateMeshes(collider, object, std::move(shapes.Meshes)));
}

Task<> SegmentColliderSystem::CreateBoxes(Handle<SegmentCollider> collider, Handle<SceneObject> object,
                                          std::vector<Bounds> boxes, CancellationToken token) {
    for (std::size_t i = 0; i < boxes.size(); ++i) {
        if (i > 0 && i % mostBoxesPerFrame == 0) co_await NextFrame();
        token.ThrowIfRequested();
        // The building may have gone meanwhile.
        if (!object) co_return;
        auto& box = object->AddComponent<BoxCollider>();
        box.SetCenter(boxes[i].Center);
        box.SetSize(boxes[i].Size());
    }
    // Also reached when there are no boxes, as otherwise the building would never be complete.
    // CreateMeshes does the same for an empty list.
    if (collider) collider->HasAllBoxes = true;
}

Task<> SegmentColliderSystem::CreateMeshes(Handle<SegmentCollider> collider, Handle<SceneObject> object,
                                           std::vector<BlockNode> blocks) {
    if (!blocks.empty()) co_await _combiner.CreateColliderAsync(std::move(blocks), object, _cancellation.Token());
    if (collider) collider->HasAllMeshes = true;
}

}
