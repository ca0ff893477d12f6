/*
 * Fills one row with a player's name, portrait, team colour and selection, and then with buttons
 * or a score, depending on which parts the row was built with. Rows can be loaded again for
 * another player, so each part is set or hidden on every load. The mid of the last load is kept in
 * _mid and handed to the click callbacks.
 */
#include "Features/MultiPlay/Screens/Ranking/UILeaderboardPlayerListCellPresenter.h"

#include "Data/Texts/RichTextHelper.h"
#include "Features/MultiPlay/Room/Display/MultiPlayFollowUserCache.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Screens/Ranking/RankLook.h"
#include "Features/MultiPlay/Screens/Ranking/TeamLooks.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Hud/Profiles/MypoPortrait.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UILeaderboardPlayerListCellPresenter> registeredUILeaderboardPlayerListCellPresenter;

// Rows take turns, but for that of the player himself.
enum class RowLook { Own, Even, Odd };
}

void UILeaderboardPlayerListCellPresenter::LoadContents(int index, const LeaderboardRow& row, Selection selection) {
    _mid = row.Mid;
    // The player's own row ignores its index. For others, index 0 is Even, 1 is Odd and 2 is Even
    // again.
    const RowLook look = row.Mid == *_myMid ? RowLook::Own : index % 2 == 0 ? RowLook::Even : RowLook::Odd;
    _isMeSimpleFSMController->SetStateWithoutTransition(static_cast<int>(look));
    _selected->SetActive(selection == Selection::Selected);
    ShowPlayer(row.Mid);
    _teamColorPresenter->Owner().SetActive(row.Team.has_value());
    if (row.Team) _teamColorPresenter->LoadContents(*row.Team);
    // The mute button stands for both buttons and the score text for all the rank parts: a row
    // that has the one must have the others, as they are used without a check of their own.
    if (_muteButtonFSMController) ShowButtons(row.Mid);
    if (_scoreText) ShowScore(row.Score);
}

// A player without stored info gets an empty name, and one without a costume a cleared portrait,
// so nothing of the row's former player remains.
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
    // Until the cache has an answer for this player, the button shows him as not followed.
    _followButtonFSMController->SetStateWithoutTransition(_followUserCache->IsCached(mid) &&
                                                          _followUserCache->IsFollowing(mid));
}

void UILeaderboardPlayerListCellPresenter::ShowScore(const std::optional<ScoreEntry>& score) const {
    _scoreText->Owner().SetActive(score.has_value());
    _rankRootGO->SetActive(score && score->ShowRank);
    // Both parts are hidden by now, so their old texts can stay.
    if (!score) return;
    _scoreText->Text = std::to_string(score->Score);
    // Ranks begin at 0: rank 0 reads "1" and looks like First, rank 5 reads "6" and looks like
    // Other.
    _rankText->Text = std::to_string(score->Rank + 1);
    _rankSimpleFSMController->SetStateWithoutTransition(static_cast<int>(LookOfRank(score->Rank)));
}

void UILeaderboardPlayerListCellPresenter::Describe(ComponentRecord<UILeaderboardPlayerListCellPresenter>& record) {
    using Self = UILeaderboardPlayerListCellPresenter;
    record.Fields<&Self::_isMeSimpleFSMController, &Self::_selected, &Self::_nameText, &Self::_profileImagePresenter,
                  &Self::_muteButtonFSMController, &Self::_followButtonFSMController, &Self::_rankSimpleFSMController,
                  &Self::_rankRootGO, &Self::_rankText, &Self::_scoreText, &Self::_teamColorPresenter>();
    record.Injects<&Self::_myMid, &Self::_playerInfoStorage, &Self::_followUserCache>();
    // The click handlers have no caller in the class itself and are named here for the record.
    record.Operations<&Self::HandleOnClickPlayer, &Self::HandleOnClickMute, &Self::HandleOnClickFollow>();
}

}
