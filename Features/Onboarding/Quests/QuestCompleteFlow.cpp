/*
 * Carries a quest from the request for completion to whatever comes after it. RunAsync checks that
 * the reward can be received, completes the quest, shows the reward, closes the popup, tells the
 * closing story and begins the next quest if that needs no player.
 */
#include "Features/Onboarding/Quests/QuestCompleteFlow.h"

#include "Data/Tables/Rewards/RewardTable.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/Flows.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Quests/QuestActivationFlow.h"
#include "Game/Quests/QuestStories.h"
#include "Game/Quests/QuestSystem.h"

namespace Nimb::Game {

namespace {

// A popup that is already gone gives an empty task, so callers can await this in any case.
Task<> CloseAsync(const Handle<const SceneObject>& popup) {
    return popup ? Framework::PopupUtils::ExitNearestPopupAsync(*popup) : Task<>();
}

}

Task<> QuestCompleteFlow::RunAsync(QuestKey quest, const SceneObject& popup) {
    const std::optional<int> rewardKey = _quests[quest].RewardKey();
    // Asked before the quest is completed, so that turning back here leaves the quest as it was.
    if (rewardKey &&
        _notEnoughOpener.CheckAndAlertNotEnoughToReceiveReward(_rewards[*rewardKey].RewardGroup(), false)) {
        co_return;
    }
    // The popup may be destroyed during the waits below, which a handle notices and a reference
    // does not.
    const Handle<const SceneObject> shown(&popup);
    // Held until the whole flow has returned, the story and the next quest included.
    const Subscription flow = _interruptionLock.BeginFlowScope(*this);
    ItemUpdateCommitResult reward = co_await CompleteAsync(quest);
    if (rewardKey) {
        co_await ShowRewardAsync(std::move(reward), shown);
    } else {
        co_await CloseAsync(shown);
    }
    co_await TellQuestStoryAsync(_storyPlayer, _quests[quest].TryGetCompleteDialogue());
    co_await BeginNextAsync();
}

Task<ItemUpdateCommitResult> QuestCompleteFlow::CompleteAsync(QuestKey quest) {
    // Covers only the request, not the reward or story that follow.
    const Framework::LoadingFlagScope loading(_loadingFlag);
    co_return co_await _questSystem.CompleteQuestAsync(quest, QuestCompletion::Fulfilled);
}

Task<> QuestCompleteFlow::ShowRewardAsync(ItemUpdateCommitResult reward, Handle<const SceneObject> popup) {
    // Started but not yet awaited, so the reward begins to appear before the popup closes; both
    // are waited for.
    const Task<> presentation = _rewardReceiveFlow.RunAsync(std::move(reward), {});
    co_await CloseAsync(popup);
    co_await presentation;
}

Task<> QuestCompleteFlow::BeginNextAsync() {
    const QuestProgressModel* next = _questSystem.TryGetProgressModelEvenIfNotActivated();
    // All others wait for the player to open them.
    if (!next || !next->IsAutoComplete()) return {};
    return _activationFlow.ActivateAsync(next->QuestKey, QuestActivationType::QuestComplete);
}

}
