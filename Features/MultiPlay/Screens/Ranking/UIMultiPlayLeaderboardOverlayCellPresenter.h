#pragma once

#include <optional>

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Room/Leaderboard/MultiPlayLeaderboardService.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

class UILeaderboardTeamColorPresenter;

// A line of the leaders over the game.
class UIMultiPlayLeaderboardOverlayCellPresenter : public Component {
public:
    // Whole numbers, or few digits once they get long.
    static std::string ToText(int score);

    void LoadContents(const LeaderboardIndividualEntry& entry) const;
    void LoadContents(const LeaderboardTeamEntry& entry) const;
    // Without place and score.
    void LoadContents(const Mid& mid) const;
    static void Describe(ComponentRecord<UIMultiPlayLeaderboardOverlayCellPresenter>& record);

private:
    void LoadContents_Common(const std::string& name, const ScoreEntry* score) const;
    std::string NameOf(const Mid& mid) const;

    // Its states: the first three places, and all others.
    Handle<SimpleFSMController> _rankSimpleFSMController;
    Handle<UIText> _rank, _name, _score;
    Handle<SceneObject> _rankRoot;
    Handle<UILeaderboardTeamColorPresenter> _teamColorPresenter;
    const PlayMapPlayerInfoStorage* _playerInfoStorage = nullptr;
    const TextRepo* _textRepo = nullptr;
};

}
