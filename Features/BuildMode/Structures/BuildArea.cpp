/*
 * Answers where blocks may stand by comparing places with the box that Set stored last. Depending
 * on the question, it counts in metres, in grid cells of four metres or in chunks of twelve.
 */
#include "Features/BuildMode/Structures/BuildArea.h"

#include <cmath>

namespace Nimb::Game {

namespace {

constexpr UMeter2 edge{2, 2};
constexpr float metersPerChunk = 12;

bool IsBetween(const UMeter2& from, const UMeter2& coord, const UMeter2& to) {
    // A coordinate names a whole metre, so its far side at coord + 1 must fit as well.
    return from <= coord && coord + UMeter2(1, 1) <= to;
}

}

void BuildArea::Set(const SiteLocalCube& area) {
    _area = area;
    _size.Set(area.Size);
}

bool BuildArea::TestInside(const BlockCube& cube) const {
    return HasNoSize() || (_area.Inside(cube.Min) && _area.Inside(cube.Max()));
}

bool BuildArea::TestOnGround(const BuildingBlockCoord& coord) const {
    const UBlock2 cells(Vector2Int(RectSize().x / 4, RectSize().y / 4));
    // Both ends are left out: 24 metres make 6 cells, of which 1 to 5 pass.
    const auto isWithin = [](UBlock place, UBlock count) { return UBlock(0) < place && place < count; };
    return HasNoSize() || (isWithin(coord.X, cells.X) && isWithin(coord.Z, cells.Z));
}

bool BuildArea::TestOnGround(const UMeter2& coord) const {
    const UMeter2 min = _area.Min.To2();
    return IsBetween(min + edge, coord, min + _area.Size.To2() - edge);
}

Rect BuildArea::Ground() const {
    if (HasNoSize()) return {};
    const Vector2Int min = (_area.Min.To2() + edge).Untype(), size = RectSize() - edge.Untype() * 2;
    return {static_cast<float>(min.x), static_cast<float>(min.y), static_cast<float>(size.x),
            static_cast<float>(size.y)};
}

bool BuildArea::TestOnFullRect(const UMeter2& coord) const {
    const UMeter2 min = _area.Min.To2();
    return IsBetween(min, coord, min + _area.Size.To2());
}

UMeter2 BuildArea::ClampOnGround(const UMeter2& coord) const {
    if (HasNoSize()) return coord;
    // The 3 is the edge of two plus the metre itself: with a size of 24, the most is 21, which
    // ends at 22.
    return UMeter2::Max(edge, UMeter2::Min(_area.Size.To2() - UMeter2(3, 3), coord));
}

UChunk2 BuildArea::ChunkSize() const {
    // Halves go to the even number in the default rounding mode: 30 metres are 2.5 chunks and give
    // 2.
    const auto toChunks = [](int meters) { return static_cast<int>(std::nearbyint(meters / metersPerChunk)); };
    return {toChunks(RectSize().x), toChunks(RectSize().y)};
}

Vector2Int BuildArea::RectSize() const { return _area.Size.To2().Untype(); }

}
