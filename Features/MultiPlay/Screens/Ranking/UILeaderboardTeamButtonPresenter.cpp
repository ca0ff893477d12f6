/*
 * Fills a team's button with colour, name, score and marks, and remembers the team so that a tap
 * can hand it to OnClick. The mark of the chosen team is left alone by LoadContents; whoever owns
 * the buttons sets it through SetSelected.
 */
#include "Features/MultiPlay/Screens/Ranking/UILeaderboardTeamButtonPresenter.h"

#include "Features/MultiPlay/Screens/Ranking/TeamLooks.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UILeaderboardTeamButtonPresenter> registeredUILeaderboardTeamButtonPresenter;
}

// OnClick has to be set before the first tap, since an empty std::function throws when called.
void UILeaderboardTeamButtonPresenter::LoadContents(const LeaderboardTeamEntry& entry, Membership membership) {
    _team = entry.Team;
    _teamColorPresenter->LoadContents(entry.Team);
    _nameText->Text = TeamName(*_textRepo, entry.Team);
    _scoreText->Text = std::to_string(entry.Score);
    _markYouGO->SetActive(membership == Membership::Own);
    // Ranks count from zero, so the mark goes to rank 0, and to nobody while the entry hides its
    // rank.
    _winning->SetActive(entry.Rank == 0 && entry.ShowRank);
}

void UILeaderboardTeamButtonPresenter::Describe(ComponentRecord<UILeaderboardTeamButtonPresenter>& record) {
    using Self = UILeaderboardTeamButtonPresenter;
    record.Fields<&Self::_teamColorPresenter, &Self::_nameText, &Self::_scoreText, &Self::_markYouGO, &Self::_winning,
                  &Self::_selected>();
    record.Injects<&Self::_textRepo>();
    record.Operations<&Self::HandleOnClick>();
}

}
