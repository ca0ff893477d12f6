/*
 * Tells the main scene how to build the shop and how to play its interruptions. A static object
 * registers two functions under the name "Shop". BindShop fills the container through four
 * helpers, one for each area, and BindInterruptions later works on the scene whose container was
 * filled. The second relies on the first, because it resolves a daemon that the first has bound.
 * Services meet only through the container, so a class that others take as a constructor argument
 * has to be bound in the form in which they ask for it.
 */
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Features/Shop/CashShop/CashShopLoggingContextProvider.h"
#include "Features/Shop/CashShop/CashShopOpener.h"
#include "Features/Shop/CashShop/Details/PackageRewardDetails.h"
#include "Features/Shop/CashShop/Details/UICashShopPackageDetailPopupPresenter.h"
#include "Features/Shop/CashShop/Entrances/CashShopGuides.h"
#include "Features/Shop/CashShop/Entrances/CashShopInterruptions.h"
#include "Features/Shop/CashShop/Memberships/MembershipPaymentRewards.h"
#include "Features/Shop/CashShop/Memberships/MembershipSubscribedPopup.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseFlow.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseHandler.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseService.h"
#include "Features/Shop/CashShop/Purchases/FunctionalItemPurchaseListener.h"
#include "Features/Shop/CashShop/Purchases/MerchandisePeriodicDailyRewardDaemon.h"
#include "Features/Shop/CashShop/Purchases/PeriodicRewardService.h"
#include "Features/Shop/CashShop/Purchases/PurchaseFailurePopups.h"
#include "Features/Shop/CashShop/Purchases/RestoredPurchases.h"
#include "Features/Shop/CashShop/Purchases/SubscriptionPurchaseFlow.h"
#include "Features/Shop/Costumes/CostumeShopPanelOpener.h"
#include "Features/Shop/Costumes/CostumeShopRedDotFlagRepo.h"
#include "Features/Shop/Items/InventoryNewDotFlags.h"
#include "Features/Shop/Offers/CashShopImageRepo.h"
#include "Features/Shop/Offers/CashShopPanelNewDotService.h"
#include "Features/Shop/Offers/MembershipChecker.h"
#include "Features/Shop/Offers/MembershipUpdater.h"
#include "Features/Shop/Offers/MerchandiseActivateService.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityDaemon.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Features/Shop/Offers/MerchandiseConditionChecker.h"
#include "Features/Shop/TimeCurrencies/TimeCurrencyPurchasePopupOpener.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

// MembershipUpdater and MerchandiseAvailabilityDaemon work by merely existing: they react to time
// and to changed records, and the tests construct them and call nothing on them but Dispose. That
// is why these two are Eager, while the rest can wait until somebody asks for them.
void BindOffers(Container& container) {
    // Bound by its interfaces, since MerchandiseConditionChecker takes an IMembershipChecker and
    // not this class.
    container.BindInterfacesSingle<MembershipChecker>();
    container.BindInterfacesSingle<MembershipUpdater>().Eager();
    // Bound as the class itself, because its users take a MerchandiseConditionChecker and it
    // offers no interface of its own.
    container.BindSingle<MerchandiseConditionChecker>();
    container.BindSingle<CashShopImageRepo>();
    container.BindSingle<CashShopPanelNewDotService>();
    container.BindSingle<MerchandiseActivateService>();
    container.BindSingle<MerchandiseAvailabilityRepo>();
    container.BindInterfacesSingle<MerchandiseAvailabilityDaemon>().Eager();
}

void BindCashShop(Container& container) {
    container.BindInterfacesSingle<CashShopOpener>();
    container.BindSingle<CashShopLoggingContextProvider>();
    container.BindSingle<CashShopPurchaseService>();
    container.BindSingle<PurchaseFailurePopups>();
    container.BindInterfacesSingle<CashShopPurchaseHandler>();
    container.BindSingle<PeriodicRewardService>();
    container.BindInterfacesSingle<MerchandisePeriodicDailyRewardDaemon>().Eager();
    container.BindSingle<MembershipSubscribedPopupOpener>();
    container.BindSingle<MembershipAccumulatedPaymentRewardPopupOpener>();
    container.BindSingle<CashShopPurchaseFlow>();
    container.BindSingle<SubscriptionPurchaseFlow>();
    container.BindInterfacesSingle<FunctionalItemPurchaseListener>().Eager();
    container.BindSingle<CashShopDetailPopupOpener>();
    container.BindSingle<PackageRewardDetails>();
    container.BindInterfacesSingle<AcquisitionGuideActionProvider_CashShopGroup>();
    container.BindInterfacesSingle<AcquisitionGuideActionProvider_CashShopPeriodic>();
    container.BindInterfacesSingle<AcquisitionGuideActionProvider_CashShopMembership>();
    // Not Eager on purpose: BindInterruptions resolves it by hand after the handlers are bound. If
    // it started earlier it could reserve an advertisement that no handler can play yet.
    container.BindSingle<CashShopAdvertisementReserveDaemon>();
}

void BindTimeCurrencies(Container& container) {
    container.BindSingle<TimeCurrencyPurchasePopupOpener>();
    container.BindInterfacesSingle<AcquisitionGuideActionProvider_TimeCurrency>();
}

void BindBagAndClothes(Container& container) {
    // Bound both ways, so that one instance serves those who ask for an interface and those who
    // ask for the class.
    container.BindInterfacesAndSelfSingle<InventoryNewDotFlag>();
    container.BindInterfacesAndSelfSingle<BlockInventoryNewDotFlag>();
    container.BindSingle<CostumeStoreReader>();
    container.BindInterfacesAndSelfSingle<CostumeShopRedDotFlagRepo>();
    container.BindInterfacesAndSelfSingle<CostumeShopPanelOpener>();
}

void BindShop(Container& container) {
    BindOffers(container);
    BindCashShop(container);
    BindTimeCurrencies(container);
    BindBagAndClothes(container);
}

// Needs a container that BindShop has already filled. No function here binds InterruptionManager,
// so the container must know that as well. Each handler is tied to one InterruptionType, and a new
// one belongs above the last Resolve, which sets the advertisements going.
void BindInterruptions(Scene& scene) {
    // Taken by reference, so that the handlers reach the manager which the container shares with
    // everybody.
    auto& interruptions = scene.GetContainer().Resolve<InterruptionManager>();
    interruptions.BindHandler<CashShopAdvertisementInterruptionHandler>(InterruptionType::CashShopAdvertisement);
    interruptions.BindHandler<TimeDealPopupInterruptionHandler>(InterruptionType::TimeDealDetailPopup);
    interruptions.BindHandler<CashShopPurchaseRestoreInterruptionHandler>(InterruptionType::PurchaseRestored);
    // Only now somebody can play them.
    scene.GetContainer().Resolve<CashShopAdvertisementReserveDaemon>();
}

// Constructed during static initialization, when no scene can be counted on, so it passes on only
// the addresses of the two functions. The language fixes no order among such objects in different
// source files, so BindShop must not count on another part having been registered first.
const Framework::RegisterMainScenePart registeredShop("Shop", &BindShop, &BindInterruptions);

}

}
