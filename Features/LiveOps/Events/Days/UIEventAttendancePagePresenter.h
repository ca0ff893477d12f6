#pragma once

#include "Engine/Animation/Animator.h"
#include "Features/LiveOps/Events/Pages/EventPagePresenter.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"

namespace Nimb::Game {

class UIEventAttendanceCellGroupPresenter;

// A gift for each day, a week at a time.
class UIEventAttendancePagePresenter : public EventPagePresenter {
public:
    void Init() override;
    void LoadContents(const EventKey& eventKey) override;
    void Purge() override {}
    void HandleOnReceivedAllReward();
    // Called by the animation once the next week covers the old one.
    void ReplaceGroup();
    static void Describe(ComponentRecord<UIEventAttendancePagePresenter>& record);

private:
    Task<> ReplaceGroupLaterAsync();
    // Which of the event's days are seen, unless these are all.
    void ShowDays();

    // The next one is only seen while they change.
    Handle<UIEventAttendanceCellGroupPresenter> _currentGroup, _nextGroup;
    Handle<Animator> _animator;
    std::string _changeAnimationTriggerName;
    Handle<UIText> _daysText;
    EventPanelServant* _eventPanelServant = nullptr;
    const EventTableContainer* _eventTableContainer = nullptr;
    const TextRepo* _textRepo = nullptr;

    EventKey _eventKey;
    EventAttendanceGroupItem _currentGroupItem;
    // Until the next one has taken its place.
    bool _isGroupOver = false;
};

// All days in one row.
class UIEventTrainAttendancePagePresenter : public EventPagePresenter {
public:
    void Init() override {}
    void LoadContents(const EventKey& eventKey) override;
    void Purge() override {}
    static void Describe(ComponentRecord<UIEventTrainAttendancePagePresenter>& record);

private:
    Handle<ScrollRect> _scrollRect;
    Handle<UIEventAttendanceCellGroupPresenter> _days;
    // So far to the right of the middle.
    float _focusOffset = -180;
    EventPanelServant* _eventPanelServant = nullptr;
};

}
