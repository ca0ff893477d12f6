#pragma once

#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tweens/Ease.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// Gives one target a look for each of a few numbered states.
struct ISimpleFSM {
    virtual ~ISimpleFSM() = default;
    // Throws an IndexOutOfRangeException for a state without a row, as does the other one.
    virtual void SetState(int state) = 0;
    // At once where the target's look cannot be animated.
    virtual void TransitionToState(int state, float duration, Ease ease) = 0;
};

class SimpleFSMBase : public Component {};

// The rows are the states' looks, in the order of the states.
template <class TStateDef>
class SimpleFSM : public SimpleFSMBase, public ISimpleFSM {
public:
    using StateDef = TStateDef;

    std::vector<StateDef> StateDefs;

    void SetState(int state) override { Show(Row(state)); }
    void TransitionToState(int state, float duration, Ease ease) override { Animate(Row(state), duration, ease); }

    static void Describe(ComponentRecord<SimpleFSM>& record) { record.Field("StateDefs", &SimpleFSM::StateDefs); }

protected:
    virtual void Show(const StateDef& row) = 0;
    virtual void Animate(const StateDef& row, float, Ease) { Show(row); }

private:
    const StateDef& Row(int state) const {
        if (state >= 0 && static_cast<std::size_t>(state) < StateDefs.size()) {
            return StateDefs[static_cast<std::size_t>(state)];
        }
        throw IndexOutOfRangeException("There is no look for state " + std::to_string(state) + ".");
    }
};

template <class TStateDef, class TTarget>
class TargetFSM : public SimpleFSM<TStateDef> {
public:
    void SetTarget(TTarget& target) { _target = target; }

    static void Describe(ComponentRecord<TargetFSM>& record) {
        record.template Extends<SimpleFSM<TStateDef>>();
        record.Field("_target", &TargetFSM::_target);
    }

protected:
    Handle<TTarget> _target;
};

}
