/*
 * Fills one reward cell from a mission, an attendance day or a bare reward, and hands taps on to
 * the callbacks its owner has set. Each way of loading ends in ShowState and then ShowReward,
 * which raises OnLoadContents last. Init has to come before a block is loaded, since it brings the
 * block table and the popup opener. The state kept by the last load or by PlayReceiveAnimation
 * decides whether a tap may claim the reward.
 */
#include "Features/LiveOps/Events/Rewards/UIEventRewardCellPresenter.h"

#include "Base/Scenes/SceneObjects.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Events/EventAttendanceTables.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/NimbFormatter.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Collections/Blocks/BlockPopupOpeners.h"
#include "Features/LiveOps/Events/Missions/EventMissionTexts.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/Selection/UICompleteBadge.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"
#include "Game/Flows/Rewards/UIRewardBubblePresenter.h"
#include "Game/Rules/Texts/PlayConditionTextBuilder.h"

namespace Nimb::Game {

// RewardState::Get is never a result here, though HandleRewardState accepts it on the way back.
RewardState ToRewardState(EventMemberState state) {
    switch (state) {
        case EventMemberState::Progress: return RewardState::Lock;
        case EventMemberState::Receivable: return RewardState::Active;
        case EventMemberState::Received: return RewardState::Received;
    }
    throw ArgumentOutOfRangeException("state");
}

void UIEventRewardCellPresenter::Init(const BlockDetailTable& blockDetailTable,
                                      BlockDetailPopupOpener& blockDetailPopupOpener) {
    // Only the addresses are kept, so both objects must outlive the cell's use of them.
    _blockDetailTable = &blockDetailTable;
    _blockDetailPopupOpener = &blockDetailPopupOpener;
    if (_rewardBubblePresenter) {
        // The bubble reports its own changes of state through this, so that the rest of the cell
        // can follow its look.
        _rewardBubblePresenter->Init([this](RewardState rewardState) { HandleRewardState(rewardState); });
    }
}

void UIEventRewardCellPresenter::LoadContents(const Data::EventMissionMemberInfo& info, EventMemberState state) {
    _eventMissionKey = info.Key;
    // Stored before ShowReward, because listeners of OnLoadContents may ask for the mission. It is
    // a pointer into the caller's data, which has to stay alive while the cell shows it.
    _eventMissionMemberInfo = &info;
    // The cell has room for one reward, so the first is taken. The list must not be empty.
    const RewardPair reward = info.RewardItems()[0];
    if (_rewardBubblePresenter) {
        _rewardBubblePresenter->LoadContents(reward);
        _rewardBubblePresenter->SetRewardState(ToRewardState(state));
    }
    ShowState(state);
    if (_icon) _icon->SetCataloguedSpriteAsync(info.MemberImage.IconAsset, Framework::Placeholder::Shown);
    if (_missionText) _missionText->Text = DescribeMission(info, *_playConditionTextBuilder, *_textRepo);
    ShowReward(reward);
}

void UIEventRewardCellPresenter::LoadContents(const EventAttendanceMemberInfo& info, EventMemberState state,
                                              int dayCount) {
    _eventAttendanceKey = info.Key;
    if (_dayCountText) {
        _dayCountText->Text =
            NimbFormatter::Format((*_textRepo)[EventTextKeys::AttenddanceEventDayCountFormat], dayCount);
    }
    // Goes through the virtual overload for bare rewards, so an override of that one also affects
    // days. It also sets the complete badge, which the mission overload leaves alone.
    LoadContents(info.RewardItems()[0], state);
}

void UIEventRewardCellPresenter::LoadContents(const RewardPair& reward, EventMemberState state) {
    ShowState(state);
    if (_completeBadge) _completeBadge->LoadContents(state == EventMemberState::Received);
    ShowReward(reward);
}

void UIEventRewardCellPresenter::ShowState(EventMemberState state) {
    _state = state;
    // The number of the enum value is the number of the controller's state, so the two must keep
    // the same order. A load sets the look without a transition; PlayReceiveAnimation uses one.
    if (_rewardFSMController) _rewardFSMController->SetStateWithoutTransition(static_cast<int>(state));
}

void UIEventRewardCellPresenter::ShowReward(const RewardPair& reward) {
    _reward = reward;
    const auto block = reward.Key.TryCast<BlockKey>();
    if (_costumeLoader) SetGOActive(*_costumeLoader, false);
    // A cell may be loaded again with another kind of reward, so the block preview is switched off
    // as well as on.
    if (_blockLoader) SetGOActive(*_blockLoader, block.has_value());
    if (block && _blockLoader) _blockLoader->LoadContents((*_blockDetailTable)[*block]);
    if (_itemLoader) {
        SetGOActive(*_itemLoader, true);
        _itemLoader->LoadContents(reward.Key, reward.Amount);
        // Cleared first, or a cell that held a block before would still open that block's popup
        // for its new reward.
        _itemLoader->OnLongPresesDown = {};
        if (block) {
            // The opener and the key are copied into the handler, which therefore does not depend
            // on the cell's members later.
            _itemLoader->OnLongPresesDown = [opener = _blockDetailPopupOpener, key = *block] {
                opener->OpenForSaleProductAsync({key}, 0);
            };
        }
    }
    // Comes last, so a listener finds the cell's state and reward already in place.
    if (OnLoadContents) OnLoadContents();
}

void UIEventRewardCellPresenter::PlayReceiveAnimation() {
    // Set before the animations start, so that another tap on the receive button is turned away
    // while they run.
    _state = EventMemberState::Received;
    if (_rewardFSMController) _rewardFSMController->TransitionToState(static_cast<int>(_state));
    if (_rewardBubblePresenter) _rewardBubblePresenter->PlayActiveAnimation();
}

void UIEventRewardCellPresenter::HandleOnClickReceiveButton() {
    if (_state != EventMemberState::Receivable) return;
    // Each callback gets the key of its own kind of load. If an owner sets both, both are called.
    if (OnClickReceiveMissionButton) OnClickReceiveMissionButton(_eventMissionKey);
    if (OnClickReceiveAttendanceButton) OnClickReceiveAttendanceButton(_eventAttendanceKey);
}

void UIEventRewardCellPresenter::HandleOnClickActionButton() {
    // Without a loaded mission there is nothing to pass on, so the tap is dropped.
    if (OnClickActionButton && _eventMissionMemberInfo) OnClickActionButton(*_eventMissionMemberInfo);
}

void UIEventRewardCellPresenter::HandleOnClick() {
    // Unlike the receive button, this passes the tap on in whatever state the cell is.
    if (OnClick) OnClick(_state);
}

// Changes the look but not _state. When the bubble goes to Get, for example, the controller shows
// Received, while taps are still judged by the state that the last load or PlayReceiveAnimation
// set.
void UIEventRewardCellPresenter::HandleRewardState(RewardState rewardState) {
    const EventMemberState state = [rewardState] {
        switch (rewardState) {
            case RewardState::Lock: return EventMemberState::Progress;
            case RewardState::Active: return EventMemberState::Receivable;
            case RewardState::Get:
            case RewardState::Received: return EventMemberState::Received;
        }
        throw ArgumentOutOfRangeException("rewardState");
    }();
    if (_rewardFSMController) _rewardFSMController->SetStateWithoutTransition(static_cast<int>(state));
}

void UIEventRewardCellPresenter::UseRotation(bool value) {
    if (_blockLoader) _blockLoader->UseRotation(value);
}

void UIEventRewardCellPresenter::Describe(ComponentRecord<UIEventRewardCellPresenter>& record) {
    using Self = UIEventRewardCellPresenter;
    record.Fields<&Self::_rewardFSMController, &Self::_icon, &Self::_missionText, &Self::_dayCountText,
                  &Self::_completeBadge, &Self::_itemLoader, &Self::_blockLoader, &Self::_costumeLoader,
                  &Self::_rewardBubblePresenter>();
    record.Injects<&Self::_playConditionTextBuilder, &Self::_textRepo>();
    record.Operations<&Self::HandleOnClickReceiveButton, &Self::HandleOnClickActionButton, &Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UIEventRewardCellPresenter> registeredUIEventRewardCellPresenter;
}

}
