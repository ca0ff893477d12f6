/*
 * Keeps a small store in an SQLite table, where each purchase is a row that moves from Open to
 * Paid, perhaps by way of Late, and then to Acknowledged or Consumed. Open creates the row, Pay
 * settles it, and Finish closes it for Consume and Acknowledge. List shows what a device owns,
 * with a signature on what is paid, which Receipts::Take checks later. The public methods lock the
 * mutex and the private helpers rely on that: a helper that locked it again would hang.
 */
#include "Server/Payments/TestStore.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Core/Guid.h"
#include "Engine/Records/Json.h"
#include "Server/Accounts/Credentials.h"
#include "Server/Payments/Receipts.h"

namespace Nimb::Server {

using CorvishSDK::ProductDetails, CorvishSDK::Purchase;

namespace {

constexpr const char* subscription = "subs";
// Those of a phone's store.
constexpr int unknownProduct = 4, alreadyOwned = 7, notOwned = 8;
constexpr int purchased = 1, pending = 2;
// 30 days are 2,592,000,000 milliseconds, too many for 32 bits, so the product must be computed in
// 64.
constexpr std::int64_t subscriptionMilliseconds = 30LL * 86'400'000;

// As the catalogue of the sample world lists it.
struct StoreOffer {
    std::string productId, type, title, price, priceCurrencyCode, billingPeriod, introductoryPeriod;
    std::int64_t priceAmountMicros = 0;

    static void Describe(Record<StoreOffer>& record) {
        using Self = StoreOffer;
        record.Fields<&Self::productId, &Self::type, &Self::title, &Self::price, &Self::priceCurrencyCode,
                      &Self::billingPeriod, &Self::introductoryPeriod, &Self::priceAmountMicros>();
    }
};

// One shape serves all requests, and each method reads only its part: List the device, Pay the
// order and the payment.
struct StoreRequest {
    std::string device, account, product, order, payment;

