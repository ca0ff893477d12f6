/*
 * Registers the timer widgets as components, and tells default screens how to build a
 * UIElementTimer and where to place it.
 */
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/DefaultScreens/TextPlace.h"
#include "Framework/Widgets/Timers/TimeWidgets.h"
#include "Framework/Widgets/Timers/UIElementNextDayResetRemainTime.h"

// Timers stand on their texts in default screens.
namespace Nimb::Framework {

namespace {

// The timer goes onto the object of the text itself, since that is where it looks when no text is
// named.
Component& MakeTimer(const PartPlan& plan) { return MakeText(plan).Owner().AddComponent<UIElementTimer>(); }

const RegisterPartLook<UIElementTimer> lookOfUIElementTimer({PartPlace::Value, &MakeTimer, nullptr, &PlaceOfText});

const RegisterComponent<UIElementTimer> registeredUIElementTimer;
const RegisterComponent<UIElementNextDayResetRemainTime> registeredUIElementNextDayResetRemainTime;
const RegisterComponent<UIElementTimerFill> registeredUIElementTimerFill;
const RegisterComponent<UIElementTimeSpan> registeredUIElementTimeSpan;

}

}
