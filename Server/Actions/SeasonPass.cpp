/*
 * Answers the calls around the season pass: showing it, taking the rewards of reached levels,
 * buying levels with crystals, trading surplus experience for a repeated reward, and buying the
 * pass itself. The state is one record in the caller's save, with the experience, whether the pass
 * is bought, and the last rewarded level of the free and the special track. Levels are worked out
 * from the experience, so buying levels only adds experience, and the rewards still have to be
 * taken with a call of their own.
 */
#include "Server/Players/SeasonPass.h"

#include <algorithm>

#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Tables/SeasonPass/VeskPassRewardTable.h"
#include "Data/Tables/SeasonPass/VeskPassSettings.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Payments/Receipts.h"
#include "Server/Players/Belongings.h"

// What the pass of the season brings, and what it costs.
namespace Nimb::Server {

using namespace Protocol;

namespace {

void TakeLevels(Caller& caller, int shownKey, ProtoReceiveVeskPassRewardRes& answer) {
    const auto& season = SeasonPass::SeasonOf(caller, shownKey);
    const auto& levels = caller.Rules.Get<Data::VeskPassRewardTable>();
    ProtoGetVeskPassInfoRes& pass = *caller.Player.mutable_veskpass();
    // The level comes from the saved experience and not from the request.
    const int reached = levels.GetLevelFromExp(season.RewardGroup, VeskPassExp(pass.veskpassexp())).GetValue();
    Belongings belongings(caller);
    for (const Data::VeskPassRewardInfo& info : levels[season.RewardGroup]) {
        const int level = info.Level.GetValue();
        // Relies on the table listing the levels of a group in ascending order.
        if (level > reached) break;
        // The two tracks have separate marks. With the free one at 5, the special one at 0, the
        // pass bought and level 7 reached, this gives the free items of 6 and 7 and the special
        // ones of 1 to 7.
        if (level > pass.finalfreerewardedlevel()) belongings.Receive(info.FreeItems());
        if (pass.isactivatedveskpass() && level > pass.finalspecialrewardlevel())
            belongings.Receive(info.VeskPassItems());
    }
    pass.set_finalfreerewardedlevel(reached);
    // Without the pass the mark stays behind, so that a player who buys it later still gets the
    // special items of the levels before. Both marks move only after the loop, which compares with
    // them.
    if (pass.isactivatedveskpass()) pass.set_finalspecialrewardlevel(reached);
    *answer.mutable_itemupdateresult() = belongings.Changes();
    answer.set_finalfreerewardedlevel(pass.finalfreerewardedlevel());
    answer.set_finalspecialrewardlevel(pass.finalspecialrewardlevel());
}

// Each full ten of the missing experience has a price.
void BuyLevels(Caller& caller, const ProtoUnlockVeskPassLevelByCrystalReq& request,
               ProtoUnlockVeskPassLevelByCrystalRes& answer) {
    const auto& season = SeasonPass::SeasonOf(caller, request.uiveskpasskey());
    const auto& levels = caller.Rules.Get<Data::VeskPassRewardTable>();
    const Level level(request.toveskpasslevel());
    if (level < Level(1) || level > levels.GetMaxLevel(season.RewardGroup)) throw Refusal();
    ProtoGetVeskPassInfoRes& pass = *caller.Player.mutable_veskpass();
    const auto required = levels.GetRequireExp(season.RewardGroup, level).GetValue();
    // Zero for a level that is already reached, which then costs nothing and changes nothing.
    const auto missing = std::max<std::int64_t>(required - pass.veskpassexp(), 0);
    const Price price = caller.Rules.Get<Data::VeskPassSettings>().VeskPassExpPricePer10();
    Belongings belongings(caller);
    // The division drops the rest: 95 missing points cost nine times the price, and all 95 are
    // added below. The crystals go first, so that a refusal leaves the experience as it was.
    belongings.Change(ProtoCurrencyType::Crystal, -price.Amount * (missing / 10));
    pass.set_veskpassexp(static_cast<int>(pass.veskpassexp() + missing));
    answer.set_finalveskpassexp(pass.veskpassexp());
    *answer.mutable_itemupateresult() = belongings.Changes();
}

// Whoever has bought the pass and stands at its last level gets something for each surplus of experience.
void TakeRepeatedReward(Caller& caller, int shownKey, ProtoReceiveOverMaxLevelRewardRes& answer) {
    const auto& season = SeasonPass::SeasonOf(caller, shownKey);
    const auto& settings = caller.Rules.Get<Data::VeskPassSettings>();
    ProtoGetVeskPassInfoRes& pass = *caller.Player.mutable_veskpass();
    // The last level plus one full price, so that paying never takes the player below the last
    // level. With 10000 for the level and a price of 500, a player with 10700 passes the 10500 and
    // keeps 10200.
    const auto needed = caller.Rules.Get<Data::VeskPassRewardTable>().GetMaxLevelExp(season.RewardGroup) +
                        settings.MaxLevelRewardPrice();
    if (!pass.isactivatedveskpass() || pass.veskpassexp() < needed.GetValue()) throw Refusal();
    // One call takes one price and gives one reward, so a larger surplus needs several calls.
    pass.set_veskpassexp(pass.veskpassexp() - static_cast<int>(settings.MaxLevelRewardPrice().GetValue()));
    const auto [blockPiece, crystal] = settings.MaxLevelReward();
    Belongings belongings(caller);
    belongings.Change(ProtoCurrencyType::BlockPiece, blockPiece.GetValue());
    belongings.Change(ProtoCurrencyType::Crystal, crystal.GetValue());
    *answer.mutable_itemupdateresult() = belongings.Changes();
    answer.set_finalveskpassexp(pass.veskpassexp());
}

void Buy(Caller& caller, const ProtoBuyVeskPassByCashReq& request, ProtoItemUpdateResult& answer) {
    // Whoever has paid too late for the pass that he saw gets the next one, even if he has not looked at it yet.
    SeasonPass::Renew(caller);
    // Asks without a key from the request, so this is the season that runs now, whichever the
    // client shows.
    const auto& season = SeasonPass::SeasonOf(caller);
    ProtoGetVeskPassInfoRes& pass = *caller.Player.mutable_veskpass();
    // A game that did not hear the answer has to learn that this very receipt is done with.
    Receipts::Take(caller, request.paymentinfo(), season.ProductId.Google);
    if (pass.isactivatedveskpass()) throw Refusal("SVR_ERROR_53904_ALREADY_BOUGHT_VESK_PASS_IN_THIS_PERIOD");
    // The marks of the rewards are left alone. The special items of levels reached so far come
    // with the next call of TakeLevels.
    pass.set_isactivatedveskpass(true);
    Belongings belongings(caller);
    belongings.Change(ProtoCurrencyType::Crystal,
                      caller.Rules.Get<Data::VeskPassSettings>().VeskPassPurchaseReward().GetValue());
    answer = belongings.Changes();
}

void AddSeasonPass(CallTable& calls) {
    calls.On(Rpcs::GetVeskPassInfo, [](Caller& caller, const auto& request, auto& answer) {
        answer = SeasonPass::Renew(caller);
        // A key of 0 means that no season is running. The request decides whether that is a
        // refusal or an ordinary answer.
        if (answer.veskpasskey() == 0 && !request.ignorenotveskpassseason()) throw Refusal(SeasonPass::NoSeason);
    });
    calls.On(Rpcs::ReceiveVeskPassReward, [](Caller& caller, const auto& request, auto& answer) {
        TakeLevels(caller, request.uiveskpasskey(), answer);
    });
    calls.On(Rpcs::UnlockVeskPassRewardLevelByCrystal, BuyLevels);
    calls.On(Rpcs::ReceiveOverMaxLevelReward, [](Caller& caller, const auto& request, auto& answer) {
        TakeRepeatedReward(caller, request.uiveskpasskey(), answer);
    });
    calls.On(Rpcs::BuyVeskPassByCash, [](Caller& caller, const auto& request, auto& answer) {
        Buy(caller, request, *answer.mutable_itemupdateresult());
    });
}

const RegisterCalls registeredSeasonPass(&AddSeasonPass);

}

}
