/*
 * Sends a play event to the global bus together with the text kept in this component, which lets
 * listeners tell one dragged object from another.
 */
#include "Features/Dialogues/Triggers/UIPlayEventInvokeBehaviour.h"

#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPlayEventInvokeBehaviour> registeredUIPlayEventInvokeBehaviour;
}

void UIPlayEventInvokeBehaviour::Raise(PlayEventType eventType) {
    _globalEventBus->InvokePlayEvent(eventType, Framework::PlayEventArgs(_eventArg));
}

void UIPlayEventInvokeBehaviour::Describe(ComponentRecord<UIPlayEventInvokeBehaviour>& record) {
    using Self = UIPlayEventInvokeBehaviour;
    // The text belongs to the component's own fields, whereas the bus is injected.
    record.Fields<&Self::_eventArg>();
    record.Injects<&Self::_globalEventBus>();
}

}
