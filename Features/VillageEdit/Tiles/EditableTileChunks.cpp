/*
 * Answers which chunks of the village the player may paint and which of those are free of
 * buildings. The owned chunks are read once in the constructor. The building rectangles are a
 * snapshot that UpdateOccupiedRects takes anew.
 */
#include "Features/VillageEdit/Tiles/EditableTileChunks.h"

#include <algorithm>

#include "Base/Geometry/CoordTranslator.h"
#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

EditableTileChunks::EditableTileChunks(const SegmentOccupancyModel& segmentOccupancyModel, const VillageRecord& village,
                                       const Base::VillageLayout& layout, const ICoordTranslator& coords)
    : _segmentOccupancyModel(segmentOccupancyModel),
      _cellMin(coords.ToFloating(village.ChunkMin())),
      _editableTileChunks(village.SiteCleanRecordSet.GetOwnedChunks(layout)) {
    UpdateOccupiedRects();
}

void EditableTileChunks::UpdateOccupiedRects() {
    _occupiedTileRects.clear();
    for (const FChunkRect& rect : _segmentOccupancyModel.AllOwnedRects()) {
        // A village starting at 40 turns a rectangle at 43 into one at 3, with its size unchanged.
        _occupiedTileRects.emplace_back(CChunk2(rect.Min - _cellMin), rect.Size);
    }
}

bool EditableTileChunks::IsVacant(const CChunk2& chunk) const {
    return IsEditable(chunk) &&
           std::ranges::none_of(_occupiedTileRects, [&](const CChunkRect& rect) { return rect.Contains(chunk); });
}

}
