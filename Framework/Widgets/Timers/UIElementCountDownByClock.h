#pragma once

#include "Base/Time/Clock.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

class UIElementAnimatedProgressBar;

// Counts down by a clock that its owner brings, with a bar that fills meanwhile.
class UIElementCountDownByClock : public Component {
public:
    Handle<UIElementAnimatedProgressBar> ProgressBar;
    // Of hours, minutes and seconds. Whole days are not shown.
    std::string TimeFormat = R"(hh\:mm\:ss)";
    Event<> OnTimeOver;

    // Without a duration, the bar fills from now on.
    void StartCountDown(const IClock& clock, UtcTime endTime, Milliseconds duration = {},
                        const std::string& timeFormat = "");
    void Reset(float fillAmount);
    bool ActiveCounting() const { return _activeCounting; }

    static void Describe(ComponentRecord<UIElementCountDownByClock>& record);

private:
    // Ends with the count that it was started for.
    Task<> UpdateAsync(int count);
    void Refresh();
    void StopCounting();
    void ShowText(Milliseconds remaining) const;
    void ShowProgress(Milliseconds remaining) const;

    Handle<UIText> _countDownText;
    float _updateInterval = 0.05f;
    const IClock* _clock = nullptr;
    UtcTime _endTime;
    Milliseconds _duration;
    bool _activeCounting = false;
    int _count = 0;
};

}
