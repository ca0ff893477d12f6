#include "Features/MultiPlay/Screens/Ranking/UILeaderboardPlayerListCellPresenter.h"

#include <algorithm>

#include "Data/Texts/RichTextHelper.h"
#include "Features/MultiPlay/Room/Display/MultiPlayFollowUserCache.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Screens/Ranking/TeamLooks.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Hud/Profiles/MypoPortrait.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UILeaderboardPlayerListCellPresenter> registeredUILeaderboardPlayerListCellPresenter;
}

void UILeaderboardPlayerListCellPresenter::LoadContents(int index, const LeaderboardRow& row, Selection selection) {
    _mid = row.Mid;
    _isMeSimpleFSMController->SetStateWithoutTransition(row.Mid == *_myMid ? 0 : 1 + index % 2);
    _selected->SetActive(selection == Selection::Selected);
    ShowPlayer(row.Mid);
    _teamColorPresenter->Owner().SetActive(row.Team.has_value());
    if (row.Team) _teamColorPresenter->LoadContents(*row.Team);
    if (_muteButtonFSMController) ShowButtons(row.Mid);
    if (_scoreText) ShowScore(row.Score);
}

void UILeaderboardPlayerListCellPresenter::ShowPlayer(const Mid& mid) const {
    const PlayerInfo* player = _playerInfoStorage->TryGetPlayerInfo(mid);
    _nameText->Text = player ? RichTextHelper::AsWritten(player->Name) : "";
    const bool hasLooks = player && player->PipoCostumeAppearance;
    hasLooks ? _profileImagePresenter->LoadContents(*player->PipoCostumeAppearance) : _profileImagePresenter->Clear();
}

// Nobody mutes or follows himself.
void UILeaderboardPlayerListCellPresenter::ShowButtons(const Mid& mid) const {
    const bool isOther = mid != *_myMid;
    _muteButtonFSMController->Owner().SetActive(isOther);
    _followButtonFSMController->Owner().SetActive(isOther);
    const PlayerInfo* player = _playerInfoStorage->TryGetPlayerInfo(mid);
    _muteButtonFSMController->SetStateWithoutTransition(player && player->IsMuted);
    _followButtonFSMController->SetStateWithoutTransition(_followUserCache->IsCached(mid) &&
                                                          _followUserCache->IsFollowing(mid));
}

void UILeaderboardPlayerListCellPresenter::ShowScore(const std::optional<ScoreEntry>& score) const {
    constexpr int otherPlaces = 3;
    _scoreText->Owner().SetActive(score.has_value());
    _rankRootGO->SetActive(score && score->ShowRank);
    if (!score) return;
    _scoreText->Text = std::to_string(score->Score);
    _rankText->Text = std::to_string(score->Rank + 1);
    _rankSimpleFSMController->SetStateWithoutTransition(std::min(score->Rank, otherPlaces));
}

void UILeaderboardPlayerListCellPresenter::Describe(ComponentRecord<UILeaderboardPlayerListCellPresenter>& record) {
    using Self = UILeaderboardPlayerListCellPresenter;
    record.Fields<&Self::_isMeSimpleFSMController, &Self::_selected, &Self::_nameText, &Self::_profileImagePresenter,
                  &Self::_muteButtonFSMController, &Self::_followButtonFSMController, &Self::_rankSimpleFSMController,
                  &Self::_rankRootGO, &Self::_rankText, &Self::_scoreText, &Self::_teamColorPresenter>();
    record.Injects<&Self::_myMid, &Self::_playerInfoStorage, &Self::_followUserCache>();
    record.Operations<&Self::HandleOnClickPlayer, &Self::HandleOnClickMute, &Self::HandleOnClickFollow>();
}

}
