/*
 * Keeps which keys are held and which changed in the current frame, and answers queries about
 * them. Take sorts key events into the sets of one shared KeyboardState, and BeginFrame has to run
 * before the events of a new frame are taken, or old changes would show again. The queries read
 * these sets, minus the keys that were pressed to write. Axes and buttons are names looked up in
 * fixed tables and answered by the same queries.
 */
#include "Engine/Input/Keyboard.h"

#include <algorithm>
#include <array>
#include <vector>

#include "Engine/Core/Errors.h"
#include "Engine/Input/KeyboardState.h"

namespace Nimb::Engine {

namespace {

struct Axis {
    std::string_view name;
    std::vector<Key> back;
    std::vector<Key> forward;
};
struct Button {
    std::string_view name;
    Key key;
};

const std::array axes = {Axis{"Horizontal", {Key::Left, Key::A}, {Key::Right, Key::D}},
                         Axis{"Vertical", {Key::Down, Key::S}, {Key::Up, Key::W}}};
constexpr std::array buttons = {Button{"Jump", Key::Space}, Button{"Run", Key::Shift}, Button{"Action", Key::F},
                                Button{"Submit", Key::Enter}};

// The name must match exactly. The reference points into the table, so the table must outlive it.
template <class All>
const auto& FindByName(const All& all, std::string_view name) {
    for (const auto& entry : all) {
        if (entry.name == name) return entry;
    }
    throw KeyNotFoundException("No axis or button has the name \"" + std::string(name) + "\".");
}

bool IsForGame(Key key) { return !KeyboardState::Instance().Writing.contains(key); }

bool IsAnyHeld(const std::vector<Key>& keys) { return std::ranges::any_of(keys, &Keyboard::IsHeld); }

}

KeyboardState& KeyboardState::Instance() {
    static KeyboardState state;
    return state;
}

// Held and Writing stay, since a stroke may span many frames.
void KeyboardState::BeginFrame() {
    Down.clear();
    Up.clear();
    DownForDevice.clear();
}

void KeyboardState::Take(const KeyEvent& event) {
    // Releases are not diverted: a key held since before the device's window came must still be
    // let go below.
    if (IsForDevice && event.Phase == KeyPhase::Down) {
        DownForDevice.insert(event.Key);
        return;
    }
    // A repeated Down of a held key inserts nothing and so counts as no new stroke.
    if (event.Phase == KeyPhase::Down && Held.insert(event.Key).second) {
        Down.insert(event.Key);
        // The mark outlives the release, so that WentUp can still leave the key out. Only the next
        // press decides anew.
        Writing.erase(event.Key);
        if (TextInput::Receiver()) Writing.insert(event.Key);
    }
    // Without a known press there is no release, as for a key that went to DownForDevice.
    if (event.Phase == KeyPhase::Up && Held.erase(event.Key) > 0) Up.insert(event.Key);
}

bool Keyboard::IsHeld(Key key) { return KeyboardState::Instance().Held.contains(key) && IsForGame(key); }
bool Keyboard::WentDown(Key key) { return KeyboardState::Instance().Down.contains(key) && IsForGame(key); }
bool Keyboard::WentUp(Key key) { return KeyboardState::Instance().Up.contains(key) && IsForGame(key); }

float Keyboard::RawAxis(std::string_view name) {
    const Axis& axis = FindByName(axes, name);
    // Left and A together still count as 1. With Right added it is 1 - 1 = 0.
    return static_cast<float>(IsAnyHeld(axis.forward)) - static_cast<float>(IsAnyHeld(axis.back));
}

bool Keyboard::ButtonWentDown(std::string_view name) { return WentDown(FindByName(buttons, name).key); }
bool Keyboard::ButtonWentUp(std::string_view name) { return WentUp(FindByName(buttons, name).key); }

}
