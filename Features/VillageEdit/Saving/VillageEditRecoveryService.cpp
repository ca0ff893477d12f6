/*
 * Puts the scene back to the village's records after an edit that is not saved. Tiles are cleared
 * and built anew as a whole, while buildings are shown, destroyed or respawned one by one. Whether
 * the records have a building decides what happens to it: those they have come back, and those
 * from the storage are left out or removed.
 */
#include "Features/VillageEdit/Saving/VillageEditRecoveryService.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Features/VillageEdit/Editing/ISegmentRenderSystem.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Buildings/SegmentDestroySystem.h"
#include "World/Buildings/SegmentRespawnService.h"
#include "World/Land/RoadEntityFactory.h"
#include "World/Land/SiteTileFactory.h"

namespace Nimb::Game {

bool VillageEditRecoveryService::HasStood(SegmentGuid guid) const { return _village.SegmentRecordSet.Has(guid); }

void VillageEditRecoveryService::RecoveryRoad() {
    const FCell2 cell = _coords.ToFloating(_village.CellCoord());
    // Clearing comes before building, as it works on the whole cell and would take the recorded
    // roads away again.
    _roads.DestroyAll(cell);
    _roads.Create(cell, _village.RoadTileMap.RoadTileModels());
}

void VillageEditRecoveryService::RecoverySiteTile() {
    const FCell2 cell = _coords.ToFloating(_village.CellCoord());
    _siteTiles.DestroyAll(cell);
    _siteTiles.Create(cell, _village.SiteTileMap.SiteTileModels());
}

void VillageEditRecoveryService::RecoveryArchivedAttraction(std::span<const SegmentGuid> archived) {
    for (const SegmentGuid guid : archived) {
        // The list may also hold buildings that came out of the storage and went back in. They had
        // no place in the village, so they stay hidden.
        if (HasStood(guid)) _renderSystem.UnsetHide(guid);
    }
}

void VillageEditRecoveryService::RecoveryDeletedArchivedAttraction(const VillageEditResultStore::Attractions& deleted) {
    // Deleting changes only the amount on display, while the wallet still has the true one. This
    // happens even if the list is empty.
    _display.SetBlockPiece(_wallet.BlockPiece);
    for (const auto& attraction : deleted) {
        const SegmentGuid guid = attraction->SegmentRecord->Guid;
        if (HasStood(guid)) _renderSystem.UnsetHide(guid);
    }
}

void VillageEditRecoveryService::RecoveryPlaceArchivedAttraction(const VillageEditResultStore::Attractions& placed) {
    for (const auto& attraction : placed) {
        const SegmentGuid guid = attraction->SegmentRecord->Guid;
        // The reverse test of the others: a building that stood before, was stored and placed
        // again must survive this, and gets its old place from RecoverySegments.
        if (!HasStood(guid)) _segmentDestroyer.DestroySegment(guid);
    }
}

void VillageEditRecoveryService::RecoverySegments(const Dictionary<SegmentGuid, ScenePlacement>& touched) {
    for (const auto& [guid, placement] : touched) {
        const auto segment = _village.SegmentRecordSet.TryGet(guid);
        // Came out of the storage in this edit, so there is no recorded place to go back to.
        if (!segment) continue;
        // The noted placement is not used: the record still holds the old place, as the edit only
        // moved what is in the scene.
        _segments.RespawnSegment(_village.CellCoord(), segment, _village.PipoMannequinRecordSet.TryGetValue(guid));
    }
}

}