    static void Describe(Record<StoreRequest>& record) {
        using Self = StoreRequest;
        record.Fields<&Self::device, &Self::account, &Self::product, &Self::order, &Self::payment>();
    }
};

ProductDetails DetailsOf(const StoreOffer& offer) {
    constexpr int endless = 1;
    // The price text also fills the description, which Open sends as the price.
    ProductDetails details{offer.productId, offer.type, offer.title, offer.price, {}, {}};
    if (offer.type == subscription) {
        // Begins with some days for nothing.
        constexpr int once = 3;
        // Two phases: the introductory period once at a price of 0, then the billing period at the
        // full price without end.
        details.subsOfferDetails = {
            {"regular",
             "first-days",
             {},
             "regular",
             {{1, offer.introductoryPeriod, "0", 0, offer.priceCurrencyCode, once},
              {0, offer.billingPeriod, offer.price, offer.priceAmountMicros, offer.priceCurrencyCode, endless}}}};
    } else {
        details.inappOfferDetails = {offer.price, offer.priceAmountMicros, offer.priceCurrencyCode};
    }
    return details;
}

std::vector<ProductDetails> ReadOffers(std::string_view text) {
    std::vector<ProductDetails> offers;
    for (const StoreOffer& offer : Json::Read<std::vector<StoreOffer>>(text)) offers.push_back(DetailsOf(offer));
    return offers;
}

std::string Answer(int result, const std::string& extra) {
    // The extra text goes in as it is, so callers must pass finished JSON. Answer(7, "{}") reports
    // success as false and result as 7.
    return fmt::format(R"({{"success":{},"result":{},"extra":{}}})", result == 0, result, extra);
}

}

TestStore::TestStore(const std::filesystem::path& file, std::string_view offers, const Credentials& credentials,
                     ServerClock clock)
    : _file(file), _offers(ReadOffers(offers)), _credentials(credentials), _clock(std::move(clock)) {
    // The state is saved as the number of its enum value, from Open as 0 to Consumed as 4.
    // Reordering the enum would change the meaning of existing files.
    _file.Execute(
        "CREATE TABLE IF NOT EXISTS purchase "
        "(number TEXT PRIMARY KEY, device TEXT, account TEXT, product TEXT, time INTEGER, state INTEGER)");
}

const ProductDetails* TestStore::FindOffer(const std::string& productId) const {
    const auto found = std::ranges::find(_offers, productId, &ProductDetails::productId);
    return found == _offers.end() ? nullptr : &*found;
}

std::vector<TestStore::Order> TestStore::Find(const char* column, const std::string& value) {
    // A column's name cannot be bound as a value, so it is written into the statement. It must be
    // a fixed name from the code, while the value is bound.
    auto statement = _file.Prepare(
        fmt::format("SELECT number, account, product, time, state FROM purchase WHERE {} = ? ORDER BY time", column),
        value);
    std::vector<Order> orders;
    while (statement.Step()) {
        orders.push_back({statement.GetText(0), statement.GetText(1), statement.GetText(2), statement.GetInteger(3),
                          static_cast<State>(statement.GetInteger(4))});
    }
    return orders;
}

std::vector<TestStore::Order> TestStore::OwnedBy(const std::string& device) {
    std::vector<Order> orders = Find("device", device);
    std::erase_if(orders, [this](const Order& order) {
        // Only acknowledged orders run out. Late and Paid ones stay owned however old they are, so
        // that the game can still collect them.
        const bool isOver = order.Time + subscriptionMilliseconds < _clock().GetValue();
        return order.State == State::Open || order.State == State::Consumed ||
               (order.State == State::Acknowledged && isOver);
    });
    return orders;
}

void TestStore::SetState(const std::string& number, State state) {
    _file.Execute("UPDATE purchase SET state = ? WHERE number = ?", static_cast<std::int64_t>(state), number);
}

// Only what is paid for is signed.
Purchase TestStore::Describe(const Order& order) const {
    Purchase purchase;
    purchase.orderId = purchase.purchaseToken = order.Number;
    purchase.productId = order.Product;
    purchase.purchaseTime = order.Time;
    purchase.purchaseState = order.State == State::Late ? pending : purchased;
    purchase.acknowledged = order.State == State::Acknowledged;
    purchase.quantity = 1;
    purchase.obfuscatedAccountId = order.Account;
    // Open orders do not get here, as OwnedBy drops them and Pay moves them on first. A late one
    // goes out as pending, without payload.
    if (order.State == State::Late) return purchase;
    purchase.payload.json = Json::Write(PaidOrder{order.Number, order.Product, order.Account, order.Time});
    // Signs the very text that is sent, because Receipts::Take checks the signature against those
    // characters.
    purchase.payload.signature = _credentials.SignOrder(purchase.payload.json);
    return purchase;
}

std::string TestStore::List(std::string_view text) {
    const std::lock_guard lock(_mutex);
    std::vector<Purchase> purchases;
    for (const Order& order : OwnedBy(Json::Read<StoreRequest>(text).device)) purchases.push_back(Describe(order));
    return Answer(
        0, fmt::format(R"({{"productDetails":{},"purchases":{}}})", Json::Write(_offers), Json::Write(purchases)));
}

std::string TestStore::Open(std::string_view text) {
    const std::lock_guard lock(_mutex);
    const auto request = Json::Read<StoreRequest>(text);
    const ProductDetails* offer = FindOffer(request.product);
    if (!offer) return Answer(unknownProduct, "{}");
    const auto owned = OwnedBy(request.device);
    // A late payment counts as owned too, so the product cannot be ordered twice while it is
    // pending.
    if (std::ranges::find(owned, request.product, &Order::Product) != owned.end()) return Answer(alreadyOwned, "{}");
    const std::string number = Guid::New().ToString();
    // Saved before the player decides. OwnedBy ignores open orders, so one that is never paid does
    // not block a new try.
    _file.Execute("INSERT INTO purchase VALUES (?, ?, ?, ?, ?, ?)", number, request.device, request.account,
                  request.product, _clock().GetValue(), static_cast<std::int64_t>(State::Open));
    return Answer(0, fmt::format(R"({{"order":"{}","title":{},"price":{},"payment":"{}"}})", number,
                                 Json::Write(offer->title), Json::Write(offer->description), _outcome));
}

std::string TestStore::Pay(std::string_view text) {
    const std::lock_guard lock(_mutex);
    const auto request = Json::Read<StoreRequest>(text);
    auto orders = Find("number", request.order);
    if (orders.empty() || orders.front().State == State::Consumed) return Answer(notOwned, "{}");
    Order& order = orders.front();
    // Only an open order changes, so a repeated request gets the same purchase again. An order
    // that is Late stays so even if "now" is sent.
    if (order.State == State::Open) {
        order.State = request.payment == "later" ? State::Late : State::Paid;
        SetState(order.Number, order.State);
    }
    return Answer(0, Json::Write(Describe(order)));
}

std::string TestStore::Finish(std::string_view text, State state) {
    const std::lock_guard lock(_mutex);
    const auto request = Json::Read<StoreRequest>(text);
    const auto orders = Find("number", request.order);
    // Who lost the answer asks again.
    const bool isOwned = !orders.empty() && (orders.front().State == State::Paid || orders.front().State == state);
    if (isOwned) SetState(request.order, state);
    return Answer(isOwned ? 0 : notOwned, Json::Write(request.product));
}

void TestStore::Forget(const std::string& account) {
    const std::lock_guard lock(_mutex);
    // The orders hold the account as the game sent it, which Receipts::Take compares with NameOf.
    // That name is wanted here, not the player's id.
    _file.Execute("DELETE FROM purchase WHERE account = ?", account);
}

void TestStore::GiveAgain(const std::set<std::string>& ordersLeft) {
    const std::lock_guard lock(_mutex);
    for (const State given : {State::Acknowledged, State::Consumed}) {
        for (const Order& order : Find("state", std::to_string(static_cast<int>(given)))) {
            // If A and B were consumed and the villages list only A, B becomes Paid again. List
            // then offers it with a new signature, and Receipts::Take accepts it since no village
            // holds its id.
            if (!ordersLeft.contains(order.Number)) SetState(order.Number, State::Paid);
        }
    }
}

void TestStore::SetOutcome(std::string outcome) {
    const std::lock_guard lock(_mutex);
    _outcome = std::move(outcome);
}

void TestStore::SettleLatePayments() {
    const std::lock_guard lock(_mutex);
    // Applies to all devices at once. The next List carries these orders as purchased and signed.
    _file.Execute(fmt::format("UPDATE purchase SET state = {} WHERE state = {}", static_cast<int>(State::Paid),
                              static_cast<int>(State::Late)));
}

}
