#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"
#include "Game/Openers/WayHome.h"

namespace Nimb::Game {

class GoToShowPingService;

// Shows the player where a robot works, and brings him home first.
class GoToCleanRobotService : public Object {
public:
    GoToCleanRobotService(const VillageRecord& village, const CleanRobotUIInfoProvider& infos,
                          GoToShowPingService& goToAndShowPingService, IWayHome& home)
        : _village(village), _infos(infos), _goToAndShowPingService(goToAndShowPingService), _home(home) {}

    // Throws an ArgumentOutOfRangeException for an idle robot.
    Task<> GoAsync(const CleanRobotRecord& robot);

private:
    const VillageRecord& _village;
    const CleanRobotUIInfoProvider& _infos;
    GoToShowPingService& _goToAndShowPingService;
    IWayHome& _home;
};

}
