#pragma once

#include <functional>
#include <optional>

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Room/Leaderboard/MultiPlayLeaderboardService.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

class MypoPortrait;
class UILeaderboardTeamColorPresenter;

struct LeaderboardRow {
    Base::Mid Mid;
    // None where players are only listed, and in teams that have one score together.
    std::optional<ScoreEntry> Score = {};
    // Whose colour the row has.
    std::optional<Base::Team> Team = {};
};

enum class Selection { None, Selected };

// A row of players. Lists of players have buttons in it, rankings a place and a score.
class UILeaderboardPlayerListCellPresenter : public Component {
public:
    std::function<void(const Mid&)> OnClickPlayer, OnClickMute, OnClickFollow;

    void LoadContents(int index, const LeaderboardRow& row, Selection selection);
    static void Describe(ComponentRecord<UILeaderboardPlayerListCellPresenter>& record);

private:
    void ShowPlayer(const Mid& mid) const;
    void ShowButtons(const Mid& mid) const;
    void ShowScore(const std::optional<ScoreEntry>& score) const;
    void HandleOnClickPlayer() { Call(OnClickPlayer); }
    void HandleOnClickMute() { Call(OnClickMute); }
    void HandleOnClickFollow() { Call(OnClickFollow); }
    void Call(const std::function<void(const Mid&)>& callback) const {
        if (callback) callback(_mid);
    }

    // Its states: the player himself, and two for all others by turns.
    Handle<SimpleFSMController> _isMeSimpleFSMController;
    Handle<SceneObject> _selected;
    Handle<UIText> _nameText;
    Handle<MypoPortrait> _profileImagePresenter;
    // Their second state is muted or followed.
    Handle<SimpleFSMController> _muteButtonFSMController, _followButtonFSMController;
    // Its states: the first three places, and all others.
    Handle<SimpleFSMController> _rankSimpleFSMController;
    Handle<SceneObject> _rankRootGO;
    Handle<UIText> _rankText, _scoreText;
    Handle<UILeaderboardTeamColorPresenter> _teamColorPresenter;
    Named<Mid, "PlayerMid"> _myMid;
    const PlayMapPlayerInfoStorage* _playerInfoStorage = nullptr;
    Later<MultiPlayFollowUserCache> _followUserCache;
    Mid _mid;
};

}
