/*
 * Runs BillingManager between a store that the tests control and a listener that writes down what
 * it hears. A test asks the manager for something, answers through store->Game in the store's
 * place, and compares the lines. The fixture has initialized the manager and taken the first line,
 * so each test starts with a ready store and an empty list.
 */
#include "Engine/Native/NativePanel.h"
#include "Features/Purchases/Tests/StoreOfTest.h"

// Whatever the store does, whoever waits for it gets one answer, and what was paid is not lost.
namespace Nimb::Billing {

namespace {

// Writes one short line for each event, in order of arrival. Most calls about subscriptions do
// nothing, so these tests do not see them.
struct Listener : Object, IBillingListener {
    void OnInitializeSucceeded() override { Heard.push_back("ready"); }
    void OnInitializeFailed(InitializeFailureReason) override { Heard.push_back("not ready"); }
    void OnPurchaseSucceeded(const Product& product) override { Heard.push_back("paid " + product.transactionID); }
    void OnSubscribeSucceeded(const Subscription&) override {}
    void OnPurchaseFailed(const Product* product, PurchaseFailureReason reason) override {
        Heard.push_back((product ? product->definition.id : "nothing") + ": " + std::string(ToCamelCase(reason)));
    }
    void OnSubscribeFailed(const Subscription*, PurchaseFailureReason) override {}
    void OnConsumeSucceeded(const Product& product) override { Heard.push_back("over " + product.transactionID); }
    void OnConsumeFailed(const Product& product, ConsumeFailureReason) override {
        Heard.push_back("not over " + product.transactionID);
    }
    void OnAcknowledgeSucceeded(const Subscription&) override {}
    void OnAcknowledgeFailed(const Subscription&, AcknowledgeFailureReason) override {}
    void OnStoreRestoreCompleted() override { Heard.push_back("restored"); }
    void OnDeferred(const Product& product) override { Heard.push_back("later " + product.definition.id); }
    void OnSubscribeDeferred(const Subscription&) override {}

    // Empties the list as well, so each check sees only what came since the last one.
    Lines Take() { return std::exchange(Heard, {}); }
    Lines Heard;
};

}

class BillingTest : public CorvishSDK::SdkTest {
protected:
    BillingTest() {
        // The key "gems" is given twice, and the listener must still hear "ready" just once.
        manager.Initialize(listener, {Sold("gems"), Sold("pass"), Sold("gems")});
        EXPECT_THAT(listener.Take(), ElementsAre("ready"));
    }
    static void Wait(int seconds) {
        // Four frames of a quarter second make a second, so Wait(31) runs 124 frames.
        for (int i = 0; i < seconds * 4; ++i) FrameLoop::Run(0.25f);
    }

