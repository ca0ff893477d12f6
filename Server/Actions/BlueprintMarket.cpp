#include <algorithm>

#include "Data/Tables/Blueprints/BlueprintGradeTable.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/Text.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Encounters.h"
#include "Server/Players/Fame.h"
#include "Server/Players/Names.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

constexpr int longestMarketPage = 100;

std::vector<Saves::Blueprint> AllOnSale(Caller& caller) {
    std::vector<Saves::Blueprint> blueprints = caller.Players.AllBlueprints();
    std::erase_if(blueprints, [](const Saves::Blueprint& blueprint) { return !Blueprints::IsOnSale(blueprint); });
    return blueprints;
}

ProtoBlueprintRankInfo2 RankInfo(Caller& caller, const Saves::Blueprint& blueprint) {
    const ProtoSimpleBlueprintInfo& info = blueprint.info().simpleblueprintinfo();
    ProtoBlueprintRankInfo2 rank;
    if (const auto maker = caller.Players.Find(info.ownermid())) *rank.mutable_userinfo() = Fame::UserInfo(*maker);
    rank.set_blueprintguidbytes(info.blueprintguidbytes());
    rank.set_buildingkey(info.buildingkey());
    rank.set_blueprintname(info.blueprintname());
    rank.set_likecount(info.likecount());
    rank.set_buycount(blueprint.info().buycount());
    *rank.mutable_blueprint() = info.blueprint();
    rank.set_createunixtimesec(static_cast<int>(info.createtimemillisec() / 1000));
    rank.set_grade(info.grade());
    return rank;
}

// New ones, or the most popular ones. A page ends with the number of those who have been told.
void ListMagazine(Caller& caller, const ProtoGetBlueprintRankListReq2& request, ProtoGetBlueprintRankListRes2& answer) {
    std::vector<Saves::Blueprint> blueprints = AllOnSale(caller);
    if (blueprints.empty()) throw Refusal("SVR_ERROR_52710_EMPTY_RECOMMEND_BLUEPRINT_POOL");
    if (request.blueprintreferrer() != FromCustomizeDateRecommend) {
        std::ranges::stable_sort(blueprints, std::greater(),
                                 [](const Saves::Blueprint& blueprint) { return blueprint.info().buycount(); });
    }
    const int all = static_cast<int>(blueprints.size());
    const int first = std::clamp(ParseInt(request.lastorderid()).value_or(0), 0, all);
    const int end = std::min(first + std::clamp(request.rowcount(), 0, longestMarketPage), all);
    for (int i = first; i < end; ++i) {
        *answer.add_rankinfolist() = RankInfo(caller, blueprints[static_cast<std::size_t>(i)]);
    }
    answer.set_lastorderid(std::to_string(end));
}

void ListByMaker(Caller& caller, const ProtoGetOnSaleBlueprintInfoListByOwnerReq& request,
                 ProtoGetOnSaleBlueprintInfoListByOwnerRes& answer) {
    bool isBehindCursor = Guid().Bytes().size() != request.cursorblueprintguidbytes().size();
    for (const Saves::Blueprint& blueprint : caller.Players.BlueprintsOf(request.ownermid())) {
        if (answer.simpleblueprintinfolist_size() >= request.limit()) return;
        const ProtoSimpleBlueprintInfo& info = blueprint.info().simpleblueprintinfo();
        if (isBehindCursor && Blueprints::IsOnSale(blueprint)) {
            *answer.add_simpleblueprintinfolist() = info;
            *answer.add_detailblueprintinfolist() = blueprint.info();
        }
        isBehindCursor = isBehindCursor || info.blueprintguidbytes() == request.cursorblueprintguidbytes();
    }
}

void SearchBlueprints(Caller& caller, const std::string& keyword, ProtoSearchBlueprintByNameRes& answer) {
    const std::string wanted = ToLower(Trim(keyword));
    if (wanted.empty()) return;
    for (const Saves::Blueprint& blueprint : AllOnSale(caller)) {
        const ProtoSimpleBlueprintInfo& info = blueprint.info().simpleblueprintinfo();
        const bool isMatch = ToLower(info.blueprintname()).find(wanted) != std::string::npos;
        if (isMatch) answer.add_blueprintguidbyteslist(info.blueprintguidbytes());
    }
}

