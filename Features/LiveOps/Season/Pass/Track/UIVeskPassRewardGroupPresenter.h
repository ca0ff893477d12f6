#pragma once

#include <functional>

#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Season/Pass/Track/UIVeskPassRewardCellPresenter.h"

namespace Nimb::Game {

// How far the player has come.
struct VeskPassProgress {
    Base::Level Level, MaxLevel;
};

// A level of the pass with what it pays on both tracks.
class UIVeskPassRewardGroupPresenter : public Component {
public:
    void Init(UnlockedVeskPassRewardProvider& unlocked, const UIVeskPassRewardCellPresenter::OnClick& onClick);
    void LoadContents(const VeskPassRewardItem& item, const VeskPassProgress& progress);
    // Shown as locked until the animation says otherwise.
    void LoadContentsWithUnlockAnimation(const VeskPassRewardItem& item, const VeskPassProgress& progress);
    // The animation calls it when the locks are off.
    void HandleOnRefreshCells();
    static void Describe(ComponentRecord<UIVeskPassRewardGroupPresenter>& record);

private:
    void ResetUnlockAnimation();
    void Show(const VeskPassRewardItem& item, const VeskPassProgress& progress, CellTaps taps);
    void ShowGauge(Level level, const VeskPassProgress& progress) const;
    Task<> CheckLaterAsync(Level level);

    Handle<UIVeskPassRewardCellPresenter> _freeCell, _paidCell;
    Handle<UIText> _levelText;
    Handle<Framework::SimpleFSMController> _reached;
    Handle<RectTransform> _gaugeContainer;
    Handle<SlicedFilledImage> _gauge;
    Handle<Animator> _unlockAnimator;
    std::string _unlockTrigger, _resetTrigger;

    UnlockedVeskPassRewardProvider* _unlocked = nullptr;
    Level _level;
    std::function<void()> _pendingRefresh;
};

}
