/*
 * Answers each TofuBuildRequest with one new entity that holds a building's boxes as instance
 * buffers: matrices, colours and colliders. OnUpdate gathers the matrices of the buildings, lets
 * Build fill the boxes in parallel jobs, and then creates the entities one after another. Removing
 * the requests comes last and ends the work for those buildings.
 */
#include "World/Buildings/Boxes/TofuBufferSystem.h"

#include "Engine/Entities/ComponentLookup.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Renderer.h"
#include "World/Buildings/Boxes/TofuRenderData.h"
#include "World/Core/Components/Blocks.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/Segments.h"
#include "World/Core/EntityBuilder.h"

namespace Nimb::Game {

void TofuBufferSystem::OnCreate() {
    // A building that still lacks one of these components is not matched, and its request stays
    // until it has them.
    _requests = Query(With<const TofuBuildRequest, const BlockBufferElement, const SegmentGuidComponent,
                           const CellCoordShared, const RenderGroup, const Transform>());
    _archetype =
        Entities()
            .CreateArchetype<RenderMember, RenderMesh, RaycastTargetComponent, Collider3DBufferElement,
                             LocalToWorldBuffer, MaterialPropertyBuffer, CellCoordShared, SegmentGuidComponent>();
}

void TofuBufferSystem::OnUpdate() {
    // This one list serves the whole update, so index i means the same building in boxes and
    // places too.
    const NativeArray<Entity> buildings = _requests.ToEntities();
    if (buildings.Length() == 0) return;
    std::vector<Boxes> boxes(static_cast<std::size_t>(buildings.Length()));
    std::vector<Matrix4x4> places;
    for (const Entity building : buildings) {
        // Read here, before the jobs, so that they need only plain matrices and no Transform.
        // Without a Transform the blocks' placements count as world positions.
        const Handle<Transform>& transform = Entities().GetComponent<Transform>(building);
        places.push_back(transform ? transform->LocalToWorldMatrix() : Matrix4x4::Identity);
    }
    const ComponentLookup<const BlockBufferElement> blocks(Entities());
    // Each job writes only its own element of a vector that already has its full size, so no lock
    // is needed. The call waits for the jobs, which keeps the locals captured by reference alive.
    ScheduleAndComplete(
        [&](int i) {
            const auto index = static_cast<std::size_t>(i);
            boxes[index] = Build(blocks[buildings[i]], places[index]);
        },
        buildings.Length(), 1);
    for (int i = 0; i < buildings.Length(); ++i)
        CreateEntity(buildings[i], std::move(boxes[static_cast<std::size_t>(i)]));
    // Without this the query would match the same buildings at the next update and build their
    // boxes again.
    Entities().RemoveComponent<TofuBuildRequest>(buildings.Span());
}

// Runs for several buildings at once, so it changes nothing but its own result. The three vectors
// get one element per block in the same order, and an index means the same block in each.
TofuBufferSystem::Boxes TofuBufferSystem::Build(std::span<const BlockBufferElement> blocks,
                                                const Matrix4x4& building) const {
    Boxes boxes;
    for (const BlockBufferElement& block : blocks) {
        // For a Size.y of 2 the box is lifted by 1, so a height of -0.5 in the mesh lands on 0 and
        // 0.5 lands on 2, measured from the block's place.
        const TofuRenderData::Box& box = _renderData.BoxOf(block.Key);
        // It stands on its place like the block's own model, also when that is turned on its side.
        const Matrix4x4 place = building * block.Placement.CreateTRS() *
                                Matrix4x4::TRS(Vector3::Up * (box.Size.y / 2), Quaternion::Identity, box.Size);
        const Vector2 color = _renderData.ColorUv(box.ColorIndex);
        // Bounds stay aligned to the axes, so a box turned by 45 degrees gets a collider wider
        // than what is drawn.
        const Bounds collider = TransformBounds({Vector3::Zero, Vector3::One / 2}, place);
        boxes.Places.push_back({place});
        boxes.Colors.push_back({{color.x, color.y, 0, 0}});
        boxes.Colliders.push_back({collider.Min(), collider.Size()});
    }
    return boxes;
}

void TofuBufferSystem::CreateEntity(Entity building, Boxes boxes) {
    EntityManager& entities = Entities();
    // Guid and cell are copied out before the new entity is made, as that may move the storage of
    // components.
    const SegmentGuid guid = entities.GetComponent<SegmentGuidComponent>(building).Value;
    const FCell2 cell = entities.GetComponent<CellCoordShared>(building).Coord;
    const Entity entity = BuildEntity(entities, _archetype)
                              .SetCellCoordShared(cell)
                              .SetRenderMesh(_renderData.Look())
                              .SetRenderMember(building, LOD::Basic)
                              .Set(SegmentGuidComponent{guid})
                              .SetRaycastTarget(RaycastTargetComponent::CreateSegment3D(guid))
                              .GetEntity();
    // The archetype already includes these buffers, so they only need to be filled.
    entities.GetBuffer<LocalToWorldBuffer>(entity) = std::move(boxes.Places);
    entities.GetBuffer<MaterialPropertyBuffer>(entity) = std::move(boxes.Colors);
    entities.GetBuffer<Collider3DBufferElement>(entity) = std::move(boxes.Colliders);
}

}
