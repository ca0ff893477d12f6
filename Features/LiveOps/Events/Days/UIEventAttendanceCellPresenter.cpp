/*
 * Shows one day of an attendance event with its number, its state and its reward, and reports taps
 * together with that state. The reward goes to one of several views, depending on which of them
 * the template has and whether the special one accepts it. The stored state is shared by loading,
 * tapping and the completion animation, so a tap reports what the cell shows at that moment.
 */
#include "Features/LiveOps/Events/Days/UIEventAttendanceCellPresenter.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Events/EventAttendanceTables.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Collections/Blocks/BlockPopupOpeners.h"
#include "Features/LiveOps/Events/Days/UIEventSpecialRewardPresenter.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Features/LiveOps/Events/Rewards/UIEventRewardCellPresenter.h"
#include "Framework/Looks/Selection/UICompleteBadge.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"

namespace Nimb::Game {

void UIEventAttendanceCellPresenter::LoadContents(const EventAttendanceMemberInfo& info, EventMemberState state,
                                                  int dayCount) {
    _state = state;
    // The number of the state picks the look, so the controller's states have to stand in the
    // order of the enum.
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(state));
    _dayCountText->Text = TextRepoUtils::Format(*_textRepo, EventTextKeys::AttenddanceEventDayCountFormat, dayCount);
    _completeBadge->LoadContents(state == EventMemberState::Received);
    ShowReward(info, dayCount);
}

void UIEventAttendanceCellPresenter::ShowReward(const EventAttendanceMemberInfo& info, int dayCount) {
    // A template may lack some of the views, and those are passed over.
    const auto show = [](const Component* view, bool isShown) {
        if (view) view->Owner().SetActive(isShown);
    };
    // Cells are loaded again for other days, so what an earlier reward turned on has to be hidden
    // first.
    show(_eventRewardPresenter.Get(), false);
    show(_itemInfo.Get(), false);
    const bool hasBoth = _specialRewardPresenterBase && _eventRewardPresenter;
    // With both views there is no need to ask, as the reward cell takes the contents. A special
    // view on its own decides by its result: if it returns false it is hidden, and the item info
    // is next in line.
    const bool isSpecial =
        hasBoth || (_specialRewardPresenterBase && _specialRewardPresenterBase->LoadContents(info.RewardItems()));
    show(_specialRewardPresenterBase.Get(), isSpecial);
    if (hasBoth) return ShowRewardCell(info, dayCount);
    if (isSpecial || !_itemInfo) return;
    // This view has room for one reward, so it takes the first, and the group mustn't be empty
    // here.
    const RewardPair reward = info.RewardItems()[0];
    _itemInfo->Owner().SetActive(true);
    _itemInfo->LoadContents(reward.Key, reward.Amount);
}

void UIEventAttendanceCellPresenter::ShowRewardCell(const EventAttendanceMemberInfo& info, int dayCount) {
    // The tables have to be in place before the contents are loaded, and the cell is turned on
    // once it is filled.
    _eventRewardPresenter->Init(*_blockDetailTable, *_blockDetailPopupOpener);
    _eventRewardPresenter->LoadContents(info, _state, dayCount);
    _eventRewardPresenter->Owner().SetActive(true);
    // The tap on the inner cell is led to the day's own handler. The key isn't needed, since the
    // listener goes by the state.
    _eventRewardPresenter->OnClickReceiveAttendanceButton = [this](const EventAttendanceKey&) { HandleOnClick(); };
}

Task<> UIEventAttendanceCellPresenter::PlayAndWaitCompleteAnimationAsync() {
    // Set before the animation starts. A tap while it runs then reports a taken day, which the
    // group ignores.
    _state = EventMemberState::Received;
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(_state));
    // The task is handed on without waiting, so the caller can start the next day before this one
    // is done.
    return _completeBadge->PlayAndWaitCompleteAnimationAsync();
}

void UIEventAttendanceCellPresenter::HandleOnClick() {
    // Nothing listens until Init was called, and calling an empty function would throw.
    if (_onClick) _onClick(_state);
}

void UIEventAttendanceCellPresenter::Describe(ComponentRecord<UIEventAttendanceCellPresenter>& record) {
    using Self = UIEventAttendanceCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_dayCountText, &Self::_specialRewardPresenterBase,
                  &Self::_eventRewardPresenter, &Self::_itemInfo, &Self::_completeBadge>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_textRepo, &Self::_blockDetailTable, &Self::_blockDetailPopupOpener>();
}

namespace {
const RegisterComponent<UIEventAttendanceCellPresenter> registeredUIEventAttendanceCellPresenter;
}

}
