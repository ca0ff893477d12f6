#pragma once

#include "Framework/Looks/CustomTweens/GroupTweener.h"

// Animations that are kept in a template of their own and played on any object.
namespace Nimb::Framework {

namespace TweenPresetUtils {

// Those of the container's own object. Fades get a canvas group on the target.
Owned<GroupTweener> Build(const SceneObject& tweenContainer, SceneObject& target);

}

struct TweenPresetAnimation {
    Handle<SceneObject> Target;
    Handle<SceneObject> TweenPreset;

    Owned<GroupTweener> Build() const { return TweenPresetUtils::Build(*TweenPreset, *Target); }
    static void Describe(Record<TweenPresetAnimation>& record);
};

// Plays a preset when it starts, or each time that it is enabled.
class TweenPresetAnimationPlayBehaviour : public Component {
public:
    void OnEnable() override;
    void OnStart() override;
    static void Describe(ComponentRecord<TweenPresetAnimationPlayBehaviour>& record);

private:
    TweenPresetAnimation _animation;
    bool _playOnce = true;
    Owned<GroupTweener> _enableTweener;
};

}
