#pragma once

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

#include "Features/Purchases/Fwd.h"

// What the game sells for money, and what the store of the device says of it.
namespace Nimb::Billing {

enum class ProductType { Consumable, NonConsumable, Subscription };

struct ProductDefinition {
    ProductType type = ProductType::Consumable;
    std::string name, category;
    // The game's own, and those of the stores.
    std::string id, googleID, appleID, onestoreID, galaxyID;

    // By this one everybody knows the product, whatever the store is.
    const std::string& storeSpecificID() const { return googleID; }
    // One name in common is enough.
    bool operator==(const ProductDefinition& other) const { return googleID == other.googleID || id == other.id; }
};

// Bought once or several times, and used up.
struct Product {
    ProductDefinition definition;
    // Of a purchase that the store has not forgotten yet. Empty when there is none, as is all that tells of it.
    std::string transactionID = {};
    // For the game server.
    std::string receipt = {};
    std::string isoCurrencyCode = {};
    double price = 0;
    // In the player's language.
    std::string priceString = {};
    std::string signature = {};
};

enum class RecurrenceMode { INFINITE_RECURRING = 1, FINITE_RECURRING, NON_RECURRING };

// What a subscription costs for some time.
struct PriceInfo {
    double price = 0;
    std::string priceString, isoCurrencyCode;
    // "P1M" is a month.
    std::string period;
    int cycleCount = 0;
    RecurrenceMode recurrenceMode = {};
};

struct GoogleOfferDetail {
    std::string basePlanId;
    // Empty for the plan itself.
    std::string offerId;
    std::vector<std::string> offerTags;
    std::string offerToken;
    // One after the other. The last one stays.
    std::vector<PriceInfo> prices;
};

struct Subscription {
    ProductDefinition definition;
    std::vector<GoogleOfferDetail> googleOfferDetails = {};
    std::string originalTransactionID = {}, transactionID = {}, receipt = {};
    // The store has heard that the player got it.
    bool isSubscribed = false;
    std::string signature = {};
};

using StoreItem = std::variant<Product, Subscription>;
const ProductDefinition& DefinitionOf(const StoreItem& item);
const std::string& TransactionOf(const StoreItem& item);
// Paid, while the store still waits to hear that the player got it.
bool IsUnfinished(const StoreItem& item);

// Stores count money in millionths.
inline double PriceOfMicros(std::int64_t micros) { return static_cast<double>(micros) / 1e6; }

// In this form all receipts go to the game server. The payload is what the store has signed.
std::string WriteReceipt(const std::string& store, const std::string& transactionId, const std::string& payload);

}
