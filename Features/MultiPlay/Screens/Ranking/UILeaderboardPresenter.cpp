/*
 * Shows the ranking of single players, or team buttons with the players of the selected team below
 * them. An update of the leaderboard first brings the team buttons and the selection in line, then
 * places the list under them, and last fills the rows. Selecting a team fills the rows again from
 * the top. A separate cell at the bottom repeats the player's own row, and is checked in every
 * late update so that it appears only while the real row is out of sight.
 */
#include "Features/MultiPlay/Screens/Ranking/UILeaderboardPresenter.h"

#include <algorithm>

#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/Templates.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Screens/Ranking/TeamLooks.h"
#include "Features/MultiPlay/Screens/Ranking/UILeaderboardTeamButtonPresenter.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UILeaderboardPresenter> registeredUILeaderboardPresenter;
}

void UILeaderboardPresenter::OnStart() {
    // This cell is not made by the list, so it gets its services and its callbacks here, before
    // the first update loads it.
    Inject(_bottomMyCellPresenter->Owner(), *_diContainer);
    Prepare(*_bottomMyCellPresenter);
    _updates = _leaderboardService->OnLeaderboardUpdate.Subscribe(
        [this](LeaderboardType type) { HandleOnLeaderboardUpdate(type); });
    // The subscription only tells of later updates, so the present state is shown by hand.
    HandleOnLeaderboardUpdate(_leaderboardService->LeaderboardType());
}

void UILeaderboardPresenter::HandleOnLeaderboardUpdate(LeaderboardType type) {
    // A hidden leaderboard leaves the last contents as they are.
    if (type == LeaderboardType::Hidden) return;
    const bool hasTeams = type == LeaderboardType::Team;
    _teams->Owner().SetActive(hasTeams);
    if (hasTeams) {
        // This must come before PlaceList, as the number of buttons decides the height of the part
        // for teams.
        RefreshTeams(_leaderboardService->GetTeamEntries());
    } else if (std::exchange(_selectedTeam, std::nullopt)) {
        ClearSelection();
    }
    PlaceList();
    RefreshPlayers();
}

// Below the teams, however many there are.
void UILeaderboardPresenter::PlaceList() const {
    const bool hasTeams = _teams->Owner().IsActiveSelf();
    // The layout would otherwise still have its old height when it is read below.
    if (hasTeams) LayoutRebuilder::ForceRebuildLayoutImmediate(*_teams);
    RectTransform& list = _listView->Owner().GetRectTransform();
    // A part for teams that is 120 high moves the top of the list to -120. Without teams it goes
    // back to 0.
    list.SetOffsetMax({list.OffsetMax().x, hasTeams ? -_teams->Size().y : 0});
}

// The player's own team first.
void UILeaderboardPresenter::RefreshTeams(std::vector<LeaderboardTeamEntry> entries) {
    using Membership = UILeaderboardTeamButtonPresenter::Membership;
    const auto ownTeam = OwnTeam();
    // With the own team 3, the order 1, 2, 3 becomes 3, 1, 2. The others keep their order, and
    // without an own team nothing moves.
    std::ranges::stable_partition(entries, [&](const auto& entry) { return entry.Team == ownTeam; });
    ResizeButtons(entries.size());
    for (std::size_t i = 0; i < entries.size(); ++i) {
        const bool isOwn = entries[i].Team == ownTeam;
        _leaderboardTeamButtonPresenters[i]->LoadContents(entries[i], isOwn ? Membership::Own : Membership::Other);
    }
    const bool isThere =
        _selectedTeam && std::ranges::find(entries, *_selectedTeam, &LeaderboardTeamEntry::Team) != entries.end();
    // The selection is kept as long as its team is still listed. Otherwise the first takes over,
    // which is the player's own if it is there.
    if (!isThere && !entries.empty()) SelectTeam(entries.front().Team);
    // SelectTeam returns early for an unchanged team, and buttons may be new or show another team
    // now, so all are marked again.
    for (const auto& button : _leaderboardTeamButtonPresenters) button->SetSelected(button->Team() == _selectedTeam);
}

// Keeps the buttons that are there and only adds or removes at the end. The caller must load all
// of them afterwards, as new ones are bare copies.
void UILeaderboardPresenter::ResizeButtons(std::size_t count) {
    const SceneObject& original = _leaderboardTeamButtonPresenter->Owner();
    auto& buttons = _leaderboardTeamButtonPresenters;
    while (buttons.size() < count) {
        SceneObject& button = Templates::Instantiate(original, original.GetTransform().Parent(), *_diContainer);
        // The copy is hidden like its original.
        button.SetActive(true);
        buttons.emplace_back(button.GetComponent<UILeaderboardTeamButtonPresenter>());
        buttons.back()->OnClick = [this](Team team) { SelectTeam(team); };
    }
    // The object is destroyed before its handle leaves the list, since the handle is what leads to
    // it.
    for (; buttons.size() > count; buttons.pop_back()) Destroy(&buttons.back()->Owner());
}

