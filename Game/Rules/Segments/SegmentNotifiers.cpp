/*
 * Turns transactions into events about buildings. One notifier hears of finished village edits and
 * passes on the moved records as a single list; the other hears of three transaction types and
 * passes on the one record concerned. Transactions carry guids or new records, and both notifiers
 * look the record up in the shared set when the transaction is told, so it has to be there by
 * then.
 */
#include "Game/Rules/Segments/SegmentNotifiers.h"

#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Wire/Segments.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

// The handler uses the events through this. The subscription is declared after them, so it is made
// last and destroyed first.
SegmentPlacementChangeNotifier::SegmentPlacementChangeNotifier(TransactionNotifier& notifier,
                                                               const SegmentRecordSet& segments)
    : _segments(segments),
      _edits(notifier.Subscribe(TransactionType::VillageEditDone,
                                [this](const Transaction& transaction) { Notify(transaction); })) {}

void SegmentPlacementChangeNotifier::Notify(const Transaction& transaction) {
    const auto command = transaction.First<UpdateSegmentPlacementCommand>();
    SegmentList moved;
    for (const SegmentGuid guid : std::views::keys(command->ChangedPlacements)) {
        // A guid without a record throws before the first callback runs, so listeners never get a
        // partial list.
        auto segment = _segments.TryGet(guid);
        if (!segment) throw KeyNotFoundException(guid.ToString());
        moved.push_back(std::move(segment));
    }
    _anywhere.Invoke(moved);
    // Looked up with find, as operator[] would add an empty event for a village that nobody
    // listens to.
    const auto village = _villages.find(command->VillageGuid);
    if (village != _villages.end()) village->second.Invoke(moved);
}

SegmentRunningStateChangeNotifier::SegmentRunningStateChangeNotifier(TransactionNotifier& notifier,
                                                                     const SegmentRecordSet& segments)
    : _segments(segments) {
    // The handler copies findGuid, because this lambda and its parameter are gone when a
    // transaction arrives.
    const auto subscribe = [&](TransactionType type, auto findGuid) {
        _subscriptions += notifier.Subscribe(type, [this, findGuid](const Transaction& transaction) {
            OnRunningStateChanged(_segments[findGuid(transaction)]);
        });
    };
    subscribe(TransactionType::ConstructBuilding,
              [](const Transaction& transaction) { return GetGuid(*transaction.First<AddSegmentCommand>()->Segment); });
    subscribe(TransactionType::ActivateBuilding, [](const Transaction& transaction) {
        return transaction.First<UpdateSegmentStateCommand>()->SegmentGuid;
    });
    subscribe(TransactionType::LevelUpBuilding, [](const Transaction& transaction) {
        return transaction.First<UpdateSegmentLevelCommand>()->SegmentGuid;
    });
}

}
