/*
 * Works out from the shop tables, the player's records and the present time what can be bought,
 * and until when. The methods are const and keep no results, so each call reads the records again;
 * the MerchandiseAvailabilityRepo stores the answers. A group is checked before its packages, and
 * its end is handed to CheckPackageAvailability, which does not look at the group's state itself.
 * GetGroupNextResetTime serves both the answer for a sold-out package and the daemon's reset call,
 * so the two agree on the time.
 */
#include "Features/Shop/Offers/MerchandiseConditionChecker.h"

#include <algorithm>

#include "Base/Time/Calendar.h"
#include "Base/Types/DebugLogger.h"
#include "Base/Types/Value.h"
#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Data/Tables/Shops/PackageBlocks.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Game/Quests/Conditions/AccountPlayConditionCheckerUtils.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"
#include "Model/Records/Shops/CashShopPurchaseRecord.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Shops/IMembershipChecker.h"
#include "Model/Records/Shops/LiteMembershipRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"

namespace Nimb::Game {

namespace {

// Only leaves a note that the server had called the package not activated while the client finds
// it open. The answer does not change.
void LogEarlyActivation(MerchandiseKey package, UtcTime activated) {
    DebugLogger("MerchandiseConditionChecker")
        .Error(package.ToString() + " (Activated Time " + LogText(activated) +
               "): 서버에서는 IsActivated:false지만 클라이언트에서는 구매가능한 것으로 판정되었습니다.");
}

}

// Takes the time from the calendar's own clock, so that it fits the days the calendar gives.
UtcTime MerchandiseConditionChecker::Now() const { return ClockUtils::Now(_calendar.Clock()); }

// The first obstacle found is the answer, so the order counts: the fixed term, then the
// activation, then the membership.
MerchandiseAvailability MerchandiseConditionChecker::CheckGroupAvailability(MerchandiseGroupKey groupKey) const {
    const MerchandiseGroupInfo& group = (*_script.MerchandiseGroupTable)[groupKey];
    // A tab may name one that does not exist.
    if (group.PackageKey.empty()) return MerchandiseAvailability::Closed();
    const UtcTime now = Now();
    std::optional<UtcTime> expireTime;
    if (const auto window = group.FixedAvailableTerm.TryGetFromTo()) {
        // The end is not part of the term but the start is: at To the offer is over, at From it is
        // open. A call set for exactly one of these times therefore finds the new state.
        if (now >= window->To()) return MerchandiseAvailability::AvailablePeriodEnded();
        if (now < window->From) return MerchandiseAvailability::NeedWaitForOpen(window->From);
        expireTime = window->To();
    }
    if (group.ActivateTriggerCondition) {
        // The first package carries the activation for the whole group.
        const MerchandiseKey& first = group.PackageKey.front();
        const PackagePurchaseInfo info = _purchases.GetPackagePurchaseInfo(first);
        if (!info.ActivatedStartTime) {
            // The daemon reads the condition from this answer, and reserves the group for
            // activation when it is fulfilled.
            return MerchandiseAvailability::NeedPlayCondition(*group.ActivateTriggerCondition);
        }
        // Activated at 10:00 with 24 hours to go, the offer ends at 10:00 the next day, and at
        // that very moment it counts as ended.
        expireTime = info.ActivatedStartTime->AddHours(group.AvailableHourAfterActivated);
        if (*expireTime <= now) return MerchandiseAvailability::AvailablePeriodEnded();
        if (!info.IsActivatedWhenReceived) LogEarlyActivation(first, *info.ActivatedStartTime);
    }
    // Comes last, so that NeedMembership is said only of an offer that is running. The shop lists
    // such groups, and would otherwise show some that have ended or not begun.
    if (group.IsMembershipOnly && !_membershipChecker.CanPurchaseMembershipOnlyPackage()) {
        return MerchandiseAvailability::NeedMembership();
    }
    return MerchandiseAvailability::Available(expireTime);
}

// A package is sold out when its limit is reached or when its blocks would bring the player
// nothing new. No limit means that the count never ends it, though the blocks still can.
bool MerchandiseConditionChecker::IsSoldOut(MerchandiseKey package) const {
    const MerchandisePackageInfo& info = (*_script.MerchandisePackageTable)[package];
    const std::optional<int> limit = info.PurchasableCount;
    if (limit && _purchases.GetPackagePurchaseInfo(package).RecentPurchaseCount >= *limit) return true;
    return PackageBlocks::BringNothing(info.RewardItems, [this](BlockKey block) { return _blocks.IsUnlocked(block); });
}

// Expects that the group was found open. The packages of a group are steps in the order of
// PackageKey, and a step opens when the one before it is sold out.
MerchandiseAvailability MerchandiseConditionChecker::CheckPackageAvailability(
    MerchandiseGroupKey groupKey, MerchandiseKey merchandiseKey,
    std::optional<UtcTime> groupAvailabilityExpireTime) const {
    const std::vector<MerchandiseKey>& packages = (*_script.MerchandiseGroupTable)[groupKey].PackageKey;
    const auto step = std::ranges::find(packages, merchandiseKey);
    // The first step has none before it, and a key that the group does not list is treated the
    // same way.
    if (step != packages.end() && step != packages.begin()) {
        const MerchandiseKey previous = *std::prev(step);
        const bool isLimited = (*_script.MerchandisePackageTable)[previous].PurchasableCount.has_value();
        // With limits of 1 and counts of 1, 0 and 0, the second step may be bought and the third
        // has to wait. A step without a limit could hardly be used up, so it holds nobody back.
        // One whose blocks the player already has lets the next step open without a purchase.
        if (isLimited && !IsSoldOut(previous)) return MerchandiseAvailability::PrevPackageNotPurchased();
    }
    if (!IsSoldOut(merchandiseKey)) return MerchandiseAvailability::Available(groupAvailabilityExpireTime);
    // Sold out is final only if no reset is coming.
    const std::optional<UtcTime> reset = GetGroupNextResetTime(groupKey);
    return reset ? MerchandiseAvailability::NeedWaitForReset(*reset) : MerchandiseAvailability::Closed();
}

bool MerchandiseConditionChecker::HasAnyPurchaseCount(const MerchandiseGroupInfo& group) const {
    return std::ranges::any_of(group.PackageKey, [this](MerchandiseKey package) {
        return _purchases.GetPackagePurchaseInfo(package).RecentPurchaseCount > 0;
    });
}

std::optional<UtcTime> MerchandiseConditionChecker::GetGroupNextResetTime(MerchandiseGroupKey groupKey) const {
    const MerchandiseGroupInfo& group = (*_script.MerchandiseGroupTable)[groupKey];
    // Without a purchase there is nothing to reset. This also keeps a daily or weekly group from
    // being reset again and again while nobody buys.
    if (!HasAnyPurchaseCount(group)) return std::nullopt;
    const PurchasableCountResetType type = group.PurchasableCountResetInfo.Type;
    switch (type) {
        using enum PurchasableCountResetType;
        case None: return std::nullopt;
        case StaticDaily: return _calendar.GetBeginTimeOfTomorrow();
        case StaticWeekly:
            return _calendar.GetBeginTimeOfDate(
                _calendar.GetBeginDayOfNextDayOfWeek(_calendar.Today(), DayOfWeek::Monday));
        // Here the hours run from a purchase, and not from the start of a day.
        case Dynamic: return GetResetTimeAfterLastPackage(group);
    }
    ThrowOutOfRange("Type", static_cast<int>(type));
}

// The time of a purchase stays when its count is reset, and would make the next reset due at once.
std::optional<UtcTime> MerchandiseConditionChecker::GetResetTimeAfterLastPackage(
    const MerchandiseGroupInfo& group) const {
    // There is a last package, because the caller has found a purchase count in this group, and
    // that takes at least one.
    const MerchandiseKey& last = group.PackageKey.back();
    const PackagePurchaseInfo info = _purchases.GetPackagePurchaseInfo(last);
    const bool isLimited = (*_script.MerchandisePackageTable)[last].PurchasableCount.has_value();
    // A limited last step must be used up, while one purchase is enough for an unlimited one. With
    // a limit of 2 and one bought there is no reset yet. With both bought, the second at 09:00,
    // and a PeriodHour of 48, it comes at 09:00 two days later.
    if (info.RecentPurchaseCount == 0 || !info.LastPurchaseTime || (isLimited && !IsSoldOut(last))) return std::nullopt;
    return info.LastPurchaseTime->AddHours(group.PurchasableCountResetInfo.PeriodHour);
}

MerchandisePeriodicAvailability MerchandiseConditionChecker::CheckPeriodicActive(MerchandiseKey periodicKey) const {
    const std::optional<UtcTime> purchased = _purchases.GetPeriodicPurchaseInfo(periodicKey).PurchaseTime;
    if (!purchased) return MerchandisePeriodicAvailability::NotActive();
    const int days = (*_script.MerchandisePeriodicTable)[periodicKey].Duration;
    // Whole game days are counted, and the day of the purchase is the first. Bought at any hour of
    // day 100 with a Duration of 30, it pays on days 100 to 129 and ends when day 130 begins.
    const UtcTime end = _calendar.GetBeginTimeOfDate(GameDate(_calendar.GetDateOf(*purchased).GetValue() + days));
    return Now() < end ? MerchandisePeriodicAvailability::Active(end) : MerchandisePeriodicAvailability::NotActive();
}

bool MerchandiseConditionChecker::CanReceiveDailyReward(MerchandiseKey periodicKey) const {
    if (!CheckPeriodicActive(periodicKey).IsActive) return false;
    const std::optional<UtcTime> last = _purchases.GetPeriodicPurchaseInfo(periodicKey).LastDailyRewardReceivedTime;
    // Days are compared and not hours, so a reward taken late on one game day does not hold back
    // the one of the next morning.
    return !last || _calendar.GetDateOf(*last) != _calendar.Today();
}

bool MerchandiseConditionChecker::AreFulfilled(std::span<const PlayCondition> conditions) const {
    return AccountPlayConditionCheckerUtils::All(_conditions, conditions);
}

MerchandiseMembershipAvailability MerchandiseConditionChecker::CheckMembershipAvailability(
    MerchandiseMembershipKey membershipKey) const {
    const MerchandiseMembershipInfo& membership = (*_script.MerchandiseMembershipTable)[membershipKey];
    const MembershipPurchaseInfo info = _memberships.GetPurchaseInfo(membership.MembershipKey);
    // The status alone is not enough, as it does not tell whether the benefit still runs.
    const bool isTrying =
        info.SubscriptionStatus == MembershipSubscriptionStatus::Trial && info.IsBenefitAvailable(Now());
    // Only rows that are a trial can be closed by this. Any purchase info for the membership uses
    // the trial up, except while the trial itself is still running.
    const bool wasTried = membership.IsTrial && _memberships.ContainsPurchaseInfo(membership.MembershipKey);
    if (wasTried && !isTrying) return MerchandiseMembershipAvailability::Closed;
    return AreFulfilled(membership.PurchasableConditions) ? MerchandiseMembershipAvailability::Available
                                                          : MerchandiseMembershipAvailability::NeedPlayCondition;
}

MerchandiseLiteMembershipAvailability MerchandiseConditionChecker::CheckLiteMembershipAvailability(
    MerchandiseLiteMembershipKey key) const {
    using enum MerchandiseLiteMembershipAvailabilityType;
    const MerchandiseLiteMembershipInfo& membership = _liteMembershipTable[key];
    const LiteMembershipPurchaseInfo info = _liteMemberships.GetPurchaseInfo(key);
    const UtcTime now = Now();
    // Comes before the look at the lite membership itself, so that even an active one is Closed
    // while a membership gives its benefits.
    if (!membership.IsDisplay || !_memberships.GetBenefitAvailablePurchaseInfos(now).empty()) return {Closed};
    // The end goes along, so that the daemon can check again when it is reached.
    if (info.IsActive(now)) return {Activated, info.ExpireTime};
    if (!AreFulfilled(membership.PurchasableConditions)) return {NeedPlayCondition};
    if (info.GetMonthlyBuyCount(now) < membership.MonthlyPurchasableCount) return {Available};
    // Reached only when it is not running and the month's purchases are used up. The time is the
    // start of the month after that of StartTime: 20 March gives 1 April.
    return {NeedWaitForReset, ClockUtils::GetBeginOfNextMonth(info.StartTime)};
}

}
