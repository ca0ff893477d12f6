/*
 * Checks how the providers turn the raw answers of several stores into products and failure
 * reasons. The Google provider is called directly, the Galaxy one gets JSON messages by way of a
 * game object, and for OneStore only the conversions are tried. GameOfTest keeps just the last
 * items and the last word it heard, so each check has to come before the next answer.
 */
#include "CorvishSDK/Core/Ciphers.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/QuintarelGameObject.h"
#include "CorvishSDK/Core/Tests/SdkTest.h"
#include "Features/Purchases/Billing/Stores/GalaxyStore.h"
#include "Features/Purchases/Billing/Stores/GoogleBillingProvider.h"
#include "Features/Purchases/Billing/Stores/OneStore.h"
#include "Features/Purchases/Billing/Stores/OtherStoreProvider.h"

// What stores say, and what the game hears of it.
namespace Nimb::Billing {

namespace {

struct GameOfTest : IStoreListener {
    void OnInitialized(std::vector<StoreItem> items) override { Items = std::move(items); }
    void OnInitializeFailed(InitializeFailureReason reason) override { Heard = ToCamelCase(reason); }
    void OnFetched(std::vector<StoreItem> items) override { Items = std::move(items); }
    void OnFetchFailed(InitializeFailureReason reason) override { Heard = ToCamelCase(reason); }
    // Replaces the whole list, so afterwards First is the product just bought.
    void ProcessPurchase(StoreItem item) override { Items = {std::move(item)}; }
    void OnPurchaseFailed(PurchaseFailureReason reason) override { Heard = ToCamelCase(reason); }
    void OnDeferred() override { Heard = "later"; }
    void OnConsumeSucceeded() override { Heard = "over"; }
    void OnConsumeFailed(ConsumeFailureReason reason) override { Heard = ToCamelCase(reason); }
    void OnAcknowledgeSucceeded() override {}
    void OnAcknowledgeFailed(AcknowledgeFailureReason) override {}

    // Throws when the list is empty or begins with a subscription, which fails the test.
    const Product& First() const { return std::get<Product>(Items.at(0)); }

    std::vector<StoreItem> Items;
    std::string Heard;
};

}

class Stores : public CorvishSDK::SdkTest {
protected:
    GameOfTest game;
    // The key and the Google ID differ in their first letter. The stores answer with "gems", so
    // products must be found by the Google ID.
    const std::vector<ProductDefinition> gems{{.id = "Gems", .googleID = "gems"}};
};

TEST_F(Stores, TellOnlyWhatThePlayerCanHaveNow) {
    GoogleBillingProvider store(game);
    store.Initialize(gems);
    // The price comes in millionths: 1'990'000 is 1.99.
    const ProductDetails details{"gems", "inapp", "", "", {"$1.99", 1'990'000, "USD"}, {}};
    const auto buy = [&](const char* order, int state, const std::string& account) {
        CorvishSDK::Purchase purchase;
        purchase.orderId = order;
        purchase.purchaseToken = "token";
        purchase.productId = "gems";
        purchase.purchaseState = state;
        purchase.obfuscatedAccountId = account;
        purchase.payload = {R"({"a":1})", "seal"};
        return purchase;
    };
    // A purchase counts as the player's own when its account is the SHA-1 of the member's mid,
    // written in hex.
    const std::string me = CorvishSDK::ToHex(CorvishSDK::Sha1(CorvishSDK::LoginData::Session().Member().mid));
    // One is not paid yet, with state 2, and the other is paid but belongs to another account. The
    // product must show neither, and so there is nothing to consume.
    const CorvishSDK::Purchase late = buy("late", 2, me), foreign = buy("foreign", 1, "somebody");
    store.OnFetchFinished(true, 0, {details}, {late, foreign});
    EXPECT_EQ("", game.First().transactionID);
    EXPECT_FALSE(store.ConsumeProduct(game.First()));
    // This one is paid by the player but has no order ID, so its token serves as the transaction
    // ID.
    store.OnFetchFinished(true, 0, {details}, {late, foreign, buy("", 1, me)});
    EXPECT_EQ("token", game.First().transactionID);
    EXPECT_DOUBLE_EQ(1.99, game.First().price);
    // The payload is JSON kept as a text within JSON, and the purchase is a text within that. So
    // its quotes are escaped twice.
    EXPECT_EQ(R"({"Store":"playstore","TransactionID":"token",)"
              R"("Payload":"{\"json\":\"{\\\"a\\\":1}\",\"signature\":\"seal\"}"})",
              game.First().receipt);
    // The same code 7 has two meanings: an open purchase for goods, and a running subscription for
    // OnSubscribeFinished.
    store.OnPurchaseFinished(false, 7, {});
    EXPECT_EQ("existingPurchasePending", game.Heard);
    const auto subscribeAgain = [&] {
        store.OnSubscribeFinished(false, 7, {});
        return game.Heard;
    };
    EXPECT_EQ("alreadySubscribed", subscribeAgain());

