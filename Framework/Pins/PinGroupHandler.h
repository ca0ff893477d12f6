#pragma once

#include "Engine/Interface/CanvasGroup.h"
#include "Framework/Pins/PinVisibilityConfigTable.h"

namespace Nimb::Framework {

// Fades the root object of a pin group in and out. Its canvas group blocks rays exactly while the pins are wanted.
class PinGroupHandler {
public:
    // Throws a MissingObjectException for a root without a canvas group. The root is hidden.
    PinGroupHandler(SceneObject& target, const PinVisibilityConfigTable& config, PinGroupKey key);

    const Handle<SceneObject>& Target() const { return _target; }
    PinGroupKey Key() const { return _key; }

    // May switch objects on or off that register and unregister groups, so callers touch no list behind these calls.
    void SetActiveWithFade(bool isActive);
    void DeactivateImmediate();
    void UpdateActiveStateByCameraDistance(float distance);
    void UpdateAlpha(float deltaTime);

    void UpdateScale(float distance, float scaleFactor) const;

private:
    Handle<SceneObject> _target;
    Handle<CanvasGroup> _canvasGroup;
    PinGroupKey _key;
    std::pair<int, int> _distanceRange;
    Curve _scaleCurve;
};

}
