/*
 * Turns finger events into pointers, gives each the first layer it hits, and passes every change
 * to listeners and enabled gestures. Within a frame, BeginFrame frees the pointers that ended
 * earlier, Take applies the events, and EndFrame lets the gestures act on time. A pointer that
 * ends moves from the pressed list to the released one, so that those who hear of it can still
 * read it. Nothing is taken while no TouchInput is enabled.
 */
#include "Engine/Input/TouchManager.h"

#include <algorithm>

#include "Engine/Input/EventSystem.h"
#include "Engine/Input/Gesture.h"
#include "Engine/Input/TouchLayer.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<TouchInput> registeredTouchInput;
// Those that are enabled. More than one may be here for a while when an input is being replaced.
std::vector<TouchInput*> inputs;

void Raise(const Event<const TouchPointers&>& event, const TouchPointers& pointers) {
    if (!pointers.empty()) RunLogged([&] { event(pointers); });
}

TouchLayer* FindLayer(const std::vector<Handle<TouchLayer>>& layers, Vector2 position, Handle<SceneObject>& target) {
    for (const Handle<TouchLayer>& layer : layers) {
        if (layer && layer->IsActiveAndEnabled() && layer->IsHit(position, target)) return layer.Get();
    }
    return nullptr;
}

}

Camera* TouchPointer::PressCamera() const { return PressLayer ? PressLayer->EventCamera() : nullptr; }

TouchManager& TouchManager::Instance() {
    static TouchManager manager;
    return manager;
}

void TouchManager::AddLayer(TouchLayer& layer, int index) {
    // The index counts in the list without the layer. Moving A to 2 in A, B, C leaves B, C first
    // and then gives B, C, A.
    RemoveLayer(layer);
    _layers.emplace(_layers.begin() + std::clamp(index, 0, static_cast<int>(_layers.size())), layer);
}
void TouchManager::RemoveLayer(const TouchLayer& layer) {
    // Also clears away handles whose layer no longer exists.
    std::erase_if(_layers, [&](const Handle<TouchLayer>& other) { return !other || other == &layer; });
}

TouchPointers TouchManager::PressedPointers() const {
    TouchPointers pointers;
    for (const auto& pointer : _pointers) pointers.push_back(pointer.get());
    return pointers;
}

TouchPointer* TouchManager::Find(int id) const {
    const auto found = std::ranges::find(_pointers, id, [](const auto& pointer) { return pointer->Id; });
    return found == _pointers.end() ? nullptr : found->get();
}

TouchPointer* TouchManager::TakeOut(int id) {
    const auto found = std::ranges::find(_pointers, id, [](const auto& pointer) { return pointer->Id; });
    if (found == _pointers.end()) return nullptr;
    // The object itself stays where it is and just changes its owner, so plain pointers to it stay
    // good until BeginFrame.
    _released.push_back(std::move(*found));
    _pointers.erase(found);
    return _released.back().get();
}

void TouchManager::BeginFrame() { _released.clear(); }

void TouchManager::Take(const std::vector<FingerEvent>& events) {
    if (!TouchInput::IsOn()) return;
    // Moves come first: a finger that lifts still reports its last step while it is pressed. A new
    // pointer is added after this, with its previous position equal to its first, so it starts
    // without a step.
    Update(events);
    Press(events);
    Release(events);
    for (const FingerEvent& event : events) {
        if (event.Phase == FingerPhase::Cancelled) CancelPointer(event.Id);
    }
}

void TouchManager::Press(const std::vector<FingerEvent>& events) {
    TouchPointers pressed;
    for (const FingerEvent& event : events) {
        // A second press of a finger that is already down is passed over, so that ids stay unique.
        if (event.Phase != FingerPhase::Pressed || Find(event.Id)) continue;
        auto pointer = MakeOwned<TouchPointer>();
        pointer->Id = event.Id;
        pointer->Position = pointer->PreviousPosition = event.Position;
        // May find no layer. The pointer is kept and reported all the same.
        pointer->PressLayer = FindLayer(_layers, event.Position, pointer->PressTarget);
        pressed.push_back(pointer.get());
        _pointers.push_back(std::move(pointer));
    }
    // Listeners hear of a press before the gestures do, so they can still cancel it. A cancelled
    // pointer lives on among the released ones, so its id can be read below.
    Raise(PointersPressed, pressed);
    // Some may have been cancelled by who heard of them.
    std::erase_if(pressed, [&](const TouchPointer* pointer) { return Find(pointer->Id) != pointer; });
    for (Gesture* gesture : Gesture::Enabled()) gesture->TakePressed(pressed);
}

