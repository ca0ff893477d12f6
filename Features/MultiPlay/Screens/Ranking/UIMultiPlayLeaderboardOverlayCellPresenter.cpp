/*
 * Shows one line of the leaders with name, score, place and, for teams, a colour. The three
 * LoadContents overloads each set the colour mark and find the name, then meet in
 * LoadContents_Common, which takes the score part as a pointer. A null pointer there stands for a
 * line that has a name but no place or score.
 */
#include "Features/MultiPlay/Screens/Ranking/UIMultiPlayLeaderboardOverlayCellPresenter.h"

#include "Base/Numbers/NumberText.h"
#include "Data/Texts/RichTextHelper.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Screens/Ranking/RankLook.h"
#include "Features/MultiPlay/Screens/Ranking/TeamLooks.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMultiPlayLeaderboardOverlayCellPresenter> registeredUIMultiPlayLeaderboardOverlayCell;
}

// Up to six digits are written out: 999999 stays as it is, while 1000000 goes to
// ToStringWithSIUnit. For -1500000 the size 1500000 is shortened and the minus put in front.
std::string UIMultiPlayLeaderboardOverlayCellPresenter::ToText(int score) {
    constexpr std::int64_t longest = 999'999;
    // Widened before std::abs, because the size of the lowest int does not fit into an int.
    const std::int64_t size = std::abs(static_cast<std::int64_t>(score));
    if (size <= longest) return std::to_string(score);
    return (score < 0 ? "-" : "") + ToStringWithSIUnit(size);
}

void UIMultiPlayLeaderboardOverlayCellPresenter::LoadContents(const LeaderboardIndividualEntry& entry) const {
    // Switched in every overload, since the same cell may have shown a team before.
    _teamColorPresenter->Owner().SetActive(false);
    LoadContents_Common(NameOf(entry.Mid), &entry);
}

void UIMultiPlayLeaderboardOverlayCellPresenter::LoadContents(const LeaderboardTeamEntry& entry) const {
    _teamColorPresenter->Owner().SetActive(true);
    _teamColorPresenter->LoadContents(entry.Team);
    LoadContents_Common(TeamName(*_textRepo, entry.Team), &entry);
}

void UIMultiPlayLeaderboardOverlayCellPresenter::LoadContents(const Mid& mid) const {
    _teamColorPresenter->Owner().SetActive(false);
    LoadContents_Common(NameOf(mid), nullptr);
}

void UIMultiPlayLeaderboardOverlayCellPresenter::LoadContents_Common(const std::string& name,
                                                                     const ScoreEntry* score) const {
    _name->Text = name;
    _score->Text = score ? ToText(score->Score) : "";
    _rankRoot->SetActive(score && score->ShowRank);
    // The old text of the place may stay, as _rankRoot has just been switched off.
    if (!score) return;
    // Ranks count from zero: rank 0 is shown as 1.
    _rank->Text = std::to_string(score->Rank + 1);
    // The controller is optional; a cell without one still shows the number.
    if (_rankSimpleFSMController) {
        _rankSimpleFSMController->SetStateWithoutTransition(static_cast<int>(LookOfRank(score->Rank)));
    }
}

// A player whose info is not in the storage gets an empty name, and the line is still shown.
std::string UIMultiPlayLeaderboardOverlayCellPresenter::NameOf(const Mid& mid) const {
    const PlayerInfo* player = _playerInfoStorage->TryGetPlayerInfo(mid);
    return player ? RichTextHelper::AsWritten(player->Name) : "";
}

void UIMultiPlayLeaderboardOverlayCellPresenter::Describe(
    ComponentRecord<UIMultiPlayLeaderboardOverlayCellPresenter>& record) {
    using Self = UIMultiPlayLeaderboardOverlayCellPresenter;
    record.Fields<&Self::_rankSimpleFSMController, &Self::_rank, &Self::_name, &Self::_score, &Self::_rankRoot,
                  &Self::_teamColorPresenter>();
    record.Injects<&Self::_playerInfoStorage, &Self::_textRepo>();
}

}
