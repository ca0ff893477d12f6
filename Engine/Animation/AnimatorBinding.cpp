/*
 * Gathers what an animator takes from its controller: the shared state machine and clips, its own
 * copies of the behaviours, and a pose that is built on first use. The behaviours are bound layer
 * by layer, a layer's own before those of its states, and lookups return them in that order.
 */
#include "Engine/Animation/AnimatorBinding.h"

#include <algorithm>

#include "Engine/Animation/StateBehaviour.h"

namespace Nimb::Engine {

AnimatorBinding::AnimatorBinding(const SceneObject& root, const AnimatorController& controller)
    : _root(root),
      _machine(controller.Machine ? controller.Machine : std::make_shared<StateMachine>()),
      _clips(controller.Clips),
      _actsOutUnknownStates(controller.ActsOutUnknownStates) {
    for (int i = 0; i < std::ssize(_machine->Layers); ++i) {
        const AnimatorLayer& layer = _machine->Layers[static_cast<std::size_t>(i)];
        Bind(i, nullptr, layer.Behaviours);
        for (const AnimatorState& state : layer.States) Bind(i, &state, state.Behaviours);
    }
}

void AnimatorBinding::Bind(int layer, const AnimatorState* state,
                           const std::vector<std::shared_ptr<StateBehaviour>>& originals) {
    for (const auto& original : originals) {
        _behaviours.push_back({layer, state, CopyOfKind(*original)});
        // The raw pointers stay valid when _behaviours grows, because each behaviour lives behind
        // its shared pointer and only the entries move.
        _behaviourList.push_back(_behaviours.back().Behaviour.get());
    }
}

AnimationClip* AnimatorBinding::FindClip(std::string_view name) const {
    const auto found = std::ranges::find_if(_clips, [&](const auto& clip) { return clip->Name == name; });
    return found == _clips.end() ? nullptr : found->get();
}

std::vector<std::shared_ptr<StateBehaviour>> AnimatorBinding::BehavioursOf(int layer,
                                                                           const AnimatorState* state) const {
    std::vector<std::shared_ptr<StateBehaviour>> found;
    for (const BoundBehaviour& bound : _behaviours) {
        // A layer's own behaviours were bound with a null state and match whatever state is asked
        // for. Asking with a null state finds only those.
        if (bound.Layer == layer && (!bound.State || bound.State == state)) found.push_back(bound.Behaviour);
    }
    return found;
}

Pose& AnimatorBinding::Pose() {
    // The pose is built from all clips, not just the one that plays.
    if (!_pose) {
        std::vector<AnimationClip*> clips;
        for (const auto& clip : _clips) clips.push_back(clip.get());
        _pose.emplace(_root, clips);
    }
    return *_pose;
}

}
