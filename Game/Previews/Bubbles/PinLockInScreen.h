#pragma once

#include "Engine/Core/Vector.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Keeps a pin on the screen, at the edge behind which its target lies. Its tip, which points down at first, turns
// there.
class PinLockInScreen {
public:
    // Until then, updates do nothing. The scale is that of a pin whose target is out of sight.
    void Initialize(Camera& worldCamera, Camera& uiCamera, Transform& pinTransform, Transform& iconTransform,
                    Vector3 targetWorldPos, float outsideScale);
    // In each frame, after the cameras have moved.
    void Update() const;

private:
    // Where the target is on the screen, from (0, 0) to (1, 1), or how far beyond.
    Vector2 FindTarget() const;

    Handle<Camera> _worldCamera;
    Handle<Camera> _uiCamera;
    Handle<Transform> _pinTransform;
    Handle<Transform> _iconTransform;
    Vector3 _targetWorldPos;
    float _outsideScale = 1;
    bool _isInit = false;
};

}
