/*
 * Turns the stored scores of a room into sorted, ranked lists and tells listeners when such a list
 * may have changed. Nothing is cached: the constructor subscribes to the storages and the event
 * bus, filters what they report by the present board type and raises OnLeaderboardUpdate. A
 * listener then calls the getter that fits the type, which reads the scores anew. Both getters end
 * in SortEntries, and teams list their players through the same ListPlayers as a board of
 * individuals.
 */
#include "Features/MultiPlay/Room/Leaderboard/MultiPlayLeaderboardService.h"

#include <algorithm>

#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardStorage.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"

namespace Nimb::Game {

namespace {

// Ties keep the order in which they came, since the sort is stable, and share the first one's
// rank. Descending scores 9, 7, 7, 3 get the ranks 0, 1, 1, 3: after a tie the rank is the index
// again, not the next free number.
template <class Entry>
std::vector<Entry> SortEntries(std::vector<Entry> entries, bool orderByDescending) {
    std::ranges::stable_sort(entries, [orderByDescending](const Entry& left, const Entry& right) {
        return orderByDescending ? left.Score > right.Score : left.Score < right.Score;
    });
    // The score itself is the predicate, so whatever is not 0 counts, a negative score too. While
    // every score is 0, the whole list has ShowRank false.
    const bool hasScores = std::ranges::any_of(entries, &Entry::Score);
    for (std::size_t i = 0; i < entries.size(); ++i) {
        const bool isEqual = i > 0 && entries[i].Score == entries[i - 1].Score;
        entries[i].Rank = isEqual ? entries[i - 1].Rank : static_cast<int>(i);
        entries[i].ShowRank = hasScores;
    }
    return entries;
}

}

MultiPlayLeaderboardService::MultiPlayLeaderboardService(PlayMapLeaderboardStorage& leaderboard,
                                                         PlayMapPlayerVariableStorage& playerVariables,
                                                         MultiPlayEventBus& eventBus, const MultiPlayManager& room)
    : _playMapLeaderboardStorage(leaderboard), _playMapPlayerVariableStorage(playerVariables), _room(room) {
    // The handlers below outlive this constructor, so they hold copies of update.
    // LeaderboardType() calls the method, while LeaderboardType::Hidden still finds the enum,
    // because lookup before :: ignores functions.
    const auto update = [this] { OnLeaderboardUpdate(LeaderboardType()); };
    const auto updatePlayers = [=, this](auto&) {
        if (LeaderboardType() != LeaderboardType::Hidden) update();
    };
    // Takes whatever arguments come, so that it fits both OnTeamScoreChange with its two and
    // OnTeamChanged with its one.
    const auto updateTeams = [=, this](auto&&...) {
        if (LeaderboardType() == LeaderboardType::Team) update();
    };
    // Not filtered by type, so that a switch to Hidden is announced too.
    _news += leaderboard.OnLeaderboardSettingsChange.Subscribe([=](auto&) { update(); });
    _news += leaderboard.OnTeamScoreChange.Subscribe(updateTeams);
    _news += eventBus.OnSpawnedPlayer.Subscribe(updatePlayers);
    _news += eventBus.OnUnSpawnedPlayer.Subscribe(updatePlayers);
    _news += eventBus.OnTeamChanged.Subscribe(updateTeams);
    _news += playerVariables.OnPlayerScoreChange.Subscribe([=, this](const Mid&, PlayerScoreKey key, int) {
        const LeaderboardSettings& settings = _playMapLeaderboardStorage.Settings();
        const bool isRanked = settings.Type == LeaderboardType::Individual && settings.PlayerScoreKey() == key;
        if (isRanked || settings.Type == LeaderboardType::Team) update();
    });
}

LeaderboardType MultiPlayLeaderboardService::LeaderboardType() const {
    return _playMapLeaderboardStorage.Settings().Type;
}

void MultiPlayLeaderboardService::CheckType(Game::LeaderboardType type) const {
    if (LeaderboardType() != type) throw InvalidOperationException("The leaderboard is of another type.");
}

std::vector<LeaderboardIndividualEntry> MultiPlayLeaderboardService::GetIndividualEntries() const {
    CheckType(LeaderboardType::Individual);
    return ListPlayers(nullptr, _playMapLeaderboardStorage.Settings().PlayerScoreKey());
}

std::vector<LeaderboardTeamEntry> MultiPlayLeaderboardService::GetTeamEntries() const {
    CheckType(LeaderboardType::Team);
    std::vector<LeaderboardTeamEntry> teams;
    // Walking TeamScoreInfos guarantees that MakeTeam finds a score and an info for the team; it
    // dereferences the optional score without a check.
    for (const auto& [team, info] : _playMapLeaderboardStorage.TeamScoreInfos()) teams.push_back(MakeTeam(team));
    return SortEntries(std::move(teams), _playMapLeaderboardStorage.Settings().OrderByDescending);
}

LeaderboardTeamEntry MultiPlayLeaderboardService::MakeTeam(Team team) const {
    LeaderboardTeamEntry entry;
    entry.Team = team;
    entry.Score = *_playMapLeaderboardStorage.CalculateTeamScore(team);
    const TeamScoreInfo& info = _playMapLeaderboardStorage.TeamScoreInfos().At(team);
    // Value depends on Type: for GlobalVar it is the score itself, for SumOfPlayerScore the key of
    // the player score to add up. The ranks in this list start from 0 within the team.
    if (info.Type == TeamScoreCalcType::SumOfPlayerScore) {
        entry.TeamIndividualEntries = ListPlayers(&team, PlayerScoreKey(info.Value));
    }
    return entry;
}

// Those of a team, or all.
std::vector<LeaderboardIndividualEntry> MultiPlayLeaderboardService::ListPlayers(const Team* team,
                                                                                 PlayerScoreKey key) const {
    // While the own player has no character, he counts as one of Team1: he is listed for a null
    // team or Team1 and left out for another.
    std::vector<LeaderboardIndividualEntry> players;
    const auto add = [&](const Mid& mid, Team itsTeam) {
        if (!team || *team == itsTeam)
            players.push_back({{_playMapPlayerVariableStorage.GetPlayerScore(mid, key)}, mid});
    };
    for (const Handle<MultiPlayPipoController>& player : _room.PlayerPipos()) add(player->GetMid(), player->Team());
    // The player of this device is in the room before his character is.
    if (!_room.FindMultiPlayPipoController(_room.OwnMid())) add(_room.OwnMid(), Team::Team1);
    return SortEntries(std::move(players), _playMapLeaderboardStorage.Settings().OrderByDescending);
}

}
