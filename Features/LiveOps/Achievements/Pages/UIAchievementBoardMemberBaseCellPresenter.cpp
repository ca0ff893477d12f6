/*
 * Shows one achievement in a cell and plays the swap when its point is taken. LoadContents sets
 * texts, bar and state from the table entry and the progress checker, and the click handlers then
 * work on that same entry. PlayAnimationAsync hands out a task that the clip's marker, the time
 * limit or a cancellation ends, whichever comes first. _swap carries that one result, so it is
 * renewed for each animation.
 */
#include "Features/LiveOps/Achievements/Pages/UIAchievementBoardMemberBaseCellPresenter.h"

#include "Base/Numbers/NumberText.h"
#include "Base/Numbers/Vectors.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Features/LiveOps/Achievements/Progress/AchievementMemberProgressChecker.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Openers/Guides.h"
#include "Game/Rules/Texts/PlayConditionTextBuilder.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIAchievementBoardMemberBaseCellPresenter> registeredUIAchievementBoardMemberBaseCellPresenter;

// Nobody can do anything meanwhile, so a clip that fails to call must not hold up the game.
constexpr double longestSwap = 1;

// The source is taken by value, so the timer stays with the swap it was started for even after
// _swap is replaced. If the marker came first, TrySetResult changes nothing. Unscaled time keeps
// the limit working while game time is slowed or stopped.
Task<> EndInTimeAsync(CompletionSource<> swap) {
    co_await Delay(longestSwap, DelayClock::Unscaled);
    swap.TrySetResult();
}

}

void UIAchievementBoardMemberBaseCellPresenter::LoadContents(const AchievementMemberInfo& info) {
    // Kept as a pointer and read again at later taps, so the entry must stay in place while the
    // cell shows it.
    _info = &info;
    // A reused cell may still have a swap pending for its former member. After a swap that has
    // ended this has no effect.
    CancelAnimation();
    // Without a condition an empty one stands in, so that the text and the move check below still
    // have something to ask about.
    const PlayCondition condition = info.PlayCondition.value_or(PlayCondition());
    _descText->Text = info.OverwriteDesc ? (*_textRepo)[*info.OverwriteDesc]
                                         : _playConditionTextBuilder->GetConditionDesc(condition).value_or("");
    const PlayConditionProgress progress = _progressChecker->GetProgress(info.Key);
    _progressText->Text = progress.ToDisplayString();
    _progressBar->FillAmount = progress.GetProgressRate();
    _pointRewardText->Text = "+" + ToStringInCommaStyle(info.RewardAchievementPoint.GetValue());
    // Unfulfilled is tested first, in the same order as the page's sorting, so a cell's look
    // agrees with its place. Fulfilled with the point not yet received gives Receivable.
    const State state = !progress.IsFulfilled()                        ? State::InProgress
                        : _progressChecker->HasReceivedPoint(info.Key) ? State::Received
                                                                       : State::Receivable;
    // The enum's number selects the state, so the controller's states must stand in the order
    // InProgress 0, Receivable 1, Received 2. Setting it without transition keeps a reused cell
    // from animating out of its former state.
    _mainFSMController->SetStateWithoutTransition(static_cast<int>(state));
    _moveFSMController->SetStateWithoutTransition(_forceUIMoveService->CanMove(condition) ? 0 : 1);
    _resetTypeFSMController->SetStateWithoutTransition(static_cast<int>(info.CollectingConditionResetType));
}

// Valid only after LoadContents, as _info is null before.
const AchievementMemberKey& UIAchievementBoardMemberBaseCellPresenter::MemberKey() const { return _info->Key; }

Vector2 UIAchievementBoardMemberBaseCellPresenter::AchievementPointIconPos() const {
    return XY(_pointIcon->Position());
}

Task<> UIAchievementBoardMemberBaseCellPresenter::PlayAnimationAsync(SwapAnimationType type) {
    CancelAnimation();
    // The new source has to be in place before the trigger, so that the marker ends this swap and
    // not the cancelled one.
    _swap = {};
    _swapAnimator->SetTrigger(type == SwapAnimationType::NextMission ? _nextMissionTriggerName
                                                                     : _completeMissionTriggerName);
    EndInTimeAsync(_swap);
    return _swap.GetTask();
}

// Harmless when the time limit has already ended the swap, since only the first result counts.
void UIAchievementBoardMemberBaseCellPresenter::HandleOnMarker() { _swap.TrySetResult(); }
void UIAchievementBoardMemberBaseCellPresenter::CancelAnimation() { _swap.TrySetCancelled(); }

void UIAchievementBoardMemberBaseCellPresenter::HandleOnClickMove() {
    // The move state is only a look, so a missing condition is checked here again.
    if (_info->PlayCondition) _forceUIMoveService->Move(*_info->PlayCondition, true);
}

void UIAchievementBoardMemberBaseCellPresenter::Describe(
    ComponentRecord<UIAchievementBoardMemberBaseCellPresenter>& record) {
    using Self = UIAchievementBoardMemberBaseCellPresenter;
    record
        .Fields<&Self::_mainFSMController, &Self::_moveFSMController, &Self::_resetTypeFSMController, &Self::_descText,
                &Self::_progressText, &Self::_pointRewardText, &Self::_progressBar, &Self::_pointIcon,
                &Self::_swapAnimator, &Self::_nextMissionTriggerName, &Self::_completeMissionTriggerName>();
    record.Operations<&Self::HandleOnClickMove, &Self::HandleOnClickReceive, &Self::HandleOnMarker>();
    record.Injects<&Self::_progressChecker, &Self::_playConditionTextBuilder, &Self::_textRepo,
                   &Self::_forceUIMoveService>();
}

}
