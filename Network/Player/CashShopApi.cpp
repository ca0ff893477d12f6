/*
 * Talks to the server about the cash shop: purchases with currency, mileage or cash,
 * subscriptions, and what was bought before. A method fills the protobuf request from its typed
 * arguments and sends it with a callback, and the callback turns the answer into a Transaction
 * whose commands bring the records up to date. The helpers at the top build the parts that several
 * callbacks share. GetCashShopScriptAsync is the exception, as it sends nothing.
 */
#include "Network/Player/CashShopApi.h"

#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

// Both kinds named here have a case; a value cast from some other number falls out of the switch
// and throws instead of sending a wrong kind.
Protocol::ProtoMerchandiseKind ToProtoMerchandiseKind(MerchandiseKind kind) {
    switch (kind) {
        case MerchandiseKind::Package: return Protocol::ProtoMerchandiseKind::PACKAGE;
        case MerchandiseKind::Periodic: return Protocol::ProtoMerchandiseKind::PERIODIC;
    }
    throw ArgumentOutOfRangeException("There is no such kind of merchandise.");
}

template <class TResponse>
void AddPurchaseInfo(CommandList& commands, const TResponse& response) {
    // At most one of the two is taken, the package first. An answer with neither adds no command,
    // so the records of purchases stay as they are.
    if (response.has_packagepurchaseinfo()) {
        commands.Add<UpdatePackagePurchaseInfoCommand>(response.packagepurchaseinfo());
    } else if (response.has_periodicpurchaseinfo()) {
        commands.Add<UpdatePeriodicPurchaseInfoCommand>(response.periodicpurchaseinfo());
    }
}

template <class TResponse>
Transaction CreateBlockPurchase(TransactionType type, const TResponse& response, UtcTime requestTime) {
    CommandList commands;
    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
    // Buying a block also counts towards collecting events, so the same special block results are
    // used a second time here, after the commands that update the items.
    IncreaseEventCollectingCollectSpecialBlockCommand::Appends(
        commands, response.itemupdateresult().specialblockitemupdateresults());
    return Transaction(type, std::move(commands));
}

// The pointer to the list is of use only while the answer lives, so the answer's owner is passed
// along with it.
Transaction CreateSubscriptions(const std::shared_ptr<const Protocol::ProtoGetGameSubscriptionInfoRes>& response) {
    return Transaction::Of<UpdateMembershipInfoCommand>(
        TransactionType::GetGameSubscriptionInfo,
        UpdateMembershipInfoCommand::Infos(response, &response->subscriptionlist()));
}

template <class TResponse>
Transaction CreateSubscription(TransactionType type, const std::shared_ptr<const TResponse>& response) {
    CommandList commands;
    if (response->has_gamesubscriptioninfo()) {
        // The aliasing constructor of std::shared_ptr: the result points at the subscription but
        // shares ownership of the whole answer, which therefore stays alive as long as the command
        // holds its part.
        commands.Add<UpdateMembershipPurchaseInfoCommand>(
            std::shared_ptr<const Protocol::ProtoGameSubscriptionInfo>(response, &response->gamesubscriptioninfo()));
    }
    // Without subscription info this is a transaction with an empty list of commands, not an
    // error.
    return Transaction(type, std::move(commands));
}

}

// Shared by the purchases that are paid with cash, of merchandise as well as of subscriptions, so
// a field added here reaches both.
Protocol::ProtoCashShopPaymentInfo CashShopApi::MakeProtoCashShopPaymentInfo(const StorePurchase& purchase) {
    Protocol::ProtoCashShopPaymentInfo info;
    // The server expects this one for all shops.
    info.set_storekind(Protocol::ProtoCashShopPaymentInfo::GOOGLE_PLAY_STORE);
    info.set_productid(purchase.ProductId);
    info.set_receipt(purchase.Receipt);
    info.set_price(purchase.Price);
    info.set_currencycode(purchase.CurrencyCode);
    info.set_signature(purchase.Signature);
    info.set_transactionid(purchase.TransactionId);
    info.set_isrestoration(purchase.IsRestore);
    return info;
}

// Completes without asking the server: the argument is ignored and an empty script goes to the
// command. No request supplies a time here, hence the fixed FarFuture.
Task<GetCashShopScriptApiResult> CashShopApi::GetCashShopScriptAsync(std::string) {
    const auto script = std::make_shared<const Protocol::ProtoGetCashShopScriptRes>();
    co_return GetCashShopScriptApiResult(
        {script, UtcTime::FarFuture},
        Transaction::Of<UpdateCashShopScriptCommand>(TransactionType::UpdateCashShopScriptRecord, script));
}

