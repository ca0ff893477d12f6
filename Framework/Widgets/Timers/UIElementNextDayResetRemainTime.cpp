/*
 * Restarts a UIElementTimer at each reset: Restart asks the calendar for the next end, and the
 * timer's callback leads back to Restart. Beside it, a scheduled call changes the colour once the
 * warning time comes.
 */
#include "Framework/Widgets/Timers/UIElementNextDayResetRemainTime.h"

#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepo.h"

namespace Nimb::Framework {

void UIElementNextDayResetRemainTime::Restart() {
    _notEnoughTime.Cancel();
    _endTime = _calendar->GetBeginTimeOfTomorrow();
    // The handle lets the callback do nothing when this widget has gone before the timer.
    _uiElementTimer->SetTimer(_endTime, {.Text = GetTextFormat()}, [self = Handle(this)] {
        if (self) self->Restart();
    });
    // After SetTimer, which may put back the original colour of the text.
    UpdateColor();
}

std::string UIElementNextDayResetRemainTime::GetTextFormat() const {
    switch (_type) {
        case TextFormatType::None: return "";
        case TextFormatType::DailyAvailableRemain: return (*_textRepo)[TimerTextKeys::FormatDailyAvailableRemain];
    }
    throw ArgumentOutOfRangeException("_type");
}

void UIElementNextDayResetRemainTime::UpdateColor() {
    const UtcTime warningTime = _endTime - _notEnoughIntervalMilliseconds;
    const bool isWarning = ClockUtils::Now(_calendar->Clock()) >= warningTime;
    _uiElementTimer->SetTextColor(isWarning ? _notEnoughTimeColor : _normalColor);
    // Within the warning nothing more is scheduled until the next Restart.
    if (!isWarning) _notEnoughTime.Set(*_scheduler, warningTime, [this] { UpdateColor(); });
}

void UIElementNextDayResetRemainTime::Describe(ComponentRecord<UIElementNextDayResetRemainTime>& record) {
    using Self = UIElementNextDayResetRemainTime;
    record.Fields<&Self::_uiElementTimer, &Self::_type, &Self::_normalColor, &Self::_notEnoughTimeColor,
                  &Self::_notEnoughIntervalMilliseconds>();
    record.Injects<&Self::_calendar, &Self::_scheduler, &Self::_textRepo>();
}

}
