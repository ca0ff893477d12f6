/*
 * Declares the bridge between the game's separate buses and the one bus for play events. Its owner
 * decides when it listens, by StartMonitor and StopMonitor; building it subscribes to nothing.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Features/Dialogues/Fwd.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Framework {
class SceneObjectEventBus;
}

namespace Nimb::Game {

struct QuestEventBus;

// Tells those who hear play events alone of whatever else happens in the game.
class PlayEventSentinel : public Object {
public:
    PlayEventSentinel(DialogueEventBus& dialogueEventBus, GameEventBus& gameEventBus,
                      Framework::SceneObjectEventBus& sceneObjectEventBus, Framework::GlobalEventBus& globalEventBus,
                      QuestEventBus& questEventBus, TransactionNotifier& transactionNotifier)
        : _dialogueEventBus(dialogueEventBus),
          _gameEventBus(gameEventBus),
          _sceneObjectEventBus(sceneObjectEventBus),
          _globalEventBus(globalEventBus),
          _questEventBus(questEventBus),
          _transactionNotifier(transactionNotifier) {}

    // Adds subscriptions without looking for earlier ones. Calling it twice with no StopMonitor
    // between would pass on each event twice, and a trigger could then run twice.
    void StartMonitor();
    void StopMonitor() { _subscriptions.Dispose(); }

private:
    void MonitorTransactions();
    void MonitorEventsWithoutData();
    void MonitorEventsWithText();
    void MonitorOtherEvents();
    void HandleCompleteQuestMember(const Transaction& transaction);
    // The one way out to the global bus, shared by the handlers.
    void Fire(PlayEventType eventType, const Framework::PlayEventArgs& args) {
        _globalEventBus.InvokePlayEvent(eventType, args);
    }

    // The buses are owned elsewhere and must live as long as this object listens to them.
    DialogueEventBus& _dialogueEventBus;
    GameEventBus& _gameEventBus;
    Framework::SceneObjectEventBus& _sceneObjectEventBus;
    Framework::GlobalEventBus& _globalEventBus;
    QuestEventBus& _questEventBus;
    TransactionNotifier& _transactionNotifier;
    Subscriptions _subscriptions;
};

}
