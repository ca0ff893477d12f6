/*
 * Runs a count as a loop of tasks: StartCountDown refreshes once and then starts UpdateAsync,
 * which refreshes after each interval until the count is over. Each stop raises _count, so a loop
 * that still waits for an older number finds that it is out of date and ends.
 */
#include "Framework/Widgets/Timers/UIElementCountDownByClock.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Data/Texts/DurationText.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Widgets/Elements/ProgressBars.h"

namespace Nimb::Framework {

void UIElementCountDownByClock::StartCountDown(const IClock& clock, UtcTime endTime, Milliseconds duration,
                                               const std::string& timeFormat) {
    StopCounting();
    _clock = &clock;
    _endTime = endTime;
    // Less than a millisecond stands for no duration, and the whole bar then covers the time from
    // now to the end.
    _duration = duration < Milliseconds(1) ? endTime - ClockUtils::Now(clock) : duration;
    if (!timeFormat.empty()) TimeFormat = timeFormat;
    _activeCounting = true;
    const int count = _count;
    Refresh();
    // A listener may have begun another count.
    if (_activeCounting && count == _count) UpdateAsync(count);
}

void UIElementCountDownByClock::StopCounting() {
    _activeCounting = false;
    ++_count;
}

Task<> UIElementCountDownByClock::UpdateAsync(int count) {
    while (true) {
        co_await Delay(_updateInterval);
        // During the wait the widget may have gone, or its count may have been stopped or
        // replaced.
        if (!IsAlive() || count != _count) co_return;
        Refresh();
    }
}

void UIElementCountDownByClock::Refresh() {
    const UtcTime now = ClockUtils::Now(*_clock);
    const Milliseconds remaining = Milliseconds::Max(_endTime - now, Milliseconds::Zero);
    ShowText(remaining);
    ShowProgress(remaining);
    // The end itself still belongs to the count. Counting stops before the event, so that a
    // listener can start another one.
    if (now <= _endTime) return;
    StopCounting();
    OnTimeOver();
}

void UIElementCountDownByClock::ShowText(Milliseconds remaining) const {
    if (!_countDownText) return;
    // Rounds to the nearest second before the format cuts off the rest: 7500 becomes 8000 and
    // shows 8, while 7400 becomes 7900 and shows 7.
    const Milliseconds rounding(std::min<std::int64_t>(1000 - remaining.GetValue() % 1000, 500));
    _countDownText->Text = FormatDuration(remaining + rounding, TimeFormat);
}

void UIElementCountDownByClock::ShowProgress(Milliseconds remaining) const {
    if (!ProgressBar) return;
    const auto duration = static_cast<float>(_duration.GetValue());
    const float left = duration > 0 ? static_cast<float>(remaining.GetValue()) / duration : 0;
    ProgressBar->SetFillAmount(std::clamp(1 - left, 0.0f, 1.0f));
}

void UIElementCountDownByClock::Reset(float fillAmount) {
    StopCounting();
    if (_countDownText) _countDownText->Text.clear();
    ProgressBar->SetFillAmount(std::clamp(fillAmount, 0.0f, 1.0f));
}

void UIElementCountDownByClock::Describe(ComponentRecord<UIElementCountDownByClock>& record) {
    using Self = UIElementCountDownByClock;
    record.Fields<&Self::_countDownText, &Self::ProgressBar, &Self::_updateInterval, &Self::TimeFormat>();
}

namespace {
const RegisterComponent<UIElementCountDownByClock> registeredUIElementCountDownByClock;
}

}
