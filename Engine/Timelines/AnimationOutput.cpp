/*
 * Turns a tree of playables into one pose on the target. Show gathers the clips below the source
 * with their weights and, if one of them has weight, writes their mix. The pose object is made in
 * the first Show and used again after that.
 */
#include "Engine/Timelines/AnimationOutput.h"

#include <algorithm>

#include "Engine/Animation/AnimationClip.h"
#include "Engine/Animation/Animator.h"

namespace Nimb::Engine {

// Weights multiply on the way down: a clip at 0.5 in a mixer at 0.5 counts 0.25. Clips of weight 0
// are gathered too, so the pose made in the first Show includes them.
void AnimationOutput::Collect(const Playable& playable, float weight, std::vector<Part>& parts) const {
    if (playable.Clip()) parts.push_back({&playable, weight});
    for (int i = 0; i < playable.InputCount(); ++i) {
        if (const Engine::Playable* input = playable.Input(i)) {
            Collect(*input, weight * playable.InputWeight(i), parts);
        }
    }
}

void AnimationOutput::SetAnimatorStandsBack(bool standsBack) const {
    Animator* animator = _target ? _target->GetComponent<Animator>() : nullptr;
    if (animator) animator->SetPoseIsOverridden(standsBack);
}

void AnimationOutput::Show() {
    if (!_source || !_target) return;
    std::vector<Part> parts;
    Collect(*_source, 1, parts);
    if (!_pose) {
        std::vector<AnimationClip*> clips;
        for (const Part& part : parts) clips.push_back(part.Playable->Clip());
        _pose.emplace(*_target, clips);
    }
    const bool isActive = std::ranges::any_of(parts, [](const Part& part) { return part.Weight > 0; });
    SetAnimatorStandsBack(isActive);
    if (!isActive) return;
    _pose->Begin();
    for (const Part& part : parts) {
        _pose->Add(*part.Playable->Clip(), static_cast<float>(part.Playable->Time()), part.Weight);
    }
    _pose->EndLayer();
    _pose->Write();
}

}
