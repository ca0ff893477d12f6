#pragma once

#include "Base/Types/TimeValues.h"
#include "Entities/Site.pb.h"
#include "Server/Fwd.h"

// The clean robots restore the land and rebuild the home.
namespace Nimb::Server::Robots {

// These throw a Refusal when there is no such robot.
Protocol::ProtoCleanRobot& Find(Saves::Player& player, int id);
// Also when another one does that work already, for the second would never be done.
Protocol::ProtoCleanRobot& FindIdleFor(Saves::Player& player, Protocol::ProtoCleanRobotWorkType work, int value);
Protocol::ProtoCleanRobot& FindAtWork(Saves::Player& player, Protocol::ProtoCleanRobotWorkType work, int value);

void Start(Protocol::ProtoCleanRobot& robot, Protocol::ProtoCleanRobotWorkType work, int value, UtcTime now,
           Milliseconds duration);
// Throws a Refusal before the time has come.
void Finish(Protocol::ProtoCleanRobot& robot, UtcTime now);

}
