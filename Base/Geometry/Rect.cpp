/*
 * Builds rectangles from points and lists the corners, outline points and chunks of one. Corner
 * points are not chunks: 2 by 3 chunks have 12 corner points, of which 10 lie on the outline.
 */
#include "Base/Geometry/Rect.h"

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

CChunkRect CChunkRect::MinMax(std::span<const CChunk2> corners) {
    if (corners.empty()) throw InvalidOperationException("There is no rectangle around no points.");
    CChunk2 min = corners[0], max = min;
    for (const CChunk2& corner : corners) {
        min = CChunk2::Min(min, corner);
        max = CChunk2::Max(max, corner);
    }
    return MinMax(min, max);
}

bool CChunkRect::IsAdjacent(Vector2Int meters) const {
    const CMeter2 point(meters);
    return Min.ToMeter() <= point && point <= Max().ToMeter();
}

void CChunkRect::GetCorners(std::span<CChunk2> corners) const {
    if (corners.size() < 4) throw IndexOutOfRangeException("A rectangle has four corners.");
    const CChunk2 max = Max();
    // Goes around the rectangle, so corners next to each other in the list share an edge.
    corners[0] = Min;
    corners[1] = {Min.X, max.Z};
    corners[2] = max;
    corners[3] = {max.X, Min.Z};
}

// First the left and right edges by turns, then what is left of the near and far ones.
CChunk2 CChunkRect::EdgePoint(int index) const {
    // For 2 by 3 chunks, sides is 8: indexes 0 to 7 alternate between X 0 and 2 while Z climbs
    // from 0 to 3, then 8 and 9 give (1, 0) and (1, 3), relative to Min.
    const int width = Size.X.GetValue(), length = Size.Z.GetValue(), sides = 2 * (length + 1);
    if (index < sides) return Min + UChunk2(index % 2 * width, index / 2);
    return Min + UChunk2((index - sides) / 2 + 1, index % 2 * length);
}

std::vector<CChunk2> CChunkRect::GetAllChunks() const {
    std::vector<CChunk2> chunks;
    chunks.reserve(static_cast<std::size_t>(Count()));
    AddAllChunksTo(chunks);
    return chunks;
}

FMeterRect FMeterRect::Round(const Rect& rect) {
    // Rounds the two corners and not the size, so that rectangles with a common edge still meet.
    return MinMax(FMeter2::Round(XZ(rect.Min())), FMeter2::Round(XZ(rect.Max())));
}

}
