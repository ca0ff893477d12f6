#include <algorithm>

#include "Base/Time/Clock.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Draws.h"

// Machines that sell random special blocks.
namespace Nimb::Server {

using namespace Protocol;

namespace {

ProtoGachaSpecialBlockMachineInfo& DrawsOf(Caller& caller, const std::string& machine) {
    auto& machines = *caller.Player.mutable_blockmachines();
    const auto found = std::ranges::find(machines, machine, &ProtoGachaSpecialBlockMachineInfo::blockmachinekey);
    ProtoGachaSpecialBlockMachineInfo& draws = found == machines.end() ? *machines.Add() : *found;
    draws.set_blockmachinekey(machine);
    return draws;
}

// Advertisements and machines without a price cost nothing.
void Pay(Caller& caller, Belongings& belongings, const Data::SpecialBlockGachaMachineInfo& machine,
         ProtoGachaPayKind kind) {
    using Price = Data::GachaPriceInfo::PriceType;
    const FixedClock clock(caller.Now);
    const int price = machine.GetPriceInfo(clock).Value;
    if (kind == GACHA_PAY_KIND_GACHA_TICKET) {
        const auto ticket = caller.Rules.Get<Data::FunctionalItemTable>().GetRepresentativeItemKey(
            FunctionalDefinitionGroup::BlockGacha);
        belongings.Change(FUNCTIONAL, ticket.GetValue(), -machine.GetTicketPriceInfo(clock).Value.GetValue());
    } else if (kind == GACHA_PAY_KIND_CRYSTAL && machine.Price.Type == Price::Crystal) {
        belongings.Change(ProtoCurrencyType::Crystal, -price);
    } else if (kind == GACHA_PAY_KIND_BLOCK_PIECE && machine.Price.Type == Price::BlockPiece) {
        belongings.Change(ProtoCurrencyType::BlockPiece, -price);
    } else if (kind == GACHA_PAY_KIND_ADVERTISEMENT ? !machine.DailyAdvertisementCount
                                                    : machine.Price.Type != Price::Free) {
        throw Refusal();
    }
}

void CountDraw(Caller& caller, const Data::SpecialBlockGachaMachineInfo& machine, ProtoGachaPayKind kind,
               ProtoGachaSpecialBlockMachineInfo& draws) {
    const bool isAdvertised = kind == GACHA_PAY_KIND_ADVERTISEMENT;
    const auto limit = isAdvertised ? machine.DailyAdvertisementCount : machine.DailyAvailableCount;
    const int count = isAdvertised ? draws.dailyadvertisementgachacount() : draws.dailygachacount();
    const auto moment = Deeds::FindRightMoment(caller.Now, [&](UtcTime time) {
        return !limit || count < *limit || Deeds::IsOfAnotherDay(draws.lastgachatime(), time);
    });
    if (!moment) throw Refusal();
    if (Deeds::IsOfAnotherDay(draws.lastgachatime(), *moment)) {
        draws.set_dailygachacount(0);
        draws.set_dailyadvertisementgachacount(0);
    }
    isAdvertised ? draws.set_dailyadvertisementgachacount(draws.dailyadvertisementgachacount() + 1)
                 : draws.set_dailygachacount(draws.dailygachacount() + 1);
    draws.set_lastgachatime(moment->GetValue());
}

template <class Blocks>
void Give(Caller& caller, Belongings& belongings, BlockKey block, int amount, Blocks& blocks) {
    belongings.Change(SPECIAL_BLOCK, block.GetValue(), amount);
    ProtoGachaPickUpSpecialBlockInfo& info = *blocks.Add();
    info.set_blockkey(block.GetValue());
    info.set_amount(amount);
    Deeds::CountForever(caller, PlayEventType::SpecialBlockGachaCount);
}

void DrawBlock(Caller& caller, const ProtoGachaPickUpSpecialBlockReq& request,
               ProtoGachaPickUpSpecialBlockRes& answer) {
    const SpecialBlockMachineKey key(request.blockmachinekey());
    const auto* machine = caller.Rules.Get<Data::SpecialBlockGachaMachineTable>().TryGetValue(key);
    if (!machine) throw Refusal();
    ProtoGachaSpecialBlockMachineInfo& draws = DrawsOf(caller, request.blockmachinekey());
    CountDraw(caller, *machine, request.paykind(), draws);
    Belongings belongings(caller);
    Pay(caller, belongings, *machine, request.paykind());
    const auto& drawn = Draw<Data::SpecialBlockGachaPoolInfo>(
        caller.Rules.Get<Data::SpecialBlockGachaPoolTable>()[machine->GachaPoolKey],
        [](const Data::SpecialBlockGachaPoolInfo& choice) { return choice.Weight.Default; });
    Give(caller, belongings, drawn.BlockKey, drawn.Count, *answer.mutable_blocklist());
    belongings.Change(ProtoCurrencyType::BlockMileage, machine->AcquireMileageAmount.GetValue());
    Deeds::Count(caller, PlayEventType::BlockGachaCount);
    *answer.mutable_updateresult() = belongings.Changes();
    *answer.mutable_gachamachineinfo() = draws;
}

void DrawFirstBlocks(Caller& caller, ProtoGachaTutorialPickUpSpecialBlockRes& answer) {
    if (!caller.Player.maydrawfirstblocks()) throw Refusal();
    caller.Player.set_maydrawfirstblocks(false);
    Belongings belongings(caller);
    for (const auto& tutorial : caller.Rules.Get<Data::SpecialBlockGachaTutorialTable>()) {
        for (const auto& [block, amount] : tutorial.TutorialSpecialBlockList) {
            Give(caller, belongings, block, amount, *answer.mutable_blocklist());
        }
    }
    Deeds::Count(caller, PlayEventType::BlockGachaCount);
    *answer.mutable_updateresult() = belongings.Changes();
}

// Draws earn mileage, for which players get the very block that they want.
void BuyByMileage(Caller& caller, const ProtoBuyBlockByBlockMileageReq& request, ProtoItemUpdateResult& answer) {
    const SpecialBlockMachineKey key(request.blockmachinekey());
    const auto* machine = caller.Rules.Get<Data::SpecialBlockGachaMachineTable>().TryGetValue(key);
    if (!machine || !machine->UseMileageShop || request.multiply() < 1) throw Refusal();
    const auto& pool = caller.Rules.Get<Data::SpecialBlockGachaPoolTable>()[machine->GachaPoolKey];
    const BlockKey block(request.blockkey());
    if (std::ranges::find(pool, block, &Data::SpecialBlockGachaPoolInfo::BlockKey) == pool.end()) throw Refusal();
    const BlockMileage price = caller.Rules.Get<Data::BlockDetailTable>()[block].BlockMileagePrice;
    Belongings belongings(caller);
    belongings.Change(ProtoCurrencyType::BlockMileage, -std::int64_t{price.GetValue()} * request.multiply());
    belongings.Change(SPECIAL_BLOCK, request.blockkey(), request.multiply());
    answer = belongings.Changes();
}

void TakeBookReward(Caller& caller, int group, ProtoItemUpdateResult& answer) {
    auto& taken = *caller.Player.mutable_takenbookrewards();
    const auto* book = caller.Rules.Get<Data::CollectingBookTable>()[BlockGroupKey(group)];
    if (!book || std::ranges::find(taken, group) != taken.end()) throw Refusal();
    Belongings belongings(caller);
    for (const auto& [block, member] :
         caller.Rules.Get<Data::CollectingBookGroupMemberSetTable>()[book->BlockGroupMemberSetKey]) {
        if (!belongings.IsUnlocked(block)) throw Refusal();
    }
    taken.Add(group);
    belongings.Change(ProtoCurrencyType::BlockPiece, book->Reward.Currency.BlockPiece.GetValue());
    belongings.Change(ProtoCurrencyType::Crystal, book->Reward.Currency.FreeCrystal.GetValue());
    answer = belongings.Changes();
}

void AddBlockGacha(CallTable& calls) {
    calls.On(Rpcs::GachaPickUpSpecialBlock, DrawBlock);
    calls.On(Rpcs::GetGachaPickUpInfo, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_gachamachineinfolist() = caller.Player.blockmachines();
    });
    calls.On(Rpcs::GetTutorialGachaPickUpInfo, [](Caller& caller, const auto&, auto& answer) {
        answer.set_iscompletetutorialgacha(!caller.Player.maydrawfirstblocks());
    });
    calls.On(Rpcs::GachaTutorialPickUpSpecialBlock,
             [](Caller& caller, const auto&, auto& answer) { DrawFirstBlocks(caller, answer); });
    calls.On(Rpcs::BuyBlockByBlockMileage, [](Caller& caller, const auto& request, auto& answer) {
        BuyByMileage(caller, request, *answer.mutable_itemupdateresult());
    });
    calls.On(Rpcs::GetReceivedBlockCollectingBookRewardGroupInfo, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_groupkeylist() = caller.Player.takenbookrewards();
    });
    calls.On(Rpcs::GetBlockCollectingBookReward, [](Caller& caller, const auto& request, auto& answer) {
        TakeBookReward(caller, request.groupkey(), *answer.mutable_itemupdateresult());
    });
}

const RegisterCalls registeredBlockGacha(&AddBlockGacha);

}

}
