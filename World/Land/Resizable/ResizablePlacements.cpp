/*
 * Places objects relative to the edges of a footprint whose centre is the local origin, or
 * switches them on and off by its size. Anchored and boundary objects find a point at half the
 * footprint's extent and add a recorded offset. Boundary objects are also stretched along their
 * side. Everything is worked out from the given size, with no memory of the one before.
 */
#include "World/Land/Resizable/ResizablePlacements.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<ResizableAnchoredObject> registeredResizableAnchoredObject;
const RegisterComponent<ResizableBoundaryObject> registeredResizableBoundaryObject;
const RegisterComponent<ResizableSizeRestrictedObject> registeredResizableSizeRestrictedObject;

// The height stays what it was, since only the ground is resized.
void MoveOnGround(Transform& transform, Vector3 place, Vector3 delta) {
    place.y = transform.LocalPosition().y;
    transform.SetLocalPosition(place + delta);
}

}

// The order of the enum is the arithmetic here: the remainder by 3 gives the column and the
// quotient the row, both shifted to -1, 0 or 1. ForwardLeft is 6, so 6 % 3 - 1 = -1 and 6 / 3 - 1
// = 1, which is the left end of the far side.
Vector3 ResizableAnchoredObject::AnchorPoint(const UChunk2& size) const {
    const Vector3 half = size.ToUnit3F() * 0.5f;
    const int anchor = static_cast<int>(_anchor);
    return {half.x * static_cast<float>(anchor % 3 - 1), 0, half.z * static_cast<float>(anchor / 3 - 1)};
}

void ResizableAnchoredObject::Resize(const UChunk2& size) { MoveOnGround(GetTransform(), AnchorPoint(size), _delta); }

void ResizableAnchoredObject::RecordCurrentPosition() {
    _delta = GetTransform().LocalPosition() - AnchorPoint(UChunk2::One);
}

void ResizableBoundaryObject::Resize(const UChunk2& size) {
    // Must stay in the order of AnchorPosition, whose value is the index.
    static constexpr std::array<Vector3, 4> Sides{{{1, 0, 0}, {0, 0, 1}, {-1, 0, 0}, {0, 0, -1}}};
    const Vector3 side = Sides.at(static_cast<std::size_t>(_anchor));
    const Vector3 half = size.ToUnit3F() * 0.5f;
    MoveOnGround(GetTransform(), {side.x * half.x, 0, side.z * half.z}, _delta);
    GetTransform().SetLocalScale(StretchedScale(size));
}

Vector3 ResizableBoundaryObject::StretchedScale(const UChunk2& size) const {
    // The left and right sides extend along z, so their length is the depth of the footprint.
    const bool runsAlongZ = _anchor == AnchorPosition::Right || _anchor == AnchorPosition::Left;
    const auto length = static_cast<float>((runsAlongZ ? size.Z : size.X).GetValue());
    // The margin counts at both ends: a length of 4 with a margin of 0.25 leaves 3.5. A multiplier
    // of 2 then makes it 7, and 2 on the other two axes.
    const float stretch = length - 2 * _stretchMargin;
    Vector3 scale = Vector3::One;
    switch (_stretchAxis) {
        case StretchAxis::X: scale.x = stretch; break;
        case StretchAxis::Y: scale.y = stretch; break;
        case StretchAxis::Z: scale.z = stretch; break;
        default: throw IndexOutOfRangeException("No such axis: " + std::to_string(static_cast<int>(_stretchAxis)));
    }
    return scale * _scaleMultiplier;
}

void ResizableSizeRestrictedObject::Resize(const UChunk2& size) {
    const int width = size.Short().GetValue();
    // Both ends of the range count. With 1 to 8, a footprint of 3 by 10 shows the object and one
    // of 9 by 9 hides it.
    Owner().SetActive(_showRange.x <= width && width <= _showRange.y);
}

void ResizableAnchoredObject::Describe(ComponentRecord<ResizableAnchoredObject>& record) {
    using Self = ResizableAnchoredObject;
    record.Fields<&Self::_anchor, &Self::_delta>();
}

void ResizableBoundaryObject::Describe(ComponentRecord<ResizableBoundaryObject>& record) {
    using Self = ResizableBoundaryObject;
    record.Fields<&Self::_anchor, &Self::_delta, &Self::_scaleMultiplier, &Self::_stretchMargin, &Self::_stretchAxis>();
}

void ResizableSizeRestrictedObject::Describe(ComponentRecord<ResizableSizeRestrictedObject>& record) {
    record.Fields<&ResizableSizeRestrictedObject::_showRange>();
}

}