Task<GetCashShopPurchaseInfoApiResult> CashShopApi::GetCashShopPurchaseInfoAsync() {
    using Message = std::shared_ptr<const Protocol::ProtoGetCashShopPurchaseInfoRes>;
    // The callback asks for the shared pointer and not for the message, so the command can be
    // given the whole answer without a copy.
    return Send(*_sender, Rpcs::GetCashShopPurchaseInfo, {}, [](const Message& response) {
        return Transaction::Of<UpdateCashShopPurchaseInfoCommand>(TransactionType::UpdateCashShopPurchaseInfo,
                                                                  response);
    });
}

Task<ActivateMerchandisePackageIndirectApiResult> CashShopApi::ActivateMerchandisePackageIndirectAsync(
    MerchandiseGroupKey key, UtcTime activatedStartTime) {
    Protocol::ProtoActivateMerchandisePackageReq request;
    request.set_groupkey(key.ToString());
    request.set_activatedstarttimemillisec(activatedStartTime.GetValue());
    return TrySendIndirect(*_sender, Rpcs::ActivateMerchandisePackage, request,
                           [](const Protocol::ProtoActivateMerchandisePackageRes& response) {
                               return Transaction::Of<UpdatePackagePurchaseInfoCommand>(
                                   TransactionType::ActivateMerchandisePackage, response.packagepurchaseinfo());
                           });
}

Task<ReceiveDailyRewardOfPeriodicMerchandiseIndirectApiResult>
CashShopApi::ReceiveDailyRewardOfPeriodicMerchandiseIndirectAsync(MerchandiseKey key) {
    Protocol::ProtoReceiveDailyRewardOfMerchandisePeriodicReq request;
    request.set_key(key.ToString());
    return TrySendIndirect(*_sender, Rpcs::ReceiveDailyRewardOfPeriodicMerchandise, request,
                           [](const Protocol::ProtoReceiveDailyRewardOfMerchandisePeriodicRes& response) {
                               CommandList commands;
                               // A message field that is absent reads as an empty default, so its
                               // presence is tested first; without the info the transaction has no
                               // commands.
                               if (response.has_periodicpurchaseinfo()) {
                                   commands.Add<UpdatePeriodicPurchaseInfoCommand>(response.periodicpurchaseinfo());
                               }
                               return Transaction(TransactionType::ReceivePeriodicMerchandiseReward,
                                                  std::move(commands));
                           });
}

// Using co_return makes the method a coroutine, so the exception for an unknown kind ends up in
// the returned task instead of being thrown at the caller.
Task<BuyMerchandiseByCurrencyApiResult> CashShopApi::BuyMerchandiseByCurrencyAsync(
    MerchandiseKind kind, MerchandiseKey key, std::optional<std::string> adContextId) {
    Protocol::ProtoBuyMerchandiseByCurrencyReq request;
    request.set_key(key.ToString());
    request.set_merchandisekind(ToProtoMerchandiseKind(kind));
    // The field stays unset for nullopt; dereferencing an empty optional would be undefined.
    if (adContextId) request.set_adcontextid(*adContextId);
    co_return co_await TrySend<BuyMerchandiseByCurrencyError>(
        *_sender, Rpcs::BuyMerchandiseByCurrency, std::move(request), [](const auto& response, UtcTime requestTime) {
            CommandList commands;
            AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
            AddPurchaseInfo(commands, response);
            return Transaction(TransactionType::BuyMerchandise, std::move(commands));
        });
}

Task<BuyMerchandiseByCashApiResult> CashShopApi::BuyMerchandiseByCashAsync(MerchandiseKind kind, MerchandiseKey key,
                                                                           StorePurchase purchase) {
    Protocol::ProtoBuyMerchandiseByCashReq request;
    request.set_key(key.ToString());
    request.set_merchandisekind(ToProtoMerchandiseKind(kind));
    *request.mutable_paymentinfo() = MakeProtoCashShopPaymentInfo(purchase);
    co_return co_await TrySend<BuyMerchandiseByCashError>(
        *_sender, Rpcs::BuyMerchandiseByCash, std::move(request),
        [](const Protocol::ProtoBuyMerchandiseByCashRes& response, UtcTime requestTime) {
            CommandList commands;
            // The answer to a cash purchase carries its items in rewardresult, so they are parsed
            // from there directly in place of AddItemUpdate. The items come before the purchase
            // info, as in the purchase by currency.
            ItemUpdateResultUtils::ParseAndAppendCommands(response.rewardresult(), commands,
                                                          FireUIChangeSignalFlag::All, requestTime);
            AddPurchaseInfo(commands, response);
            return Transaction(TransactionType::BuyMerchandise, std::move(commands));
        });
}

