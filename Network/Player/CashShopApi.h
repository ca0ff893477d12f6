/*
 * Declares the requests with which the game reads the shop, buys merchandise and manages
 * memberships on the server. Each call hands back a Task of its own result alias from
 * CashShopResults.h, and the alias tells how the request may fail. The calls with Indirect in
 * their names return the TrySendIndirectResult family, and the rest return SendResult or
 * TrySendResult. The implementing class takes its request machinery from Api and its contract from
 * the abstract interface. Purchases paid in the shop of the device carry a StorePurchase, which a
 * static helper turns into the protocol message.
 */
#pragma once

#include <optional>

#include "Base/Types/BlockKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/ShopTypes.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/CashShopResults.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"

namespace Nimb::Network {

// What the shop of the device tells of a purchase. The server verifies it.
struct StorePurchase {
    // The strings start empty and the struct checks none of them, so whoever builds it has to fill
    // them from one and the same purchase.
    std::string ProductId;
    std::string Receipt;
    std::string Price;
    std::string CurrencyCode;
    std::string Signature;
    std::string TransactionId;
    // Needs its initializer, because a plain bool in a default-initialized struct would hold an
    // indeterminate value, while the strings construct themselves.
    bool IsRestore = false;
};

// What is sold for money and crystals.
struct ICashShopApi {
    virtual ~ICashShopApi() = default;
    // The login brings what is on sale, so this asks nobody, and its changes change nothing.
    virtual Task<GetCashShopScriptApiResult> GetCashShopScriptAsync(std::string currentVersion) = 0;
    // The result names no error enum, unlike that of the script call, so there are no listed
    // server errors to branch on here.
    virtual Task<GetCashShopPurchaseInfoApiResult> GetCashShopPurchaseInfoAsync() = 0;
    // The packages of the group can be bought from now on.
    virtual Task<ActivateMerchandisePackageIndirectApiResult> ActivateMerchandisePackageIndirectAsync(
        MerchandiseGroupKey key, UtcTime activatedStartTime) = 0;
    virtual Task<ReceiveDailyRewardOfPeriodicMerchandiseIndirectApiResult>
    ReceiveDailyRewardOfPeriodicMerchandiseIndirectAsync(MerchandiseKey key) = 0;
    // The context names an advertisement that the player has watched for it.
    virtual Task<BuyMerchandiseByCurrencyApiResult> BuyMerchandiseByCurrencyAsync(
        MerchandiseKind kind, MerchandiseKey key, std::optional<std::string> adContextId) = 0;
    // The purchase comes by value, so the call keeps no reference to the caller's object, which
    // could be gone before the Task finishes.
    virtual Task<BuyMerchandiseByCashApiResult> BuyMerchandiseByCashAsync(MerchandiseKind kind, MerchandiseKey key,
                                                                          StorePurchase purchase) = 0;
    virtual Task<BuyBlockByBlockMileageApiResult> BuyBlockByBlockMileageAsync(SpecialBlockMachineKey machineKey,
                                                                              BlockKey blockKey, int multiply) = 0;
    // Differs from the block mileage purchase by its leading currencyKey, which picks the season
    // currency. The other arguments keep their order.
    virtual Task<BuyBlockBySeasonBlockMileageApiResult> BuyBlockBySeasonBlockMileageAsync(
        SeasonCurrencyKey currencyKey, SpecialBlockMachineKey machineKey, BlockKey blockKey, int multiply) = 0;
    virtual Task<GetGameSubscriptionInfoApiResult> GetGameSubscriptionInfoAsync() = 0;
    // Brings the same response message as GetGameSubscriptionInfoAsync, but wrapped in the
    // Indirect result, so the two results are handled differently.
    virtual Task<GetGameSubscriptionInfoIndirectApiResult> GetGameSubscriptionInfoIndirectAsync() = 0;
    virtual Task<BuySubscriptionByCashApiResult> BuySubscriptionByCashAsync(MerchandiseMembershipKey key,
                                                                            StorePurchase purchase) = 0;
    // Takes no StorePurchase, so a trial starts without any receipt from the shop of the device.
    virtual Task<BuySubscriptionTrialApiResult> BuySubscriptionTrialAsync(MerchandiseMembershipKey key) = 0;
    // Takes no StorePurchase either, and its errors are those of BuyMerchandiseByCurrencyAsync
    // under another name.
    virtual Task<BuyLiteMembershipApiResult> BuyLiteMembershipAsync(MerchandiseLiteMembershipKey key) = 0;
};

// Has two bases, so a pointer to it and a pointer to its ICashShopApi part may differ in address.
// Convert between them with the normal casts, never by reinterpreting.
class CashShopApi : public Api, public ICashShopApi {
public:
    using Interfaces = Types<ICashShopApi>;
    using Api::Api;

    // Static, so a payment message can be built without an Api object. It reads the purchase and
    // leaves it unchanged.
    static Protocol::ProtoCashShopPaymentInfo MakeProtoCashShopPaymentInfo(const StorePurchase& purchase);

    Task<GetCashShopScriptApiResult> GetCashShopScriptAsync(std::string currentVersion) override;
    Task<GetCashShopPurchaseInfoApiResult> GetCashShopPurchaseInfoAsync() override;
    Task<ActivateMerchandisePackageIndirectApiResult> ActivateMerchandisePackageIndirectAsync(
        MerchandiseGroupKey key, UtcTime activatedStartTime) override;
    Task<ReceiveDailyRewardOfPeriodicMerchandiseIndirectApiResult> ReceiveDailyRewardOfPeriodicMerchandiseIndirectAsync(
        MerchandiseKey key) override;
    Task<BuyMerchandiseByCurrencyApiResult> BuyMerchandiseByCurrencyAsync(
        MerchandiseKind kind, MerchandiseKey key, std::optional<std::string> adContextId) override;
    Task<BuyMerchandiseByCashApiResult> BuyMerchandiseByCashAsync(MerchandiseKind kind, MerchandiseKey key,
                                                                  StorePurchase purchase) override;
    Task<BuyBlockByBlockMileageApiResult> BuyBlockByBlockMileageAsync(SpecialBlockMachineKey machineKey,
                                                                      BlockKey blockKey, int multiply) override;
    Task<BuyBlockBySeasonBlockMileageApiResult> BuyBlockBySeasonBlockMileageAsync(SeasonCurrencyKey currencyKey,
                                                                                  SpecialBlockMachineKey machineKey,
                                                                                  BlockKey blockKey,
                                                                                  int multiply) override;
    Task<GetGameSubscriptionInfoApiResult> GetGameSubscriptionInfoAsync() override;
    Task<GetGameSubscriptionInfoIndirectApiResult> GetGameSubscriptionInfoIndirectAsync() override;
    Task<BuySubscriptionByCashApiResult> BuySubscriptionByCashAsync(MerchandiseMembershipKey key,
                                                                    StorePurchase purchase) override;
    Task<BuySubscriptionTrialApiResult> BuySubscriptionTrialAsync(MerchandiseMembershipKey key) override;
    Task<BuyLiteMembershipApiResult> BuyLiteMembershipAsync(MerchandiseLiteMembershipKey key) override;
};

}
