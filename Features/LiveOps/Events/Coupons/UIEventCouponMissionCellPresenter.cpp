/*
 * Fills a mission card with its progress, as numbers and as looks, and with the block it asks for,
 * if it asks for one. Init has to run before LoadContents, since the counts come from the checker
 * that Init stores. LoadContents lets the base class take the mission first and then draws the
 * parts that are special to this card. The reward bubble is optional, and the card works without
 * it.
 */
#include "Features/LiveOps/Events/Coupons/UIEventCouponMissionCellPresenter.h"

#include <algorithm>

#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Features/LiveOps/Events/Rewards/UIEventRewardCellPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Flows/Rewards/UIRewardBubbleGroupPresenter.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"

namespace Nimb::Game {

namespace {

// There is a look for each count, up to some end.
void ShowCount(Framework::SimpleFSMController& looks, std::int64_t count) {
    // A count beyond the last look keeps that look, and a negative one gets the first. With 6
    // states, 9 gives state 5 and -1 gives state 0. There must be at least one state, or the upper
    // bound would lie below the lower one.
    looks.SetStateWithoutTransition(static_cast<int>(std::clamp<std::int64_t>(count, 0, looks.StateCount() - 1)));
}

}

void UIEventCouponMissionCellPresenter::Init(const IAccountConditionChecker& accountConditionChecker,
                                             BlockDetailPopupOpener& blockDetailPopupOpener,
                                             const BlockDetailTable& blockDetailTable,
                                             OnClickAction onClickActionButton, OnClickReceive onClickReceiveButton) {
    _accountConditionChecker = &accountConditionChecker;
    UIEventMissionCellPresenter::Init(std::move(onClickActionButton), std::move(onClickReceiveButton));
    _uiEventRewardCellPresenter->Init(blockDetailTable, blockDetailPopupOpener);
    // A tap on the bubble takes the same way as one on the receive button. The state it reports
    // isn't needed here.
    if (_rewardBubbleGroupPresenter) {
        _rewardBubbleGroupPresenter->Init([this](RewardState) { HandleOnClickReceiveButton(); });
    }
}

void UIEventCouponMissionCellPresenter::LoadContents(const EventMissionMemberInfo& info, EventMemberState state) {
    // Has to come first: the steps below read the mission key and the mission info, which this
    // class doesn't set itself.
    UIEventMissionCellPresenter::LoadContents(info, state);
    if (_rewardBubbleGroupPresenter) {
        // The bubble shows the first reward alone, so a mission with a bubble needs at least one.
        _rewardBubbleGroupPresenter->LoadContents(info.RewardItems()[0]);
        _rewardBubbleGroupPresenter->SetRewardState(ToRewardState(state));
    }
    ShowCounts();
    ShowWantedBlock();
}

// The texts give the true numbers, while the looks stop at their last state. At 12 of 15 with 11
// looks, the texts read "12" and "/15", but both looks are in state 10.
void UIEventCouponMissionCellPresenter::ShowCounts() {
    const auto [current, target] = _accountConditionChecker->GetProgress(_eventMissionKey);
    ShowCount(*_conditionMaxFSMController, target);
    ShowCount(*_conditionPresentFSMController, current);
    _conditionMaxText->Text = "/" + std::to_string(target);
    _conditionPresentText->Text = std::to_string(current);
}

void UIEventCouponMissionCellPresenter::ShowWantedBlock() {
    const auto& condition = _missionMemberInfo->Condition();
    // A mission may have no condition at all, so that is checked before its key is read.
    const bool isWanted = condition && condition->Key == PlayEventType::Event_CollectSpecialBlockKey;
    _uiEventRewardCellPresenter->Owner().SetActive(isWanted);
    if (!isWanted) return;
    // Reached for the collecting condition alone, as the value of another kind need not be a block
    // key.
    const BlockKey block = PlayConditionUtils::GetValue1AsBlockKey(*condition);
    // The block is what the player has to collect and not a gift, hence the amount of 0 and a
    // state in which nothing can be taken.
    _uiEventRewardCellPresenter->LoadContents(RewardPair(block, 0), EventMemberState::Progress);
}

void UIEventCouponMissionCellPresenter::PlayReceiveAnimation() {
    if (_rewardBubbleGroupPresenter) _rewardBubbleGroupPresenter->PlayActiveAnimation();
}

void UIEventCouponMissionCellPresenter::Describe(ComponentRecord<UIEventCouponMissionCellPresenter>& record) {
    using Self = UIEventCouponMissionCellPresenter;
    record.Extends<UIEventMissionCellPresenter>();
    record.Fields<&Self::_uiEventRewardCellPresenter, &Self::_conditionMaxFSMController,
                  &Self::_conditionPresentFSMController, &Self::_conditionMaxText, &Self::_conditionPresentText,
                  &Self::_rewardBubbleGroupPresenter>();
}

namespace {
const RegisterComponent<UIEventCouponMissionCellPresenter> registeredUIEventCouponMissionCellPresenter;
}

}
