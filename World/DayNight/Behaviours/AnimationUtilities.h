#pragma once

#include "Engine/Animation/StateBehaviour.h"
#include "Engine/Core/Curve.h"
#include "Engine/Core/Vector.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/EventList.h"
#include "World/DayNight/Fwd.h"

namespace Nimb::Game {

// Runs stored calls when a clip says so.
class AnimationEventReceiver : public Component {
public:
    void HandleOnReceiveAnimationEvent() { _eventTrigger.Invoke(); }
    void AddEventListener(std::function<void()> action) { _eventTrigger.AddListener(std::move(action)); }
    void RemoveAllEventListener() { _eventTrigger.RemoveAllListeners(); }
    static void Describe(ComponentRecord<AnimationEventReceiver>& record);

private:
    EventList _eventTrigger;
};

// Lets stored calls set the parameters of an animator.
class AnimationParamSetter : public Component {
public:
    Handle<Animator> TargetAnimator;

    void SetTrue(std::string name) { TargetAnimator->SetBool(name, true); }
    void SetFalse(std::string name) { TargetAnimator->SetBool(name, false); }
    void SetTrigger(std::string name) { TargetAnimator->SetTrigger(name); }
    static void Describe(ComponentRecord<AnimationParamSetter>& record);
};

// These let loops begin somewhere in their middle, so that equal things do not move as one.
class FixedLoopStart : public Component {
public:
    // In lengths of the loop.
    float StartPoint = 0;
    void OnStart() override;
    static void Describe(ComponentRecord<FixedLoopStart>& record);
};
class RandomLoopStart : public Component {
public:
    void OnStart() override;
};
class LegacyAnimationRandomStart : public Component {
public:
    void OnEnable() override;
};

// For those who play several animations one after the other.
class SequentialPlayByCurve : public Component {
public:
    Engine::Curve Curve;
    float Duration = 0;
    static void Describe(ComponentRecord<SequentialPlayByCurve>& record);
};

// The same for single states.
class RandomLoopStartBehaviourBase : public StateBehaviour {
public:
    void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
    void OnStateUpdate(Animator&, const AnimatorStateInfo&, int) override { _started = false; }

protected:
    virtual float PickStart() const = 0;

private:
    // Playing the state from elsewhere enters it anew.
    bool _started = false;
};
class RandomLoopStartBehaviour : public RandomLoopStartBehaviourBase {
public:
    static void Describe(Record<RandomLoopStartBehaviour>& record);

protected:
    float PickStart() const override;

private:
    Vector2 _startRange{0, 1};
};
// At the beginning of any of its loops.
class RandomLoopStartAtZeroBehaviour : public RandomLoopStartBehaviourBase {
public:
    static void Describe(Record<RandomLoopStartAtZeroBehaviour>& record);

protected:
    float PickStart() const override;

private:
    int _min = 0;
    int _max = 0;
};

class SetRandomFloatParameterBehaviour : public StateBehaviour {
public:
    std::string ParamName;
    void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
    static void Describe(Record<SetRandomFloatParameterBehaviour>& record);
};
class SetRandomIntParameterBehaviour : public StateBehaviour {
public:
    std::string ParamName;
    // Both included.
    int Min = 0;
    int Max = 0;
    void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
    static void Describe(Record<SetRandomIntParameterBehaviour>& record);
};

}
