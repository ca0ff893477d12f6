#pragma once

#include "Base/Types/CityKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

// Takes home what a robot has done, as soon as its work has been shortened to an end.
class CleanRobotWorkEndFlow : public Object {
public:
    CleanRobotWorkEndFlow(const CleanRobotRecordSet& robots, const CleanRobotUIInfoProvider& infos, const IClock& clock,
                          ILevelUpFlow& levelUpFlow, ISiteCleanFlowForResourceProp& siteCleanFlow)
        : _robots(robots), _infos(infos), _clock(clock), _levelUpFlow(levelUpFlow), _siteCleanFlow(siteCleanFlow) {}

    Task<> RunAsync(CleanRobotGuid robot);

private:
    const CleanRobotRecordSet& _robots;
    const CleanRobotUIInfoProvider& _infos;
    const IClock& _clock;
    ILevelUpFlow& _levelUpFlow;
    ISiteCleanFlowForResourceProp& _siteCleanFlow;
};

}
