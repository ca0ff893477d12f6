/*
 * Turns the movement of fingers, or of the wheel, into panning, rotating and pinching. The base
 * class waits in Possible while Measure adds up the movement, begins once that passes a threshold,
 * reports each further move as a change, and ends when too few fingers remain. Each gesture
 * supplies its own Measure. The wheel drives a pinch through a pointer of its own, frame by frame,
 * and gives way to real fingers.
 */
#include "Engine/Input/TransformGestures.h"

#include <cmath>
#include <numbers>

#include "Engine/Core/Log.h"
#include "Engine/Input/Screen.h"
#include "Engine/Input/TouchLayer.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<PanGesture> registeredPanGesture;
const RegisterComponent<RotateGesture> registeredRotateGesture;
const RegisterComponent<PinchGesture> registeredPinchGesture;

constexpr float scalePerNotch = 1.1f;
// The share of the wheel's turn that each frame takes over.
constexpr float wheelShare = 0.3f;

struct Span {
    Vector2 now;
    Vector2 before;
};

// Needs two pointers at least. Further fingers have no influence on the result.
Span BetweenFirstTwo(const TouchPointers& pointers) {
    return {pointers[1]->Position - pointers[0]->Position,
            pointers[1]->PreviousPosition - pointers[0]->PreviousPosition};
}

bool IsOn(GestureState state) { return state == GestureState::Began || state == GestureState::Changed; }

}

void TransformGesture::OnPressed() {
    // Another finger during a gesture finds the state no longer Idle and does not start it over.
    if (State() != GestureState::Idle || ActivePointers().size() < LeastPointers()) return;
    Reset();
    SetState(GestureState::Possible);
}

void TransformGesture::OnMoved() {
    if (ActivePointers().size() < LeastPointers()) return;
    // Measured in every state: before the start it collects the movement, afterwards it renews the
    // delta that listeners read. The move that passes the threshold raises TransformStarted, and
    // its own delta is not reported as a change.
    const bool isEnough = Measure();
    if (IsOn(State())) {
        Change();
    } else if (State() == GestureState::Possible && isEnough) {
        Begin();
    }
}

void TransformGesture::OnReleased() {
    if (ActivePointers().size() < LeastPointers() && IsOn(State())) End();
}

void TransformGesture::Begin() {
    // The state is set before the event is raised, here and in the two below, so that listeners
    // see the new one.
    SetState(GestureState::Began);
    RunLogged([this] { TransformStarted(); }, this);
}
void TransformGesture::Change() {
    SetState(GestureState::Changed);
    RunLogged([this] { Transformed(); }, this);
}
void TransformGesture::End() {
    SetState(GestureState::Ended);
    RunLogged([this] { TransformCompleted(); }, this);
}
void TransformGesture::OnCancelled() {
    RunLogged([this] { Cancelled(); }, this);
    // Whoever heard the start also hears the end, even when the gesture was cancelled.
    if (IsOn(PreviousState())) RunLogged([this] { TransformCompleted(); }, this);
}

bool PanGesture::Measure() {
    // Adds up steps with their direction, so 10 pixels to the right and 10 back make 0 and do not
    // start a pan.
    _travelled += ScreenPosition() - PreviousScreenPosition();
    return _travelled.Length() > Screen::RestingDistance();
}

Vector3 PanGesture::WorldDisplacement() const {
    const auto* world = ActivePointers().empty()
                            ? nullptr
                            : dynamic_cast<const WorldTouchLayer*>(ActivePointers().front()->PressLayer.Get());
    if (!world) return {};
    const auto before = world->GroundPoint(PreviousScreenPosition());
    const auto now = world->GroundPoint(ScreenPosition());
    // Without a point on the ground for both positions, as when one shows the sky, the pan stands
    // still for that step.
    return before && now ? *now - *before : Vector3();
}

void RotateGesture::Describe(ComponentRecord<RotateGesture>& record) {
    record.Extends<Gesture>();
    record.Field("screenTransformThreshold", &RotateGesture::ScreenTransformThreshold);
}

bool RotateGesture::Measure() {
    const auto [now, before] = BetweenFirstTwo(ActivePointers());
    const float cross = before.x * now.y - before.y * now.x;
    // Signed, with turns against the clock positive. From (120, 0) to (0, 180) the cross product
    // is 21600 and the dot product 0, which gives 90 degrees.
    _deltaAngle = std::atan2(cross, Dot(before, now)) * 180 / std::numbers::pi_v<float>;
    _angle += _deltaAngle;
    return std::abs(_angle) >= ScreenTransformThreshold;
}

void PinchGesture::Describe(ComponentRecord<PinchGesture>& record) {
    record.Extends<Gesture>();
    record.Field("screenTransformThreshold", &PinchGesture::ScreenTransformThreshold);
}

bool PinchGesture::Measure() {
    const auto [now, before] = BetweenFirstTwo(ActivePointers());
    // Fingers that lie on each other have no ratio.
    _deltaScale = now.Length() < 1 || before.Length() < 1 ? 1 : now.Length() / before.Length();
    _scale *= _deltaScale;
    // Treats both directions alike: shrinking to 0.8 counts as much as growing to 1.25.
    return std::max(_scale, 1 / _scale) >= ScreenTransformThreshold;
}

void PinchGesture::OnPressed() {
    // Must come first: it brings the state back to Idle, without which the fingers could not start
    // a pinch of their own.
    if (_wheel) EndScroll();
    TransformGesture::OnPressed();
}

void PinchGesture::OnScroll(TouchLayer& layer, Vector2 position, float notches) {
    // Notches multiply, so 2 make 1.21 and -1 makes about 0.91. Turns during a running scroll are
    // added to what is still to be done.
    _wheelScale *= std::pow(scalePerNotch, notches);
    if (_wheel || State() != GestureState::Idle) return;
    _wheel = MakeOwned<TouchPointer>();
    // A pointer at the place of the wheel, so that listeners find a position in ActivePointers as
    // they do with fingers.
    _wheel->Position = _wheel->PreviousPosition = position;
    _wheel->PressLayer = layer;
    SetPointers({_wheel.get()});
    Reset();
    // Starts at once, without Possible or a threshold, since a notch is clear enough.
    Begin();
}

void PinchGesture::OnFrame() {
    if (!_wheel) return;
    // The first change after the start counts for nothing with those who listen.
    const bool isFirst = State() == GestureState::Began;
    // Takes a share of what is left, so the movement slows down towards its end. Of 1.21 the first
    // share is about 1.059, which leaves about 1.143 for the next frames.
    _deltaScale = isFirst ? 1 : std::pow(_wheelScale, wheelShare);
    _wheelScale /= _deltaScale;
    if (IsOn(State())) Change();
    // The shares never use up the rest entirely, so a rest below a thousandth ends the scroll. The
    // first frame is left out, so at least one change that counts is heard before the end.
    if (!isFirst && std::abs(_wheelScale - 1) < 0.001f) EndScroll();
}

void PinchGesture::EndScroll() {
    // Ends while the wheel's pointer is still active, so that listeners can read its position.
    if (IsOn(State())) End();
    TouchPointers fingers = ActivePointers();
    // The list holds plain pointers, so the wheel's must leave it before the object is freed.
    // Fingers that have just arrived stay.
    std::erase(fingers, _wheel.get());
    SetPointers(std::move(fingers));
    SetState(GestureState::Idle);
    _wheel.reset();
    _wheelScale = 1;
}

}
