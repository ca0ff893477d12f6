/*
 * Shows how many missions of the day have paid, and turns into a claimable reward once all of them
 * have. A load always shows progress first and lays the complete state over it, either at once or,
 * with a transition, through a stored callback that the animation or a delay runs. Which complete
 * state appears is read from the record set at that moment, so a claim becomes visible only with
 * the next load. Clicks go straight to the callback given to Init, which therefore has to be
 * called before the first click.
 */
#include "Features/LiveOps/Season/Missions/UIDailyMissionRewardGroupPresenter.h"

#include <fmt/format.h>

#include <algorithm>

#include "Data/Tables/Events/DailyMissionTable.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Model/Records/Progress/DailyMissionRecordSet.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIDailyMissionRewardGroupPresenter> registeredUIDailyMissionRewardGroupPresenter;

// The animation calls earlier than that, if there is one.
constexpr float longestTransition = 1.5f;

int CountReceived(const std::vector<DailyMissionCellItem>& items) {
    return static_cast<int>(std::ranges::count(items, true, &DailyMissionCellItem::ReceivedCompleteReward));
}

}

void UIDailyMissionRewardGroupPresenter::LoadContents(const std::vector<DailyMissionCellItem>& items, AdBadge withAd,
                                                      GaugeTween gaugeTween) {
    // Drops the step that an earlier transition may have left waiting. Otherwise its delay could
    // put the complete state over what is loaded now, for example over 0 of 5 on a new day.
    _onTransitionToActivateRewardButton = nullptr;
    ShowRewards(withAd);
    const int received = CountReceived(items), total = static_cast<int>(items.size());
    LoadContentsAsProgress(received, total, gaugeTween);
    // An empty list counts as complete as well, since both numbers are 0; its gauge stays at 0.
    if (received == total) LoadContentsAsComplete();
}

void UIDailyMissionRewardGroupPresenter::LoadContentsWithTransition(const std::vector<DailyMissionCellItem>& items,
                                                                    AdBadge withAd) {
    ShowRewards(withAd);
    LoadContentsAsProgress(CountReceived(items), static_cast<int>(items.size()), GaugeTween::Shown);
    // Stored before the trigger is set, so that the call from the animation finds it.
    _onTransitionToActivateRewardButton = [this] { LoadContentsAsComplete(); };
    _animator->SetTrigger(_transitionTrigger);
    GoOnWithoutAnimationAsync();
}

// Without the button, the reward could not be claimed.
Task<> UIDailyMissionRewardGroupPresenter::GoOnWithoutAnimationAsync() {
    // If the animation has called by then, the callback is gone and the call below does nothing.
    co_await IfAlive(*this, Delay(longestTransition));
    HandleOnTransitionToActivateRewardButton();
}

void UIDailyMissionRewardGroupPresenter::HandleOnTransitionToActivateRewardButton() {
    // The member is emptied before the call, so the step runs once however many callers arrive.
    if (const auto goOn = std::exchange(_onTransitionToActivateRewardButton, nullptr)) goOn();
}

// Both parts pay the same.
void UIDailyMissionRewardGroupPresenter::ShowRewards(AdBadge withAd) const {
    const RewardPair reward = _dailyMissionSettings->CompleteReward().Single();
    _freeItem->LoadContents(reward.Key, reward.Amount);
    _paidItem->LoadContents(reward.Key, reward.Amount);
    _adBadge->SetActive(withAd == AdBadge::Shown && !_dailyMissionRecordSet->ReceivedSpecialAllCompleteReward);
}

void UIDailyMissionRewardGroupPresenter::LoadContentsAsProgress(int received, int total, GaugeTween gaugeTween) {
    ShowState(State::Progress);
    _progressText->Text = fmt::format("{}/{}", received, total);
    // A tween still running would go on writing its own amounts over the one set below.
    Tweens::Kill(*_gauge);
    // The lower bound of 1 keeps an empty list from dividing by zero.
    const float whole = static_cast<float>(std::max(total, 1)), to = static_cast<float>(received) / whole;
    // The count is remembered even when the tween is skipped, so the next one starts from what was
    // last shown. With 2 shown before and 3 of 5 received now, the gauge is set to 0.4 and runs to
    // 0.6.
    const int from = std::exchange(_lastShownCount, received);
    if (gaugeTween == GaugeTween::Skipped) {
        _gauge->FillAmount = to;
        return;
    }
    _gauge->FillAmount = static_cast<float>(from) / whole;
    TweenValue<float>([gauge = _gauge] { return gauge->FillAmount; },
                      [gauge = _gauge](float amount) { gauge->FillAmount = amount; }, to, _gaugeTweenDuration)
        .SetEase(Ease::Linear)
        .SetTarget(*_gauge);
}

void UIDailyMissionRewardGroupPresenter::LoadContentsAsComplete() {
    const bool receivedPaid = _dailyMissionRecordSet->ReceivedSpecialAllCompleteReward;
    // The free part is tested first. The paid button asks for it too, so paid without free has no
    // state of its own and would show as Complete.
    if (!_dailyMissionRecordSet->ReceivedFreeAllCompleteReward) return ShowState(State::Complete);
    ShowState(receivedPaid ? State::ReceivedAll : State::ReceivedFree);
}

void UIDailyMissionRewardGroupPresenter::ShowState(State state) {
    // The number of the state is its place in the enum, so the states of the controller must keep
    // the same order: 0 for Progress up to 3 for ReceivedAll.
    _stateFSMController->SetStateWithoutTransition(static_cast<int>(state));
    _animator->SetInteger(_completeParameter, state == State::Progress ? 0 : 1);
}

void UIDailyMissionRewardGroupPresenter::HandleOnClickReceiveSpecialRewardButton() {
    // Sends true and true while the free part is open, and false and true afterwards, so the free
    // part is not asked for twice.
    _onClickReceiveReward(!_dailyMissionRecordSet->ReceivedFreeAllCompleteReward, true);
}

void UIDailyMissionRewardGroupPresenter::Describe(ComponentRecord<UIDailyMissionRewardGroupPresenter>& record) {
    using Self = UIDailyMissionRewardGroupPresenter;
    record.Fields<&Self::_stateFSMController, &Self::_animator, &Self::_completeParameter, &Self::_transitionTrigger,
                  &Self::_gauge, &Self::_progressText, &Self::_freeItem, &Self::_paidItem, &Self::_adBadge,
                  &Self::_gaugeTweenDuration>();
    record.Operations<&Self::HandleOnTransitionToActivateRewardButton, &Self::HandleOnClickReceiveFreeRewardButton,
                      &Self::HandleOnClickReceiveSpecialRewardButton>();
    record.Injects<&Self::_dailyMissionRecordSet, &Self::_dailyMissionSettings>();
}

}
