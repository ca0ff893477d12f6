/*
 * Asks the shop's service for the subscriptions one hour after the next purchase runs out, and
 * commits the answer. The timer is set when the object is built and again after either command
 * that updates memberships. If a refresh itself brings such a command, the next end is scheduled
 * in the same way.
 */
#include "Features/Shop/Offers/MembershipUpdater.h"

#include <optional>

#include "Base/Time/ClockUtils.h"
#include "Model/Records/Shops/MembershipRecord.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CashShopApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

MembershipUpdater::MembershipUpdater(Network::ICashShopApi& cashShopApi, Transactor& transactor, IScheduler& scheduler,
                                     const MembershipRecord& memberships, const IClock& clock)
    : _cashShopApi(cashShopApi),
      _transactor(transactor),
      _scheduler(scheduler),
      _memberships(memberships),
      _clock(clock) {
    const auto schedule = [this] { ScheduleRefreshIfNecessary(); };
    _subscriptions += transactor.Notifier.Subscribe<UpdateMembershipInfoCommand>(schedule);
    _subscriptions += transactor.Notifier.Subscribe<UpdateMembershipPurchaseInfoCommand>(schedule);
    // Purchases may be in the record already, and no command would announce those.
    ScheduleRefreshIfNecessary();
}

void MembershipUpdater::ScheduleRefreshIfNecessary() {
    // Comes first, so that the old timer is gone even when the method returns early below.
    _refresh.Cancel();
    const UtcTime now = ClockUtils::Now(_clock);
    std::optional<UtcTime> earliest;
    for (const auto& [key, info] : _memberships.PurchaseInfos()) {
        const UtcTime end = info.PurchaseExpireTime;
        // Ends that have passed are skipped. With ends yesterday, in 3 days and in 10 days, the
        // one in 3 days is taken.
        if (end > now && (!earliest || end < *earliest)) earliest = end;
    }
    if (!earliest) return;
    // An end at 10:00 sets the call for 11:00.
    _refresh.Set(_scheduler, earliest->AddHours(1), [this] { _request.Run([this] { return RefreshAsync(); }); });
}

Task<> MembershipUpdater::RefreshAsync() {
    co_await CommitAsync(_transactor, _cashShopApi.GetGameSubscriptionInfoIndirectAsync());
}

void MembershipUpdater::Dispose() {
    // The timer and the subscriptions call back into this object, so both have to stop here.
    _refresh.Cancel();
    _subscriptions.Dispose();
}

}
