#pragma once

#include "Base/Geometry/Rect.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Object.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

class TilePainter;

// Takes away the tiles that a building comes to stand on, as a part of the same step of the history.
class OverlappedRoadTileDeleteDaemon : public Object {
public:
    OverlappedRoadTileDeleteDaemon(VillageEditModeEventBus& events, const RoadTileEditMap& roads,
                                   const SiteTileEditMap& siteTiles, TilePainter& painter, const VillageRecord& village,
                                   const ICoordTranslator& coords);

    // Whether a building there would cost the player a road or water.
    bool IsOverlapped(const FChunk2& chunk) const;
    // For buildings that were not taken from the village.
    void ForceUpdate(const FChunkRect& aabb);

private:
    const RoadTileEditMap& _roads;
    const SiteTileEditMap& _siteTiles;
    TilePainter& _painter;
    const FChunk2 _cellMin;
    Subscription _putDown;
};

}
