/*
 * Plays the scene for a restored purchase. OnReserved keeps the purchase and PlayAsync reads it
 * later, so the reservation has to come first. PlayAsync confirms the restoration in a popup, then
 * chooses by product type what else to show; a type that matches none of its three tests ends
 * after that popup.
 */
#include "Features/Shop/CashShop/Purchases/RestoredPurchases.h"

#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Features/Shop/CashShop/Memberships/MembershipSubscribedPopup.h"
#include "Features/Shop/CashShop/Purchases/PeriodicRewardService.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Openers/Flows.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"

namespace Nimb::Game {

void CashShopPurchaseRestoreInterruptionHandler::OnReserved(const SharedInterruptionArgument& argument) {
    // The cast gives null both for a null argument and for one of another type, so either one
    // throws below.
    _purchase = std::dynamic_pointer_cast<const PurchaseRestoredArgument>(argument);
    if (!_purchase) throw InvalidCastException("The reservation names no purchase.");
}

Task<> CashShopPurchaseRestoreInterruptionHandler::PlayAsync() {
    // A copy, so that a new reservation during the waits below cannot change what is shown.
    const InAppPurchaseResultInfo purchase = _purchase->Result;
    _services.Events.OnBeforeInterruptionPlay(InterruptionType::PurchaseRestored);
    co_await _services.CommonPopups.OpenOkPopupAsync(CashShopTextKeys::PurchaseRestore,
                                                     InAppPurchaseTextKeys::RestoreComplete);
    if (purchase.ProductType() == ProductType::CashShopConsumable) co_await ShowConsumableAsync(purchase);
    if (purchase.ProductType() == ProductType::VeskPass) co_await ShowPassAsync(purchase);
    if (purchase.ProductType() == ProductType::CashShopMembership) co_await _services.Memberships.OpenAsync_Cash();
}

Task<> CashShopPurchaseRestoreInterruptionHandler::ShowConsumableAsync(InAppPurchaseResultInfo purchase) {
    const MerchandiseKey key(purchase.Context.ProductId);
    const bool paysDaily = _services.Script.TryGetMerchandiseKind(key) == MerchandiseKind::Periodic;
    // Not awaited: the rewards open without waiting for this request to end.
    if (paysDaily) _services.PeriodicRewards.RequestPeriodicRewardAsync(key);
    co_await _services.Rewards.RunAsync(*purchase.Reward, {});
    if (paysDaily) _services.PeriodicRewards.AnnounceMail();
}

Task<> CashShopPurchaseRestoreInterruptionHandler::ShowPassAsync(InAppPurchaseResultInfo purchase) {
    // The inner wait ends when the popup is open, the outer one when it is closed, so the rewards
    // do not cover it.
    co_await PopupViews::WaitUntilClosedAsync(*co_await _services.Popups.OpenAsync("UIActivatedVeskPassPopup"));
    co_await _services.Rewards.OpenRewardPopupAsync(purchase.Reward->RewardGroup, {});
    _services.Events.RefreshDailyMissionUI(RefreshRecordReason::PurchasedVeskPass);
}

}
