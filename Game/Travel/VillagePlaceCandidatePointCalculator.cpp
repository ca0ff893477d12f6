/*
 * Collects points of a village, in whole metres, for the kinds set in the flags. Calculate runs
 * one method for each kind and merges the results in a set, so a point found twice comes out once.
 * Land and road points come from the tile maps, outline points from all buildings together, and
 * the last two kinds from one building each. The table and catalogs held by the class serve only
 * to tell which tiles can be walked on.
 */
#include "Game/Travel/VillagePlaceCandidatePointCalculator.h"

#include <algorithm>
#include <array>

#include "Base/Geometry/TileMap.h"
#include "Data/Tables/Village/TileTables.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Catalogs/SiteTileCatalogs.h"

namespace Nimb::Game {

namespace {

using Corners = std::array<CMeter2, 4>;

// The order runs around the rectangle: neighbours in the array share an edge, and 0 and 2 are the
// lowest and highest corner. CoverageOf and the outline both rely on it. From (0, 0) to (24, 12)
// it gives (0, 0), (0, 12), (24, 12), (24, 0).
Corners CornersOf(const CChunkRect& rect) {
    const Vector2Int min = rect.Min.ToMeter().Untype(), max = rect.Max().ToMeter().Untype();
    return {CMeter2(min.x, min.y), CMeter2(min.x, max.y), CMeter2(max.x, max.y), CMeter2(max.x, min.y)};
}

// Whole metres only, cut toward zero: a sum of 15 gives 7, one of -15 gives -7.
CMeter2 Between(const CMeter2& a, const CMeter2& b) {
    const Vector2Int sum = a.Untype() + b.Untype();
    return {sum.x / 2, sum.y / 2};
}

// A corner is hidden when four buildings meet there, the middle of an edge when two of them do.
int CoverageOf(const CMeter2& point, const CChunkRect& rect) {
    const Corners corners = CornersOf(rect);
    // Corners have to be tested first, since they also pass the range test below, which would
    // count them as 2.
    if (std::ranges::find(corners, point) != corners.end()) return 1;
    return corners[0] <= point && point <= corners[2] ? 2 : 0;
}
// Four corners give 1 + 1 + 1 + 1, two edges 2 + 2, and two corners on another building's edge 2 +
// 1 + 1. Two corners alone give 2, so that point stays.
constexpr int fullCoverage = 4;

}

std::unordered_set<CMeter2> VillagePlaceCandidatePointCalculator::Calculate(VillagePlaceCandidateType flags,
                                                                            const VillageRecord& village) const {
    using enum VillagePlaceCandidateType;
    const SegmentRecordSet& segments = village.SegmentRecordSet;
    std::unordered_set<CMeter2> points;
    const auto add = [&](const Points& found) { points.insert(found.begin(), found.end()); };
    if (Overlaps(flags, SiteTileCenter)) add(Calculate_SiteTileCenter(segments, village.SiteTileMap));
    if (Overlaps(flags, SegmentAreaEdge)) add(Calculate_SegmentAreaEdge(segments));
    if (Overlaps(flags, SideWalkCenter)) add(Calculate_SideWalkCenter(village.RoadTileMap));
    // Null also stands for a kind that was not asked for, so the one check below covers both
    // cases.
    const auto signature = Overlaps(flags, SignatureBuildingTopPoint) ? segments.Signature() : nullptr;
    if (signature) points.insert(Calculate_SegmentCornerPointType(*signature, SegmentCornerPointType::Top));
    const auto port = Overlaps(flags, SpacePortTopRightPoint) ? segments.TryGetFirst(BuildingKeys::SpacePort) : nullptr;
    if (port) points.insert(Calculate_SegmentCornerPointType(*port, SegmentCornerPointType::TopRight));
    return points;
}

bool VillagePlaceCandidatePointCalculator::IsWalkable(const SiteTileModel& tile) const {
    // Tile set 0 is ruled out first, so that it is never looked up in the table.
    return tile.TileSet != 0 && !_tileCatalogs.CheckRequireBridge(_tiles[tile.TileSet].CatalogKey);
}

VillagePlaceCandidatePointCalculator::Points VillagePlaceCandidatePointCalculator::Calculate_SiteTileCenter(
    const SegmentRecordSet& segments, const SiteTileMap& tiles) const {
    const auto isBuilt = [&](const CChunk2& chunk) {
        return std::ranges::any_of(segments, [&](const auto& segment) { return segment->Rect.Contains(chunk); });
    };
    Points points;
    for (const SiteTileModel& tile : tiles) {
        // Tiles stand at corners. Each chunk belongs to the one at its upper right.
        const CChunk2 chunk = tile.PositionAsChunk().Translate(-1, -1);
        // A tile at chunk (5, 3) stands for chunk (4, 2), to its lower left, so only that bit of
        // the connection matters.
        const bool hasChunk = (tile.Connection() & static_cast<int>(TileVertexFlag::LeftBottom)) != 0;
        // The test that goes through all buildings comes last, so it runs only for tiles that pass
        // the others.
        if (hasChunk && IsWalkable(tile) && !isBuilt(chunk)) points.push_back(chunk.Center());
    }
    return points;
}

VillagePlaceCandidatePointCalculator::Points VillagePlaceCandidatePointCalculator::Calculate_SegmentAreaEdge(
    const SegmentRecordSet& segments) {
    std::unordered_set<CMeter2> outline;
    for (const auto& segment : segments) {
        const Corners corners = CornersOf(segment->Rect);
        for (std::size_t i = 0; i < corners.size(); ++i) {
            outline.insert(corners[i]);
            // The remainder closes the ring: the last edge joins corner 3 to corner 0.
            outline.insert(Between(corners[i], corners[(i + 1) % corners.size()]));
        }
    }
    // Needs the finished outline and every building. A building counts itself too: alone, it gives
    // its corners 1 and its edge middles 2, and all eight points stay.
    std::erase_if(outline, [&](const CMeter2& point) {
        int coverage = 0;
        for (const auto& segment : segments) coverage += CoverageOf(point, segment->Rect);
        return coverage >= fullCoverage;
    });
    return {outline.begin(), outline.end()};
}

VillagePlaceCandidatePointCalculator::Points VillagePlaceCandidatePointCalculator::Calculate_SideWalkCenter(
    const RoadTileMap& roads) {
    struct Side {
        int Connection;
        Vector2Int Middle;
    };
    // Each direction bit goes with the middle of that side, in metres from the tile's origin. A
    // tile at (24, 36) without connection 4 adds (36, 42). Two unconnected neighbours both add the
    // middle of their common side, so this list can hold duplicates.
    constexpr Side sides[] = {{8, {6, 12}}, {4, {12, 6}}, {2, {6, 0}}, {1, {0, 6}}};
    Points points;
    for (const RoadTileModel& road : roads) {
        for (const auto& [connection, middle] : sides) {
            if (road.Connection().CheckDirection(connection)) continue;
            const Vector2Int place = road.PositionAsMeter() + middle;
            points.emplace_back(place.x, place.y);
        }
    }
    return points;
}

CMeter2 VillagePlaceCandidatePointCalculator::Calculate_SegmentCornerPointType(const SegmentRecord& segment,
                                                                               SegmentCornerPointType type) {
    // As the building was before it was turned.
    const UMeter2 half = RotationCW4Utils::Transpose(segment.Size(), segment.RotationCW).Half();
    // The offset is built for the unturned building and then turned with it. Unturned, 24 by 36
    // metres around (100, 100), it has its Top at (100, 118) and its TopRight at (112, 118).
    const float right = type == SegmentCornerPointType::TopRight ? half.ToUnit2F().x : 0;
    const XZ offset = RotationCW4Utils::Rotate(segment.RotationCW, XZ(right, half.ToUnit2F().y));
    const Vector2Int center = segment.LocalCenter().Untype();
    return {center.x + static_cast<int>(offset.X), center.y + static_cast<int>(offset.Z)};
}

}
