/*
 * Shows one reward of one level, and passes taps on it to the listener given to Init. LoadContents
 * keeps the level and state it was given, and HandleOnClick reports these, together with the
 * track, so a tap speaks of what was last loaded into this cell.
 */
#include "Features/LiveOps/Season/Pass/Track/UIVeskPassRewardCellPresenter.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Season/Pass/Track/PlayAnimationByGameTimeBehaviour.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVeskPassRewardCellPresenter> registeredUIVeskPassRewardCellPresenter;
}

void UIVeskPassRewardCellPresenter::LoadContents(const Contents& contents) {
    _level = contents.Level;
    _state = contents.State;
    // The enum value is the index of the look: Locked 0, Activated 1, Received 2. Reordering
    // VeskPassRewardState would mix up the looks.
    _stateController->SetStateWithoutTransition(static_cast<int>(_state));
    _item->LoadContents(contents.Reward.Key, contents.Reward.Amount);
    // A Locked reward can still be tapped; the listener gets its state and has to tell the cases
    // apart.
    _button->SetEnabled(_state != VeskPassRewardState::Received && contents.Taps == CellTaps::Taken);
    if (auto* loop = _animator->GetBehaviour<PlayAnimationByGameTimeBehaviour>()) loop->Reset();
    _animator->SetBool(_activatedParameter, _state == VeskPassRewardState::Activated);
    // What the player would get at once with the pass looks as if it were his.
    if (_lock) _lock->SetActive(_state == VeskPassRewardState::Locked && contents.IsLockedByLevel);
}

void UIVeskPassRewardCellPresenter::HandleOnClick() {
    // A cell without a listener takes the tap and does nothing.
    if (_onClick) _onClick(_level, _state, _type);
}

void UIVeskPassRewardCellPresenter::Describe(ComponentRecord<UIVeskPassRewardCellPresenter>& record) {
    using Self = UIVeskPassRewardCellPresenter;
    // The level, the state and the listener are not listed, as LoadContents and Init fill them.
    record.Fields<&Self::_stateController, &Self::_item, &Self::_button, &Self::_animator, &Self::_activatedParameter,
                  &Self::_lock, &Self::_type>();
    record.Operations<&Self::HandleOnClick>();
}

}
