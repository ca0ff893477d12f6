/*
 * Carries the game's billing requests to the test store over the web and sends the answers to the
 * host object as messages. Listing and finishing a purchase take one request each. Buying takes
 * several steps: the store opens an order, the player chooses how to pay, and the payment is sent,
 * then asked about again if it is to come later. The native methods return at once, while
 * coroutines do the waiting.
 */
#include <fmt/format.h>

#include "Engine/Core/Log.h"
#include "Engine/Native/Device/Servers.h"
#include "Engine/Native/HostObject.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Native/NativePanel.h"
#include "Engine/Native/NativeTexts.h"
#include "Engine/Records/Json.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Web/WebRequest.h"

// A desktop has no store of its own. One for trying may stand among the game's servers, and answers what the game
// expects from a phone. Without it, every request is answered as by a phone without a store.
namespace Nimb::Engine {

namespace {

// The store's own codes.
constexpr int userCancelled = 1, serviceUnavailable = 2, billingUnavailable = 3;

// Zero stands for success; BuyAsync passes any other number on as the failure.
struct StoreResult {
    int result = 0;
    static void Describe(Record<StoreResult>& record) { record.Fields<&StoreResult::result>(); }
};

// What the player is about to pay. Whatever is asked about it later names its number, so that it is bought once.
struct OpenOrder {
    std::string order, title, price;
    // What the store has decided already.
    std::string payment;

