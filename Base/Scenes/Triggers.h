#pragma once

#include <optional>

#include "Base/Scenes/Fwd.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/EventList.h"
#include "Engine/Tasks/Cancellation.h"

// Components that do what their template lists when something happens to their object. The lists mostly call Execute of
// the components in Actions.h.
namespace Nimb::Base {

class TriggerBehaviourBase : public Component {
public:
    void Invoke() { _actions.Invoke(); }
    void AddAction(std::function<void()> listener) { _actions.AddListener(std::move(listener)); }

    static void Describe(ComponentRecord<TriggerBehaviourBase>& record);

protected:
    EventList _actions;
};

struct StartTriggerBehaviour : TriggerBehaviourBase {
    void OnStart() override { Invoke(); }
};

class OnEnableTriggerBehaviour : public TriggerBehaviourBase {
public:
    void OnEnable() override;
    static void Describe(ComponentRecord<OnEnableTriggerBehaviour>& record);

private:
    bool _isIgnoreFirstEnable = false;
    bool _isFirstEnable = true;
};

struct OnDisableTriggerBehaviour : TriggerBehaviourBase {
    void OnDisable() override { Invoke(); }
};

// Silent when the whole program ends.
struct OnDestroyTriggerBehaviour : TriggerBehaviourBase {
    void OnDestroy() override;
};

struct OnTransformChildrenChangedTriggerBehaviour : TriggerBehaviourBase {
    void OnTransformChildrenChanged() override { Invoke(); }
};

struct OnTransformParentChangedTriggerBehaviour : TriggerBehaviourBase {
    void OnTransformParentChanged() override { Invoke(); }
};

// In seconds of scaled time.
struct DelayAfterEnableTriggerBehaviour : TriggerBehaviourBase {
    float Delay = 0;

    void OnEnable() override;
    void OnDisable() override { StopAllRoutines(); }
    static void Describe(ComponentRecord<DelayAfterEnableTriggerBehaviour>& record);
};

class DeadParticleTrigger : public TriggerBehaviourBase {
public:
    // Waits for so many particles to die. Only the latest detection counts.
    void StartDetect();
    void TryCancelDetect();

    static void Describe(ComponentRecord<DeadParticleTrigger>& record);

private:
    Task<> DetectAsync(CancellationToken token);

    Handle<ParticleSystem> _particleSystem;
    int _count = 1;
    std::optional<CancellationSource> _cts;
};

}
