/*
 * Lets players browse, like, buy, rename and withdraw blueprints that others or they themselves
 * have made. The handlers work on local blueprint values, so a change lasts once it goes through
 * SaveBlueprint or the helpers for likes and sales. The buyer's side is kept in the caller's save
 * and the maker's side is reached through Players.Change. Purchases from makers and from presets
 * share the check for room, but a preset credits no maker.
 */
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/Guid.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Encounters.h"
#include "Server/Players/Fame.h"
#include "Server/Players/Names.h"
#include "Server/Players/Neighbors.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/SeasonCounts.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// Pages through a maker's blueprints in the order of the store. The cursor is the guid of the last
// blueprint the client has seen, and both answer lists grow together, so equal positions belong to
// one blueprint.
void ListByMaker(Caller& caller, const ProtoGetOnSaleBlueprintInfoListByOwnerReq& request,
                 ProtoGetOnSaleBlueprintInfoListByOwnerRes& answer) {
    // A cursor that is not as long as a guid, such as a missing one, means the first page, and
    // listing starts at once.
    bool isBehindCursor = Guid().Bytes().size() != request.cursorblueprintguidbytes().size();
    for (const Saves::Blueprint& blueprint : caller.Players.BlueprintsOf(request.ownermid())) {
        // Checked before adding, so a limit of 0 gives an empty page.
        if (answer.simpleblueprintinfolist_size() >= request.limit()) return;
        const ProtoSimpleBlueprintInfo& info = blueprint.info().simpleblueprintinfo();
        if (isBehindCursor && Blueprints::IsOnSale(blueprint)) {
            *answer.add_simpleblueprintinfolist() = info;
            *answer.add_detailblueprintinfolist() = blueprint.info();
        }
        // Set after the blueprint was looked at, so the cursor's own is not sent again. With A, B
        // and C and the cursor on A, the page holds B and C. The comparison runs for blueprints
        // off sale too, so one of those can still mark the place. A cursor that matches nothing
        // gives an empty page.
        isBehindCursor = isBehindCursor || info.blueprintguidbytes() == request.cursorblueprintguidbytes();
    }
}

void LikeBlueprint(Caller& caller, const std::string& guid, const std::string& category) {
    Saves::Blueprint blueprint = Blueprints::OnSale(caller, guid);
    // Has to come before AddLike, or the caller's own new like could be taken for an earlier one.
    if (Blueprints::IsLikedBy(blueprint, caller.Mid)) {
        throw Refusal("SVR_ERROR_52712_CANT_LIKE_BLUEPRINT_ONE_MORE");
    }
    Blueprints::AddLike(caller, blueprint);
    const std::string& ownerMid = blueprint.info().simpleblueprintinfo().ownermid();
    // A like for one's own blueprint tells nobody, but it is added and counted below like any
    // other.
    if (ownerMid != caller.Mid) {
        caller.Players.Change(
            ownerMid, [&](Saves::Player& maker) { Fame::Tell(caller, maker, Data::SocialEventType::LikeMyBlueprint); });
    }
    Deeds::Count(caller, PlayEventType::BlueprintLikeCount);
    Deeds::CountForever(caller, PlayEventType::SendBlueprintLikeCount);
    // Of the three counts, this one also carries the magazine category from the request.
    SeasonCounts::Add(caller, PlayEventType::Achievement_SendBlueprintLikeMagazineCategoryKey, 1, category);
}

// Checks for room and adds the item, but takes no payment; that is left to the callers.
ProtoBlueprintItem BuyItem(Caller& caller, const Saves::Blueprint& blueprint) {
    const int room = caller.Rules.Get<Data::BlueprintSettings>().InventorySize;
    // With room for 20, a player holding 19 gets one more and a player holding 20 is refused.
    if (caller.Player.blueprintitems_size() >= room) throw Refusal("SVR_ERROR_52704_BLUEPRINT_INVENTORY_IS_FULL");
    return Blueprints::AddItem(caller, blueprint);
}

// Books a sale on three sides: the blueprint, its maker and the buyer's deeds. BuyBlueprint leaves
// it out for makers who take their own, so those purchases count nowhere here.
void CountSale(Caller& caller, Saves::Blueprint& blueprint) {
    Blueprints::AddSale(caller, blueprint);
    caller.Players.Change(blueprint.info().simpleblueprintinfo().ownermid(),
                          [&](Saves::Player& maker) { Fame::CountSale(caller, maker); });
    Deeds::Count(caller, PlayEventType::BlueprintBuyCollecting);
    Deeds::CountForever(caller, PlayEventType::BlueprintBuyCount);
}

