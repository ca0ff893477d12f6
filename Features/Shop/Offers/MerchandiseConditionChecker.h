/*
 * Declares a stateless judge of the shop's groups, packages, periodic goods and memberships. It
 * holds const references to records, tables, two further checkers and a calendar, and keeps no
 * result, so a change in a record counts from the next call. A group is judged first: the time at
 * which its availability ends is then handed to the check of each package in it.
 */
#pragma once

#include "Features/Shop/Offers/MerchandiseAvailability.h"

namespace Nimb::Game {

// Finds out what the player may do just now with what the shop sells. Ask the MerchandiseAvailabilityRepo, which
// remembers it.
class MerchandiseConditionChecker : public Object {
public:
    // Copies nothing: whatever is passed in must outlive the checker. The tests pass one object as
    // both the condition checker and the membership checker, so the two need not be separate.
    MerchandiseConditionChecker(const CashShopScriptRecord& script, const CashShopPurchaseRecord& purchases,
                                const MembershipRecord& memberships, const LiteMembershipRecord& liteMemberships,
                                const MerchandiseLiteMembershipTable& liteMembershipTable,
                                const IAccountConditionChecker& conditions, const IMembershipChecker& membershipChecker,
                                const Calendar& calendar, const BlockUnlockInfoRecord& blocks)
        : _script(script),
          _purchases(purchases),
          _memberships(memberships),
          _liteMemberships(liteMemberships),
          _liteMembershipTable(liteMembershipTable),
          _conditions(conditions),
          _membershipChecker(membershipChecker),
          _calendar(calendar),
          _blocks(blocks) {}

    // A key that the catalogue lacks is no error: a group named by a tab but not defined comes out
    // as Closed.
    MerchandiseAvailability CheckGroupAvailability(MerchandiseGroupKey groupKey) const;
    // Of a group that is available until then.
    MerchandiseAvailability CheckPackageAvailability(MerchandiseGroupKey groupKey, MerchandiseKey merchandiseKey,
                                                     std::optional<UtcTime> groupAvailabilityExpireTime) const;
    // When what was bought as often as may be can be bought again. Nothing when nothing was bought.
    std::optional<UtcTime> GetGroupNextResetTime(MerchandiseGroupKey groupKey) const;

    MerchandisePeriodicAvailability CheckPeriodicActive(MerchandiseKey periodicKey) const;
    // Once a day.
    bool CanReceiveDailyReward(MerchandiseKey periodicKey) const;
    MerchandiseMembershipAvailability CheckMembershipAvailability(MerchandiseMembershipKey membershipKey) const;
    MerchandiseLiteMembershipAvailability CheckLiteMembershipAvailability(MerchandiseLiteMembershipKey key) const;

private:
    UtcTime Now() const;
    bool IsSoldOut(MerchandiseKey package) const;
    bool HasAnyPurchaseCount(const MerchandiseGroupInfo& group) const;
    std::optional<UtcTime> GetResetTimeAfterLastPackage(const MerchandiseGroupInfo& group) const;
    bool AreFulfilled(std::span<const PlayCondition> conditions) const;

    // All members are const references, so no check can change a record through them, and the
    // checker can be constructed but not assigned.
    const CashShopScriptRecord& _script;
    const CashShopPurchaseRecord& _purchases;
    const MembershipRecord& _memberships;
    const LiteMembershipRecord& _liteMemberships;
    const MerchandiseLiteMembershipTable& _liteMembershipTable;
    const IAccountConditionChecker& _conditions;
    const IMembershipChecker& _membershipChecker;
    const Calendar& _calendar;
    const BlockUnlockInfoRecord& _blocks;
};

}
