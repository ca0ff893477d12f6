#include "Game/Quests/QuestSystem.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Quests/Conditions/QuestPlayConditionChecker.h"
#include "Game/Quests/Features/ManagedFeatureUnlockService.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Model/Records/Quests/QuestRecordSet.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/QuestApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger questLogger("QuestSystem");

QuestCompletion CompletionOf(const QuestProgressModel& quest) {
    return quest.IsFulfilled() ? QuestCompletion::Fulfilled : QuestCompletion::Skippable;
}

}

QuestSystem::QuestSystem(Network::IQuestApi& questApi, Transactor& transactor, const QuestMemberTableHelper& members,
                         QuestRecordSet& quests, const IQuestPlayConditionChecker& checker,
                         const IQuestGroupStartChecker& startChecker, QuestEventBus& events,
                         ManagedFeatureUnlockService& unlockService,
                         IPlayConditionRecalculateNotifier& recalculateNotifier)
    : _questApi(questApi),
      _transactor(transactor),
      _members(members),
      _quests(quests),
      _checker(checker),
      _startChecker(startChecker),
      _events(events),
      _unlockService(unlockService) {
    if (const QuestRecord* initial = quests.InitialQuestNeedsToBeActivated()) {
        Announce(QuestRecord(*initial));
    } else {
        TryStartQuestGroupAsync();
    }
    _recalculate = recalculateNotifier.OnNeedRecalculate.Subscribe(
        [this](const PlayConditionKinds& changed) { ApplyDirty(changed); });
}

bool QuestSystem::IsInitialState() const {
    return _quests.CompletedQuestGroups().empty() && !_quests.IsOnProgress() && !_current;
}

void QuestSystem::StartQuest(QuestRecord record) {
    const QuestKey key = record.Key();
    try {
        _current.emplace(record, _members[key], _checker);
    } catch (...) {
        questLogger.Error("퀘스트 생성 실패: " + key.ToString());
        throw;
    }
    _quests.StartQuest(std::move(record));
    _unlockService.UnlockFeaturesForStartedQuestAsync(key);
    if (_current->IsAutoComplete()) ActivateQuest();
}

void QuestSystem::Announce(const QuestRecord& record) {
    StartQuest(record);
    _events.OnQuestStartedOnServerSide(*_current);
}

void QuestSystem::ForceSetQuestOnProgress(const QuestRecord& record) {
    _isQuestActivated = false;
    Announce(record);
}

void QuestSystem::ActivateQuest() {
    _isQuestActivated = true;
    if (!_current || !(_current->IsFulfilled() || _current->IsSkippable())) return;
    _events.OnChangedToCompletable(*_current, QuestMoment::JustActivated, CompletionOf(*_current));
}

Task<> QuestSystem::TryStartQuestGroupAsync() {
    const std::optional<QuestGroupKey> group = _startChecker.TryGetStartableQuestGroupKey(_quests);
    if (!group) co_return;
    _isStarting = true;
    const Subscription end([self = Handle<QuestSystem>(*this)] {
        if (self) self->_isStarting = false;
    });
    const auto result = co_await IfAlive(*this, _questApi.StartQuestGroupAsync(*group));
    _isQuestActivated = false;
    Announce(result.Transaction.template First<StartQuestCommand>()->QuestRecord);
    TransactorUtils::Commit(_transactor, result);
}

Task<ItemUpdateCommitResult> QuestSystem::CompleteQuestAsync(QuestKey questKey, QuestCompletion completion) {
    using Network::IQuestApi;
    const auto played =
        completion == QuestCompletion::Fulfilled ? IQuestApi::Completion::Played : IQuestApi::Completion::Skipped;
    const auto result = co_await IfAlive(*this, _questApi.CompleteQuestMemberAsync(questKey, played));
    const auto command = result.Transaction.template First<CompleteQuestCommand>();
    FinishQuest(questKey, *command);
    const CommitResults commits = TransactorUtils::Commit(_transactor, result);
    if (command->IsGroupCompleted) co_await TryStartQuestGroupAsync();
    if (const auto next = result.Transaction.template TryGet<StartQuestCommand>()) Announce(next->QuestRecord);
    co_return ItemUpdateCommitResult(RewardGroup::Parse(result.Response->questcompleterewardsjsonstr()), commits);
}

void QuestSystem::FinishQuest(QuestKey questKey, const CompleteQuestCommand& command) {
    _quests.CompleteQuest(command.QuestKey, command.IsGroupCompleted);
    _current.reset();
    _isQuestActivated = false;
    _events.OnQuestCompleted(questKey);
}

void QuestSystem::ApplyDirty(const PlayConditionKinds& changed) {
    const QuestRecord* record = _quests.TryGetQuestOnProgress();
    if (!_current || !record) return;
    const bool wasFulfilled = _current->IsFulfilled();
    // What was counted once stays counted.
    if (wasFulfilled && changed.Collecting && _current->IsAllCollecting) return;
    _current->UpdateProgress(*record, _checker);
    if (!_isQuestActivated) return;
    if (!wasFulfilled && (_current->IsFulfilled() || _current->IsSkippable())) {
        _events.OnChangedToCompletable(*_current, QuestMoment::Later, CompletionOf(*_current));
    }
    if (_current && _current->IsFulfilled() != wasFulfilled) _events.OnChangeFulfilled(*_current);
}

}
