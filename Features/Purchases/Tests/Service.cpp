/*
 * Buys through InAppPurchaseService with a real BillingManager below it, a store that the tests
 * control and a handler in place of the game server. A good purchase takes four steps: the service
 * asks the store, PayFor reports the payment, the handler gives its answer, and Consume lets the
 * store close the order. Only then does the task end. Other tests call ListSoldProducts and
 * SubscriptionOffers::Describe directly.
 */
#include "Base/Time/Clock.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/Container.h"
#include "Engine/Records/Json.h"
#include "Features/Purchases/InAppPurchaseService.h"
#include "Features/Purchases/PurchaseRestoredArgument.h"
#include "Features/Purchases/SoldProducts.h"
#include "Features/Purchases/SubscriptionOffers.h"
#include "Features/Purchases/Tests/StoreOfTest.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Gates/TouchIgnoreFlag.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Network/Player/CashShopApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

using testing::ElementsAre;

namespace {

// Counts instead of keeping a flag, so that ReasonOf can compare with 0. One Unset too many would
// show as -1, which IsActive alone would hide.
struct LoadingOfTest : Framework::ILoadingFlag, Object {
    bool IsActive() const override { return Count > 0; }
    void Set() override { ++Count; }
    void Unset() override { --Count; }
    void SetDisabled() override {}
    void UnsetDisabled() override {}
    int Count = 0;
};

struct NamesOfTexts : Data::ITextProvider {
    std::optional<std::string> TryGet(const Data::TextKey& key) const override {
        // The texts name only the unit, so a result such as "12 months" shows both which format
        // was chosen and which number went in.
        return key.Text().ends_with("MonthsFormat") ? "{0} months" : "{0} days";
    }
    void Clear() override {}
};

// The game server, as far as it is asked for gems.
struct HandlerOfTest : IInAppPurchaseHandler {
    Task<std::optional<PurchaseHandleResult>> TryHandlePurchaseAsync(MerchandiseKey key,
                                                                     Network::StorePurchase purchase) override {
        // Answers nothing for other keys, which makes "hat" a product that can be paid for but
        // that nobody grants.
        if (key != MerchandiseKey("gems")) co_return std::nullopt;
        // Noted before the failure, so it is known even for a call that throws.
        WasRestored = purchase.IsRestore;
        if (Fails) throw TimeoutException("No answer.");
        co_return Answer;
    }

    // Without a change by the test this is a success with an empty reward.
    PurchaseHandleResult Answer{.ProductType = ProductType::CashShopConsumable, .Reward = ItemUpdateCommitResult()};
    bool Fails = false;
    bool WasRestored = false;
};

Protocol::ProtoGetCashShopScriptRes Catalogue() {
    Protocol::ProtoGetCashShopScriptRes script;
    script.set_needupdate(true);
    Protocol::ProtoCashShopScript& tables = *script.mutable_cashshopscript();
    // These tables are filled with empty lists, so only packages and passes are for sale here.
    for (auto* table : {tables.mutable_tabinfojsonstr(), tables.mutable_merchandisegroupjsonstr(),
                        tables.mutable_merchandiseperiodicjsonstr(), tables.mutable_merchandisemembershipjsonstr()}) {
        *table = "[]";
    }
    // The row "free" has no IAPCode. ListSoldProducts therefore leaves it out, and the store never
    // learns of it.
    tables.set_merchandisepackagejsonstr(
        R"([{"Key":"gems","IAPCode":{"Google":"store_gems"}},{"Key":"hat","IAPCode":{"Google":"store_hat"}},
            {"Key":"free"}])");
    return script;
}

}

// Each purchase that somebody waits for ends with one result, and then the player can go on.
class InAppPurchases : public CorvishSDK::SdkTest {
protected:
    // An order that nobody waits for is announced by this interruption, so its handler must be
    // bound before a test restores one.
    InAppPurchases() { interruptions.BindHandler<IgnoredInterruption>(InterruptionType::PurchaseRestored); }
    // This body runs before the members are destroyed, so the frame loop is shut down while they
    // all still exist.
    ~InAppPurchases() override { FrameLoop::Shutdown(); }
    struct IgnoredInterruption : Object, IInterruptionHandler {
        void OnReserved(const SharedInterruptionArgument& argument) override {
            announced = dynamic_cast<const PurchaseRestoredArgument&>(*argument).Result.Context.ProductId;
        }
        Task<> PlayAsync() override { return {}; }
        // Static, because the handler is bound by its type and the test holds no object to ask.
        // The value stays from one test to the next.
        static inline std::string announced;
    };

