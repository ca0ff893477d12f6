/*
 * Sells random special blocks, and gives out blocks for the tutorial and for mileage and the
 * rewards of the collecting book. A draw is either paid for in Pay, or costs nothing and goes
 * through DrawForNothing, which counts it by machine and day in the player's save. Both kinds then
 * take the same path: FillBoxes picks the boxes, Give books each of them, and EarnMileage adds the
 * mileage that BuyByMileage spends. Belongings gathers the gains and losses, and its changes end
 * up in the answer.
 */
#include <algorithm>
#include <functional>

#include "Base/Time/Clock.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Shops/MembershipTables.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Draws.h"
#include "Server/Players/EventCounts.h"

// Machines that sell random special blocks.
namespace Nimb::Server {

using namespace Protocol;

namespace {

// Each draw opens this many boxes, and a box can hold several pieces of its block.
constexpr int boxesOfDraw = 5;

// Of the player's membership. 0 without one.
int BenefitOf(const Caller& caller, Data::BenefitType type) {
    const auto& memberships = caller.Rules.Get<Data::MembershipTable>();
    const auto& benefits = caller.Rules.Get<Data::MembershipPeriodicBenefitTable>();
    for (const ProtoGameSubscriptionInfo& membership : caller.Player.payments().memberships()) {
        // A membership still counts in the very second in which it expires.
        if (UtcTime(membership.benefitexpiretime()) < caller.Now) continue;
        for (const auto& key : memberships[MembershipKey(membership.membershipkey())].PeriodicBenefits) {
            // The first benefit of this type is the answer. Benefits of several memberships do not
            // add up.
            if (benefits[key].BenefitType == type) return benefits[key].BenefitValue;
        }
    }
    return 0;
}

// Finds the machine's record in the player's save, or adds one at the first draw. What is changed
// through the returned reference is changed in the save.
ProtoGachaSpecialBlockMachineInfo& DrawsOf(Caller& caller, const std::string& machine) {
    auto& machines = *caller.Player.mutable_blockmachines();
    const auto found = std::ranges::find(machines, machine, &ProtoGachaSpecialBlockMachineInfo::blockmachinekey);
    ProtoGachaSpecialBlockMachineInfo& draws = found == machines.end() ? *machines.Add() : *found;
    draws.set_blockmachinekey(machine);
    return draws;
}

// Each advertisement is good for one draw. Only the latest ones can come again.
void UseAdvertisement(Caller& caller, const std::string& context) {
    constexpr int remembered = 50;
    auto& used = *caller.Player.mutable_gacha()->mutable_usedadvertisements();
    if (context.empty() || std::ranges::find(used, context) != used.end()) throw Refusal();
    *used.Add() = context;
    // New ones are added at the end, so the oldest stand in front: with 51 of them, the first one
    // goes.
    if (used.size() > remembered) used.DeleteSubrange(0, used.size() - remembered);
}

// The lower and the higher one of now and of a minute ago: a discount goes on for whoever has drawn in its last moment,
// and whose line is bad.
std::pair<int, int> RightPrices(UtcTime now, const std::function<int(const FixedClock& clock)>& getPrice) {
    constexpr Seconds lateness(60);
    // If a discount from 100 to 70 ended 30 seconds ago, now gives 100 and a minute ago 70, so the
    // pair is 70 and 100. If it has just begun, the pair is the same.
    return std::minmax({getPrice(FixedClock(now)), getPrice(FixedClock(now - lateness))});
}

void Pay(Caller& caller, Belongings& belongings, const Data::SpecialBlockGachaMachineInfo& machine,
         ProtoGachaPayKind kind) {
    using Price = Data::GachaPriceInfo::PriceType;
    // The lower price, in the player's favor. It is used for crystals and block pieces, while
    // tickets have a price of their own.
    const int price = RightPrices(caller.Now, [&](auto& clock) { return machine.GetPriceInfo(clock).Value; }).first;
    if (kind == GACHA_PAY_KIND_GACHA_TICKET) {
        const auto [lower, higher] =
            RightPrices(caller.Now, [&](auto& clock) { return machine.GetTicketPriceInfo(clock).Value.GetValue(); });
        // Without a price, none are taken.
        const int tickets = lower > 0 ? lower : higher;
        // Prices of 2 and 3 take 2 tickets, and 0 and 3 take 3, as 0 stands for no ticket price at
        // that moment. With 0 at both moments the machine takes no tickets, and the draw is
        // refused.
        if (tickets < 1) throw Refusal();
        const auto ticket = caller.Rules.Get<Data::FunctionalItemTable>().GetRepresentativeItemKey(
            FunctionalDefinitionGroup::BlockGacha);
        belongings.Change(FUNCTIONAL, ticket.GetValue(), -tickets);
    } else if (kind == GACHA_PAY_KIND_CRYSTAL && machine.Price.Type == Price::Crystal) {
        belongings.Change(ProtoCurrencyType::Crystal, -price);
    } else if (kind == GACHA_PAY_KIND_BLOCK_PIECE && machine.Price.Type == Price::BlockPiece) {
        belongings.Change(ProtoCurrencyType::BlockPiece, -price);
    } else {
        // Also reached when the currency offered is not the one of the machine, such as crystals
        // for a machine that is priced in block pieces. The price would otherwise be taken as a
        // number of the wrong currency.
        throw Refusal();
    }
}

void CountDraw(Caller& caller, ProtoGachaPayKind kind, std::optional<int> limit,
               ProtoGachaSpecialBlockMachineInfo& draws) {
    const bool isAdvertised = kind == GACHA_PAY_KIND_ADVERTISEMENT;
    // Advertised and plain free draws have a count each, but share the time of the last draw.
    const int count = isAdvertised ? draws.dailyadvertisementgachacount() : draws.dailygachacount();
    // Without a limit any moment will do. With a limit of 3, counts of 0 to 2 pass, and a count of
    // 3 passes only at a moment that belongs to another day than the last draw.
    const auto moment = Deeds::FindRightMoment(caller.Now, [&](UtcTime time) {
        return !limit || count < *limit || Deeds::IsOfAnotherDay(draws.lastgachatime(), time);
    });
    if (!moment) throw Refusal();
    // Both counts start again together, because they share one time. If only one were reset, the
    // other would keep its old count under the new day's time and look like today's.
    if (Deeds::IsOfAnotherDay(draws.lastgachatime(), *moment)) {
        draws.set_dailygachacount(0);
        draws.set_dailyadvertisementgachacount(0);
    }
    isAdvertised ? draws.set_dailyadvertisementgachacount(draws.dailyadvertisementgachacount() + 1)
                 : draws.set_dailygachacount(draws.dailygachacount() + 1);
    // A day that has begun early does not begin again.
    draws.set_lastgachatime(std::max(draws.lastgachatime(), moment->GetValue()));
}

// Only draws that cost nothing are limited.
void DrawForNothing(Caller& caller, const Data::SpecialBlockGachaMachineInfo& machine,
                    const ProtoGachaPickUpSpecialBlockReq& request, ProtoGachaSpecialBlockMachineInfo& draws) {
    // Asked before anything is counted: neither a free draw nor an advertisement opens a machine
    // that has a price.
    if (machine.Price.Type != Data::GachaPriceInfo::PriceType::Free) throw Refusal();
    // A copy, so the benefit added below does not change the rules. No value means no limit, and
    // then there is nothing to add to. A limit of 2 with a benefit of 1 allows 3 draws a day.
    std::optional<int> limit = machine.DailyAvailableCount;
    if (request.paykind() == GACHA_PAY_KIND_ADVERTISEMENT) {
        limit = machine.DailyAdvertisementCount.value_or(0);
        UseAdvertisement(caller, request.adcontextid());
    } else if (limit) {
        *limit += BenefitOf(caller, Data::BenefitType::FreeSpecialBlockMachineDailyCountIncrement);
    }
    CountDraw(caller, request.paykind(), limit, draws);
}

template <class Blocks>
void Give(Belongings& belongings, BlockKey block, int amount, Blocks& blocks) {
    // The player gets the blocks and the answer lists them from the same numbers. Each call adds
    // an entry, so two boxes with the same block are listed as two.
    belongings.Change(SPECIAL_BLOCK, block.GetValue(), amount);
    ProtoGachaPickUpSpecialBlockInfo& info = *blocks.Add();
    info.set_blockkey(block.GetValue());
    info.set_amount(amount);
}

// Shared by ordinary and tutorial draws. Blocks bought for mileage are no draw and do not count
// here.
void CountDeed(Caller& caller) {
    Deeds::CountForever(caller, PlayEventType::SpecialBlockGachaCount);
    Deeds::Count(caller, PlayEventType::BlockGachaCount);
}

// The best box comes last.
std::vector<Data::SpecialBlockGachaPoolInfo> FillBoxes(Caller& caller, const SpecialBlockGachaPoolKey& pool) {
    const auto& choices = caller.Rules.Get<Data::SpecialBlockGachaPoolTable>()[pool];
    const auto& blocks = caller.Rules.Get<Data::BlockDetailTable>();
    std::vector<Data::SpecialBlockGachaPoolInfo> boxes;
    // The choices stay the same from box to box, so one block can turn up in several boxes of a
    // draw.
    for (int i = 0; i < boxesOfDraw; ++i) {
        boxes.push_back(Draw<Data::SpecialBlockGachaPoolInfo>(
            choices, [](const Data::SpecialBlockGachaPoolInfo& choice) { return choice.Weight.Default; }));
    }
    // Sorts by falling grade value: 3, 1, 2, 1, 3 becomes 3, 3, 2, 1, 1. Boxes of the same grade
    // stay in the order in which they were drawn.
    std::ranges::stable_sort(boxes, std::greater(), [&](const auto& box) { return blocks[box.BlockKey].Grade; });
    return boxes;
}

// Members get a share more, and at least one.
void EarnMileage(const Caller& caller, Belongings& belongings, int mileage, ProtoGachaPickUpSpecialBlockRes& answer) {
    const int percent = BenefitOf(caller, Data::BenefitType::BlockMileageBonusMultiplier);
    // Rounds up: 10 mileage at 15 percent gives (150 + 99) / 100 = 2. Without a membership the
    // percentage is 0, and 99 / 100 leaves no bonus.
    const int bonus = (mileage * percent + 99) / 100;
    belongings.Change(ProtoCurrencyType::BlockMileage, mileage + bonus);
    answer.set_membershipbonusveskmileage(bonus);
}

void DrawBlocks(Caller& caller, const ProtoGachaPickUpSpecialBlockReq& request,
                ProtoGachaPickUpSpecialBlockRes& answer) {
    const SpecialBlockMachineKey key(request.blockmachinekey());
    // The key comes from the request, so it may name no machine at all. The lookup gives null
    // then.
    const auto* machine = caller.Rules.Get<Data::SpecialBlockGachaMachineTable>().TryGetValue(key);
    if (!machine) throw Refusal();
    Belongings belongings(caller);
    if (request.paykind() == GACHA_PAY_KIND_FREE || request.paykind() == GACHA_PAY_KIND_ADVERTISEMENT) {
        // Only free and advertised draws touch this record and send it back. Paid ones are neither
        // counted in it nor limited by it.
        ProtoGachaSpecialBlockMachineInfo& draws = DrawsOf(caller, request.blockmachinekey());
        DrawForNothing(caller, *machine, request, draws);
        *answer.mutable_gachamachineinfo() = draws;
    } else {
        Pay(caller, belongings, *machine, request.paykind());
    }
    for (const Data::SpecialBlockGachaPoolInfo& box : FillBoxes(caller, machine->GachaPoolKey)) {
        Give(belongings, box.BlockKey, box.Count, *answer.mutable_blocklist());
        // Counts the blocks in the box, while the event for the machine further down counts one
        // for the whole draw.
        EventCounts::Add(caller, PlayEventType::Event_CollectSpecialBlockKey, box.Count, box.BlockKey.ToString());
    }
    EarnMileage(caller, belongings, machine->AcquireMileageAmount.GetValue(), answer);
    CountDeed(caller);
    EventCounts::Add(caller, PlayEventType::Event_GachaBlockMachineKey, 1, key.ToString());
    *answer.mutable_updateresult() = belongings.Changes();
}

// Events do not count these blocks.
void DrawFirstBlocks(Caller& caller, ProtoGachaTutorialPickUpSpecialBlockRes& answer) {
    if (!caller.Player.maydrawfirstblocks()) throw Refusal();
    // The flag is what limits this to a single time, so it is taken back before any blocks are
    // given.
    caller.Player.set_maydrawfirstblocks(false);
    Belongings belongings(caller);
    // Nothing is left to chance here: every row of the table is given in full. These blocks earn
    // no mileage either.
    for (const auto& tutorial : caller.Rules.Get<Data::SpecialBlockGachaTutorialTable>()) {
        for (const auto& [block, amount] : tutorial.TutorialSpecialBlockList) {
            Give(belongings, block, amount, *answer.mutable_blocklist());
        }
    }
    CountDeed(caller);
    *answer.mutable_updateresult() = belongings.Changes();
}

// Draws earn mileage, for which players get the very block that they want, as many at once as a box holds.
void BuyByMileage(Caller& caller, const ProtoBuyBlockByBlockMileageReq& request, ProtoItemUpdateResult& answer) {
    const SpecialBlockMachineKey key(request.blockmachinekey());
    const auto* machine = caller.Rules.Get<Data::SpecialBlockGachaMachineTable>().TryGetValue(key);
    // A multiply of 0 would buy nothing, and a negative one would turn the price into a gain.
    if (!machine || !machine->UseMileageShop || request.multiply() < 1) throw Refusal();
    const auto& pool = caller.Rules.Get<Data::SpecialBlockGachaPoolTable>()[machine->GachaPoolKey];
    const BlockKey block(request.blockkey());
    // The block has to be in the pool of this very machine. The pool also says how many pieces a
    // box holds.
    const auto offer = std::ranges::find(pool, block, &Data::SpecialBlockGachaPoolInfo::BlockKey);
    if (offer == pool.end()) throw Refusal();
    const BlockMileage price = caller.Rules.Get<Data::BlockDetailTable>()[block].BlockMileagePrice;
    // Blocks without a price are not for sale, and would cost nothing if they got past here.
    if (price < BlockMileage(1)) throw Refusal();
    const std::int64_t amount = std::int64_t{offer->Count} * request.multiply();
    Belongings belongings(caller);
    // The price is for one piece, not for one box: with a price of 20, a box of 3 and a multiply
    // of 2, the player pays 20 * 6 = 120 for 6 blocks.
    belongings.Change(ProtoCurrencyType::BlockMileage, -price.GetValue() * amount);
    belongings.Change(SPECIAL_BLOCK, request.blockkey(), static_cast<int>(amount));
    EventCounts::Add(caller, PlayEventType::Event_CollectSpecialBlockKey, static_cast<int>(amount), block.ToString());
    answer = belongings.Changes();
}

void TakeBookReward(Caller& caller, int group, ProtoItemUpdateResult& answer) {
    auto& taken = *caller.Player.mutable_takenbookrewards();
    const auto* book = caller.Rules.Get<Data::CollectingBookTable>()[BlockGroupKey(group)];
    // Refuses groups that have no book, and those whose reward was taken before.
    if (!book || std::ranges::find(taken, group) != taken.end()) throw Refusal();
    Belongings belongings(caller);
    for (const auto& [block, member] :
         caller.Rules.Get<Data::CollectingBookGroupMemberSetTable>()[book->BlockGroupMemberSetKey]) {
        // One locked block of the group is enough to refuse the reward. It asks whether the block
        // is unlocked, not how many the player has.
        if (!belongings.IsUnlocked(block)) throw Refusal();
    }
    // Noted only when all members have passed, so a refused request does not use up the reward.
    taken.Add(group);
    belongings.Change(ProtoCurrencyType::BlockPiece, book->Reward.Currency.BlockPiece.GetValue());
    belongings.Change(ProtoCurrencyType::Crystal, book->Reward.Currency.FreeCrystal.GetValue());
    answer = belongings.Changes();
}

void AddBlockGacha(CallTable& calls) {
    calls.On(Rpcs::GachaPickUpSpecialBlock, DrawBlocks);
    calls.On(Rpcs::GetGachaPickUpInfo, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_gachamachineinfolist() = caller.Player.blockmachines();
    });
    calls.On(Rpcs::GetTutorialGachaPickUpInfo, [](Caller& caller, const auto&, auto& answer) {
        // The save keeps the opposite of what the game asks: whether the first draw is still to
        // come.
        answer.set_iscompletetutorialgacha(!caller.Player.maydrawfirstblocks());
    });
    calls.On(Rpcs::GachaTutorialPickUpSpecialBlock,
             [](Caller& caller, const auto&, auto& answer) { DrawFirstBlocks(caller, answer); });
    calls.On(Rpcs::BuyBlockByBlockMileage, [](Caller& caller, const auto& request, auto& answer) {
        BuyByMileage(caller, request, *answer.mutable_itemupdateresult());
    });
    // No season has a mileage of its own.
    calls.On(Rpcs::GetSeasonBlockMileage, [](Caller&, const auto&, auto&) {});
    calls.On(Rpcs::BuyBlockBySeasonBlockMileage, [](Caller&, const auto&, auto&) { throw Refusal(); });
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
