/*
 * Stores the checker's latest answers by key and fires an event for a key whenever its answer is
 * worked out again. Each update writes first and fires afterwards, so a listener that asks the
 * getters sees the new state. Packages have no event of their own: they are written together with
 * their group, and the group's event stands for them. Nothing here notices that time passes or
 * that records change, so an answer is as old as the last check of its key.
 */
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"

#include <algorithm>

#include "Base/Collections/Dictionaries.h"
#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Features/Shop/Offers/MerchandiseConditionChecker.h"
#include "Model/Records/Shops/CashShopPurchaseRecord.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"

namespace Nimb::Game {

namespace {

// What was there before and went hears of it first.
template <class Key, class Value>
void TellAll(const Event<Key>& event, const Dictionary<Key, Value>& before, const Dictionary<Key, Value>& now) {
    // The keys are copied before the first event, so a listener may cause further updates without
    // disturbing the walk. Values are not compared: with A and B before and B and C now, A is told
    // first, then B and C, even if B is the same.
    std::vector<Key> changed;
    for (const auto& [key, value] : before) {
        if (!now.ContainsKey(key)) changed.push_back(key);
    }
    for (const auto& [key, value] : now) changed.push_back(key);
    for (const Key& key : changed) event(key);
}

}

MerchandiseAvailabilityRepo::MerchandiseAvailabilityRepo(const CashShopScriptRecord& script,
                                                         const MerchandiseConditionChecker& checker,
                                                         const CashShopPurchaseRecord& purchases,
                                                         const MerchandiseLiteMembershipTable& liteMemberships)
    : _script(script), _checker(checker), _purchases(purchases), _liteMembershipTable(liteMemberships) {
    // Fills the dictionaries so that the getters can answer at once. Nobody can have subscribed
    // yet, so these events go unheard, and whoever needs them has to ask for another full check.
    CheckAvailabilityAll();
}

std::vector<MerchandiseKey> MerchandiseAvailabilityRepo::ActivePeriodicKeys() const {
    std::vector<MerchandiseKey> keys;
    // No test of IsActive is needed, since a periodic that is not active is taken out when it is
    // checked.
    for (const auto& [key, availability] : _periodics) keys.push_back(key);
    return keys;
}

std::vector<MerchandiseKey> MerchandiseAvailabilityRepo::AvailableKeys() const {
    std::vector<MerchandiseKey> keys;
    for (const auto& [key, availability] : _packages) {
        if (availability.IsAvailable()) keys.push_back(key);
    }
    return keys;
}

MerchandiseAvailability MerchandiseAvailabilityRepo::GetGroupAvailability(MerchandiseGroupKey groupKey) const {
    // A default MerchandiseAvailability is Closed, which is the right answer for an unknown key.
    return GetOrDefault(_groups, groupKey);
}
MerchandiseAvailability MerchandiseAvailabilityRepo::GetPackageAvailability(MerchandiseKey merchandiseKey) const {
    return GetOrDefault(_packages, merchandiseKey);
}
MerchandisePeriodicAvailability MerchandiseAvailabilityRepo::GetPeriodicAvailability(MerchandiseKey periodicKey) const {
    return GetOrDefault(_periodics, periodicKey);
}
MerchandiseMembershipAvailability MerchandiseAvailabilityRepo::GetMembershipAvailability(
    MerchandiseMembershipKey membershipKey) const {
    // Closed has to be named here, because the first value of this enum is Available and a plain
    // default would offer an unknown membership.
    return GetOrDefault(_memberships, membershipKey, MerchandiseMembershipAvailability::Closed);
}
MerchandiseLiteMembershipAvailability MerchandiseAvailabilityRepo::GetLiteMembershipAvailability(
    MerchandiseLiteMembershipKey key) const {
    return GetOrDefault(_liteMemberships, key);
}

// Picks the one package that stands for the group. A group without packages gives an empty key.
MerchandiseKey MerchandiseAvailabilityRepo::GetPackageKeyToDisplay(MerchandiseGroupKey groupKey) const {
    const std::vector<MerchandiseKey>& packages = (*_script.MerchandiseGroupTable)[groupKey].PackageKey;
    if (packages.empty()) return {};
    if (!GetGroupAvailability(groupKey).IsAvailable()) {
        // When the group is not open, its packages carry the group's own answer. All Closed is how
        // a sold-out group looks, and it shows its last step; one that waits, has ended or needs a
        // membership shows its first.
        const bool isClosed = std::ranges::all_of(packages, [this](MerchandiseKey package) {
            return GetPackageAvailability(package) == MerchandiseAvailability::Closed();
        });
        return isClosed ? packages.back() : packages.front();
    }
    // Takes the first step with purchases left. With three steps limited to 1 and counts of 1, 0
    // and 0 that is the second. A package without a limit counts as 0 here and is never picked by
    // this search.
    const auto next = std::ranges::find_if(packages, [this](MerchandiseKey package) {
        // Blocks that the player has are none to buy, though he never did.
        return GetPackageAvailability(package) != MerchandiseAvailability::Closed() &&
               _purchases.GetPackagePurchaseInfo(package).RecentPurchaseCount <
                   (*_script.MerchandisePackageTable)[package].PurchasableCount.value_or(0);
    });
    // Reached when each step is used up or has no limit, for instance while a group waits for its
    // reset.
    return next == packages.end() ? packages.front() : *next;
}

std::optional<MerchandiseMembershipKey> MerchandiseAvailabilityRepo::GetMembershipToDisplay(
    const CashShopTabInfo& tab) const {
    using enum MerchandiseMembershipAvailability;
    // The outer loop runs over the wanted answers, so an available membership wins over one listed
    // earlier that still needs a condition. Closed ones are never returned.
    for (const MerchandiseMembershipAvailability wanted : {Available, NeedPlayCondition}) {
        for (const MerchandiseMembershipKey& key : tab.MerchandiseMembership) {
            if (GetMembershipAvailability(key) == wanted) return key;
        }
    }
    return std::nullopt;
}

void MerchandiseAvailabilityRepo::CheckAvailabilityAll() {
    // The old contents are kept aside, as keys that are gone afterwards have to be told too.
    // Without that a listener would go on with what it last heard of them.
    const auto groups = std::exchange(_groups, {});
    const auto periodics = std::exchange(_periodics, {});
    const auto memberships = std::exchange(_memberships, {});
    const auto liteMemberships = std::exchange(_liteMemberships, {});
    _packages.Clear();
    for (const CashShopTabInfo& tab : *_script.CashShopTabInfoTable) CheckTab(tab);
    // Lite memberships come from their own table and not from the tabs.
    for (const MerchandiseLiteMembershipInfo& row : _liteMembershipTable) {
        _liteMemberships.Set(row.Key, _checker.CheckLiteMembershipAvailability(row.Key));
    }
    // Events start only when all dictionaries are filled. A listener to a group may ask for a
    // membership, and would find it missing if each kind were told as soon as it was done.
    TellAll(OnGroupUpdate, groups, _groups);
    TellAll(OnPeriodicUpdate, periodics, _periodics);
    TellAll(OnMembershipUpdate, memberships, _memberships);
    TellAll(OnLiteMembershipUpdate, liteMemberships, _liteMemberships);
}

// Something listed in two tabs is checked twice, and the second result replaces the first.
void MerchandiseAvailabilityRepo::CheckTab(const CashShopTabInfo& tab) {
    for (const MerchandiseGroupKey& group : tab.MerchandiseGroup) UpdateGroupAvailabilityWithoutNotify(group);
    for (const MerchandiseKey& periodic : tab.MerchandisePeriodic) UpdatePeriodicWithoutNotify(periodic);
    for (const MerchandiseMembershipKey& membership : tab.MerchandiseMembership) {
        _memberships.Set(membership, _checker.CheckMembershipAvailability(membership));
    }
}

// Checks the group first and its packages after it, then lets the packages decide whether the
// group is sold out.
void MerchandiseAvailabilityRepo::UpdateGroupAvailabilityWithoutNotify(MerchandiseGroupKey groupKey) {
    const MerchandiseGroupInfo& info = (*_script.MerchandiseGroupTable)[groupKey];
    MerchandiseAvailability group = _checker.CheckGroupAvailability(groupKey);
    const bool isOpen = group.IsAvailable();
    // Only a group that never resets can be sold out for good, so with any other reset type this
    // is false from the start.
    bool isSoldOut = info.PurchasableCountResetInfo.Type == PurchasableCountResetType::None;
    for (const MerchandiseKey& key : info.PackageKey) {
        const MerchandiseAvailability package =
            isOpen ? _checker.CheckPackageAvailability(groupKey, key, group.ExpireTime) : group;
        // Packages of a closed group pass through the group's answer. Those of an open one are
        // checked singly and take over the time at which the group ends.
        isSoldOut = isSoldOut && package == MerchandiseAvailability::Closed();
        _packages.Set(key, package);
    }
    // Two packages limited to 1 and both bought are both Closed, and so the group becomes Closed.
    // It loses its ExpireTime with that, and the daemon then has no end to wait for.
    if (isOpen && isSoldOut) group = MerchandiseAvailability::Closed();
    _groups.Set(groupKey, group);
}

void MerchandiseAvailabilityRepo::UpdatePeriodicWithoutNotify(MerchandiseKey periodicKey) {
    const MerchandisePeriodicAvailability availability = _checker.CheckPeriodicActive(periodicKey);
    if (availability.IsActive) {
        _periodics.Set(periodicKey, availability);
    } else {
        // Taking it out keeps the rule that _periodics holds active ones only, on which
        // ActivePeriodicKeys relies.
        _periodics.Remove(periodicKey);
    }
}

void MerchandiseAvailabilityRepo::UpdateGroupAvailability(MerchandiseGroupKey groupKey, UpdateCause cause) {
    UpdateGroupAvailabilityWithoutNotify(groupKey);
    // Fired even if the answer is the same as before. The daemon needs that to set its calls anew
    // and to let the group be asked for again.
    OnGroupUpdate(groupKey);
    if (cause == UpdateCause::Purchase) OnGroupUpdateByPurchase(groupKey);
}

void MerchandiseAvailabilityRepo::UpdatePeriodicAvailability(MerchandiseKey periodicKey) {
    UpdatePeriodicWithoutNotify(periodicKey);
    OnPeriodicUpdate(periodicKey);
}

void MerchandiseAvailabilityRepo::UpdateMembershipAvailability(MerchandiseMembershipKey membershipKey) {
    _memberships.Set(membershipKey, _checker.CheckMembershipAvailability(membershipKey));
    OnMembershipUpdate(membershipKey);
    // The keys are gathered first, because the check writes to _groups, which must not happen
    // while it is being walked.
    std::vector<MerchandiseGroupKey> forMembers;
    for (const auto& [group, availability] : _groups) {
        if ((*_script.MerchandiseGroupTable)[group].IsMembershipOnly) forMembers.push_back(group);
    }
    for (const MerchandiseGroupKey& group : forMembers) UpdateGroupAvailabilityWithoutNotify(group);
    // A loop of its own, so that the first listener already finds all members' groups up to date.
    for (const MerchandiseGroupKey& group : forMembers) OnGroupUpdate(group);
    // A running membership closes the lite ones, so they have to be checked whenever a membership
    // changes.
    for (const MerchandiseLiteMembershipInfo& row : _liteMembershipTable) UpdateLiteMembershipAvailability(row.Key);
}

void MerchandiseAvailabilityRepo::UpdateLiteMembershipAvailability(MerchandiseLiteMembershipKey key) {
    _liteMemberships.Set(key, _checker.CheckLiteMembershipAvailability(key));
    OnLiteMembershipUpdate(key);
}

}
