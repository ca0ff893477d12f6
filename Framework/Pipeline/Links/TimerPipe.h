#pragma once

#include <optional>

#include "Base/Time/Clock.h"
#include "Engine/Core/Event.h"
#include "Framework/Pipeline/Links/PipeExit.h"

// Ends of pipes that also push by themselves as time goes by.
namespace Nimb::Framework {

// Tells whether a time is over, at once and again when that changes.
class TimerPipe : public PipeExit<bool> {
public:
    explicit TimerPipe(const IClock& clock) : PipeExit(clock), _clock(clock) {}

    void OnConnect() override;
    void OnDisconnect() override;

protected:
    void Push(UtcTime targetTime);

private:
    bool IsPassed() const;
    void Update();

    const IClock& _clock;
    Subscription _subscription;
    std::optional<UtcTime> _targetTime;
    bool _prevState = false;
};

struct RepeatedTime {
    UtcTime Start;
    Milliseconds Period;
};

// Tells when the next period begins, at once and again whenever one has.
class RepeatedTimerPipe : public PipeExit<UtcTime> {
public:
    explicit RepeatedTimerPipe(const IClock& clock) : PipeExit(clock), _clock(clock) {}

    void OnConnect() override;
    void OnDisconnect() override;

protected:
    void Push(const RepeatedTime& time);

private:
    int PeriodIndex() const;
    void PushNext(int periodIndex);
    void Update();

    const IClock& _clock;
    Subscription _subscription;
    std::optional<RepeatedTime> _time;
    int _periodIndex = 0;
};

}
