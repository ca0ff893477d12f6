#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "Engine/Animation/AnimatorParameters.h"
#include "Engine/Animation/LayerPlayer.h"

namespace Nimb::Engine {

// Where an animator is: its parameters and layers.
class AnimatorPlayer {
public:
    AnimatorPlayer(Animator& animator, std::shared_ptr<AnimatorBinding> binding);

    const std::shared_ptr<AnimatorBinding>& Binding() const { return _binding; }
    AnimatorParameters& Parameters() { return _parameters; }
    const std::vector<LayerPlayer>& Layers() const { return _layers; }

    void SetTrigger(int hash);
    // On the first layer that has the state, or on the one given. Others are passed over.
    void Play(int hash, int layer, float time, TimeUnit unit);
    void CrossFade(int hash, int layer, float seconds);
    // Adds the clips' events that were passed.
    void Update(float seconds, bool showsPose, std::vector<ClipEvent>& events);

private:
    // Runs at once, or behind the callback of a state that asks for it.
    template <class Operation>
    void Run(Operation operation);
    void RunLater();
    void Tell(int layer, StateCallback callback, const PlayedState& state);
    LayerPlayer* Find(int hash, int layer);
    void ShowPose();

    Animator& _animator;
    std::shared_ptr<AnimatorBinding> _binding;
    AnimatorParameters _parameters;
    std::vector<LayerPlayer> _layers;
    std::vector<std::function<void()>> _later;
    bool _isTelling = false;
};

}
