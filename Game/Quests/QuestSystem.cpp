/*
 * Keeps the current quest and moves it on between server, records and listeners. Construction
 * takes up the quest from the records or asks the server for a group; completing sends a request,
 * finishes the old quest and announces its successor. Changed play conditions refresh the progress
 * model. Listeners may replace the current quest in the middle of an event, so methods hold a
 * shared pointer of their own and compare it with _current before they go on.
 */
#include "Game/Quests/QuestSystem.h"

#include "Base/Types/DebugLogger.h"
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
        // Copied first, because StartQuest changes the same _quests that the pointer came from.
        TryAnnounce(QuestRecord(*initial));
    } else {
        TryStartQuestGroupAsync();
    }
    _recalculate = recalculateNotifier.OnNeedRecalculate.Subscribe(
        [this](const PlayConditionKinds& changed) { ApplyDirty(changed); });
}

bool QuestSystem::IsInitialState() const {
    return _quests.CompletedQuestGroups().empty() && !_quests.IsOnProgress() && !_current;
}

QuestSystem::SharedQuest QuestSystem::StartQuest(QuestRecord record) {
    // Kept apart, as the record is moved into _quests before the key is used for the last time.
    const QuestKey key = record.Key();
    SharedQuest started;
    try {
        // The model is built before any state changes, so a failure here leaves _current and
        // _quests as they were.
        started = std::make_shared<QuestProgressModel>(record, _members[key], _checker);
    } catch (...) {
        questLogger.Error("퀘스트 생성 실패: " + key.ToString());
        throw;
    }
    _current = started;
    _quests.StartQuest(std::move(record));
    _unlockService.UnlockFeaturesForStartedQuestAsync(key);
    if (_current == started && started->IsAutoComplete()) ActivateQuest();
    return started;
}

void QuestSystem::Announce(const QuestRecord& record) {
    const SharedQuest started = StartQuest(record);
    // Activating inside StartQuest may let a listener start another quest. That inner call has
    // announced its own quest by then, so the outer one stays silent about the quest that was
    // replaced.
    if (_current == started) _events.OnQuestStartedOnServerSide(*started);
}

void QuestSystem::TryAnnounce(const QuestRecord& record) {
    try {
        Announce(record);
    } catch (...) {
        // Without its quest the player can still play. The next start may bring data that has it.
        questLogger.Exception(std::current_exception());
    }
}

void QuestSystem::ForceSetQuestOnProgress(const QuestRecord& record) {
    // Has to come before Announce, which may activate the new quest at once; afterwards it would
    // undo that.
    _isQuestActivated = false;
    Announce(record);
}

void QuestSystem::ActivateQuest() {
    _isQuestActivated = true;
    const SharedQuest quest = _current;
    if (!quest || !(quest->IsFulfilled() || quest->IsSkippable())) return;
    _events.OnChangedToCompletable(*quest, QuestMoment::JustActivated, CompletionOf(*quest));
}

Task<> QuestSystem::TryStartQuestGroupAsync() {
    const std::optional<QuestGroupKey> group = _startChecker.TryGetStartableQuestGroupKey(_quests);
    if (!group) co_return;
    _isStarting = true;
    // A scope guard that clears the flag however the coroutine ends. The handle keeps it from
    // touching a system that was destroyed during the request.
    const Subscription end([self = Handle<QuestSystem>(*this)] {
        if (self) self->_isStarting = false;
    });
    const auto result = co_await _questApi.StartQuestGroupAsync(*group);
    _isQuestActivated = false;
    Announce(result.Transaction.template First<StartQuestCommand>()->QuestRecord);
    TransactorUtils::Commit(_transactor, result.Transaction.Uncommitted());
}

Task<> QuestSystem::GoOnAsync() {
    try {
        co_await TryStartQuestGroupAsync();
    } catch (const OperationCancelledException&) {
        throw;
    } catch (...) {
        questLogger.Exception(std::current_exception());
    }
}

Task<ItemUpdateCommitResult> QuestSystem::CompleteQuestAsync(QuestKey questKey, QuestCompletion completion) {
    using Network::IQuestApi;
    const auto played =
        completion == QuestCompletion::Fulfilled ? IQuestApi::Completion::Played : IQuestApi::Completion::Skipped;
    const auto result = co_await _questApi.CompleteQuestMemberAsync(questKey, played);
    const auto command = result.Transaction.template First<CompleteQuestCommand>();
    // Must precede Announce below, since it clears _current and would otherwise wipe out the new
    // quest. It must also follow the request, so that a failed one leaves the quest in place.
    FinishQuest(questKey, *command);
    const CommitResults commits = TransactorUtils::Commit(_transactor, result.Transaction.Uncommitted());
    // A finished group needs a second request for the next one, and a failure of that does not
    // undo this completion. Within a group, the same answer can already bring the next quest.
    if (command->IsGroupCompleted) co_await GoOnAsync();
    if (const auto next = result.Transaction.template TryGet<StartQuestCommand>()) Announce(next->QuestRecord);
    co_return ItemUpdateCommitResult(RewardGroup::Parse(result.Response->questcompleterewardsjsonstr()), commits);
}

void QuestSystem::FinishQuest(QuestKey questKey, const CompleteQuestCommand& command) {
    _quests.CompleteQuest(command.QuestKey, command.IsGroupCompleted);
    // Cleared before the event, so listeners of OnQuestCompleted already find no current quest.
    _current.reset();
    _isQuestActivated = false;
    _events.OnQuestCompleted(questKey);
}

void QuestSystem::ApplyDirty(const PlayConditionKinds& changed) {
    const QuestRecord* record = _quests.TryGetQuestOnProgress();
    const SharedQuest quest = _current;
    if (!quest || !record) return;
    const bool wasFulfilled = quest->IsFulfilled();
    // What was counted once stays counted.
    if (wasFulfilled && changed.Collecting && quest->IsAllCollecting) return;
    quest->UpdateProgress(*record, _checker);
    // Goes out even before activation; the two events below do not.
    _events.OnProgress(*quest);
    if (!_isQuestActivated) return;
    // Only fulfilment is compared with before, so a quest that can be skipped but is not fulfilled
    // is announced again with each update. Listeners have to bear repeats.
    if (!wasFulfilled && (quest->IsFulfilled() || quest->IsSkippable())) {
        _events.OnChangedToCompletable(*quest, QuestMoment::Later, CompletionOf(*quest));
    }
    // A listener may have ended or replaced the quest just now, and then its change is no longer
    // reported.
    if (_current == quest && quest->IsFulfilled() != wasFulfilled) _events.OnChangeFulfilled(*quest);
}

}
