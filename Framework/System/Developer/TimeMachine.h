#pragma once

#include <vector>

#include "Engine/Core/DateTime.h"
#include "Engine/Objects/Component.h"
#include "Framework/System/Fwd.h"

// Shows developers the game's clock and shifts it, so that nobody has to wait for what time brings.
namespace Nimb::Framework {

class UITimeMachinePopup : public Component {
public:
    void OnStart() override;
    void OnUpdate() override { Refresh(); }
    // The device's time or the game's, by the toggles.
    DateTime GetTime() const;
    static void Describe(ComponentRecord<UITimeMachinePopup>& record);

    Handle<UIText> YearText, MonthText, DayText;
    Handle<UIText> HourText, MinText, SecText;
    Handle<UIText> AMPM;
    Handle<UIText> TimeZoneText;
    Handle<UIText> AdjustOffset, DebugOffset;
    // A popup without an analogue clock has none.
    Handle<Transform> HourHand, MinHand, SecHand;
    Handle<Toggle> LocalToggle;
    Handle<Toggle> RealToggle;
    std::vector<Handle<SceneObject>> TimeControlGroup;

private:
    void Refresh() const;
    void ShowDigits(const CalendarDate& date) const;
    void TurnHands(const CalendarDate& date) const;

    const IClock* _clock = nullptr;
    const IClockAdjustable* _clockAdjustable = nullptr;
};

// For buttons that shift the game's time by a span.
class UITimeMachineControl : public Component {
public:
    void PlusOffset();
    // Goes back by as much as PlusOffset goes forward, even where months differ in length.
    void MinusOffset();
    static void Describe(ComponentRecord<UITimeMachineControl>& record);

    int Year = 0, Month = 0, Day = 0;
    int Hour = 0, Min = 0, Sec = 0;

private:
    Milliseconds Span() const;

    const IClock* _clock = nullptr;
};

}
