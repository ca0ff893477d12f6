/*
 * Registers the master level feature with the main scene: its services, its interruption handler
 * and its HUD button.
 */
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Features/LiveOps/MasterLevel/LevelUps/VeskMasterLevelUpInterruption.h"
#include "Features/LiveOps/MasterLevel/Rewards/VeskMasterRewardPanelOpener.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Hud/TabBar/HudButtons.h"

namespace Nimb::Game {

namespace {

void BindMasterLevel(Container& container) {
    container.BindSingle<VeskMasterLevelUpPopupOpener>();
    // Nothing here asks for the daemon, and its constructor is what subscribes. Without Eager it
    // could stay unbuilt and miss the commands.
    container.BindInterfacesSingle<VeskMasterLevelUpInterruptionReserveDaemon>().Eager();
    container.BindSingle<VeskMasterRewardPanelOpener>();
    container.BindInterfacesSingle<MasterLevelWays>();
}

void BindMasterInterruptions(Scene& scene) {
    // The handler depends on the popup opener that BindMasterLevel puts into the container.
    scene.GetContainer().Resolve<InterruptionManager>().BindHandler<VeskMasterLevelUpInterruptionHandler>(
        InterruptionType::VeskMasterLevelUp);
}

const Framework::RegisterMainScenePart registeredMasterLevel("MasterLevel", &BindMasterLevel, &BindMasterInterruptions);
const RegisterHudButton masterLevelButton("MasterLevel", [](Container& container) {
    // Opens without waiting, so the button is free at once.
    container.Resolve<VeskMasterRewardPanelOpener>().OpenAsync();
});

}

}
