#include "Features/BuildMode/Structures/Raycaster.h"

#include <algorithm>
#include <array>
#include <limits>

#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

namespace {

struct Entry {
    float Distance = 0;
    Dir3 Face = Dir3::Up;
};

// Where a ray comes into a box from outside.
std::optional<Entry> FindEntry(const Ray& ray, const BlockCube& box) {
    const Vector3 min = ToFloat(box.Min.ToUnit()), max = min + ToFloat(box.Size.ToUnit());
    const std::array<std::array<float, 4>, 3> axes{{{ray.Origin.x, ray.Direction.x, min.x, max.x},
                                                    {ray.Origin.y, ray.Direction.y, min.y, max.y},
                                                    {ray.Origin.z, ray.Direction.z, min.z, max.z}}};
    constexpr std::array sides{Dir3::Left, Dir3::Right, Dir3::Down, Dir3::Up, Dir3::Back, Dir3::Forward};
    Entry entry{-std::numeric_limits<float>::max()};
    float end = std::numeric_limits<float>::max();
    for (std::size_t axis = 0; axis < axes.size(); ++axis) {
        const auto [origin, direction, low, high] = axes[axis];
        if (direction == 0) {
            if (origin < low || origin > high) return {};
            continue;
        }
        const float first = (direction > 0 ? low - origin : high - origin) / direction;
        const float last = (direction > 0 ? high - origin : low - origin) / direction;
        if (first > entry.Distance) entry = {first, sides[2 * axis + (direction < 0)]};
        end = std::min(end, last);
    }
    if (entry.Distance < 0 || entry.Distance > end) return {};
    return entry;
}

}

Raycaster::Raycaster(const IStructureRootProvider& root, EntityManager& entities)
    : _root(root), _blocks(entities, With<const BlockTransformComponent, const BlockGeometryComponent>()) {}

Ray Raycaster::ToStructure(const Ray& ray) const {
    const Transform& root = _root.Get();
    return {root.InverseTransformPoint(ray.Origin), root.InverseTransformDirection(ray.Direction)};
}

std::vector<BlockHit> Raycaster::RaycastToBlocks(const Ray& worldRay) const {
    const Ray ray = ToStructure(worldRay);
    std::vector<std::pair<float, BlockHit>> hits;
    _blocks.ForEach([&](const BlockTransformComponent& pose, const BlockGeometryComponent& geometry, Entity block) {
        const BlockCube whole = BlockCube(pose.Value.PosMin, geometry.Size).RotatePreserveMin(pose.Value.Rotation);
        if (const auto entry = FindEntry(ray, whole)) {
            hits.push_back({entry->Distance, {block, ray.Origin + ray.Direction * entry->Distance, entry->Face}});
        }
    });
    std::ranges::stable_sort(hits, {}, [](const auto& hit) { return hit.first; });
    std::vector<BlockHit> ordered;
    for (const auto& [distance, hit] : hits) ordered.push_back(hit);
    return ordered;
}

std::optional<Vector3> Raycaster::TryRaycastToGround(const Ray& worldRay) const {
    const Ray ray = ToStructure(worldRay);
    if (ray.Direction.y >= 0 || ray.Origin.y < 0) return {};
    return ray.Origin + ray.Direction * (-ray.Origin.y / ray.Direction.y);
}

}
