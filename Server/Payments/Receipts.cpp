/*
 * Turns a receipt sent by a game into a paid order and marks it as used. Take unpacks the receipt,
 * checks signature, product and owner in that order, and then records the order's id with the
 * player, so that the same receipt is refused the next time.
 */
#include "Server/Payments/Receipts.h"

#include <algorithm>

#include "CorvishSDK/Core/Ciphers.h"
#include "Engine/Records/Json.h"
#include "Entities/CashShop.pb.h"
#include "Saves.pb.h"
#include "Server/Accounts/Credentials.h"
#include "Server/Calls/CallTable.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server {

namespace {

constexpr const char* alreadyTaken = "SVR_ERROR_53815_ALREADY_COMPLETED_RECEIPT";

struct Receipt {
    std::string Payload;
    static void Describe(Record<Receipt>& record) { record.Field("Payload", &Receipt::Payload); }
};

struct SignedText {
    std::string json, signature;
    static void Describe(Record<SignedText>& record) {
        using Self = SignedText;
        record.Fields<&Self::json, &Self::signature>();
    }
};

}

void PaidOrder::Describe(Record<PaidOrder>& record) {
    using Self = PaidOrder;
    record.Fields<&Self::orderId, &Self::productId, &Self::obfuscatedAccountId, &Self::purchaseTime>();
}

std::string Receipts::NameOf(std::string_view mid) { return CorvishSDK::ToHex(CorvishSDK::Sha1(mid)); }

PaidOrder Receipts::Take(Caller& caller, const Protocol::ProtoCashShopPaymentInfo& payment,
                         const std::string& productId, const char* ofSomebodyElse) {
    // Payload is itself JSON in a string, so it takes two readings to reach the text and its
    // signature.
    const auto text = Json::Read<SignedText>(Json::Read<Receipt>(payment.receipt()).Payload);
    const Credentials credentials(caller.Players.Setting("key", Credentials::NewKey));
    // Checked on the text as it came, since an order written anew might differ in its characters.
    if (!credentials.IsOrder(text.json, text.signature)) throw Refusal(NotGenuine);
    const auto order = Json::Read<PaidOrder>(text.json);
    if (order.productId != productId || productId.empty()) throw Refusal(NotGenuine);
    if (order.obfuscatedAccountId != NameOf(caller.Mid)) throw Refusal(ofSomebodyElse);
    auto& taken = *caller.Player.mutable_payments()->mutable_orders();
    // Comes after the other checks, so a refused order leaves the list unchanged.
    if (std::ranges::find(taken, order.orderId) != taken.end()) throw Refusal(alreadyTaken);
    *taken.Add() = order.orderId;
    return order;
}

}
