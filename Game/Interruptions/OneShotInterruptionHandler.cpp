/*
 * Plays an event that the reserving feature hands over as the argument. OnReserved keeps the
 * event, and PlayAsync first tells the game event bus and then awaits it.
 */
#include "Game/Interruptions/OneShotInterruptionHandler.h"

#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

void OneShotInterruptionHandler::OnReserved(const SharedInterruptionArgument& argument) {
    _innerInterruptionEvent = std::dynamic_pointer_cast<const IOneShotInterruptionEvent>(argument);
    // A null argument passes here and fails in PlayAsync.
    if (argument && !_innerInterruptionEvent) throw InvalidCastException("The argument is no one-shot event.");
}

Task<> OneShotInterruptionHandler::PlayAsync() {
    _gameEventBus.OnBeforeInterruptionPlay(InterruptionType::OneShot);
    if (!_innerInterruptionEvent) throw InvalidOperationException("A one-shot interruption has nothing to play.");
    co_await _innerInterruptionEvent->PlayAsync();
}

}
