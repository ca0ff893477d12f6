#pragma once

#include <array>

#include "Engine/Core/Shapes.h"
#include "Engine/Objects/Transform.h"

namespace Nimb::Engine {

// The transform of interface objects: a rectangle held by anchors to its parent's. Anchors and pivot are fractions of
// the parent's and the own size, (0, 0) being the lower left corner.
class RectTransform : public Transform {
public:
    Vector2 AnchorMin() const { return _anchorMin; }
    Vector2 AnchorMax() const { return _anchorMax; }
    Vector2 Pivot() const { return _pivot; }
    // The size without what the anchors span.
    Vector2 SizeDelta() const { return _sizeDelta; }
    // From the anchors' reference point to the pivot.
    Vector2 AnchoredPosition() const { return _anchoredPosition; }
    Vector3 AnchoredPosition3D() const { return {_anchoredPosition.x, _anchoredPosition.y, _localPosition.z}; }
    // The distances of the lower left and the upper right corner from their anchors.
    Vector2 OffsetMin() const { return _anchoredPosition - _sizeDelta * _pivot; }
    Vector2 OffsetMax() const { return _anchoredPosition + _sizeDelta * (Vector2::One - _pivot); }

    void SetAnchorMin(Vector2 anchor);
    void SetAnchorMax(Vector2 anchor);
    void SetPivot(Vector2 pivot);
    void SetSizeDelta(Vector2 sizeDelta);
    void SetAnchoredPosition(Vector2 position);
    void SetAnchoredPosition3D(Vector3 position);
    void SetOffsetMin(Vector2 offset);
    void SetOffsetMax(Vector2 offset);
    void SetLocalPosition(Vector3 position) override;
    // The size itself, whatever the anchors.
    void SetSize(Vector2 size);
    // Stretches it over the parent.
    void Expand();

    // In local space, around the pivot.
    Rect GetRect() const { return {-_size.x * _pivot.x, -_size.y * _pivot.y, _size.x, _size.y}; }
    Vector2 Size() const { return _size; }
    // Lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> WorldCorners() const;

protected:
    void OnParentRectangleChanged() override { Place(); }

private:
    Vector2 ParentSize() const;
    // Computes size and local position from all else.
    void Place();
    // The anchors' reference point in the parent's space.
    Vector2 AnchorPoint() const;

    Vector2 _anchorMin{0.5f, 0.5f};
    Vector2 _anchorMax{0.5f, 0.5f};
    Vector2 _pivot{0.5f, 0.5f};
    Vector2 _sizeDelta{100, 100};
    Vector2 _anchoredPosition;
    Vector2 _size{100, 100};
};

}
