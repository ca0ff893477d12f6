/*
 * Sets up the connection to the store and keeps _items, the list of what it sells and what was
 * bought. Initialize asks the provider, whose answer comes back through OnInitialized or
 * OnInitializeFailed and moves _state to Ready or NotInitialized. Later lists come through Fetch,
 * whose callers queue in _waitingForFetch until EndFetch runs them. After a start or a restore
 * HandOverNext gives the listener the next unfinished purchase.
 */
#include "Features/Purchases/Billing/BillingManager.h"

#include <algorithm>

#include "Engine/Core/EnumNames.h"
#include "Features/Purchases/Billing/BillingEvents.h"

namespace Nimb::Billing {

namespace {

std::vector<std::string> IdsOf(const std::vector<ProductDefinition>& products) {
    std::vector<std::string> ids;
    for (const ProductDefinition& product : products) ids.push_back(product.id);
    return ids;
}

}

void BillingManager::Initialize(IBillingListener& listener, const std::vector<ProductDefinition>& products) {
    BillingEvents::Trace("Initialize()");
    if (_listener == &listener && isSelling(products))
        return OnInitializeFailed(InitializeFailureReason::AlreadyInitialize);
    if (_listener != &listener) ForgetListener();
    _listener = listener;
    _asked = IdsOf(products);
    std::vector<ProductDefinition> different;
    // Definitions are equal when either id or googleID matches, so the first of such a pair goes
    // to the store and the later one is dropped. _asked still holds the ids of both, in the
    // caller's order.
    for (const ProductDefinition& product : products) {
        if (std::ranges::find(different, product) == different.end()) different.push_back(product);
    }
    _request.Begin([this] { OnInitializeFailed(InitializeFailureReason::Timeout); });
    _provider->Initialize(different);
}

// Whoever waited went with it, and nobody buys before the store has told the next one what it sells.
void BillingManager::ForgetListener() {
    _waitingForFetch.clear();
    _current.reset();
    _state = PurchaseState::NotInitialized;
}

void BillingManager::OnInitialized(std::vector<StoreItem> items) {
    _request.End();
    _setAside.clear();
    _current.reset();
    _items = std::move(items);
    // Ready comes before the listener hears, because it may buy at once. Then _state is Paying
    // when HandOverNext runs, which therefore does nothing.
    _state = PurchaseState::Ready;
    Note("inAppPurchaseInitialized");
    Tell([](IBillingListener& listener) { listener.OnInitializeSucceeded(); });
    HandOverNext();
}

void BillingManager::OnInitializeFailed(InitializeFailureReason reason) {
    _request.End();
    _state = PurchaseState::NotInitialized;
    Note("inAppPurchaseInitializeFailed", ToCamelCase(reason));
    Tell([&](IBillingListener& listener) { listener.OnInitializeFailed(reason); });
}

bool BillingManager::isInitialized() const {
    return _listener && _state != PurchaseState::NotInitialized && _provider->isAvailable();
}

bool BillingManager::isSelling(const std::vector<ProductDefinition>& products) const {
    return isInitialized() && _asked == IdsOf(products);
}

bool BillingManager::isTransactionRemain(const std::string& id) const {
    const StoreItem* item = Find(&ProductDefinition::id, id);
    // A purchase set aside blocks only its own product. With A set aside and nothing else
    // unfinished, A answers true and B false.
    return isInitialized() && (FindUnfinished() || (item && IsUnfinished(*item)));
}

// The pointer leads into _items and is good only until the next Replace, OnFetched or
// OnInitialized, so whoever needs the item longer copies it.
const StoreItem* BillingManager::Find(Id id, const std::string& value) const {
    const auto found =
        std::ranges::find_if(_items, [&](const StoreItem& item) { return DefinitionOf(item).*id == value; });
    return found == _items.end() ? nullptr : &*found;
}

const StoreItem* BillingManager::FindUnfinished() const {
    const auto found = std::ranges::find_if(_items, [this](const StoreItem& item) {
        return IsUnfinished(item) && !_setAside.contains(TransactionOf(item));
    });
    return found == _items.end() ? nullptr : &*found;
}

const Product* BillingManager::GetProductWithID(const std::string& id) const {
    return std::get_if<Product>(Find(&ProductDefinition::id, id));
}
const Product* BillingManager::GetProductWithStoreSpecificID(const std::string& storeId) const {
    return std::get_if<Product>(Find(&ProductDefinition::googleID, storeId));
}
const Subscription* BillingManager::GetSubscriptionWithID(const std::string& id) const {
    return std::get_if<Subscription>(Find(&ProductDefinition::id, id));
}
const Subscription* BillingManager::GetSubscriptionWithStoreSpecificID(const std::string& storeId) const {
    return std::get_if<Subscription>(Find(&ProductDefinition::googleID, storeId));
}

// The item must not be an element of _items itself, as it would be erased before it is added. It
// moves to the end, so FindUnfinished comes to it last.
void BillingManager::Replace(const StoreItem& item) {
    std::erase_if(_items, [&](const StoreItem& known) { return DefinitionOf(known) == DefinitionOf(item); });
    _items.push_back(item);
}

// Several may wait. Whatever comes next is new enough for all of them.
void BillingManager::Fetch(Fetched then) {
    // Queued before the store is asked: when the provider answers false, OnFetchFailed runs the
    // callback before this method returns.
    _waitingForFetch.push_back(std::move(then));
    _fetch.Begin([this] { OnFetchFailed(InitializeFailureReason::Timeout); });
    if (!_provider->Fetch()) OnFetchFailed(InitializeFailureReason::ServiceUnavailable);
}

void BillingManager::OnFetched(std::vector<StoreItem> items) {
    _items = std::move(items);
    EndFetch(std::nullopt);
}

void BillingManager::OnFetchFailed(InitializeFailureReason reason) {
    Note("inAppPurchaseFetchFailed", ToCamelCase(reason));
    EndFetch(reason);
}

void BillingManager::EndFetch(Failure failure) {
    _fetch.End();
    // The list is emptied first, since a callback may call Fetch again, as AskForPurchases does
    // for its second try. That one joins a new list and waits for an answer of its own.
    for (const Fetched& then : std::exchange(_waitingForFetch, {})) then(failure);
}

void BillingManager::Restore() {
    BillingEvents::Trace("Restore()");
    Note("inAppPurchaseRestoreStart");
    AskForPurchases(1);
}

void BillingManager::Refresh() {
    BillingEvents::Trace("Refresh()");
    if (_state == PurchaseState::Ready) AskForPurchases(2);
}

void BillingManager::AskForPurchases(int tries) {
    Fetch([this, tries](Failure failure) {
        // Refresh starts with 2: a first failure asks again with 1, and a second one is told. It
        // goes straight to the listener and not through OnInitializeFailed, so _state stays as it
        // was.
        if (failure && tries > 1) return AskForPurchases(tries - 1);
        if (failure) return Tell([&](IBillingListener& listener) { listener.OnInitializeFailed(*failure); });
        _setAside.clear();
        Tell([](IBillingListener& listener) { listener.OnStoreRestoreCompleted(); });
        HandOverNext();
    });
}

void BillingManager::SetGalaxyStoreOperationMode(OperationMode mode) {
    _provider->SetOperationMode(mode);
    Refresh();
}

void BillingManager::Note(const std::string& message, std::string_view error) const {
    BillingEvents::Note(message, {{"purchaseState", EnumName(_state)}}, error);
}

// The log service knows the fields by this spelling.
void BillingManager::NoteStep(const std::string& step, const Subscription& subscription) const {
    Breadcrumb::LogMessage(step, {{"purchaseState", EnumName(_state)},
                                  {"originalTranscationId", subscription.originalTransactionID},
                                  {"transcationId", subscription.transactionID}});
}

}
