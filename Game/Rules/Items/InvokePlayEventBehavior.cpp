#include "Game/Rules/Items/InvokePlayEventBehavior.h"

#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

void InvokePlayEventBehavior::OnEnable() {
    for (const PlayEventType type : _eventTypes) _globalEventBus->InvokePlayEvent(type);
}

void InvokePlayEventBehavior::Describe(ComponentRecord<InvokePlayEventBehavior>& record) {
    record.Field<&InvokePlayEventBehavior::_eventTypes>();
    record.Inject(&InvokePlayEventBehavior::_globalEventBus);
}

namespace {

const RegisterComponent<InvokePlayEventBehavior> registeredInvokePlayEventBehavior;

}

}
