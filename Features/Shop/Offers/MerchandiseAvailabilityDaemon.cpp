/*
 * Turns commands, changed play conditions and due times into checks of the repo, and the repo's
 * answers into the next due times. A listener has the repo check some keys anew; the repo stores
 * the result and fires an event; the handlers set up in SubscribeToRepo read that result back and
 * set or cancel the timed call for the key. A call that fires asks the repo again, and so on until
 * an answer carries no time. The handlers have to be in place before the first full check, or no
 * call would be set for what it finds.
 */
#include "Features/Shop/Offers/MerchandiseAvailabilityDaemon.h"

#include <algorithm>

#include "Base/Collections/Lists.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Features/Shop/Offers/MerchandiseActivateService.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Features/Shop/Offers/MerchandiseConditionChecker.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/Transactor.h"

namespace Nimb::Game {

MerchandiseAvailabilityDaemon::MerchandiseAvailabilityDaemon(
    MerchandiseAvailabilityRepo& repo, IScheduler& scheduler, IPlayConditionRecalculateNotifier& conditionNotifier,
    const IAccountConditionChecker& conditions, MerchandiseActivateService& activateService, Transactor& transactor,
    const CashShopScriptRecord& script, const MerchandiseConditionChecker& checker, const MembershipRecord& memberships,
    const IClock& clock, const MerchandiseLiteMembershipTable& liteMemberships)
    : _repo(repo),
      _scheduler(scheduler),
      _conditions(conditions),
      _activateService(activateService),
      _transactor(transactor),
      _script(script),
      _checker(checker),
      _memberships(memberships),
      _clock(clock),
      _liteMembershipTable(liteMemberships) {
    SubscribeToPurchases(transactor.Notifier);
    SubscribeToMemberships(transactor.Notifier);
    SubscribeToBlocks(transactor.Notifier);
    SubscribeToRepo();
    // Other kinds of change are passed over, since the conditions are put to an account checker.
    _subscriptions += conditionNotifier.OnNeedRecalculate.Subscribe([this](const PlayConditionKinds& changed) {
        if (changed.Account) HandleConditionsChanged();
    });
    // Everybody hears of everything once, and so does this.
    _repo.CheckAvailabilityAll();
    // A condition may have been fulfilled before anybody listened here, so it is looked for once
    // without a notice. This walks the availabilities that the full check has just stored.
    HandleConditionsChanged();
}

// The first two commands lead to a check of everything, the others to one of just the groups or
// the periodic they name. Only UpdatePackagePurchaseInfoCommand can hand on a purchase as the
// cause.
void MerchandiseAvailabilityDaemon::SubscribeToPurchases(TransactionNotifier& notifier) {
    _subscriptions += notifier.Subscribe<UpdateCashShopPurchaseInfoCommand>([this] { _repo.CheckAvailabilityAll(); });
    _subscriptions += notifier.Subscribe<ResetAllCashShopPurchaseInfoCommand>([this] { _repo.CheckAvailabilityAll(); });
    _subscriptions += notifier.Subscribe<UpdatePackagePurchaseInfoCommand>([this](const auto& command) {
        // The infos themselves are not used: the checker reads the purchase record, which has to
        // hold the new values by the time this runs.
        std::vector<MerchandiseKey> packages;
        for (const auto& [key, info] : command.PurchaseInfos) packages.push_back(key);
        UpdateGroupsOf(packages, command.HasPurchased);
    });
    _subscriptions += notifier.Subscribe<ClearPackageRecentPurchaseCountCommand>(
        [this](const auto& command) { UpdateGroupsOf(command.PackageKeys, false); });
    _subscriptions += notifier.Subscribe<UpdatePeriodicPurchaseInfoCommand>(
        [this](const auto& command) { _repo.UpdatePeriodicAvailability(command.MerchandiseKey); });
}

// The first two commands recheck the memberships of all tabs, and with them what depends on
// membership. The lite ones name their key, so one row is enough.
void MerchandiseAvailabilityDaemon::SubscribeToMemberships(TransactionNotifier& notifier) {
    _subscriptions += notifier.Subscribe<UpdateMembershipInfoCommand>([this] { UpdateMemberships(); });
    _subscriptions += notifier.Subscribe<UpdateMembershipPurchaseInfoCommand>([this] { UpdateMemberships(); });
    _subscriptions += notifier.Subscribe<UpdateLiteMembershipPurchaseInfoCommand>(
        [this](const auto& command) { _repo.UpdateLiteMembershipAvailability(command.Key()); });
    _subscriptions += notifier.Subscribe<UpdateLiteMembershipDurationCommand>(
        [this](const auto& command) { _repo.UpdateLiteMembershipAvailability(command.Key); });
    _subscriptions += notifier.Subscribe<ClearLiteMembershipPurchaseInfoCommand>(
        [this](const auto& command) { _repo.UpdateLiteMembershipAvailability(command.Key); });
}

// Packages of blocks that the player gets elsewhere are sold out.
void MerchandiseAvailabilityDaemon::SubscribeToBlocks(TransactionNotifier& notifier) {
    // Which block was unlocked is not looked at, so each package with normal blocks has its group
    // checked again. Nothing was bought in the shop, hence false.
    const auto update = [this] {
        std::vector<MerchandiseKey> packages;
        for (const MerchandisePackageInfo& package : *_script.MerchandisePackageTable) {
            if (!package.RewardItems.NormalBlocks().empty()) packages.push_back(package.Key);
        }
        UpdateGroupsOf(packages, false);
    };
    _subscriptions += notifier.Subscribe<UnlockBlockCommand>(update);
    _subscriptions += notifier.Subscribe<TryUnlockBlockCommand>(update);
}

void MerchandiseAvailabilityDaemon::SubscribeToRepo() {
    _subscriptions += _repo.OnGroupUpdate.Subscribe([this](MerchandiseGroupKey group) {
        // Any update of a group counts as an answer, so from here on its condition may lead to a
        // new request.
        _askedFor.erase(group);
        ScheduleGroup(group);
    });
    _subscriptions += _repo.OnPeriodicUpdate.Subscribe([this](MerchandiseKey periodic) {
        // The repo also fires when a periodic has run out. The answer is then not active, its time
        // means nothing, and the call is cancelled instead.
        const auto [isActive, end] = _repo.GetPeriodicAvailability(periodic);
        Schedule(_periodicCalls, periodic, isActive ? std::optional(end) : std::nullopt,
                 [this, periodic] { _repo.UpdatePeriodicAvailability(periodic); });
    });
    _subscriptions += _repo.OnMembershipUpdate.Subscribe(
        [this](MerchandiseMembershipKey membership) { ScheduleMembership(membership); });
    _subscriptions += _repo.OnLiteMembershipUpdate.Subscribe([this](MerchandiseLiteMembershipKey membership) {
        Schedule(_liteMembershipCalls, membership, _repo.GetLiteMembershipAvailability(membership).ExpireTime,
                 [this, membership] { _repo.UpdateLiteMembershipAvailability(membership); });
    });
}

// Maps packages to their groups and updates each group once: for packages A1, A2 and B1 of groups
// A and B that is two updates, not three. All groups of one command share the same cause.
void MerchandiseAvailabilityDaemon::UpdateGroupsOf(std::span<const MerchandiseKey> packages, bool hasPurchased) {
    std::vector<MerchandiseGroupKey> groups;
    for (const MerchandiseKey& package : packages) {
        const MerchandiseGroupInfo* group = _script.TryGetGroupAndPackageInfo(package).Group;
        // Packages that belong to no group are skipped.
        if (group && !Contains(groups, group->GroupKey)) groups.push_back(group->GroupKey);
    }
    const UpdateCause cause = hasPurchased ? UpdateCause::Purchase : UpdateCause::Other;
    for (const MerchandiseGroupKey& group : groups) _repo.UpdateGroupAvailability(group, cause);
}

// Each of these updates also makes the repo recheck the members' groups and the lite memberships,
// so nobody has to do that after calling this.
void MerchandiseAvailabilityDaemon::UpdateMemberships() {
    for (const CashShopTabInfo& tab : *_script.CashShopTabInfoTable) {
        for (const auto& membership : tab.MerchandiseMembership) _repo.UpdateMembershipAvailability(membership);
    }
}

void MerchandiseAvailabilityDaemon::HandleConditionsChanged() {
    for (const auto& [group, availability] : _repo.GroupAvailabilities()) {
        const auto& condition = availability.PlayCondition;
        // A group has a condition here only while its availability is NeedPlayCondition. Without
        // the look into _askedFor, each notice that comes before the answer would reserve the same
        // group again.
        if (!condition || _askedFor.contains(group) || !_conditions.IsFulfilled(*condition)) continue;
        _askedFor.insert(group);
        _activateService.ReserveGroupToActivate(group);
    }
    // Called even if nothing was reserved just now, because groups left over from an earlier pass
    // get their next try this way. The result is not waited for.
    _activateService.TryActivateReservedGroupsAsync();
    UpdateMemberships();
    for (const auto& membership : _liteMembershipTable) _repo.UpdateLiteMembershipAvailability(membership.Key);
}

// Keeps one TimedCall for each key in the given map. A time sets it, and no time cancels it, so an
// old due time does not outlive the answer it came from.
template <class Key>
void MerchandiseAvailabilityDaemon::Schedule(Calls<Key>& calls, Key key, std::optional<UtcTime> time,
                                             std::function<void()> action) {
    // The entry is made on first use and kept after a cancel. The action of a call leads back here
    // for its own key, through the repo's event, so the entry must not be erased on the way.
    TimedCall& call = calls.try_emplace(key, *this).first->second;
    if (time) {
        call.Set(_scheduler, *time, std::move(action));
    } else {
        call.Cancel();
    }
}

// The first call is for the moment the stored answer stops holding, which is the end of an open
// offer or the start of one still to come. An offer from Monday to Friday is thus checked on
// Monday, and that check sets the call for Friday.
void MerchandiseAvailabilityDaemon::ScheduleGroup(MerchandiseGroupKey groupKey) {
    Schedule(_groupCalls, groupKey, _repo.GetGroupAvailability(groupKey).ExpireTime,
             [this, groupKey] { _repo.UpdateGroupAvailability(groupKey, UpdateCause::Other); });
    // Kept apart from the call above, as a reset may be due long before the offer ends. Once the
    // counts are cleared the checker gives no reset time, and this call is cancelled until the
    // next purchase.
    Schedule(_resetCalls, groupKey, _checker.GetGroupNextResetTime(groupKey),
             [this, groupKey] { ResetCounts(groupKey); });
}

// The repo stores no end for a membership, so it is read from the purchase info, by way of the
// MembershipKey in the shop's row.
void MerchandiseAvailabilityDaemon::ScheduleMembership(MerchandiseMembershipKey membershipKey) {
    const auto info = _memberships.GetPurchaseInfo((*_script.MerchandiseMembershipTable)[membershipKey].MembershipKey);
    // An end that has passed sets no call. Otherwise the update it brings would set it again at
    // once, over and over.
    const bool isRunning = info.IsBenefitAvailable(ClockUtils::Now(_clock));
    Schedule(_membershipCalls, membershipKey, isRunning ? std::optional(info.BenefitExpireTime) : std::nullopt,
             [this, membershipKey] { _repo.UpdateMembershipAvailability(membershipKey); });
}

// The server does the same by itself when it is asked next.
void MerchandiseAvailabilityDaemon::ResetCounts(MerchandiseGroupKey groupKey) {
    // The groups are not updated here: the command comes back through SubscribeToPurchases, which
    // does it. It names all packages of the group, so the steps start again together.
    TransactorUtils::Commit(_transactor, Transaction::Of<ClearPackageRecentPurchaseCountCommand>(
                                             TransactionType::ActivateMerchandisePackage,
                                             (*_script.MerchandiseGroupTable)[groupKey].PackageKey));
}

// The subscriptions go first, so that no event can put new calls into maps that are already empty.
// The actions hold a bare pointer to this daemon and must not run after it is gone.
void MerchandiseAvailabilityDaemon::Dispose() {
    _subscriptions.Dispose();
    _groupCalls.clear();
    _resetCalls.clear();
    _periodicCalls.clear();
    _membershipCalls.clear();
    _liteMembershipCalls.clear();
}

}
