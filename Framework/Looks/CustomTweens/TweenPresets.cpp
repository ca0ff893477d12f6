/*
 * Turns the tween animations on a template object into a group that plays on another object. Build
 * lends each animation the target, lets it make a new tween and takes the target back, so one
 * template can serve many objects. The component either builds and plays once on start, or builds
 * at the first enabling and replays that same group at later ones.
 */
#include "Framework/Looks/CustomTweens/TweenPresets.h"

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Framework {

Owned<GroupTweener> TweenPresetUtils::Build(const SceneObject& tweenContainer, SceneObject& target) {
    auto group = MakeOwned<GroupTweener>();
    for (TweenAnimation* animation : tweenContainer.GetComponents<TweenAnimation>()) {
        const bool isFade = animation->Kind == TweenKind::Fade;
        animation->TargetIsSelf = false;
        animation->TargetObject = target;
        animation->Target =
            isFade ? static_cast<Component*>(&target.GetOrAddComponent<CanvasGroup>()) : &target.GetTransform();
        group->Add(animation->CreateNewTween());
        // The template would otherwise go on pointing at the target of the last build.
        animation->TargetObject = nullptr;
        animation->Target = nullptr;
    }
    return group;
}

void TweenPresetAnimation::Describe(Record<TweenPresetAnimation>& record) {
    using Self = TweenPresetAnimation;
    record.Fields<&Self::Target, &Self::TweenPreset>();
}

void TweenPresetAnimationPlayBehaviour::OnStart() {
    if (_playOnce) _animation.Build()->Play();
}
void TweenPresetAnimationPlayBehaviour::OnEnable() {
    if (_playOnce) return;
    if (!_enableTweener) _enableTweener = _animation.Build();
    _enableTweener->Play();
}

void TweenPresetAnimationPlayBehaviour::Describe(ComponentRecord<TweenPresetAnimationPlayBehaviour>& record) {
    using Self = TweenPresetAnimationPlayBehaviour;
    record.Fields<&Self::_animation, &Self::_playOnce>();
}

namespace {
const RegisterComponent<TweenPresetAnimationPlayBehaviour> registeredTweenPresetAnimationPlayBehaviour;
}

}
