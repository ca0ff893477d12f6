/*
 * Runs the purchases of any store that a Store class describes. Requests go to the plugin, and
 * answers come back as JSON through an event of the host object to Take, which sorts them by
 * request and tells the listener. An answer to initialize or fetch replaces the stored details and
 * purchases, while a single purchase is added to them. Initialize has to come first, because ids
 * and lookups rest on the definitions it sets.
 */
#pragma once

#include <algorithm>

#include "CorvishSDK/Core/QuintarelGameObject.h"
#include "Engine/Core/Event.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Records/Json.h"
#include "Features/Purchases/Billing/IBillingProvider.h"

namespace Nimb::Billing {

// The stores of those who make phones or connect them. They have no subscriptions, and differ in little but names and
// numbers, which a class for each lists.
template <class Store>
class OtherStoreProvider : public IBillingProvider {
public:
    explicit OtherStoreProvider(IStoreListener& listener) : _listener(listener) {
        if (auto* host = QuintarelGameObject::Instance()) {
            // The handler captures this object, so the subscription is kept in a member and must
            // not be held longer than the object lives.
            _answers = host->CallbackOnStoreAnswer.Subscribe([this](const std::string& json) { Take(json); });
        }
    }

    bool isAvailable() const override { return Plugin().template Call<bool>(Store::Availability); }
    void Initialize(const std::vector<ProductDefinition>& products) override {
        // Set before Start is called, because ProductIds reads them.
        _definitions = products;
        Store::Start(Plugin(), ProductIds());
    }
    bool Fetch() override {
        if (!isAvailable()) return false;
        Plugin().Call("fetchProduct", ProductIds());
        return true;
    }
    bool Purchase(const Product& product, const std::string& account) override {
        if (!isAvailable()) return false;
        Store::Buy(Plugin(), IdOf(product.definition), account);
        return true;
    }
    bool ConsumeProduct(const Product& product) override {
        // The whole record is handed on, since stores need different parts of it: GalaxyStore two
        // ids, OneStore one.
        const auto* owned = Find(_owned, Store::OwnedId, IdOf(product.definition));
        if (!owned || !isAvailable()) return false;
        Store::Consume(Plugin(), *owned);
        return true;
    }
    // False says that nothing was started, and the listener is not called. The same goes for
    // acknowledging.
    bool Subscribe(const Subscription&, const std::string&, const std::string&) override { return false; }
    bool AcknowledgeProduct(const Subscription&) override { return false; }
    void SetOperationMode(OperationMode mode) override {
        // Decided at compile time: GalaxyStore has the name, so its plugin gets the mode as a
        // number, while for OneStore the base version throws.
        if constexpr (requires { Store::ModeSetting; }) {
            Plugin().Call(Store::ModeSetting, static_cast<int>(mode));
        } else {
            IBillingProvider::SetOperationMode(mode);
        }
    }

private:
    using Details = Store::Details;
    using Owned = Store::Owned;

    // One type serves all requests. Initialize and fetch use both lists, a purchase only
    // Purchases, and consume neither.
    struct StoreAnswer {
        // "initialize", "fetch", "purchase" or "consume".
        std::string Request;
        int Code = 0;
        std::string Text;
        std::vector<Details> Products;
        std::vector<Owned> Purchases;

        static void Describe(Record<StoreAnswer>& record) {
            using Self = StoreAnswer;
            // The JSON names begin in lower case, unlike the members, so each is given as text.
            record.Field("request", &Self::Request);
            record.Field("code", &Self::Code);
            record.Field("text", &Self::Text);
            record.Field("products", &Self::Products);
            record.Field("purchases", &Self::Purchases);
        }
    };

