/*
 * Finds a player's clean robots in the save and takes them through their work. Start writes the
 * work and its two times into a robot, and Finish wipes them once the time is up. The finders
 * return references into the save, so whatever is changed through them is changed for the player.
 */
#include "Server/Players/Robots.h"

#include <algorithm>

#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"

namespace Nimb::Server::Robots {

using namespace Protocol;

namespace {

// A client's clock can be a little ahead.
constexpr Seconds tolerance{1};

template <class Match>
ProtoCleanRobot& FindWhere(Saves::Player& player, Match matches) {
    auto& robots = *player.mutable_world()->mutable_cleanrobots();
    const auto found = std::ranges::find_if(robots, matches);
    // No robot is added where none matches.
    if (found == robots.end()) throw Refusal();
    return *found;
}

}

ProtoCleanRobot& Find(Saves::Player& player, int id) {
    return FindWhere(player, [&](const ProtoCleanRobot& robot) { return robot.robotid() == id; });
}

ProtoCleanRobot& FindIdleFor(Saves::Player& player, ProtoCleanRobotWorkType work, int value) {
    const auto doesIt = [&](const auto& robot) { return robot.worktype() == work && robot.workvalue() == value; };
    // Type and value must both match, so two robots can do the same type of work with different
    // values.
    if (std::ranges::any_of(player.world().cleanrobots(), doesIt)) throw Refusal();
    return FindWhere(player, [](const ProtoCleanRobot& robot) { return robot.worktype() == Idle; });
}

ProtoCleanRobot& FindAtWork(Saves::Player& player, ProtoCleanRobotWorkType work, int value) {
    return FindWhere(
        player, [&](const ProtoCleanRobot& robot) { return robot.worktype() == work && robot.workvalue() == value; });
}

void Start(ProtoCleanRobot& robot, ProtoCleanRobotWorkType work, int value, UtcTime now, Milliseconds duration) {
    robot.set_worktype(work);
    robot.set_workvalue(value);
    robot.set_starttimemillisec(now.GetValue());
    // The end is fixed here, so a duration that changes later does not touch work under way.
    robot.set_completetimemillisec((now + duration).GetValue());
}

void Finish(ProtoCleanRobot& robot, UtcTime now) {
    // With an end at 10,000 ms, a call at 9,000 passes and one at 8,999 is refused.
    if (now + tolerance < UtcTime(robot.completetimemillisec())) throw Refusal();
    // Clear wipes the id as well, and Find could not find the robot again without it.
    const int id = robot.robotid();
    robot.Clear();
    robot.set_robotid(id);
}

}
