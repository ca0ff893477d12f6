#pragma once

#include "Base/Geometry/Rect.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// The box around a render group, in metres of the scene.
struct RenderBounds {
    Vector3 Min;
    Vector3 Max;

    constexpr RenderBounds() = default;
    constexpr RenderBounds(Vector3 min, Vector3 max) : Min(min), Max(max) {}
    // Half a chunk wider on every side than what stands on the chunks.
    RenderBounds(const FChunkRect& rect, float height);
    // With so many chunks of margin on the ground, and none in height.
    RenderBounds(const FChunkRect& rect, float height, float paddingXZ);

    XZ XZCenter() const;
    XZ XZSize() const;
    Vector3 BottomCenter() const;
    // Zero above and below the box.
    float GetSqrDistance2D(const XZ& point) const;

    // The chunks of the corners. Towards zero, so a place just below it counts to chunk 0.
    FChunk2 XZMinInChunk() const;
    FChunk2 XZMaxInChunk() const;
    FChunkRect XZRectInChunk() const;

    // Without the faces.
    bool Contains(Vector3 point) const;
    // Whether some of the way between the two leads through it.
    bool IsCrossedBy(Vector3 start, Vector3 end) const;

    constexpr bool operator==(const RenderBounds&) const = default;
};

}
