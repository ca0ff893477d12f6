/*
 * Searches for a first place by trying chunks in a spiral around a start, until one takes the
 * building in its natural or its turned orientation. CalculateBesideTiles adds the demand that no
 * tile lies under the footprint, and repeats the search without it if that fails. FindFirst does
 * the walking for both, with the test passed in as a function.
 */
#include "Features/VillageEdit/Placing/SegmentPlacementCalculator.h"

#include <algorithm>
#include <array>

#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Features/VillageEdit/Tiles/OverlappedRoadTileDeleteDaemon.h"

namespace Nimb::Game {

namespace {

// Walks outwards in a spiral, clockwise as seen from above. Two sides after each other have the same length.
class Spiral {
public:
    explicit Spiral(const FChunk2& start) : _chunk(start) {}

    const FChunk2& Chunk() const { return _chunk; }
    // Side number n is n / 2 + 1 steps long, which gives 1, 1, 2, 2, 3, 3 and so on. From (0, 0)
    // the walk goes to (0, 1), (1, 1), (1, 0), (1, -1), (0, -1), (-1, -1).
    void Step() {
        static constexpr std::array directions{UChunk2(0, 1), UChunk2(1, 0), UChunk2(0, -1), UChunk2(-1, 0)};
        _chunk += directions[static_cast<std::size_t>(_side % 4)];
        if (++_steps <= _side / 2) return;
        _steps = 0;
        ++_side;
    }

private:
    FChunk2 _chunk;
    int _side = 0, _steps = 0;
};

}

ScenePlacement SegmentPlacementCalculator::Calculate(const FChunk2& calcStartPivot, const UChunk2& naturalSize,
                                                     const SegmentOccupancyModel& segmentOccupancy) const {
    const auto tryPlace = [&](const FChunk2& chunk) { return CanPlaceSegmentAt(segmentOccupancy, chunk, naturalSize); };
    // The fallback is not tested and may be occupied, so callers get a placement in any case.
    return FindFirst(calcStartPivot, tryPlace).value_or(ScenePlacement{calcStartPivot});
}

ScenePlacement SegmentPlacementCalculator::CalculateBesideTiles(const FChunk2& calcStartPivot,
                                                                const UChunk2& naturalSize,
                                                                const SegmentOccupancyModel& segmentOccupancy,
                                                                const OverlappedRoadTileDeleteDaemon& tiles) const {
    const auto tryPlace = [&](const FChunk2& chunk) {
        auto place = CanPlaceSegmentAt(segmentOccupancy, chunk, naturalSize);
        if (!place) return place;
        // Built from the tried chunk and not from the placement's position, which is shifted for a
        // turned building.
        const FChunkRect footprint(chunk, RotationCW4Utils::Transpose(naturalSize, place->Rotation));
        const bool isOverlapped =
            std::ranges::any_of(footprint, [&](const FChunk2& each) { return tiles.IsOverlapped(each); });
        return isOverlapped ? std::nullopt : place;
    };
    const auto place = FindFirst(calcStartPivot, tryPlace);
    return place ? *place : Calculate(calcStartPivot, naturalSize, segmentOccupancy);
}

std::optional<ScenePlacement> SegmentPlacementCalculator::FindFirst(
    const FChunk2& calcStartPivot, FunctionRef<std::optional<ScenePlacement>(const FChunk2&)> tryPlace) const {
    // The spiral fills a square exactly: a range of 1 gives 3 * 3 = 9 chunks, the start and the
    // ring around it.
    const int side = 2 * _range + 1;
    Spiral spiral(calcStartPivot);
    for (int visited = 0; visited < side * side; ++visited, spiral.Step()) {
        if (const auto place = tryPlace(spiral.Chunk())) return place;
    }
    return std::nullopt;
}

std::optional<ScenePlacement> SegmentPlacementCalculator::CanPlaceSegmentAt(
    const SegmentOccupancyModel& segmentOccupancy, const FChunk2& pivot, const UChunk2& naturalSize) {
    // The pivot belongs to the footprint in both orientations, so one occupied chunk rules out
    // both at once.
    if (segmentOccupancy.IsOccupied(pivot)) return std::nullopt;
    if (segmentOccupancy.IsNotOccupied(FChunkRect(pivot, naturalSize))) return ScenePlacement{pivot};
    const UChunk2 turned = naturalSize.Transpose();
    // Turning a square building changes nothing, so the second test is spared.
    if (turned == naturalSize || segmentOccupancy.IsOccupied(FChunkRect(pivot, turned))) return std::nullopt;
    // A quarter turn clockwise about the corner swings the footprint to the lower Z side, and the
    // shift brings it back. A size of (2, 3) becomes (3, 2), and the position moves up by 2 in Z.
    return ScenePlacement{pivot + UChunk2(0, turned.Z.GetValue()), RotationCW4::_90};
}

}
