#pragma once

#include <vector>

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Features/Shop/Offers/MerchandiseAvailability.h"

namespace Nimb::Game {

// Whether the shop shows an update as the outcome of a purchase.
enum class UpdateCause { Purchase, Other };

// Remembers what the player may do with what the shop sells, and tells what has changed. The
// MerchandiseAvailabilityDaemon keeps it true.
class MerchandiseAvailabilityRepo : public Object {
public:
    MerchandiseAvailabilityRepo(const CashShopScriptRecord& script, const MerchandiseConditionChecker& checker,
                                const CashShopPurchaseRecord& purchases,
                                const MerchandiseLiteMembershipTable& liteMemberships);

    Event<MerchandiseGroupKey> OnGroupUpdate;
    // After the one above.
    Event<MerchandiseGroupKey> OnGroupUpdateByPurchase;
    Event<MerchandiseKey> OnPeriodicUpdate;
    Event<MerchandiseMembershipKey> OnMembershipUpdate;
    Event<MerchandiseLiteMembershipKey> OnLiteMembershipUpdate;

    // Of all that the tabs list.
    const Dictionary<MerchandiseGroupKey, MerchandiseAvailability>& GroupAvailabilities() const { return _groups; }
    std::vector<MerchandiseKey> ActivePeriodicKeys() const;
    std::vector<MerchandiseKey> AvailableKeys() const;

    // Closed for what is not on offer.
    MerchandiseAvailability GetGroupAvailability(MerchandiseGroupKey groupKey) const;
    MerchandiseAvailability GetPackageAvailability(MerchandiseKey merchandiseKey) const;
    MerchandisePeriodicAvailability GetPeriodicAvailability(MerchandiseKey periodicKey) const;
    MerchandiseMembershipAvailability GetMembershipAvailability(MerchandiseMembershipKey membershipKey) const;
    MerchandiseLiteMembershipAvailability GetLiteMembershipAvailability(MerchandiseLiteMembershipKey key) const;

    // The step of the group that is next.
    MerchandiseKey GetPackageKeyToDisplay(MerchandiseGroupKey groupKey) const;
    std::optional<MerchandiseMembershipKey> GetMembershipToDisplay(const CashShopTabInfo& tab) const;

    void CheckAvailabilityAll();
    void UpdateGroupAvailability(MerchandiseGroupKey groupKey, UpdateCause cause);
    void UpdatePeriodicAvailability(MerchandiseKey periodicKey);
    // Members' packages follow.
    void UpdateMembershipAvailability(MerchandiseMembershipKey membershipKey);
    void UpdateLiteMembershipAvailability(MerchandiseLiteMembershipKey key);

private:
    void UpdateGroupAvailabilityWithoutNotify(MerchandiseGroupKey groupKey);
    void UpdatePeriodicWithoutNotify(MerchandiseKey periodicKey);
    void CheckTab(const CashShopTabInfo& tab);

    const CashShopScriptRecord& _script;
    const MerchandiseConditionChecker& _checker;
    const CashShopPurchaseRecord& _purchases;
    const MerchandiseLiteMembershipTable& _liteMembershipTable;
    Dictionary<MerchandiseGroupKey, MerchandiseAvailability> _groups;
    Dictionary<MerchandiseKey, MerchandiseAvailability> _packages;
    // Only those that are active.
    Dictionary<MerchandiseKey, MerchandisePeriodicAvailability> _periodics;
    Dictionary<MerchandiseMembershipKey, MerchandiseMembershipAvailability> _memberships;
    Dictionary<MerchandiseLiteMembershipKey, MerchandiseLiteMembershipAvailability> _liteMemberships;
};

}
