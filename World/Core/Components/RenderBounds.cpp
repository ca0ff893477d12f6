/*
 * Makes the box around a render group from a rectangle of chunks, and answers questions about
 * distance, chunks, points and lines from its two corners. The tests expect Min to lie below Max
 * on each axis.
 */
#include "World/Core/Components/RenderBounds.h"

#include <algorithm>

namespace Nimb::Game {
namespace {

Vector3 CornerOf(const FChunk2& chunk, float padding, float height) {
    const Vector2 corner = chunk.ToUnit2F();
    return {corner.x + padding, height, corner.y + padding};
}

FChunk2 ChunkOf(Vector3 corner) {
    return {static_cast<int>(corner.x) / MetersPerChunk, static_cast<int>(corner.z) / MetersPerChunk};
}

}

// The 6 metres of margin also go below the ground and above the height.
RenderBounds::RenderBounds(const FChunkRect& rect, float height)
    : Min(CornerOf(rect.Min, -6, -6)), Max(CornerOf(rect.Max(), 6, height + 6)) {}

// The padding counts chunks, so 0.5 adds half of MetersPerChunk on each side.
RenderBounds::RenderBounds(const FChunkRect& rect, float height, float paddingXZ)
    : Min(CornerOf(rect.Min, -MetersPerChunk * paddingXZ, 0)),
      Max(CornerOf(rect.Max(), MetersPerChunk * paddingXZ, height)) {}

XZ RenderBounds::XZCenter() const { return XZ(Min + Max) * 0.5f; }

XZ RenderBounds::XZSize() const { return XZ(Max - Min); }

Vector3 RenderBounds::BottomCenter() const { return XZCenter().XYZ(Min.y); }

// Measures how far the point lies beyond the half size on each axis. With half sizes of 2, an
// offset of 5 and 1 leaves 3 and 0, so the result is 9. Inside it is 0.
float RenderBounds::GetSqrDistance2D(const XZ& point) const {
    const XZ offset = point - XZCenter(), half = XZSize() * 0.5f;
    return XZ(std::max(std::abs(offset.X) - half.X, 0.0f), std::max(std::abs(offset.Z) - half.Z, 0.0f)).SqrMagnitude();
}

FChunk2 RenderBounds::XZMinInChunk() const { return ChunkOf(Min); }

FChunk2 RenderBounds::XZMaxInChunk() const { return ChunkOf(Max); }

FChunkRect RenderBounds::XZRectInChunk() const { return FChunkRect::MinMax(XZMinInChunk(), XZMaxInChunk()); }

bool RenderBounds::Contains(Vector3 point) const {
    return Min.x < point.x && point.x < Max.x && Min.y < point.y && point.y < Max.y && Min.z < point.z &&
           point.z < Max.z;
}

// Narrows the part of the way, from 0 to 1, that lies within the box on one axis after the other.
// It ends as soon as nothing is left.
bool RenderBounds::IsCrossedBy(Vector3 start, Vector3 end) const {
    float first = 0, last = 1;
    const auto cut = [&](float from, float to, float min, float max) {
        // Without movement on this axis there is nothing to divide by, so the place itself must
        // lie between the faces.
        if (from == to) return min < from && from < max;
        const float atMin = (min - from) / (to - from), atMax = (max - from) / (to - from);
        // Going backwards reaches max first, hence the inner min and max. From 0 to 10 through a
        // box from 2 to 4, the part is 0.2 to 0.4.
        first = std::max(first, std::min(atMin, atMax));
        last = std::min(last, std::max(atMin, atMax));
        return first < last;
    };
    return cut(start.x, end.x, Min.x, Max.x) && cut(start.y, end.y, Min.y, Max.y) && cut(start.z, end.z, Min.z, Max.z);
}

}
