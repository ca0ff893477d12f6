/*
 * Carries the leaderboard from the server's storage to those of the clients. On the server, events
 * of the storage are written into the synced fields; on a pure client, changes of these fields are
 * written into the local storage, whose own events then fire. A host is both, so its client half
 * stays idle and the storage is not written back to itself.
 */
#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardSyncBehaviour.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardStorage.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PlayMapLeaderboardSyncBehaviour> registeredLeaderboard;
}

void PlayMapLeaderboardSyncBehaviour::Describe(ComponentRecord<PlayMapLeaderboardSyncBehaviour>& record) {
    record.Injects<&PlayMapLeaderboardSyncBehaviour::_playMapLeaderboardStorage>();
}

void PlayMapLeaderboardSyncBehaviour::OnStartServer() {
    if (!_playMapLeaderboardStorage) return;
    using Self = PlayMapLeaderboardSyncBehaviour;
    // Changes are copied from here on, but not what the storage held before, so the board has to
    // be set after this.
    _playMapLeaderboardStorage->OnLeaderboardSettingsChange.Add(*this, &Self::HandleOnSettingsChange_Server);
    _playMapLeaderboardStorage->OnTeamScoreChange.Add(*this, &Self::HandleOnTeamScoreChange_Server);
}

void PlayMapLeaderboardSyncBehaviour::OnStartClient() {
    if (!_playMapLeaderboardStorage || IsServer()) return;
    // Brings in what was synced before this call. Later settings come through the hook of the
    // field, later team scores through the handler added last.
    _playMapLeaderboardStorage->SetSettings(_leaderboardSettings);
    for (const auto& [team, info] : _teamScores.Entries()) _playMapLeaderboardStorage->SetTeamScore(team, info);
    _teamScores.Changed.Add(*this, &PlayMapLeaderboardSyncBehaviour::HandleOnTeamScoreChange_Client);
}

void PlayMapLeaderboardSyncBehaviour::HandleOnTeamScoreChange_Server(Team team,
                                                                     const std::optional<TeamScoreInfo>& info) {
    // An empty info is the storage's sign that the team was unset.
    if (info) {
        _teamScores.Set(team, *info);
    } else {
        _teamScores.Remove(team);
    }
}

void PlayMapLeaderboardSyncBehaviour::HandleOnSettingsChange_Client(const LeaderboardSettings&,
                                                                    const LeaderboardSettings& settings) {
    // The hook is bound when the field is constructed, so it cannot rely on the checks in
    // OnStartClient and makes its own.
    if (_playMapLeaderboardStorage && IsClient() && !IsServer()) _playMapLeaderboardStorage->SetSettings(settings);
}

void PlayMapLeaderboardSyncBehaviour::HandleOnTeamScoreChange_Client(SyncOperation operation, const Team& team,
                                                                     const TeamScoreInfo& info) {
    // Whatever is not a removal counts as the team's new info. The storage needs no check, as this
    // handler is added after OnStartClient has found one.
    if (operation == SyncOperation::Remove) {
        _playMapLeaderboardStorage->UnsetTeamScore(team);
    } else {
        _playMapLeaderboardStorage->SetTeamScore(team, info);
    }
}

}
