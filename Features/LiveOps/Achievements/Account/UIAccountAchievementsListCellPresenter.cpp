/*
 * Fills one cell of the list with one group of achievement steps. LoadContents asks the progress
 * checker for the group's state, its progress and the key of the step to show, and derives the
 * look, the reward row, the gauge, the text and the move button from them. The step it settles on
 * stays in _processingMember, on which the two click handlers act later. The double view pairs two
 * such cells for one row.
 */
#include "Features/LiveOps/Achievements/Account/UIAccountAchievementsListCellPresenter.h"

#include <algorithm>

#include "Base/Numbers/Arithmetic.h"
#include "Data/Tables/Achievements/AchievementAccountTable.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Achievements/Account/AchievementDescription.h"
#include "Features/LiveOps/Achievements/Account/UIAccountAchievementsListRewardPresenter.h"
#include "Features/LiveOps/Achievements/Progress/AchievementGroupProgressChecker.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Openers/Guides.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIAccountAchievementsListCellPresenter> registeredUIAccountAchievementsListCellPresenter;
const RegisterComponent<UIAccountAchievementsListCellDoubleViewPresenter>
    registeredUIAccountAchievementsListCellDoubleViewPresenter;

}

void UIAccountAchievementsListCellPresenter::LoadContents(const AchievementAccountGrouped* group) {
    Owner().SetActive(group != nullptr);
    // Cleared before the early return, so that a cell emptied on reuse no longer reacts to clicks
    // for the group it showed before.
    _processingMember = nullptr;
    if (!group) return;
    const auto [state, progress, key] = _progressChecker->GetState(*group);
    using enum AchievementGroupProgressChecker::AchievementGroupRewardState;
    // Any state besides the two named ones ends up as InProgress.
    const Look look = state == CouldReceive ? Look::CouldReceive
                      : state == Received   ? Look::Received
                                            : Look::InProgress;
    // The position in Look is the state number: CouldReceive 0, Received 1, InProgress 2.
    // Reordering the enumerators changes what is shown.
    _stateFSMController->SetStateWithoutTransition(static_cast<int>(look));
    // The key has to be that of a step of this very group, because the result is dereferenced and
    // also gives the index for the reward row.
    const auto current = std::ranges::find(*group, key, &AchievementAccountInfo::Key);
    _processingMember = &*current;
    ShowRewards(*group, static_cast<int>(std::ranges::distance(group->begin(), current)), look);
    // "33/2" would only puzzle players.
    ShowProgress(look == Look::CouldReceive ? PlayConditionProgress(progress.Target, progress.Target) : progress);
    _descriptionText->Text = DescribeAchievement(*_processingMember, *_textRepo, *_playConditionTextBuilder);
    // The move service is optional, so its presence is tested before CanMove is asked.
    _moveButton->SetActive(look == Look::InProgress && _forceUIMoveService &&
                           _forceUIMoveService->CanMove(*_processingMember->PlayCondition));
}

void UIAccountAchievementsListCellPresenter::ShowRewards(const AchievementAccountGrouped& group, int current,
                                                         Look look) const {
    using enum UIAccountAchievementsListRewardPresenter::State;
    // The row starts at the last multiple of the slot count. With 4 slots and current step 5,
    // first is 4: the slots show steps 4 to 7, with 4 received, 5 current, and 6 and 7 later.
    const int slots = static_cast<int>(_rewardList.size()), first = Floor(current, slots);
    for (int i = 0; i < slots; ++i) {
        const int step = first + i;
        auto& slot = *_rewardList[static_cast<std::size_t>(i)];
        slot.Owner().SetActive(step < group.Count());
        // A last row may be partly empty: of 6 steps in 4 slots, the second row shows steps 4 and
        // 5 and hides the other two slots.
        if (step >= group.Count()) continue;
        slot.LoadContents(group[step].RewardItems.Single());
        slot.SetState(step < current || look == Look::Received ? Received : step == current ? Current : Later);
    }
}

void UIAccountAchievementsListCellPresenter::ShowProgress(const PlayConditionProgress& progress) const {
    // Progress may run past the target, and the gauge has to stop at full.
    _gauge->FillAmount = std::min(progress.GetProgressRate(), 1.0f);
    _gaugeText->Text = progress.ToDisplayString();
}

void UIAccountAchievementsListCellPresenter::HandleOnClickClaim() {
    // The cell leaves the claim to the callback from Init, which has to be set by then, as calling
    // an empty std::function throws.
    if (_processingMember) _actionClaimReward(*_processingMember);
}

void UIAccountAchievementsListCellPresenter::HandleOnClickMove() {
    if (_processingMember && _forceUIMoveService) {
        _forceUIMoveService->Move(*_processingMember->PlayCondition, false);
    }
}

void UIAccountAchievementsListCellPresenter::Describe(ComponentRecord<UIAccountAchievementsListCellPresenter>& record) {
    using Self = UIAccountAchievementsListCellPresenter;
    record.Fields<&Self::_rewardList, &Self::_gauge, &Self::_gaugeText, &Self::_descriptionText, &Self::_moveButton,
                  &Self::_stateFSMController>();
    record.Operations<&Self::HandleOnClickClaim, &Self::HandleOnClickMove>();
    record.Injects<&Self::_progressChecker, &Self::_playConditionTextBuilder, &Self::_forceUIMoveService,
                   &Self::_textRepo>();
}

void UIAccountAchievementsListCellDoubleViewPresenter::Describe(
    ComponentRecord<UIAccountAchievementsListCellDoubleViewPresenter>& record) {
    using Self = UIAccountAchievementsListCellDoubleViewPresenter;
    record.Fields<&Self::_left, &Self::_right>();
}

}
