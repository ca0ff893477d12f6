/*
 * Decides from presses, movements, releases and passing time when a gesture is recognised or
 * fails. The resting gestures share the place and time of their first press, and the tap and the
 * long press judge by the time since then. Each step first looks at the state and acts from Idle
 * or Possible alone, so a gesture that is decided ignores the fingers until it is Idle again.
 */
#include "Engine/Input/PressGestures.h"

#include "Engine/Core/Log.h"
#include "Engine/Input/Screen.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<TapGesture> registeredTapGesture;
const RegisterComponent<LongPressGesture> registeredLongPressGesture;
const RegisterComponent<PressGesture> registeredPressGesture;
const RegisterComponent<ReleaseGesture> registeredReleaseGesture;

}

void RestingGesture::OnPressed() {
    // A further finger spoils a gesture that waits for one resting finger.
    if (State() == GestureState::Possible) return SetState(GestureState::Failed);
    if (State() != GestureState::Idle) return;
    _pressPosition = ScreenPosition();
    _pressTime = Time::UnscaledNow();
    // When several fingers are already down at the first call, it fails at once.
    SetState(ActivePointers().size() == 1 ? GestureState::Possible : GestureState::Failed);
}

void RestingGesture::OnMoved() {
    // Measured from the press, not from the last position, so slow drifting adds up. At 96 dots
    // per inch the limit is 9.6 pixels: 9 still rest, 10 do not.
    const bool hasMoved = Distance(ScreenPosition(), _pressPosition) > Screen::RestingDistance();
    if (hasMoved && State() == GestureState::Possible) SetState(GestureState::Failed);
}

double RestingGesture::SecondsSincePress() const { return Time::UnscaledNow() - _pressTime; }

void TapGesture::Describe(ComponentRecord<TapGesture>& record) {
    record.Extends<Gesture>();
    record.Field("timeLimit", &TapGesture::TimeLimit);
}

void TapGesture::OnReleased() {
    if (State() != GestureState::Possible) return;
    // With a limit of 0.5 a release after exactly 0.5 seconds is too late.
    const bool isShort = SecondsSincePress() < TimeLimit;
    SetState(isShort ? GestureState::Recognized : GestureState::Failed);
    // The state is asked for again, so that Tapped is raised only if the gesture did end up
    // recognised.
    if (State() == GestureState::Recognized) RunLogged([this] { Tapped(ScreenPosition()); }, this);
}

void LongPressGesture::Describe(ComponentRecord<LongPressGesture>& record) {
    record.Extends<Gesture>();
    record.Field("timeToPress", &LongPressGesture::TimeToPress);
}

void LongPressGesture::OnReleased() {
    if (State() == GestureState::Possible) SetState(GestureState::Failed);
}

void LongPressGesture::OnFrame() {
    // Recognised while the finger is still down, in the first frame that finds the time reached.
    if (State() != GestureState::Possible || SecondsSincePress() < TimeToPress) return;
    SetState(GestureState::Recognized);
    if (State() == GestureState::Recognized) RunLogged([this] { LongPressed(ScreenPosition()); }, this);
}

void PressGesture::OnPressed() {
    if (State() == GestureState::Idle) SetState(GestureState::Recognized);
}

void ReleaseGesture::OnPressed() {
    if (State() == GestureState::Idle) SetState(GestureState::Possible);
}
void ReleaseGesture::OnReleased() {
    // With two fingers down, the first release leaves it possible and the second recognises it.
    if (State() == GestureState::Possible && ActivePointers().empty()) SetState(GestureState::Recognized);
}

}
