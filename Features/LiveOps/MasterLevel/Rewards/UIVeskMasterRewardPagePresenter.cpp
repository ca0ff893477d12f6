/*
 * Lays out one level's rewards along its gauge and shows how far the player has come. LoadContents
 * throws away the earlier contents, works out the ratio, places a line and a bubble for each
 * reward, and then shows the gauge either empty or at rest. PlayExpGaugeAnimation later lets the
 * gauge rise from empty and wakes the bubbles it passes. These steps share the ratio, the bubbles
 * by reward index and the queue of sleeping bubbles, so loading has to come before playing.
 */
#include "Features/LiveOps/MasterLevel/Rewards/UIVeskMasterRewardPagePresenter.h"

#include <algorithm>

#include "Base/Numbers/NumberText.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/SeasonPass/VeskMasterLevelTable.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Game/Rules/Time/VeskMasterExpCalculator.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIVeskMasterRewardPagePresenter> registeredUIVeskMasterRewardPagePresenter;

// Both anchors meet in one point, so the part keeps its own size at any width of its parent. A
// ratio of 0.25 puts it a quarter of the way along the lower edge, and position is the offset from
// there.
void PutAlong(RectTransform& part, float positionRatio, Vector2 position) {
    part.SetAnchorMin({positionRatio, 0});
    part.SetAnchorMax({positionRatio, 0});
    part.SetAnchoredPosition(position);
    part.Owner().SetActive(true);
}

}

void UIVeskMasterRewardPagePresenter::LoadContents(Level level, Gauge gauge,
                                                   UIVeskMasterRewardBubblePresenter::OnClick onClickBubble) {
    Clear();
    _showingLevel = level;
    _ratio = _expCalculator->GetCurrentExpRatio01(level);
    const bool isMax = level == _levels->GetMaxLevel();
    // A ratio of 1.3 becomes 1 here, which gives IsFull an exact value to compare with.
    if (isMax) _ratio = std::min(_ratio, 1.0f);
    _levelText->Text = level.ToString();
    // Below the last level a ratio of 1 or more hides it; on the last one it stays, since a full
    // gauge still has its MAX to show.
    _expBubble->SetActive(isMax || (_ratio >= 0 && _ratio < 1));
    AddRewards(onClickBubble);
    if (gauge == Gauge::WillRise && level == _user->VeskMasterLevel) {
        ShowEmptyGauge();
    } else {
        ShowStillGauge();
    }
}

void UIVeskMasterRewardPagePresenter::Clear() {
    // Comes first, since a running tween would go on waking bubbles that are destroyed here.
    _gaugeTween.Kill();
    for (const auto& line : _lines) Destroy(line.Get());
    for (const auto& [index, bubble] : _bubbles) Destroy(&bubble->Owner());
    _lines.clear();
    _bubbles.clear();
    _unlockQueue.clear();
}

bool UIVeskMasterRewardPagePresenter::IsFull() const { return _showingLevel == _levels->GetMaxLevel() && _ratio == 1; }

void UIVeskMasterRewardPagePresenter::ShowExp(double risen) const {
    // With a range from 1000 to 3000 and 500 reached, a risen of 0.5 gives 250 out of 2000;
    // fractions are cut off.
    const auto [start, end] = _levels->GetExpRange(_showingLevel);
    const auto reached = static_cast<double>(_expCalculator->GetCurrentExpOfLevel(_showingLevel).GetValue());
    _expBubbleText->Text = ToStringInCommaStyle(static_cast<std::int64_t>(reached * risen)) + "/" +
                           ToStringInCommaStyle((end - start).GetValue());
}

void UIVeskMasterRewardPagePresenter::ShowStillGauge() const {
    _progressBar->SetValue(_ratio);
    _leftSubGauge->SetActive(_showingLevel <= _user->VeskMasterLevel);
    _rightSubGauge->SetActive(_showingLevel < _user->VeskMasterLevel);
    ShowExp(1);
    // Has to follow ShowExp, which would write its figures over it.
    if (IsFull()) _expBubbleText->Text = "MAX";
}

void UIVeskMasterRewardPagePresenter::ShowEmptyGauge() const {
    _progressBar->SetValue(0);
    _leftSubGauge->SetActive(true);
    _rightSubGauge->SetActive(false);
    ShowExp(0);
}

void UIVeskMasterRewardPagePresenter::AddRewards(const UIVeskMasterRewardBubblePresenter::OnClick& onClickBubble) {
    const int lastChecked = _preferences->LastCheckedVeskMasterRewardIndex.GetOrDefault(0);
    for (const VeskMasterLevelRewardInfo& reward : (*_levels)[_showingLevel]) {
        const float positionRatio = _expCalculator->GetExpRatio01(_showingLevel, reward.VeskMasterExp);
        AddLine(positionRatio);
        UIVeskMasterRewardBubblePresenter& bubble = AddBubble(reward, positionRatio);
        // Rewards of levels left behind count as seen, whatever was noted. On the current level,
        // with 4 as the last one checked, reward 5 and those after it are queued to be woken.
        const bool hasSeenUnlock = lastChecked >= reward.Index || _showingLevel < _user->VeskMasterLevel;
        bubble.Init(*_preferences, onClickBubble);
        bubble.LoadContents(reward, hasSeenUnlock, _servant->StateOf(reward));
        if (!hasSeenUnlock) _unlockQueue.push_back({positionRatio, bubble});
    }
}

