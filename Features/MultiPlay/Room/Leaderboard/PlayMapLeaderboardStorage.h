#pragma once

#include <optional>

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/MultiPlay/Room/State/SyncedRecords.h"

namespace Nimb::Game {

// Whether and by what the players or teams of the room are ranked. Rules set it where the room's server is, and the
// others follow. MultiPlayLeaderboardService does the ranking.
class PlayMapLeaderboardStorage : public Object {
public:
    PlayMapLeaderboardStorage(PlayMapGlobalVariableStorage& globalVariables,
                              const PlayMapPlayerVariableStorage& playerVariables, Later<MultiPlayManager> room);

    // Also when they are the same as before.
    Event<const LeaderboardSettings&> OnLeaderboardSettingsChange;
    // Without an info, the team is no longer ranked.
    Event<Team, const std::optional<TeamScoreInfo>&> OnTeamScoreChange;

    const LeaderboardSettings& Settings() const { return _settings; }
    // By which each team that takes part has its score.
    const Dictionary<Team, TeamScoreInfo>& TeamScoreInfos() const { return _teamScores; }
    // None for a team that takes no part.
    std::optional<int> CalculateTeamScore(Team team) const;

    // Only a board of teams keeps the scores that are variables.
    void SetSettings(const LeaderboardSettings& settings);
    void SetGlobalVarAsTeamScore(Team team, GlobalVariableKey key);
    void SetPlayerScoreAsTeamScore(Team team, PlayerScoreKey key);
    void SetTeamScore(Team team, const TeamScoreInfo& info);
    void UnsetTeamScore(Team team);

private:
    void HandleOnGlobalScoreUpdate(GlobalVariableKey key, int value);
    int SumUp(Team team, PlayerScoreKey key) const;

    const PlayMapGlobalVariableStorage& _playMapGlobalVariableStorage;
    const PlayMapPlayerVariableStorage& _playMapPlayerVariableStorage;
    const Later<MultiPlayManager> _room;
    LeaderboardSettings _settings;
    Dictionary<Team, TeamScoreInfo> _teamScores;
    // Whose scores are variables of the map.
    Dictionary<Team, GlobalVariableKey> _scoreGlobalVariableKeys;
};

}
