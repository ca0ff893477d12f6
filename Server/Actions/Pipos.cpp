/*
 * Lets players draw Pipos for a price or once for free, and pays them for first finds, for
 * complete collections and for the levels within these. Each action checks its conditions, changes
 * the player and answers with the changes that Belongings gathered. Collection rewards go through
 * a book per collection, which remembers what was taken: the complete reward has to be received
 * before level rewards are given. A request that finds nothing to give is refused, as a rule by
 * throwing a Refusal.
 */
#include <algorithm>

#include "Data/Tables/Collections/PipoCollectionTable.h"
#include "Data/Tables/Gacha/PipoGachaChances.h"
#include "Data/Tables/Gacha/PipoGachaGateTable.h"
#include "Data/Tables/Gacha/PipoGachaTables.h"
#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Draws.h"

// Players draw Pipos, and are rewarded for those that they have.
namespace Nimb::Server {

using namespace Protocol;

namespace {

// Larger requests are refused, not cut down to this number.
constexpr int mostDraws = 10;

// Recognizes a price by what it contains, since the price table does not name the kind. An unknown
// kind matches no price, and the draw is then refused.
bool IsPaidBy(const RewardItems& price, ProtoGachaPayKind kind) {
    switch (kind) {
        case GACHA_PAY_KIND_GACHA_TICKET: return price.FunctionalItems().Count() > 0;
        case GACHA_PAY_KIND_CRYSTAL: return price.TryGetCrystal().has_value();
        case GACHA_PAY_KIND_BLOCK_PIECE: return price.TryGetBlockPiece().has_value();
        default: return false;
    }
}

// Takes the first price in table order that fits the chosen kind, and passes the number of draws
// along with it. Without a fitting price nothing is paid.
void PayForDraws(Belongings& belongings, const Data::PipoGachaPriceInfo& price, ProtoGachaPayKind kind, int count) {
    for (const Data::PipoGachaPriceItem& choice : price.GachaPrice) {
        if (IsPaidBy(choice.PriceItems, kind)) return belongings.Pay(choice.PriceItems, count);
    }
    throw Refusal();
}

void DrawPipos(Caller& caller, const ProtoGachaPerkPipo2Req& request, ProtoItemUpdateResult& answer) {
    const auto* gate = caller.Rules.Get<Data::PipoGachaGateTable>().TryGetValue(PipoGachaGateKey(request.gatekey()));
    const int count = request.gachacount();
    // The count comes from the client and goes into the payment, so zero and negative values have
    // to be stopped before that.
    if (!gate || count < 1 || count > mostDraws) throw Refusal();
    // Only whether such a moment exists matters here. The moment itself is not kept.
    if (!Deeds::FindRightMoment(caller.Now, [&](UtcTime time) { return gate->IsAvailableAt(time); })) throw Refusal();
    Belongings belongings(caller);
    // Payment comes before the first draw, so a refused payment leaves no Pipo behind.
    PayForDraws(belongings, caller.Rules.Get<Data::PipoGachaPriceTable>()[gate->PriceKey], request.paykind(), count);

    const GameRules& rules = caller.Rules;
    const Data::PipoGachaChances chances(
        rules.Get<Data::PipoGachaPipoGroupTable>(), rules.Get<Data::PipoCollectionTable>(),
        rules.Get<Data::PipoGachaWeightTable>(), rules.Get<Data::PerkPipoDetailTable>());
    // The chances are worked out once for this gate and stay the same for all draws of the
    // request. A drawn Pipo is not taken out of the list, so it can come up again.
    const std::vector<Data::PipoGachaChance> pipos = chances[*gate];
    for (int i = 0; i < count; ++i)
        belongings.Add(Draw<Data::PipoGachaChance>(pipos, &Data::PipoGachaChance::Weight).Pipo);
    // Counts Pipos and not requests: one request for ten draws adds ten.
    Deeds::Count(caller, PlayEventType::PipoGachaCount, count);
    answer = belongings.Changes();
}

// Free, and without luck.
void DrawFirstPipos(Caller& caller, const ProtoGachaTutorialPerkPipo2Req& request, ProtoItemUpdateResult& answer) {
    // This flag allows the free draw once. It is cleared below, after the Pipos are added.
    if (!caller.Player.maydrawfirstpipos()) throw Refusal();
    Belongings belongings(caller);
    for (const Data::PipoGachaTutorialInfo& tutorial : caller.Rules.Get<Data::PipoGachaTutorialTable>()) {
        if (tutorial.Key != PipoGachaTutorialKey(request.pipogachatutorialkey())) continue;
        // The table lists these Pipos outright, so neither weights nor a gate play a part.
        for (const PerkKey& pipo : tutorial.Override.PipoList) belongings.Add(pipo);
    }
    caller.Player.set_maydrawfirstpipos(false);
    Deeds::Count(caller, PlayEventType::PipoGachaCount);
    answer = belongings.Changes();
}

// The list of new Pipos holds the first rewards that are still to be fetched. Taking the key out
// is what keeps a reward from being paid twice: a second request no longer finds it and is
// refused.
void TakeFirstReward(Caller& caller, int key, ProtoItemUpdateResult& answer) {
    auto& pipos = *caller.Player.mutable_newpipos();
    const auto found = std::ranges::find(pipos, key);
    if (found == pipos.end()) throw Refusal();
    pipos.erase(found);
    Belongings belongings(caller);
    belongings.Receive(caller.Rules.Get<Data::PerkPipoDetailTable>()[PerkKey(key)].FirstRewardItems);
    answer = belongings.Changes();
}

// Returns a reference into the player's data, so changes to the book need no further step to be
// kept there. A new book starts at level zero and without the complete reward.
ProtoPipoCollectionBook& BookOf(Caller& caller, const std::string& key) {
    auto& books = *caller.Player.mutable_pipocollections();
    const auto found = std::ranges::find(books, key, &ProtoPipoCollectionBook::collectionkey);
    if (found != books.end()) return *found;
    ProtoPipoCollectionBook& book = *books.Add();
    book.set_collectionkey(key);
    return book;
}

const Data::PipoCollectionInfo& CollectionOf(const Caller& caller, const std::string& key) {
    const auto* found = caller.Rules.Get<Data::PipoCollectionTable>().TryGetValue(PipoCollectionKey(key));
    if (!found) throw Refusal();
    return *found;
}

// Zero means that the player does not have the Pipo. The complete reward relies on this, and in a
// sum of levels a missing Pipo simply adds nothing.
int LevelOf(const Caller& caller, PerkKey key) {
    const auto& pipos = caller.Player.pipos().perkpipolist();
    const auto found = std::ranges::find(pipos, key.GetValue(), &ProtoPerkPipo::perkpipokey);
    return found == pipos.end() ? 0 : found->pipolevel();
}

// All rewards that the levels are enough for. That of the whole set comes first.
template <class Answer>
void TakeLevelRewards(Caller& caller, const std::string& key, Answer& answer) {
    const Data::PipoCollectionInfo& collection = CollectionOf(caller, key);
    ProtoPipoCollectionBook& book = BookOf(caller, key);
    if (!book.receivedcompletereward()) throw Refusal();
    // The levels of all Pipos in the set are added up and compared with the steps. With steps at
    // 5, 10 and 15, a sum of 12 and step 5 already taken, only step 10 is paid and 10 is stored.
    int levels = 0;
    for (const PerkKey& pipo : collection.PerkEntry) levels += LevelOf(caller, pipo);
    // Must be read before the loop, which moves the level in the book. All steps of this request
    // are compared with the old value.
    const int taken = book.rewardreceivedlevel();
    Belongings belongings(caller);
    for (const Data::PipoCollectionLevelRewardInfo& reward : collection.LevelRewardInfos) {
        const int level = reward.SumOfPipoLevel.GetValue();
        if (level <= taken || level > levels) continue;
        belongings.Receive(reward.RewardItems);
        // The last step paid sets the level, so the steps are expected in ascending order.
        book.set_rewardreceivedlevel(level);
    }
    // A paid step is always above the old level, so an unchanged level means that nothing was
    // paid.
    if (book.rewardreceivedlevel() == taken) throw Refusal();
    book.set_rewardreceivedtimemillisec(caller.Now.GetValue());
    *answer.mutable_finalpipocollectionbook() = book;
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

template <class Answer>
void TakeCompleteReward(Caller& caller, const std::string& key, Answer& answer) {
    const Data::PipoCollectionInfo& collection = CollectionOf(caller, key);
    ProtoPipoCollectionBook& book = BookOf(caller, key);
    const bool isComplete =
        std::ranges::all_of(collection.PerkEntry, [&](const PerkKey& pipo) { return LevelOf(caller, pipo) > 0; });
    // A collection marked as incomplete gives no reward, even to a player who has every Pipo
    // listed in it so far.
    if (!isComplete || collection.IsIncomplete() || book.receivedcompletereward()) throw Refusal();
    book.set_receivedcompletereward(true);
    Belongings belongings(caller);
    belongings.Receive(collection.CompleteRewardItems());
    *answer.mutable_finalpipocollectionbook() = book;
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void AddPipos(CallTable& calls) {
    calls.On(Rpcs::GetPerkPipoList, [](Caller& caller, const auto&, auto& answer) { answer = caller.Player.pipos(); });
    calls.On(Rpcs::GachaPerkPipo2, [](Caller& caller, const auto& request, auto& answer) {
        DrawPipos(caller, request, *answer.mutable_updateresult());
    });
    calls.On(Rpcs::GachaTutorialPerkPipo2, [](Caller& caller, const auto& request, auto& answer) {
        DrawFirstPipos(caller, request, *answer.mutable_updateresult());
    });
    calls.On(Rpcs::AddHaveMetPerkPipo, [](Caller& caller, const auto& request, auto&) {
        auto& met = *caller.Player.mutable_pipos()->mutable_havemetperkpipokeylist();
        // Meeting the same Pipo again leaves the list as it is, so each key is added once.
        if (std::ranges::find(met, request.perkpipokey()) == met.end()) met.Add(request.perkpipokey());
    });
    calls.On(Rpcs::GetReceivablePipoFirstCollectReward, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_perkpipokeylist() = caller.Player.newpipos();
    });
    calls.On(Rpcs::ReceivePipoFirstCollectReward, [](Caller& caller, const auto& request, auto& answer) {
        TakeFirstReward(caller, request.perkpipokey(), *answer.mutable_itemupdateresult());
    });
    calls.On(Rpcs::GetRewardReceivedPipoCollectionBookInfo, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_pipocollectionbooklist() = caller.Player.pipocollections();
    });
    calls.On(Rpcs::ReceivePipoCollectionBookLevelReward, [](Caller& caller, const auto& request, auto& answer) {
        TakeLevelRewards(caller, request.collectionkey(), answer);
    });
    calls.On(Rpcs::ReceivePipoCollectionBookCompleteReward, [](Caller& caller, const auto& request, auto& answer) {
        TakeCompleteReward(caller, request.collectionkey(), answer);
    });
}

const RegisterCalls registeredPipos(&AddPipos);

}

}
