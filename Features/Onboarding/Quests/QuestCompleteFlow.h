#pragma once

#include "Base/Records/QuestKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Data {
class QuestMemberTableHelper;
class RewardTable;
}

namespace Nimb::Game {

class InterruptionLock;

// Completes a quest for the player: its reward, the end of its story, and the beginning of what follows by itself.
class QuestCompleteFlow : public Object {
public:
    QuestCompleteFlow(QuestSystem& questSystem, QuestActivationFlow& activationFlow,
                      const QuestMemberTableHelper& quests, const RewardTable& rewards,
                      INotEnoughOpener& notEnoughOpener, IRewardReceiveFlow& rewardReceiveFlow,
                      Framework::ILoadingFlag& loadingFlag, InterruptionLock& interruptionLock,
                      Optional<IStoryPlayer> storyPlayer)
        : _questSystem(questSystem),
          _activationFlow(activationFlow),
          _quests(quests),
          _rewards(rewards),
          _notEnoughOpener(notEnoughOpener),
          _rewardReceiveFlow(rewardReceiveFlow),
          _loadingFlag(loadingFlag),
          _interruptionLock(interruptionLock),
          _storyPlayer(storyPlayer) {}

    // Closes the popup that the quest was completed from. It stays open when the player has no room for the reward, or
    // when the request fails.
    Task<> RunAsync(QuestKey quest, const SceneObject& popup);

private:
    Task<ItemUpdateCommitResult> CompleteAsync(QuestKey quest);
    Task<> ShowRewardAsync(ItemUpdateCommitResult reward, Handle<const SceneObject> popup);
    Task<> BeginNextAsync();

    QuestSystem& _questSystem;
    QuestActivationFlow& _activationFlow;
    const QuestMemberTableHelper& _quests;
    const RewardTable& _rewards;
    INotEnoughOpener& _notEnoughOpener;
    IRewardReceiveFlow& _rewardReceiveFlow;
    Framework::ILoadingFlag& _loadingFlag;
    InterruptionLock& _interruptionLock;
    const Optional<IStoryPlayer> _storyPlayer;
};

}
