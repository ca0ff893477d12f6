#pragma once

#include <optional>

#include "Base/Geometry/Ground.h"
#include "Engine/Core/FunctionRef.h"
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
    // The same, but the player's tiles only have to give way when there is no other place.
    ScenePlacement CalculateBesideTiles(const FChunk2& calcStartPivot, const UChunk2& naturalSize,
                                        const SegmentOccupancyModel& segmentOccupancy,
                                        const OverlappedRoadTileDeleteDaemon& tiles) const;
    // With this chunk as the smallest one of the footprint, turned only if it does not fit otherwise.
    static std::optional<ScenePlacement> CanPlaceSegmentAt(const SegmentOccupancyModel& segmentOccupancy,
                                                           const FChunk2& pivot, const UChunk2& naturalSize);

private:
    std::optional<ScenePlacement> FindFirst(const FChunk2& calcStartPivot,
                                            FunctionRef<std::optional<ScenePlacement>(const FChunk2&)> tryPlace) const;

    int _range;
};

}
