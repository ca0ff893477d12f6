#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorController.h"

namespace Nimb::Engine {

class AnimatorBinding;
class AnimatorParameters;

// A state while it plays.
struct PlayedState {
    int Hash = 0;
    // Null for one that is only acted out.
    const AnimatorState* State = nullptr;
    AnimationClip* Clip = nullptr;
    // In seconds.
    float Length = AnimatorState::ShortLength;
    // In loops, as is the time at which transitions were last looked at.
    double Time = 0;
    double SeenTime = 0;
    // An event right at the start is still to be fired.
    bool IsAtStart = true;

    AnimatorStateInfo Info() const { return {Hash, static_cast<float>(Time), Length}; }
    // Adds the events that it passes.
    void Advance(float seconds, std::vector<ClipEvent>& events);
    void AddTo(Pose& pose, float weight) const;
};

enum class TimeUnit { Loops, Seconds };
enum class StateCallback { Enter, Update, Exit };
using TellState = std::function<void(StateCallback, const PlayedState&)>;

// Where one layer of an animator is.
class LayerPlayer {
public:
    LayerPlayer(const AnimatorLayer& layer, const AnimatorBinding& binding, AnimatorParameters& parameters,
                TellState tell);

    const PlayedState& Current() const { return _current; }
    const PlayedState* Next() const { return _next ? &*_next : nullptr; }
    bool HasState(int hash) const { return Find(hash).has_value(); }

    void Play(int hash, float time, TimeUnit unit);
    void CrossFade(int hash, float seconds);
    void Update(float seconds, std::vector<ClipEvent>& events);
    void AddTo(Pose& pose) const;

private:
    std::optional<PlayedState> Find(int hash) const;
    PlayedState Start(const AnimatorState& state) const;
    PlayedState StartDefault() const;

    // True when one was taken.
    bool TakeDueTransition(float& seconds);
    bool TakeFirstDue(const std::vector<AnimatorTransition>& transitions, float& seconds);
    bool IsDue(const AnimatorTransition& transition) const;
    void Begin(PlayedState next, float duration);
    void Finish();

    const AnimatorLayer& _layer;
    const AnimatorBinding& _binding;
    AnimatorParameters& _parameters;
    TellState _tell;
    PlayedState _current;
    std::optional<PlayedState> _next;
    float _blended = 0;
    float _blendDuration = 0;
    bool _isEntered = false;
};

}
