/*
 * Passes a press of Escape to the handlers, newest first, until one has handled it. While the key
 * is ignored, the ignore handler is told instead, if there is one.
 */
#include "Framework/System/BackKey/BackKeyManager.h"

#include "Engine/Input/Keyboard.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"

namespace Nimb::Framework {

void BackKeyManager::Tick() {
    if (!Keyboard::WentDown(Key::Escape)) return;
    if (!_ignoreFlag) {
        ForceInvoke();
    } else if (_backKeyIgnoreHandler) {
        _backKeyIgnoreHandler->Handle();
    }
}

void BackKeyManager::ForceInvoke() {
    std::erase(_handlers, nullptr);
    // What they do opens and closes screens, which have handlers of their own.
    const auto handlers = _handlers;
    for (auto handler = handlers.rbegin(); handler != handlers.rend(); ++handler) {
        // A handler of the copy may have been destroyed by an earlier one, so each is tested
        // again.
        if (*handler && (*handler)->Invoke()) return;
    }
}

void BackKeyManager::Add(BackKeyHandler& handler) { _handlers.emplace_back(handler); }

void BackKeyManager::Remove(const BackKeyHandler& handler) {
    std::erase_if(_handlers, [&](const auto& other) { return other == &handler; });
}

// The caller owns the handler; the manager only lists it.
Owned<BackKeyHandler> BackKeyManager::CreateAndAddHandler() {
    auto handler = MakeOwned<BackKeyHandler>();
    Add(*handler);
    return handler;
}

}