// Makers build after their own blueprints for nothing. Whoever knows an old price is told the new one first.
void BuyBlueprint(Caller& caller, const ProtoBuyBlueprintItemReq2& request, ProtoBuyBlueprintItemRes2& answer) {
    Saves::Blueprint blueprint = Blueprints::OnSale(caller, request.blueprintguidbytes());
    const bool isOwn = blueprint.info().simpleblueprintinfo().ownermid() == caller.Mid;
    Belongings belongings(caller);
    // The request's grade stands for the price the buyer has seen. If it differs, the answer
    // brings the present sale info, and there is no item, no charge and no sale.
    if (request.grade() != blueprint.info().simpleblueprintinfo().grade()) {
        *answer.mutable_changedblueprintinfo() = Blueprints::SaleInfo(blueprint);
    } else {
        *answer.mutable_blueprintitem() = BuyItem(caller, blueprint);
        *answer.mutable_blueprintinfo() = blueprint.info().simpleblueprintinfo();
        const std::int64_t price = isOwn ? 0 : Blueprints::PriceOf(caller.Rules, blueprint).GetValue();
        // Comes after BuyItem, so a full inventory is refused before any block pieces are taken.
        belongings.Change(ProtoCurrencyType::BlockPiece, -price);
        if (!isOwn) CountSale(caller, blueprint);
    }
    // Read after CountSale, which is handed this same blueprint to change. Answered even when
    // nothing was bought, as is the balance below.
    answer.set_finalblueprintbuycount(blueprint.info().buycount());
    *answer.mutable_blockpieceupdateres() = belongings.ChangeOf(ProtoCurrencyType::BlockPiece);
}

void BuyPreset(Caller& caller, const std::string& key, ProtoBuyBlueprintItemFromPresetRes& answer) {
    const BlueprintPresetKey preset(key);
    const Saves::Blueprint blueprint = Blueprints::Preset(caller, preset);
    const auto& info = caller.Rules.Get<Data::BlueprintPresetTable>()[preset];
    // A price in the preset table goes before the one worked out from the blueprint. A price of 0
    // there still counts as given and makes the preset free.
    const BlockPiece price = info.BlockPiecePrice.value_or(Blueprints::PriceOf(caller.Rules, blueprint));
    Belongings belongings(caller);
    belongings.Change(ProtoCurrencyType::BlockPiece, -price.GetValue());
    *answer.mutable_blueprintitem() = BuyItem(caller, blueprint);
    *answer.mutable_blueprintinfo() = blueprint.info().simpleblueprintinfo();
    *answer.mutable_blockpieceupdateres() = belongings.ChangeOf(ProtoCurrencyType::BlockPiece);
    // The buyer's deeds are counted here directly, because CountSale would also change a maker's
    // save.
    Deeds::Count(caller, PlayEventType::BlueprintBuyCollecting);
    Deeds::CountForever(caller, PlayEventType::BlueprintBuyCount);
}

// Hands out a copy. Rename and Withdraw must save it after their changes, or these are lost.
// Blueprints of other makers are refused.
Saves::Blueprint Own(Caller& caller, const std::string& guid) {
    Saves::Blueprint blueprint = Blueprints::OnSale(caller, guid);
    if (blueprint.info().simpleblueprintinfo().ownermid() != caller.Mid) throw Refusal();
    return blueprint;
}

