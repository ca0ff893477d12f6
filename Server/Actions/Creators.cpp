/*
 * Pays makers of blueprints for what their works have earned, and lets them climb grades with the
 * experience they gain. What is due is worked out from the saved blueprints; paying it leaves
 * marks on the blueprint and adds experience to the player's record. That experience then opens
 * item rewards, taken one at a time or along with a grade. Both ways share
 * lastrewardedcreatorexpkey, which tells how far the rewards have been handed out.
 */
#include <algorithm>

#include "Base/Types/EnumHelper.h"
#include "Data/Tables/Blueprints/BlueprintGradeTable.h"
#include "Data/Tables/Creators/CreatorExpTable.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Data/Tables/Creators/CreatorSettings.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/CreatorChallenge.h"
#include "Server/Players/Fame.h"
#include "Server/Players/Neighbors.h"
#include "Server/Players/PlayerStore.h"

// What makers of blueprints earn, and the grades that they climb.
namespace Nimb::Server {

using namespace Protocol;

namespace {

// The summary's list has this many places, and a blueprint of a higher grade simply fills them
// all.
constexpr int shownGrades = 5;

// Gives a list of its own, merged from the rewards of each blueprint the caller has made. Because
// it is a copy, blueprints can be changed and saved while somebody walks through it.
auto WaitingFor(Caller& caller) {
    google::protobuf::RepeatedPtrField<ProtoBlueprintReceivableReward> rewards;
    for (const Saves::Blueprint& blueprint : caller.Players.BlueprintsOf(caller.Mid)) {
        rewards.MergeFrom(Blueprints::WaitingRewards(blueprint));
    }
    return rewards;
}

// By the same rules by which the client tells what to expect.
void PayMaker(Caller& caller, Belongings& belongings, Saves::Blueprint& blueprint,
              const ProtoBlueprintReceivableReward& reward) {
    const auto& settings = caller.Rules.Get<Data::CreatorSettings>();
    CreatorExp exp;
    // Each kind of reward leaves its own mark on the blueprint: a flag for the registration, the
    // grade for a grade-up, a running count for sales. The marks are only set in memory here, so
    // the caller of this function has to save the blueprint.
    if (reward.rewardtype() == BlueprintRegistration) {
        exp = settings.CreatorExp.GetRegistrationReward(reward.totalblockamount());
        blueprint.set_ispublishingpaid(true);
    } else if (reward.rewardtype() == BlueprintGradeUp) {
        exp = caller.Rules.Get<Data::BlueprintGradeTable>()[reward.grade()].GradeUpReward.CreatorExp;
        blueprint.set_paidgrade(reward.grade());
    } else {
        // Whatever is neither a registration nor a grade-up counts as sales, and this is the one
        // kind that also brings credit.
        const BlockPiece price = Blueprints::PriceOf(caller.Rules, blueprint);
        exp = settings.CreatorExp.Calculate(reward.grade(), reward.amount(), price);
        belongings.Change(ProtoCurrencyType::CreatorCredit,
                          settings.CreatorCredit.Calculate(reward.grade(), reward.amount(), price).GetValue());
        // The amount covers just this reward, so it is added: 10 sales paid before and a reward
        // for 3 make 13.
        blueprint.set_paidsales(blueprint.paidsales() + reward.amount());
    }
    ProtoSimpleUser& user = *caller.Player.mutable_world()->mutable_simpleuserinfo();
    user.set_creatorexp(user.creatorexp() + exp.GetValue());
}

// Pays those waiting rewards that isWanted lets through. When none fits, the answer holds an empty
// list and the unchanged experience, and nothing is refused.
template <class Answer>
void TakeRewards(Caller& caller, Answer& answer, auto isWanted) {
    Belongings belongings(caller);
    for (const ProtoBlueprintReceivableReward& reward : WaitingFor(caller)) {
        if (!isWanted(reward)) continue;
        // One blueprint may have several rewards waiting. It is looked up again for each and saved
        // before the next, so that a later payment builds on the marks of the former.
        const auto blueprint = caller.Players.FindBlueprint(reward.blueprintguidbytes());
        PayMaker(caller, belongings, *blueprint, reward);
        caller.Players.SaveBlueprint(*blueprint);
        *answer.add_receivablerewardlist() = reward;
    }
    // Read after the loop, since PayMaker raises this total with each reward.
    answer.set_finalcreatoraccumulatedexp(caller.Player.world().simpleuserinfo().creatorexp());
    *answer.mutable_finalcreatorcredit() = belongings.ChangeOf(ProtoCurrencyType::CreatorCredit);
}

// The key of a reward is itself the amount of experience at which it opens, so it can be compared
// directly with what the player has.
void TakeExpReward(Caller& caller, std::int64_t key, ProtoItemUpdateResult& answer) {
    ProtoEnterWorld2Res& world = *caller.Player.mutable_world();
    const auto* reward = caller.Rules.Get<Data::CreatorExpTable>().TryGetValue(CreatorExp(key));
    // A single number stands for everything taken so far. With 200 taken and 350 gained, key 300
    // is given, while 200 is refused as taken and 400 as not yet reached. After 300, nothing below
    // it can be taken any more.
    const bool isTaken = key <= world.lastrewardedcreatorexpkey();
    if (!reward || isTaken || key > world.simpleuserinfo().creatorexp()) throw Refusal();
    world.set_lastrewardedcreatorexpkey(static_cast<int>(key));
    Belongings belongings(caller);
    belongings.Receive(reward->RewardItems);
    answer = belongings.Changes();
}

// All that lies on the way to a grade is paid with it.
void TakeExpRewards(Caller& caller, CreatorExp end, Belongings& belongings) {
    ProtoEnterWorld2Res& world = *caller.Player.mutable_world();
    for (const Data::CreatorExpInfo& node : caller.Rules.Get<Data::CreatorExpTable>()) {
        // The mark moves within the loop, so the table has to run from low to high; a lower node
        // after a higher one would be passed over. With the mark at 100 and the end at 300, nodes
        // 200 and 300 are paid and 400 is left.
        if (node.CreatorExp <= CreatorExp(world.lastrewardedcreatorexpkey()) || node.CreatorExp > end) continue;
        belongings.Receive(node.RewardItems);
        world.set_lastrewardedcreatorexpkey(static_cast<int>(node.CreatorExp.GetValue()));
    }
}

// The first grade comes with the challenge for new creators.
void RaiseGrade(Caller& caller, const std::string& name, ProtoGradeUpCreatorRes& answer) {
    const auto grade = ParseEnum<CreatorGrade>(name);
    ProtoSimpleUser& user = *caller.Player.mutable_world()->mutable_simpleuserinfo();
    const auto current = ParseEnum<CreatorGrade>(user.creatorgrade());
    // Grades are climbed one by one: from the second only the third can be asked for. A name that
    // is no grade is refused too, on either side.
    if (!grade || !current || static_cast<int>(*grade) != static_cast<int>(*current) + 1) throw Refusal();
    const auto& step = caller.Rules.Get<Data::CreatorGradeTable>().GetInfoByGrade(*grade, 1);
    const bool hasSold = caller.Player.fame().totalblueprintsellcount() >= step.GradeUpRequiredSellingCount;
    // The experience is a threshold and not a price, as nothing is taken off it.
    if (!hasSold || step.RequiredExp > CreatorExp(user.creatorexp())) throw Refusal();
    user.set_creatorgrade(name);
    Belongings belongings(caller);
    // Ends at what the grade requires, not at what the player has. Rewards beyond that stay open
    // for TakeExpReward.
    TakeExpRewards(caller, step.RequiredExp, belongings);
    *answer.mutable_itemupdateresult() = belongings.Changes();
    // Has to come after TakeExpRewards, which may have moved the mark.
    answer.set_lastrewardedcreatorexpkey(caller.Player.world().lastrewardedcreatorexpkey());
}

void Summarize(Caller& caller, ProtoGetCreatorStudioSummaryRes& answer) {
    *answer.mutable_creatorlicenseinfo() = Fame::LicenseOf(caller, caller.Player);
    answer.set_lastrewardedcreatorexpkey(caller.Player.world().lastrewardedcreatorexpkey());
    // How many blueprints have reached each grade, from the first one on.
    answer.mutable_achieveblueprintgrade()->Resize(shownGrades, 0);
    for (const Saves::Blueprint& blueprint : caller.Players.BlueprintsOf(caller.Mid)) {
        const ProtoSimpleBlueprintInfo& info = blueprint.info().simpleblueprintinfo();
        // Only blueprints on sale are counted here, while the grades below count the others as
        // well.
        if (Blueprints::IsOnSale(blueprint)) answer.set_ownblueprintcount(answer.ownblueprintcount() + 1);
        // A blueprint of grade 3 has also passed 1 and 2, so it adds one to places 0, 1 and 2.
        // Grade 0 adds nothing, and grade 7 stops at the fifth place.
        for (int grade = 0; grade < std::min(info.grade(), shownGrades); ++grade) {
            answer.set_achieveblueprintgrade(grade, answer.achieveblueprintgrade(grade) + 1);
        }
    }
}

void AddCreators(CallTable& calls) {
    calls.On(Rpcs::SelectCreatorChallengeTheme, [](Caller& caller, const auto& request, auto&) {
        CreatorChallenge::SelectTheme(caller, request.themekey());
    });
    calls.On(Rpcs::GetReceivableBlueprintRewardList, [](Caller& caller, const auto&, auto& answer) {
        Neighbors::CatchUp(caller);
        *answer.mutable_receivablerewardlist() = WaitingFor(caller);
    });
    calls.On(Rpcs::IsExistReceivableBlueprintReward, [](Caller& caller, const auto&, auto& answer) {
        Neighbors::CatchUp(caller);
        // Asks the same function that makes the list, so the two answers cannot disagree about the
        // same state.
        answer.set_isexistreceivableblueprint(!WaitingFor(caller).empty());
    });
    calls.On(Rpcs::ReceiveBlueprintReward, [](Caller& caller, const auto& request, auto& answer) {
        TakeRewards(caller, answer, [&](const ProtoBlueprintReceivableReward& reward) {
            // Neither grade nor amount is compared, so several waiting rewards of the same kind
            // for one blueprint are paid together.
            return reward.rewardtype() == request.rewardtype() &&
                   reward.blueprintguidbytes() == request.blueprintguidbytes();
        });
    });
    calls.On(Rpcs::ReceiveAllBlueprintReward, [](Caller& caller, const auto&, auto& answer) {
        TakeRewards(caller, answer, [](const auto&) { return true; });
    });
    calls.On(Rpcs::ReceiveCreatorReward, [](Caller& caller, const auto& request, auto& answer) {
        TakeExpReward(caller, request.rewardcreatorexpkey(), *answer.mutable_itemupdateresult());
    });
    calls.On(Rpcs::GradeUpCreator, [](Caller& caller, const auto& request, auto& answer) {
        RaiseGrade(caller, request.targetcreatorgrade(), answer);
    });
    calls.On(Rpcs::GetCreatorStudioSummary, [](Caller& caller, const auto&, auto& answer) {
        Neighbors::CatchUp(caller);
        Summarize(caller, answer);
    });
}

// Nothing calls AddCreators by name; it is handed over when this constant is constructed.
const RegisterCalls registeredCreators(&AddCreators);

}

}
