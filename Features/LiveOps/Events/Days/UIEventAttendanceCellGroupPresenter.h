#pragma once

#include <functional>
#include <vector>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"

namespace Nimb::Game {

class UIEventAttendanceCellPresenter;

// The days of a group. One tap takes all gifts that wait.
class UIEventAttendanceCellGroupPresenter : public Component {
public:
    // Called when the last gift of the group is taken.
    void Init(std::function<void()> onReceivedAllReward) { _onReceivedAllReward = std::move(onReceivedAllReward); }
    void LoadContents(const EventKey& eventKey, const EventAttendanceGroupItem& currentGroupItem);
    void HandleOnClickCell(EventMemberState state);
    // What the player wants to see first: the last gift that waits, or else the last one taken.
    const UIEventAttendanceCellPresenter& GetFocusTarget() const;

    void OnEnable() override { _cts = {}; }
    void OnDisable() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<UIEventAttendanceCellGroupPresenter>& record);

private:
    EventMemberState StateOf(int day) const;
    Task<> ReceiveAsync();
    Task<> PlayCompleteAsync(int from, int to);

    std::vector<Handle<UIEventAttendanceCellPresenter>> _attendanceCells;
    // Where there is one, there are as many cells as days.
    Handle<UIEventAttendanceCellPresenter> _cellTemplate;
    const EventTableContainer* _eventTableContainer = nullptr;
    EventPanelServant* _eventPanelServant = nullptr;
    Container* _container = nullptr;

    std::function<void()> _onReceivedAllReward;
    EventKey _eventKey;
    EventAttendanceGroupItem _currentGroupItem;
    OneFlow _flow;
    // As long as it is seen.
    CancellationSource _cts;
};

}
