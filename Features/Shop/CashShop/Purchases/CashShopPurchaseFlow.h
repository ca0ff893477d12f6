#pragma once

#include <functional>

#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Engine/Core/Vector.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

struct IAdService;

// Buys packages for all screens of the shop, and shows the player what he got. One at a time, however often he taps. It
// goes on when the screen that began it is gone.
class CashShopPurchaseFlow : public Object {
public:
    CashShopPurchaseFlow(CashShopPurchaseService& service, IAdService& advertisements, IRewardReceiveFlow& rewards,
                         GainFlow& gains)
        : _service(service), _advertisements(advertisements), _rewards(rewards), _gains(gains) {}

    // Until the player has seen all that he got.
    bool IsPurchasing() const { return _flow.IsRunning(); }
    // Calls back once it is bought. Currencies that are sold alone fly from this place on the screen.
    Task<> BuyAsync(MerchandisePackageInfo package, Vector2 place, std::function<void()> onBought = {});
    // What is bought in another way waits for its turn, too.
    Task<> RunAsync(std::function<Task<>()> purchase) { return _flow.Run(std::move(purchase)); }

private:
    Task<> BuyInTurnAsync(MerchandisePackageInfo package, Vector2 place, std::function<void()> onBought);

    CashShopPurchaseService& _service;
    IAdService& _advertisements;
    IRewardReceiveFlow& _rewards;
    GainFlow& _gains;
    OneFlow _flow;
};

}