Task<BuyBlockByBlockMileageApiResult> CashShopApi::BuyBlockByBlockMileageAsync(SpecialBlockMachineKey machineKey,
                                                                               BlockKey blockKey, int multiply) {
    Protocol::ProtoBuyBlockByBlockMileageReq request;
    request.set_blockmachinekey(machineKey.ToString());
    request.set_blockkey(blockKey.GetValue());
    request.set_multiply(multiply);
    // CreateBlockPurchase does the same for both kinds of mileage; the transaction type is what
    // tells them apart.
    return Send(*_sender, Rpcs::BuyBlockByBlockMileage, request, [](const auto& response, UtcTime requestTime) {
        return CreateBlockPurchase(TransactionType::BuyBlockByBlockMileage, response, requestTime);
    });
}

Task<BuyBlockBySeasonBlockMileageApiResult> CashShopApi::BuyBlockBySeasonBlockMileageAsync(
    SeasonCurrencyKey currencyKey, SpecialBlockMachineKey machineKey, BlockKey blockKey, int multiply) {
    Protocol::ProtoBuyBlockBySeasonBlockMileageReq request;
    // The season's currency has a key of its own; this is the one field that
    // BuyBlockByBlockMileageAsync does not send.
    request.set_seasonblockmileagekey(currencyKey.ToString());
    request.set_blockmachinekey(machineKey.ToString());
    request.set_blockkey(blockKey.GetValue());
    request.set_multiply(multiply);
    return Send(*_sender, Rpcs::BuyBlockBySeasonBlockMileage, request, [](const auto& response, UtcTime requestTime) {
        return CreateBlockPurchase(TransactionType::BuyBlockBySeasonBlockMileage, response, requestTime);
    });
}

Task<GetGameSubscriptionInfoApiResult> CashShopApi::GetGameSubscriptionInfoAsync() {
    // The request has no fields to fill. CreateSubscriptions serves the direct and the indirect
    // call, so both end in the same GetGameSubscriptionInfo transaction.
    return Send(*_sender, Rpcs::GetGameSubscriptionInfo, {}, CreateSubscriptions);
}

Task<GetGameSubscriptionInfoIndirectApiResult> CashShopApi::GetGameSubscriptionInfoIndirectAsync() {
    return TrySendIndirect(*_sender, Rpcs::GetGameSubscriptionInfo, {}, CreateSubscriptions);
}

Task<BuySubscriptionByCashApiResult> CashShopApi::BuySubscriptionByCashAsync(MerchandiseMembershipKey key,
                                                                             StorePurchase purchase) {
    Protocol::ProtoBuySubscriptionByCashReq request;
    request.set_merchandisekey(key.ToString());
    *request.mutable_paymentinfo() = MakeProtoCashShopPaymentInfo(purchase);
    using Message = std::shared_ptr<const Protocol::ProtoBuySubscriptionByCashRes>;
    // The request is moved since the payment info holds the receipt and the signature as strings,
    // which are not read here afterwards.
    return TrySend<BuySubscriptionByCashError>(
        *_sender, Rpcs::BuySubscriptionByCash, std::move(request),
        [](const Message& response) { return CreateSubscription(TransactionType::BuySubscriptionByCash, response); });
}

// A trial carries no payment info. The answer is handled as for a purchase with cash, just under
// its own transaction type.
Task<BuySubscriptionTrialApiResult> CashShopApi::BuySubscriptionTrialAsync(MerchandiseMembershipKey key) {
    Protocol::ProtoBuySubscriptionTrialReq request;
    request.set_merchandisekey(key.ToString());
    using Message = std::shared_ptr<const Protocol::ProtoBuySubscriptionTrialRes>;
    return Send(*_sender, Rpcs::BuySubscriptionTrial, request, [](const Message& response) {
        return CreateSubscription(TransactionType::BuySubscriptionTrial, response);
    });
}

Task<BuyLiteMembershipApiResult> CashShopApi::BuyLiteMembershipAsync(MerchandiseLiteMembershipKey key) {
    Protocol::ProtoBuyMembershipLiteReq request;
    request.set_membershiplitekey(key.ToString());
    using Message = std::shared_ptr<const Protocol::ProtoBuyMembershipLiteRes>;
    return TrySend<BuyLiteMembershipError>(
        *_sender, Rpcs::BuyMembershipLite, request, [](const Message& response, UtcTime requestTime) {
            CommandList commands;
            AddItemUpdate(commands, *response, FireUIChangeSignalFlag::All, requestTime);
            // The item update is added in any case, the membership info just when the answer has
            // it. As with the subscriptions, the shared pointer to the part keeps the whole answer
            // alive.
            if (response->has_membershipliteinfo()) {
                commands.Add<UpdateLiteMembershipPurchaseInfoCommand>(
                    std::shared_ptr<const Protocol::ProtoMembershipLiteInfo>(response,
                                                                             &response->membershipliteinfo()));
            }
            return Transaction(TransactionType::BuyLiteMembershipByCurrency, std::move(commands));
        });
}

}
