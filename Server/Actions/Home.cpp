/*
 * Raises the level of a player's home in two steps and gives the home its first structure. Start
 * sends a robot to work and marks the home as under construction; Finish releases the robot,
 * raises the level, puts up the new structure and mails the rewards. The level itself changes only
 * in Finish, so both steps work out the same next level, by which the robot is found again.
 */
#include <algorithm>

#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Engine/Records/Json.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Land.h"
#include "Server/Players/Letters.h"
#include "Server/Players/Robots.h"
#include "Server/Players/Structures.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// Gives the segment inside the village itself, so what is set on it is kept. A village without a
// home is refused.
ProtoSegment& HomeOf(Caller& caller) {
    auto& segments = *caller.Village().mutable_segments();
    const auto home = std::ranges::find(segments, "Home", &ProtoSegment::buildingkey);
    if (home == segments.end()) throw Refusal();
    return *home;
}

Level NextLevel(const Caller& caller) {
    const Level next(caller.Player.world().simpleuserinfo().homelevel() + 1);
    // The highest level has no next one, so neither step goes beyond the table.
    if (next > caller.Rules.Get<Data::PlayerHomeLevelTable>().GetMaxLevel()) throw Refusal();
    return next;
}

void Start(Caller& caller, ProtoStartWorkPlayerHomeLevelUpRes& answer) {
    const Level next = NextLevel(caller);
    ProtoSegment& home = HomeOf(caller);
    // While the home is under construction, a second start is refused here.
    if (home.state() != Running) throw Refusal();
    // The time to build stands with the level being left: going from 3 to 4 takes the time of row
    // 3. Finish reads structure and rewards from row 4.
    const auto& current = caller.Rules.Get<Data::PlayerHomeLevelTable>()[Level(next.GetValue() - 1)];
    ProtoCleanRobot& robot = Robots::FindIdleFor(caller.Player, PlayerLevelUp, next.GetValue());
    Robots::Start(robot, PlayerLevelUp, next.GetValue(), caller.Now, Land(caller).Shorten(current.BuildTimeSec));
    home.set_state(Constructing);
    *answer.mutable_cleanrobot() = robot;
    answer.set_homesegmentstate(home.state());
    answer.set_completetimemillisec(robot.completetimemillisec());
}

// The answer has no place for rewards, so they come by mail.
void Finish(Caller& caller, ProtoFinishWorkPlayerHomeLevelUpRes& answer) {
    // Must be read before the level is set below, or it would be one too high.
    const Level next = NextLevel(caller);
    ProtoCleanRobot& robot = Robots::FindAtWork(caller.Player, PlayerLevelUp, next.GetValue());
    answer.set_cleanrobotid(robot.robotid());
    Robots::Finish(robot, caller.Now);
    caller.Player.mutable_world()->mutable_simpleuserinfo()->set_homelevel(next.GetValue());
    // The missions of the next level count from zero.
    caller.Player.clear_homemissions();

    const auto& level = caller.Rules.Get<Data::PlayerHomeLevelTable>()[next];
    ProtoSegment& home = HomeOf(caller);
    home.set_state(Running);
    home.set_buildcompletetimemillisec(caller.Now.GetValue());
    // A level without a template of its own keeps the structure that stands.
    if (!level.BuildingTemplate.empty()) Structures::Set(home, caller.Rules.Structure(level.BuildingTemplate));
    SendMail(caller.Player, "LevelUp", Json::Write(level.RewardItems), caller.Now);
    answer.set_homesegmentstate(home.state());
    answer.set_completetimemillisec(caller.Now.GetValue());
}

// Gives new players the first walls. Whoever lives there already sees the home as it is.
void Init(Caller& caller, ProtoSegment& answer) {
    ProtoSegment& home = HomeOf(caller);
    const auto& first = caller.Rules.Get<Data::PlayerHomeLevelTable>()[Level::One];
    answer = home;
    // A home whose blocks were changed is answered as saved, without the first structure laid over
    // it.
    if (home.blockmodified()) return;
    Structures::Set(answer, caller.Rules.Structure(first.BuildingTemplate));
    // The structure is saved only for a home still at level 0. For others it appears in the answer
    // alone.
    if (home.level() == 0) home = answer;
}

void AddHome(CallTable& calls) {
    calls.On(Rpcs::InitHomeSegment,
             [](Caller& caller, const auto&, auto& answer) { Init(caller, *answer.mutable_homesegment()); });
    calls.On(Rpcs::StartWorkPlayerHomeLevelUp,
             [](Caller& caller, const auto&, auto& answer) { Start(caller, answer); });
    calls.On(Rpcs::FinishWorkPlayerHomeLevelUp,
             [](Caller& caller, const auto&, auto& answer) { Finish(caller, answer); });
}

const RegisterCalls registeredHome(&AddHome);

}

}