    static NativeObject& Plugin() {
        // Asked for at each call and not kept, because Android may replace an activity while the
        // game runs.
        const auto activity = Native::Class("com.quintarel.plugin.base.CurrentActivity").Call<NativeReference>("get");
        return *Native::Class(Store::Plugin).template Call<NativeReference>("getInstance", activity);
    }
    template <class List, class Member>
    static auto Find(const List& list, Member id, const std::string& value) {
        // Null means no match. Otherwise the pointer leads into the list itself and holds only
        // until that list changes.
        const auto found = std::ranges::find(list, value, id);
        return found == list.end() ? nullptr : &*found;
    }
    // Products are known by one name everywhere unless they have another one here.
    static const std::string& IdOf(const ProductDefinition& definition) {
        // With googleID "gold" and no id of its own, a product is "gold" here too; with its own id
        // "gold_s" it is that. Requests and lookups both go through this, so they agree.
        return (definition.*Store::Id).empty() ? definition.googleID : definition.*Store::Id;
    }
    std::vector<std::string> ProductIds() const {
        std::vector<std::string> ids;
        for (const ProductDefinition& definition : _definitions) ids.push_back(IdOf(definition));
        return ids;
    }

    void Take(const std::string& json) {
        const auto answer = Json::Read<StoreAnswer>(json);
        // Looked up for good answers too, where it mostly goes unused.
        const StoreCode failure = Store::Explain(answer.Code, answer.Text);
        const bool isGood = answer.Code == 0;
        // These words must match what the plugin sends. An answer with any other is dropped
        // without a call to the listener.
        if (answer.Request == "initialize") {
            isGood ? _listener.OnInitialized(TakeAll(answer)) : _listener.OnInitializeFailed(failure.Initialize);
        } else if (answer.Request == "fetch") {
            isGood ? _listener.OnFetched(TakeAll(answer)) : _listener.OnFetchFailed(failure.Initialize);
        } else if (answer.Request == "purchase") {
            // Code 0 without a purchase counts as a failure as well. Its reason is then the one
            // listed for 0, such as OnestoreOK. Of several purchases only the first is taken.
            isGood && !answer.Purchases.empty() ? TakePurchase(answer.Purchases.front())
                                                : _listener.OnPurchaseFailed(failure.Purchase);
        } else if (answer.Request == "consume") {
            isGood ? _listener.OnConsumeSucceeded() : _listener.OnConsumeFailed(failure.Consume);
        }
    }
    std::vector<StoreItem> TakeAll(const StoreAnswer& answer) {
        // Both lists are replaced before the loop, as the pointers from Find lead into them.
        _details = answer.Products;
        _owned = answer.Purchases;
        std::vector<StoreItem> items;
        // Items follow the order of the definitions, and a product for which the store sent no
        // details is left out.
        for (const ProductDefinition& definition : _definitions) {
            const auto* details = Find(_details, Store::DetailsId, IdOf(definition));
            if (!details) continue;
            items.push_back(Store::MakeProduct(definition, *details, Find(_owned, Store::OwnedId, IdOf(definition))));
        }
        return items;
    }
    void TakePurchase(const Owned& owned) {
        const std::string& id = owned.*Store::OwnedId;
        // IdOf is the projection, so a definition is found by the same id under which it was
        // requested, even if that was its googleID.
        const auto definition = std::ranges::find(_definitions, id, &IdOf);
        const auto* details = Find(_details, Store::DetailsId, id);
        if (definition == _definitions.end() || !details) {
            return _listener.OnPurchaseFailed(PurchaseFailureReason::CannotFindProductID);
        }
        Product product = Store::MakeProduct(*definition, *details, &owned);
        // MakeProduct leaves the id empty if the purchase lacks what the store needs, for
        // GalaxyStore the purchase id. Such a purchase is not stored.
        if (product.transactionID.empty()) return _listener.OnPurchaseFailed(PurchaseFailureReason::Unknown);
        // Added before the listener is called, so that a ConsumeProduct from within
        // ProcessPurchase finds it.
        _owned.push_back(owned);
        _listener.ProcessPurchase(std::move(product));
    }

    // Not owned, so it must outlive the provider.
    IStoreListener& _listener;
    Engine::Subscription _answers;
    std::vector<ProductDefinition> _definitions;
    std::vector<Details> _details;
    // Purchases from the last full answer and those made since. ConsumeProduct refuses what is not
    // in here.
    std::vector<Owned> _owned;
};

}
