#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/DefaultScreens/TextPlace.h"
#include "Framework/Widgets/Timers/TimeWidgets.h"
#include "Framework/Widgets/Timers/UIElementNextDayResetRemainTime.h"

// Timers stand on their texts in default screens.
namespace Nimb::Framework {

namespace {

Component& MakeTimer(const PartPlan& plan) { return MakeText(plan).Owner().AddComponent<UIElementTimer>(); }

const RegisterPartLook<UIElementTimer> timers({PartPlace::Value, &MakeTimer, nullptr, &PlaceOfText});

const RegisterComponent<UIElementTimer> registered;
const RegisterComponent<UIElementNextDayResetRemainTime> registeredNextDay;
const RegisterComponent<UIElementTimerFill> registeredFill;
const RegisterComponent<UIElementTimeSpan> registeredTimeSpan;

}

}
