/*
 * Ends a robot's work by handing it to one of two flows: the level-up flow for the home, the site
 * flow for the rest. The site flow gets the later of the current time and the work's end, so
 * 11:59:58 on the clock with an end at 12:00:00 is passed as 12:00:00.
 */
#include "Features/Restoration/Robots/CleanRobotWorkEndFlow.h"

#include "Base/Time/ClockUtils.h"
#include "Features/Restoration/Robots/CleanRobotUIInfoProvider.h"
#include "Features/Restoration/Sites/ISiteCleanFlowForResourceProp.h"
#include "Game/Openers/Flows.h"
#include "Model/Records/Village/CleanRobots.h"

namespace Nimb::Game {

Task<> CleanRobotWorkEndFlow::RunAsync(CleanRobotGuid id) {
    const CleanRobotRecord& robot = _robots[id];
    // Must be sorted out first, since a home level-up has no site and the lookup below would yield
    // index 0.
    if (robot.WorkType() == WorkStateType::HomeLevelUp) return _levelUpFlow.RunAsync();
    // The server's clock may be a little ahead.
    const UtcTime now = UtcTime::Max(ClockUtils::Now(_clock), robot.CompleteTime());
    return _siteCleanFlow.StartAsync(_infos.GetWorkValueAsVillageSiteIndex(robot), now);
}

}
