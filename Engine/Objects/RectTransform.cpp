/*
 * Keeps a rectangle's size and local position in step with its anchors, pivot, size delta and
 * anchored position. The setters change those inputs and end in Place, which derives the rest and
 * passes changes on to children and components.
 */
#include "Engine/Objects/RectTransform.h"

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

Vector2 RectTransform::ParentSize() const {
    const auto* parent = dynamic_cast<const RectTransform*>(Parent());
    // Without a rectangle as parent, the anchors span nothing and refer to the parent's origin.
    return parent ? parent->_size : Vector2::Zero;
}

Vector2 RectTransform::AnchorPoint() const {
    const auto* parent = dynamic_cast<const RectTransform*>(Parent());
    const Vector2 corner = parent ? parent->GetRect().Min() : Vector2::Zero;
    // Under a centred parent of 200 by 100, anchors (0, 0) and (1, 1) with pivot (0.5, 0.5) give
    // (-100, -50) + (100, 50) = (0, 0).
    return corner + ParentSize() * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
}

void RectTransform::Place() {
    // A width delta of -20 across the full width of a 200 wide parent gives 180. Equal anchors
    // leave the delta as the size.
    const Vector2 size = _sizeDelta + ParentSize() * (_anchorMax - _anchorMin);
    const Vector2 position = AnchorPoint() + _anchoredPosition;
    const bool hasMoved = position.x != _localPosition.x || position.y != _localPosition.y;
    const bool hasGrown = !(size == _size);
    _size = size;
    // Calls the base version, because the override here leads back to Place and would never end.
    Transform::SetLocalPosition({position.x, position.y, _localPosition.z});
    if (!hasMoved && !hasGrown) return;
    // Children hang on the rectangle, whose corner moves with size and pivot.
    for (Transform* child : _children) child->OnParentRectangleChanged();
    if (hasGrown) Owner().ForEachComponent([](Component& component) { component.OnRectangleChanged(); });
}

void RectTransform::SetAnchorMin(Vector2 anchor) {
    _anchorMin = anchor;
    Place();
}
void RectTransform::SetAnchorMax(Vector2 anchor) {
    _anchorMax = anchor;
    Place();
}
void RectTransform::SetPivot(Vector2 pivot) {
    _pivot = pivot;
    Place();
    // With equal anchors a new pivot changes neither size nor position, so Place returns early.
    // The corner still shifts, for a width of 100 and a pivot from 0.5 to 0 from -50 to 0, so the
    // children are told here.
    for (Transform* child : _children) child->OnParentRectangleChanged();
}
void RectTransform::SetSizeDelta(Vector2 sizeDelta) {
    _sizeDelta = sizeDelta;
    Place();
}
void RectTransform::SetAnchoredPosition(Vector2 position) {
    _anchoredPosition = position;
    Place();
}
void RectTransform::SetAnchoredPosition3D(Vector3 position) {
    _localPosition.z = position.z;
    SetAnchoredPosition({position.x, position.y});
}

void RectTransform::SetOffsetMin(Vector2 offset) {
    const Vector2 moved = offset - OffsetMin();
    _sizeDelta -= moved;
    // Keeps the opposite corner still. With delta 100, pivot 0.5 and position 0, moving the
    // minimum from -50 to -30 gives delta 80 and position 10, and the maximum stays at 50.
    _anchoredPosition += moved * (Vector2::One - _pivot);
    Place();
}
void RectTransform::SetOffsetMax(Vector2 offset) {
    const Vector2 moved = offset - OffsetMax();
    _sizeDelta += moved;
    _anchoredPosition += moved * _pivot;
    Place();
}

void RectTransform::SetLocalPosition(Vector3 position) {
    _localPosition.z = position.z;
    SetAnchoredPosition(Vector2{position.x, position.y} - AnchorPoint());
}

void RectTransform::SetSize(Vector2 size) { SetSizeDelta(size - ParentSize() * (_anchorMax - _anchorMin)); }

void RectTransform::Expand() {
    SetAnchorMin(Vector2::Zero);
    SetAnchorMax(Vector2::One);
    SetSizeDelta(Vector2::Zero);
    SetAnchoredPosition(Vector2::Zero);
}

std::array<Vector3, 4> RectTransform::WorldCorners() const {
    const Rect rect = GetRect();
    const Vector2 min = rect.Min();
    const Vector2 max = rect.Max();
    return {TransformPoint({min.x, min.y, 0}), TransformPoint({min.x, max.y, 0}), TransformPoint({max.x, max.y, 0}),
            TransformPoint({max.x, min.y, 0})};
}

}
