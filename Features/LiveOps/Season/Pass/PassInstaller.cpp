/*
 * Registers the services of the season pass with the container as one part of the main scene, each
 * as a single shared instance.
 */
#include "Engine/Injection/Container.h"
#include "Features/LiveOps/Season/Pass/DeactivatePaidVeskPassDaemon.h"
#include "Features/LiveOps/Season/Pass/Purchases/ActivateVeskPassPurchaseHandler.h"
#include "Features/LiveOps/Season/Pass/Purchases/ActivateVeskPassService.h"
#include "Features/LiveOps/Season/Pass/UnlockedVeskPassRewardProvider.h"
#include "Features/LiveOps/Season/Pass/VeskPassRewardGreenDotFlag.h"
#include "Features/LiveOps/Season/Pass/VeskPassSeason.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindPass(Container& container) {
    container.BindSingle<VeskPassSeason>();
    container.BindSingle<UnlockedVeskPassRewardProvider>();
    container.BindSingle<VeskPassRewardGreenDotFlag>();
    // Its work hangs on subscriptions and a timer that its constructor sets up, so it has to exist
    // before anyone asks for it.
    container.BindSingle<DeactivatePaidVeskPassDaemon>().Eager();
    container.BindSingle<ActivateVeskPassService>();
    container.BindInterfacesSingle<ActivateVeskPassPurchaseHandler>();
}

const Framework::RegisterMainScenePart registeredPass("LiveOps.Pass", &BindPass);

}

}
