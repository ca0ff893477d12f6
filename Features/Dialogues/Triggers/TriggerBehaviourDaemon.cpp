/*
 * Runs table rows when their conditions are met and records finished ones as tutorial flags. At
 * the start, live rows enter the registry and those that hold already are run; later, play events
 * pick rows by type. Both paths go through ExecuteTriggerData, which plays a row's behaviours one
 * after the other and then commits the flag. That flag may in turn be a row's DeadCondition, which
 * takes it out of the registry.
 */
#include "Features/Dialogues/Triggers/TriggerBehaviourDaemon.h"

#include <algorithm>

#include "Features/Dialogues/Triggers/PlayEventSentinel.h"
#include "Features/Dialogues/Triggers/TriggerConditionChecker.h"
#include "Framework/System/IFeatureLock.h"
#include "Model/Records/Players/UnlockRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/QuestApi.h"

namespace Nimb::Game {

TriggerBehaviourDaemon::TriggerBehaviourDaemon(
    Framework::GlobalEventBus& globalEventBus, PlayEventSentinel& eventSentinel,
    const TriggerConditionChecker& conditionChecker, const TriggerDataTable& triggerDataTable,
    Later<ITriggerBehaviourExecutor> executor, const TutorialFlagRecord& tutorialFlagRecord,
    Network::IQuestApi& questApi, Transactor& transactor, const Framework::IFeatureLock& featureLock)
    : _eventSentinel(eventSentinel),
      _conditionChecker(conditionChecker),
      _executor(executor),
      _tutorialFlagRecord(tutorialFlagRecord),
      _questApi(questApi),
      _transactor(transactor) {
    // Whoever has come that far finds the way alone.
    if (featureLock.IsUnlocked(FeatureType::TriggerGuideRemove)) return;
    _playEvents = globalEventBus.OnPlayEvent.Subscribe(
        [this](PlayEventType eventType, const auto& args) { TriggerPlayEvent(eventType, args); });
    // The own subscription stands before the sentinel starts to fire, so no play event passes
    // unheard.
    _eventSentinel.StartMonitor();
    Initialize(triggerDataTable);
}

void TriggerBehaviourDaemon::Dispose() {
    _playEvents.Dispose();
    _eventSentinel.StopMonitor();
}

void TriggerBehaviourDaemon::Initialize(const TriggerDataTable& triggerDataTable) {
    for (const TriggerDataInfo& row : triggerDataTable) {
        // Rows without a trigger have no event to be found by, and dead ones would never run, so
        // neither is registered.
        if (row.TriggerCondition && !CheckDeadCondition(row)) _triggerRegistry.RegisterTrigger(row);
    }
    const auto executeIfItHolds = [this](const TriggerDataInfo& row) {
        if (CheckWhenCondition(row) && _conditionChecker.Check(*row.TriggerCondition, {})) ExecuteTriggerData(row);
    };
    // Init rows come before those for states already reached. No event has happened here, so the
    // conditions are checked with empty arguments.
    _triggerRegistry.ForEach(PlayEventType::Init, executeIfItHolds);
    // What the player has reached already will not happen again.
    for (int event = 0; event < static_cast<int>(PlayEventType::Init); ++event) {
        _triggerRegistry.ForEach(static_cast<PlayEventType>(event), executeIfItHolds);
    }
}

void TriggerBehaviourDaemon::TriggerPlayEvent(PlayEventType eventType,
                                              const std::optional<Framework::PlayEventArgs>& args) {
    _triggerRegistry.ForEach(eventType, [&](const TriggerDataInfo& row) {
        // Dead rows are removed when their event next comes, not at the moment they die. Rows can
        // thus leave the registry from inside ForEach, which has to bear that.
        if (CheckDeadCondition(row)) return _triggerRegistry.UnregisterTrigger(row);
        if (_conditionChecker.Check(*row.TriggerCondition, args) && CheckWhenCondition(row)) ExecuteTriggerData(row);
    });
}

bool TriggerBehaviourDaemon::CheckWhenCondition(const TriggerDataInfo& row) const {
    // An empty list holds, so a row without WhenCondition is not held back.
    return std::ranges::all_of(row.WhenCondition, [this](const PlayCondition& condition) {
        return _conditionChecker.CheckNonVolatile(condition);
    });
}

bool TriggerBehaviourDaemon::CheckDeadCondition(const TriggerDataInfo& row) const {
    // One condition is enough, and an empty list never holds: such a row lives on and can come
    // again even after its flag is set.
    return std::ranges::any_of(row.DeadCondition, [this](const PlayCondition& condition) {
        return _conditionChecker.CheckNonVolatile(condition);
    });
}

void TriggerBehaviourDaemon::ExecuteTriggerData(const TriggerDataInfo& row) {
    // Must come before the run, or an event raised during the first guide could start the row a
    // second time.
    if (row.OnceForSession) _triggerRegistry.UnregisterTrigger(row);
    // The task is not awaited, so the event that led here returns while the guides are still open.
    ExecuteAsync(row);
}

Task<> TriggerBehaviourDaemon::ExecuteAsync(const TriggerDataInfo& row) {
    for (const TriggerBehaviour& behaviour : row.Behaviors) {
        if (CheckDeadCondition(row)) {
            _triggerRegistry.UnregisterTrigger(row);
            // Leaves only the loop. The flag is still set below unless it is set already, as when
            // flag 1 itself ended row 1.
            break;
        }
        // The check captures the row by reference and is called later, while the guide waits, so
        // the table must outlive the running guides.
        co_await _executor->ExecuteAsync(behaviour, [&] { return !CheckDeadCondition(row); });
    }
    // Not after a guide that failed: it comes again.
    if (!_tutorialFlagRecord[row.Key]) co_await SetTutorialFlagAsync(row.Key);
}

Task<> TriggerBehaviourDaemon::SetTutorialFlagAsync(int flagIndex) {
    // The row's key serves as the flag's number: finishing row 4 sets flag 4.
    co_await CommitAsync(_transactor, _questApi.SetTutorialFlagAsync(flagIndex));
}

}
