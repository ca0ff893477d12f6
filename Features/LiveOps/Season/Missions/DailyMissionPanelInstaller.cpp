/*
 * Binds what the mission panel needs, in two groups. The installer component binds the servants
 * and the purchase flow that both pages of the panel work with. The main scene part binds the
 * opener, the way to it, the badge flag and the season popups, which are needed while no panel is
 * open. The HUD button and the ways then reach the panel through the same opener.
 */
#include "Features/LiveOps/Season/Missions/DailyMissionPanelInstaller.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Season/Missions/DailyMissionPanelOpener.h"
#include "Features/LiveOps/Season/Missions/DailyMissionPanelServant.h"
#include "Features/LiveOps/Season/Missions/DailyMissionRewardGreenDotFlag.h"
#include "Features/LiveOps/Season/Pass/Purchases/ActivateVeskPassFlow.h"
#include "Features/LiveOps/Season/Pass/VeskPassPanelServant.h"
#include "Features/LiveOps/Season/Periods/VeskPassSeasonPopups.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/Widgets/Previews/CostumeIconRotationStartTimeCache.h"
#include "Game/Hud/TabBar/HudButtons.h"

namespace Nimb::Game {

void DailyMissionPanelInstaller::InstallBindings(Container& container) {
    container.BindSingle<DailyMissionPanelServant>();
    container.BindSingle<VeskPassPanelServant>();
    container.BindSingle<ActivateVeskPassFlow>();
    container.BindSingle<Framework::CostumeIconRotationStartTimeCache>();
}

namespace {

void BindDailyMissions(Container& container) {
    container.BindSingle<DailyMissionPanelOpener>();
    container.BindInterfacesSingle<DailyMissionWays>();
    container.BindInterfacesAndSelfSingle<DailyMissionRewardGreenDotFlag>();
    // Hears of what is being told when the panel is opened.
    container.BindSingle<VeskPassSeasonPopups>().Eager();
}

const RegisterComponent<DailyMissionPanelInstaller> registeredDailyMissionPanelInstaller;
const Framework::RegisterMainScenePart registeredDailyMissions("DailyMissions", &BindDailyMissions);
// The opener is looked up when the button's handler runs, not at registration, because the
// registration is a static object built before there is a container. The task is not awaited.
const RegisterHudButton missionButton("Mission", [](Container& container) {
    container.Resolve<DailyMissionPanelOpener>().OpenAsync();
});

}

}
