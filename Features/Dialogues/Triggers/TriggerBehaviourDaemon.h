/*
 * Declares the link between play events and guides. The constructor does the whole start: it
 * subscribes, fills the registry and may run rows before it returns. From then on the object acts
 * only on events, until Dispose cuts them off.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Dialogues/Triggers/ITriggerBehaviourExecutor.h"
#include "Features/Dialogues/Triggers/TriggerRegistry.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Framework {
struct IFeatureLock;
}
namespace Nimb::Network {
struct IQuestApi;
}

namespace Nimb::Game {

class PlayEventSentinel;
class TriggerConditionChecker;

// Guides the player by the rows of a table: when something happens, it does what they say. The server keeps for each
// row whether the player is through with it.
class TriggerBehaviourDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    TriggerBehaviourDaemon(Framework::GlobalEventBus& globalEventBus, PlayEventSentinel& eventSentinel,
                           const TriggerConditionChecker& conditionChecker, const TriggerDataTable& triggerDataTable,
                           Later<ITriggerBehaviourExecutor> executor, const TutorialFlagRecord& tutorialFlagRecord,
                           Network::IQuestApi& questApi, Transactor& transactor,
                           const Framework::IFeatureLock& featureLock);
    // Stops new rows from starting. Behaviours that are already running are not cancelled by it.
    void Dispose() override;

private:
    void Initialize(const TriggerDataTable& triggerDataTable);
    void TriggerPlayEvent(PlayEventType eventType, const std::optional<Framework::PlayEventArgs>& args);
    // Asked before a row starts, and not again between its behaviours.
    bool CheckWhenCondition(const TriggerDataInfo& row) const;
    // Asked at registration, at each event and before each behaviour, and also handed to the
    // executor as its IsNeeded check.
    bool CheckDeadCondition(const TriggerDataInfo& row) const;
    void ExecuteTriggerData(const TriggerDataInfo& row);
    Task<> ExecuteAsync(const TriggerDataInfo& row);
    Task<> SetTutorialFlagAsync(int flagIndex);

    PlayEventSentinel& _eventSentinel;
    const TriggerConditionChecker& _conditionChecker;
    // Reached through its arrow only when a behaviour runs, not while the daemon is built.
    const Later<ITriggerBehaviourExecutor> _executor;
    const TutorialFlagRecord& _tutorialFlagRecord;
    Network::IQuestApi& _questApi;
    Transactor& _transactor;
    TriggerRegistry _triggerRegistry;
    // Separate from the sentinel's subscriptions, so Dispose has to end both.
    Subscription _playEvents;
};

}
