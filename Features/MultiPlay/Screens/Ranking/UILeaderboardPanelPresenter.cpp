/*
 * Switches the panel between the list of players and the ranking, and shows the profile of a
 * player who is clicked in either. Tabs, list clicks, changed settings and the room's closing
 * message all arrive through subscriptions kept in _news. Whether there is a ranking at all is
 * asked of the leaderboard storage each time, while _isRankingAlone remembers that the panel was
 * opened without tabs.
 */
#include "Features/MultiPlay/Screens/Ranking/UILeaderboardPanelPresenter.h"

#include "Base/Collections/Lists.h"
#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardStorage.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Screens/Profile/UILeaderboardProfilePresenter.h"
#include "Features/MultiPlay/Screens/Ranking/UILeaderboardPlayerListPresenter.h"
#include "Features/MultiPlay/Screens/Ranking/UILeaderboardPresenter.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/Screens/Panels/PanelExits.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UILeaderboardPanelPresenter> registeredUILeaderboardPanelPresenter;
}

// The flag outlasts this call: HandleSettings and HandleOnClickPlayer read it later to choose the
// tab and to decide whether the Pipo may return.
void UILeaderboardPanelPresenter::ShowLeaderboardOnly() {
    _isRankingAlone = true;
    _tabs->Owner().SetActive(false);
    _rankingTitle->SetActive(true);
    _mypoRootGO->SetActive(true);
}

void UILeaderboardPanelPresenter::OnStart() {
    // Both lists share one handler. An empty mid means that no player is selected any more.
    const auto showPlayer = [this](const std::optional<Mid>& mid) { HandleOnClickPlayer(mid); };
    _news += _playerListPresenter->OnClickPlayer.Subscribe(showPlayer);
    _news += _leaderboardPresenter->OnClickPlayer.Subscribe(showPlayer);
    _news += _tabs->OnSelectTab.Subscribe([this](int tab) { ShowTab(tab); });
    FollowRoom();
    const Tab first = HasRanking() ? Tab::Ranking : Tab::Players;
    (*_tabs)[static_cast<int>(Tab::Ranking)].Owner().SetActive(HasRanking());
    // Selecting without notice does not reach the subscription above, so ShowTab is called by hand
    // to match the lists to the tab.
    _tabs->SelectTabWithoutNotify(static_cast<int>(first));
    ShowTab(static_cast<int>(first));
}

void UILeaderboardPanelPresenter::FollowRoom() {
    _news += _playMapLeaderboardStorage->OnLeaderboardSettingsChange.Subscribe(
        [this](const LeaderboardSettings& settings) { HandleSettings(settings); });
    _news += _room->Subscribe<CloseLeaderboardMessage>([this](const CloseLeaderboardMessage& message, const Mid&) {
        // The message names its targets by the text of their mids. Players who are not among them
        // keep their panel open.
        if (Contains(message.Targets, _room->OwnMid().Text())) _panelExit->ExitAsync();
    });
}

bool UILeaderboardPanelPresenter::HasRanking() const {
    return _playMapLeaderboardStorage->Settings().Type != LeaderboardType::Hidden;
}

// The type is read from the storage through HasRanking and not from the argument, so the storage
// must hold the new settings before it raises the event. With tabs, a change leads back to the
// players; a ranking alone stays unless it has become hidden.
void UILeaderboardPanelPresenter::HandleSettings(const LeaderboardSettings&) const {
    (*_tabs)[static_cast<int>(Tab::Ranking)].Owner().SetActive(HasRanking());
    // Without tabs there would be no way back to another ranking.
    if (!_isRankingAlone || !HasRanking()) _tabs->SelectTab(static_cast<int>(Tab::Players));
}

void UILeaderboardPanelPresenter::ShowTab(int tab) const {
    _playerListPresenter->Owner().SetActive(tab == static_cast<int>(Tab::Players));
    _leaderboardPresenter->Owner().SetActive(tab == static_cast<int>(Tab::Ranking));
}

void UILeaderboardPanelPresenter::HandleOnClickPlayer(const std::optional<Mid>& mid) const {
    _profilePresenter->Owner().SetActive(mid.has_value());
    // The Pipo and a profile are never shown together. It comes back when the selection is
    // cleared, but only in a ranking alone.
    _mypoRootGO->SetActive(_isRankingAlone && !mid);
    if (mid) _profilePresenter->LoadContents(*mid);
}

void UILeaderboardPanelPresenter::Describe(ComponentRecord<UILeaderboardPanelPresenter>& record) {
    using Self = UILeaderboardPanelPresenter;
    record.Fields<&Self::_tabs, &Self::_rankingTitle, &Self::_playerListPresenter, &Self::_leaderboardPresenter,
                  &Self::_profilePresenter, &Self::_mypoRootGO>();
    record.Injects<&Self::_playMapLeaderboardStorage, &Self::_room, &Self::_panelExit>();
}

}
