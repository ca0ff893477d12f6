/*
 * Lists the players in the room and keeps the list up to date as players come, go or change teams,
 * or as the leaderboard settings change. Each of these events rebuilds and sorts all rows at once,
 * and then asks for the follow states, which are drawn when they arrive. Clicks on mute and follow
 * change the stored state or call the follow service, and then refresh only the row concerned.
 */
#include "Features/MultiPlay/Screens/Ranking/UILeaderboardPlayerListPresenter.h"

#include <algorithm>

#include "Engine/Tasks/IfAlive.h"
#include "Features/MultiPlay/Room/Display/MultiPlayFollowUserCache.h"
#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardStorage.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Openers/Players.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UILeaderboardPlayerListPresenter> registeredUILeaderboardPlayerListPresenter;
}

void UILeaderboardPlayerListPresenter::OnStart() {
    const auto refresh = [this](const auto&) { Refresh(); };
    _news += _multiPlayEventBus->OnSpawnedPlayer.Subscribe(refresh);
    _news += _multiPlayEventBus->OnUnSpawnedPlayer.Subscribe(refresh);
    _news += _multiPlayEventBus->OnTeamChanged.Subscribe(refresh);
    _news += _playMapLeaderboardStorage->OnLeaderboardSettingsChange.Subscribe(refresh);
    // The events only tell of later changes, so the first list is built here.
    Refresh();
}

void UILeaderboardPlayerListPresenter::Refresh() {
    ShowRows(SortPlayers(), ListPosition::Kept);
    // Not awaited: the rows are already visible, with follow buttons that may still change. It
    // must come after ShowRows, since it reads the mids from Rows().
    FetchFollowsAsync();
}

std::vector<LeaderboardRow> UILeaderboardPlayerListPresenter::SortPlayers() const {
    const bool hasTeams = _playMapLeaderboardStorage->Settings().Type == LeaderboardType::Team;
    const auto* own = _room->FindMultiPlayPipoController(_room->OwnMid());
    // Without a Pipo of his own yet, the player is sorted as if he were in Team1.
    const Team ownTeam = own ? own->Team() : Team::Team1;
    std::vector<LeaderboardRow> rows;
    for (const auto& player : _room->PlayerPipos()) {
        rows.push_back({player->GetMid(), {}, hasTeams ? std::optional(player->Team()) : std::nullopt});
    }
    // The player himself has the key -1, his team 0, and any other team 1 plus its value, so a
    // team with value 2 gets 3. Without teams all others share 0. The sort is stable, so players
    // with equal keys stay in the room's order.
    std::ranges::stable_sort(rows, {}, [&](const LeaderboardRow& row) {
        const int team = row.Team && *row.Team != ownTeam ? 1 + static_cast<int>(*row.Team) : 0;
        return row.Mid == _room->OwnMid() ? -1 : team;
    });
    return rows;
}

Task<> UILeaderboardPlayerListPresenter::FetchFollowsAsync() {
    // Copied before the wait, as the rows may be replaced meanwhile.
    std::vector<Mid> others;
    for (const LeaderboardRow& row : Rows()) {
        if (row.Mid != _room->OwnMid()) others.push_back(row.Mid);
    }
    co_await IfAlive(*this, _followUserCache->FetchAsync(std::move(others)));
    _listView->RefreshAllShownItems();
}

void UILeaderboardPlayerListPresenter::Prepare(UILeaderboardPlayerListCellPresenter& cell) {
    // The base sets up the cell first; the callbacks for the buttons are added to that.
    UILeaderboardRows::Prepare(cell);
    cell.OnClickMute = [this](const Mid& mid) { HandleOnClickMute(mid); };
    cell.OnClickFollow = [this](const Mid& mid) {
        _following.Run([this, mid] { return HandleOnClickFollowAsync(mid); });
    };
}

void UILeaderboardPlayerListPresenter::HandleOnClickMute(const Mid& mid) {
    _playerInfoStorage->SetMute(mid, !(*_playerInfoStorage)[mid].IsMuted);
    RefreshRow(mid);
}

// The mid is taken by value because the task can outlast the reference given to the click
// callback. The name is copied before the first wait for the same reason. The loading flag is held
// until the task ends, on whichever path.
Task<> UILeaderboardPlayerListPresenter::HandleOnClickFollowAsync(Mid mid) {
    const Framework::LoadingFlagScope loading(*_loadingFlag);
    const std::string name = (*_playerInfoStorage)[mid].Name;
    // Rows appear before their follow states are fetched, so a click can come while the cache
    // knows nothing of this player.
    if (!_followUserCache->IsCached(mid)) co_await IfAlive(*this, _followUserCache->FetchAsync({mid}));
    // Without an answer, the server decides.
    if (_followUserCache->IsCached(mid) && _followUserCache->IsFollowing(mid)) {
        co_await IfAlive(*this, _followService->UnfollowAsync(mid, name));
    } else {
        co_await IfAlive(*this, _followService->FollowAsync(mid, name));
    }
    RefreshRow(mid);
}

void UILeaderboardPlayerListPresenter::Describe(ComponentRecord<UILeaderboardPlayerListPresenter>& record) {
    using Self = UILeaderboardPlayerListPresenter;
    // Members such as _listView are not declared in this class but come from the base.
    record.Extends<UILeaderboardRows>();
    record.Injects<&Self::_room, &Self::_multiPlayEventBus, &Self::_playMapLeaderboardStorage,
                   &Self::_playerInfoStorage, &Self::_followService, &Self::_followUserCache, &Self::_loadingFlag>();
}

}
