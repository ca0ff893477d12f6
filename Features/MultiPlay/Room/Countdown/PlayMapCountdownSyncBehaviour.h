/*
 * Declares the synced state of the countdown, the highlighted seconds and the player timers. The
 * Set methods take requests on the server, and the Handle methods apply changes on clients. Only
 * states are synced; the counting is left to the storage of each process.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/SyncCollection.h"
#include "Engine/Rooms/SyncVariable.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/MultiPlay/Room/State/SyncedRecords.h"

namespace Nimb::Game {

// Keeps the countdowns of all processes alike. See PlayMapVariableSyncBehaviours.h.
class PlayMapCountdownSyncBehaviour : public NetworkBehaviour {
public:
    const CountdownState& Countdown() const { return _countdownState; }
    int HighlightRangeNumber() const { return _highlightRangeNumber; }
    // By the players' ids.
    const Dictionary<std::string, CountdownState>& PlayerTimers() const { return _playerTimers.Entries(); }

    void OnStartServer() override;
    void OnStartClient() override;
    static void Describe(ComponentRecord<PlayMapCountdownSyncBehaviour>& record);

private:
    // Also proves that the storage is there, so whoever has tested this may use it directly.
    bool IsFollowing() const { return _countdownStorage && IsClient() && !IsServer(); }
    // The three Set methods use the storage without a test. They are attached in OnStartServer,
    // which returns early when there is none.
    void SetCountdown(const CountdownState& state);
    void SetHighlight(int seconds);
    void SetPlayerTimer(const Mid& mid, const CountdownState& state);
    void HandleCountdown(const CountdownState& before, const CountdownState& state);
    void HandleHighlight(const int& before, const int& seconds);

    SyncVariable<CountdownState> _countdownState{*this, {}, &PlayMapCountdownSyncBehaviour::HandleCountdown};
    // -1 stands for no highlight and matches the first value in the storage.
    SyncVariable<int> _highlightRangeNumber{*this, -1, &PlayMapCountdownSyncBehaviour::HandleHighlight};
    SyncDictionary<std::string, CountdownState> _playerTimers{*this};
    Optional<PlayMapCountdownStorage> _countdownStorage;
    // Filled only on a client that follows the server.
    Subscription _news;
};

}
