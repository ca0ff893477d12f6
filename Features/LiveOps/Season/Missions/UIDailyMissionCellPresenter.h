#pragma once

#include <functional>

#include "Engine/Core/Vector.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Season/Missions/DailyMissionCellItem.h"

namespace Nimb::Game {

// A mission of the day. Its button leads to where it is done, and claims the reward afterwards.
class UIDailyMissionCellPresenter : public Component {
public:
    using OnClickRewardButton = std::function<void(DailyMissionKey key, Vector2 hudPosition)>;
    using OnClickGoToButton = std::function<void(PlayEventType playEventType)>;

    void Init(OnClickRewardButton onClickRewardButton, OnClickGoToButton onClickGoToButton);
    void LoadContents(const DailyMissionCellItem& item);
    // The reward is on its way: the button is gone until the row is loaded anew.
    void ShowAsClaimed();
    void HandleOnClickButton();
    static void Describe(ComponentRecord<UIDailyMissionCellPresenter>& record);

private:
    // A picture for what some kinds of missions count.
    struct Sign {
        Base::PlayEventType Kind{};
        Handle<Sprite> Icon;

        static void Describe(Record<Sign>& record);
    };

    void ShowSign() const;

    // Its states are those of the mission.
    Handle<Framework::SimpleFSMController> _stateFSMController;
    Handle<UIText> _descText, _progressText;
    Handle<SlicedFilledImage> _gauge;
    Handle<Framework::UIContentsLoaderItemInfo> _rewardItem;
    Handle<Transform> _effectStart;
    Handle<UIImage> _sign;
    std::vector<Sign> _signs;

    DailyMissionCellItem _item;
    bool _didReceiveReward = false;
    OnClickRewardButton _onClickRewardButton;
    OnClickGoToButton _onClickGoToButton;
};

}
