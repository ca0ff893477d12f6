/*
 * Adds a check on each frame tick to the end of a pipe, so that it pushes again when time alone
 * changes the result. Push stores the input and sends a first result, and Update compares the
 * present state with the stored one and pushes only on a difference.
 */
#include "Framework/Pipeline/Links/TimerPipe.h"

#include "Base/Time/ClockUtils.h"
#include "Engine/Frame/FrameLoop.h"

namespace Nimb::Framework {

void TimerPipe::OnConnect() {
    // The next link is connected before ticks begin, and in OnDisconnect the ticks end first, so
    // no tick reaches an unconnected link.
    PipeExit::OnConnect();
    _subscription = FrameLoop::On(FrameLoop::Step::Tick).Subscribe([this] { Update(); });
}

void TimerPipe::OnDisconnect() {
    _subscription.Dispose();
    PipeExit::OnDisconnect();
}

void TimerPipe::Push(UtcTime targetTime) {
    _targetTime = targetTime;
    _prevState = IsPassed();
    PipeExit::Push(_prevState);
}

bool TimerPipe::IsPassed() const { return ClockUtils::Now(_clock).IsFutureThan(*_targetTime); }

void TimerPipe::Update() {
    // Nothing is compared until a first time has come in. Push takes the state anew and stores it,
    // so one change is sent once.
    if (_targetTime && IsPassed() != _prevState) Push(*_targetTime);
}

void RepeatedTimerPipe::OnConnect() {
    PipeExit::OnConnect();
    if (_subscription) throw InvalidOperationException("이미 Connect된 파이프입니다.");
    _subscription = FrameLoop::On(FrameLoop::Step::Tick).Subscribe([this] { Update(); });
}

void RepeatedTimerPipe::OnDisconnect() {
    // Read before Dispose, and thrown on only at the end, so that the next links are told in
    // either case.
    const bool wasConnected = static_cast<bool>(_subscription);
    _subscription.Dispose();
    PipeExit::OnDisconnect();
    if (!wasConnected) throw InvalidOperationException("이미 Disconnect된 파이프입니다.");
}

void RepeatedTimerPipe::Push(const RepeatedTime& time) {
    _time = time;
    // Pushes even when the index is the same as before, since the start or the period may have
    // changed.
    PushNext(PeriodIndex());
}

int RepeatedTimerPipe::PeriodIndex() const {
    return UtcTime::GetPeriodIndex(_time->Start, ClockUtils::Now(_clock), _time->Period);
}

void RepeatedTimerPipe::PushNext(int periodIndex) {
    _periodIndex = periodIndex;
    // A start of 10:00, a period of one hour and an index of 2 give 12:00.
    PipeExit::Push(_time->Start + _time->Period * periodIndex);
}

void RepeatedTimerPipe::Update() {
    if (!_time) return;
    // If several periods pass between two ticks, only the latest is pushed.
    if (const int periodIndex = PeriodIndex(); periodIndex != _periodIndex) PushNext(periodIndex);
}

}
