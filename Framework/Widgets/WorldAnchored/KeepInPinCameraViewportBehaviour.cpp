/*
 * Every late update projects the anchor into the viewport of the pin camera and compares it with
 * the four offsets. Inside them the pin rests on its anchor. Outside, it is clamped to the edge,
 * its tail is turned, and it is put on the ground under that viewport place. Pins whose anchors
 * share a parent read each other's edge place and tail angle, and the earlier sibling has
 * precedence, so the order of the anchors decides which pin is seen.
 */
#include "Framework/Widgets/WorldAnchored/KeepInPinCameraViewportBehaviour.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Base/Scenes/GroundPoints.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/System/SystemServiceContainer.h"

namespace Nimb::Framework {

namespace {

// Points that nearly coincide give zero instead of a division by a tiny length. A dot product with
// that zero is 0, so ProjectedViewportPoint then goes on to its lower edge branch.
Vector3 DirectionBetween(Vector3 from, Vector3 to) {
    const Vector3 way = to - from;
    return way.Length() < 0.00001f ? Vector3::Zero : way.Normalized();
}

}

const Camera& KeepInPinCameraViewportBehaviour::PinCamera() const { return *_systemServiceContainer->PinCamera; }

void KeepInPinCameraViewportBehaviour::OnLateUpdate() {
    const Vector2 place = ProjectedViewportPoint(_rt->Position());
    OutOfViewport = place.x < _leftOffset || place.x > _rightOffset || place.y < _bottomOffset || place.y > _topOffset;
    OutOfViewport ? KeepInside(place) : StayOnAnchor();
}

void KeepInPinCameraViewportBehaviour::OnDisable() {
    // The flag is otherwise only written by the late update, so it is cleared here by hand. The
    // tail is checked first because StayOnAnchor dereferences it.
    OutOfViewport = false;
    if (_tailObj) StayOnAnchor();
}

// Switches the children and leaves its own object active, so that the late update can bring them
// back. They are touched only when the state changes.
void KeepInPinCameraViewportBehaviour::SetSeen(bool isSeen) {
    if (std::exchange(_isSeen, isSeen) == isSeen) return;
    for (int i = 0; i < GetTransform().ChildCount(); ++i) GetTransform().GetChild(i).Owner().SetActive(isSeen);
}

void KeepInPinCameraViewportBehaviour::StayOnAnchor() {
    SetSeen(true);
    // Without an edge place the later siblings no longer count this pin, even though its last tail
    // angle is kept.
    _edgePlace.reset();
    GetTransform().SetLocalPosition(Vector3::Zero);
    GetTransform().SetLocalScale(Vector3::One);
    _tailObj->GetTransform().SetLocalRotation(Quaternion::Identity);
}

// The angle is remembered too, since IsEdgeAnnounced uses it to tell which edge a pin stands at.
void KeepInPinCameraViewportBehaviour::TurnTail(float angle) {
    _tailAngle = angle;
    _tailObj->GetTransform().SetLocalEulerAngles({0, 0, angle});
}

void KeepInPinCameraViewportBehaviour::KeepInside(Vector2 place) {
    const Rect pin = PinRectangle();
    Vector2 min{_leftOffset, _bottomOffset};
    Vector2 max{_rightOffset, _topOffset};
    // In a corner, the last one has the tail.
    if (place.x < _leftOffset) {
        // The bound moves inwards by the part of the pin that reaches beyond its anchor point.
        // With an offset of 0.1, the anchor at -0.3, the pin's left side at -0.34 and a scale of
        // 1, min.x becomes 0.14. The limit of 0 keeps the bound from moving outwards.
        min.x += std::max(place.x - pin.Min().x, 0.f) * _edgeScale;
        TurnTail(270);
    }
    if (place.x > _rightOffset) {
        max.x += std::min(place.x - pin.Max().x, 0.f) * _edgeScale;
        TurnTail(90);
    }
    if (place.y < _bottomOffset) {
        min.y += std::max(place.y - pin.Min().y, 0.f) * _edgeScale;
        TurnTail(0);
    }
    if (place.y > _topOffset) {
        max.y += std::min(place.y - pin.Max().y, 0.f) * _edgeScale;
        TurnTail(180);
    }
    // Cleared before the early return, so that a hidden pin takes no place and announces no edge
    // to those after it.
    _edgePlace.reset();
    if (IsEdgeAnnounced()) return SetSeen(false);
    SetSeen(true);
    // At the left or right edge the pin gives way vertically, at the lower or upper edge and in
    // corners horizontally.
    const bool isBeside = place.y >= _bottomOffset && place.y <= _topOffset;
    // If a large pin makes the bounds cross, the upper bound wins.
    const Vector2 inside{std::min(std::max(place.x, min.x), max.x), std::min(std::max(place.y, min.y), max.y)};
    ShowAt(BesideOthers(inside, pin.Size() * _edgeScale, isBeside ? Vector2(0, 1) : Vector2(1, 0)));
}

void KeepInPinCameraViewportBehaviour::ShowAt(Vector2 place) {
    // Stored before the ground is looked up, so the place counts as taken even when the camera
    // sees no ground there.
    _edgePlace = place;
    const auto ground = CameraHelper::ViewportToWorldXZ(PinCamera(), place);
    const auto middle = CameraHelper::ViewportToWorldXZ(PinCamera(), {0.5f, 0.5f});
    if (!ground || !middle) return GetTransform().SetLocalScale(Vector3::One * _edgeScale);
    const auto depth = [this](Vector3 point) { return PinCamera().WorldToViewportPoint(point).z; };
    // Perspective shrinks things in proportion to their depth, and this factor cancels it: at
    // depth 150, with the middle at 100, the pin is scaled by 1.5.
    GetTransform().SetLocalScale(Vector3::One * (_edgeScale * depth(*ground) / depth(*middle)));
    GetTransform().SetPosition(*ground);
}

Vector2 KeepInPinCameraViewportBehaviour::BesideOthers(Vector2 place, Vector2 size, Vector2 way) const {
    const Vector2 toMiddle = Vector2(0.5f, 0.5f) - place;
    // Steps lead towards the middle of the screen: from y 0.8 along (0, 1) the side is -1, so the
    // pin moves down. The side is chosen once, and after ten steps the pin stays where it is,
    // taken or not.
    const float side = Dot(toMiddle, way) < 0 ? -1 : 1;
    for (int steps = 0; steps < 10 && IsTaken(place, size); ++steps) place += way * size * side;
    return place;
}

template <class Condition>
bool KeepInPinCameraViewportBehaviour::HasOtherAtEdge(Condition condition) const {
    const Transform* group = _rt->Parent();
    // Stops at its own anchor. If two pins looked at each other, both could hide for the other's
    // sake. Without a parent there are no others.
    for (int i = 0; group && i < group->ChildCount() && &group->GetChild(i) != &*_rt; ++i) {
        const auto* other = group->GetChild(i).Owner().GetComponentInChildren<KeepInPinCameraViewportBehaviour>();
        if (other && other->_edgePlace && condition(*other)) return true;
    }
    return false;
}

bool KeepInPinCameraViewportBehaviour::IsTaken(Vector2 place, Vector2 size) const {
    return HasOtherAtEdge([=](const auto& other) {
        const Vector2 way = *other._edgePlace - place;
        // A little less than a whole step.
        return std::abs(way.x) < size.x * 0.98f && std::abs(way.y) < size.y * 0.98f;
    });
}

bool KeepInPinCameraViewportBehaviour::IsEdgeAnnounced() const {
    // Comparing floats exactly works here, because at an edge the angle is one of the literals 0,
    // 90, 180 and 270.
    return HasOtherAtEdge([this](const auto& other) { return other._tailAngle == _tailAngle; });
}

Rect KeepInPinCameraViewportBehaviour::PinRectangle() const {
    const auto corners = _rt->WorldCorners();
    Vector2 min = ProjectedViewportPoint(corners[0]);
    Vector2 max = min;
    // Takes the extremes of all corners, as a turned anchor or the perspective can put any of them
    // outermost.
    for (const Vector3 corner : corners) {
        const Vector2 point = ProjectedViewportPoint(corner);
        min = {std::min(min.x, point.x), std::min(min.y, point.y)};
        max = {std::max(max.x, point.x), std::max(max.y, point.y)};
    }
    return Rect::FromCorners(min, max);
}

Vector2 KeepInPinCameraViewportBehaviour::ProjectedViewportPoint(Vector3 place) const {
    const auto ground = [this](Vector2 point) { return CameraHelper::ViewportToWorldXZ(PinCamera(), point); };
    const auto project = [this](Vector3 world) {
        const Vector3 point = PinCamera().WorldToViewportPoint(world);
        return Vector2{point.x, point.y};
    };
    const auto center = ground({0.5f, 0.5f});
    const auto bottom = ground({0.5f, _bottomOffset});
    // True for places on the far side of the lower bound, seen along the ground towards the middle
    // of the view. Only those are projected directly.
    if (center && bottom && Dot(DirectionBetween(*bottom, *center), place - *bottom) > 0) {
        return project(place);
    }
    const auto left = ground({0, 0});
    const auto right = ground({1, 0});
    if (!left || !right) return project(place);
    // Onto the line along the lower edge of the screen.
    const Vector3 edge = DirectionBetween(*left, *right);
    // The distance along the edge is not limited, so a place far to the side still ends up left of
    // 0 or right of 1 and KeepInside notices that side as well.
    return project(*left + edge * Dot(place - *left, edge));
}

void KeepInPinCameraViewportBehaviour::Describe(ComponentRecord<KeepInPinCameraViewportBehaviour>& record) {
    using Self = KeepInPinCameraViewportBehaviour;
    record.Fields<&Self::_rt>();
    record.Injects<&Self::_systemServiceContainer>();
    record.Fields<&Self::_leftOffset, &Self::_rightOffset, &Self::_bottomOffset, &Self::_topOffset, &Self::_tailObj,
                  &Self::_edgeScale>();
}

namespace {
const RegisterComponent<KeepInPinCameraViewportBehaviour> registeredKeepInPinCameraViewportBehaviour;
}

}
