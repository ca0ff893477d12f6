/*
 * Asks for the daily rewards of the monthly deals at three occasions: on construction, after each
 * update of the purchase info, and once a day by a timer that sets itself again. All three end in
 * TryToReceiveDailyRewards(), which hands the tab's keys to the PeriodicRewardService. That
 * service decides what is due, so asking too often is harmless.
 */
#include "Features/Shop/CashShop/Purchases/MerchandisePeriodicDailyRewardDaemon.h"

#include <algorithm>

#include "Base/Time/Calendar.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Engine/Core/Random.h"
#include "Features/Shop/CashShop/Purchases/PeriodicRewardService.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

MerchandisePeriodicDailyRewardDaemon::MerchandisePeriodicDailyRewardDaemon(IScheduler& scheduler,
                                                                           const Calendar& calendar,
                                                                           const CashShopScriptRecord& script,
                                                                           PeriodicRewardService& rewards,
                                                                           TransactionNotifier& notifier)
    : _scheduler(scheduler), _calendar(calendar), _script(script), _rewards(rewards) {
    // An update may come while a request is still running. The service skips keys that are
    // pending, so this does not ask twice.
    _purchases = notifier.Subscribe<UpdateCashShopPurchaseInfoCommand>([this] { TryToReceiveDailyRewards(); });
    // Rewards may be due already, and neither the subscription nor the timer would ask for them
    // now.
    TryToReceiveDailyRewards();
    ScheduleNextDay();
}

void MerchandisePeriodicDailyRewardDaemon::TryToReceiveDailyRewards() {
    const auto& tabs = *_script.CashShopTabInfoTable;
    const auto tab = std::ranges::find(tabs, CashShopTabKey::MonthlyDeals, &CashShopTabInfo::Key);
    // Without a MonthlyDeals tab nothing is asked, yet the timer goes on. The service takes the
    // keys by value, so its task does not depend on the table's list.
    if (tab != tabs.end()) _rewards.RequestPeriodicRewardsAsync(tab->MerchandisePeriodic);
}

void MerchandisePeriodicDailyRewardDaemon::ScheduleNextDay() {
    _nextDay.Set(_scheduler, GetRandomizedBeginTimeOfTomorrow(), [this] {
        TryToReceiveDailyRewards();
        // The timer covers one day only, so each call has to set the next. Without this line the
        // rewards would stop after the first midnight.
        ScheduleNextDay();
    });
}

// Otherwise all players would ask in the same moment.
UtcTime MerchandisePeriodicDailyRewardDaemon::GetRandomizedBeginTimeOfTomorrow() const {
    constexpr int tenMinutes = 600'000;
    // The values are in milliseconds. If the random part is 90'000, the call comes a minute and a
    // half after the day begins.
    return UtcTime(_calendar.GetBeginTimeOfTomorrow().GetValue() + Random::Range(0, tenMinutes));
}

void MerchandisePeriodicDailyRewardDaemon::Dispose() {
    // Both callbacks capture this, so the timer and the subscription have to end before the object
    // does.
    _nextDay.Cancel();
    _purchases.Dispose();
}

}
