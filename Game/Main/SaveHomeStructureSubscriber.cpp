/*
 * Drops the cached picture of the player's own cell when a command touches the landmark. One
 * handler serves three kinds of command, and the subscriptions last until disposal.
 */
#include "Game/Main/SaveHomeStructureSubscriber.h"

#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/World/CellSimpleRepo.h"

namespace Nimb::Game {

SaveHomeStructureSubscriber::SaveHomeStructureSubscriber(TransactionNotifier& notifier, const VillageRecord& village,
                                                         Network::ICellSimpleRepo& cellSimpleRepo) {
    const auto refresh = [&village, &cellSimpleRepo](const SegmentCommand& command) {
        // Looked up at each command, so a newly chosen landmark counts at once, provided the
        // record is updated before the notice. Without a landmark nothing is dropped.
        const auto landmark = village.SegmentRecordSet.Signature();
        if (landmark && command.SegmentGuid == landmark->Guid) cellSimpleRepo.Invalidate(village.CellCoord());
    };
    _subscriptions += notifier.Subscribe<UpdateSegmentStructureCommand>(refresh);
    _subscriptions += notifier.Subscribe<UpdateSegmentLevelCommand>(refresh);
    _subscriptions += notifier.Subscribe<UpdateSignatureSegmentCommand>(refresh);
}

}
