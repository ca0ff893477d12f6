/*
 * Connects components and the main scene with the interruption system. One component holds a flow
 * scope of the lock while enabled, and the other removes its panel just before an interruption
 * plays. BindInterruptions sets up the shared state, the lock, the manager and the daemon in the
 * container of the scene.
 */
#include "Game/Interruptions/InterruptionBehaviours.h"

#include "Engine/Injection/Container.h"
#include "Framework/Screens/Panels/PanelStackUtils.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Interruptions/InterruptionEnvironmentDaemon.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Interruptions/OneShotInterruptionHandler.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

void InterruptionBeginFlowBehaviour::OnEnable() {
    // The lock may be absent, in which case _flow stays empty and nothing is held back.
    if (_interruptionLock) _flow = _interruptionLock->BeginFlowScope(*this);
}

void InterruptionBeginFlowBehaviour::Describe(ComponentRecord<InterruptionBeginFlowBehaviour>& record) {
    record.Injects<&InterruptionBeginFlowBehaviour::_interruptionLock>();
}

void ClosePanelOnInterruption::OnStart() {
    if (!_gameEventBus) return;
    // The type is ignored, so an interruption of whatever kind removes the panel nearest to this
    // object.
    _interruption = _gameEventBus->OnBeforeInterruptionPlay.Subscribe(
        [this](InterruptionType) { Framework::PanelStackUtils::RemoveNearestPanelAsync(Owner()); });
}

void ClosePanelOnInterruption::Describe(ComponentRecord<ClosePanelOnInterruption>& record) {
    record.Injects<&ClosePanelOnInterruption::_gameEventBus>();
}

namespace {

const RegisterComponent<InterruptionBeginFlowBehaviour> registeredInterruptionBeginFlowBehaviour;
const RegisterComponent<ClosePanelOnInterruption> registeredClosePanelOnInterruption;

void BindInterruptions(Container& container) {
    container.BindSingle<InterruptionEnvironmentState>();
    container.BindInterfacesAndSelfSingle<InterruptionLock>();
    // The handler is bound as part of creating the manager, so whoever gets the manager finds it
    // already able to deal with one-shot interruptions.
    container.BindSingle<InterruptionManager>().OnInstantiated<InterruptionManager>([](InterruptionManager& manager) {
        manager.BindHandler<OneShotInterruptionHandler>(InterruptionType::OneShot);
    });
    // Bound by its interfaces alone, so it cannot be requested by its class.
    container.BindInterfacesSingle<InterruptionEnvironmentDaemon>();
}

// Constructing this constant registers the function by itself, with no call from elsewhere in the
// code here.
const Framework::RegisterMainScenePart registeredInterruptions("Interruptions", &BindInterruptions);

}

}
