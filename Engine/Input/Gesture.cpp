/*
 * Tracks the pointers that belong to a gesture and drives its state. The Take methods update the
 * pointers and their centre, then call the hooks of the derived class, which can move the state on
 * through SetState. Once fewer than LeastPointers remain after a release or cancellation, the
 * gesture returns to Idle.
 */
#include "Engine/Input/Gesture.h"

#include <algorithm>

#include "Engine/Core/Log.h"
#include "Engine/Input/Screen.h"
#include "Engine/Input/TouchLayer.h"

namespace Nimb::Engine {

namespace {

std::vector<Gesture*> enabled;

Vector2 Normalize(Vector2 position) {
    const Vector2Int size = Screen::Size();
    return position / Vector2{static_cast<float>(size.x), static_cast<float>(size.y)};
}

}

// Returns a copy, so a caller can walk it while gestures are enabled or disabled.
std::vector<Gesture*> Gesture::Enabled() { return enabled; }

void Gesture::OnEnable() { enabled.push_back(this); }
void Gesture::OnDisable() {
    Cancel();
    _pointers.clear();
    _state = GestureState::Idle;
    std::erase(enabled, this);
}

void Gesture::Describe(ComponentRecord<Gesture>& record) { record.Field("layer", &Gesture::Layer); }

Vector2 Gesture::NormalizedScreenPosition() const { return Normalize(_position); }
Vector2 Gesture::PreviousNormalizedScreenPosition() const { return Normalize(_previousPosition); }

bool Gesture::Accepts(const TouchLayer& layer) const {
    return Layer ? Layer == &layer : dynamic_cast<const WorldTouchLayer*>(&layer) != nullptr;
}

void Gesture::SetState(GestureState state) {
    // The previous state is kept even when nothing changes: a second Changed in a row makes it
    // Changed too, without raising StateChanged.
    _previousState = std::exchange(_state, state);
    if (_previousState != state) RunLogged([&] { StateChanged(_previousState, state); }, this);
}

void Gesture::SetPointers(TouchPointers pointers) {
    _pointers = std::move(pointers);
    if (_pointers.empty()) return;
    _position = _previousPosition = {};
    for (const TouchPointer* pointer : _pointers) {
        // Adds up the mean: pointers at x 100 and 300 give 50 + 150 = 200.
        _position += pointer->Position / static_cast<float>(_pointers.size());
        _previousPosition += pointer->PreviousPosition / static_cast<float>(_pointers.size());
    }
}

void Gesture::TakePressed(const TouchPointers& pointers) {
    // One that heard of the press first may have disabled it, and nobody would tell it of the release.
    if (!IsActiveAndEnabled()) return;
    TouchPointers all = _pointers;
    std::ranges::copy_if(pointers, std::back_inserter(all), [&](const TouchPointer* pointer) {
        return pointer->PressLayer && Accepts(*pointer->PressLayer);
    });
    if (all.size() == _pointers.size()) return;
    SetPointers(std::move(all));
    OnPressed();
}

void Gesture::TakeMoved(const TouchPointers& pointers) {
    if (std::ranges::find_first_of(_pointers, pointers) == _pointers.end()) return;
    SetPointers(_pointers);
    OnMoved();
}

bool Gesture::Remove(TouchPointer& pointer) {
    TouchPointers rest = _pointers;
    if (std::erase(rest, &pointer) == 0) return false;
    SetPointers(std::move(rest));
    return true;
}

void Gesture::TakeReleased(const TouchPointers& pointers) {
    bool isConcerned = false;
    // No short circuit here: every released pointer has to be removed.
    for (TouchPointer* pointer : pointers) isConcerned |= Remove(*pointer);
    if (!isConcerned) return;
    // Runs before the return to Idle, so the derived class can still end the gesture from its
    // present state.
    OnReleased();
    StartAnew();
}

void Gesture::TakeCancelled(TouchPointer& pointer) {
    if (std::ranges::count(_pointers, &pointer) == 0) return;
    // Before Remove, so OnCancelled still sees the pointer among the active ones.
    Cancel();
    Remove(pointer);
    StartAnew();
}

void Gesture::StartAnew() {
    if (_pointers.size() < LeastPointers() && _state != GestureState::Idle) SetState(GestureState::Idle);
}

void Gesture::Cancel() {
    // Cancelled and Failed stay as they are, but Ended comes before them in the enum and can still
    // turn to Cancelled.
    if (_state == GestureState::Idle || _state >= GestureState::Cancelled) return;
    SetState(GestureState::Cancelled);
    OnCancelled();
}

}
