/*
 * Declares the one service that both tells prices and buys, so that screens need not know which
 * way of paying applies. Price methods answer at once; purchases are tasks that end when the store
 * or the server has answered. It keeps no state of its own between calls, only references to what
 * it works with.
 */
#pragma once

#include <optional>
#include <string>

#include "Base/Records/RewardItems.h"
#include "Engine/Tasks/Task.h"
#include "Features/Shop/Fwd.h"
#include "Framework/Widgets/Prices/PurchasePriceModel.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

class EnoughChecker;

// What the cash shop sells costs, and the purchases themselves. Screens buy packages through the CashShopPurchaseFlow.
// What answers nothing or false was not bought, of which the player has heard.
class CashShopPurchaseService : public Object {
public:
    CashShopPurchaseService(const CashShopScriptRecord& script, const MerchandiseLiteMembershipTable& liteMemberships,
                            const EnoughChecker& enoughChecker, INotEnoughOpener& notEnoughOpener,
                            Network::ICashShopApi& cashShopApi, Transactor& transactor,
                            InterruptionLock& interruptionLock, IInAppPurchaseService& inAppPurchases,
                            CashShopLoggingContextProvider& loggingContexts, PurchaseFailurePopups& failures)
        : _script(script),
          _liteMemberships(liteMemberships),
          _enoughChecker(enoughChecker),
          _notEnoughOpener(notEnoughOpener),
          _cashShopApi(cashShopApi),
          _transactor(transactor),
          _interruptionLock(interruptionLock),
          _inAppPurchases(inAppPurchases),
          _loggingContexts(loggingContexts),
          _failures(failures) {}

    // The package's PriceType decides whether this is an amount of currency, a store price, an
    // advertisement or free.
    Framework::PurchasePriceModel GetPrice(const MerchandisePackageInfo& package) const;
    // Periodic deals are priced in cash alone, by their product id.
    Framework::PurchasePriceModel GetPrice(const MerchandisePeriodicInfo& deal) const;
    // The result holds what the player can cover at the moment of the call, so ask again after his
    // holdings change.
    Framework::PurchasePriceModel GetPrice(const MerchandiseLiteMembershipInfo& membership) const;
    SubscriptionBillingInfo GetSubscriptionBillingInfo(const MerchandiseMembershipInfo& membership,
                                                       const std::string& fallbackIntroductoryPeriod) const;

    // The context names an advertisement that the player has watched for it.
    Task<std::optional<ItemUpdateCommitResult>> PurchasePackageAsync(MerchandiseKey key,
                                                                     std::optional<std::string> adContextId);
    // Goes straight to the cash way, without looking the deal up in the script.
    Task<std::optional<ItemUpdateCommitResult>> PurchasePeriodicAsync(MerchandiseKey key);
    // Those to try cost nothing.
    Task<bool> PurchaseMembershipAsync(MerchandiseMembershipKey key);
    // For currencies of the game.
    Task<bool> PurchaseLiteMembershipAsync(MerchandiseLiteMembershipKey key);

private:
    // Shared by packages and lite memberships, so both show a shortage in the same manner.
    Framework::PurchasePriceModel GetCurrencyPrice(const RewardItems& price) const;
    // Tells the player when he cannot.
    bool CanPay(const RewardItems& price) const;
    // Serves packages and periodic deals alike. Unlike BuyByCurrencyAsync() it takes no
    // interruption lock itself.
    Task<std::optional<ItemUpdateCommitResult>> BuyByCashAsync(MerchandiseKey key);
    // The price is taken by value, so the coroutine has its own copy for as long as it runs. The
    // context is empty when no advertisement was watched.
    Task<std::optional<ItemUpdateCommitResult>> BuyByCurrencyAsync(MerchandiseKey key, RewardItems price,
                                                                   std::optional<std::string> adContextId);

    // All of these are references used by coroutines after they resume, so what they name must
    // outlive each purchase that is still running.
    const CashShopScriptRecord& _script;
    const MerchandiseLiteMembershipTable& _liteMemberships;
    const EnoughChecker& _enoughChecker;
    INotEnoughOpener& _notEnoughOpener;
    Network::ICashShopApi& _cashShopApi;
    // Requests that this class sends to the game server are run through CommitAsync() with it,
    // which gives back the answer along with the commits.
    Transactor& _transactor;
    // Each scope needs a key object that lives at least as long as the scope, which is why the
    // purchases create one locally.
    InterruptionLock& _interruptionLock;
    IInAppPurchaseService& _inAppPurchases;
    CashShopLoggingContextProvider& _loggingContexts;
    // Shows failures for both ways of paying: by result for cash, by error code for refusals of
    // the game server.
    PurchaseFailurePopups& _failures;
};

}
