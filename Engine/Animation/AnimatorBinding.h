#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Engine/Animation/AnimatorController.h"
#include "Engine/Animation/Pose.h"

namespace Nimb::Engine {

// What an animator takes from its controller once, and keeps however often its states begin anew.
class AnimatorBinding {
public:
    AnimatorBinding(const SceneObject& root, const AnimatorController& controller);

    const StateMachine& Machine() const { return *_machine; }
    bool ActsOutUnknownStates() const { return _actsOutUnknownStates; }
    AnimationClip* FindClip(std::string_view name) const;
    std::span<StateBehaviour* const> Behaviours() const { return _behaviourList; }
    // Those of the layer and of the state, which may be null.
    std::vector<std::shared_ptr<StateBehaviour>> BehavioursOf(int layer, const AnimatorState* state) const;
    // Found on first use, when all children are there.
    Engine::Pose& Pose();
    bool HasPose() const { return _pose.has_value(); }

private:
    struct BoundBehaviour {
        int Layer;
        const AnimatorState* State;
        std::shared_ptr<StateBehaviour> Behaviour;
    };
    void Bind(int layer, const AnimatorState* state, const std::vector<std::shared_ptr<StateBehaviour>>& originals);

    const SceneObject& _root;
    // Kept, since the controller may be let go of while its states still play.
    std::shared_ptr<const StateMachine> _machine;
    std::vector<std::shared_ptr<AnimationClip>> _clips;
    bool _actsOutUnknownStates;
    std::vector<BoundBehaviour> _behaviours;
    std::vector<StateBehaviour*> _behaviourList;
    std::optional<Engine::Pose> _pose;
};

}
