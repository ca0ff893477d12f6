/*
 * Passes a state number on to the state machines in its list, at once or with the duration and
 * ease that the transition table holds for that number. The number is noted before the machines
 * hear of it, so it stays even if one of them throws for want of a row. The table settles how a
 * change runs, while the looks lie in the machines' own rows.
 */
#include "Framework/Looks/States/SimpleFSMController.h"

#include <algorithm>

#include "Engine/Core/Log.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Framework {

void SimpleFSMController::SetStateWithoutTransition(int state) {
    _currentState = state;
    ForEach([state](ISimpleFSM& machine) { machine.SetState(state); });
}

void SimpleFSMController::TransitionToState(int state) {
    _currentState = state;
    const auto found = std::ranges::find(_transitions, state, &TransitionDef::State);
    // A state without a row gets a default TransitionDef, whose ease is Unset, and so takes the
    // immediate way.
    const TransitionDef transition = found == _transitions.end() ? TransitionDef() : *found;
    if (transition.Ease == Ease::Unset) return SetStateWithoutTransition(state);
    ForEach([&](ISimpleFSM& machine) { machine.TransitionToState(state, transition.Duration, transition.Ease); });
}

void SimpleFSMController::ForEach(FunctionRef<void(ISimpleFSM&)> apply) const {
    // Goes through a copy, so the list may grow during a call without breaking the loop.
    for (const Handle<Component>& entry : std::vector(_fsmListToControl)) {
        if (!entry) {
            Log::Error("[SimpleFSMController] 비어있는 FSM이 포함되어있습니다.", &Owner());
        } else if (auto* machine = dynamic_cast<ISimpleFSM*>(entry.Get())) {
            apply(*machine);
        } else {
            // Ends the round, so entries further down are not reached, whereas an empty entry is
            // logged and passed over.
            throw InvalidCastException(entry->ToString() + " is no state machine.");
        }
    }
}

void SimpleFSMController::TransitionDef::Describe(Record<TransitionDef>& record) {
    using Self = TransitionDef;
    record.Fields<&Self::State, &Self::Duration, &Self::Ease>();
}

void SimpleFSMController::Describe(ComponentRecord<SimpleFSMController>& record) {
    using Self = SimpleFSMController;
    record.Fields<&Self::_fsmListToControl, &Self::_transitions>();
    record.Operation<SimpleFSMController, int>("SetStateWithoutTransition", &Self::SetStateWithoutTransition);
    record.Operation<SimpleFSMController, int>("TransitionToState", &Self::TransitionToState);
}

namespace {
const RegisterComponent<SimpleFSMController> registeredSimpleFSMController;
}

}
