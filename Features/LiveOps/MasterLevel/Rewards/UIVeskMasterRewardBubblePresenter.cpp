/*
 * Shows the reward of one master level and decides what a tap on it does. Init supplies the
 * preferences and the callback, and LoadContents the reward and its state, so both have to come
 * before taps or unlocks. Each state change runs through SetState, which keeps _state and the
 * animator equal. Triggers are added only for changes the player should see happen.
 */
#include "Features/LiveOps/MasterLevel/Rewards/UIVeskMasterRewardBubblePresenter.h"

#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/SeasonPass/VeskMasterLevelTable.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVeskMasterRewardBubblePresenter> registeredUIVeskMasterRewardBubblePresenter;
}

void UIVeskMasterRewardBubblePresenter::Init(PreferenceCollection& preferences, OnClick onClick) {
    _preferences = preferences;
    _onClick = std::move(onClick);
}

void UIVeskMasterRewardBubblePresenter::LoadContents(const VeskMasterLevelRewardInfo& rewardInfo, bool hasSeenUnlock,
                                                     VeskMasterRewardBubbleState state) {
    // Only the address is kept, so the table row has to outlive its use in this bubble.
    _rewardInfo = &rewardInfo;
    // Expects a level to pay exactly one item.
    const RewardPair reward = rewardInfo.RewardItems.Single();
    _itemInfo->LoadContents(reward.Key, reward.Amount);
    _hasSeenUnlock = hasSeenUnlock;
    _animator->SetBool(_hasSeenParameter, hasSeenUnlock);
    SetState(state);
}

void UIVeskMasterRewardBubblePresenter::SetState(VeskMasterRewardBubbleState state) {
    _state = state;
    // The enum value goes to the animator as a number, so its transitions depend on the order of
    // the enum.
    _animator->SetInteger(_stateParameter, static_cast<int>(state));
}

void UIVeskMasterRewardBubblePresenter::HandleOnUnlock() {
    _animator->SetTrigger(_unlockedTrigger);
    // From now on a tap in the Disable state gives the alert.
    _hasSeenUnlock = true;
    auto& lastChecked = _preferences->LastCheckedVeskMasterRewardIndex;
    // The stored index only grows. With 4 stored, index 3 changes nothing and index 6 is saved.
    // Without a stored value it counts as 0. Unlocks played out of order thus cannot set it back.
    if (lastChecked.GetOrDefault(0) < _rewardInfo->Index) lastChecked.Set(_rewardInfo->Index);
}

void UIVeskMasterRewardBubblePresenter::SetReceivedState() {
    SetState(VeskMasterRewardBubbleState::Received);
    // Only a reward received just now gets the trigger. One loaded as Received goes through
    // SetState alone.
    _animator->SetTrigger(_receivedTrigger);
}

void UIVeskMasterRewardBubblePresenter::SetActiveState() { SetState(VeskMasterRewardBubbleState::Active); }

// Active calls back with this bubble. Disable explains itself only if the unlock has been seen,
// and in any other case the tap is ignored.
void UIVeskMasterRewardBubblePresenter::HandleOnClick() {
    if (_state == VeskMasterRewardBubbleState::Active) {
        _onClick(*this);
    } else if (_state == VeskMasterRewardBubbleState::Disable && _hasSeenUnlock) {
        _alert->Pop(VeskMasterRewardTextKeys::AlertReceiveFrontRewardMessage);
    }
}

Vector2 UIVeskMasterRewardBubblePresenter::GainEffectStartPosition() const {
    const Vector3 place = _gainEffectStartPosition->Position();
    // Drops the depth, as the effect starts from a flat position.
    return {place.x, place.y};
}

void UIVeskMasterRewardBubblePresenter::Describe(ComponentRecord<UIVeskMasterRewardBubblePresenter>& record) {
    using Self = UIVeskMasterRewardBubblePresenter;
    record.Fields<&Self::_gainEffectStartPosition, &Self::_itemInfo, &Self::_animator, &Self::_receivedTrigger,
                  &Self::_unlockedTrigger, &Self::_stateParameter, &Self::_hasSeenParameter>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_alert>();
}

}
