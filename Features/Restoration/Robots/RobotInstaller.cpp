#include "Features/Restoration/Robots/CleanRobotUIInfoProvider.h"
#include "Features/Restoration/Robots/CleanRobotWorkEndFlow.h"
#include "Features/Restoration/Robots/CleanRobotWorkIconCatalog.h"
#include "Features/Restoration/Robots/GoToCleanRobotService.h"
#include "Features/Restoration/Robots/Tickets/UITimeTicketPopupOpener.h"
#include "Framework/Assets/BindCatalog.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindRobots(Container& container) {
    Framework::BindCatalog<CleanRobotWorkIconCatalog>(container);
    container.BindSingle<CleanRobotUIInfoProvider>();
    container.BindSingle<GoToCleanRobotService>();
    container.BindSingle<CleanRobotWorkEndFlow>();
    container.BindSingle<UITimeTicketPopupOpener>();
}

const Framework::RegisterMainScenePart registeredRobots("CleanRobots", &BindRobots);

}

}
