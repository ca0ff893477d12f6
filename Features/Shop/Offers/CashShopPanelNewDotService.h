#pragma once

#include <optional>
#include <unordered_set>

#include "Base/Types/ShopKeys.h"
#include "Engine/Core/Event.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

// The one dot that something of the shop wears. What is free comes before what is new, and that before advertisements.
enum class CashShopDot { None, Green, New, Advertisement };

// Knows what the player has not looked at yet. What is free stays marked until he takes it.
class CashShopPanelNewDotService : public Object {
public:
    CashShopPanelNewDotService(const CashShopScriptRecord& script, const MerchandiseAvailabilityRepo& repo,
                               const MembershipRecord& memberships, MerchandiseRegistry& registry);

    // When a dot may have gone.
    Event<> OnResolved;

    // Outside the shop, advertisements are only marked until the player has seen them.
    CashShopDot CheckGlobalDot() const;
    CashShopDot CheckDot(const CashShopTabInfo& tab) const;
    CashShopDot CheckDot(MerchandiseKey key) const;

    // The player has seen all that the tab shows.
    void ResolveNewDots(const CashShopTabInfo& tab);
    void ResolveNewDot(MerchandiseKey key);

private:
    std::vector<MerchandiseKey> ShownPackages(const CashShopTabInfo& tab) const;
    CashShopDot CheckMembershipDot(const CashShopTabInfo& tab) const;
    bool HasSeenAdvertisement() const;
    // Whether it was new.
    bool ResolveNewDotWithoutNotify(MerchandiseKey key);

    const CashShopScriptRecord& _script;
    const MerchandiseAvailabilityRepo& _repo;
    const MembershipRecord& _memberships;
    MerchandiseRegistry& _registry;
    // Only for as long as the game runs.
    std::unordered_set<MerchandiseKey> _advertisementRegistry;
};

}
