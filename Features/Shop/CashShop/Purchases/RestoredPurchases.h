#pragma once

#include "Engine/Injection/Argument.h"
#include "Features/Purchases/PurchaseRestoredArgument.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

// Shows the player what he has paid for earlier: when the game ended too soon, or when he has paid late.
class CashShopPurchaseRestoreInterruptionHandler : public Object, public IInterruptionHandler {
public:
    struct Services {
        GameEventBus& Events;
        const CashShopScriptRecord& Script;
        CommonPopupOpener& CommonPopups;
        Framework::PopupOpener& Popups;
        IRewardReceiveFlow& Rewards;
        PeriodicRewardService& PeriodicRewards;
        MembershipSubscribedPopupOpener& Memberships;
    };

    explicit CashShopPurchaseRestoreInterruptionHandler(const Services& services) : _services(services) {}

    void OnReserved(const SharedInterruptionArgument& argument) override;
    Task<> PlayAsync() override;

private:
    Task<> ShowConsumableAsync(InAppPurchaseResultInfo purchase);
    Task<> ShowPassAsync(InAppPurchaseResultInfo purchase);

    const Services& _services;
    std::shared_ptr<const PurchaseRestoredArgument> _purchase;
};

}
