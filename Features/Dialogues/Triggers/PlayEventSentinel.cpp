/*
 * Turns events from several buses and from transactions into play events on the global bus.
 * StartMonitor subscribes to the sources in four groups, and each handler ends in Fire with a type
 * and the few arguments that conditions can compare. The subscriptions share one collection, so
 * StopMonitor can drop them together. Nothing is stored or filtered here; whether an event matters
 * is for the listeners to decide.
 */
#include "Features/Dialogues/Triggers/PlayEventSentinel.h"

#include "Framework/System/SceneObjects/SceneObjectEventBus.h"
#include "Game/Quests/QuestEventBus.h"
#include "Game/Quests/QuestProgressModel.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void PlayEventSentinel::StartMonitor() {
    MonitorTransactions();
    MonitorEventsWithoutData();
    MonitorEventsWithText();
    MonitorOtherEvents();
}

void PlayEventSentinel::MonitorTransactions() {
    _subscriptions += _transactionNotifier.Subscribe(
        TransactionType::CompleteQuestMember,
        [this](const Transaction& transaction) { HandleCompleteQuestMember(transaction); });
    _subscriptions +=
        _transactionNotifier.Subscribe(TransactionType::StartWorkPlayerLevelUp,
                                       [this](const Transaction&) { Fire(PlayEventType::StartPlayerLevelUp, 0); });
}

// Relies on the transaction holding a CompleteQuestCommand. The member event goes out for each
// completion, and the group event follows it only when that completion finished the group.
void PlayEventSentinel::HandleCompleteQuestMember(const Transaction& transaction) {
    Fire(PlayEventType::CompleteQuestGroupMember, 0);
    if (transaction.First<CompleteQuestCommand>()->IsGroupCompleted) Fire(PlayEventType::CompleteQuestGroup, 0);
}

void PlayEventSentinel::MonitorEventsWithoutData() {
    using enum PlayEventType;
    // Two sources lead to UnlockManagedFeature, so listeners hear it after an unlock and also once
    // the features have been initialized.
    const std::pair<Event<>&, PlayEventType> events[] = {
        {_gameEventBus.OnUnlockManagedFeature, UnlockManagedFeature},
        {_gameEventBus.AfterManagedFeatureInit, UnlockManagedFeature},
        {_gameEventBus.OnPutRoad, PutRoad},
        {_gameEventBus.OnPutMannequin, PutMannequin},
        {_gameEventBus.OnStartCleanSite, StartCleanSite},
        {_gameEventBus.OnOpenRequirementItemPopup, OpenRequirementItemPopup}};
    for (const auto& [source, type] : events) {
        // The type is copied into the handler because the array is gone when this method returns.
        // The 0 merely fills the argument of an event that has no data.
        _subscriptions += source.Subscribe([this, type = type] { Fire(type, 0); });
    }
}

void PlayEventSentinel::MonitorEventsWithText() {
    using enum PlayEventType;
    const std::pair<Event<const std::string&>&, PlayEventType> events[] = {
        {_gameEventBus.OnTouchGuideDone, TouchGuideDone},
        {_dialogueEventBus.OnStartStory, DialogueStart},
        {_dialogueEventBus.OnEndStory, DialogueEnd}};
    for (const auto& [source, type] : events) {
        // The text goes on unchanged, so a row with "DialogueEnd", "Hello" can be matched against
        // the story's name.
        _subscriptions += source.Subscribe([this, type = type](const std::string& text) { Fire(type, text); });
    }
}

void PlayEventSentinel::MonitorOtherEvents() {
    using enum PlayEventType;
    using Framework::PlayEventArgs;
    _subscriptions += _sceneObjectEventBus.OnChangeActiveState.Subscribe([this](const std::string& id, bool isActive) {
        Fire(isActive ? SceneObjectAppear : SceneObjectDisappear, id);
    });
    // The new level is not passed on. Conditions read the level from the player, so it must be up
    // to date before this event is raised.
    _subscriptions += _gameEventBus.OnLevelChangeComplete.Subscribe([this](const Level&) { Fire(UserLevel, 0); });
    _subscriptions += _gameEventBus.OnBuildTutorialGuideEnd.Subscribe([this](const BuildingKey& building, int step) {
        // The step comes first and the name second: step 2 of Home becomes PlayEventArgs(2,
        // "Home").
        Fire(BuildTutorialGuideEnd, PlayEventArgs(step, building.ToString()));
    });
    _subscriptions += _gameEventBus.OnContentsGuideOpen.Subscribe(
        [this](const ContentsGuideKey& key) { Fire(ContentsGuideOpen, key.ToString()); });
    _subscriptions += _gameEventBus.OnContentsGuideClose.Subscribe(
        [this](const ContentsGuideKey& key) { Fire(ContentsGuideClose, key.ToString()); });
    _subscriptions += _gameEventBus.OnActivateSegment.Subscribe(
        [this](const BuildingKey& building, bool) { Fire(ActivateSegment, building.ToString()); });
    _subscriptions += _questEventBus.OnQuestActivationFlowDone.Subscribe(
        [this](const QuestProgressModel& quest) { Fire(QuestActivationDone, quest.QuestNameKey().ToString()); });
}

}
