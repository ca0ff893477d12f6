/*
 * Works out what the player's memberships grant. For a purchase, FindBenefit goes from the
 * membership's key to its list of benefits and looks for the type asked for. Lite memberships have
 * a record of their own and are weighed against the purchases where the blocks or the latest end
 * are concerned. No answer is kept, so each call reads the records again.
 */
#include "Features/Shop/Offers/MembershipChecker.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Shops/MembershipTables.h"
#include "Model/Records/Shops/LiteMembershipRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"

namespace Nimb::Game {

const MembershipPeriodicBenefitInfo* MembershipChecker::FindBenefit(const MembershipPurchaseInfo& membership,
                                                                    BenefitType type) const {
    // The first benefit of the type wins, in the order of the membership's list. Null means that
    // it does not grant this.
    for (const MembershipPeriodicBenefitKey& key : _memberships[membership.Key].PeriodicBenefits) {
        const MembershipPeriodicBenefitInfo& benefit = _benefits[key];
        if (benefit.BenefitType == type) return &benefit;
    }
    return nullptr;
}

bool MembershipChecker::CanPurchaseMembershipOnlyPackage() const {
    return std::ranges::any_of(
        _record.GetBenefitAvailablePurchaseInfos(ClockUtils::Now(_clock)),
        [this](const auto& info) { return FindBenefit(info, BenefitType::MembershipOnlyPackagePurchasable); });
}

std::optional<MembershipChecker::BlockUse> MembershipChecker::GetBlockUse() const {
    const UtcTime now = ClockUtils::Now(_clock);
    std::optional<BlockUse> use;
    for (const MembershipPurchaseInfo& info : _record.GetBenefitAvailablePurchaseInfos(now)) {
        if (!FindBenefit(info, BenefitType::MembershipBlockAvailable)) continue;
        use = {info.BenefitExpireTime, ShouldShowExpireTimer(info.SubscriptionStatus)};
        // The first purchase with the benefit decides; later ones are not compared.
        break;
    }
    const std::optional<UtcTime> liteEnd = _liteRecord.IsActiveAny(now);
    // Lite takes over if no purchase gives the blocks or if it ends later, and then the timer is
    // always shown. With a purchase until the 10th and lite until the 12th, the result is the
    // 12th; with equal ends the purchase stays.
    if (liteEnd && (!use || use->ExpireTime < *liteEnd)) use = {*liteEnd, true};
    return use;
}

int MembershipChecker::CountBonusDraws(const SpecialBlockGachaMachineInfo& machine) const {
    if (machine.Price.Type != GachaPriceInfo::PriceType::Free) return 0;
    for (const MembershipPurchaseInfo& info : _record.GetBenefitAvailablePurchaseInfos(ClockUtils::Now(_clock))) {
        const auto* benefit = FindBenefit(info, BenefitType::FreeSpecialBlockMachineDailyCountIncrement);
        // Bonuses of several memberships do not add up: the first one found is the answer.
        if (benefit) return benefit->BenefitValue;
    }
    return 0;
}

std::optional<int> MembershipChecker::GetFreeSpecialBlockMachineBonusCount(
    const SpecialBlockGachaMachineInfo& machine) const {
    // A machine without a daily reset and a bonus of 0 both end as no value, so a caller who gets
    // a number gets a positive one.
    const int count = machine.IsDailyResetMachine() ? CountBonusDraws(machine) : 0;
    return count > 0 ? std::optional(count) : std::nullopt;
}

int MembershipChecker::GetBlockGachaDailyAvailableCountWithBonus(const SpecialBlockGachaMachineInfo& machine) const {
    // A daily count of 3 and a bonus of 2 give 5. Without a daily count the result is 0, and the
    // bonus is not looked up.
    return machine.DailyAvailableCount ? *machine.DailyAvailableCount + CountBonusDraws(machine) : 0;
}

MembershipType MembershipChecker::GetLatestBenefitExpireMembershipType(BenefitType benefitType) const {
    UtcTime latest;
    // Goes through the purchases without asking whether they are still valid now, unlike the
    // methods above.
    for (const auto& [key, info] : _record.PurchaseInfos()) {
        if (FindBenefit(info, benefitType)) latest = UtcTime::Max(latest, info.BenefitExpireTime);
    }
    // Lite must end strictly later than the latest purchase with the benefit, so a tie gives Cash,
    // and so does having no purchases of either kind. Lite purchases are not tested for the
    // benefit type.
    const bool isLite = std::ranges::any_of(_liteRecord.PurchaseInfos(),
                                            [&](const auto& entry) { return entry.second.ExpireTime > latest; });
    return isLite ? MembershipType::Lite : MembershipType::Cash;
}

}
