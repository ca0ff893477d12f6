/*
 * Finds what a ray from a tap hits first. WorldRaycaster::Raycast runs the shared course: the
 * derived class schedules jobs that test its colliders and queue their hits, then the nearest hit
 * that may be tapped is picked. Raycaster3D tests boxes and Raycaster2D rectangles on the ground,
 * and each knows how to get from a hit to the group of its segment. CellRaycaster needs no
 * entities, and RaycastResolver turns a hit into the identifier or object it stands for.
 */
#include "World/Taps/Raycasters.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/Segments.h"
#include "World/Core/Components/StreetLife.h"

namespace Nimb::Game {

// Cuts the ray to the stretch that lies between the faces on all three axes. From (0, 10, 0)
// straight down onto a box with min (-1, 0, -1) and size (2, 4, 2), x and z do not limit it and y
// gives 6 to 10, so the result is 6. It counts in lengths of the ray's direction.
std::optional<float> RaycastCube(const Ray& ray, Vector3 min, Vector3 size) {
    float entry = -std::numeric_limits<float>::infinity(), exit = std::numeric_limits<float>::infinity();
    // Where the ray is between two opposite faces. False when it never is.
    const auto cut = [&](float origin, float direction, float from, float length) {
        const float toFirst = from - origin, toSecond = toFirst + length;
        // A ray parallel to the faces never crosses them, and dividing by 0 is avoided: it is
        // either between them all along or misses the box.
        if (direction == 0) return toFirst <= 0 && toSecond >= 0;
        // The braces matter: with a list minmax returns values, while with two plain arguments it
        // would return references to temporaries that are already gone.
        const auto [near, far] = std::minmax({toFirst / direction, toSecond / direction});
        entry = std::max(entry, near);
        exit = std::min(exit, far);
        return true;
    };
    const bool canHit = cut(ray.Origin.x, ray.Direction.x, min.x, size.x) &&
                        cut(ray.Origin.y, ray.Direction.y, min.y, size.y) &&
                        cut(ray.Origin.z, ray.Direction.z, min.z, size.z);
    // A negative exit means the box is behind the origin. From inside the box the entry is
    // negative and still counts as a hit. A mere touch, where entry equals exit, does not.
    return canHit && exit >= 0 && entry < exit ? std::optional(entry) : std::nullopt;
}

std::optional<float> RaycastRect(const Ray& ray, const XZ& min, const XZ& size) {
    // From a height of 10 with a direction of -0.5 in y, the ground is reached at 20. A level ray
    // gives infinity, or NaN at height 0, which the negated comparison below catches too.
    const float distance = -ray.Origin.y / ray.Direction.y;
    // What lies behind the camera cannot be tapped.
    if (!(distance >= 0) || std::isinf(distance)) return std::nullopt;
    const Vector3 point = ray.GetPoint(distance);
    // All comparisons are strict, so a point right on an edge is outside.
    const bool isInside = min.X < point.x && point.x < min.X + size.X && min.Z < point.z && point.z < min.Z + size.Z;
    return isInside ? std::optional(Distance(ray.Origin, point)) : std::nullopt;
}

std::optional<RaycastHit> WorldRaycaster::Raycast(const Ray& ray, RaycastMask mask) const {
    const NativeQueue<RaycastHit> hits(Allocator::TempJob);
    ScheduleTests(ray, mask, hits.AsParallelWriter());
    // The jobs write into the queue, so they must be done before it is read, and before it goes
    // out of scope.
    Entities().CompleteAllJobs();
    std::optional<RaycastHit> best;
    // Hits arrive in no set order, so all are looked at. IsTappable comes last, as it has to look
    // up components and only matters for a hit that would win. On equal distance the later one
    // wins.
    while (const auto hit = hits.TryDequeue()) {
        if ((!best || hit->Distance <= best->Distance) && IsTappable(*hit)) best = hit;
    }
    return best;
}

// Only segments with a fade can be refused: when their group is culled, or when the fade has
// reached the threshold. With a threshold of 0.5, a fade of 0.3 can be tapped and 0.5 cannot.
bool WorldRaycaster::IsTappable(const RaycastHit& hit) const {
    const Entity group = FindSegmentGroup(hit);
    const auto* fade = Entities().TryGetComponent<SegmentFadeComponent>(group);
    if (!fade) return true;
    const auto* active = Entities().TryGetComponent<ActiveRenderGroup>(group);
    return !(active && active->LOD == LOD::Culled) && fade->Fade < _settings.ClickIgnoreThreshold;
}

void Raycaster3D::OnCreate() {
    _boxes = Query(With<const Collider3DComponent, const RaycastTargetComponent>());
    _boxBuffers = Query(With<const Collider3DBufferElement, const RaycastTargetComponent>());
}

// Both queries feed the same queue. The captures are copies, because the jobs may run after this
// method has returned.
void Raycaster3D::ScheduleTests(const Ray& ray, RaycastMask mask, const Hits& hits) const {
    _boxBuffers.ScheduleForEach([ray, mask, hits](Entity entity, const std::vector<Collider3DBufferElement>& boxes,
                                                  const RaycastTargetComponent& target) {
        if (!RaycastMaskUtils::Contains(mask, target.TargetType)) return;
        for (const Collider3DBufferElement& box : boxes) {
            // One entity can queue several hits, one per box; the choice of the nearest sorts that
            // out.
            if (const auto distance = RaycastCube(ray, box.Min, box.Size)) hits.Enqueue({entity, *distance, target});
        }
    });
    _boxes.ScheduleForEach(
        [ray, mask, hits](Entity entity, const Collider3DComponent& box, const RaycastTargetComponent& target) {
            if (!RaycastMaskUtils::Contains(mask, target.TargetType)) return;
            if (const auto distance = RaycastCube(ray, box.Min, box.Size)) hits.Enqueue({entity, *distance, target});
        });
}

// Boxes of segments lead to their group through RenderMember, while Raycaster2D goes through
// GroupEntityComponent. Other targets give Null.
Entity Raycaster3D::FindSegmentGroup(const RaycastHit& hit) const {
    const bool isSegment = hit.RaycastTarget.TargetType == RaycastTargetType::Segment3D;
    const auto* member = isSegment ? Entities().TryGetComponent<RenderMember>(hit.Entity) : nullptr;
    return member ? member->Group : Entity::Null;
}

void Raycaster2D::OnCreate() { _rectangles = Query(With<const Collider2DComponent, const RaycastTargetComponent>()); }

void Raycaster2D::ScheduleTests(const Ray& ray, RaycastMask mask, const Hits& hits) const {
    _rectangles.ScheduleForEach(
        [ray, mask, hits](Entity entity, const Collider2DComponent& rect, const RaycastTargetComponent& target) {
            if (!RaycastMaskUtils::Contains(mask, target.TargetType)) return;
            if (const auto distance = RaycastRect(ray, rect.Min, rect.Size)) hits.Enqueue({entity, *distance, target});
        });
}

Entity Raycaster2D::FindSegmentGroup(const RaycastHit& hit) const {
    const bool isSegment = hit.RaycastTarget.TargetType == RaycastTargetType::Segment2D;
    const auto* link = isSegment ? Entities().TryGetComponent<GroupEntityComponent>(hit.Entity) : nullptr;
    return link ? link->GroupEntity : Entity::Null;
}

// Meets the ground plane instead of colliders, so it finds a cell even where nothing stands. A ray
// that misses the plane gives none.
std::optional<FCell2> CellRaycaster::Raycast(const Ray& ray) {
    float distance = 0;
    if (!Plane{Vector3::Up}.Raycast(ray, distance)) return std::nullopt;
    return FCell2::Round(XZ(ray.GetPoint(distance)));
}

// The resolvers do not check the type of the target; the caller has to choose the one that fits.
// Site and site group both read Identifier1, so the same number can mean either.
SegmentGuid RaycastResolver::ResolveSegmentGuid(const RaycastHit& hit) {
    return SegmentGuid(hit.RaycastTarget.Identifier);
}

VillageSiteIndex RaycastResolver::ResolveSiteIndex(const RaycastHit& hit) {
    return VillageSiteIndex(hit.RaycastTarget.Identifier1);
}

SiteGroupIndex RaycastResolver::ResolveSiteGroupIndex(const RaycastHit& hit) {
    return SiteGroupIndex(hit.RaycastTarget.Identifier1);
}

// Goes from the entity that was hit to the villager's hybrid entity, and from there to the scene
// object. Null if a step is missing, also when the transform component is there but holds nothing.
SceneObject* RaycastResolver::TryResolveVillagerSceneObject(const RaycastHit& hit, EntityManager& entities) {
    const auto* villager = entities.TryGetComponent<PipoVillagerComponent>(hit.Entity);
    const auto* transform = villager ? entities.TryGetComponent<Transform>(villager->Hybrid) : nullptr;
    return transform && *transform ? &(*transform)->Owner() : nullptr;
}

}
