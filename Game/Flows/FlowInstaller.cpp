/*
 * Binds the flows and the openers they use into the container of the main scene. BindFlows is
 * registered under the name "Flows" by a constant that is set up during static initialization, so
 * no other code here calls it.
 */
#include "Engine/Injection/Container.h"
#include "Framework/Assets/BuildingLevelKeySource.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Flows/Buildings/BuildCompleteFlow.h"
#include "Game/Flows/LevelUps/EarthRestoreCenterUnlockChecker.h"
#include "Game/Flows/LevelUps/LevelUpFlow.h"
#include "Game/Flows/Rewards/RewardBubbleItemDetailOpener.h"
#include "Game/Flows/Rewards/RewardReceiveFlow.h"
#include "Game/Flows/Unlocks/BlueprintRewardDetailPopupOpener.h"
#include "Game/Flows/Unlocks/UnlockBlockPopupOpener.h"
#include "Game/Flows/Unlocks/UnlockBuildingDetailPopupOpener.h"
#include "Game/Flows/Unlocks/UnlockCreatorGradeBenefitPopupOpener.h"

namespace Nimb::Game {

namespace {

void BindFlows(Container& container) {
    Framework::BuildingSourceInstaller::InstallBindings(container);
    container.BindSingle<UnlockBlockPopupOpener>();
    container.BindSingle<UnlockBuildingDetailPopupOpener>();
    container.BindSingle<UnlockCreatorGradeBenefitPopupOpener>();
    container.BindSingle<BlueprintRewardDetailPopupOpener>();
    container.BindSingle<RewardBubbleItemDetailOpener>();
    container.BindInterfacesSingle<RewardReceiveFlow>();
    container.BindInterfacesSingle<BuildCompleteFlow>().WithArguments(std::ref(container));
    // LevelUpFlow takes this checker as a constructor argument.
    container.BindSingle<EarthRestoreCenterUnlockChecker>();
    // The container is passed as a reference wrapper, so the flow gets this very container and not
    // a copy. LevelUpFlow resolves its records from it.
    container.BindInterfacesSingle<LevelUpFlow>().WithArguments(std::ref(container));
}

const Framework::RegisterMainScenePart registeredFlows("Flows", &BindFlows);

}

}
