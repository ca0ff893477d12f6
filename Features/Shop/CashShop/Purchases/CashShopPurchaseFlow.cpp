/*
 * Runs a purchase from the tap to the showing of rewards, inside the OneFlow that keeps purchases
 * apart. An advertisement, if the package asks for one, comes first, then the purchase through the
 * service, then the caller's callback and the rewards.
 */
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseFlow.h"

#include "Features/Shop/CashShop/Purchases/CashShopPurchaseService.h"
#include "Game/Analytics/Ads/AdService.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Openers/Flows.h"

namespace Nimb::Game {

Task<> CashShopPurchaseFlow::BuyAsync(MerchandisePackageInfo package, Vector2 place, std::function<void()> onBought) {
    return _flow.Run([&] { return BuyInTurnAsync(std::move(package), place, std::move(onBought)); });
}

Task<> CashShopPurchaseFlow::BuyInTurnAsync(MerchandisePackageInfo package, Vector2 place,
                                            std::function<void()> onBought) {
    std::optional<std::string> watched;
    if (package.PriceType == CashShopPriceType::Advertisement) {
        const AdResult advertisement = co_await _advertisements.LoadAndShowAdAsync(AdPlacementId::CashShop);
        // Without the reward of the advertisement the purchase ends before the service is asked.
        if (!advertisement.IsRewarded) co_return;
        watched = advertisement.AdContextId;
    }
    const auto bought = co_await _service.PurchasePackageAsync(package.Key, std::move(watched));
    if (!bought) co_return;
    // Comes before the rewards are shown, and not at all when the service answers nothing.
    if (onBought) onBought();
    if (package.PackageType == PackageType::Currency) {
        _gains.RunAsync(RewardGroup(bought->RewardGroup.ConvertToDisplayRewardPairs()), place);
    } else {
        co_await _rewards.RunAsync(*bought, {});
    }
}

}
