/*
 * Runs a countdown to the end of a season and changes its colour when few hours are left.
 * LoadContents starts the timer, then either warns at once or schedules the warning for later.
 */
#include "Features/LiveOps/Season/Periods/UIVeskPassSeasonTimer.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVeskPassSeasonTimer> registeredUIVeskPassSeasonTimer;
}

void UIVeskPassSeasonTimer::LoadContents(UtcTime endTime, std::function<void()> onNotMuchTimeLeft,
                                         std::function<void()> onComplete) {
    constexpr double millisecondsAnHour = 3'600'000;
    // Otherwise a warning left from an earlier load could still fire for the old end time.
    _notMuchTimeLeft.Cancel();
    _timer->SetTimer(endTime, {.Text = (*_textRepo)[VeskPassTextKeys::VeskPassPeriodTimeFormat]},
                     std::move(onComplete));
    const UtcTime now = ClockUtils::Now(*_clock);
    // With the default of 72 hours this lies 259,200,000 ms, or three days, before the end.
    const UtcTime threshold =
        endTime - Milliseconds(static_cast<std::int64_t>(_notMuchTimeLeftHours * millisecondsAnHour));
    const auto warn = [this, call = std::move(onNotMuchTimeLeft)] {
        _timer->SetTextColor(_notMuchTimeLeftColor);
        // Must hold a function, as calling an empty std::function throws.
        call();
    };
    // From the end on there is no warning any more: the colour stays normal and nothing is
    // scheduled.
    if (now >= threshold && now < endTime) return warn();
    _timer->SetTextColor(_normalColor);
    if (now < threshold) _notMuchTimeLeft.Set(*_scheduler, threshold, warn);
}

void UIVeskPassSeasonTimer::Describe(ComponentRecord<UIVeskPassSeasonTimer>& record) {
    using Self = UIVeskPassSeasonTimer;
    record.Fields<&Self::_timer, &Self::_normalColor, &Self::_notMuchTimeLeftColor, &Self::_notMuchTimeLeftHours>();
    record.Injects<&Self::_clock, &Self::_scheduler, &Self::_textRepo>();
}

}
