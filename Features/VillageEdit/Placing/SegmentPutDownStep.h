#pragma once

#include "Engine/Core/FunctionRef.h"
#include "Engine/Core/Object.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// Gives a building from the player's hand its place. Tiles make way for it, and all of that is one step of the history.
class SegmentPutDownStep : public Object {
public:
    SegmentPutDownStep(EditHistory& editHistory, OverlappedRoadTileDeleteDaemon& tileDeleter,
                       const RoadTileEditMap& roads, const SiteTileEditMap& siteTiles, TileEditResultStore& tileResults)
        : _editHistory(editHistory),
          _tileDeleter(tileDeleter),
          _roads(roads),
          _siteTiles(siteTiles),
          _tileResults(tileResults) {}

    // What the caller adds to the history once the building has its place belongs to the step.
    void PutDown(SegmentProxy& segment, const ScenePlacement& placement, FunctionRef<void()> then);

private:
    EditHistory& _editHistory;
    OverlappedRoadTileDeleteDaemon& _tileDeleter;
    const RoadTileEditMap& _roads;
    const SiteTileEditMap& _siteTiles;
    TileEditResultStore& _tileResults;
};

}
