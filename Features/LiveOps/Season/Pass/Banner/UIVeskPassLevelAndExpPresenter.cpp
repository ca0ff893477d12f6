/*
 * Shows the level, a progress text and a gauge for an amount of pass experience, either at once or
 * as an animated gain. LoadContents sets the final state directly, while LoadContentsWithTween
 * starts GainAsync, which fills the bar one level at a time and plays an animation at each
 * boundary. Both first cancel the gain before them through _gain, and both leave the display as it
 * is for a group without rewards.
 */
#include "Features/LiveOps/Season/Pass/Banner/UIVeskPassLevelAndExpPresenter.h"

#include <fmt/format.h>

#include <algorithm>

#include "Base/Scenes/Tweens.h"
#include "Data/Tables/SeasonPass/VeskPassRewardTable.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Gains/GainEffectTargets.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVeskPassLevelAndExpPresenter> registeredUIVeskPassLevelAndExpPresenter;
}

void UIVeskPassLevelAndExpPresenter::LoadContents(const VeskPassRewardGroupKey& groupKey, VeskPassExp exp) {
    // Cancelled first, or a running gain would go on writing its own amounts over this one.
    _gain.CancelAndDispose();
    _group = groupKey;
    // Between seasons there is nothing to show.
    if ((*_rewards)[_group].Count() == 0) return;
    ShowExp(exp);
    SetLevel();
}

void UIVeskPassLevelAndExpPresenter::ShowExp(VeskPassExp exp) {
    _exp = exp;
    // At the top there is no next level to measure against, so this case leaves before the
    // division below.
    if (exp >= _rewards->GetMaxLevelExp(_group)) {
        _expText->Text = "MAX";
        _gauge->FillAmount = 1;
        return;
    }
    const Level level = _rewards->GetLevelFromExp(_group, exp);
    // Required amounts are totals, so both numbers are taken from the start of the level. If level
    // 3 starts at 200 and level 4 at 300, an exp of 250 shows 50/100 and fills half of the gauge.
    const VeskPassExp base = _rewards->GetRequireExp(_group, level);
    const std::int64_t gained = (exp - base).GetValue();
    const std::int64_t needed = (_rewards->GetRequireExp(_group, Level(level.GetValue() + 1)) - base).GetValue();
    _expText->Text = fmt::format("{}/{}", gained, needed);
    _gauge->FillAmount = static_cast<float>(gained) / static_cast<float>(needed);
}

void UIVeskPassLevelAndExpPresenter::SetLevel() {
    _levelText->Text = std::to_string(_rewards->GetLevelFromExp(_group, _exp).GetValue());
}

void UIVeskPassLevelAndExpPresenter::SetEnableGainEffectTarget(bool isEnabled) {
    _gainEffectTarget->SetEnabled(isEnabled);
}

void UIVeskPassLevelAndExpPresenter::LoadContentsWithTween(const VeskPassRewardGroupKey& groupKey, VeskPassExp startExp,
                                                           VeskPassExp targetExp) {
    _gain.CancelAndDispose();
    _gain = CancellationSource();
    _group = groupKey;
    if ((*_rewards)[_group].Count() > 0) GainAsync(startExp, targetExp, _gain.Token());
}

Task<> UIVeskPassLevelAndExpPresenter::GainAsync(VeskPassExp start, VeskPassExp target, CancellationToken token) {
    if (_exp <= start) {
        // Compared before ShowExp overwrites _exp, since afterwards the old level could no longer
        // be told from the new one.
        const bool hasRisen = _rewards->GetLevelFromExp(_group, _exp) < _rewards->GetLevelFromExp(_group, start);
        ShowExp(start);
        SetLevel();
        if (hasRisen) co_await IfAlive(*this, PlayLevelUpAsync(token));
    }
    if (start < target) _sounds->PlayOneShot(Framework::SoundEventNames::VeskPassExpgain);
    // Each turn stops at the next level or at the target, whichever is nearer. With levels
    // starting at 100, 200 and 300, a gain from 50 to 250 fills 50 to 100, 100 to 200 and 200 to
    // 250, and celebrates after the first two.
    while (start < target && start < _rewards->GetMaxLevelExp(_group)) {
        const Level next(_rewards->GetLevelFromExp(_group, start).GetValue() + 1);
        const VeskPassExp needed = _rewards->GetRequireExp(_group, next);
        const VeskPassExp end = std::min(target, needed);
        co_await IfAlive(*this, FillAsync(start, end, token));
        if (end == needed) co_await IfAlive(*this, PlayLevelUpAsync(token));
        start = end;
    }
    // Settles the display when the target lies beyond the last level or not above the start, and
    // sets the level text even if no animation has called SetLevel.
    ShowExp(target);
    SetLevel();
}

Task<> UIVeskPassLevelAndExpPresenter::FillAsync(VeskPassExp from, VeskPassExp to, CancellationToken token) {
    Tween filling = TweenValue<std::int64_t>([from] { return from.GetValue(); },
                                             [this](std::int64_t exp) { ShowExp(VeskPassExp(exp)); }, to.GetValue(),
                                             _tweenDuration);
    filling.SetEase(Ease::Linear).SetTarget(*this);
    co_await WaitAndKillAsync(filling, token);
    // Keeps a cancelled gain from going on to its next step.
    token.ThrowIfRequested();
}

// Nobody waits longer for the animation than it takes.
Task<> UIVeskPassLevelAndExpPresenter::PlayLevelUpAsync(CancellationToken token) {
    _levelUpAnimator->SetTrigger(_levelUpTrigger);
    _sounds->PlayOneShot(Framework::SoundEventNames::VeskPassLevelup);
    co_await IfAlive(*this, NextFrame());
    // Any state but the named one counts as over, hence the frame given to the animator to take
    // the trigger first. A missing or disabled animator counts as over too, or the gain would hang
    // until it is cancelled.
    const auto isOver = [animator = _levelUpAnimator, state = Animator::NameToHash(_levelUpState)] {
        return !animator || !animator->IsActiveAndEnabled() || animator->CurrentState().ShortNameHash != state ||
               animator->CurrentState().IsFinished();
    };
    co_await WaitUntil(isOver, token);
}

void UIVeskPassLevelAndExpPresenter::Describe(ComponentRecord<UIVeskPassLevelAndExpPresenter>& record) {
    using Self = UIVeskPassLevelAndExpPresenter;
    record.Fields<&Self::_levelText, &Self::_expText, &Self::_gauge, &Self::_tweenDuration, &Self::_levelUpAnimator,
                  &Self::_levelUpTrigger, &Self::_levelUpState, &Self::_gainEffectTarget>();
    record.Injects<&Self::_rewards, &Self::_sounds>();
    record.Operations<&Self::SetLevel>();
}

}
