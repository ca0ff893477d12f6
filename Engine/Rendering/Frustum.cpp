/*
 * Turns a world-to-clip matrix into six inward planes and tests boxes against them.
 */
#include "Engine/Rendering/Frustum.h"

#include <algorithm>
#include <cmath>

namespace Nimb::Engine {

Frustum::Frustum(const Matrix4x4& worldToClip) {
    const Vector4 last = worldToClip.Row(3);
    for (int i = 0; i < 6; ++i) {
        // Each of the first three rows gives two planes, from -w <= x and x <= w: i = 3 takes row
        // 1 and last - row.
        const Vector4 row = worldToClip.Row(i / 2);
        const Vector4 plane = i % 2 == 0 ? last + row : last - row;
        const Vector3 normal{plane.x, plane.y, plane.z};
        const float length = normal.Length();
        _planes[static_cast<std::size_t>(i)] = {normal / length, plane.w / length};
    }
}

bool Frustum::Intersects(const Bounds& bounds) const {
    return std::ranges::all_of(_planes, [&](const Plane& plane) {
        const Vector3 n = plane.Normal;
        // How far the box reaches along the normal: extents of 1 and a normal of (0.6, 0.8, 0)
        // give 1.4, so a center 1.2 behind the plane still passes.
        const Vector3 reach = bounds.Extents * Vector3{std::abs(n.x), std::abs(n.y), std::abs(n.z)};
        return plane.DistanceTo(bounds.Center) + reach.x + reach.y + reach.z >= 0;
    });
}

}
