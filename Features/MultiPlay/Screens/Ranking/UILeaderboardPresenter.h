#pragma once

#include "Features/MultiPlay/Screens/Ranking/UILeaderboardRows.h"

namespace Nimb::Game {

class UILeaderboardTeamButtonPresenter;

// The players by their scores, or those of one team below the teams by theirs. The player's own row stays in sight.
class UILeaderboardPresenter : public UILeaderboardRows {
public:
    void SelectTeam(Team team);

    void OnStart() override;
    void OnLateUpdate() override { ShowOwnRowBelow(); }
    static void Describe(ComponentRecord<UILeaderboardPresenter>& record);

private:
    void HandleOnLeaderboardUpdate(LeaderboardType type);
    void RefreshTeams(std::vector<LeaderboardTeamEntry> entries);
    void PlaceList() const;
    void ResizeButtons(std::size_t count);
    void RefreshPlayers(ListPosition position = ListPosition::Kept);
    std::vector<LeaderboardRow> ListPlayers() const;
    std::vector<LeaderboardRow> ListTeam(const LeaderboardTeamEntry& entry) const;
    std::optional<Team> OwnTeam() const;
    void ShowOwnRowBelow() const;
    bool IsOutOfSight(int index) const;

    // The part for teams, above the rows.
    Handle<RectTransform> _teams;
    Handle<UIText> _teamTitleText;
    // Hidden. Buttons are copies of it.
    Handle<UILeaderboardTeamButtonPresenter> _leaderboardTeamButtonPresenter;
    Handle<UILeaderboardPlayerListCellPresenter> _bottomMyCellPresenter;
    Handle<SceneObject> _emptyPlayerRootGO;
    const MultiPlayManager* _room = nullptr;
    MultiPlayLeaderboardService* _leaderboardService = nullptr;
    const TextRepo* _textRepo = nullptr;
    std::optional<Team> _selectedTeam;
    std::vector<Handle<UILeaderboardTeamButtonPresenter>> _leaderboardTeamButtonPresenters;
    Subscription _updates;
};

}
