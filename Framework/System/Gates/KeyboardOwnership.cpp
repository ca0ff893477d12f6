#include "Framework/System/Gates/KeyboardOwnership.h"

#include <algorithm>

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<DoNothingKeyboardHandlerAutoRegister> registeredDoNothingKeyboardHandlerAutoRegister;
}

void KeyboardOwnership::Release(const IKeyboardHandler& handler) {
    const auto first = std::ranges::find(_handlers, &handler);
    if (first != _handlers.end()) _handlers.erase(first);
}

void KeyboardOwnership::Tick() {
    if (!_handlers.empty()) _handlers.back()->Update();
}

void DoNothingKeyboardHandlerAutoRegister::Describe(ComponentRecord<DoNothingKeyboardHandlerAutoRegister>& record) {
    using Self = DoNothingKeyboardHandlerAutoRegister;
    record.Injects<&Self::_keyboardOwnership, &Self::_keyboardHandler>();
}

}
