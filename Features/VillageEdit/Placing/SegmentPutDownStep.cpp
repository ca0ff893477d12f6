/*
 * Sets the segment's placement, makes the tiles give way and stores the resulting tile maps, all
 * between the start and the end of one history group.
 */
#include "Features/VillageEdit/Placing/SegmentPutDownStep.h"

#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Saving/ResultStores.h"
#include "Features/VillageEdit/Tiles/OverlappedRoadTileDeleteDaemon.h"
#include "Features/VillageEdit/Tiles/RoadTileEditMap.h"

namespace Nimb::Game {

void SegmentPutDownStep::PutDown(SegmentProxy& segment, const ScenePlacement& placement, FunctionRef<void()> then) {
    _editHistory.StartGroupCommand();
    segment.SetPlacement(placement);
    then();
    _tileDeleter.ForceUpdate(segment.AABB());
    // Extracted only after the forced update, so that the stored maps no longer hold the removed
    // tiles.
    _tileResults.RoadTileMap = _roads.ExtractRoadTiles();
    _tileResults.SiteTileMap = _siteTiles.ExtractSiteTiles();
    _editHistory.EndGroupCommand();
}

}
