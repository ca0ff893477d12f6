/*
 * Keeps the drawn buildings in step with the village records by listening to transactions. Some
 * subscriptions go by transaction type and pick the segment out of a command inside, others go by
 * command or by commit result. Changed segments pass through Respawn, while archived or deleted
 * ones are destroyed.
 */
#include "Game/Rules/Commits/SegmentSpawnDaemon.h"

#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

SegmentSpawnDaemon::SegmentSpawnDaemon(TransactionNotifier& notifier, const VillageRecord& village,
                                       ISegmentObjects& objects)
    : _village(village), _objects(objects) {
    SubscribeBuildings(notifier);
    SubscribePipos(notifier);
}

void SegmentSpawnDaemon::SubscribeBuildings(TransactionNotifier& notifier) {
    using enum TransactionType;
    for (const TransactionType type :
         {ActivateBuilding, StartRenovateBuilding, StartWorkPlayerLevelUp, FinishWorkPlayerLevelUp}) {
        _subscriptions += notifier.Subscribe(type, [this](const Transaction& transaction) {
            // The command is used without a check, so each of the four types above must carry an
            // UpdateSegmentStateCommand.
            Respawn(transaction.First<UpdateSegmentStateCommand>()->SegmentGuid);
        });
    }
    for (const TransactionType type :
         {ActivateAttractionBuilding, CustomizeStructure, BuildTutorialStepSave, BuildTutorialStepClear}) {
        _subscriptions += notifier.Subscribe(type, [this](const Transaction& transaction) {
            // Here the command is optional, and a transaction without it leaves the drawn building
            // as it is.
            if (const auto change = transaction.TryGet<UpdateSegmentStructureCommand>()) Respawn(change->SegmentGuid);
        });
    }
    _subscriptions += notifier.Subscribe(VillageEditDone, [this](const Transaction& transaction) {
        if (const auto archived = transaction.TryGet<ArchiveAttractionCommand>()) {
            // One edit can hold both commands. They are handled independently, and a guid named by
            // both does no harm, as destroying a missing object does nothing.
            for (const auto& attraction : archived->ArchivedAttractionInfos) _objects.Destroy(attraction.SegmentGuid);
        }
        // Some of them stood in the village until they were stored in the same edit.
        if (const auto deleted = transaction.TryGet<DeleteArchivedAttractionCommand>()) {
            for (const SegmentGuid guid : deleted->DeletedSegments) _objects.Destroy(guid);
        }
    });
}

void SegmentSpawnDaemon::SubscribePipos(TransactionNotifier& notifier) {
    // Generic, so that one lambda serves the three command types below. Each needs only a
    // SegmentGuid.
    const auto respawn = [this](const auto& command) { Respawn(command.SegmentGuid); };
    _subscriptions += notifier.Subscribe<UpdateAttractionMannequinsCommand>(respawn);
    _subscriptions += notifier.Subscribe<PlacePipoInShopCommand>(respawn);
    _subscriptions += notifier.Subscribe<RemovePipoFromShopCommand>(respawn);
    // The segments to redraw are listed in the commit result, so this subscription takes the
    // result instead of the command.
    _subscriptions += notifier.SubscribeResult<RemovePiposFromMannequinCommand, RemovePiposFromMannequinCommitResult>(
        [this](const RemovePiposFromMannequinCommitResult* result) {
            for (const SegmentGuid guid : result->ChangedSegments) Respawn(guid);
        });
}

void SegmentSpawnDaemon::Respawn(SegmentGuid guid) {
    // Both records are looked up at the time of the call, so they must already hold the outcome of
    // the transaction when a handler runs.
    _objects.Respawn(_village.CellCoord(), _village.SegmentRecordSet[guid], _village.PipoMannequinRecordSet[guid]);
}

}
