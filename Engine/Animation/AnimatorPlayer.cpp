/*
 * Plays the layers of one animator and keeps requests made inside state callbacks from changing a
 * layer in the middle of its work. Play, CrossFade and Update go through Run, which queues them
 * while Tell is calling behaviours, and otherwise runs them and then drains the queue. The layers
 * report entering, updating and leaving through Tell. After an update the layers go into the
 * binding's pose in their order, so that later ones cover earlier ones.
 */
#include "Engine/Animation/AnimatorPlayer.h"

#include "Engine/Animation/AnimatorBinding.h"
#include "Engine/Animation/StateBehaviour.h"
#include "Engine/Core/Log.h"

namespace Nimb::Engine {

AnimatorPlayer::AnimatorPlayer(Animator& animator, std::shared_ptr<AnimatorBinding> binding)
    : _animator(animator), _binding(std::move(binding)), _parameters(_binding->Machine()) {
    const std::vector<AnimatorLayer>& layers = _binding->Machine().Layers;
    _layers.reserve(layers.size());
    for (int i = 0; i < std::ssize(layers); ++i) {
        // The callback holds this, so the player must stay at its address for as long as its
        // layers live.
        _layers.emplace_back(layers[static_cast<std::size_t>(i)], *_binding, _parameters,
                             [this, i](StateCallback callback, const PlayedState& state) { Tell(i, callback, state); });
    }
}

template <class Operation>
void AnimatorPlayer::Run(Operation operation) {
    if (_isTelling) return _later.push_back(std::move(operation));
    operation();
    if (!_later.empty()) RunLater();
}

void AnimatorPlayer::RunLater() {
    // Each round takes the whole queue, because the operations may queue more. A state that plays
    // itself whenever it is entered would refill it forever, so the rest is dropped after ten
    // rounds.
    for (int i = 0; i < 10; ++i) {
        for (const auto& operation : std::exchange(_later, {})) operation();
        if (_later.empty()) return;
    }
    _later.clear();
    Log::Error("A state keeps entering itself.", &_animator);
}

void AnimatorPlayer::Tell(int layer, StateCallback callback, const PlayedState& state) {
    if (_binding->Behaviours().empty()) return;
    const bool wasTelling = std::exchange(_isTelling, true);
    const AnimatorStateInfo info = state.Info();
    for (const auto& behaviour : _binding->BehavioursOf(layer, state.State)) {
        RunLogged(
            [&] {
                switch (callback) {
                    case StateCallback::Enter: return behaviour->OnStateEnter(_animator, info, layer);
                    case StateCallback::Update: return behaviour->OnStateUpdate(_animator, info, layer);
                    case StateCallback::Exit: return behaviour->OnStateExit(_animator, info, layer);
                }
            },
            &_animator);
    }
    _isTelling = wasTelling;
}

LayerPlayer* AnimatorPlayer::Find(int hash, int layer) {
    for (int i = 0; i < std::ssize(_layers); ++i) {
        LayerPlayer& found = _layers[static_cast<std::size_t>(i)];
        if ((layer == Animator::AnyLayer || layer == i) && found.HasState(hash)) return &found;
    }
    Log::Warning("The animator has no such state.", &_animator);
    return nullptr;
}

void AnimatorPlayer::SetTrigger(int hash) {
    // An unknown hash waits here until a layer without a running blend looks for transitions; the
    // first one to do so takes it.
    if (!_parameters.Set(hash, 1) && _binding->ActsOutUnknownStates()) _parameters.UnknownTrigger = hash;
}

void AnimatorPlayer::Play(int hash, int layer, float time, TimeUnit unit) {
    Run([=, this] {
        if (LayerPlayer* found = Find(hash, layer)) found->Play(hash, time, unit);
    });
}

void AnimatorPlayer::CrossFade(int hash, int layer, float seconds) {
    Run([=, this] {
        if (LayerPlayer* found = Find(hash, layer)) found->CrossFade(hash, seconds);
    });
}

void AnimatorPlayer::Update(float seconds, bool showsPose, std::vector<ClipEvent>& events) {
    if (_isTelling) {
        return Run([=, this] {
            // The caller's list may be gone when this runs, so the events of a postponed step are
            // dropped.
            std::vector<ClipEvent> unheard;
            Update(seconds, showsPose, unheard);
        });
    }
    // References are enough here: nothing is being told, so the operation runs before Run returns.
    Run([&] {
        for (LayerPlayer& layer : _layers) layer.Update(seconds, events);
    });
    if (showsPose) ShowPose();
}

void AnimatorPlayer::ShowPose() {
    Pose& pose = _binding->Pose();
    pose.Begin();
    for (const LayerPlayer& layer : _layers) {
        layer.AddTo(pose);
        pose.EndLayer();
    }
    pose.Write();
}

}
