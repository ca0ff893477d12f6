#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/Dialogues/Guides/TouchGuideTargetResolver.h"

namespace Nimb::Base {
class FollowTransform;
}

namespace Nimb::Game {

class SiteTapHandlerChain;
struct ICameraArmTweenHelper;

// Marks what has been pointed at.
class UITouchGuideTargetTag : public Component {};

// What a touch guide shows, under one holder.
struct TouchGuideMarker {
    enum class Tap { None, Guide, Background };

    Handle<SceneObject> Holder, Guide;
    // Only for a target of the interface.
    Handle<FollowTransform> Following;
    std::shared_ptr<Tap> LastTap = std::make_shared<Tap>(Tap::None);
    // By a tap beside it, or by the back key.
    bool CanBeLeft = false;

    bool IsTapped() const { return *LastTap == Tap::Guide; }
    // Also when the target is gone.
    bool IsDone() const;
};

struct TouchGuideTemplates {
    const SceneObject* Guide = nullptr;
    const SceneObject* Background = nullptr;
};

// Makes the markers of touch guides, and passes taps on them to their targets.
class TouchGuideMarkers : public Object {
public:
    struct Taps {
        IMyVillageBuildingRouter& Buildings;
        const SiteTapHandlerChain& Sites;
    };

    TouchGuideMarkers(Container& container, Named<RectTransform, "TouchGuideRoot"> root,
                      ICameraArmTweenHelper& cameraArmTweenHelper, const Taps& taps)
        : _container(container), _root(root), _cameraArmTweenHelper(cameraArmTweenHelper), _taps(taps) {}

    static Task<TouchGuideTemplates> LoadAsync(TouchGuideInfo touchGuideInfo);
    TouchGuideMarker Instantiate(const TouchGuideInfo& touchGuideInfo, const TouchGuideTemplates& templates,
                                 const TouchGuideTarget& target) const;
    // What a tap on the target itself does.
    void InvokeTarget(const TouchGuideTarget& target) const;

private:
    void Place(TouchGuideMarker& marker, const TouchGuideTarget& target) const;

    Container& _container;
    RectTransform& _root;
    ICameraArmTweenHelper& _cameraArmTweenHelper;
    const Taps _taps;
};

}
