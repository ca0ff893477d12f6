/*
 * Declares two components that react to interruptions through an optional service: one holds a
 * flow scope between OnEnable and OnDisable, the other a subscription between OnStart and
 * OnDestroy.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Interruptions/Fwd.h"

namespace Nimb::Game {

// Nothing interrupts while it is enabled.
class InterruptionBeginFlowBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override { _flow.Dispose(); }
    static void Describe(ComponentRecord<InterruptionBeginFlowBehaviour>& record);

private:
    Optional<InterruptionLock> _interruptionLock;
    // Stands for the open flow scope. Disposing of it ends the scope, and the next enabling begins
    // a new one.
    Subscription _flow;
};

// For panels that must not stay below an interruption.
class ClosePanelOnInterruption : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _interruption.Dispose(); }
    static void Describe(ComponentRecord<ClosePanelOnInterruption>& record);

private:
    Optional<GameEventBus> _gameEventBus;
    Subscription _interruption;
};

}
