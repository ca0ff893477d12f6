#pragma once

#include <optional>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

class UILeaderboardPlayerListPresenter;
class UILeaderboardPresenter;
class UILeaderboardProfilePresenter;
struct LeaderboardSettings;

// Who plays, and who leads. The rules can open it for the ranking alone, and close it.
class UILeaderboardPanelPresenter : public Component {
public:
    void ShowLeaderboardOnly();

    void OnStart() override;
    static void Describe(ComponentRecord<UILeaderboardPanelPresenter>& record);

private:
    enum class Tab { Players, Ranking };

    void FollowRoom();
    void HandleSettings(const LeaderboardSettings& settings) const;
    void ShowTab(int tab) const;
    void HandleOnClickPlayer(const std::optional<Mid>& mid) const;
    bool HasRanking() const;

    Handle<Framework::UIElementTabButtonGroup> _tabs;
    // In their place where there is nothing to choose.
    Handle<SceneObject> _rankingTitle;
    Handle<UILeaderboardPlayerListPresenter> _playerListPresenter;
    Handle<UILeaderboardPresenter> _leaderboardPresenter;
    Handle<UILeaderboardProfilePresenter> _profilePresenter;
    // The player's own Pipo, who cheers or weeps beside the ranking.
    Handle<SceneObject> _mypoRootGO;
    PlayMapLeaderboardStorage* _playMapLeaderboardStorage = nullptr;
    MultiPlayManager* _room = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    bool _isRankingAlone = false;
    Subscriptions _news;
};

}
