/*
 * Pushes the leaderboard panel, waits for it, and turns it to the ranking alone if the caller
 * asked for that view.
 */
#include "Features/MultiPlay/Screens/Ranking/LeaderboardPanelOpener.h"

#include "Features/MultiPlay/Screens/Ranking/UILeaderboardPanelPresenter.h"
#include "Framework/Screens/Panels/PanelOpener.h"

namespace Nimb::Game {

Task<> LeaderboardPanelOpener::OpenAsync(LeaderboardView view) {
    auto* panel =
        co_await _panelOpener.PushAsync<UILeaderboardPanelPresenter>("UIMultiPlayLeaderboardPanel", _diContainer);
    // Without a panel there is nothing to adjust, so a null result simply ends the task.
    if (panel && view == LeaderboardView::RankingAlone) panel->ShowLeaderboardOnly();
}

}
