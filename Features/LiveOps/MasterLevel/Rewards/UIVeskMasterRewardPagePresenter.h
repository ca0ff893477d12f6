#pragma once

#include <deque>
#include <map>

#include "Engine/Interface/Slider.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tweens/Tween.h"
#include "Features/LiveOps/MasterLevel/Rewards/UIVeskMasterRewardBubblePresenter.h"

namespace Nimb::Game {

// One master level: how far the player has come in it, and its rewards along the way.
class UIVeskMasterRewardPagePresenter : public Component {
public:
    // Whether the gauge is to fill before the player's eyes, and therefore begins empty.
    enum class Gauge { Still, WillRise };

    void LoadContents(Level level, Gauge gauge, UIVeskMasterRewardBubblePresenter::OnClick onClickBubble);
    // The reward has been taken, and the one after it may be next.
    void RefreshActivatedBubble(int index);
    // False when the reward is on another page, or cannot be taken yet.
    bool TrySetActiveState(int index);
    void PlayExpGaugeAnimation();
    Level ShowingLevel() const { return _showingLevel; }

    void OnDestroy() override { _gaugeTween.Kill(); }
    static void Describe(ComponentRecord<UIVeskMasterRewardPagePresenter>& record);

private:
    struct SleepingBubble {
        float PositionRatio;
        Handle<UIVeskMasterRewardBubblePresenter> Bubble;
    };

    void Clear();
    bool IsFull() const;
    // How much of its way the gauge has risen, as it does when the panel opens.
    void ShowExp(double risen) const;
    void ShowStillGauge() const;
    void ShowEmptyGauge() const;
    void AddRewards(const UIVeskMasterRewardBubblePresenter::OnClick& onClickBubble);
    void AddLine(float positionRatio);
    UIVeskMasterRewardBubblePresenter& AddBubble(const VeskMasterLevelRewardInfo& reward, float positionRatio);
    const UIVeskMasterRewardBubblePresenter& TemplateFor(const VeskMasterLevelRewardInfo& reward) const;
    // False when none sleeps before this place.
    bool TryWakeNext(float positionRatio);
    void HandleGaugeIsFull(float target);

    Handle<UIText> _levelText;
    Handle<RectTransform> _lineTemplate, _lineRoot, _bubbleRoot;
    Handle<Slider> _progressBar;
    // What leads here from the level before, and on to the next one.
    Handle<SceneObject> _leftSubGauge, _rightSubGauge;
    // Moves along with the gauge.
    Handle<SceneObject> _expBubble;
    Handle<Animator> _expBubbleAnimator;
    Handle<UIText> _expBubbleText;
    std::string _arrivedTrigger;
    float _gaugeAnimationDuration = 0.6f;
    Ease _gaugeAnimationEase = Ease::OutQuad;
    Handle<UIVeskMasterRewardBubblePresenter> _smallBubble, _mediumBubble, _largeBubble;
    const VeskMasterLevelTable* _levels = nullptr;
    const VeskMasterExpCalculator* _expCalculator = nullptr;
    const VeskMasterRewardPanelServant* _servant = nullptr;
    const UserRecord* _user = nullptr;
    const BlockDetailTable* _blocks = nullptr;
    PreferenceCollection* _preferences = nullptr;
    Container* _container = nullptr;

    Level _showingLevel;
    // May lie above 1 on pages of levels that are over.
    float _ratio = 0;
    std::vector<Handle<SceneObject>> _lines;
    std::map<int, Handle<UIVeskMasterRewardBubblePresenter>> _bubbles;
    std::deque<SleepingBubble> _unlockQueue;
    Tween _gaugeTween;
};

}
