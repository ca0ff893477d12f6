#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

class GoToShowPingService;

// Shows the player where a robot works.
class GoToCleanRobotService : public Object {
public:
    GoToCleanRobotService(const VillageRecord& village, const CleanRobotUIInfoProvider& infos,
                          GoToShowPingService& goToAndShowPingService)
        : _village(village), _infos(infos), _goToAndShowPingService(goToAndShowPingService) {}

    // Throws an ArgumentOutOfRangeException for an idle robot.
    Task<> GoAsync(const CleanRobotRecord& robot);

private:
    const VillageRecord& _village;
    const CleanRobotUIInfoProvider& _infos;
    GoToShowPingService& _goToAndShowPingService;
};

}
