/*
 * Shows one level of the pass: its free and paid cells, its number and its piece of the gauge. A
 * level is loaded either as it stands or with the unlock animation; the latter first shows both
 * cells locked and deaf to taps, and keeps the true contents in _pendingRefresh. The animation or
 * the timer in CheckLaterAsync, whichever is first, then brings these in through
 * HandleOnRefreshCells. A group can be loaded with another level at any time, so what is left of
 * an earlier animation has to be cleared or ignored.
 */
#include "Features/LiveOps/Season/Pass/Track/UIVeskPassRewardGroupPresenter.h"

#include "Data/Tables/SeasonPass/VeskPassRewardTable.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/LiveOps/Season/Pass/UnlockedVeskPassRewardProvider.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIVeskPassRewardGroupPresenter> registeredUIVeskPassRewardGroupPresenter;

// The animation calls earlier than that, if there is one.
constexpr float longestUnlock = 1.2f;

}

void UIVeskPassRewardGroupPresenter::Init(UnlockedVeskPassRewardProvider& unlocked,
                                          const UIVeskPassRewardCellPresenter::OnClick& onClick) {
    _unlocked = &unlocked;
    _freeCell->Init(onClick);
    _paidCell->Init(onClick);
}

void UIVeskPassRewardGroupPresenter::LoadContents(const VeskPassRewardItem& item, const VeskPassProgress& progress) {
    // With a refresh still pending, even the same level is reset, so that the animation does not
    // play on over contents that are already final.
    if (_level != item.Level() || _pendingRefresh) ResetUnlockAnimation();
    Show(item, progress, CellTaps::Taken);
}

void UIVeskPassRewardGroupPresenter::LoadContentsWithUnlockAnimation(const VeskPassRewardItem& item,
                                                                     const VeskPassProgress& progress) {
    if (_level != item.Level()) ResetUnlockAnimation();
    // Only the copy is locked. The item keeps its true states for the refresh below.
    VeskPassRewardItem locked = item;
    locked.NormalRewardState = locked.VeskPassRewardState = VeskPassRewardState::Locked;
    Show(locked, progress, CellTaps::Ignored);
    _unlockAnimator->SetTrigger(_unlockTrigger);
    // A step of no length lets the animator take up the trigger now, without moving time on.
    _unlockAnimator->Update(0);
    // Item and progress are captured by value, since the caller's objects may be gone or rebuilt
    // by the time this runs.
    _pendingRefresh = [=, this] { Show(item, progress, CellTaps::Taken); };
    CheckLaterAsync(item.Level());
}

// Whatever is only loaded to be measured was not seen.
Task<> UIVeskPassRewardGroupPresenter::CheckLaterAsync(Level level) {
    co_await IfAlive(*this, NextFrame());
    // Marks this level and all below it as seen, so the provider no longer counts them as newly
    // opened.
    if (IsActiveAndEnabled()) _unlocked->SetCheckedLevel(level);
    // Until then nobody can take the level.
    co_await IfAlive(*this, Delay(longestUnlock));
    // During the wait the group may have been given another level, whose refresh must not be set
    // off by this timer.
    if (_level == level) HandleOnRefreshCells();
}

void UIVeskPassRewardGroupPresenter::HandleOnRefreshCells() {
    // The function is taken out before it is called, so when both the animation and the timer
    // arrive, the second finds nothing to do.
    if (const auto refresh = std::exchange(_pendingRefresh, nullptr)) refresh();
}

void UIVeskPassRewardGroupPresenter::ResetUnlockAnimation() {
    if (!_unlockAnimator->IsActiveAndEnabled()) return;
    // A trigger that was set but not yet used could otherwise start the unlock after the reset, on
    // whatever level is shown by then.
    for (const AnimatorParameter& parameter : _unlockAnimator->Parameters()) {
        _unlockAnimator->ResetTrigger(parameter.Name);
    }
    _unlockAnimator->SetTrigger(_resetTrigger);
    _unlockAnimator->Update(0);
    _pendingRefresh = nullptr;
}

void UIVeskPassRewardGroupPresenter::Show(const VeskPassRewardItem& item, const VeskPassProgress& progress,
                                          CellTaps taps) {
    _level = item.Level();
    _levelText->Text = std::to_string(_level.GetValue());
    // The bool serves as a state index: 1 for a level that is reached, 0 for one that is not.
    _reached->SetStateWithoutTransition(_level <= progress.Level);
    _freeCell->LoadContents(
        {.Reward = item.RewardInfo->FreeReward(), .Level = _level, .State = item.NormalRewardState, .Taps = taps});
    _paidCell->LoadContents({.Reward = item.RewardInfo->VeskPassReward(),
                             .Level = _level,
                             .State = item.VeskPassRewardState,
                             .IsLockedByLevel = progress.Level < _level,
                             .Taps = taps});
    ShowGauge(_level, progress);
}

// It goes from the middle of one level to that of the next, and ends in the middle of the last one.
void UIVeskPassRewardGroupPresenter::ShowGauge(Level level, const VeskPassProgress& progress) const {
    const bool isLast = level == progress.MaxLevel;
    // With the player at level 7 of 10, level 6 is full, level 7 half full and level 8 empty. At
    // level 10 the last gauge is full, but its container ends at half the width, so the bar still
    // stops in the middle.
    const bool isFull = level < progress.Level || (isLast && level == progress.Level);
    _gauge->FillAmount = isFull ? 1.0f : level == progress.Level ? 0.5f : 0.0f;
    _gaugeContainer->SetAnchorMax({isLast ? 0.5f : 1.0f, 0.5f});
}

void UIVeskPassRewardGroupPresenter::Describe(ComponentRecord<UIVeskPassRewardGroupPresenter>& record) {
    using Self = UIVeskPassRewardGroupPresenter;
    record.Fields<&Self::_freeCell, &Self::_paidCell, &Self::_levelText, &Self::_reached, &Self::_gaugeContainer,
                  &Self::_gauge, &Self::_unlockAnimator, &Self::_unlockTrigger, &Self::_resetTrigger>();
    record.Operations<&Self::HandleOnRefreshCells>();
}

}
