#pragma once

#include "Game/Interruptions/InterruptionManager.h"

namespace Nimb::Game {

// For features that interrupt the player only once in a while. They give this as the argument.
struct IOneShotInterruptionEvent : InterruptionArgument {
    virtual Task<> PlayAsync() const = 0;
};

class OneShotInterruptionHandler : public Object, public IInterruptionHandler {
public:
    explicit OneShotInterruptionHandler(GameEventBus& gameEventBus) : _gameEventBus(gameEventBus) {}

    // Throws an InvalidCastException for any other argument.
    void OnReserved(const SharedInterruptionArgument& argument) override;
    Task<> PlayAsync() override;

private:
    GameEventBus& _gameEventBus;
    std::shared_ptr<const IOneShotInterruptionEvent> _innerInterruptionEvent;
};

}
