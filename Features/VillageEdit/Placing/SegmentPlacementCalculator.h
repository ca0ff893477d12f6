#pragma once

#include <optional>

#include "Base/Geometry/Ground.h"
#include "Features/VillageEdit/Fwd.h"
#include "World/Core/SegmentPlacement.h"

namespace Nimb::Game {

// Finds a first place for a building that the player has yet to place.
class SegmentPlacementCalculator {
public:
    explicit SegmentPlacementCalculator(UChunk buildingAutoPlaceRange) : _range(buildingAutoPlaceRange.GetValue()) {}

    // The free one that is nearest in rings around the start. Without any, the start itself, taken as it is.
    ScenePlacement Calculate(const FChunk2& calcStartPivot, const UChunk2& naturalSize,
                             const SegmentOccupancyModel& segmentOccupancy) const;
    std::optional<ScenePlacement> FindFree(const FChunk2& calcStartPivot, const UChunk2& naturalSize,
                                           const SegmentOccupancyModel& segmentOccupancy) const;
    // With this chunk as the smallest one of the footprint, turned only if it does not fit otherwise.
    static std::optional<ScenePlacement> CanPlaceSegmentAt(const SegmentOccupancyModel& segmentOccupancy,
                                                           const FChunk2& pivot, const UChunk2& naturalSize);

private:
    int _range;
};

}
