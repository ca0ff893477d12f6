#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Season/Missions/DailyMissionCellItem.h"

namespace Nimb::Game {

// Those who have no pass watch an advertisement.
enum class AdBadge { Hidden, Shown };
enum class GaugeTween { Skipped, Shown };

// The reward for all missions of a day: the same once free, and once for the pass or an advertisement.
class UIDailyMissionRewardGroupPresenter : public Component {
public:
    using OnClickReceiveReward = std::function<void(bool wantToReceiveFreeReward, bool wantToReceivePaidReward)>;

    void Init(OnClickReceiveReward onClickReceiveReward) { _onClickReceiveReward = std::move(onClickReceiveReward); }
    void LoadContents(const std::vector<DailyMissionCellItem>& items, AdBadge withAd, GaugeTween gaugeTween);
    // The last mission has just paid: the gauge fills, and then the buttons come.
    void LoadContentsWithTransition(const std::vector<DailyMissionCellItem>& items, AdBadge withAd);

    // Called by the animation.
    void HandleOnTransitionToActivateRewardButton();
    void HandleOnClickReceiveFreeRewardButton() { _onClickReceiveReward(true, false); }
    // What is free comes with it.
    void HandleOnClickReceiveSpecialRewardButton();
    static void Describe(ComponentRecord<UIDailyMissionRewardGroupPresenter>& record);

private:
    enum class State { Progress, Complete, ReceivedFree, ReceivedAll };

    void ShowRewards(AdBadge withAd) const;
    void LoadContentsAsProgress(int received, int total, GaugeTween gaugeTween);
    void LoadContentsAsComplete();
    void ShowState(State state);
    Task<> GoOnWithoutAnimationAsync();

    // Its states are those above.
    Handle<Framework::SimpleFSMController> _stateFSMController;
    Handle<Animator> _animator;
    std::string _completeParameter, _transitionTrigger;
    Handle<SlicedFilledImage> _gauge;
    Handle<UIText> _progressText;
    Handle<Framework::UIContentsLoaderItemInfo> _freeItem, _paidItem;
    Handle<SceneObject> _adBadge;
    float _gaugeTweenDuration = 0.3f;
    const DailyMissionRecordSet* _dailyMissionRecordSet = nullptr;
    const DailyMissionSettings* _dailyMissionSettings = nullptr;

    int _lastShownCount = 0;
    std::function<void()> _onTransitionToActivateRewardButton;
    OnClickReceiveReward _onClickReceiveReward;
};

}
