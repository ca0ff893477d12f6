/*
 * Adds to the common rows the buttons and the events that a list of everybody in the room needs.
 */
#pragma once

#include "Engine/Tasks/OneFlow.h"
#include "Features/MultiPlay/Screens/Ranking/UILeaderboardRows.h"

namespace Nimb::Game {

struct IFollowService;

// Everybody in the room, the player first and then those of his team. Others can be muted and followed.
class UILeaderboardPlayerListPresenter : public UILeaderboardRows {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UILeaderboardPlayerListPresenter>& record);

protected:
    // Called for a cell to connect its clicks, in addition to what the base connects.
    void Prepare(UILeaderboardPlayerListCellPresenter& cell) override;

private:
    void Refresh();
    // Builds new rows from the room and leaves the shown ones alone.
    std::vector<LeaderboardRow> SortPlayers() const;
    Task<> FetchFollowsAsync();
    void HandleOnClickMute(const Mid& mid);
    // By value, since the task waits and must keep its own mid.
    Task<> HandleOnClickFollowAsync(Mid mid);

    const MultiPlayManager* _room = nullptr;
    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    PlayMapLeaderboardStorage* _playMapLeaderboardStorage = nullptr;
    PlayMapPlayerInfoStorage* _playerInfoStorage = nullptr;
    Later<IFollowService> _followService;
    Later<MultiPlayFollowUserCache> _followUserCache;
    Framework::ILoadingFlag* _loadingFlag = nullptr;
    // Follow clicks are run through this one flow.
    OneFlow _following;
    // Holds the subscriptions whose handlers use this object.
    Subscriptions _news;
};

}
