/*
 * Carries a purchase from the request to the moment the listener hears that it is paid. Pay checks
 * the request, moves _state from Ready to Paying, keeps a copy of the item in _current and asks
 * the provider. The answer comes as ProcessPurchase, OnPurchaseFailed or OnDeferred. Process then
 * moves to Processing, where the manager stays until the purchase is settled. HandOverNext uses
 * the same Process for purchases that are still unfinished, one at a time and only in Ready.
 */
#include "Engine/Core/Guid.h"
#include "Features/Purchases/Billing/BillingEvents.h"
#include "Features/Purchases/Billing/BillingManager.h"
#include "Features/Purchases/Billing/StoreAccount.h"

// The way from the price to what was paid.
namespace Nimb::Billing {

namespace {

void TellPaid(IBillingListener& listener, const Product& product) { listener.OnPurchaseSucceeded(product); }
void TellPaid(IBillingListener& listener, const Subscription& subscription) {
    listener.OnSubscribeSucceeded(subscription);
}
void TellFailed(IBillingListener& listener, const Product* product, PurchaseFailureReason reason) {
    listener.OnPurchaseFailed(product, reason);
}
void TellFailed(IBillingListener& listener, const Subscription* subscription, PurchaseFailureReason reason) {
    listener.OnSubscribeFailed(subscription, reason);
}
void TellDeferred(IBillingListener& listener, const Product& product) { listener.OnDeferred(product); }
void TellDeferred(IBillingListener& listener, const Subscription& subscription) {
    listener.OnSubscribeDeferred(subscription);
}

// Whether the store would tell anything new of its products.
bool IsWorthAsking(PurchaseFailureReason reason) {
    switch (reason) {
        using enum PurchaseFailureReason;
        case NotInitialized:
        case CannotFindProductID:
        case OnestoreMaintenance:
        case OnestoreDeveloperError:
        case OnestoreNeedLogin:
        case OnestoreNeedUpdate:
        case GalaxyTestFailMode:
        case GalaxyIapNeedUpgrade: return false;
        default: return true;
    }
}

}

void BillingManager::Purchase(const std::string& id) {
    BillingEvents::Trace("Purchase()", "inGameProductID : " + id);
    Pay<Product>(id, [this](const Product& product) { return _provider->Purchase(product, StoreAccount::Current()); });
}

void BillingManager::Subscribe(const std::string& id, const std::string& offerToken) {
    Pay<Subscription>(
        id,
        [&](const Subscription& subscription) {
            return _provider->Subscribe(subscription, StoreAccount::Current(), offerToken);
        },
        offerToken);
}

template <class Item, class Start>
void BillingManager::Pay(const std::string& id, Start start, const std::string& offerToken) {
    const StoreItem* found = Find(&ProductDefinition::id, id);
    const Item* item = std::get_if<Item>(found);
    _preTransactionId = Guid::New().ToString();
    auto attempt = BillingEvents::Describe(item);
    attempt.Add("productKey", id);
    attempt.Add("preTransactionId", _preTransactionId);
    if (!offerToken.empty()) attempt.Add("offerToken", offerToken);
    BillingEvents::Track(BillingEvents::NameFor(item, "Attempted"), std::move(attempt));

    if (const auto refusal = RefuseToPay(found, item != nullptr)) return TellFailure(item, *refusal);
    // Here item is not null, as RefuseToPay has turned that down with ProductUnavailable or
    // InvalidProductType. The state and _current are set before the store is asked, because
    // OnPurchaseFailed needs both when start answers false.
    _state = PurchaseState::Paying;
    _current = *item;
    _request.Begin([this] { OnPurchaseFailed(PurchaseFailureReason::ServiceUnavailable); });
    if (!start(std::get<Item>(*_current))) OnPurchaseFailed(PurchaseFailureReason::NotInitialized);
}

std::optional<PurchaseFailureReason> BillingManager::RefuseToPay(const StoreItem* item, bool isOfKind) const {
    using enum PurchaseFailureReason;
    if (!isInitialized()) return NotInitialized;
    if (_state != PurchaseState::Ready) return NotCompletedTransaction;
    // This stands before the checks of the item itself, so DuplicateTransaction is left for a
    // purchase set aside. With A unfinished, A and B are both refused with TransactionRemained;
    // once A is set aside, A gets DuplicateTransaction and B can be bought.
    if (FindUnfinished()) return TransactionRemained;
    if (!item) return ProductUnavailable;
    if (!isOfKind) return InvalidProductType;
    if (IsUnfinished(*item)) return DuplicateTransaction;
    return std::nullopt;
}

void BillingManager::OnPurchaseFailed(PurchaseFailureReason reason) {
    // The state is looked at first, so a failure that comes outside Paying does not end a request
    // to consume or acknowledge.
    if (_state != PurchaseState::Paying || !_request.End()) return;
    _state = PurchaseState::Ready;
    const StoreItem wanted = *std::exchange(_current, std::nullopt);
    std::visit([&](const auto& item) { TellFailure(&item, reason); }, wanted);
}

template <class Item>
void BillingManager::TellFailure(const Item* item, PurchaseFailureReason reason) {
    auto failure = BillingEvents::Describe(item);
    failure.Add("failureReason", ToCamelCase(reason));
    failure.Add("preTransactionId", _preTransactionId);
    BillingEvents::Track(BillingEvents::NameFor(item, "Failed"), std::move(failure));

    // The item is copied, because a fetch may run this after the caller's copy is gone. The
    // listener hears the first reason even when the fetch fails. HandOverNext comes last: after
    // TransactionRemained the listener gets the purchase that was in the way, if the list still
    // has it.
    const auto tell = [this, reason, wanted = item ? std::optional(*item) : std::nullopt](Failure) {
        Tell([&](IBillingListener& listener) { TellFailed(listener, wanted ? &*wanted : nullptr, reason); });
        HandOverNext();
    };
    IsWorthAsking(reason) ? Fetch(tell) : tell(std::nullopt);
}

void BillingManager::OnDeferred() {
    if (_state != PurchaseState::Paying || !_request.End()) return;
    const StoreItem wanted = *_current;
    std::visit(
        [this](const auto& item) {
            auto event = BillingEvents::Describe(&item);
            event.Add("preTransactionId", _preTransactionId);
            BillingEvents::Track(BillingEvents::NameFor(&item, "Deferred"), std::move(event));
            Conclude([&](IBillingListener& listener) { TellDeferred(listener, item); });
        },
        wanted);
}

void BillingManager::ProcessPurchase(StoreItem item) {
    Replace(item);
    // While A is being paid for, a payment for B is only stored by Replace, since HandOverNext
    // does nothing in Paying. It has its turn once A is settled.
    const bool isWanted = _state == PurchaseState::Paying && DefinitionOf(*_current) == DefinitionOf(item);
    if (isWanted && _request.End()) return Process(std::move(item));
    // A late payment, which waits for its turn.
    HandOverNext();
}

void BillingManager::HandOverNext() {
    const StoreItem* next = _state == PurchaseState::Ready && isInitialized() ? FindUnfinished() : nullptr;
    if (next) Process(*next);
}

void BillingManager::Process(StoreItem item) {
    if (const auto* subscription = std::get_if<Subscription>(&item)) {
        NoteStep("SubscribeProcessPurchase", *subscription);
    }
    // Read before _state changes. A late payment counts as restored too and carries no
    // preTransactionId, as that belongs to the latest attempt.
    const bool isRestored = _state != PurchaseState::Paying;
    _state = PurchaseState::Processing;
    // Set before the listener hears, which may consume, acknowledge or pend at once; all three go
    // by _current. The parameter is a copy of its own, so paid stays good when _current is emptied
    // meanwhile.
    _current = item;
    std::visit(
        [&](const auto& paid) {
            auto event = BillingEvents::Describe(&paid);
            if (!isRestored) event.Add("preTransactionId", _preTransactionId);
            BillingEvents::Track(BillingEvents::NameFor(&paid, isRestored ? "Restored" : "Succeeded"), event);
            Tell([&](IBillingListener& listener) { TellPaid(listener, paid); });
        },
        item);
}

}
