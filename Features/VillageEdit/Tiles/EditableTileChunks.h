#pragma once

#include <unordered_set>
#include <vector>

#include "Base/Geometry/Rect.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// Where the player can paint: on his own land, and with most tiles only beside the buildings.
class EditableTileChunks : public Object {
public:
    EditableTileChunks(const SegmentOccupancyModel& segmentOccupancyModel, const VillageRecord& village,
                       const Base::VillageLayout& layout, const ICoordTranslator& coords);

    // After buildings have moved.
    void UpdateOccupiedRects();

    bool IsEditable(const CChunk2& chunk) const { return _editableTileChunks.contains(chunk); }
    bool IsVacant(const CChunk2& chunk) const;
    const std::unordered_set<CChunk2>& AllEditable() const { return _editableTileChunks; }

private:
    const SegmentOccupancyModel& _segmentOccupancyModel;
    FChunk2 _cellMin;
    std::unordered_set<CChunk2> _editableTileChunks;
    std::vector<CChunkRect> _occupiedTileRects;
};

}
