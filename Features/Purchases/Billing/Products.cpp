/*
 * Reads what products and subscriptions have in common out of a StoreItem, decides whether one is
 * unfinished, and writes receipts as JSON.
 */
#include "Features/Purchases/Billing/Products.h"

#include "Engine/Records/Json.h"

namespace Nimb::Billing {

namespace {

struct ReceiptStructure {
    std::string Store, TransactionID, Payload;

    static void Describe(Record<ReceiptStructure>& record) {
        using Self = ReceiptStructure;
        record.Fields<&Self::Store, &Self::TransactionID, &Self::Payload>();
    }
};

}

const ProductDefinition& DefinitionOf(const StoreItem& item) {
    // The lambda names its return type, or it would return a copy and the reference would dangle.
    return std::visit([](const auto& known) -> const ProductDefinition& { return known.definition; }, item);
}

const std::string& TransactionOf(const StoreItem& item) {
    return std::visit([](const auto& known) -> const std::string& { return known.transactionID; }, item);
}

bool IsUnfinished(const StoreItem& item) {
    const auto* subscription = std::get_if<Subscription>(&item);
    // A product with transactionID T1 is unfinished; a subscription with T1 is so only until
    // isSubscribed is set.
    return !TransactionOf(item).empty() && !(subscription && subscription->isSubscribed);
}

std::string WriteReceipt(const std::string& store, const std::string& transactionId, const std::string& payload) {
    return Json::Write(ReceiptStructure{store, transactionId, payload});
}

}
