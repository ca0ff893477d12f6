/*
 * Adds the quest services to the main scene's container and hooks the quest interruption into the
 * scene. BindQuests makes the bindings, and BindQuestInterruption resolves the
 * InterruptionManager, which must be bound by then. The single call of QuestApiProcessor is
 * defined here as well.
 */
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Quests/Conditions/AccountConditionChecker.h"
#include "Game/Quests/Conditions/QuestPlayConditionChecker.h"
#include "Game/Quests/Features/FeatureLockManager.h"
#include "Game/Quests/Features/ManagedFeatureUnlockService.h"
#include "Game/Quests/QuestActivationFlow.h"
#include "Game/Quests/QuestApiProcessor.h"
#include "Game/Quests/QuestProceeding.h"
#include "Game/Quests/QuestSystem.h"
#include "Game/Quests/UIQuestCompleteNoti.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/QuestApi.h"

namespace Nimb::Game {

Task<> QuestApiProcessor::UserQuestActionCompleteAsync(PlayEventType event) {
    // The server's answer is committed through the transactor, and the task ends after that.
    co_await CommitAsync(_transactor, _questApi.UserQuestActionCompleteAsync(event));
}

namespace {

void BindQuests(Container& container) {
    container.BindInterfacesSingle<FeatureLockManager>();
    container.BindSingle<ManagedFeatureUnlockService>();
    container.BindSingle<AccountState>();
    container.BindInterfacesSingle<AccountConditionChecker>();
    container.BindInterfacesSingle<GlobalConditionChecker>();
    container.BindInterfacesSingle<QuestPlayConditionChecker>();
    container.BindInterfacesSingle<QuestGroupStartChecker>();
    // One instance for all, since an event raised on one bus does not reach the subscribers of
    // another.
    container.BindSingle<QuestEventBus>();
    container.BindSingle<QuestApiProcessor>();
    // Bound under its own type too, because QuestActivationFlow asks for the class itself.
    container.BindInterfacesAndSelfSingle<QuestSystem>();
    container.BindInterfacesSingle<UIQuestCompleteNotiOpenDaemon>();
    container.BindSingle<QuestActivationFlow>();
    container.BindInterfacesSingle<QuestProceedInterruptionReserveDaemon>();
}

void BindQuestInterruption(Scene& scene) {
    scene.GetContainer().Resolve<InterruptionManager>().BindHandler<QuestProceedInterruptionHandler>(
        InterruptionType::QuestProceed);
}

// Constructed during static initialization, when it just hands over the two functions under the
// name of the part.
const Framework::RegisterMainScenePart registeredQuests("Quests", &BindQuests, &BindQuestInterruption);

}

}
