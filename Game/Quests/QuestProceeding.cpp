/*
 * Carries the player from a completed quest to the next one. The daemon hears that a
 * self-completing quest can be completed, has the quest system complete it, and then reserves an
 * interruption whose argument names the finished quest and its successor. When that interruption
 * is played, the handler tells the closing story and activates the successor. Both halves meet in
 * that argument, so OnReserved has to run before PlayAsync.
 */
#include "Game/Quests/QuestProceeding.h"

#include "Base/Types/DebugLogger.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Quests/QuestActivationFlow.h"
#include "Game/Quests/QuestStories.h"
#include "Game/Quests/QuestSystem.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger questProceedLogger("QuestProceedInterruptionReserveDaemon");
}

void QuestProceedInterruptionHandler::OnReserved(const SharedInterruptionArgument& argument) {
    // A null argument and one of another type both end as null here, so the one check below
    // refuses both.
    _args = std::dynamic_pointer_cast<const QuestProceedArgs>(argument);
    if (!_args) throw InvalidCastException("QuestProceedArgs");
}

void QuestProceedInterruptionHandler::IgnoreInputUntilInterruptionPlay() {
    // A second call keeps the scope already held, so the single reset in PlayAsync gives the input
    // back.
    if (!_ignoredInput) _ignoredInput.emplace(_inputIgnoreFlag, *this);
}

Task<> QuestProceedInterruptionHandler::EndStoryAsync(const QuestProceedArgs& args) {
    if (!args.QuestToComplete || args.ActivationType == QuestActivationType::Skip) return {};
    return TellQuestStoryAsync(_storyPlayer, _members[*args.QuestToComplete].TryGetCompleteDialogue());
}

Task<> QuestProceedInterruptionHandler::PlayAsync() {
    _ignoredInput.reset();
    _gameEventBus.OnBeforeInterruptionPlay(InterruptionType::QuestProceed);
    // Taken out of the member so that the local pointer keeps the argument alive over the awaits
    // below, even if OnReserved sets another one meanwhile.
    const auto args = std::exchange(_args, nullptr);
    co_await EndStoryAsync(*args);
    // Looked up only after the story, since the current quest may have changed while it was told.
    // An argument without a quest to activate equals no key and ends here too.
    const QuestProgressModel* next = _questSystem.TryGetProgressModelEvenIfNotActivated();
    if (!next || args->QuestToActivate != next->QuestKey || !_activationFlow.BeginsByItself(*next)) co_return;
    co_await _activationFlow.ActivateAsync(next->QuestKey, args->ActivationType);
}

void QuestProceedInterruptionHandlerUtils::IgnoreInputUntilQuestProceedInterruptionPlayIfReserved(
    const InterruptionManager& interruptionManager) {
    // The cast gives null both when nothing is reserved and when another kind of handler is, and
    // then nothing happens.
    auto* handler = dynamic_cast<QuestProceedInterruptionHandler*>(
        interruptionManager.FirstOrDefault(InterruptionType::QuestProceed));
    if (handler) handler->IgnoreInputUntilInterruptionPlay();
}

QuestProceedInterruptionReserveDaemon::QuestProceedInterruptionReserveDaemon(QuestSystem& questSystem,
                                                                             QuestEventBus& events,
                                                                             InterruptionManager& interruptionManager)
    : _questSystem(questSystem), _interruptionManager(interruptionManager) {
    _completable = events.OnChangedToCompletable.Subscribe(
        [this](const QuestProgressModel& quest, QuestMoment, QuestCompletion completion) {
            HandleOnChangeToCompletable(quest, completion);
        });
    // The quest may have become completable before the subscription above existed, so its present
    // state is checked once by hand.
    const QuestProgressModel* quest = questSystem.TryGetProgressModelOnlyActivated();
    if (!quest || !(quest->IsFulfilled() || quest->IsSkippable())) return;
    HandleOnChangeToCompletable(*quest, quest->IsFulfilled() ? QuestCompletion::Fulfilled : QuestCompletion::Skippable);
}

void QuestProceedInterruptionReserveDaemon::HandleOnChangeToCompletable(const QuestProgressModel& quest,
                                                                        QuestCompletion completion) {
    if (!quest.IsAutoComplete() || _lastQuestKey == quest.QuestKey) return;
    // Remembered before the request goes out, so that an announcement arriving during it is
    // dropped.
    _lastQuestKey = quest.QuestKey;
    _currentTask = CompleteQuestAndReserveInterruptionAsync(quest.QuestKey, _currentTask, completion);
}

Task<> QuestProceedInterruptionReserveDaemon::CompleteQuestAndReserveInterruptionAsync(
    QuestKey questKey, std::optional<Task<>> previousTask, QuestCompletion completion) {
    try {
        if (previousTask && !previousTask->IsCompleted()) co_await *previousTask;
        co_await _questSystem.CompleteQuestAsync(questKey, completion);
    } catch (const OperationCancelledException&) {
        throw;
    } catch (...) {
        questProceedLogger.Exception(std::current_exception());
        throw;
    }
    // CompleteQuestAsync has announced the successor by now, so the current quest is the next one,
    // or null if none has started.
    const QuestProgressModel* next = _questSystem.TryGetProgressModelEvenIfNotActivated();
    const auto type =
        completion == QuestCompletion::Skippable ? QuestActivationType::Skip : QuestActivationType::QuestComplete;
    _interruptionManager.Reserve(
        InterruptionType::QuestProceed,
        std::make_shared<QuestProceedArgs>(questKey, next ? std::optional(next->QuestKey) : std::nullopt, type));
}

}
