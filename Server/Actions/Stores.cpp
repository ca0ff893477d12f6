/*
 * Sells items from stores with limited terms and counts, lists what a player has bought under such
 * limits, and dresses the player's Mypo. A purchase looks up the sale, finds an open store that
 * offers it, checks and updates the purchase log, and then exchanges price for reward through
 * Belongings. The log lives in the player's saved purchases and is shared by buying and listing,
 * and PurchasesOf resets its counts when a new period has begun. Dressing demands that each worn
 * item is owned, with a gift of clothes for a first look.
 */
#include <algorithm>

#include "Data/Tables/Pipos/MypoTables.h"
#include "Data/Tables/Shops/ItemStoreTables.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// These texts travel in the Refusal as its error code, so they have to stay exactly as they are.
constexpr const char* soldOut = "SVR_ERROR_53802_EXCEED_PURCHASABLE_COUNT";
constexpr const char* closed = "SVR_ERROR_53803_NOT_IN_AVAILABLE_TERM_NOW";
// For whoever has paid in the last moment, and whose line is bad.
constexpr Seconds lateness(60);

// A store without a period is open at any time. The grace is added to the end only: a store that
// closes at 12:00:00 still sells at 12:00:30, but none opens early.
bool IsOpen(const Data::ItemStoreInfo& store, UtcTime now) {
    const auto period = store.TryGetFromTo();
    return !period || UtcFromTo(period->From, period->To() + lateness).Contains(now);
}

// Several stores may sell the same, one after the other.
const Data::ItemStoreInfo& OpenStoreOf(const Caller& caller, const Data::ItemStoreSalePoolInfo& sale) {
    // The first open store in table order wins. Its reset rule then decides how long the purchases
    // count against the limit.
    for (const Data::ItemStoreInfo& store : caller.Rules.Get<Data::ItemStoreTable>()) {
        if (store.ReferenceSalePool == sale.SalePool && IsOpen(store, caller.Now)) return store;
    }
    throw Refusal(closed);
}

// What players have bought in this period.
ProtoItemStoreLimitedBuyLog& PurchasesOf(Caller& caller, const Data::ItemStoreInfo& store,
                                         const Data::ItemStoreSalePoolInfo& sale) {
    auto& purchases = *caller.Player.mutable_purchases();
    // Entries are found by the sale alone. If another store now sells the same pool, the entry is
    // kept and its store key overwritten below.
    const auto found = std::ranges::find(purchases, sale.Key.Text(), &ProtoItemStoreLimitedBuyLog::salekey);
    ProtoItemStoreLimitedBuyLog& log = found == purchases.end() ? *purchases.Add() : *found;
    log.set_storekey(store.Key.Text());
    log.set_salekey(sale.Key.Text());
    // The count goes back to zero when the last purchase lies in an earlier period. The time of
    // purchase is left alone here and moves on only when something is bought.
    if (Deeds::IsCountedAnew(store.PurchasableCountReset, log.buyunixtimemillisec(), caller.Now)) log.set_buycount(0);
    return log;
}

