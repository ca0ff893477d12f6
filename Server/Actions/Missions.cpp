/*
 * Hands out the missions of the day and pays for them: experience for each finished mission, and
 * items once all are finished. The missions, the marks of what was claimed and the pass's
 * experience all lie in the player's save. Both claims look up the season first, then take the
 * missions from ClaimedMissions, which allows for claims around the end of a day, check them, and
 * only then pay and mark.
 */
#include <algorithm>

#include "Data/Tables/Events/DailyMissionTable.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/SeasonPass.h"

// The missions of each day, which earn experience for the season's pass.
namespace Nimb::Server {

using namespace Protocol;

namespace {

// A mission whose row has no condition never counts as complete. Otherwise the count may go beyond
// what is needed: with a need of 3, both 3 and 5 are enough.
bool IsComplete(const GameRules& rules, const ProtoDailyMission3ProgressInfo& mission) {
    const auto& info = rules.Get<Data::DailyMissionTable>()[DailyMissionKey(mission.dailymissionkey())];
    return info.CompleteCondition && mission.completecount() >= info.CompleteCondition->NeedValueAsInt();
}

// Games that are refused so ask for the missions of today, and for the season's pass.
[[noreturn]] void LetAskAnew() { throw Refusal(SeasonPass::OtherSeason); }

// What was claimed in time may come a little after the day's end, or by another clock.
ProtoGetDailyMission3InfoRes& ClaimedMissions(Caller& caller) {
    ProtoGetDailyMission3InfoRes& missions = *caller.Player.mutable_dailymissions();
    // The saved missions are kept if some moment that FindRightMoment accepts falls on the day
    // they were made. Otherwise the claim is checked against what DailyMissions returns, as a
    // plain request for the missions would be.
    const auto isOfThatDay = [&](UtcTime time) {
        return !Deeds::IsOfAnotherDay(missions.createunixtimemillisec(), time);
    };
    return Deeds::FindRightMoment(caller.Now, isOfThatDay) ? missions : Deeds::DailyMissions(caller);
}

void TakeMissionReward(Caller& caller, int key, ReceiveDailyMissionSingleComplateReward3Res& answer) {
    SeasonPass::SeasonOf(caller);
    auto& missions = *ClaimedMissions(caller).mutable_progresslist();
    const auto mission = std::ranges::find(missions, key, &ProtoDailyMission3ProgressInfo::dailymissionkey);
    // The end of the list is tested first, as the other two tests look into the mission. One that
    // was paid already is refused, so a request sent twice earns its experience once.
    const bool isWaiting =
        mission != missions.end() && !mission->receivecompletereward() && IsComplete(caller.Rules, *mission);
    if (!isWaiting) LetAskAnew();
    mission->set_receivecompletereward(true);
    const int exp = caller.Rules.Get<Data::DailyMissionTable>()[DailyMissionKey(key)].RewardVeskPassExp.GetValue();
    ProtoGetVeskPassInfoRes& pass = *caller.Player.mutable_veskpass();
    pass.set_veskpassexp(pass.veskpassexp() + exp);
    // The same experience is also counted as a deed, apart from the pass's own total, so both have
    // to be raised together.
    Deeds::CountForever(caller, PlayEventType::OwnedVeskPassExpCount, exp);
    answer.set_deltaveskpassexp(exp);
    // Read after the addition: a pass at 40 that gains 10 answers with a change of 10 and a final
    // 50.
    answer.set_finalveskpassexp(pass.veskpassexp());
}

// The second reward is for those who have the pass or watch an advertisement.
void TakeRewardOfAll(Caller& caller, const ProtoReceiveDailyMission3AllCompleteRewardReq& request,
                     ProtoItemUpdateResult& answer) {
    SeasonPass::SeasonOf(caller, request.uiveskpasskey());
    ProtoGetDailyMission3InfoRes& missions = ClaimedMissions(caller);
    const bool isEntitled = caller.Player.veskpass().isactivatedveskpass() || !request.adcontextid().empty();
    const bool isFree = request.wanttoreceivefreereward(), isPaid = request.wanttoreceivepaidreward();
    // One reason is enough to refuse the whole request, so asking for both rewards fails when
    // either was taken before. The list is tested for being empty because all_of holds for an
    // empty one, and a day without missions would otherwise pay.
    if ((isFree && missions.receivedfreeallcompleterewardyn()) ||
        (isPaid && missions.receivedpaidallcompleterewardyn()) || (isPaid && !isEntitled) ||
        missions.progresslist().empty() || !std::ranges::all_of(missions.progresslist(), [&](const auto& mission) {
            return IsComplete(caller.Rules, mission);
        })) {
        LetAskAnew();
    }
    Belongings belongings(caller);
    // The two flags add up to the number of times the reward is given: 1 for either, 2 for both.
    belongings.Receive(caller.Rules.Get<Data::DailyMissionSettings>().CompleteReward(), isFree + isPaid);
    // Each reward has its own mark, so the free one can be taken now and the paid one by a later
    // request.
    if (isFree) missions.set_receivedfreeallcompleterewardyn(true);
    if (isPaid) missions.set_receivedpaidallcompleterewardyn(true);
    answer = belongings.Changes();
}

void AddMissions(CallTable& calls) {
    calls.On(Rpcs::GetDailyMission3Info,
             [](Caller& caller, const auto&, auto& answer) { answer = Deeds::DailyMissions(caller); });
    calls.On(Rpcs::ReceiveDailyMission3SingleCompleteReward, [](Caller& caller, const auto& request, auto& answer) {
        TakeMissionReward(caller, request.dailymissionkey(), answer);
    });
    calls.On(Rpcs::ReceiveDailyMission3AllCompleteReward, [](Caller& caller, const auto& request, auto& answer) {
        TakeRewardOfAll(caller, request, *answer.mutable_itemupdateresult());
    });
}

const RegisterCalls registeredMissions(&AddMissions);

}

}
