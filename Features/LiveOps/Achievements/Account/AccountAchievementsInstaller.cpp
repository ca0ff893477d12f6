/*
 * Registers the account achievement services with the main scene through a static object, whose
 * constructor runs without being called by name.
 */
#include "Engine/Injection/Container.h"
#include "Features/LiveOps/Achievements/Account/AccountAchievementCheckConditionService.h"
#include "Features/LiveOps/Achievements/Account/AccountAchievementDotService.h"
#include "Features/LiveOps/Achievements/Account/UIAccountAchievementsPopupPresenter.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

const Framework::RegisterMainScenePart registeredAccountAchievements("AccountAchievements", [](Container& container) {
    container.BindInterfacesSingle<AccountAchievementDotService>();
    container.BindInterfacesSingle<AccountAchievementsToastOpener>();
    // Bound by its own type, whereas the two above can be asked for only by their interfaces.
    container.BindSingle<AccountAchievementCheckConditionService>();
});

}

}
