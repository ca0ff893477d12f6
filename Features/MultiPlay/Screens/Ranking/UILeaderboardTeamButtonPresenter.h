#pragma once

#include <functional>

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Room/Leaderboard/MultiPlayLeaderboardService.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

class UILeaderboardTeamColorPresenter;

// A team with its score. A tap shows its players.
class UILeaderboardTeamButtonPresenter : public Component {
public:
    enum class Membership { Other, Own };

    std::function<void(Team)> OnClick;

    void LoadContents(const LeaderboardTeamEntry& entry, Membership membership);
    void SetSelected(bool isSelected) const { _selected->SetActive(isSelected); }
    Base::Team Team() const { return _team; }
    static void Describe(ComponentRecord<UILeaderboardTeamButtonPresenter>& record);

private:
    void HandleOnClick() { OnClick(_team); }

    Handle<UILeaderboardTeamColorPresenter> _teamColorPresenter;
    Handle<UIText> _nameText, _scoreText;
    // Marks of the player's own team, of the leading ones, and of the chosen one.
    Handle<SceneObject> _markYouGO, _winning, _selected;
    const TextRepo* _textRepo = nullptr;
    Base::Team _team{};
};

}
