/*
 * Builds tweens that read and write a scene object through pointers to its getters and setters.
 * Plain values go through TweenProperty, turns through TweenTurn and shakes through TweenShake,
 * and the start is read when the tween first runs. The functions hold plain references to the
 * transform, so the transform is also named as target, which lets the tween list kill the tween
 * once the object is gone. TweenShake itself takes any two functions and names no target; its
 * caller has to.
 */
#include "Engine/Tweens/TransformTweens.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Engine/Core/Random.h"
#include "Engine/Objects/RectTransform.h"

namespace Nimb::Engine {

namespace {

Vector2 Round(Vector2 value) { return {std::round(value.x), std::round(value.y)}; }
Vector3 Round(Vector3 value) { return {std::round(value.x), std::round(value.y), std::round(value.z)}; }

template <class Owner, class Getter, class Setter, class Value>
Tween TweenProperty(Owner& owner, Getter get, Setter set, Value end, float duration,
                    Snapping snapping = Snapping::None) {
    // Only the value being written is rounded, the last one included: an end of 4.6 arrives as 5,
    // while the course itself stays unrounded.
    return TweenValue<Value>([&owner, get] { return (owner.*get)(); },
                             [&owner, set, snapping](Value value) {
                                 (owner.*set)(snapping == Snapping::WholeUnits ? Round(value) : value);
                             },
                             end, duration)
        .SetTarget(owner);
}

// Turns from what the getter reads at the start to what it is to be then.
Tween TweenTurn(Transform& transform, Quaternion (Transform::*get)() const, void (Transform::*set)(Quaternion),
                std::function<Quaternion()> end, float duration) {
    struct Way {
        Quaternion Start, End;
    };
    // Shared by both functions: the first fills it when the tween first runs, the second reads it
    // at each step. The blend is unclamped so that an overshooting ease can turn past the end.
    auto way = std::make_shared<Way>();
    return Tween(
               duration, [&transform, get, end = std::move(end), way] { *way = {(transform.*get)(), end()}; },
               [&transform, set, way](float eased) { (transform.*set)(SlerpUnclamped(way->Start, way->End, eased)); })
        .SetTarget(transform);
}

// Where the swings go, one after the other, beginning and ending at rest.
std::vector<Vector3> Swings(const Shake& shake, float duration) {
    // At least two, so that a swing lies between the two rests. Ten a second over 0.1 seconds
    // would give 1, and nothing would move.
    const int count = std::max(static_cast<int>(static_cast<float>(shake.Vibrato) * duration), 2);
    const auto share = [&shake] {
        // Up to 90 degrees the cosine lies between 0 and 1, and 0 degrees gives exactly 1. It is
        // drawn anew for each axis.
        return std::cos(Random::Range(-shake.Randomness, shake.Randomness) * std::numbers::pi_v<float> / 180);
    };
    std::vector<Vector3> swings{Vector3::Zero};
    for (int i = 1; i < count; ++i) {
        // With a count of 10 the sizes fall from 0.9 to 0.1.
        const float size = shake.FadesOut ? 1 - static_cast<float>(i) / static_cast<float>(count) : 1;
        const Vector3 direction{share(), share(), share()};
        swings.push_back(shake.Strength * direction * (i % 2 == 1 ? size : -size));
    }
    swings.push_back(Vector3::Zero);
    return swings;
}

Vector3 SwingAt(const std::vector<Vector3>& swings, float share) {
    // Eleven entries have ten gaps between them: a share of 0.25 is place 2.5, half way from entry
    // 2 to entry 3.
    const float place = std::clamp(share, 0.0f, 1.0f) * static_cast<float>(swings.size() - 1);
    // At a share of 1 the place is the last entry, which has no successor. Staying one gap before
    // it keeps before + 1 in range, and Lerp then gets 1.
    const auto before = std::min(static_cast<std::size_t>(place), swings.size() - 2);
    return Lerp(swings[before], swings[before + 1], place - static_cast<float>(before));
}

Tween ShakeProperty(Transform& transform, Vector3 (Transform::*get)() const, void (Transform::*set)(Vector3),
                    const Shake& shake, float duration) {
    return TweenShake([&transform, get] { return (transform.*get)(); },
                      [&transform, set](Vector3 value) { (transform.*set)(value); }, shake, duration)
        .SetTarget(transform);
}

// Takes out the part along the axis, which a turn around it cannot follow. The result is zero when
// the point lies straight along the axis.
Vector3 Flatten(Vector3 direction, TurnAxis axis) {
    if (axis == TurnAxis::X) direction.x = 0;
    if (axis == TurnAxis::Y) direction.y = 0;
    if (axis == TurnAxis::Z) direction.z = 0;
    return direction;
}

}

// The end is fixed when the tween is made, but the start is read when it first runs, so moving the
// transform in between changes the way and not the goal.
Tween TweenPosition(Transform& transform, Vector3 end, float duration, Snapping snapping) {
    return TweenProperty(transform, &Transform::Position, &Transform::SetPosition, end, duration, snapping);
}
Tween TweenLocalPosition(Transform& transform, Vector3 end, float duration, Snapping snapping) {
    return TweenProperty(transform, &Transform::LocalPosition, &Transform::SetLocalPosition, end, duration, snapping);
}
Tween TweenScale(Transform& transform, Vector3 end, float duration) {
    return TweenProperty(transform, &Transform::LocalScale, &Transform::SetLocalScale, end, duration);
}
Tween TweenRotation(Transform& transform, Vector3 end, float duration) {
    return TweenTurn(
        transform, &Transform::Rotation, &Transform::SetRotation, [end] { return Quaternion::Euler(end); }, duration);
}
Tween TweenLocalRotation(Transform& transform, Vector3 end, float duration) {
    return TweenTurn(
        transform, &Transform::LocalRotation, &Transform::SetLocalRotation, [end] { return Quaternion::Euler(end); },
        duration);
}

Tween TweenAnchoredPosition(RectTransform& transform, Vector2 end, float duration, Snapping snapping) {
    return TweenProperty(transform, &RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition, end,
                         duration, snapping);
}
Tween TweenSizeDelta(RectTransform& transform, Vector2 end, float duration, Snapping snapping) {
    return TweenProperty(transform, &RectTransform::SizeDelta, &RectTransform::SetSizeDelta, end, duration, snapping);
}
Tween TweenPivot(RectTransform& transform, Vector2 end, float duration) {
    return TweenProperty(transform, &RectTransform::Pivot, &RectTransform::SetPivot, end, duration);
}
Tween TweenAnchorMin(RectTransform& transform, Vector2 end, float duration) {
    return TweenProperty(transform, &RectTransform::AnchorMin, &RectTransform::SetAnchorMin, end, duration);
}
Tween TweenAnchorMax(RectTransform& transform, Vector2 end, float duration) {
    return TweenProperty(transform, &RectTransform::AnchorMax, &RectTransform::SetAnchorMax, end, duration);
}

Tween TweenLookAt(Transform& transform, Vector3 point, float duration, TurnAxis axis) {
    // Runs once, when the tween first runs, so moves of the transform after that do not change the
    // goal.
    const auto end = [&transform, point, axis] {
        const Vector3 direction = Flatten(point - transform.Position(), axis);
        // A zero direction gives nothing to face, so the current rotation is the end.
        return direction == Vector3::Zero ? transform.Rotation() : Quaternion::LookRotation(direction);
    };
    return TweenTurn(transform, &Transform::Rotation, &Transform::SetRotation, end, duration);
}

Tween TweenShake(std::function<Vector3()> get, std::function<void(Vector3)> set, const Shake& shake, float duration) {
    struct Course {
        Vector3 Start;
        std::vector<Vector3> Swings;
    };
    // The swings are drawn when the tween is made, so loops and restarts repeat the same course.
    auto course = std::make_shared<Course>(Course{{}, Swings(shake, duration)});
    // Linear, because the swings are spaced evenly over the time.
    return Tween(
               duration, [get = std::move(get), course] { course->Start = get(); },
               [set = std::move(set), course](float share) { set(course->Start + SwingAt(course->Swings, share)); })
        .SetEase(Ease::Linear);
}
Tween TweenShakePosition(Transform& transform, const Shake& shake, float duration) {
    return ShakeProperty(transform, &Transform::LocalPosition, &Transform::SetLocalPosition, shake, duration);
}
// The swing is added to Euler angles, so Strength is in degrees here.
Tween TweenShakeRotation(Transform& transform, const Shake& shake, float duration) {
    return ShakeProperty(transform, &Transform::LocalEulerAngles, &Transform::SetLocalEulerAngles, shake, duration);
}
Tween TweenShakeScale(Transform& transform, const Shake& shake, float duration) {
    return ShakeProperty(transform, &Transform::LocalScale, &Transform::SetLocalScale, shake, duration);
}

}
