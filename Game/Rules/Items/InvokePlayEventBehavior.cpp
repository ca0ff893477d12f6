/*
 * Raises each listed play event on the global bus whenever the component is enabled, so enabling
 * it twice raises them twice. The list is a described field, the bus is injected.
 */
#include "Game/Rules/Items/InvokePlayEventBehavior.h"

#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

void InvokePlayEventBehavior::OnEnable() {
    for (const PlayEventType type : _eventTypes) _globalEventBus->InvokePlayEvent(type);
}

void InvokePlayEventBehavior::Describe(ComponentRecord<InvokePlayEventBehavior>& record) {
    using Self = InvokePlayEventBehavior;
    record.Fields<&Self::_eventTypes>();
    record.Injects<&Self::_globalEventBus>();
}

namespace {

const RegisterComponent<InvokePlayEventBehavior> registeredInvokePlayEventBehavior;

}

}