void UILeaderboardPresenter::SelectTeam(Team team) {
    // A second click on the same team neither clears the selected player nor scrolls the list
    // back.
    if (_selectedTeam == team) return;
    ClearSelection();
    _selectedTeam = team;
    for (const auto& button : _leaderboardTeamButtonPresenters) button->SetSelected(button->Team() == team);
    _teamTitleText->Text =
        TextRepoUtils::Format(*_textRepo, LeaderboardTextKeys::TeamPlayers, TeamName(*_textRepo, team));
    RefreshPlayers(ListPosition::Reset);
}

void UILeaderboardPresenter::RefreshPlayers(ListPosition position) {
    // The rows come first, since everything below reads them through Rows() and IndexOf.
    ShowRows(ListPlayers(), position);
    _emptyPlayerRootGO->SetActive(Rows().empty());
    // If the player is not in these rows, the cell keeps its old contents, but ShowOwnRowBelow
    // hides it.
    if (const auto own = IndexOf(_room->OwnMid())) {
        _bottomMyCellPresenter->LoadContents(*own, Rows()[static_cast<std::size_t>(*own)],
                                             SelectionOf(_room->OwnMid()));
    }
    ShowOwnRowBelow();
}

std::vector<LeaderboardRow> UILeaderboardPresenter::ListPlayers() const {
    std::vector<LeaderboardRow> rows;
    if (_leaderboardService->LeaderboardType() == LeaderboardType::Individual) {
        for (const auto& entry : _leaderboardService->GetIndividualEntries()) rows.push_back({entry.Mid, entry});
        return rows;
    }
    // Other types have no rows, and neither has a team ranking before a team is selected.
    if (_leaderboardService->LeaderboardType() != LeaderboardType::Team || !_selectedTeam) return rows;
    for (const LeaderboardTeamEntry& entry : _leaderboardService->GetTeamEntries()) {
        if (entry.Team == *_selectedTeam) return ListTeam(entry);
    }
    return rows;
}

std::vector<LeaderboardRow> UILeaderboardPresenter::ListTeam(const LeaderboardTeamEntry& entry) const {
    std::vector<LeaderboardRow> rows;
    for (const auto& player : entry.TeamIndividualEntries) rows.push_back({player.Mid, player, entry.Team});
    if (!rows.empty()) return rows;
    // Teams without scores of single players still list their members, taken from the room. Those
    // rows have no score, so the cells hide score and rank.
    for (const auto& player : _room->PlayerPipos()) {
        if (player->Team() == entry.Team) rows.push_back({player->GetMid(), {}, entry.Team});
    }
    return rows;
}

std::optional<Team> UILeaderboardPresenter::OwnTeam() const {
    const auto* own = _room->FindMultiPlayPipoController(_room->OwnMid());
    // None while the player has no Pipo in the room, so that no team counts as his.
    return own ? std::optional(own->Team()) : std::nullopt;
}

void UILeaderboardPresenter::ShowOwnRowBelow() const {
    const auto own = IndexOf(_room->OwnMid());
    _bottomMyCellPresenter->Owner().SetActive(own && IsOutOfSight(*own));
}

bool UILeaderboardPresenter::IsOutOfSight(int index) const {
    // A row may stick out this far at either end and still count as seen.
    constexpr float tolerance = 30;
    const ListViewItem* row = _listView->FindShownItem(index);
    // The list has no item for a row that is scrolled far enough away.
    if (!row) return true;
    // The view begins at 0 and goes down.
    const RectTransform& view = _listView->Viewport();
    const float top = view.InverseTransformPoint(row->Rectangle().WorldCorners()[1]).y;
    // In a view 600 high, a row 80 high with its top at -540 ends at -620 and counts as seen, as
    // the limit is -630. At -560 it ends at -640 and is out of sight. At the upper end, a top
    // above 30 is out.
    return top > tolerance || top - row->Rectangle().Size().y < -view.Size().y - tolerance;
}

void UILeaderboardPresenter::Describe(ComponentRecord<UILeaderboardPresenter>& record) {
    using Self = UILeaderboardPresenter;
    // _listView and _diContainer are not declared in this class but come from the base.
    record.Extends<UILeaderboardRows>();
    record.Fields<&Self::_teams, &Self::_teamTitleText, &Self::_leaderboardTeamButtonPresenter,
                  &Self::_bottomMyCellPresenter, &Self::_emptyPlayerRootGO>();
    record.Injects<&Self::_room, &Self::_leaderboardService, &Self::_textRepo>();
}

}
