/*
 * Registers the achievements as a part of the main scene, by way of two functions.
 * BindAchievements tells the container which single objects exist, and BindAchievementBoard takes
 * some of them from the scene's container and puts them to work, so the bindings have to be in
 * place first.
 */
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Features/LiveOps/Achievements/Badges/BadgePopupOpeners.h"
#include "Features/LiveOps/Achievements/Board/AchievementBoardDotService.h"
#include "Features/LiveOps/Achievements/Board/AchievementBoardPopupOpener.h"
#include "Features/LiveOps/Achievements/Progress/AchievementGetProgressDaemon.h"
#include "Features/LiveOps/Achievements/Progress/AchievementGroupProgressChecker.h"
#include "Features/LiveOps/Achievements/Progress/AchievementMemberProgressChecker.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindAchievements(Container& container) {
    container.BindSingle<AchievementMemberProgressChecker>();
    container.BindSingle<AchievementGroupProgressChecker>();
    container.BindSingle<AchievementGetProgressDaemon>();
    container.BindInterfacesSingle<BadgeDetailPopupOpener>();
    container.BindInterfacesSingle<BadgeRewardPopupOpener>();
    // Unlike the badge openers, these two are bound under their own class as well as their
    // interfaces, so they can also be asked for by class.
    container.BindInterfacesAndSelfSingle<AchievementBoardPopupOpener>();
    container.BindInterfacesAndSelfSingle<AchievementBoardDotService>();
}

// The daemon resolved at the end is not used here. Its result is dropped, and the call matters for
// having the daemon created, after the handler for the board popup is bound.
void BindAchievementBoard(Scene& scene) {
    Container& container = scene.GetContainer();
    container.Resolve<InterruptionManager>().BindHandler<AchievementBoardPopupInterruptionHandler>(
        InterruptionType::AchievementBoardPopup);
    // Only now somebody can open it.
    container.Resolve<AchievementGetProgressDaemon>();
}

const Framework::RegisterMainScenePart registeredAchievements("Achievements", &BindAchievements, &BindAchievementBoard);

}

}
