#pragma once

#include <unordered_map>
#include <unordered_set>

#include "Base/Time/Scheduler.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

// Keeps the MerchandiseAvailabilityRepo true: when the player buys, when he has done what an offer waits for, and when
// an offer begins or ends or can be bought again.
class MerchandiseAvailabilityDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    MerchandiseAvailabilityDaemon(MerchandiseAvailabilityRepo& repo, IScheduler& scheduler,
                                  IPlayConditionRecalculateNotifier& conditionNotifier,
                                  const IAccountConditionChecker& conditions,
                                  MerchandiseActivateService& activateService, Transactor& transactor,
                                  const CashShopScriptRecord& script, const MerchandiseConditionChecker& checker,
                                  const MembershipRecord& memberships, const IClock& clock,
                                  const MerchandiseLiteMembershipTable& liteMemberships);
    void Dispose() override;

private:
    template <class Key>
    using Calls = std::unordered_map<Key, TimedCall>;

    void SubscribeToPurchases(TransactionNotifier& notifier);
    void SubscribeToMemberships(TransactionNotifier& notifier);
    void SubscribeToBlocks(TransactionNotifier& notifier);
    void SubscribeToRepo();
    void UpdateGroupsOf(std::span<const MerchandiseKey> packages, bool hasPurchased);
    void UpdateMemberships();
    void HandleConditionsChanged();

    template <class Key>
    void Schedule(Calls<Key>& calls, Key key, std::optional<UtcTime> time, std::function<void()> action);
    void ScheduleGroup(MerchandiseGroupKey groupKey);
    void ScheduleMembership(MerchandiseMembershipKey membershipKey);
    void ResetCounts(MerchandiseGroupKey groupKey);

    MerchandiseAvailabilityRepo& _repo;
    IScheduler& _scheduler;
    const IAccountConditionChecker& _conditions;
    MerchandiseActivateService& _activateService;
    Transactor& _transactor;
    const CashShopScriptRecord& _script;
    const MerchandiseConditionChecker& _checker;
    const MembershipRecord& _memberships;
    const IClock& _clock;
    const MerchandiseLiteMembershipTable& _liteMembershipTable;
    Subscriptions _subscriptions;
    // Offers that the server is asked for. It is not asked again before it has answered something about them.
    std::unordered_set<MerchandiseGroupKey> _askedFor;
    // When the next change is due, for each.
    Calls<MerchandiseGroupKey> _groupCalls, _resetCalls;
    Calls<MerchandiseKey> _periodicCalls;
    Calls<MerchandiseMembershipKey> _membershipCalls;
    Calls<MerchandiseLiteMembershipKey> _liteMembershipCalls;
};

}
