/*
 * Takes the center of a robot's work, waits until the player is home, then starts the move and
 * ping at that point.
 */
#include "Features/Restoration/Robots/GoToCleanRobotService.h"

#include "Features/Restoration/Robots/CleanRobotUIInfoProvider.h"
#include "Game/Roaming/Visits/GoToShowPingService.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

Task<> GoToCleanRobotService::GoAsync(const CleanRobotRecord& robot) {
    // Looked up before the first wait, so an idle robot fails before the player is sent home.
    const CMeter2 place = _infos.GetWorkCenterInCell(robot);
    co_await _home.ReturnAsync();
    co_await _goToAndShowPingService.StartAsync(_village.ChunkMin().ToMeter() + place.ToScalar());
}

}
