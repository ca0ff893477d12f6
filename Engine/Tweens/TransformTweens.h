#pragma once

#include "Engine/Core/Rotation.h"
#include "Engine/Core/Vector.h"
#include "Engine/Tweens/Tween.h"

// What scene objects do over time. All of these end with what they move.
namespace Nimb::Engine {

enum class Snapping { None, WholeUnits };

Tween TweenPosition(Transform& transform, Vector3 end, float duration, Snapping snapping = Snapping::None);
Tween TweenLocalPosition(Transform& transform, Vector3 end, float duration, Snapping snapping = Snapping::None);
Tween TweenScale(Transform& transform, Vector3 end, float duration);
// The shorter way round. The angles are in degrees.
Tween TweenRotation(Transform& transform, Vector3 end, float duration);
Tween TweenLocalRotation(Transform& transform, Vector3 end, float duration);

Tween TweenAnchoredPosition(RectTransform& transform, Vector2 end, float duration, Snapping snapping = Snapping::None);
Tween TweenSizeDelta(RectTransform& transform, Vector2 end, float duration, Snapping snapping = Snapping::None);
Tween TweenPivot(RectTransform& transform, Vector2 end, float duration);
Tween TweenAnchorMin(RectTransform& transform, Vector2 end, float duration);
Tween TweenAnchorMax(RectTransform& transform, Vector2 end, float duration);

// The one axis around which it may turn.
enum class TurnAxis { All, X, Y, Z };
// Until its front faces the point.
Tween TweenLookAt(Transform& transform, Vector3 point, float duration, TurnAxis axis = TurnAxis::All);

struct Shake {
    // How far it goes to each side.
    Vector3 Strength = Vector3::One;
    // Swings in a second.
    int Vibrato = 10;
    // How far each swing may turn aside, in degrees: up to 90, it may be anything between none and a full one.
    float Randomness = 90;
    bool FadesOut = true;
};
// Back to where it was at the start.
Tween TweenShakePosition(Transform& transform, const Shake& shake, float duration);
Tween TweenShakeRotation(Transform& transform, const Shake& shake, float duration);
Tween TweenShakeScale(Transform& transform, const Shake& shake, float duration);

// Any value; the setter gets the start value with the swing added.
Tween TweenShake(std::function<Vector3()> get, std::function<void(Vector3)> set, const Shake& shake, float duration);

}
