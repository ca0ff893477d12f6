/*
 * Shows the days of an attendance group as cells and claims the waiting gifts when one of them is
 * tapped. Three stretches of days follow from two indices in the group item: taken, waiting and
 * still to come. A claim asks the servant first, then plays the cells one by one, and moves the
 * received index at the end. Disabling the component cancels the token, which stops a claim's
 * animations but not the claim itself.
 */
#include "Features/LiveOps/Events/Days/UIEventAttendanceCellGroupPresenter.h"

#include "Data/Tables/Events/EventAttendanceTables.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Features/LiveOps/Events/Days/UIEventAttendanceCellPresenter.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Framework/Looks/Lists/SceneObjectUtils.h"

namespace Nimb::Game {

void UIEventAttendanceCellGroupPresenter::LoadContents(const EventKey& eventKey,
                                                       const EventAttendanceGroupItem& currentGroupItem) {
    _eventKey = eventKey;
    _currentGroupItem = currentGroupItem;
    const auto& days =
        _eventTableContainer->EventAttendanceGroupTable[currentGroupItem.EventGroupKey].EventAttendanceMemberKeys;
    // Without a template the cells are those placed by hand, and their number may differ from that
    // of the days.
    if (_cellTemplate) {
        Framework::SceneObjectUtils::ReallocateItemToGivenCount(_container, &GetTransform(), *_cellTemplate,
                                                                _attendanceCells, static_cast<int>(days.size()));
    }
    // Stops at the shorter of the two lists, so neither spare cells nor spare days are touched.
    for (std::size_t i = 0; i < std::min(days.size(), _attendanceCells.size()); ++i) {
        const int day = static_cast<int>(i);
        _attendanceCells[i]->Init([this](EventMemberState state) { HandleOnClickCell(state); });
        // Indices start anew in each group, while the day shown counts on through the event. Index
        // 2 in a group with a base of 8 is day 10.
        _attendanceCells[i]->LoadContents(_eventTableContainer->EventAttendanceMemberTable[days[i]], StateOf(day),
                                          day + currentGroupItem.BaseDayCount);
    }
}

// Both indices are inclusive. With 1 received and 3 current, days 0 and 1 are taken, 2 and 3 wait,
// and 4 onwards are still to come. A received index of -1 means that nothing is taken yet.
EventMemberState UIEventAttendanceCellGroupPresenter::StateOf(int day) const {
    if (day <= _currentGroupItem.ReceivedIndexOfGroup) return EventMemberState::Received;
    return day > _currentGroupItem.CurrentIndexOfGroup ? EventMemberState::Progress : EventMemberState::Receivable;
}

const UIEventAttendanceCellPresenter& UIEventAttendanceCellGroupPresenter::GetFocusTarget() const {
    const auto& [group, current, received, target, base] = _currentGroupItem;
    // With 1 received and 3 current this is cell 3, and with both at 3 it is cell 3 as well. If
    // both are -1, the floor of 0 gives the first cell. A group without cells makes at() throw.
    return *_attendanceCells.at(static_cast<std::size_t>(std::max({current > received ? current : received, 0})));
}

void UIEventAttendanceCellGroupPresenter::HandleOnClickCell(EventMemberState state) {
    if (state == EventMemberState::Receivable) _flow.Run([this] { return ReceiveAsync(); });
}

Task<> UIEventAttendanceCellGroupPresenter::ReceiveAsync() {
    // Taken before the first wait, because OnEnable puts a new source in place. A page that was
    // closed and opened again would otherwise look alive to the old claim.
    const CancellationToken token = _cts.Token();
    // The range is fixed before the wait, so that loading other contents meanwhile doesn't change
    // which days are played.
    const int from = _currentGroupItem.ReceivedIndexOfGroup + 1, to = _currentGroupItem.CurrentIndexOfGroup;
    co_await _eventPanelServant->ReceiveAttendanceRewardAsync(_eventKey, _currentGroupItem.TargetDay);
    // The gifts are claimed by now even if the page is hidden. The servant has to hear of it
    // before the next line ends the flow.
    if (token.IsRequested()) _eventPanelServant->OnClaimedBehindPage();
    token.ThrowIfRequested();
    co_await PlayCompleteAsync(from, to);
    token.ThrowIfRequested();
    _currentGroupItem.ReceivedIndexOfGroup = to;
    // The index counts from 0, so with 7 cells the last gift is taken when this reaches 6.
    if (to + 1 == std::ssize(_attendanceCells) && _onReceivedAllReward) _onReceivedAllReward();
}

// One after the other. Ends with the last one.
Task<> UIEventAttendanceCellGroupPresenter::PlayCompleteAsync(int from, int to) {
    constexpr double pause = 0.15;
    const CancellationToken token = _cts.Token();
    Task<> last;
    for (int day = from; day <= to; ++day) {
        if (day > from) co_await Delay(pause);
        token.ThrowIfRequested();
        // Started but not awaited here, so the animations overlap. For days 2 to 4 there are two
        // pauses between three starts.
        last = _attendanceCells.at(static_cast<std::size_t>(day))->PlayAndWaitCompleteAnimationAsync();
    }
    co_await last;
}

void UIEventAttendanceCellGroupPresenter::Describe(ComponentRecord<UIEventAttendanceCellGroupPresenter>& record) {
    using Self = UIEventAttendanceCellGroupPresenter;
    record.Fields<&Self::_attendanceCells, &Self::_cellTemplate>();
    record.Injects<&Self::_eventTableContainer, &Self::_eventPanelServant, &Self::_container>();
}

namespace {
const RegisterComponent<UIEventAttendanceCellGroupPresenter> registeredUIEventAttendanceCellGroupPresenter;
}

}
