/*
 * Fills a reward cell and switches it between its looks. LoadContents sets callback, texts and
 * icon and ends in Show, which puts the state machine into the bubble state without a transition.
 * PlayStampAnimationAsync also goes through Show before it starts the animator, so the cell
 * already has its received look while the stamp comes down.
 */
#include "Features/Showcase/Rating/Panel/UICityRatingRewardCellPresenter.h"

#include "Base/Numbers/NumberText.h"
#include "Base/Records/RewardGroup.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Hud/Widgets/ItemViews.h"

namespace Nimb::Game {

void UICityRatingRewardCellPresenter::LoadContents(const std::string& roundText, const RewardGroup& rewardGroup,
                                                   BubbleState bubbleState, std::function<void()> onClick) {
    _onClick = std::move(onClick);
    _round->Text = roundText;
    _uiElementItemIcon->LoadContents(rewardGroup.Single().Key);
    _amount->Text = ToStringInCommaStyle(rewardGroup.Single().Amount);
    Show(bubbleState);
}

void UICityRatingRewardCellPresenter::Show(BubbleState state) const {
    _fsmController->SetStateWithoutTransition(static_cast<int>(state));
}

Task<> UICityRatingRewardCellPresenter::PlayStampAnimationAsync() {
    Show(BubbleState::Received);
    _animator->SetTrigger(_stampTriggerParamName);
    // A step of zero time lets the animator take up the trigger at once. Without it the wait below
    // could still see the former state and end before the stamp has begun.
    _animator->Update(0);
    const int stamping = Animator::NameToHash(_stampAnimationName);
    // Leaving the stamp state ends the wait, and so does an animator that has gone.
    co_await IfAlive(*this, WaitWhile([animator = _animator, stamping] {
        return animator && animator->CurrentState().ShortNameHash == stamping;
    }));
}

void UICityRatingRewardCellPresenter::Describe(ComponentRecord<UICityRatingRewardCellPresenter>& record) {
    using Self = UICityRatingRewardCellPresenter;
    record.Fields<&Self::_fsmController, &Self::_uiElementItemIcon, &Self::_amount, &Self::_round, &Self::_animator,
                  &Self::_stampTriggerParamName, &Self::_stampAnimationName>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UICityRatingRewardCellPresenter> registeredUICityRatingRewardCellPresenter;
}

}