    static void Describe(Record<OpenOrder>& record) {
        using Self = OpenOrder;
        record.Fields<&Self::order, &Self::title, &Self::price, &Self::payment>();
    }
};
struct OpenAnswer {
    OpenOrder extra;
    static void Describe(Record<OpenAnswer>& record) { record.Fields<&OpenAnswer::extra>(); }
};

// Reads just the state of the purchase, which tells WatchLatePaymentAsync whether to go on
// looking.
struct PaidAnswer {
    struct Purchase {
        int purchaseState = 0;
        static void Describe(Record<Purchase>& record) { record.Fields<&Purchase::purchaseState>(); }
    } extra;
    static void Describe(Record<PaidAnswer>& record) { record.Fields<&PaidAnswer::extra>(); }
};

void Tell(const char* message, const std::string& answer) { Native::SendMessage(Native::HostObject, message, answer); }
// The extra is inserted as it is and must be JSON already. A result of 2 and the quoted text
// "gems" give {"success":false,"result":2,"extra":"gems"}.
void TellFailure(const char* message, int result, const std::string& extra) {
    Tell(message, fmt::format(R"({{"success":false,"result":{},"extra":{}}})", result, extra));
}

// Nothing when there is no sound answer.
Task<std::optional<std::string>> AskStoreAsync(std::string path, std::string members) {
    constexpr double longestWait = 15;
    const auto device = Native::Class("com.quintarel.plugin.identifier.QuintarelId").Call<std::string>("get");
    // The members follow the device directly, so they are either empty or begin with a comma, as
    // in ,"product":"gems".
    const WebTransfer transfer({.Url = Servers::Store() + "/store/" + path,
                                .Method = "POST",
                                .Body = fmt::format(R"({{"device":{}{}}})", Json::Write(device), members),
                                .ContentType = "application/json",
                                .Timeout = longestWait});
    co_await transfer.WaitAsync();
    if (transfer.Result() != WebResult::Success) co_return std::nullopt;
    try {
        // The value is dropped, as reading it only proves that the body can be read. The body is
        // returned even if its result reports a failure, which is left to the caller.
        Json::Read<StoreResult>(transfer.Body());
        co_return transfer.Body();
    } catch (const JsonException& error) {
        Log::Error("What the store says cannot be read: " + error.Message());
        co_return std::nullopt;
    }
}

// The texts are taken by value because the coroutine outlives the call that started it, and
// references to the caller's strings would dangle. The message may be a bare pointer as long as it
// points to a literal.
Task<> AskAndTellAsync(const char* message, std::string path, std::string members, std::string extraOfFailure) {
    const auto answer = co_await AskStoreAsync(std::move(path), std::move(members));
    // Only a missing answer becomes a failure made here. What the store says goes on unchanged,
    // its own failures included.
    answer ? Tell(message, *answer) : TellFailure(message, serviceUnavailable, extraOfFailure);
}

// "now" or "later". Empty when the player leaves.
Task<std::string> AskPlayerAsync(OpenOrder order) {
    // The store may have chosen for the player, and then no panel opens. Its "cancel" becomes the
    // empty text, just as if the player had left.
    if (!order.payment.empty()) co_return order.payment == "cancel" ? "" : order.payment;
    CompletionSource<std::string> payment;
    // Every button holds a copy of the source, and all copies complete the one task awaited below.
    const auto choose = [payment](const char* choice) {
        return [payment, choice]() mutable { payment.SetResult(std::string(choice)); };
    };
    NativePanel::Open(fmt::format("{}  {}", order.title, order.price),
                      NativeText("Store.Message", "Test store. Nothing is charged."),
                      {{NativeText("Store.Buy", "Buy"), choose("now")},
                       {NativeText("Store.Later", "Pay later"), choose("later")},
                       {NativeText("Cancel", "Cancel"), choose("")}})
        .KeepFromHastyTaps();
    co_return co_await payment.GetTask();
}

Task<std::optional<std::string>> PayAsync(std::string members) {
    constexpr int tries = 3;
    // Only silence is tried again; an answer that reports a failure ends the loop as well.
    // Repeating is possible because the members name the order, so a payment whose answer was lost
    // is not made twice.
    for (int i = 0; i < tries; ++i) {
        const auto answer = co_await AskStoreAsync("pay", members);
        if (answer) co_return answer;
    }
    co_return std::nullopt;
}

// The store tells games that run when a late payment has come.
Task<> WatchLatePaymentAsync(const char* message, std::string members) {
    constexpr double secondsBetweenLooks = 5;
    constexpr int purchased = 1, pending = 2;
    // Starts as pending so that it looks at least once. A missing answer leaves the state alone
    // and the loop goes on, while any state other than purchased ends it without a message.
    for (int state = pending; state == pending;) {
        co_await Delay(secondsBetweenLooks, DelayClock::RealTime);
        // The same request as the payment itself, which for an order that is already known tells
        // its state.
        const auto answer = co_await AskStoreAsync("pay", members);
        if (!answer) continue;
        state = Json::Read<PaidAnswer>(*answer).extra.purchaseState;
        // The game may have found it by itself.
        if (state == purchased) Tell(message, *answer);
    }
}

Task<> BuyAsync(const char* message, std::string product, std::string account) {
    const std::string productId = Json::Write(product);
    // Every failure names the product, so that the game knows which purchase it belongs to. The
    // text is held by value, since the panel at the end keeps a copy of this function after the
    // coroutine is over.
    const auto fail = [message, extra = fmt::format(R"({{"productId":{}}})", productId)](int result) {
        TellFailure(message, result, extra);
    };
    const auto opened =
        co_await AskStoreAsync("open", fmt::format(R"(,"product":{},"account":{})", productId, Json::Write(account)));
    if (!opened) co_return fail(serviceUnavailable);
    // An order that the store refuses ends here with the store's own code, before the player is
    // asked anything.
    if (const int result = Json::Read<StoreResult>(*opened).result) co_return fail(result);
    auto order = Json::Read<OpenAnswer>(*opened).extra;
    // The text for a product is looked up under a name such as "Store.gems", with the store's
    // title to fall back on.
    order.title = NativeText("Store." + product, order.title);
    const std::string payment = co_await AskPlayerAsync(order);
    // The store is not told that the player left; the opened order is simply not paid.
    if (payment.empty()) co_return fail(userCancelled);
    // Built once, so that each retry and each later look names the same order and the same choice.
    const std::string members = fmt::format(R"(,"order":"{}","payment":"{}")", order.order, payment);
    const auto paid = co_await PayAsync(members);
    if (paid) {
        Tell(message, *paid);
        // Not awaited: the game has its first answer already, and a second one under the same
        // message follows once the money has come.
        if (payment == "later") WatchLatePaymentAsync(message, members);
    } else {
        // The game hears of the failure only when the player closes the panel.
        NativePanel::Open(order.title, NativeText("Store.Closed", "The store is closed."),
                          {{NativeText("Close", "Close"), [fail] { fail(serviceUnavailable); }}});
    }
}

class InAppBillingHelper : public NativeObject {
public:
    // These names are what callers ask for, with their mixed capitals, and have to match exactly.
    InAppBillingHelper() {
        Method("Initialize", &InAppBillingHelper::Initialize);
        Method("FetchProduct", &InAppBillingHelper::FetchProduct);
        Method("InitiatePurchase", &InAppBillingHelper::InitiatePurchase);
        Method("InitiateSubscribe", &InAppBillingHelper::InitiateSubscribe);
        Method("consumeProduct", &InAppBillingHelper::ConsumeProduct);
        Method("acknowledgeProduct", &InAppBillingHelper::AcknowledgeProduct);
        Method("isInAppStoreGooglePlayAvailable", &InAppBillingHelper::IsAvailable);
    }

private:
    bool IsAvailable() { return !Servers::Store().empty(); }
    void Initialize(const std::vector<std::string>&) { List("OnIAPInitialized"); }
    void FetchProduct(const std::vector<std::string>&) { List("OnFetchProduct"); }
    void InitiatePurchase(const std::string& id, const std::string& account) { Buy("OnPurchaseFinished", id, account); }
    // Takes the same path as a purchase. Only the message differs, and the third argument has no
    // effect.
    void InitiateSubscribe(const std::string& id, const std::string& account, const std::string&) {
        Buy("OnSubscribeFinished", id, account);
    }
    void ConsumeProduct(const std::string& id, const std::string& order) {
        Finish("OnPurchaseConsumeProduct", "consume", id, order);
    }
    void AcknowledgeProduct(const std::string& id, const std::string& order) {
        Finish("OnPurchaseAcknowledgeProduct", "acknowledge", id, order);
    }

