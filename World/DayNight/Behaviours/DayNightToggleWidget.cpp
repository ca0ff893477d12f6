/*
 * Steps through the enabled times of day, showing a sprite for the current one and tweening the
 * progress of the day to match. OnAwake picks the first enabled time and sets its progress at
 * once. Toggle moves on to the next and animates there. The cycle runs from 0 to 1 with day at
 * both ends, so a tween towards day ends at 1 and is then put back to 0.
 */
#include "World/DayNight/Behaviours/DayNightToggleWidget.h"

#include <bit>

#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<DayNightToggleWidget> registeredDayNightToggleWidget;
constexpr int timeCount = 4;

}

int DayNightToggleWidget::IndexOf(Time time) {
    // Turns a flag into its position: Night is 4, so 2. None has no bit set and gets -1, which
    // makes GetNextTime begin its search at Day.
    return time == Time::None ? -1 : std::countr_zero(static_cast<unsigned>(time));
}

void DayNightToggleWidget::OnAwake() {
    Show(GetNextTime(_currentTime));
    _dayNightTime->SetProgress(GetTargetProgress(_currentTime, DayAfterDawn::AtTheStart));
}

void DayNightToggleWidget::Show(Time time) {
    _currentTime = time;
    _image->Sprite = GetSprite(time);
}

void DayNightToggleWidget::Toggle() {
    Show(GetNextTime(_currentTime));
    // Without this, an earlier tween still running would write the progress as well.
    _progressTween.Kill();
    FixedDayNightTimeBehaviour& time = *_dayNightTime;
    _progressTween =
        TweenValue<float>([&time] { return time.Progress(); }, [&time](float progress) { time.SetProgress(progress); },
                          GetTargetProgress(_currentTime, DayAfterDawn::AtTheEnd), _duration);
    _progressTween.SetTarget(time).OnComplete([&time] {
        // The target for day is exactly 1, so the comparison holds. Back at 0, the next tween
        // moves forward instead of backward through the cycle.
        if (time.Progress() == 1) time.SetProgress(0);
    });
}

DayNightToggleWidget::Time DayNightToggleWidget::GetNextTime(Time time) const {
    const int start = IndexOf(time);
    for (int step = 1; step <= timeCount; ++step) {
        const int index = (start + step) % timeCount;
        // With Day and Night enabled the mask is 5. From Day, index 1 gives 0 and index 2 gives 1,
        // so Night is next; from Night, index 3 fails and the search wraps to 0. The fourth step
        // comes back to the start, which is refused.
        if (index != start && _enabledTime >> index & 1) return static_cast<Time>(1 << index);
    }
    throw InvalidOperationException("No other time of day is enabled.");
}

Sprite* DayNightToggleWidget::GetSprite(Time time) const {
    switch (time) {
        case Time::Day: return _daySprite.Get();
        case Time::Dusk: return _duskSprite.Get();
        case Time::Night: return _nightSprite.Get();
        case Time::Dawn: return _DawnSprite.Get();
        default: throw ArgumentOutOfRangeException("time");
    }
}

float DayNightToggleWidget::GetTargetProgress(Time time, DayAfterDawn day) const {
    if (time == Time::Day && day == DayAfterDawn::AtTheEnd) return 1;
    const Vector4 keys = _dayNightCurveProvider->KeyPhases();
    // The order must follow the flags, as IndexOf picks the entry. The time must not be None,
    // whose index is -1.
    const float progress[timeCount]{keys.x, keys.y, keys.z, keys.w};
    return progress[IndexOf(time)];
}

void DayNightToggleWidget::Describe(ComponentRecord<DayNightToggleWidget>& record) {
    using Self = DayNightToggleWidget;
    record.Fields<&Self::_dayNightTime, &Self::_image, &Self::_daySprite, &Self::_duskSprite, &Self::_nightSprite,
                  &Self::_DawnSprite, &Self::_dayNightCurveProvider, &Self::_duration, &Self::_enabledTime>();
    record.Operations<&Self::Toggle>();
}

}
