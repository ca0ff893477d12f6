/*
 * Waits for the command that changes mannequins and then passes the change on in two ways. First
 * the event tells its listeners which cell is affected, then the finished buildings that have
 * mannequins are respawned one by one. The village record supplies the cell, the segments and the
 * sets of mannequins, and nothing is stored here between two commands.
 */
#include "World/StreetLife/Placed/PlacedPipoUpdateDaemon.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/Buildings/SegmentRespawnService.h"
#include "World/StreetLife/Placed/PlacedPipoRepo.h"

namespace Nimb::Game {

PlacedPipoUpdateDaemon::PlacedPipoUpdateDaemon(TransactionNotifier& notifier, const PlacedPipoEventBus& events,
                                               const BuildingTable& buildingTable,
                                               SegmentRespawnService& respawnService, const VillageRecord& village,
                                               const ICoordTranslator& coords)
    : _events(events),
      _buildingTable(buildingTable),
      _respawnService(respawnService),
      _village(village),
      _coords(coords) {
    _subscriptions +=
        notifier.Subscribe<UpdateAttractionMannequinsCommand>([this] { HandleUpdateAttractionMannequins(); });
}

void PlacedPipoUpdateDaemon::HandleUpdateAttractionMannequins() {
    const GCell2& cell = _village.CellCoord();
    _events.OnMannequinUpdate(_coords.ToFloating(cell));
    for (const auto& segment : _village.SegmentRecordSet) {
        // The table knows nothing of buildings that were never finished.
        if (segment->Level == Level::Zero) continue;
        // Buildings whose table entry lists no mannequins look the same after the change, so they
        // are left standing. The level has to be tested first, because this line already reads the
        // table.
        if (_buildingTable[segment->BuildingLevelKey()].BuildingMannequin.empty()) continue;
        _respawnService.RespawnSegment(cell, segment, _village.PipoMannequinRecordSet.TryGetValue(segment->Guid));
    }
}

}
