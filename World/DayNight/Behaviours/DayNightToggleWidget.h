#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Tweens/Tween.h"
#include "World/DayNight/Model/DayNightCurveProvider.h"
#include "World/DayNight/Time/DayNightTime.h"

namespace Nimb::Game {

// A button that goes on to the next time of day.
class DayNightToggleWidget : public Component {
public:
    // As flags.
    enum class Time { None = 0, Day = 1, Dusk = 2, Night = 4, Dawn = 8 };
    enum class DayAfterDawn { AtTheStart, AtTheEnd };

    void Toggle();
    // Among those that are enabled. Throws an InvalidOperationException when there is no other.
    Time GetNextTime(Time time) const;
    Sprite* GetSprite(Time time) const;
    // The day lies at both ends of the cycle.
    float GetTargetProgress(Time time, DayAfterDawn day) const;

    void OnAwake() override;
    static void Describe(ComponentRecord<DayNightToggleWidget>& record);

private:
    static int IndexOf(Time time);
    void Show(Time time);

    Handle<FixedDayNightTimeBehaviour> _dayNightTime;
    Handle<UIImage> _image;
    Handle<Sprite> _daySprite, _duskSprite, _nightSprite, _DawnSprite;
    Handle<DayNightCurveProvider> _dayNightCurveProvider;
    float _duration = 0.5f;
    int _enabledTime = static_cast<int>(Time::Day) | static_cast<int>(Time::Night);
    Time _currentTime = Time::None;
    Tween _progressTween;
};

}