void UIVeskMasterRewardPagePresenter::AddLine(float positionRatio) {
    SceneObject& line = Templates::Instantiate(_lineTemplate->Owner(), _lineRoot.Get());
    PutAlong(line.GetRectTransform(), positionRatio, {});
    _lines.emplace_back(line);
}

UIVeskMasterRewardBubblePresenter& UIVeskMasterRewardPagePresenter::AddBubble(const VeskMasterLevelRewardInfo& reward,
                                                                              float positionRatio) {
    // Of the line that it stands on.
    constexpr Vector2 overlap{5, 15};
    auto& bubble = Templates::Instantiate(TemplateFor(reward), _bubbleRoot.Get(), *_container);
    PutAlong(bubble.Owner().GetRectTransform(), positionRatio, _lineTemplate->Size() - overlap);
    // Indexes must not repeat: a bubble whose entry was overwritten would be missed by Clear.
    _bubbles[reward.Index] = bubble;
    return bubble;
}

const UIVeskMasterRewardBubblePresenter& UIVeskMasterRewardPagePresenter::TemplateFor(
    const VeskMasterLevelRewardInfo& reward) const {
    // Counts on exactly one item in the reward. A costume or a mannequin gets the large bubble
    // even when the reward is special.
    const ItemKey item = reward.RewardItems.Single().Key;
    const auto block = item.TryCast<BlockKey>();
    if (item.Type == ItemType::Costume || (block && (*_blocks)[*block].IsMannequin)) return *_largeBubble;
    return reward.IsSpecial ? *_mediumBubble : *_smallBubble;
}

void UIVeskMasterRewardPagePresenter::RefreshActivatedBubble(int index) {
    if (const auto taken = _bubbles.find(index); taken != _bubbles.end()) taken->second->SetReceivedState();
    TrySetActiveState(index + 1);
}

bool UIVeskMasterRewardPagePresenter::TrySetActiveState(int index) {
    const auto next = _bubbles.find(index);
    if (next == _bubbles.end()) return false;
    // Goes by the player's record, so the reward before must already be committed as received.
    if (_servant->StateOf(next->second->RewardInfo()) != VeskMasterRewardBubbleState::Active) return false;
    next->second->SetActiveState();
    return true;
}

void UIVeskMasterRewardPagePresenter::PlayExpGaugeAnimation() {
    ShowEmptyGauge();
    const float target = std::min(_ratio, 1.0f);
    _gaugeTween = Tween(_gaugeAnimationDuration, {}, [this, target](float eased) {
        // With a target of 0.8 and eased at 0.5 the bar stands at 0.4: a bubble at 0.25 may wake,
        // one at 0.6 sleeps on.
        const float value = target * eased;
        _progressBar->SetValue(value);
        ShowExp(eased);
        TryWakeNext(value);
    });
    _gaugeTween.SetEase(_gaugeAnimationEase).SetTarget(*this).OnComplete([this, target] { HandleGaugeIsFull(target); });
}

bool UIVeskMasterRewardPagePresenter::TryWakeNext(float positionRatio) {
    // Only the front is looked at, so the table must list a level's rewards in the order of their
    // places.
    if (_unlockQueue.empty() || _unlockQueue.front().PositionRatio > positionRatio) return false;
    _unlockQueue.front().Bubble->HandleOnUnlock();
    _unlockQueue.pop_front();
    return true;
}

void UIVeskMasterRewardPagePresenter::HandleGaugeIsFull(float target) {
    // Each step of the tween wakes one bubble at most, so some that lie close together may still
    // sleep when the gauge arrives.
    while (TryWakeNext(target)) {
    }
    if (IsFull()) _expBubbleText->Text = "MAX";
    _expBubbleAnimator->SetTrigger(_arrivedTrigger);
}

void UIVeskMasterRewardPagePresenter::Describe(ComponentRecord<UIVeskMasterRewardPagePresenter>& record) {
    using Self = UIVeskMasterRewardPagePresenter;
    record.Fields<&Self::_levelText, &Self::_lineTemplate, &Self::_lineRoot, &Self::_bubbleRoot, &Self::_progressBar,
                  &Self::_leftSubGauge, &Self::_rightSubGauge, &Self::_expBubble, &Self::_expBubbleAnimator,
                  &Self::_expBubbleText, &Self::_arrivedTrigger, &Self::_gaugeAnimationDuration,
                  &Self::_gaugeAnimationEase, &Self::_smallBubble, &Self::_mediumBubble, &Self::_largeBubble>();
    record.Injects<&Self::_levels, &Self::_expCalculator, &Self::_servant, &Self::_user, &Self::_blocks,
                   &Self::_preferences, &Self::_container>();
}

}
