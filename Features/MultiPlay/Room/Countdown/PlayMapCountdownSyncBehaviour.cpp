/*
 * Brings countdown states from the server to the clients. On the server, the storage's requests
 * are written to the synced fields and applied to its own storage at once. On a client that is not
 * the server, changes to those fields are applied to the local storage. A host takes the first way
 * alone.
 */
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownSyncBehaviour.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownStorage.h"
#include "Features/MultiPlay/Room/State/FollowEntries.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PlayMapCountdownSyncBehaviour> registeredCountdown;
}

void PlayMapCountdownSyncBehaviour::Describe(ComponentRecord<PlayMapCountdownSyncBehaviour>& record) {
    record.Injects<&PlayMapCountdownSyncBehaviour::_countdownStorage>();
}

void PlayMapCountdownSyncBehaviour::OnStartServer() {
    // Without a storage nobody can ask for anything, and the synced fields keep their first
    // values.
    if (!_countdownStorage) return;
    using Self = PlayMapCountdownSyncBehaviour;
    _countdownStorage->OnSetCountdownRequested.Add(*this, &Self::SetCountdown);
    _countdownStorage->OnSetHighlightCountdownRequested.Add(*this, &Self::SetHighlight);
    _countdownStorage->OnSetPlayerTimerRequested.Add(*this, &Self::SetPlayerTimer);
}

void PlayMapCountdownSyncBehaviour::OnStartClient() {
    if (!IsFollowing()) return;
    // Applies what the fields hold on joining, so a countdown already under way is shown without
    // waiting for its next change.
    HandleCountdown({}, _countdownState);
    HandleHighlight({}, _highlightRangeNumber);
    _news = FollowEntries(_playerTimers, [storage = &*_countdownStorage](const auto& mid, const auto& state) {
        storage->SetState(Mid(mid), state);
    });
}

void PlayMapCountdownSyncBehaviour::SetCountdown(const CountdownState& state) {
    _countdownState = state;
    _countdownStorage->SetState(state);
}

void PlayMapCountdownSyncBehaviour::SetHighlight(int seconds) {
    _highlightRangeNumber = seconds;
    _countdownStorage->SetHighlight(seconds);
}

void PlayMapCountdownSyncBehaviour::SetPlayerTimer(const Mid& mid, const CountdownState& state) {
    // The key is the id as text, which a client turns back into a Mid in OnStartClient.
    _playerTimers.Set(mid.Text(), state);
    _countdownStorage->SetState(mid, state);
}

void PlayMapCountdownSyncBehaviour::HandleCountdown(const CountdownState&, const CountdownState& state) {
    // On a host SetCountdown has already applied the state, and doing so again would restart the
    // loop.
    if (IsFollowing()) _countdownStorage->SetState(state);
}

void PlayMapCountdownSyncBehaviour::HandleHighlight(const int&, const int& seconds) {
    if (IsFollowing()) _countdownStorage->SetHighlight(seconds);
}

}
