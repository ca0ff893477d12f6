/*
 * Queues what Input::Post receives and plays it back in order at the input step of a frame. Finger
 * events that follow one another gather into a batch, which goes to the TouchManager as a whole
 * and then finger by finger to the current EventSystem. Any other kind of event flushes the batch
 * first, so that the order holds, and then goes to its own receiver.
 */
#include <set>

#include "Engine/Frame/Application.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Input/EventSystem.h"
#include "Engine/Input/InputEvents.h"
#include "Engine/Input/KeyboardState.h"
#include "Engine/Input/RightMouseButtonState.h"
#include "Engine/Input/TouchManager.h"

namespace Nimb::Engine {

namespace {

class InputQueue {
public:
    static InputQueue& Instance() {
        // Made by the first Post, and only then subscribed to the frame loop.
        static InputQueue queue;
        return queue;
    }

    void Add(InputEvent event);

private:
    InputQueue();
    void RunFrame();
    // What the window does not see any more counts as let go.
    void LoseFocus();
    void Clear();

    void Take(const FingerEvent& event);
    void Take(const RightButtonEvent& event);
    void Take(const WheelEvent& event);
    void Take(const KeyEvent& event);
    void Take(const TextEvent& event);
    void Take(const CompositionEvent& event);
    // Passes on the fingers that have gathered.
    void Flush() { Deliver(std::exchange(_fingers, {})); }
    static void Deliver(const std::vector<FingerEvent>& fingers);

    std::vector<InputEvent> _events;
    // Those that change together, each finger once.
    std::vector<FingerEvent> _fingers;
    // Follows what was posted, not what was played back, so LoseFocus also covers presses still in
    // the queue.
    std::set<int> _pressed;
    Subscriptions _hooks;
};

InputQueue::InputQueue() {
    _hooks += FrameLoop::On(FrameLoop::Step::Input).Subscribe([this] { RunFrame(); });
    _hooks += Application::OnFocusChanged().Subscribe([this](bool hasFocus) {
        if (!hasFocus) LoseFocus();
    });
    _hooks += Application::OnQuitting().Subscribe([this] { Clear(); });
}

void InputQueue::Add(InputEvent event) {
    if (const auto* finger = std::get_if<FingerEvent>(&event)) {
        if (finger->Phase == FingerPhase::Pressed) _pressed.insert(finger->Id);
        if (finger->Phase >= FingerPhase::Released) _pressed.erase(finger->Id);
    }
    _events.push_back(std::move(event));
}

void InputQueue::RunFrame() {
    KeyboardState::Instance().BeginFrame();
    RightMouseButtonState::Instance().BeginFrame();
    TouchManager& touch = TouchManager::Instance();
    touch.BeginFrame();
    if (EventSystem* system = EventSystem::Current()) system->BeginFrame();
    Deliver(touch.TakeReturned());
    // Takes the events out first; whatever handlers post meanwhile waits for the next frame.
    for (const InputEvent& event : std::exchange(_events, {})) {
        std::visit([this](const auto& kind) { Take(kind); }, event);
    }
    Flush();
    Deliver(touch.TakeReturned());
    touch.EndFrame();
}

void InputQueue::LoseFocus() {
    // A copy, since Add erases each cancelled finger from the set.
    for (const int id : std::set(_pressed)) Add(FingerEvent{id, FingerPhase::Cancelled});
    for (const Key key : KeyboardState::Instance().Held) Add(KeyEvent{key, KeyPhase::Up});
    Add(RightButtonEvent{FingerPhase::Cancelled});
}

void InputQueue::Clear() {
    _events.clear();
    _pressed.clear();
    KeyboardState::Instance() = {};
    RightMouseButtonState::Instance() = {};
}

void InputQueue::Take(const FingerEvent& event) {
    for (FingerEvent& other : _fingers) {
        if (other.Id != event.Id) continue;
        // Two moves of one finger merge: (10, 0) and then (20, 0) leave one move to (20, 0). Any
        // other repeat, such as Moved after Pressed, first sends the batch off, so no phase is
        // lost.
        if (other.Phase == FingerPhase::Moved && event.Phase == FingerPhase::Moved) {
            other.Position = event.Position;
            return;
        }
        Flush();
        // Flush has emptied the list that this loop walks, so it must not go on.
        break;
    }
    _fingers.push_back(event);
}

void InputQueue::Take(const RightButtonEvent& event) {
    Flush();
    RightMouseButtonState::Instance().Take(event);
}

void InputQueue::Take(const WheelEvent& event) {
    Flush();
    EventSystem* system = EventSystem::Current();
    // The interface comes first; the touch manager gets the wheel only when it hits nothing there
    // or no system is current.
    if (system && system->Scroll(event.Position, event.Notches)) return;
    TouchManager::Instance().Scroll(event.Position, event.Notches.y);
}

void InputQueue::Take(const KeyEvent& event) {
    Flush();
    KeyboardState& keyboard = KeyboardState::Instance();
    keyboard.Take(event);
    TextReceiver* receiver = TextInput::Receiver();
    if (!receiver || event.Phase == KeyPhase::Up) return;
    const KeyStroke stroke{event.Key, keyboard.Held.contains(Key::Shift), keyboard.Held.contains(Key::Control)};
    RunLogged([&] { receiver->OnKeyStroke(stroke); });
}

void InputQueue::Take(const TextEvent& event) {
    Flush();
    if (TextReceiver* receiver = TextInput::Receiver()) RunLogged([&] { receiver->OnText(event.Text); });
}
void InputQueue::Take(const CompositionEvent& event) {
    Flush();
    if (TextReceiver* receiver = TextInput::Receiver()) RunLogged([&] { receiver->OnComposition(event.Text); });
}

void InputQueue::Deliver(const std::vector<FingerEvent>& fingers) {
    if (fingers.empty()) return;
    TouchManager& touch = TouchManager::Instance();
    // Has to come first: ReachOf is asked below about the presses in this batch.
    touch.Take(fingers);
    for (const FingerEvent& finger : fingers) {
        // Its objects may change which one is current.
        EventSystem* system = EventSystem::Current();
        if (!system) return;
        // Only a press is asked for its reach. Later moves and releases go to the system, which
        // drops them if it has no pointer for that id.
        const PressReach reach =
            finger.Phase == FingerPhase::Pressed ? touch.ReachOf(finger.Id) : PressReach::Interface;
        if (reach == PressReach::Interface) {
            system->Take(finger);
            continue;
        }
        // The mouse may have a pointer from hovering, which ends here; its moves are then ignored
        // until a new hover or press.
        system->CancelPointer(finger.Id);
        // A press on the world ends what the player was typing.
        if (reach == PressReach::World) system->Select(nullptr);
    }
}

}

void Input::Post(InputEvent event) { InputQueue::Instance().Add(std::move(event)); }

}
