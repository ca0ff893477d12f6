#pragma once

#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "Engine/Animation/AnimatorName.h"
#include "Engine/Animation/Fwd.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Engine {

struct AnimatorStateInfo {
    int ShortNameHash = 0;
    // Grows on past 1; the whole part counts the loops.
    float NormalizedTime = 0;
    // Of one loop, in seconds.
    float Length = 0;

    bool IsFinished() const { return NormalizedTime >= 1; }
};

// Walks through the states of a controller and moves its object and what is below by their clips. It advances between
// the updates and the late updates of a frame. Without a controller every state it is told to play ends soon.
class Animator : public Component {
public:
    static constexpr int AnyLayer = -1;

    Animator();
    ~Animator() override;

    static int NameToHash(std::string_view name) { return AnimatorName(name).Hash(); }

    float Speed = 1;
    // Otherwise states and parameters begin anew after their object was inactive.
    bool KeepsStateOnDisable = false;
    bool WritesDefaultsOnDisable = false;

    AnimatorController* Controller() const { return _controller.Get(); }
    // Begins anew with the other controller's default states.
    void SetController(AnimatorController* controller);
    // One that is kept by this animator and its copies.
    void SetController(std::shared_ptr<AnimatorController> controller);

    std::span<const AnimatorParameter> Parameters() const;
    // Parameters that the controller lacks read as 0 and cannot be set.
    float GetFloat(AnimatorName parameter) const;
    int GetInteger(AnimatorName parameter) const;
    bool GetBool(AnimatorName parameter) const;
    void SetFloat(AnimatorName parameter, float value);
    void SetInteger(AnimatorName parameter, int value);
    void SetBool(AnimatorName parameter, bool value);
    // Stays set until a transition takes it or it is reset.
    void SetTrigger(AnimatorName parameter);
    void ResetTrigger(AnimatorName parameter);

    int LayerCount() const;
    bool HasState(AnimatorName state, int layer = 0) const;
    AnimatorStateInfo CurrentState(int layer = 0) const;
    // The one that a transition leads to.
    std::optional<AnimatorStateInfo> NextState(int layer = 0) const;
    // Of the state that was entered last. Null when it has none.
    AnimationClip* CurrentClip(int layer = 0) const;

    // At once. A state that enters itself anew from its own enter callback does so when that returns.
    void Play(AnimatorName state, int layer = AnyLayer, float normalizedTime = 0);
    void PlayInFixedTime(AnimatorName state, int layer = AnyLayer, float seconds = 0);
    void CrossFade(AnimatorName state, float seconds, int layer = AnyLayer);
    // Zero seconds take the transitions that are due and show the pose.
    void Update(float seconds);

    // What a state or layer of the controller was given, in their order. Null when there is none.
    template <class T>
    T* GetBehaviour() const {
        for (StateBehaviour* behaviour : Behaviours()) {
            if (T* found = dynamic_cast<T*>(behaviour)) return found;
        }
        return nullptr;
    }
    std::span<StateBehaviour* const> Behaviours() const;

    // Puts everything that the clips move back to how it was before.
    void WriteDefaultValues();
    // Finds the objects of the clips again, and begins anew.
    void Rebind();

    // While another source moves the object, the states go on without showing.
    void SetPoseIsOverridden(bool isOverridden);

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<Animator>& record);

private:
    void SetTriggerByName(std::string name) { SetTrigger(name); }
    void PlayByName(std::string state) { Play(state); }
    std::shared_ptr<AnimatorPlayer> Player() const;
    const LayerPlayer* Layer(int layer) const;
    void Advance();
    static RunningList<Animator>& Running();

    Handle<AnimatorController> _controller;
    std::shared_ptr<AnimatorController> _ownController;
    // Shared with the calls that run on it, since their callbacks may begin anew.
    mutable std::shared_ptr<AnimatorPlayer> _player;
    bool _isPoseOverridden = false;
};

}
