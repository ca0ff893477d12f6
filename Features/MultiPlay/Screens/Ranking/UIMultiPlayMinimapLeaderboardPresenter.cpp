/*
 * Switches a corner of the screen between the leaders and the map, and reloads it when a player
 * comes or goes or the leaderboard changes. LoadContents is the one way in: it stores the page,
 * sets the look and picks the entries by the leaderboard's type. Players, individual entries and
 * team entries then all pass through ShowLeaders, which fills the player's own line, and
 * FillLines, which fills the others. Both the page and the entries are read afresh on each load,
 * so there is nothing else to keep in step.
 */
#include "Features/MultiPlay/Screens/Ranking/UIMultiPlayMinimapLeaderboardPresenter.h"

#include <algorithm>

#include "Features/MultiPlay/Model/Settings/PlayMapSettings.h"
#include "Features/MultiPlay/Room/Leaderboard/ILeaderboardPanelOpener.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/State/SyncedRecords.h"
#include "Features/MultiPlay/Screens/Ranking/UIMultiPlayLeaderboardOverlayCellPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMultiPlayMinimapLeaderboardPresenter> registeredUIMultiPlayMinimapLeaderboardPresenter;
}

void UIMultiPlayMinimapLeaderboardPresenter::OnStart() {
    // Takes the argument of whichever event it is subscribed to and ignores it. The page is read
    // when the event comes, so a reload stays on the page that is open by then.
    const auto reload = [this](const auto&) { LoadContents(_currentPage); };
    _news += _multiPlayEventBus->OnSpawnedPlayer.Subscribe(reload);
    _news += _multiPlayEventBus->OnUnSpawnedPlayer.Subscribe(reload);
    _news += _leaderboardService->OnLeaderboardUpdate.Subscribe(reload);
    // Without settings the map counts as available. Just the button depends on this; LoadContents
    // itself does not check it.
    const bool hasMap =
        !_settings || _settings->Get<ActiveType>(GeneralSettingType::EnableMinimap) == ActiveType::Active;
    _minimapTabButtonGO->SetActive(hasMap);
    LoadContents(Page::Leaderboard);
}

void UIMultiPlayMinimapLeaderboardPresenter::LoadContents(Page page) {
    // Stored first, because ShowPlayers and FillLines read the page from the field.
    _currentPage = page;
    // The comparison becomes the number of the state: 0 for the leaderboard, 1 for the map.
    _simpleFSMController->SetStateWithoutTransition(page == Page::Minimap);
    switch (_leaderboardService->LeaderboardType()) {
        case LeaderboardType::Hidden: return ShowPlayers();
        case LeaderboardType::Individual: {
            const auto entries = _leaderboardService->GetIndividualEntries();
            const auto own = std::ranges::find(entries, _room->OwnMid(), &LeaderboardIndividualEntry::Mid);
            // The pointer leads into the local entries, so it may be used during this call but
            // must not be kept.
            return ShowLeaders(entries, own == entries.end() ? nullptr : &*own);
        }
        case LeaderboardType::Team: return ShowTeams();
    }
}

// With the scores hidden, the lines carry names alone. The player is left out of the others and
// put on his own line, which here is shown on the leaderboard page and not beside the map.
void UIMultiPlayMinimapLeaderboardPresenter::ShowPlayers() const {
    std::vector<Mid> others;
    for (const auto& player : _room->PlayerPipos()) {
        if (player->GetMid() != _room->OwnMid()) others.push_back(player->GetMid());
    }
    ShowLeaders(others, _currentPage == Page::Leaderboard ? &_room->OwnMid() : nullptr);
}

void UIMultiPlayMinimapLeaderboardPresenter::ShowTeams() const {
    const auto entries = _leaderboardService->GetTeamEntries();
    const auto* player = _room->FindMultiPlayPipoController(_room->OwnMid());
    // While the room has no controller for the player, no entry matches and his own line is
    // switched off.
    const auto own = std::ranges::find_if(
        entries, [&](const LeaderboardTeamEntry& entry) { return player && entry.Team == player->Team(); });
    ShowLeaders(entries, own == entries.end() ? nullptr : &*own);
}

// The own entry is not taken out of the entries, so with scores the player can appear both on his
// own line and among the leaders.
template <class Entry>
void UIMultiPlayMinimapLeaderboardPresenter::ShowLeaders(const std::vector<Entry>& entries, const Entry* own) const {
    _myCellPresenter->Owner().SetActive(own != nullptr);
    if (own) _myCellPresenter->LoadContents(*own);
    FillLines(entries);
}

template <class Entry>
void UIMultiPlayMinimapLeaderboardPresenter::FillLines(const std::vector<Entry>& entries) const {
    const std::size_t count = _currentPage == Page::Minimap ? 0 : entries.size();
    for (std::size_t i = 0; i < _cellPresenters.size(); ++i) {
        _cellPresenters[i]->Owner().SetActive(i < count);
        if (i < count) _cellPresenters[i]->LoadContents(entries[i]);
    }
}

void UIMultiPlayMinimapLeaderboardPresenter::HandleOnClickSwitch() {
    LoadContents(_currentPage == Page::Minimap ? Page::Leaderboard : Page::Minimap);
}

// The panel opens on its own; nothing here waits for it, and the page stays as it is.
void UIMultiPlayMinimapLeaderboardPresenter::HandleOnClickShowDetail() {
    _leaderboardPanelOpener->OpenAsync(LeaderboardView::Everything);
}

void UIMultiPlayMinimapLeaderboardPresenter::Describe(ComponentRecord<UIMultiPlayMinimapLeaderboardPresenter>& record) {
    using Self = UIMultiPlayMinimapLeaderboardPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_minimapTabButtonGO, &Self::_myCellPresenter,
                  &Self::_cellPresenters>();
    record.Injects<&Self::_settings, &Self::_leaderboardService, &Self::_multiPlayEventBus, &Self::_room,
                   &Self::_leaderboardPanelOpener>();
    record.Operations<&Self::HandleOnClickSwitch, &Self::HandleOnClickShowDetail>();
}

}
