/*
 * Holds the settings of the board and where each ranked team's score comes from, and raises events
 * when these are set. _teamScores has a ready score or the player key to sum, while
 * _scoreGlobalVariableKeys remembers which global variable a team follows. When such a variable
 * changes, its new value is written into _teamScores; sums over players are worked out at each
 * query.
 */
#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardStorage.h"

#include "Engine/Injection/Container.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"

namespace Nimb::Game {

PlayMapLeaderboardStorage::PlayMapLeaderboardStorage(PlayMapGlobalVariableStorage& globalVariables,
                                                     const PlayMapPlayerVariableStorage& playerVariables,
                                                     Later<MultiPlayManager> room)
    : _playMapGlobalVariableStorage(globalVariables), _playMapPlayerVariableStorage(playerVariables), _room(room) {
    globalVariables.OnGlobalScoreUpdate.Add(*this, &PlayMapLeaderboardStorage::HandleOnGlobalScoreUpdate);
}

void PlayMapLeaderboardStorage::SetSettings(const LeaderboardSettings& settings) {
    _settings = settings;
    // Drops the teams that follow a global variable. The loop needs its copy, as UnsetTeamScore
    // removes from the dictionary being walked. The settings are stored before, so listeners to
    // these team events already see the new type.
    if (settings.Type != LeaderboardType::Team) {
        for (const auto& [team, key] : Dictionary(_scoreGlobalVariableKeys)) UnsetTeamScore(team);
    }
    OnLeaderboardSettingsChange(_settings);
}

void PlayMapLeaderboardStorage::SetGlobalVarAsTeamScore(Team team, GlobalVariableKey key) {
    // The stored key lets later values in through HandleOnGlobalScoreUpdate; the present one is
    // read at once.
    _scoreGlobalVariableKeys.Set(team, key);
    SetTeamScore(team, TeamScoreInfo::GlobalVar(_playMapGlobalVariableStorage.GetScore(key)));
}

void PlayMapLeaderboardStorage::SetPlayerScoreAsTeamScore(Team team, PlayerScoreKey key) {
    // Otherwise the next change of the variable would overwrite the sum with a GlobalVar info.
    _scoreGlobalVariableKeys.Remove(team);
    SetTeamScore(team, TeamScoreInfo::SumOfPlayerScore(key));
}

void PlayMapLeaderboardStorage::SetTeamScore(Team team, const TeamScoreInfo& info) {
    _teamScores.Set(team, info);
    OnTeamScoreChange(team, info);
}

void PlayMapLeaderboardStorage::UnsetTeamScore(Team team) {
    _scoreGlobalVariableKeys.Remove(team);
    // A team that had no score raises no event, so a second call is silent.
    if (_teamScores.Remove(team)) OnTeamScoreChange(team, {});
}

void PlayMapLeaderboardStorage::HandleOnGlobalScoreUpdate(GlobalVariableKey key, int value) {
    if (_settings.Type != LeaderboardType::Team) return;
    for (const auto& [team, ownKey] : Dictionary(_scoreGlobalVariableKeys)) {
        if (ownKey == key) SetTeamScore(team, TeamScoreInfo::GlobalVar(value));
    }
}

std::optional<int> PlayMapLeaderboardStorage::CalculateTeamScore(Team team) const {
    const TeamScoreInfo* info = _teamScores.Find(team);
    if (!info) return {};
    // With Value 2, GlobalVar means a score of 2, while SumOfPlayerScore means the sum of the
    // team's player scores under key 2. A team without players then gets 0, not an empty result.
    return info->Type == TeamScoreCalcType::GlobalVar ? info->Value : SumUp(team, PlayerScoreKey(info->Value));
}

int PlayMapLeaderboardStorage::SumUp(Team team, PlayerScoreKey key) const {
    int sum = 0;
    for (const Handle<MultiPlayPipoController>& player : _room->PlayerPipos()) {
        if (player->Team() == team) sum += _playMapPlayerVariableStorage.GetPlayerScore(player->GetMid(), key);
    }
    return sum;
}

}