void Rename(Caller& caller, const ProtoUpdateBlueprintNameReq& request, ProtoUpdateBlueprintNameRes& answer) {
    *answer.mutable_namevalidationresult() = Names::Check(request.newblueprintname(), caller.Rules.Words());
    // A bad name is a normal answer that carries the result of the check, not a refusal. It leaves
    // before anything is saved or paid.
    if (!answer.namevalidationresult().isvalid()) return;
    Saves::Blueprint blueprint = Own(caller, request.blueprintguidbytes());
    blueprint.mutable_info()->mutable_simpleblueprintinfo()->set_blueprintname(request.newblueprintname());
    caller.Players.SaveBlueprint(blueprint);
    Belongings belongings(caller);
    belongings.Pay(caller.Rules.Get<Data::GeneralSettings>().BlueprintNameChange.PriceItems);
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void Withdraw(Caller& caller, const std::string& guid) {
    Saves::Blueprint blueprint = Own(caller, guid);
    // The maker has to collect waiting rewards before the blueprint can leave the sale.
    if (!Blueprints::WaitingRewards(blueprint).empty()) {
        throw Refusal("SVR_ERROR_52716_HAS_RECEIVABLE_BLUEPRINT_REWARD");
    }
    ProtoSimpleBlueprintInfo& info = *blueprint.mutable_info()->mutable_simpleblueprintinfo();
    // The blueprint is marked and saved, not erased from the store.
    info.set_blueprintstate(Deleted);
    info.set_lastupdateunixtimemillisec(caller.Now.GetValue());
    caller.Players.SaveBlueprint(blueprint);
}

// A template, so that both sale list calls can pass the list of their own answer and have it
// filled in place.
template <class List>
void ListSales(Caller& caller, const std::string& mid, List& sales) {
    for (const Saves::Blueprint& blueprint : caller.Players.BlueprintsOf(mid)) {
        if (Blueprints::IsOnSale(blueprint)) *sales.Add() = Blueprints::SaleInfo(blueprint);
    }
}

void ListBuyers(Caller& caller, const std::string& guid, ProtoGetBlueprintBuyerListRes& answer) {
    const auto blueprint = caller.Players.FindBlueprint(guid);
    // An unknown blueprint gives an empty list, not a refusal.
    if (!blueprint) return;
    for (const std::string& mid : blueprint->buyers()) {
        const auto buyer = caller.Players.Find(mid);
        // A buyer whose player is not found is left out, so the list can be shorter than the
        // number of buyers.
        if (!buyer) continue;
        auto& entry = *answer.add_buyerlist();
        *entry.mutable_userinfo() = Fame::UserInfo(*buyer);
        // Seen from the caller's side: whether the caller follows this buyer, not the other way
        // round.
        entry.set_followtheuser(Encounters::Find(caller.Player.follows(), mid) != nullptr);
    }
}

void AddBlueprintMarket(CallTable& calls) {
    calls.On(Rpcs::GetOnSaleBlueprintInfoListByOwner, ListByMaker);
    calls.On(Rpcs::BuyBlueprintItem2, BuyBlueprint);
    calls.On(Rpcs::UpdateBlueprintName, Rename);
    calls.On(Rpcs::BuyBlueprintItemFromPreset, [](Caller& caller, const auto& request, auto& answer) {
        BuyPreset(caller, request.blueprintpresetkey(), answer);
    });
    calls.On(Rpcs::LikeBlueprint, [](Caller& caller, const auto& request, auto&) {
        LikeBlueprint(caller, request.blueprintguidbytes(), request.blueprintmagazinecategory());
    });
    calls.On(Rpcs::GetBlueprintInfoListByGuid, [](Caller& caller, const auto& request, auto& answer) {
        for (const std::string& guid : Bounded(request.blueprintguidbyteslist())) {
            const auto blueprint = caller.Players.FindBlueprint(guid);
            // Unknown guids are left out without a word, so clients have to match the answer by
            // guid and not by position.
            if (blueprint) *answer.add_blueprintinfolist() = blueprint->info().simpleblueprintinfo();
        }
    });
    calls.On(Rpcs::GetSaleBlueprintList2, [](Caller& caller, const auto& request, auto& answer) {
        // Runs before the blueprints are read, so that whatever it changes is already in the list.
        // The refresh below keeps the same order.
        Neighbors::CatchUp(caller);
        ListSales(caller, request.targetmid(), *answer.mutable_saleblueprintlist());
    });
    calls.On(Rpcs::RefreshSaleBlueprintList, [](Caller& caller, const auto&, auto& answer) {
        Neighbors::CatchUp(caller);
        ListSales(caller, caller.Mid, *answer.mutable_saleblueprintlist());
    });
    calls.On(Rpcs::DeleteBlueprintFromSaleList, [](Caller& caller, const auto& request, auto&) {
        // Each blueprint goes through the checks for its maker and for waiting rewards by itself,
        // in the order of the request.
        for (const std::string& guid : request.blueprintguidbyteslist()) Withdraw(caller, guid);
    });
    calls.On(Rpcs::GetBlueprintBuyerList, [](Caller& caller, const auto& request, auto& answer) {
        ListBuyers(caller, request.blueprintguidbytes(), answer);
    });
}

// AddBlueprintMarket is used nowhere else, so without this object the calls above would not be
// registered.
const RegisterCalls registeredBlueprintMarket(&AddBlueprintMarket);

}

}
