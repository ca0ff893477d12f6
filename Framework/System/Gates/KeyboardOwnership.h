#pragma once

#include <vector>

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/Component.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

struct IKeyboardHandler {
    virtual ~IKeyboardHandler() = default;
    // In every frame in which the keyboard is its own.
    virtual void Update() = 0;
};

struct IKeyboardOwnership {
    virtual ~IKeyboardOwnership() = default;
    virtual void GiveTo(IKeyboardHandler& handler) = 0;
    virtual void Release(const IKeyboardHandler& handler) = 0;
};

// The keyboard belongs to whoever got it last and has not released it.
class KeyboardOwnership : public Object, public IKeyboardOwnership, public ITickable {
public:
    using Interfaces = Types<IKeyboardOwnership, ITickable>;

    // Also more than once.
    void GiveTo(IKeyboardHandler& handler) override { _handlers.push_back(&handler); }
    void Release(const IKeyboardHandler& handler) override;
    void Tick() override;

private:
    std::vector<IKeyboardHandler*> _handlers;
};

struct DoNothingKeyboardHandler : IKeyboardHandler {
    void Update() override {}
};

// Keeps the keyboard from everybody else while it is enabled.
class DoNothingKeyboardHandlerAutoRegister : public Component {
public:
    void OnEnable() override { _keyboardOwnership->GiveTo(*_keyboardHandler); }
    void OnDisable() override { _keyboardOwnership->Release(*_keyboardHandler); }
    static void Describe(ComponentRecord<DoNothingKeyboardHandlerAutoRegister>& record);

private:
    IKeyboardOwnership* _keyboardOwnership = nullptr;
    DoNothingKeyboardHandler* _keyboardHandler = nullptr;
};

}
