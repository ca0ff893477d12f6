/*
 * Remembers who takes the player's text and where it appears, one of each for the whole program; a
 * receiver that was destroyed reads as none.
 */
#include "Engine/Input/TextInput.h"

#include "Engine/Core/Object.h"

namespace Nimb::Engine {

namespace {

struct State {
    Handle<TextReceiver> receiver;
    Rect area;
};

State& Current() {
    static State state;
    return state;
}

}

void TextInput::Begin(TextReceiver& receiver) { Current().receiver = receiver; }
void TextInput::End(const TextReceiver& receiver) {
    // A late End from the former receiver must not cut off its successor.
    if (Current().receiver == &receiver) Current().receiver = nullptr;
}
TextReceiver* TextInput::Receiver() { return Current().receiver.Get(); }

Rect TextInput::Area() { return Current().area; }
void TextInput::SetArea(Rect pixels) { Current().area = pixels; }

}