void BuyItem(Caller& caller, const ProtoBuyItemFromStoreReq& request, ProtoBuyItemFromStoreRes& answer) {
    Belongings belongings(caller);
    for (const auto& wish : request.buyitemlist()) {
        const auto* sale =
            caller.Rules.Get<Data::ItemStoreSalePoolTable>().TryGetValue(ItemStoreSalePoolKey(wish.salekey()));
        // Amounts below 1 must not get through, since price and reward are both multiplied by the
        // amount and a negative one would turn the trade around.
        if (!sale || wish.amount() < 1) throw Refusal();
        ProtoItemStoreLimitedBuyLog& log = PurchasesOf(caller, OpenStoreOf(caller, *sale), *sale);
        // A limit of zero or less means no limit. With a limit of 5 and 3 already bought, 2 more
        // pass and 3 are refused. Subtracting from the limit, rather than adding to the count,
        // keeps a huge amount from overflowing.
        if (sale->PurchasableCount > 0 && wish.amount() > sale->PurchasableCount - log.buycount()) {
            throw Refusal(soldOut);
        }
        // The log is updated within the loop, so two wishes for the same sale in one request share
        // its limit.
        log.set_buycount(log.buycount() + wish.amount());
        // The next reset is judged by this time, so it has to be written with each purchase.
        log.set_buyunixtimemillisec(caller.Now.GetValue());
        belongings.Pay(sale->Price, wish.amount());
        belongings.Receive(sale->RewardItems, wish.amount());
    }
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void ListLimitedPurchases(Caller& caller, const ProtoGetLimitedBuyLogListByStoreReq& request,
                          ProtoGetLimitedBuyLogListByStoreRes& answer) {
    // The store need not be open for this, unlike for buying, so its purchases can be listed
    // outside its term.
    const auto* store = caller.Rules.Get<Data::ItemStoreTable>().TryGetValue(ItemStoreKey(request.storekey()));
    if (!store) throw Refusal();
    const auto& sales = caller.Rules.Get<Data::ItemStoreSalePoolTable>();
    for (const auto* sale : sales.GetSalePoolInfosByReferenceKey(store->ReferenceSalePool)) {
        // Going through PurchasesOf drops outdated counts first, so purchases from an earlier
        // period do not show up. It also creates an entry for a sale never bought, which the test
        // for a count above zero then leaves out.
        const ProtoItemStoreLimitedBuyLog& log = PurchasesOf(caller, *store, *sale);
        if (log.buycount() > 0) *answer.add_temstorelimitedbuyloglist() = log;
    }
}

std::vector<int> WornItems(const ProtoMypoAppearance& look) {
    std::vector<int> items;
    // A part counts as worn if its field is present, whatever its value. Adding a new part of
    // clothing to the look means adding it here, or its ownership goes unchecked.
    for (const auto& [isWorn, item] :
         std::initializer_list<std::pair<bool, int>>{{look.has_hairitemkey(), look.hairitemkey()},
                                                     {look.has_coatitemkey(), look.coatitemkey()},
                                                     {look.has_topitemkey(), look.topitemkey()},
                                                     {look.has_bottomitemkey(), look.bottomitemkey()},
                                                     {look.has_accfaceitemkey(), look.accfaceitemkey()},
                                                     {look.has_accbreastitemkey(), look.accbreastitemkey()},
                                                     {look.has_accwaistitemkey(), look.accwaistitemkey()}}) {
        if (isWorn) items.push_back(item);
    }
    return items;
}

// New players choose one of the game's own looks, and its clothes are a present.
void GiveClothes(const GameRules& rules, Belongings& belongings, const std::vector<int>& clothes) {
    // The order of the clothes does not matter, but the set has to match a preset completely.
    // Three of a preset's four items earn nothing.
    const bool isOffered = std::ranges::any_of(rules.Get<Data::MypoPresetTable>(), [&](const auto& preset) {
        return std::ranges::is_permutation(preset.Appearance.GetEquippedCostumeItemKeys(), clothes, {},
                                           &CostumeItemKey::GetValue);
    });
    // Clothes that match no preset are not refused here. They are simply not given, and Dress then
    // checks whether the player owns them.
    if (!isOffered) return;
    for (const int item : clothes) belongings.Change(COSTUME, item, 1);
}

void Dress(Caller& caller, const ProtoUpdateMypoAppearanceReq& request, ProtoUpdateMypoAppearanceRes& answer) {
    const ProtoMypoAppearance& look = request.mypoappearance();
    const std::vector<int> clothes = WornItems(look);
    Belongings belongings(caller);
    // This must run before the check below, which the presents have to pass as well. Storing the
    // look at the end makes the condition false from then on, so the gift comes once.
    if (!caller.Player.mypo().has_mypoappearance()) GiveClothes(caller.Rules, belongings, clothes);
    // A single item that is not owned refuses the whole look, and the old one stays.
    for (const int item : clothes) {
        if (belongings.CountOf(COSTUME, item) < 1) throw Refusal("SVR_ERROR_51202_NOT_ENOUGH_ITEM");
    }
    *caller.Player.mutable_mypo()->mutable_mypoappearance() = look;
    caller.Player.mutable_mypo()->set_lastupdatetimemillisec(caller.Now.GetValue());
    *answer.mutable_finalmypoappearance() = look;
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void AddStores(CallTable& calls) {
    calls.On(Rpcs::BuyItemFromStore, BuyItem);
    calls.On(Rpcs::UpdateMypoAppearance, Dress);
    calls.On(Rpcs::GetLimitedBuyLogListByStore, ListLimitedPurchases);
}

const RegisterCalls registeredStores(&AddStores);

}

}
