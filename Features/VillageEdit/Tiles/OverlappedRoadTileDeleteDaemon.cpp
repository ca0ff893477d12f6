/*
 * Clears roads and water from under a building once it has been put down. The end of a segment
 * edit calls ForceUpdate with the building's bounds, which turns them into chunks counted from the
 * village's smallest one and paints these with 0. IsOverlapped reads the same maps and changes
 * nothing.
 */
#include "Features/VillageEdit/Tiles/OverlappedRoadTileDeleteDaemon.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Features/VillageEdit/Tiles/TilePainter.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

OverlappedRoadTileDeleteDaemon::OverlappedRoadTileDeleteDaemon(VillageEditModeEventBus& events,
                                                               const RoadTileEditMap& roads,
                                                               const SiteTileEditMap& siteTiles, TilePainter& painter,
                                                               const VillageRecord& village,
                                                               const ICoordTranslator& coords)
    : _roads(roads),
      _siteTiles(siteTiles),
      _painter(painter),
      _cellMin(coords.ToFloating(village.ChunkMin())),
      _putDown(events.OnEndEditSegment.Subscribe(
          [this](VillageEditModeEventBus::Segment segment) { ForceUpdate(segment->AABB()); })) {}

bool OverlappedRoadTileDeleteDaemon::IsOverlapped(const FChunk2& chunk) const {
    const CChunk2 place(chunk - _cellMin);
    return _roads.ContainsTile(place) || _siteTiles.NeedBridge(place);
}

void OverlappedRoadTileDeleteDaemon::ForceUpdate(const FChunkRect& aabb) {
    std::vector<CChunk2> chunks, bridged;
    for (const FChunk2& chunk : aabb) {
        const CChunk2 place(chunk - _cellMin);
        chunks.push_back(place);
        // No building can stand on water.
        if (_siteTiles.NeedBridge(place)) bridged.push_back(place);
    }
    // Just the chunks that need a bridge lose their ground tile, while roads go from the whole
    // area. For a building of 2 by 2 with one chunk on water, the ground list has 1 chunk and the
    // road list 4.
    _painter.PaintGround(0, bridged, AddToHistory::Yes);
    _painter.PaintRoads(0, chunks, AddToHistory::Yes);
}

}
