#include "Engine/Injection/Container.h"
#include "Features/LiveOps/Achievements/Progress/AchievementGroupProgressChecker.h"
#include "Features/LiveOps/Achievements/Progress/AchievementMemberProgressChecker.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindAchievements(Container& container) {
    container.BindSingle<AchievementMemberProgressChecker>();
    container.BindSingle<AchievementGroupProgressChecker>();
}

const Framework::RegisterMainScenePart registeredAchievements("Achievements", &BindAchievements);

}

}
