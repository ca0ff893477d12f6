/*
 * Keeps the record of time currencies up to date by scheduling a wake-up for the moment the next
 * unit is due. The constructor brings each currency up to date and schedules it. A wake-up ends in
 * Recharge, which writes the new amount, schedules the next wake-up and then tells listeners. An
 * UpdateTimeCurrencyCommand moves the wake-up too, and a new game date resets the purchase counts.
 */
#include "Game/Rules/Time/TimeCurrencyUpdateDaemon.h"

#include "Base/Records/ItemCurrencies.h"
#include "Base/Types/Value.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

using Framework::TimeCurrencyState;

TimeCurrencyUpdateDaemon::TimeCurrencyUpdateDaemon(TimeCurrencyRecord& currencies, TransactionNotifier& notifier,
                                                   DisplayRecordValue& display,
                                                   const Framework::ITimeCurrencyStateCalculator& calculator,
                                                   IScheduler& scheduler, Framework::GlobalEventBus& globalEventBus)
    : _currencies(currencies), _display(display), _calculator(calculator), _scheduler(scheduler) {
    // Units that came back before the daemon existed are written here, without raising
    // OnRecharged.
    for (const TimeCurrencyType type : TimeCurrencyTypeUtils::All) TrySchedule(Update(type));
    // Uses Summary and not Update, so the record is not written from within the notification.
    _subscriptions += notifier.Subscribe<UpdateTimeCurrencyCommand>(
        [this](const UpdateTimeCurrencyCommand& command) { TrySchedule(_calculator.Summary(command.Type)); });
    _subscriptions += globalEventBus.OnGameDatePassed.Subscribe([this](GameDate) { ResetPurchaseCounts(); });
}

TimeCurrencyState TimeCurrencyUpdateDaemon::Update(TimeCurrencyType type) {
    const TimeCurrencyState state = _calculator.Summary(type);
    _currencies.Set(type, state.CurrentAmount, state.LastUpdateTime);
    return state;
}

void TimeCurrencyUpdateDaemon::TrySchedule(const TimeCurrencyState& state) {
    // The old token goes first, even if no new one follows. Otherwise a currency that has become
    // full would still be woken, or one type would have two wake-ups.
    const auto scheduled = _scheduledItemTokens.extract(state.TimeCurrencyType);
    if (scheduled) _scheduler.TryCancel(scheduled.mapped());
    if (state.IsFull || !state.NextRechargeTime) return;
    // Captures a copy of the type, as the state may be gone when the wake-up runs.
    _scheduledItemTokens[state.TimeCurrencyType] = SchedulerUtils::Register(
        _scheduler, *state.NextRechargeTime, [this, type = state.TimeCurrencyType] { Recharge(type); });
}

void TimeCurrencyUpdateDaemon::Recharge(TimeCurrencyType type) {
    // Thrown before anything is written, as the display below is updated for this one type only.
    if (type != TimeCurrencyType::MultiPlayToken) ThrowOutOfRange("type", static_cast<int>(type));
    // Before anybody hears of it: they may fail, or spend it at once.
    TrySchedule(Update(type));
    OnRecharged(type);
    // Read from the record again after the listeners have run, so it shows what is left if one of
    // them spent some.
    _display.SetMultiPlayToken(_currencies.MultiPlayToken());
}

void TimeCurrencyUpdateDaemon::ResetPurchaseCounts() {
    for (const TimeCurrencyType type : TimeCurrencyTypeUtils::All) _currencies.SetPurchaseCount(type, 0, 0);
}

void TimeCurrencyUpdateDaemon::Dispose() {
    // The wake-ups and the subscriptions capture this, so both must end before the daemon is
    // destroyed.
    _scheduler.CancelAll();
    _subscriptions.Dispose();
}

}