void TouchManager::Update(const std::vector<FingerEvent>& events) {
    // Done for all pointers, even those without an event, so that a finger that rests shows no
    // step.
    for (const auto& pointer : _pointers) pointer->PreviousPosition = pointer->Position;
    TouchPointers moved;
    for (const FingerEvent& event : events) {
        // A release carries a position too, which may differ from that of the last move.
        const bool isThere = event.Phase == FingerPhase::Moved || event.Phase == FingerPhase::Released;
        TouchPointer* pointer = isThere ? Find(event.Id) : nullptr;
        if (!pointer || pointer->Position == event.Position) continue;
        pointer->Position = event.Position;
        moved.push_back(pointer);
    }
    Raise(PointersUpdated, moved);
    for (Gesture* gesture : Gesture::Enabled()) gesture->TakeMoved(moved);
}

void TouchManager::Release(const std::vector<FingerEvent>& events) {
    TouchPointers released;
    for (const FingerEvent& event : events) {
        if (event.Phase != FingerPhase::Released) continue;
        // The finger lifted before its returned press was taken. Without this it would be pressed
        // again with nobody left to release it.
        std::erase_if(_returned, [&](const FingerEvent& returned) { return returned.Id == event.Id; });
        if (TouchPointer* pointer = TakeOut(event.Id)) released.push_back(pointer);
    }
    for (Gesture* gesture : Gesture::Enabled()) gesture->TakeReleased(released);
    Raise(PointersReleased, released);
}

void TouchManager::CancelPointer(int id, AfterCancel after) {
    TouchPointer* pointer = TakeOut(id);
    if (!pointer) return;
    // Stored as a press at the present position. The input module fetches it through TakeReturned.
    if (after == AfterCancel::Returned) _returned.push_back({id, FingerPhase::Pressed, pointer->Position});
    for (Gesture* gesture : Gesture::Enabled()) gesture->TakeCancelled(*pointer);
    // The objects of the interface follow the event system and not the gestures, so it has to be
    // told as well. There may be none.
    if (EventSystem* events = EventSystem::Current()) events->CancelPointer(id);
    Raise(PointersReleased, {pointer});
}

// Takes the front pointer until none is left, rather than walking the list, because those who hear
// of a cancellation may cancel others.
void TouchManager::DropPointers() {
    _returned.clear();
    while (!_pointers.empty()) CancelPointer(_pointers.front()->Id);
}

void TouchManager::EndFrame() {
    for (Gesture* gesture : Gesture::Enabled()) gesture->OnFrame();
}

void TouchManager::Scroll(Vector2 position, float notches) {
    Handle<SceneObject> target;
    // While a finger is down the wheel is ignored, so the two cannot work on a gesture at once.
    TouchLayer* layer = TouchInput::IsOn() && _pointers.empty() ? FindLayer(_layers, position, target) : nullptr;
    if (!layer) return;
    for (Gesture* gesture : Gesture::Enabled()) {
        if (gesture->Accepts(*layer)) gesture->OnScroll(*layer, position, notches);
    }
}

bool TouchManager::IsWorldAt(Vector2 position) const {
    Handle<SceneObject> target;
    return TouchInput::IsOn() && dynamic_cast<const WorldTouchLayer*>(FindLayer(_layers, position, target));
}

// For example, a finger that was cancelled is no longer found and reaches nobody, and one on a
// full-screen layer reaches nobody either. While touch input is off there are no pointers to ask,
// and the interface gets the press. A pointer without a layer counts as the world's if there is an
// interface layer.
PressReach TouchManager::ReachOf(int id) const {
    const TouchPointer* pointer = Find(id);
    const auto isInterface = [](const Handle<TouchLayer>& layer) {
        return dynamic_cast<const InterfaceTouchLayer*>(layer.Get()) != nullptr;
    };
    if (TouchInput::IsOn() && !pointer) return PressReach::Nobody;
    // A scene without such a layer leaves the interface to its raycasters alone.
    if (!pointer || isInterface(pointer->PressLayer) || std::ranges::none_of(_layers, isInterface)) {
        return PressReach::Interface;
    }
    const bool isSwallowed = dynamic_cast<const FullScreenTouchLayer*>(pointer->PressLayer.Get()) != nullptr;
    return isSwallowed ? PressReach::Nobody : PressReach::World;
}

void TouchInput::OnEnable() { inputs.push_back(this); }
void TouchInput::OnDisable() {
    // Taken out first, so that IsOn no longer counts this input while the cancellations are heard.
    // The pointers are dropped even if another input is still enabled.
    std::erase(inputs, this);
    TouchManager::Instance().DropPointers();
}
bool TouchInput::IsOn() { return !inputs.empty(); }

}
