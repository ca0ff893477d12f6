#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

class PlayMapSettings;
class UIMultiPlayLeaderboardOverlayCellPresenter;
enum class LeaderboardType : std::uint8_t;

// The upper right corner: the leaders, or the round map in their place. The player's own line stays in both.
class UIMultiPlayMinimapLeaderboardPresenter : public Component {
public:
    enum class Page { Leaderboard, Minimap };

    void LoadContents(Page page);
    void HandleOnClickSwitch();
    void HandleOnClickShowDetail();

    void OnStart() override;
    static void Describe(ComponentRecord<UIMultiPlayMinimapLeaderboardPresenter>& record);

private:
    void ShowPlayers() const;
    template <class Entry>
    void ShowLeaders(const std::vector<Entry>& entries, const Entry* own) const;
    void ShowTeams() const;
    // The first ones, as far as there are lines. None beside the map.
    template <class Entry>
    void FillLines(const std::vector<Entry>& entries) const;

    // Its states are the pages.
    Handle<SimpleFSMController> _simpleFSMController;
    Handle<SceneObject> _minimapTabButtonGO;
    Handle<UIMultiPlayLeaderboardOverlayCellPresenter> _myCellPresenter;
    std::vector<Handle<UIMultiPlayLeaderboardOverlayCellPresenter>> _cellPresenters;
    Optional<const PlayMapSettings> _settings;
    MultiPlayLeaderboardService* _leaderboardService = nullptr;
    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    const MultiPlayManager* _room = nullptr;
    ILeaderboardPanelOpener* _leaderboardPanelOpener = nullptr;
    Page _currentPage = Page::Leaderboard;
    Subscriptions _news;
};

}
