#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Data/Texts/TimeSpanFormatter.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tweens/TweenAnimation.h"
#include "Framework/Pipeline/Actions/Widgets.h"
#include "Framework/Widgets/Timers/ScheduledCall.h"

namespace Nimb::Framework {

enum class TimerDirection { UntilEnd, SinceEnd };

// How a timer writes the time. Without anything it takes the style of its template.
struct TimerFormat {
    // With a placeholder for the time.
    std::string Text = {};
    // Of the time itself, such as "hh\:mm\:ss". It goes before the formatter.
    std::string Time = {};
    std::function<std::string(TimeSpan)> TimeFormatter = {};
    TimerDirection Direction = TimerDirection::UntilEnd;
};

// Counts down to a time, and may draw attention when little is left.
class UIElementTimer : public Component, public ITimerWidget {
public:
    // The callback is called once, when the time is over, which may be at once.
    void SetTimer(UtcTime endTime, TimerFormat format = {}, std::function<void()> onReachedEndTime = nullptr);
    void StartCountDown(UtcTime endTime, std::function<void()> onReachedEndTime) override {
        SetTimer(endTime, {}, std::move(onReachedEndTime));
    }
    void Stop() override;
    bool IsRunning() const { return _endTime.has_value(); }

    // A timer that runs soon writes over these.
    void ForceSetText(const std::string& text);
    void ForceSetTimeText(TimeSpan duration);
    void SetTextColor(Color color);
    void SetOnReachedEndTimeAction(std::function<void()> onReachedEndTime) {
        _onReachedEndTime = std::move(onReachedEndTime);
    }

    void OnAwake() override { FindText(); }
    void OnUpdate() override { Refresh(); }
    static void Describe(ComponentRecord<UIElementTimer>& record);

private:
    const Handle<UIText>& FindText();
    // Whether the time was over.
    bool Refresh();
    std::string FormatText(TimeSpan duration) const;
    std::string FormatTimeSpan(TimeSpan duration) const;

    void ArmNotMuchTimeLeft(UtcTime endTime);
    void ResetNotMuchTimeLeft();

    Handle<UIText> _text;
    TimeSpanFormatStyle _formatStyle = TimeSpanFormatStyle::PreferNumber;
    bool _showNotMuchTimeLeft = false;
    Handle<TweenAnimation> _tweenAnimation;
    float _notMuchTimeLeftHours = 1;
    IClock* _clock = nullptr;
    Scheduler* _scheduler = nullptr;
    TimeSpanFormatter* _timeSpanFormatter = nullptr;

    std::optional<Color> _originalTextColor;
    TimerFormat _format;
    std::optional<UtcTime> _endTime;
    std::function<void()> _onReachedEndTime;
    ScheduledCall _notMuchTimeLeft;
};

}
