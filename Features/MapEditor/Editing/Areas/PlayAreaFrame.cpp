/*
 * Moves and resizes a rectangle in metres and rounds it to chunks only when asked. Move and Resize
 * keep the fractions, so that many small drags add up. ToChunks leaves those fractions in place,
 * and only Snap drops them.
 */
#include "Features/MapEditor/Editing/Areas/PlayAreaFrame.h"

#include <algorithm>
#include <cmath>

namespace Nimb::Game {

namespace {

constexpr float metersPerChunk = 12, smallestSide = 3 * metersPerChunk;

int RoundToChunk(float meters) { return static_cast<int>(std::nearbyint(meters / metersPerChunk)); }

float MoveWithin(float start, float size, float delta, float landStart, float landSize) {
    // The lower edge of the land is applied last and wins if the area is larger than the land. On
    // land from 0 to 120, an area of 36 at 80 that is moved by 20 stops at 84.
    return std::max(std::min(start + delta, landStart + landSize - size), landStart);
}

void MoveSide(float& min, float& max, int side, float delta, float landMin, float landMax) {
    // The land comes after the smallest side, so on land narrower than 36 metres the side ends at
    // the land's edge.
    if (side < 0) min = std::max(std::min(min + delta, max - smallestSide), landMin);
    if (side > 0) max = std::min(std::max(max + delta, min + smallestSide), landMax);
}

}

FChunkRect PlayAreaFrame::ToChunks() const {
    const Vector2 min = _area.Min(), max = _area.Max();
    return FChunkRect::MinMax(FChunk2(RoundToChunk(min.x), RoundToChunk(min.y)),
                              FChunk2(RoundToChunk(max.x), RoundToChunk(max.y)));
}

void PlayAreaFrame::Move(Vector2 delta) {
    _area.x = MoveWithin(_area.x, _area.width, delta.x, _land.x, _land.width);
    _area.y = MoveWithin(_area.y, _area.height, delta.y, _land.y, _land.height);
}

void PlayAreaFrame::Resize(Vector2Int sides, Vector2 delta) {
    Vector2 min = _area.Min(), max = _area.Max();
    MoveSide(min.x, max.x, sides.x, delta.x, _land.Min().x, _land.Max().x);
    MoveSide(min.y, max.y, sides.y, delta.y, _land.Min().y, _land.Max().y);
    _area = Rect::FromCorners(min, max);
}

}
