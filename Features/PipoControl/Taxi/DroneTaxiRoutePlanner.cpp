/*
 * Plans the taxi's way as a search over village cells. Plan goes through the segments once and
 * collects those above the height limit, both as obstacles and as outline heights that the flight
 * and the landing use later. CalcAStarCandidates then offers the player's chunks without the
 * obstacles, plus the outlines of the obstacles, the beginning and the taxi stops.
 */
#include "Features/PipoControl/Taxi/DroneTaxiRoutePlanner.h"

#include <algorithm>
#include <cmath>

#include "Data/Structures/VillageFiles.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Features/PipoControl/Taxi/DroneTaxiDriveSettings.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

namespace {

constexpr UChunk2 largeBuilding{3, 3};

void AddOutline(const CChunkRect& rect, float height, HeightInfos& heights) {
    for (const CChunk2& corner : rect.IterateEdgePoints()) {
        // A new cell starts at 0. Where buildings of 15 and 20 share a corner, 20 stays, in
        // whichever order they come.
        float& highest = heights[corner.ToMeter()];
        highest = std::max(highest, height);
    }
}

}

DroneTaxiRoute DroneTaxiRoutePlanner::Plan(const CMeter2& start, const CMeter2& goal) const {
    DroneTaxiRoute route;
    std::vector<CChunkRect> obstacles;
    CMeter2 begin = start;
    for (const auto& segment : _inputs.VillageRecord->SegmentRecordSet) {
        // Nothing stands there yet.
        if (!segment->Structure && segment->Level < Level::One) continue;
        const float height = _heights.Calculate(*segment, Model::HeightMargin::None);
        // With the default limit of 10, a building of exactly 10 is still flown over, and one of
        // 10.5 becomes an obstacle.
        if (height <= static_cast<float>(_settings.SegmentMaxHeight)) continue;
        const CChunkRect& rect = segment->Rect;
        obstacles.push_back(rect);
        AddOutline(rect, height, route.HeightInfos);
        const bool isWithin = rect.Size >= largeBuilding && rect.Contains(start.GetContainingChunk());
        // Once the beginning has moved off the start, no further building moves it.
        if (isWithin && begin == start) begin = GetClosestOutlinePos(rect, goal, start);
    }
    route.Path = AStarJob::SearchPath(begin, goal, CalcAStarCandidates(begin, obstacles));
    return route;
}

CMeter2 DroneTaxiRoutePlanner::GetClosestOutlinePos(const CChunkRect& rect, const CMeter2& goal, const CMeter2& start) {
    const Vector2Int min = rect.Min.ToMeter().Untype(), max = rect.Max().ToMeter().Untype();
    const Vector2Int from = start.Untype(), to = goal.Untype();
    // The signed way to the side that faces the goal, on each axis. From x 14 in a building from
    // 10 to 22, a goal at 40 gives 8 and a goal at 5 gives -4.
    const int x = (to.x < from.x ? min.x : max.x) - from.x;
    const int z = (to.y < from.y ? min.y : max.y) - from.y;
    return std::abs(x) <= std::abs(z) ? CMeter2(from.x, from.y + z) : CMeter2(from.x + x, from.y);
}

WalkableSpots DroneTaxiRoutePlanner::CalcAStarCandidates(const CMeter2& start,
                                                         const std::vector<CChunkRect>& obstacles) const {
    WalkableSpots spots;
    const VillageRecord& village = *_inputs.VillageRecord;
    auto chunks = village.SiteCleanRecordSet.GetOwnedChunks(_layouts[village.LayoutName()]);
    for (const CChunkRect& rect : obstacles) {
        for (const CChunk2& corner : rect.IterateEdgePoints()) spots.Edges.insert(corner.ToMeter());
        for (const CChunk2& chunk : rect) chunks.erase(chunk);
    }
    for (const CChunk2& chunk : chunks) AStarUtils::AddChunkSpot(spots.Edges, spots.Centers, chunk);
    AStarUtils::AddInnerSpot(spots.Inners, start);
    // The goal gets no spot of its own here; it has to be one of these stops or match a spot
    // already in the set.
    for (const CMeter2& stop : _inputs.DroneTaxiPoints) AStarUtils::AddInnerSpot(spots.Inners, stop);
    return spots;
}

}
