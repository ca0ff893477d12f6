#include "Engine/Input/TextInput.h"

#include "Engine/Core/Object.h"
#include "Engine/Input/Composition.h"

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
    if (Current().receiver == &receiver) Current().receiver = nullptr;
}
TextReceiver* TextInput::Receiver() { return Current().receiver.Get(); }

Composition& Composition::Instance() {
    static Composition composition;
    return composition;
}

void Composition::Take(const std::string& text) {
    _text = text;
    // An empty one comes just before the text that is handed over.
    if (text.empty()) return;
    _left.clear();
    _isResetWanted = false;
}

void Composition::Leave() {
    if (_text.empty()) return;
    _left = std::exchange(_text, {});
    _isResetWanted = true;
}

bool Composition::TakeLeft(const std::string& text) {
    if (_left.empty() || _left != text) return false;
    _left.clear();
    _isResetWanted = false;
    return true;
}

Rect TextInput::Area() { return Current().area; }
void TextInput::SetArea(Rect pixels) { Current().area = pixels; }

}