void LikeBlueprint(Caller& caller, const std::string& guid) {
    Saves::Blueprint blueprint = Blueprints::OnSale(caller, guid);
    if (std::ranges::find(blueprint.likers(), caller.Mid) != blueprint.likers().end()) {
        throw Refusal("SVR_ERROR_52712_CANT_LIKE_BLUEPRINT_ONE_MORE");
    }
    blueprint.add_likers(caller.Mid);
    ProtoSimpleBlueprintInfo& info = *blueprint.mutable_info()->mutable_simpleblueprintinfo();
    info.set_likecount(info.likecount() + 1);
    caller.Players.SaveBlueprint(blueprint);
    if (info.ownermid() != caller.Mid) {
        caller.Players.Change(info.ownermid(), [&](Saves::Player& maker) {
            Fame::Tell(caller, maker, Data::SocialEventType::LikeMyBlueprint);
        });
    }
    Deeds::Count(caller, PlayEventType::BlueprintLikeCount);
    Deeds::CountForever(caller, PlayEventType::SendBlueprintLikeCount);
}

ProtoBlueprintItem BuyItem(Caller& caller, const Saves::Blueprint& blueprint) {
    const int room = caller.Rules.Get<Data::BlueprintSettings>().InventorySize;
    if (caller.Player.blueprintitems_size() >= room) throw Refusal("SVR_ERROR_52704_BLUEPRINT_INVENTORY_IS_FULL");
    return Blueprints::AddItem(caller, blueprint);
}

void CountSale(Caller& caller, Saves::Blueprint& blueprint) {
    ProtoSimpleBlueprintInfo& info = *blueprint.mutable_info()->mutable_simpleblueprintinfo();
    blueprint.mutable_info()->set_buycount(blueprint.info().buycount() + 1);
    info.set_grade(caller.Rules.Get<Data::BlueprintGradeTable>().CalculateGrade(blueprint.info().buycount()));
    if (std::ranges::find(blueprint.buyers(), caller.Mid) == blueprint.buyers().end()) blueprint.add_buyers(caller.Mid);
    caller.Players.SaveBlueprint(blueprint);
    caller.Players.Change(info.ownermid(), [&](Saves::Player& maker) {
        maker.mutable_fame()->set_totalblueprintsellcount(maker.fame().totalblueprintsellcount() + 1);
        Fame::Tell(caller, maker, Data::SocialEventType::BuyMyBlueprint);
    });
    Deeds::Count(caller, PlayEventType::BlueprintBuyCollecting);
    Deeds::CountForever(caller, PlayEventType::BlueprintBuyCount);
}

// Makers build after their own blueprints for nothing. Whoever knows an old price is told the new one first.
void BuyBlueprint(Caller& caller, const ProtoBuyBlueprintItemReq2& request, ProtoBuyBlueprintItemRes2& answer) {
    Saves::Blueprint blueprint = Blueprints::OnSale(caller, request.blueprintguidbytes());
    const bool isOwn = blueprint.info().simpleblueprintinfo().ownermid() == caller.Mid;
    Belongings belongings(caller);
    if (request.grade() != blueprint.info().simpleblueprintinfo().grade()) {
        *answer.mutable_changedblueprintinfo() = Blueprints::SaleInfo(blueprint);
    } else {
        *answer.mutable_blueprintitem() = BuyItem(caller, blueprint);
        *answer.mutable_blueprintinfo() = blueprint.info().simpleblueprintinfo();
        const std::int64_t price = isOwn ? 0 : Blueprints::PriceOf(caller.Rules, blueprint).GetValue();
        belongings.Change(ProtoCurrencyType::BlockPiece, -price);
        if (!isOwn) CountSale(caller, blueprint);
    }
    answer.set_finalblueprintbuycount(blueprint.info().buycount());
    *answer.mutable_blockpieceupdateres() = belongings.ChangeOf(ProtoCurrencyType::BlockPiece);
}

void BuyPreset(Caller& caller, const std::string& key, ProtoBuyBlueprintItemFromPresetRes& answer) {
    const BlueprintPresetKey preset(key);
    const Saves::Blueprint blueprint = Blueprints::Preset(caller, preset);
    const auto& info = caller.Rules.Get<Data::BlueprintPresetTable>()[preset];
    const BlockPiece price = info.BlockPiecePrice.value_or(Blueprints::PriceOf(caller.Rules, blueprint));
    Belongings belongings(caller);
    belongings.Change(ProtoCurrencyType::BlockPiece, -price.GetValue());
    *answer.mutable_blueprintitem() = BuyItem(caller, blueprint);
    *answer.mutable_blueprintinfo() = blueprint.info().simpleblueprintinfo();
    *answer.mutable_blockpieceupdateres() = belongings.ChangeOf(ProtoCurrencyType::BlockPiece);
    Deeds::Count(caller, PlayEventType::BlueprintBuyCollecting);
    Deeds::CountForever(caller, PlayEventType::BlueprintBuyCount);
}

