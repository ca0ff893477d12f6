#pragma once

#include <memory>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Game/Quests/QuestEventBus.h"
#include "Game/Quests/QuestProgressModel.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

// Leads the player along the line of quests, one at a time. A new quest is activated once the player has seen it; only
// then is anybody told of its progress.
class QuestSystem : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    QuestSystem(Network::IQuestApi& questApi, Transactor& transactor, const QuestMemberTableHelper& members,
                QuestRecordSet& quests, const IQuestPlayConditionChecker& checker,
                const IQuestGroupStartChecker& startChecker, QuestEventBus& events,
                ManagedFeatureUnlockService& unlockService, IPlayConditionRecalculateNotifier& recalculateNotifier);
    void Dispose() override { _recalculate.Dispose(); }

    // A player who has never had a quest.
    bool IsInitialState() const;
    // Whether the first quest, or the next one, is on its way from the server.
    bool IsStarting() const { return _isStarting; }
    // Null when no quest is played.
    const QuestProgressModel* TryGetProgressModelEvenIfNotActivated() const { return _current.get(); }
    const QuestProgressModel* TryGetProgressModelOnlyActivated() const {
        return _isQuestActivated ? TryGetProgressModelEvenIfNotActivated() : nullptr;
    }

    void ActivateQuest();
    // For developers.
    void ForceSetQuestOnProgress(const QuestRecord& record);
    // Does nothing when no group may start.
    Task<> TryStartQuestGroupAsync();
    // What the player got for it. Throws what the request throws; the quest is played on then.
    Task<ItemUpdateCommitResult> CompleteQuestAsync(QuestKey questKey, QuestCompletion completion);

private:
    using SharedQuest = std::shared_ptr<QuestProgressModel>;

    SharedQuest StartQuest(QuestRecord record);
    void Announce(const QuestRecord& record);
    void TryAnnounce(const QuestRecord& record);
    // To the next group. When that fails, the quest before it stays completed, and the next start of the game tries
    // again.
    Task<> GoOnAsync();
    void FinishQuest(QuestKey questKey, const CompleteQuestCommand& command);
    void ApplyDirty(const PlayConditionKinds& changed);

    Network::IQuestApi& _questApi;
    Transactor& _transactor;
    const QuestMemberTableHelper& _members;
    QuestRecordSet& _quests;
    const IQuestPlayConditionChecker& _checker;
    const IQuestGroupStartChecker& _startChecker;
    QuestEventBus& _events;
    ManagedFeatureUnlockService& _unlockService;
    // Those who hear of a quest may end it while others have yet to hear.
    SharedQuest _current;
    bool _isQuestActivated = false;
    bool _isStarting = false;
    Subscription _recalculate;
};

}
