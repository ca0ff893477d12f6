#include "Framework/System/Developer/TimeMachine.h"

#include <fmt/format.h>

#include "Base/Interface/Texts.h"
#include "Base/Time/ClockDebugPrefs.h"
#include "Base/Time/ClockUtils.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Toggle.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Transform.h"

namespace Nimb::Framework {

namespace {

// A control of the standard popup, which shifts by one unit.
template <int UITimeMachineControl::* Unit>
struct UnitTimeControl : UITimeMachineControl {
    UnitTimeControl() { this->*Unit = 1; }
    static void Describe(ComponentRecord<UnitTimeControl>& record) {
        using Self = UnitTimeControl;
        record.template Extends<UITimeMachineControl>();
        const std::string unit = Unit == &UITimeMachineControl::Hour  ? "hour"
                                 : Unit == &UITimeMachineControl::Day ? "day"
                                                                      : "month";
        record.Field("plusButton", &Self::Plus).With(Label{"+ 1 " + unit});
        record.Field("minusButton", &Self::Minus).With(Label{"- 1 " + unit});
    }
    Handle<Button> Minus;
    Handle<Button> Plus;
};
using HourTimeControl = UnitTimeControl<&UITimeMachineControl::Hour>;
using DayTimeControl = UnitTimeControl<&UITimeMachineControl::Day>;
using MonthTimeControl = UnitTimeControl<&UITimeMachineControl::Month>;

const RegisterComponent<UITimeMachineControl> registeredUITimeMachineControl;
const RegisterScreen<UITimeMachinePopup> registeredUITimeMachinePopup("UITimeMachinePopup");

void SetTwoDigits(const Handle<UIText>& element, int number) { SetText(element, fmt::format("{:02}", number)); }

void TurnHand(const Handle<Transform>& hand, float turns) {
    if (hand) hand->SetLocalEulerAngles({0, 0, -360 * turns});
}

}

void UITimeMachinePopup::OnStart() {
    for (const auto& control : TimeControlGroup) control->SetActive(!RealToggle->IsOn());
    Refresh();
}

DateTime UITimeMachinePopup::GetTime() const {
    const DateTime time = RealToggle->IsOn() ? DateTime::UtcNow() : ClockUtils::Now(*_clock).ToDateTime();
    return LocalToggle->IsOn() ? time.ToLocalTime() : time;
}

void UITimeMachinePopup::Refresh() const {
    const DateTime time = GetTime();
    ShowDigits(time.Date());
    TurnHands(time.Date());
    SetText(TimeZoneText, time.Kind() == DateTimeKind::Utc ? "UTC" : DeviceTimeZone());
    SetText(AdjustOffset, _clockAdjustable->AdjustOffsetMs);
    SetText(DebugOffset, ClockDebugPrefs::Instance().OffsetMs());
}

void UITimeMachinePopup::ShowDigits(const CalendarDate& date) const {
    SetTwoDigits(YearText, date.Year % 100);
    SetTwoDigits(MonthText, date.Month);
    SetTwoDigits(DayText, date.Day);
    SetTwoDigits(HourText, date.Hour);
    SetTwoDigits(MinText, date.Minute);
    SetTwoDigits(SecText, date.Second);
    SetText(AMPM, date.Hour < 12 ? "AM" : "PM");
}

void UITimeMachinePopup::TurnHands(const CalendarDate& date) const {
    const float seconds = static_cast<float>(date.Second);
    const float minutes = static_cast<float>(date.Minute) + seconds / 60;
    TurnHand(HourHand, (static_cast<float>(date.Hour % 12) + minutes / 60) / 12);
    TurnHand(MinHand, minutes / 60);
    TurnHand(SecHand, (seconds + static_cast<float>(date.Millisecond) / 1000) / 60);
}

void UITimeMachinePopup::Describe(ComponentRecord<UITimeMachinePopup>& record) {
    using Self = UITimeMachinePopup;
    record.Field<&Self::TimeControlGroup>().With(ElementCount{3},
                                                 MadeOf<HourTimeControl, DayTimeControl, MonthTimeControl>());
    record.Fields<&Self::YearText, &Self::MonthText, &Self::DayText, &Self::HourText, &Self::MinText, &Self::SecText,
                  &Self::AMPM, &Self::TimeZoneText, &Self::AdjustOffset, &Self::DebugOffset>();
    record.Field<&Self::HourHand>().With(LeftOut{});
    record.Field<&Self::MinHand>().With(LeftOut{});
    record.Field<&Self::SecHand>().With(LeftOut{});
    record.Field<&Self::LocalToggle>().With(Label{"Local time"});
    record.Field<&Self::RealToggle>().With(Label{"Time of the device"});
    record.Injects<&Self::_clock, &Self::_clockAdjustable>();
}

void UITimeMachineControl::PlusOffset() { ClockDebugPrefs::Instance().PlusOffset(Span()); }
void UITimeMachineControl::MinusOffset() { ClockDebugPrefs::Instance().PlusOffset(Milliseconds(-Span().GetValue())); }

Milliseconds UITimeMachineControl::Span() const {
    const DateTime now = ClockUtils::Now(*_clock).ToDateTime();
    const DateTime then = now.AddMonths(12 * Year).AddMonths(Month).AddDays(Day).AddHours(Hour).AddMilliseconds(
        (std::int64_t{60} * Min + Sec) * 1000);
    return Milliseconds(then.Milliseconds() - now.Milliseconds());
}

void UITimeMachineControl::Describe(ComponentRecord<UITimeMachineControl>& record) {
    using Self = UITimeMachineControl;
    record.Fields<&Self::Year, &Self::Month, &Self::Day, &Self::Hour, &Self::Min, &Self::Sec>();
    record.Operation("PlusOffset", &Self::PlusOffset).With(CalledBy{"plusButton"});
    record.Operation("MinusOffset", &Self::MinusOffset).With(CalledBy{"minusButton"});
    record.Injects<&Self::_clock>();
}

}
