#pragma once

#include "Framework/Looks/States/SimpleFSM.h"

namespace Nimb::Framework {

// Switches the looks of a whole widget together.
class SimpleFSMController : public Component {
public:
    // Without an ease the state comes at once.
    struct TransitionDef {
        int State = 0;
        float Duration = 0;
        Engine::Ease Ease = Engine::Ease::Unset;

        static void Describe(Record<TransitionDef>& record);
    };

    // The one that was asked for last, whether or not there is a look for it.
    int CurrentState() const { return _currentState; }
    int StateCount() const { return static_cast<int>(_transitions.size()); }

    void SetStateWithoutTransition(int state);
    void SetStateWithoutTransition(bool state) { SetStateWithoutTransition(state ? 1 : 0); }
    void TransitionToState(int state);
    void TransitionToState(bool state) { TransitionToState(state ? 1 : 0); }

    void AddStateMachine(SimpleFSMBase& machine) { _fsmListToControl.emplace_back(machine); }
    static void Describe(ComponentRecord<SimpleFSMController>& record);

private:
    void ForEach(FunctionRef<void(ISimpleFSM&)> apply) const;

    std::vector<Handle<Component>> _fsmListToControl;
    std::vector<TransitionDef> _transitions;
    int _currentState = -1;
};

}