    // The manager is given the store itself, and this only points to it. It stands before the
    // manager so that its null is set before the factory can write to it.
    StoreOfTest* store = nullptr;
    BillingManager manager{[this](IStoreListener& game) {
        auto made = std::make_unique<StoreOfTest>(game);
        store = made.get();
        return made;
    }};
    Listener listener;
};

TEST_F(BillingTest, GivesUpOnASilentStore) {
    manager.Purchase("gems");
    NativePanel& window = NativePanel::Open("Gems", "", {});
    // An open window stops the manager from giving up: 60 seconds bring no answer, while 31 are
    // enough once it is closed.
    Wait(60);
    EXPECT_THAT(listener.Take(), IsEmpty()) << "The player still thinks about it.";
    window.Close();
    Wait(31);
    EXPECT_THAT(listener.Take(), ElementsAre("gems: ServiceUnavailable"));
    // The purchase has had its one answer, so a late failure adds nothing. A late payment is still
    // reported, because money was taken.
    store->Game.OnPurchaseFailed(PurchaseFailureReason::UserCancelled);
    EXPECT_THAT(listener.Take(), IsEmpty());
    store->Game.ProcessPurchase(store->Pay("gems", "1"));
    EXPECT_THAT(listener.Take(), ElementsAre("paid 1")) << "It was paid nevertheless.";
    // Goods are consumed by their Google ID but bought by their key. A consume that the store
    // leaves unanswered ends as well, as "not over".
    manager.ConsumeProduct("store_gems");
    Wait(31);
    EXPECT_THAT(listener.Take(), ElementsAre("not over 1"));
}

TEST_F(BillingTest, TellsWhatIsOverWhenTheStoreClosesAtOnce) {
    manager.Purchase("gems");
    store->Game.ProcessPurchase(store->Pay("gems", "1"));
    manager.ConsumeProduct("store_gems");
    // The store closes before it reports success, and the listener must hear of the success all
    // the same.
    store->IsOpen = false;
    store->Game.OnConsumeSucceeded();
    EXPECT_THAT(listener.Take(), ElementsAre("paid 1", "over 1"));
    store->IsOpen = true;
    EXPECT_FALSE(manager.isTransactionRemain("gems"));
    manager.Purchase("gems");
    // The second "buy gems" shows that the finished order no longer blocks the product.
    EXPECT_THAT(store->TakeRequests(), ElementsAre("buy gems", "consume 1", "buy gems"));
}

TEST_F(BillingTest, FinishesOnePurchaseAfterTheOther) {
    // Pay only marks the store's own items. The manager learns of both orders when Restore fetches
    // them.
    store->Pay("gems", "1");
    store->Pay("pass", "2");
    manager.Restore();
    // Only the first order is handed out. The second waits until the first is consumed, and a new
    // purchase is refused meanwhile.
    EXPECT_THAT(listener.Take(), ElementsAre("restored", "paid 1"));
    manager.Purchase("pass");
    EXPECT_THAT(listener.Take(), ElementsAre("pass: notCompletedTransaction"));
    manager.ConsumeProduct("store_gems");
    // The mark must go before the success is told, so that a fetch after it finds only order 2
    // still paid.
    store->Forget("gems");
    store->Game.OnConsumeSucceeded();
    EXPECT_THAT(listener.Take(), ElementsAre("over 1", "paid 2"));
}

TEST_F(BillingTest, LetsNoRefusedPurchaseStandInTheWay) {
    store->Pay("gems", "1");
    manager.Restore();
    // Sets the paid order aside without consuming it. It still counts as remaining for "gems", but
    // "pass" can be bought, and the next Restore hands the order out again.
    manager.PendProduct();
    EXPECT_THAT(listener.Take(), ElementsAre("restored", "paid 1"));
    EXPECT_TRUE(manager.isTransactionRemain("gems"));
    EXPECT_FALSE(manager.isTransactionRemain("pass"));
    manager.Purchase("pass");
    store->Game.OnDeferred();
    EXPECT_THAT(listener.Take(), ElementsAre("later pass"));
    manager.Restore();
    EXPECT_THAT(listener.Take(), ElementsAre("restored", "paid 1")) << "It is tried again.";
}

TEST_F(BillingTest, AnswersWhatCannotBegin) {
    // There is no product for this key, so the listener gets null and writes "nothing".
    manager.Purchase("unknown");
    store->IsOpen = false;
    manager.Purchase("gems");
    manager.Restore();
    EXPECT_THAT(listener.Take(), ElementsAre("nothing: productUnavailable", "gems: notInitialized", "not ready"));
}

TEST_F(BillingTest, SellsNothingToTheNextGameBeforeTheStoreHasAnswered) {
    Listener next;
    // For this to hold, the manager has to keep the store it has, since a new one would answer at
    // once.
    store->IsSlow = true;
    manager.Initialize(next, {Sold("gems")});
    manager.Purchase("gems");
    store->Game.OnInitialized(store->Items);
    // The purchase before it was refused and never reached the store, so this failure belongs to
    // nobody and adds no line.
    store->Game.OnPurchaseFailed(PurchaseFailureReason::UserCancelled);
    EXPECT_THAT(next.Take(), ElementsAre("gems: notInitialized", "ready"));
    manager.Purchase("gems");
    store->Game.OnPurchaseFailed(PurchaseFailureReason::UserCancelled);
    EXPECT_THAT(next.Take(), ElementsAre("gems: userCancelled"));
}

}
