/*
 * Two pages for daily gifts: one shows a group of days at a time, the other puts them in a row and
 * scrolls to the day that matters. In the first, the current group tells the page when its last
 * gift is taken, and the page asks the servant for the group that is active now. If it is another
 * one, the second view is filled, the change is animated, and then the current view takes over the
 * same contents. The animation or a timer triggers that last step, whichever comes first.
 */
#include "Features/LiveOps/Events/Days/UIEventAttendancePagePresenter.h"

#include "Base/Interface/RectTransformUtils.h"
#include "Base/Scenes/Transforms.h"
#include "Data/Tables/Events/EventAttendanceTables.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/LiveOps/Events/Days/UIEventAttendanceCellGroupPresenter.h"
#include "Features/LiveOps/Events/Days/UIEventAttendanceCellPresenter.h"

namespace Nimb::Game {

void UIEventAttendancePagePresenter::Init() {
    // The next group gets no callback, as it just covers the change and hands over to the current
    // one.
    _currentGroup->Init([this] { HandleOnReceivedAllReward(); });
}

void UIEventAttendancePagePresenter::LoadContents(const EventKey& eventKey) {
    _eventKey = eventKey;
    _currentGroupItem = _eventPanelServant->GetActivatedAttendanceEventInfo(eventKey);
    // Drops a change that is still under way, so that its animation or timer finds nothing left to
    // replace.
    _isGroupOver = false;
    _currentGroup->LoadContents(eventKey, _currentGroupItem);
    ShowDays();
}

void UIEventAttendancePagePresenter::ShowDays() {
    const auto daysOf = [this](const EventGroupKey& group) {
        return static_cast<int>(
            _eventTableContainer->EventAttendanceGroupTable[group].EventAttendanceMemberKeys.size());
    };
    // Counts the days of the event over its groups, since the group item knows its own days alone.
    int all = 0;
    for (const EventGroupKey& group : _eventTableContainer->EventDataTable[_eventKey].EventReferenceKeys) {
        all += daysOf(group);
    }
    // Both ends are inclusive. A base of 8 and a group of 7 days give 8 to 14.
    const int first = _currentGroupItem.BaseDayCount, last = first - 1 + daysOf(_currentGroupItem.EventGroupKey);
    // If the group covers the whole event, the range would tell nothing new and is hidden. 7 of 28
    // days are shown, 7 of 7 are not.
    _daysText->Owner().SetActive(last - first + 1 < all);
    _daysText->Text = TextRepoUtils::Format(*_textRepo, EventTextKeys::DaysOfAllFormat, first, last, all);
}

void UIEventAttendancePagePresenter::HandleOnReceivedAllReward() {
    const EventGroupKey before = _currentGroupItem.EventGroupKey;
    _currentGroupItem = _eventPanelServant->GetActivatedAttendanceEventInfo(_eventKey);
    // The same group again means that no further one has begun, so the taken days stay in view.
    if (_currentGroupItem.EventGroupKey == before) return;
    _nextGroup->LoadContents(_eventKey, _currentGroupItem);
    // Must be set before the animation is triggered, because ReplaceGroup does nothing without it.
    _isGroupOver = true;
    _animator->SetTrigger(_changeAnimationTriggerName);
    _animator->Update(0);
    ReplaceGroupLaterAsync();
}

void UIEventAttendancePagePresenter::ReplaceGroup() {
    // Reads and clears the flag in one step. Animation and timer both end up here, and the second
    // of them leaves at once instead of loading the group again.
    if (!std::exchange(_isGroupOver, false)) return;
    _currentGroup->LoadContents(_eventKey, _currentGroupItem);
    ShowDays();
}

// The player must not be left with a week that is over, even if the animation never comes to its end.
Task<> UIEventAttendancePagePresenter::ReplaceGroupLaterAsync() {
    // Has to be longer than the animation needs to cover the old week, or the days would change in
    // plain sight.
    constexpr double longest = 1.5;
    co_await IfAlive(*this, Delay(longest));
    ReplaceGroup();
}

void UIEventAttendancePagePresenter::Describe(ComponentRecord<UIEventAttendancePagePresenter>& record) {
    using Self = UIEventAttendancePagePresenter;
    record.Fields<&Self::_currentGroup, &Self::_nextGroup, &Self::_animator, &Self::_changeAnimationTriggerName,
                  &Self::_daysText>();
    record.Operations<&Self::ReplaceGroup>();
    record.Injects<&Self::_eventPanelServant, &Self::_eventTableContainer, &Self::_textRepo>();
}

// The order matters: the cells must exist before the layout is computed, and the layout must be
// done before the place of a day can be measured. The group needs at least one cell, or there is
// no focus target.
void UIEventTrainAttendancePagePresenter::LoadContents(const EventKey& eventKey) {
    _days->LoadContents(eventKey, _eventPanelServant->GetActivatedAttendanceEventInfo(eventKey));
    RectTransform& content = *_scrollRect->Content;
    LayoutRebuilder::ForceRebuildLayoutImmediate(content);
    const RectTransform& day = _days->GetFocusTarget().Owner().GetRectTransform();
    const float place = RectTransformUtils::FocusContentInViewport(day, _scrollRect->ViewportRectangle(), content).x;
    // Just the horizontal part of the place is used. With the default offset, a place of -400
    // becomes -580.
    SetLocalPosX(content, place + _focusOffset);
}

void UIEventTrainAttendancePagePresenter::Describe(ComponentRecord<UIEventTrainAttendancePagePresenter>& record) {
    using Self = UIEventTrainAttendancePagePresenter;
    record.Fields<&Self::_scrollRect, &Self::_days, &Self::_focusOffset>();
    record.Injects<&Self::_eventPanelServant>();
}

namespace {
const RegisterComponent<UIEventAttendancePagePresenter> registeredUIEventAttendancePagePresenter;
const RegisterComponent<UIEventTrainAttendancePagePresenter> registeredUIEventTrainAttendancePagePresenter;
}

}
