/*
 * Ties a timer to the calendar: the timer counts and writes, while the widget chooses its end, its
 * text format and its colour.
 */
#pragma once

#include "Base/Time/Calendar.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

namespace Nimb::Framework {

// Counts down to the start of the next game day, day after day.
class UIElementNextDayResetRemainTime : public Component {
public:
    enum class TextFormatType { None, DailyAvailableRemain };

    void OnStart() override { Restart(); }
    static void Describe(ComponentRecord<UIElementNextDayResetRemainTime>& record);

private:
    void Restart();
    std::string GetTextFormat() const;
    void UpdateColor();

    Handle<UIElementTimer> _uiElementTimer;
    TextFormatType _type = TextFormatType::None;
    Color _normalColor = Color::White;
    Color _notEnoughTimeColor = Color::White;
    // How long before the end _notEnoughTimeColor takes over.
    Milliseconds _notEnoughIntervalMilliseconds;
    Calendar* _calendar = nullptr;
    Scheduler* _scheduler = nullptr;
    TextRepo* _textRepo = nullptr;

    UtcTime _endTime;
    // Waits for that moment, and is set anew for each day.
    ScheduledCall _notEnoughTime;
};

}