Saves::Blueprint Own(Caller& caller, const std::string& guid) {
    Saves::Blueprint blueprint = Blueprints::OnSale(caller, guid);
    if (blueprint.info().simpleblueprintinfo().ownermid() != caller.Mid) throw Refusal();
    return blueprint;
}

void Rename(Caller& caller, const ProtoUpdateBlueprintNameReq& request, ProtoUpdateBlueprintNameRes& answer) {
    *answer.mutable_namevalidationresult() = Names::Check(request.newblueprintname(), caller.Rules.Words());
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
    if (blueprint.paidsales() < blueprint.info().buycount()) {
        throw Refusal("SVR_ERROR_52716_HAS_RECEIVABLE_BLUEPRINT_REWARD");
    }
    ProtoSimpleBlueprintInfo& info = *blueprint.mutable_info()->mutable_simpleblueprintinfo();
    info.set_blueprintstate(Deleted);
    info.set_lastupdateunixtimemillisec(caller.Now.GetValue());
    caller.Players.SaveBlueprint(blueprint);
}

template <class List>
void ListSales(Caller& caller, const std::string& mid, List& sales) {
    for (const Saves::Blueprint& blueprint : caller.Players.BlueprintsOf(mid)) {
        if (Blueprints::IsOnSale(blueprint)) *sales.Add() = Blueprints::SaleInfo(blueprint);
    }
}

void ListBuyers(Caller& caller, const std::string& guid, ProtoGetBlueprintBuyerListRes& answer) {
    const auto blueprint = caller.Players.FindBlueprint(guid);
    if (!blueprint) return;
    for (const std::string& mid : blueprint->buyers()) {
        const auto buyer = caller.Players.Find(mid);
        if (!buyer) continue;
        auto& entry = *answer.add_buyerlist();
        *entry.mutable_userinfo() = Fame::UserInfo(*buyer);
        entry.set_followtheuser(Encounters::Find(caller.Player.follows(), mid) != nullptr);
    }
}

}

void AddBlueprintMarket(CallTable& calls) {
    calls.On(Rpcs::GetBlueprintMagazineList2, ListMagazine);
    calls.On(Rpcs::GetOnSaleBlueprintInfoListByOwner, ListByMaker);
    calls.On(Rpcs::BuyBlueprintItem2, BuyBlueprint);
    calls.On(Rpcs::UpdateBlueprintName, Rename);
    calls.On(Rpcs::BuyBlueprintItemFromPreset, [](Caller& caller, const auto& request, auto& answer) {
        BuyPreset(caller, request.blueprintpresetkey(), answer);
    });
    calls.On(Rpcs::SearchBlueprintByName, [](Caller& caller, const auto& request, auto& answer) {
        SearchBlueprints(caller, request.searchkeyword(), answer);
    });
    calls.On(Rpcs::LikeBlueprint,
             [](Caller& caller, const auto& request, auto&) { LikeBlueprint(caller, request.blueprintguidbytes()); });
    calls.On(Rpcs::GetBlueprintInfoListByGuid, [](Caller& caller, const auto& request, auto& answer) {
        for (const std::string& guid : request.blueprintguidbyteslist()) {
            const auto blueprint = caller.Players.FindBlueprint(guid);
            if (blueprint) *answer.add_blueprintinfolist() = blueprint->info().simpleblueprintinfo();
        }
    });
    calls.On(Rpcs::GetSaleBlueprintList2, [](Caller& caller, const auto& request, auto& answer) {
        ListSales(caller, request.targetmid(), *answer.mutable_saleblueprintlist());
    });
    calls.On(Rpcs::RefreshSaleBlueprintList, [](Caller& caller, const auto&, auto& answer) {
        ListSales(caller, caller.Mid, *answer.mutable_saleblueprintlist());
    });
    calls.On(Rpcs::DeleteBlueprintFromSaleList, [](Caller& caller, const auto& request, auto&) {
        for (const std::string& guid : request.blueprintguidbyteslist()) Withdraw(caller, guid);
    });
    calls.On(Rpcs::GetBlueprintBuyerList, [](Caller& caller, const auto& request, auto& answer) {
        ListBuyers(caller, request.blueprintguidbytes(), answer);
    });
}

}
