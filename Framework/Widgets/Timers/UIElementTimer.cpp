/*
 * Writes the time that is left, or that has passed since the end, into a text on each update.
 * SetTimer stores the request and refreshes at once; when the time is over, Refresh stops the
 * timer and then calls back. Apart from that, a scheduled call starts a tween when little time is
 * left, and Stop takes this back.
 */
#include "Framework/Widgets/Timers/UIElementTimer.h"

#include <cmath>

#include "Base/Interface/Texts.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Texts/DurationText.h"
#include "Data/Texts/NimbFormatter.h"

namespace Nimb::Framework {

// Looks for a text on its own object when none is named. The colour is remembered the first time,
// before SetTextColor can change it.
const Handle<UIText>& UIElementTimer::FindText() {
    if (!_text) _text = GetComponent<UIText>();
    if (_text && !_originalTextColor) _originalTextColor = _text->Color;
    return _text;
}

void UIElementTimer::SetTimer(UtcTime endTime, TimerFormat format, std::function<void()> onReachedEndTime) {
    _format = std::move(format);
    _onReachedEndTime = std::move(onReachedEndTime);
    _endTime = endTime;
    // When the time was over, the callback may have begun another timer, whose call must not be
    // replaced by one for this end.
    if (!Refresh()) ArmNotMuchTimeLeft(endTime);
}

void UIElementTimer::Stop() {
    _endTime.reset();
    // The format of the time itself stays for texts that are set by hand.
    _format.Text.clear();
    _format.TimeFormatter = nullptr;
    _format.Direction = TimerDirection::UntilEnd;
    _onReachedEndTime = nullptr;
    ResetNotMuchTimeLeft();
}

bool UIElementTimer::Refresh() {
    if (!_endTime) return false;
    const Milliseconds untilEnd = *_endTime - ClockUtils::Now(*_clock);
    // With an end 5 seconds ago, untilEnd is -5 seconds and SinceEnd shows 5.
    const Milliseconds shown = _format.Direction == TimerDirection::SinceEnd ? -untilEnd : untilEnd;
    const bool isOver = shown <= Milliseconds::Zero;
    // Written before Stop, which clears the format that the last text needs.
    SetText(FindText(), FormatText(isOver ? Milliseconds::Zero : shown));
    if (!isOver) return false;
    // It may start the timer anew.
    const auto onReachedEndTime = std::exchange(_onReachedEndTime, nullptr);
    Stop();
    if (onReachedEndTime) onReachedEndTime();
    return true;
}

void UIElementTimer::ForceSetText(const std::string& text) { FindText()->Text = text; }
void UIElementTimer::ForceSetTimeText(TimeSpan duration) { SetText(FindText(), FormatText(duration)); }

void UIElementTimer::SetTextColor(Color color) { FindText()->Color = color; }

std::string UIElementTimer::FormatText(TimeSpan duration) const {
    const std::string time = FormatTimeSpan(duration);
    return _format.Text.empty() ? time : NimbFormatter::Format(_format.Text, time);
}

std::string UIElementTimer::FormatTimeSpan(TimeSpan duration) const {
    if (!_format.Time.empty()) return FormatDuration(duration, _format.Time);
    if (_format.TimeFormatter) return _format.TimeFormatter(duration);
    return _timeSpanFormatter->Format(duration, _formatStyle);
}

void UIElementTimer::ArmNotMuchTimeLeft(UtcTime endTime) {
    ResetNotMuchTimeLeft();
    const UtcTime now = ClockUtils::Now(*_clock);
    if (!_showNotMuchTimeLeft || now >= endTime) return;
    constexpr double MillisecondsAnHour = 3'600'000;
    // 1.5 hours make 5,400,000 milliseconds before the end.
    const UtcTime threshold = endTime - Milliseconds(std::llround(_notMuchTimeLeftHours * MillisecondsAnHour));
    if (now >= threshold) return _tweenAnimation->Play();
    _notMuchTimeLeft.Set(*_scheduler, threshold, [this] { _tweenAnimation->Play(); });
}

void UIElementTimer::ResetNotMuchTimeLeft() {
    // Stop comes here too, so without the flag a timer needs no tween, and its colour is left
    // alone.
    if (!_showNotMuchTimeLeft) return;
    _notMuchTimeLeft.Cancel();
    if (FindText()) _text->Color = *_originalTextColor;
    _tweenAnimation->Pause();
}

void UIElementTimer::Describe(ComponentRecord<UIElementTimer>& record) {
    using Self = UIElementTimer;
    record.Fields<&Self::_text, &Self::_formatStyle, &Self::_showNotMuchTimeLeft, &Self::_tweenAnimation,
                  &Self::_notMuchTimeLeftHours>();
    record.Injects<&Self::_clock, &Self::_scheduler, &Self::_timeSpanFormatter>();
}

}
