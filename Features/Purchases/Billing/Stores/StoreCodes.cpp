/*
 * Translates the result codes of three stores into the game's failure reasons, with one column for
 * each kind of request. Each store has its own constant table, which its public function searches
 * through Find. The same number can mean different things, so a code must go to the function of
 * its own store: 7 is ExistingPurchasePending for Google Play but TransactionRemained for ONE
 * Store.
 */
#include "Features/Purchases/Billing/Stores/StoreCodes.h"

#include <algorithm>
#include <array>

namespace Nimb::Billing::StoreCodes {

namespace {

using Start = InitializeFailureReason;
using Buy = PurchaseFailureReason;
using Consume = ConsumeFailureReason;
using Acknowledge = AcknowledgeFailureReason;

// A row names a reason only for the requests it concerns, and the other columns keep the defaults
// of StoreCode. So 8 says something about consuming and acknowledging, but a purchase that fails
// with 8 gets the default reason. Rows without names must keep the order code, initialize,
// purchase, consume, acknowledge. The reason for 7 also steers OnSubscribeFinished, which turns it
// into deferred or AlreadySubscribed.
constexpr auto googlePlay = std::to_array<StoreCode>({
    {.Code = -1, .Initialize = Start::ServiceUnavailable},
    {.Code = 1, .Purchase = Buy::UserCancelled},
    {2, Start::ServiceUnavailable, Buy::ServiceUnavailable, Consume::ServiceUnavailable,
     Acknowledge::ServiceUnavailable},
    {.Code = 3, .Initialize = Start::PurchasingUnavailable, .Purchase = Buy::PurchasingUnavailable},
    {.Code = 4, .Purchase = Buy::PurchasingUnavailable},
    {6, Start::ServiceUnavailable, Buy::ServiceUnavailable, Consume::ServiceUnavailable,
     Acknowledge::ServiceUnavailable},
    {.Code = 7, .Purchase = Buy::ExistingPurchasePending},
    {.Code = 8, .Consume = Consume::TransactionNotExist, .Acknowledge = Acknowledge::TransactionNotExist},
    {.Code = 101, .Purchase = Buy::InvalidOfferToken},
    {.Code = 10001, .Initialize = Start::AlreadyInitialize},
});

// Unlike the Google table this one has a row for 0, which is used when a purchase answer has code
// 0 but brings no purchase. Acknowledge is left at its default throughout, as OtherStoreProvider
// refuses such requests. One code may differ by request: 10002 is OnestoreRetryInit for
// initialize, but OnestoreLoginSucceeded for purchase and consume.
constexpr auto oneStore = std::to_array<StoreCode>({
    {0, Start::OnestoreOK, Buy::OnestoreOK, Consume::OnestoreOK},
    {.Code = 1, .Purchase = Buy::UserCancelled},
    {2, Start::NetworkDisconnected, Buy::NetworkDisconnected, Consume::NetworkDisconnected},
    {.Code = 4, .Initialize = Start::ServiceUnavailable, .Purchase = Buy::ProductUnavailable},
    {5, Start::OnestoreDeveloperError, Buy::OnestoreDeveloperError, Consume::OnestoreDeveloperError},
    {.Code = 7, .Purchase = Buy::TransactionRemained},
    {.Code = 8, .Consume = Consume::TransactionNotExist},
    {10, Start::OnestoreNeedLogin, Buy::OnestoreNeedLogin, Consume::OnestoreNeedLogin},
    {11, Start::OnestoreNeedUpdate, Buy::OnestoreNeedUpdate, Consume::OnestoreNeedUpdate},
    {12, Start::ServiceUnavailable, Buy::ServiceUnavailable, Consume::ServiceUnavailable},
    {.Code = 1004, .Initialize = Start::OnestoreRetryInit},
    {9999, Start::OnestoreMaintenance, Buy::OnestoreMaintenance, Consume::OnestoreMaintenance},
    {.Code = 10001, .Initialize = Start::AlreadyInitialize},
    {10002, Start::OnestoreRetryInit, Buy::OnestoreLoginSucceeded, Consume::OnestoreLoginSucceeded},
});

// The rows are not sorted by number, which the search does not need. A code has one row, so a
// further meaning belongs into a free column of that row: 1 is UserCancelled for a purchase and
// TransactionNotExist for consume. Note that 10001 is ServiceUnavailable here, but
// AlreadyInitialize in the other two tables.
constexpr auto galaxyStore = std::to_array<StoreCode>({
    {0, Start::GalaxystoreOk, Buy::GalaxystoreOk, Consume::GalaxystoreOk},
    {.Code = 1, .Purchase = Buy::UserCancelled, .Consume = Consume::TransactionNotExist},
    {.Code = 3, .Consume = Consume::ProductNotExist},
    {.Code = 4, .Consume = Consume::GalaxyAlreadyConsumed},
    {.Code = 5, .Consume = Consume::GalaxyUnAuthorizedUser},
    {.Code = 7002, .Purchase = Buy::PaymentDeclined},
    {.Code = 9010, .Purchase = Buy::PaymentDeclined},
    {.Code = 9224, .Purchase = Buy::PaymentDeclined},
    {.Code = 9000, .Initialize = Start::GalaxyTestFailMode},
    {.Code = 9005, .Purchase = Buy::SignatureInvalid, .Consume = Consume::GalaxyTestFailMode},
    {.Code = 9006, .Purchase = Buy::SignatureInvalid},
    {.Code = 9013, .Initialize = Start::GalaxyTestFailMode, .Purchase = Buy::GalaxyTestFailMode},
    {.Code = 9014, .Purchase = Buy::GalaxyTestFailMode},
    {.Code = 9134, .Initialize = Start::ServiceUnavailable},
    {.Code = 9259, .Initialize = Start::ServiceUnavailable},
    {.Code = 9440, .Initialize = Start::ServiceUnavailable},
    {.Code = 9441, .Initialize = Start::ServiceUnavailable},
    {.Code = 10000, .Initialize = Start::ServiceUnavailable},
    {.Code = 10001, .Initialize = Start::ServiceUnavailable},
    {.Code = 10011, .Initialize = Start::ServiceUnavailable},
    {.Code = 9200, .Initialize = Start::ServiceUnavailable, .Purchase = Buy::ServiceUnavailable},
    {.Code = 9201, .Initialize = Start::NoProductsAvailable},
    {.Code = 9202, .Initialize = Start::NoProductsAvailable},
    {.Code = 9207, .Initialize = Start::NoProductsAvailable},
    {.Code = 9226, .Consume = Consume::TransactionNotExist},
    {.Code = 100010, .Purchase = Buy::GalaxyTestMode},
    {-1001, Start::GalaxyIapNeedUpgrade, Buy::GalaxyIapNeedUpgrade, Consume::GalaxyIapNeedUpgrade},
    {.Code = -1003, .Purchase = Buy::PaymentDeclined},
    {.Code = -1005, .Initialize = Start::NoProductsAvailable, .Purchase = Buy::ProductUnavailable},
    {.Code = -1006, .Purchase = Buy::GalaxyNotReceiveResult},
    {.Code = -1007, .Initialize = Start::NoProductsAvailable},
    {-1008, Start::NetworkDisconnected, Buy::NetworkDisconnected, Consume::NetworkDisconnected},
    {.Code = -1010, .Initialize = Start::Timeout},
    {.Code = -1011, .Initialize = Start::Timeout},
    {-1012, Start::NoProductsAvailable, Buy::ProductUnavailable, Consume::ProductNotExist},
    {.Code = -1013, .Initialize = Start::ServiceUnavailable},
});

StoreCode Find(std::span<const StoreCode> codes, int code) {
    // Goes through the table from the top and stops at the first match, so a second row with the
    // same code would never be reached.
    const auto found = std::ranges::find(codes, code, &StoreCode::Code);
    // An unknown code is no error: it comes back with its own number and the default reasons.
    // Google Play's function given 9999 returns Code 9999 with nothing else set, although ONE
    // Store's table has a row for it.
    return found == codes.end() ? StoreCode{.Code = code} : *found;
}

}

// Returns the whole row as a copy, from which the caller takes the column of its request, such as
// Purchase.
StoreCode GooglePlay(int code) { return Find(googlePlay, code); }
StoreCode OneStore(int code) { return Find(oneStore, code); }
// Called by GalaxyStore::Explain, which passes the code from the error text if it could read one,
// and otherwise the plugin's.
StoreCode GalaxyStore(int code) { return Find(galaxyStore, code); }

}
