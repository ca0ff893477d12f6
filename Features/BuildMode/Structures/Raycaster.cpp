/*
 * Finds the blocks and the ground point that a ray from the world meets. The ray is first brought
 * into the space of the structure root, where the blocks are plain boxes along the axes, and the
 * results stay in that space. Each block is tested with its collision bound first and with its
 * whole size only if that is missed, and the hits are then sorted by distance.
 */
#include "Features/BuildMode/Structures/Raycaster.h"

#include <algorithm>
#include <array>
#include <limits>

#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

namespace {

// Begin and End count in lengths of the ray's direction, and Face is the side where the ray comes
// in.
struct Crossing {
    float Begin = 0, End = 0;
    Dir3 Face = Dir3::Up;
};

// Of a ray that comes into a box from outside.
std::optional<Crossing> FindCrossing(const Ray& ray, const BlockCube& box) {
    const Vector3 min = ToFloat(box.Min.ToUnit()), max = min + ToFloat(box.Size.ToUnit());
    const std::array<std::array<float, 4>, 3> axes{{{ray.Origin.x, ray.Direction.x, min.x, max.x},
                                                    {ray.Origin.y, ray.Direction.y, min.y, max.y},
                                                    {ray.Origin.z, ray.Direction.z, min.z, max.z}}};
    // Two per axis, the lower side first. A ray going down has axis 1 and a negative direction, so
    // 2 * 1 + 1 = 3 picks Up, the side it comes in through.
    constexpr std::array sides{Dir3::Left, Dir3::Right, Dir3::Down, Dir3::Up, Dir3::Back, Dir3::Forward};
    constexpr float far = std::numeric_limits<float>::max();
    Crossing crossing{-far, far};
    for (std::size_t axis = 0; axis < axes.size(); ++axis) {
        const auto [origin, direction, low, high] = axes[axis];
        // A ray parallel to these two sides never crosses them. It misses if it runs outside them,
        // and otherwise this axis sets no limit; the division below would fail.
        if (direction == 0) {
            if (origin < low || origin > high) return {};
            continue;
        }
        // From 10 with direction -2, a box from 0 to 4 is entered at (4 - 10) / -2 = 3 and left at
        // (0 - 10) / -2 = 5.
        const float first = (direction > 0 ? low - origin : high - origin) / direction;
        const float last = (direction > 0 ? high - origin : low - origin) / direction;
        // The ray is inside only once it has entered on all axes, so the latest entry counts and
        // names the face.
        if (first > crossing.Begin) crossing = {first, crossing.End, sides[2 * axis + (direction < 0)]};
        crossing.End = std::min(crossing.End, last);
    }
    // A negative begin means that the ray starts inside the box or past it. A begin after the end
    // means that it passes by.
    if (crossing.Begin < 0 || crossing.Begin > crossing.End) return {};
    return crossing;
}

// Distance serves the sorting only. The point in Hit is where the ray comes in, even if Distance
// tells where it leaves.
struct Meeting {
    float Distance;
    bool IsAtFoot;
    BlockHit Hit;
};

}

Raycaster::Raycaster(const IStructureRootProvider& root, EntityManager& entities)
    : _root(root), _blocks(entities, With<const BlockTransformComponent, const BlockGeometryComponent>()) {}

Ray Raycaster::ToStructure(const Ray& ray) const {
    const Transform& root = _root.Get();
    return {root.InverseTransformPoint(ray.Origin), root.InverseTransformDirection(ray.Direction)};
}

std::vector<BlockHit> Raycaster::RaycastToBlocks(const Ray& worldRay) const {
    const Ray ray = ToStructure(worldRay);
    std::vector<Meeting> meetings;
    _blocks.ForEach([&](const BlockTransformComponent& pose, const BlockGeometryComponent& geometry, Entity block) {
        const auto foot = FindCrossing(ray, CollisionBoundOf(geometry, pose.Value));
        const BlockCube whole = BlockCube(pose.Value.PosMin, geometry.Size).RotatePreserveMin(pose.Value.Rotation);
        const auto crossing = foot ? foot : FindCrossing(ray, whole);
        if (!crossing) return;
        // What stands under the crown of a tree is met before it, or no finger would ever reach it.
        meetings.push_back({foot ? crossing->Begin : crossing->End,
                            foot.has_value(),
                            {block, ray.GetPoint(crossing->Begin), crossing->Face}});
    });
    // A crown entered at 3 and left at 8 counts as 8, so a block below it that is met at 6 comes
    // first.
    std::ranges::stable_sort(meetings, {}, [](const Meeting& met) { return std::pair(met.Distance, met.IsAtFoot); });
    std::vector<BlockHit> hits;
    std::ranges::transform(meetings, std::back_inserter(hits), &Meeting::Hit);
    return hits;
}

std::optional<Vector3> Raycaster::TryRaycastToGround(const Ray& worldRay) const {
    const Ray ray = ToStructure(worldRay);
    // A level or rising ray never comes down to the ground, and a level one would divide by zero.
    if (ray.Direction.y >= 0 || ray.Origin.y < 0) return {};
    // From height 10 with a direction of -0.5 in y, the factor is 20.
    return ray.Origin + ray.Direction * (-ray.Origin.y / ray.Direction.y);
}

}
