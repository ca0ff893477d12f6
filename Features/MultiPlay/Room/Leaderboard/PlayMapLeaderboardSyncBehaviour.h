/*
 * Declares the networked side of the leaderboard: two synced fields mirror the settings and team
 * scores, and handlers ending in _Server and _Client move changes between them and the injected
 * storage, one direction each.
 */
#pragma once

#include "Base/Types/PlayRoomTypes.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/SyncCollection.h"
#include "Engine/Rooms/SyncVariable.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/MultiPlay/Room/State/SyncedRecords.h"

namespace Nimb::Game {

// Keeps the leaderboards of all processes alike. See PlayMapVariableSyncBehaviours.h.
class PlayMapLeaderboardSyncBehaviour : public NetworkBehaviour {
public:
    // Reads the synced copy, not the storage.
    const LeaderboardSettings& Settings() const { return _leaderboardSettings; }
    const Dictionary<Team, TeamScoreInfo>& TeamScores() const { return _teamScores.Entries(); }

    void OnStartServer() override;
    void OnStartClient() override;
    static void Describe(ComponentRecord<PlayMapLeaderboardSyncBehaviour>& record);

private:
    void HandleOnSettingsChange_Server(const LeaderboardSettings& settings) { _leaderboardSettings = settings; }
    void HandleOnTeamScoreChange_Server(Team team, const std::optional<TeamScoreInfo>& info);
    // The former value is ignored; the new one replaces the storage's settings whole.
    void HandleOnSettingsChange_Client(const LeaderboardSettings& before, const LeaderboardSettings& settings);
    void HandleOnTeamScoreChange_Client(SyncOperation operation, const Team& team, const TeamScoreInfo& info);

    SyncVariable<LeaderboardSettings> _leaderboardSettings{
        *this, {}, &PlayMapLeaderboardSyncBehaviour::HandleOnSettingsChange_Client};
    SyncDictionary<Team, TeamScoreInfo> _teamScores{*this};
    // May be empty. Then neither start method attaches a handler, and the hook of the settings
    // does nothing.
    Optional<PlayMapLeaderboardStorage> _playMapLeaderboardStorage;
};

}
