#pragma once

#include <vector>

#include "Base/Types/PlayRoomTypes.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

enum class LeaderboardType : std::uint8_t;

struct ScoreEntry {
    int Score = 0;
    // Counts from 0. Equal scores share the first one's.
    int Rank = 0;
    // Not before anybody has a score.
    bool ShowRank = true;
};

struct LeaderboardIndividualEntry : ScoreEntry {
    Base::Mid Mid;
};

struct LeaderboardTeamEntry : ScoreEntry {
    Base::Team Team{};
    // None when the team's score does not come from its players.
    std::vector<LeaderboardIndividualEntry> TeamIndividualEntries;
};

// Ranks the players and teams of the room, on players' devices alone.
class MultiPlayLeaderboardService : public Object {
public:
    MultiPlayLeaderboardService(PlayMapLeaderboardStorage& leaderboard, PlayMapPlayerVariableStorage& playerVariables,
                                MultiPlayEventBus& eventBus, const MultiPlayManager& room);

    // With the type of the board, whenever it has changed.
    Event<Game::LeaderboardType> OnLeaderboardUpdate;

    Game::LeaderboardType LeaderboardType() const;
    // Sorted. They throw an InvalidOperationException while the board is of another type.
    std::vector<LeaderboardIndividualEntry> GetIndividualEntries() const;
    std::vector<LeaderboardTeamEntry> GetTeamEntries() const;

private:
    void CheckType(Game::LeaderboardType type) const;
    std::vector<LeaderboardIndividualEntry> ListPlayers(const Team* team, PlayerScoreKey key) const;
    LeaderboardTeamEntry MakeTeam(Team team) const;

    PlayMapLeaderboardStorage& _playMapLeaderboardStorage;
    const PlayMapPlayerVariableStorage& _playMapPlayerVariableStorage;
    const MultiPlayManager& _room;
    Subscriptions _news;
};

}
