/*
 * Projects a fixed place in the world to the viewport of one camera, and puts the pin at the same
 * viewport point of another. A point outside is clamped to the edge, while the unclamped one
 * decides which way the tip turns. Updates change nothing but the transforms.
 */
#include "Game/Previews/Bubbles/PinLockInScreen.h"

#include <algorithm>

#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Game {

namespace {

void TurnTo(Transform& transform, float angle) {
    const Vector3 angles = transform.EulerAngles();
    transform.SetEulerAngles({angles.x, angles.y, angle});
}

// At a corner it points up rather than to the side.
float TipAngle(Vector2 target) {
    // So (1.2, 1.4) gives 180, (1.2, 0.5) gives 90 and (-0.1, 0.5) gives -90. Inside, or straight
    // below, it stays 0.
    if (target.y > 1) return 180;
    if (target.x > 1) return 90;
    return target.x < 0 ? -90.0f : 0.0f;
}

}

void PinLockInScreen::Initialize(Camera& worldCamera, Camera& uiCamera, Transform& pinTransform,
                                 Transform& iconTransform, Vector3 targetWorldPos, float outsideScale) {
    _worldCamera = worldCamera;
    _uiCamera = uiCamera;
    _pinTransform = pinTransform;
    _iconTransform = iconTransform;
    _targetWorldPos = targetWorldPos;
    _outsideScale = outsideScale;
    _isInit = true;
}

Vector2 PinLockInScreen::FindTarget() const {
    const Vector3 place = _worldCamera->WorldToViewportPoint(_targetWorldPos);
    // What lies behind a camera that looks down on the world is below its picture, where it would appear mirrored.
    return place.z < 0 ? Vector2{1 - place.x, -1} : Vector2{place.x, place.y};
}

void PinLockInScreen::Update() const {
    if (!_isInit) return;
    const Vector2 target = FindTarget();
    const Vector2 shown{std::clamp(target.x, 0.0f, 1.0f), std::clamp(target.y, 0.0f, 1.0f)};
    const Vector3 place = _uiCamera->ViewportToWorldPoint({shown.x, shown.y, 0});
    _pinTransform->SetPosition({place.x, place.y, 0});
    TurnTo(*_pinTransform, TipAngle(target));
    // Comes after the pin's turn, which would tilt an icon that hangs below it.
    TurnTo(*_iconTransform, 0);
    // Clamping leaves a point inside unchanged, so equality means visible: (1.3, 0.5) becomes (1,
    // 0.5) and gets the outside scale.
    const float scale = shown == target ? 1 : _outsideScale;
    _pinTransform->SetLocalScale({scale, scale, scale});
}

}