    Write("Provisioning.json", R"({"store":"http://127.0.0.1:1"})");
    EXPECT_TRUE(store.Subscribe({.definition = gems.front()}, me, "offer"));
    // The store remembers that this subscription is not paid yet, so code 7 now means "later". The
    // same order with state 1 ends that, and code 7 means "alreadySubscribed" again.
    store.OnSubscribeFinished(true, 0, late);
    EXPECT_EQ("later", subscribeAgain());
    store.OnSubscribeFinished(true, 0, buy("late", 1, me));
    EXPECT_EQ("alreadySubscribed", subscribeAgain()) << "It has been paid.";
}

TEST_F(Stores, OfPhoneMakersSpeakTheirOwnWay) {
    // The messages below are sent to this object by its name, so it has to exist first.
    CorvishSDK::QuintarelGameObject::Init();
    const auto answer = [](const char* json) {
        Native::SendMessage(CorvishSDK::QuintarelGameObject::GameObjectName(), "OnStoreAnswer", json);
        // Each message is followed by one frame before anything is checked.
        FrameLoop::Run(0.01f);
    };
    OtherStoreProvider<GalaxyStore> store(game);
    store.Initialize(gems);
    FrameLoop::Run(0.01f);
    EXPECT_EQ("ServiceUnavailable", game.Heard) << "There is none on this device.";
    // The comma in the price parts the thousands, so "1,200.50" is 1200.5. The transaction is the
    // payment ID "P1" and not the purchase ID "7".
    answer(R"({"request":"initialize","products":[{"mItemId":"gems","mItemPrice":"1,200.50"}],
               "purchases":[{"mItemId":"gems","mItemName":"A \"gem\"","mPaymentId":"P1","mPurchaseId":"7"}]})");
    EXPECT_EQ("P1", game.First().transactionID);
    EXPECT_DOUBLE_EQ(1200.5, game.First().price);
    // The receipt is compared as plain text, so its spaces count too.
    EXPECT_THAT(game.First().receipt, HasSubstr(R"({\"itemId\" : \"gems\",\"itemName\": \"A \"gem\"\",\"itemPrice\")"));
    // The number after "IS:" goes before the code 1. The next answer has no such number in its
    // text, so there the code 4 decides.
    answer(R"({"request":"purchase","code":1,"text":"Error\nIS:9224/Payment"})");
    EXPECT_EQ("paymentDeclined", game.Heard) << "The text holds the true number.";
    answer(R"({"request":"consume","code":4,"text":"Error"})");
    EXPECT_EQ("galaxyAlreadyConsumed", game.Heard);
}

TEST_F(Stores, OfCarriersSignWithTooManyStrokes) {
    // All backslashes are dropped, not decoded: reading this as JSON text would leave one before
    // the "c".
    const OneStorePurchase purchase{.productId = "gems", .purchaseToken = "T", .signature = R"(a\/b\\c)"};
    // The price is a text in millionths, so "990000" gives 0.99, and the purchase token becomes
    // the transaction ID.
    const Product product = OneStore::MakeProduct(gems.front(), {.price_micros = "990000"}, &purchase);
    EXPECT_EQ("a/bc", product.signature);
    EXPECT_EQ("T", product.transactionID);
    EXPECT_DOUBLE_EQ(0.99, product.price);
    EXPECT_EQ(PurchaseFailureReason::TransactionRemained, StoreCodes::OneStore(7).Purchase);
}

}
