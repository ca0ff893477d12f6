/*
 * Gathers which kinds of play conditions a transaction or a new game date may have changed, and
 * raises OnNeedRecalculate with them. Both sources go through Notify, which stays silent when no
 * kind is marked.
 */
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"

#include "Framework/System/Signals/GlobalEventBus.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {

void Mark(PlayConditionTypeKind kind, PlayConditionKinds& changed) {
    switch (kind) {
        case PlayConditionTypeKind::Account: changed.Account = true; break;
        case PlayConditionTypeKind::Collecting: changed.Collecting = true; break;
        case PlayConditionTypeKind::EventCollecting: changed.EventCollecting = true; break;
        case PlayConditionTypeKind::Achievement: changed.AchievementCollecting = true; break;
    }
}

}

PlayConditionCommitSubscriber::PlayConditionCommitSubscriber(TransactionNotifier& notifier,
                                                             Framework::GlobalEventBus& globalEventBus) {
    _subscriptions += notifier.Subscribe([this](const Transaction& transaction) { HandleTransaction(transaction); });
    // A new date leaves Collecting unmarked; the other three kinds are reported together.
    _subscriptions += globalEventBus.OnGameDatePassed.Subscribe(
        [this](GameDate) { Notify({.Account = true, .EventCollecting = true, .AchievementCollecting = true}); });
}

void PlayConditionCommitSubscriber::Notify(const PlayConditionKinds& changed) {
    if (changed.Any()) OnNeedRecalculate.Invoke(changed);
}

void PlayConditionCommitSubscriber::HandleTransaction(const Transaction& transaction) {
    // The marks of all commands are merged, so a transaction with ten marked commands still raises
    // one event.
    PlayConditionKinds changed;
    for (const auto& command : transaction) {
        // Commands that do not implement this interface give null and are skipped.
        const auto* mark = dynamic_cast<const ICommandPlayConditionDirty*>(command.get());
        if (mark) Mark(mark->TypeKind, changed);
    }
    Notify(changed);
}

}
