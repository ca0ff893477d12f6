/*
 * Declares a disposable object that is constructed with the interruption state, the lock, the
 * event buses, the screen stacks and an optional game mode. Its subscriptions share one member, so
 * a single Dispose ends them together.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Interruptions/Fwd.h"

namespace Nimb::Game {

// Tells the lock what the screen shows.
class InterruptionEnvironmentDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    InterruptionEnvironmentDaemon(InterruptionEnvironmentState& state, InterruptionLock& lock,
                                  Framework::GlobalEventBus& globalEventBus, GameEventBus& gameEventBus,
                                  const Framework::PanelStack& panelStack, const Framework::PopupStack& popupStack,
                                  Optional<ICurrentGameMode> gameMode);
    void Dispose() override { _subscriptions.Dispose(); }

private:
    Subscriptions _subscriptions;
};

}
