#pragma once

#include <string>

#include "Engine/Core/Shapes.h"
#include "Engine/Input/Keyboard.h"

namespace Nimb::Engine {

struct KeyStroke {
    Engine::Key Key = Key::None;
    bool WithShift = false;
    bool WithControl = false;
};

// What takes the player's text, such as an input field.
class TextReceiver {
public:
    virtual ~TextReceiver() = default;
    virtual void OnText(const std::string& text) = 0;
    // Text that is still being put together, as in Korean. Each one replaces the one before; an empty one ends it.
    virtual void OnComposition(const std::string& text) = 0;
    // Also while the key repeats.
    virtual void OnKeyStroke(KeyStroke stroke) = 0;
};

// The receiver must be an engine object, and may be destroyed while it receives.
namespace TextInput {

void Begin(TextReceiver& receiver);
// Harmless when another one receives by now.
void End(const TextReceiver& receiver);
TextReceiver* Receiver();

// Where the text appears on the screen, so that the system can put its suggestions next to it.
Rect Area();
void SetArea(Rect pixels);

}

}