    // The order is named after the product, so "gems" is paid with "gems's order".
    void PayFor(const std::string& id) { store->Game.ProcessPurchase(store->Pay(id, id + "'s order")); }
    void Consume(const std::string& id) {
        // Takes the order out of the store's items before the answer, so that no later fetch finds
        // it still paid.
        store->Forget(id);
        store->Game.OnConsumeSucceeded();
    }
    // Once all is over again.
    IAPFailureReason ReasonOf(const Task<InAppPurchaseResultInfo>& purchase) {
        // Besides the reason, this checks that the purchase has given back all it held: the
        // loading flag, the back key and the lock on interruptions. A purchase that ends early
        // must pass this as well.
        EXPECT_TRUE(purchase.IsCompleted());
        EXPECT_EQ(0, loading.Count);
        EXPECT_FALSE(backKey);
        EXPECT_FALSE(state.ForceLockInterruptionFlag);
        return purchase.GetResult().FailureReason;
    }

    Billing::StoreOfTest* store = nullptr;
    Billing::BillingManager manager{[this](Billing::IStoreListener& game) {
        auto made = std::make_unique<Billing::StoreOfTest>(game);
        store = made.get();
        return made;
    }};
    const CashShopScriptRecord script{Catalogue()};
    // Both seasons are the store product "pass", and one ends on the day the other starts. Which
    // key can be bought depends on the clock alone.
    const VeskPassPeriodTable passes{Json::Read<std::vector<VeskPassPeriodInfo>>(R"([
{"Key":1,"MerchandiseKey":"Autumn","IAPCode":{"Google":"pass"},"StartDate":"2023-09-01","EndDate":"2023-12-01"},
{"Key":2,"MerchandiseKey":"Winter","IAPCode":{"Google":"pass"},"StartDate":"2023-12-01","EndDate":"2024-03-01"}])")};
    // This is 14 November 2023, within the season of "Autumn".
    FixedClock clock{UtcTime(1'700'000'000'000)};
    const TextRepo texts{std::make_unique<NamesOfTexts>()};
    const Framework::DumbFeatureLock features;
    Framework::TouchIgnoreFlag touches;
    Framework::BackKeyIgnoreFlag backKey;
    Framework::InputIgnoreFlag input{touches, backKey};
    LoadingOfTest loading;
    InterruptionEnvironmentState state;
    InterruptionLock lock{state, input};
    Container container;
    InterruptionManager interruptions{container, lock};
    HandlerOfTest handler;
    // Stands last because it is handed the members above. They have to be built before it and live
    // longer than it.
    InAppPurchaseService service{manager, script,  passes, clock,         texts,        features,
                                 input,   loading, lock,   interruptions, {{&handler}}, {}};
};

TEST_F(InAppPurchases, EndWithOneResult) {
    const auto bought = service.PurchaseAsync("gems");
    // The back key is ignored for as long as the purchase runs.
    EXPECT_TRUE(backKey);
    PayFor("gems");
    EXPECT_FALSE(bought.IsCompleted()) << "The store has to hear of it first.";
    Consume("gems");
    EXPECT_EQ(IAPFailureReason::None, ReasonOf(bought));
    EXPECT_EQ("gems's order", bought.GetResult().Context.TransactionId);
    EXPECT_FALSE(handler.WasRestored);

    // Both end at once, without any answer from the store. "free" is in the catalogue but is not
    // sold for money.
    for (const char* notSold : {"free", ""}) {
        EXPECT_EQ(IAPFailureReason::Unknown, ReasonOf(service.PurchaseAsync(notSold)));
    }
    const auto cancelled = service.PurchaseAsync("gems");
    store->Game.OnPurchaseFailed(Billing::PurchaseFailureReason::UserCancelled);
    EXPECT_EQ(IAPFailureReason::UserCancelled, ReasonOf(cancelled));
    const auto late = service.PurchaseAsync("gems");
    // A payment put off ends the wait too, so the player is not held until it is made.
    store->Game.OnDeferred();
    EXPECT_EQ(IAPFailureReason::Deferred, ReasonOf(late));
}

// The store keeps all of them, and other things can still be bought.
TEST_F(InAppPurchases, AreKeptWhenNobodyGivesThem) {
    // The handler does not take "hat", so the purchase ends without a grant. It must not be
    // consumed, or the player would have paid for nothing.
    const auto unknown = service.PurchaseAsync("hat");
    PayFor("hat");
    EXPECT_EQ(IAPFailureReason::Unknown, ReasonOf(unknown));
    handler.Fails = true;
    const auto broken = service.PurchaseAsync("gems");
    // Here the handler throws, which has to end in the same way: a result for the player, and the
    // order left in the store.
    PayFor("gems");
    EXPECT_EQ(IAPFailureReason::Unknown, ReasonOf(broken));
    // There is no "consume" line, so both orders are still open. The second "buy" shows that the
    // first does not block other goods.
    EXPECT_THAT(store->TakeRequests(), ElementsAre("buy hat", "buy gems"));

    handler.Fails = false;
    // The paid order is still there, so no new one is made. This purchase ends with
    // TransactionRemain, while the old order goes to the handler again, marked as restored, and is
    // then consumed. The consume has no answer yet, so only the reason is checked here and not the
    // locks.
    EXPECT_EQ(IAPFailureReason::TransactionRemain, service.PurchaseAsync("gems").GetResult().FailureReason);
    EXPECT_THAT(store->TakeRequests(), ElementsAre("consume gems's order"));
    EXPECT_TRUE(handler.WasRestored);
    Consume("gems");
    // Nobody waits for the restored order, so it is known by its announcement.
    EXPECT_EQ("gems", IgnoredInterruption::announced);
}

