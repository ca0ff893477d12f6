#pragma once

#include <vector>

#include "Engine/Animation/AnimationClip.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// The way of a clip in one frame, in lengths of the clip.
struct ClipPassage {
    double From;
    double To;
    bool Loops;
    // An event right where it begins is still to be sent.
    bool IncludesFrom;
};

// Adds the events that were passed, in their order.
void CollectEvents(const AnimationClip& clip, const ClipPassage& passage, std::vector<ClipEvent>& found);
void SendEvents(const std::vector<ClipEvent>& events, const SceneObject& object);

}
