/*
 * Keeps the shared environment state in step with the game mode, the top panel and the popups. All
 * the work is set up in the constructor: it subscribes to the events first and then reads the
 * current values once. Each update writes one field and marks the lock dirty.
 */
#include "Game/Interruptions/InterruptionEnvironmentDaemon.h"

#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

InterruptionEnvironmentDaemon::InterruptionEnvironmentDaemon(
    InterruptionEnvironmentState& state, InterruptionLock& lock, Framework::GlobalEventBus& globalEventBus,
    GameEventBus& gameEventBus, const Framework::PanelStack& panelStack, const Framework::PopupStack& popupStack,
    Optional<ICurrentGameMode> gameMode) {
    // Makes a handler for one field of the state from a pointer to that member. The handlers keep
    // references to the state and the lock, so both must outlive the subscriptions.
    const auto set = [&state, &lock](auto member) {
        return [&state, &lock, member](const auto& value) {
            state.*member = value;
            // Comes after the write, so that a check set off by it sees the new value.
            lock.SetDirty();
        };
    };
    const auto setMode = set(&InterruptionEnvironmentState::CurrentGameModeKey);
    const auto setPanel = set(&InterruptionEnvironmentState::TopMostPanelName);
    const auto setPopup = set(&InterruptionEnvironmentState::IsAnyPopupOpened);
    const auto countPopups = [setPopup, &popupStack] { setPopup(popupStack.Count() > 0); };
    _subscriptions += gameEventBus.OnGameModeChanged.Subscribe(setMode);
    _subscriptions += globalEventBus.OnActivePanelChanged.Subscribe(setPanel);
    // Panels take their popups with them, and bring them back.
    _subscriptions += globalEventBus.OnActivePanelChanged.Subscribe([countPopups](const auto&) { countPopups(); });
    _subscriptions += globalEventBus.OnPopupOpen.Subscribe([setPopup](SceneObject&) { setPopup(true); });
    // The event tells how many popups are left: closing one of two gives 1 and the flag stays
    // true, closing the last gives 0 and clears it.
    _subscriptions += globalEventBus.OnPopupClose.Subscribe([setPopup](int left) { setPopup(left > 0); });

    // Events report only changes, so what was already there before the subscriptions has to be
    // read here.
    if (gameMode) setMode(gameMode->CurrentGameModeKey());
    const SceneObject* panel = panelStack.GetActivePanel();
    setPanel(panel ? panel->Name : "");
    countPopups();
}

}