TEST_F(InAppPurchases, EndWithoutAGrantForAUsedReceipt) {
    // An error with IsForceConsume closes the order in the store but grants nothing. The task
    // still waits for the store, as after a success.
    handler.Answer = {.Error = "used", .IsForceConsume = true};
    const auto used = service.PurchaseAsync("gems");
    PayFor("gems");
    Consume("gems");
    EXPECT_EQ(IAPFailureReason::ForceConsumed, ReasonOf(used));
    // Without IsForceConsume the task ends as soon as the handler has answered, with no Consume,
    // and the handler's error is passed on as VerifyFailureReason.
    handler.Answer = {.Error = "forged"};
    const auto forged = service.PurchaseAsync("gems");
    PayFor("gems");
    EXPECT_EQ(IAPFailureReason::VerifyError, ReasonOf(forged));
    EXPECT_EQ("forged", forged.GetResult().VerifyFailureReason);
}

// A pass of several seasons is one product of the store.
TEST_F(InAppPurchases, OfferThePassOfThisSeason) {
    // The rows are out of order, so their place in the table cannot decide. Sorted by start they
    // are January, February, March. On 10 February January is over and moves behind the others, so
    // February comes first. In June all are over, and January leads again.
    const auto rows = Data::TableLoadUtils::ParseTable<VeskPassPeriodTable>(R"([
{"Key":1,"MerchandiseKey":"March","IAPCode":{"Google":"pass"},"StartDate":"2026-03-01","EndDate":"2026-04-01"},
{"Key":2,"MerchandiseKey":"January","IAPCode":{"Google":"pass"},"StartDate":"2026-01-01","EndDate":"2026-02-01"},
{"Key":3,"MerchandiseKey":"February","IAPCode":{"Google":"pass"},"StartDate":"2026-02-01","EndDate":"2026-03-01"}])");
    const auto offered = [&](const char* date) {
        // The script is empty, so only passes are listed. Any number of products but one gives an
        // empty text, which fails both checks.
        const auto products = ListSoldProducts({}, *rows, UtcTime(DateTime::Parse(date).Milliseconds()));
        return products.size() == 1 ? products.front().id : "";
    };
    EXPECT_EQ("February", offered("2026-02-10"));
    EXPECT_EQ("January", offered("2026-06-01")) << "when all are over";
}

TEST_F(InAppPurchases, IncludeThePassOfASeasonThatHasJustBegun) {
    // Thirty days later it is 14 December, when "Autumn" is over and "Winter" has taken the
    // product. The service was built before that, so it has to go by the present time when
    // something is bought.
    clock.Time = clock.Time + Milliseconds(30 * 86'400'000LL);
    const auto cancelled = service.PurchaseAsync("Winter");
    EXPECT_THAT(store->TakeRequests(), ElementsAre("buy Winter"));
    store->Game.OnPurchaseFailed(Billing::PurchaseFailureReason::UserCancelled);
    EXPECT_EQ(IAPFailureReason::UserCancelled, ReasonOf(cancelled));
}

TEST_F(InAppPurchases, TellWhenMembersBeginToPay) {
    const auto describe = [&](std::vector<Billing::PriceInfo> prices, const char* fallback) {
        // The offer has no offerId, so Choose falls back to the first one in the list.
        const Billing::Subscription subscription{.googleOfferDetails = {{.prices = std::move(prices)}}};
        const auto info = SubscriptionOffers::Describe(&subscription, fallback, texts);
        return info.PayAfter + ", " + info.Price;
    };
    const Billing::PriceInfo regular{.priceString = "$5", .period = "P1M"};
    // The first price has a period of its own, so the fallback of 9 days must not appear. "soon"
    // is long enough to be read, but its middle, "oo", is no number, so the text shows "-".
    for (const auto& [period, text] :
         {std::pair("P3D", "3 days"), std::pair("P1W", "7 days"), std::pair("P2M", "2 months"),
          std::pair("P1Y", "12 months"), std::pair("soon", "- days")}) {
        EXPECT_EQ(text + std::string(", $5"), describe({{.priceString = "$1", .period = period}, regular}, "P9D"));
    }
    // With the regular price alone there is no cheaper start, and the fallback tells the days.
    EXPECT_EQ("9 days, $5", describe({regular}, "P9D"));
    // Without any price the fallback is passed over too, and the price is the text of
    // UnknownPrice.
    EXPECT_EQ("- days, $$$$$", describe({}, "P9D"));
}

}
