#pragma once

#include "Base/Types/ShopKeys.h"
#include "Engine/Core/Vector.h"
#include "Engine/Tasks/Task.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

// Buys what lasts for days, and shows the player what he has begun. It takes turns with all other purchases, and goes
// on when the screen that began it is gone.
class SubscriptionPurchaseFlow : public Object {
public:
    SubscriptionPurchaseFlow(CashShopPurchaseFlow& purchases, CashShopPurchaseService& service,
                             PeriodicRewardService& dailyRewards, MembershipSubscribedPopupOpener& popups,
                             GainFlow& gains)
        : _purchases(purchases), _service(service), _dailyRewards(dailyRewards), _popups(popups), _gains(gains) {}

    // What the deal pays at once flies from this place on the screen.
    Task<> BuyDealAsync(MerchandiseKey deal, Vector2 place);
    Task<> JoinAsync(const MerchandiseMembershipInfo& membership);
    Task<> JoinAsync(const MerchandiseLiteMembershipInfo& membership);

private:
    Task<> BuyDealInTurnAsync(MerchandiseKey deal, Vector2 place);
    Task<> JoinInTurnAsync(MerchandiseMembershipKey key, std::optional<int> daysToTry);
    Task<> JoinInTurnAsync(MerchandiseLiteMembershipKey key, int days);

    CashShopPurchaseFlow& _purchases;
    CashShopPurchaseService& _service;
    PeriodicRewardService& _dailyRewards;
    MembershipSubscribedPopupOpener& _popups;
    GainFlow& _gains;
};

}