    // Serves both the start and the fetching of products. The ids that were asked for are not
    // passed on, so the store lists whatever it has. A failure still carries both lists, empty, so
    // that their reader finds the members it expects.
    void List(const char* message) {
        constexpr const char* nothing = R"({"productDetails":[],"purchases":[]})";
        if (!IsAvailable()) return TellFailure(message, billingUnavailable, nothing);
        AskAndTellAsync(message, "list", "", nothing);
    }
    void Buy(const char* message, const std::string& id, const std::string& account) {
        if (IsAvailable()) {
            BuyAsync(message, id, account);
        } else {
            // The same form as the failures of BuyAsync, so the game reads both alike.
            TellFailure(message, billingUnavailable, fmt::format(R"({{"productId":{}}})", Json::Write(id)));
        }
    }
    void Finish(const char* message, const char* path, const std::string& id, const std::string& order) {
        // Quoted once as JSON and used twice, as a member of the request and as the whole extra of
        // a failure.
        const std::string product = Json::Write(id);
        // Reports 2 here, where List and Buy report 3 for the same lack of a store.
        if (!IsAvailable()) return TellFailure(message, serviceUnavailable, product);
        AskAndTellAsync(message, path, fmt::format(R"(,"product":{},"order":{})", product, Json::Write(order)),
                        product);
    }
};

// Ties the class to the full name by which the bridge is asked for it; nothing else in the code
// refers to it.
const RegisterNativeClass<InAppBillingHelper> registeredInAppBillingHelper(
    "com.quintarel.plugin.billing.InAppBillingHelper");

}

}
