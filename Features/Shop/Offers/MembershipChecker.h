/*
 * Declares a checker that has no state of its own, only references to tables, records and a clock.
 * Each answer is worked out when it is asked for, so two calls may differ once time has passed or
 * a purchase has come in. Purchased and lite memberships come from separate records.
 */
#pragma once

#include "Base/Types/ShopTypes.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Shop/Fwd.h"
#include "Model/Records/Shops/IMembershipChecker.h"

namespace Nimb::Model {
struct MembershipPurchaseInfo;
}

namespace Nimb::Game {

// What the player's memberships give him just now.
class MembershipChecker : public Object, public IMembershipChecker {
public:
    using Interfaces = Types<IMembershipChecker>;

    // Keeps references to all its arguments, so they must outlive the checker.
    MembershipChecker(const MembershipTable& memberships, const MembershipPeriodicBenefitTable& benefits,
                      const MembershipRecord& record, const LiteMembershipRecord& liteRecord, const IClock& clock)
        : _memberships(memberships), _benefits(benefits), _record(record), _liteRecord(liteRecord), _clock(clock) {}

    bool CanPurchaseMembershipOnlyPackage() const override;
    // 0 for a machine that has no daily count, even if a membership gives a bonus.
    int GetBlockGachaDailyAvailableCountWithBonus(const SpecialBlockGachaMachineInfo& machine) const override;
    // Empty when neither a purchase nor a lite membership gives the blocks now.
    std::optional<BlockUse> GetBlockUse() const override;
    // Compares ends only; it does not tell whether that membership still runs.
    MembershipType GetLatestBenefitExpireMembershipType(BenefitType benefitType) const override;

    // How many draws a free machine gives on top in a day.
    std::optional<int> GetFreeSpecialBlockMachineBonusCount(const SpecialBlockGachaMachineInfo& machine) const;

private:
    // Null when the membership does not have the benefit, so test the result before reading it.
    const MembershipPeriodicBenefitInfo* FindBenefit(const MembershipPurchaseInfo& membership, BenefitType type) const;
    // Of a machine that takes nothing. 0 without such a membership.
    int CountBonusDraws(const SpecialBlockGachaMachineInfo& machine) const;

    const MembershipTable& _memberships;
    const MembershipPeriodicBenefitTable& _benefits;
    const MembershipRecord& _record;
    const LiteMembershipRecord& _liteRecord;
    const IClock& _clock;
};

}
