/*
 * Clears the paid flag of the pass record when the season's end date comes, and announces that the
 * paid pass has ended. Schedule arms the timer at construction, after a purchase and on updates
 * that find the flag set. An update that finds the flag already cleared announces the end at once.
 * The trigger behaviour passes the announcement on to its actions while it is enabled.
 */
#include "Features/LiveOps/Season/Pass/DeactivatePaidVeskPassDaemon.h"

#include "Base/Types/TimeParsing.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Season/Pass/VeskPassSeason.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<DeactivatePaidVeskPassTriggerBehaviour> registeredDeactivatePaidVeskPassTriggerBehaviour;
}

DeactivatePaidVeskPassDaemon::DeactivatePaidVeskPassDaemon(IScheduler& scheduler, const VeskPassSeason& season,
                                                           VeskPassRecord& record, TransactionNotifier& notifier,
                                                           GameEventBus& events)
    : _scheduler(scheduler), _season(season), _record(record), _events(events) {
    _subscriptions += notifier.Subscribe<UpdateVeskPassInfoCommand>([this] { HandleOnUpdatePass(); });
    _subscriptions += notifier.Subscribe(TransactionType::BuyVeskPassByCash, [this](const auto&) { Schedule(); });
    // A pass paid for earlier is already flagged here, and its end must be scheduled without
    // waiting for a transaction.
    if (_record.IsActivatedPaidVeskPass) Schedule();
}

void DeactivatePaidVeskPassDaemon::HandleOnUpdatePass() {
    if (_record.IsActivatedPaidVeskPass) return Schedule();
    // A player without a scheduled end, such as one who never paid, gets no announcement.
    if (!_isPending) return;
    // Otherwise the timer would announce the same end a second time.
    _end.Cancel();
    TellDeactivated();
}

void DeactivatePaidVeskPassDaemon::Schedule() {
    const VeskPassPeriodInfo* period = _season.Period();
    if (!period) return;
    _isPending = true;
    _end.Set(_scheduler, ToUtcTime(period->EndDate), [this] {
        _record.IsActivatedPaidVeskPass = false;
        TellDeactivated();
    });
}

void DeactivatePaidVeskPassDaemon::TellDeactivated() {
    // Lowered before the listeners run, so that an update they cause does not announce the end
    // again.
    _isPending = false;
    OnDeactivated();
    _events.OnPaidPassExpired();
}

void DeactivatePaidVeskPassTriggerBehaviour::OnEnable() {
    if (_daemon) _deactivated = _daemon->OnDeactivated.Subscribe([this] { Invoke(); });
}

void DeactivatePaidVeskPassTriggerBehaviour::Describe(ComponentRecord<DeactivatePaidVeskPassTriggerBehaviour>& record) {
    using Self = DeactivatePaidVeskPassTriggerBehaviour;
    record.Extends<TriggerBehaviourBase>();
    record.Injects<&Self::_daemon>();
}

}
