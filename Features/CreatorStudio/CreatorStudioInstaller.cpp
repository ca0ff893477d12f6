/*
 * Hooks the creator studio into the main scene and puts its button on the HUD. One static object
 * registers the bindings together with the interruption setup, and another registers the button.
 * Both lean on the bindings: the setup resolves the reserve daemon, the button resolves the bridge
 * panel opener. Everything sits in an unnamed namespace, so these two objects are the only way in.
 */
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Features/CreatorStudio/Market/BlueprintMarketPanelOpener.h"
#include "Features/CreatorStudio/Market/GoToBlueprintInfoService.h"
#include "Features/CreatorStudio/Notice/NewPublishedBlueprintInterruption.h"
#include "Features/CreatorStudio/Notice/NewPublishedBlueprintNoticeOpener.h"
#include "Features/CreatorStudio/Published/PublishedBlueprintManagementPanelOpener.h"
#include "Features/CreatorStudio/Rewards/PublishedBlueprintApiProcessor.h"
#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Features/CreatorStudio/Studio/CreatorWays.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Hud/Opening.h"
#include "Game/Hud/TabBar/HudButtons.h"
#include "Game/Openers/Blueprints.h"
#include "Model/Records/Creators/CreatorRecords.h"

namespace Nimb::Game {

namespace {

void BindCreatorStudio(Container& container) {
    container.BindSingle<CreatorStudioBridgePanelOpener>();
    container.BindSingle<PublishedBlueprintManagementPanelOpener>();
    container.BindSingle<PublishedBlueprintApiProcessor>();
    container.BindInterfacesSingle<BlueprintMarketPanelOpener>();
    container.BindInterfacesSingle<GoToBlueprintInfoService>();
    container.BindInterfacesSingle<CreatorWays>();
    container.BindSingle<NewPublishedBlueprintNoticeOpener>();
    container.BindSingle<NewPublishedBlueprintNotiInterruptionReserveDaemon>();
}

// The daemon is resolved for its own sake, since its result is dropped.
void BindInterruptions(Scene& scene) {
    Container& container = scene.GetContainer();
    container.Resolve<InterruptionManager>().BindHandler<NewPublishedBlueprintNotiInterruptionHandler>(
        InterruptionType::NewPublishedBlueprint);
    // Only now somebody can play them.
    container.Resolve<NewPublishedBlueprintNotiInterruptionReserveDaemon>();
}

// BindCreatorStudio has to run before BindInterruptions, which resolves the daemon bound there.
const Framework::RegisterMainScenePart registeredCreatorStudio("CreatorStudio", &BindCreatorStudio, &BindInterruptions);

// Those who are no creators yet become one by it.
const RegisterHudButton studioButton("Studio", [](Container& container) {
    // Asked anew at each click, so the button changes over as soon as the challenge is completed.
    // The flow is looked up only on the other path, and a null result ends the click with nothing
    // started.
    if (container.Resolve<CreatorChallengeRecord>().IsCompleted()) {
        container.Resolve<CreatorStudioBridgePanelOpener>().OpenAsync();
    } else if (auto* challenge = FindOrAlert<ICreatorChallengeFlow>({&container})) {
        challenge->StartAsync(false);
    }
});

}

}
