#pragma once

#include <optional>
#include <vector>

#include "Engine/Animation/Pose.h"
#include "Engine/Timelines/Playable.h"

namespace Nimb::Engine {

// Shows a mix of clips on an object. While there is something to show, the object's animator stands back.
class AnimationOutput {
public:
    AnimationOutput(Playable& source, SceneObject& target) : _source(source), _target(target) {}

    void Show();
    void End() { SetAnimatorStandsBack(false); }

private:
    struct Part {
        const Playable* Playable;
        float Weight;
    };

    void Collect(const Playable& playable, float weight, std::vector<Part>& parts) const;
    void SetAnimatorStandsBack(bool standsBack) const;

    Handle<Playable> _source;
    Handle<SceneObject> _target;
    std::optional<Pose> _pose;
};

}
