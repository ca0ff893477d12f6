#include "Base/Scenes/Transforms.h"

namespace Nimb::Base {

void SetParentAndLocalTransform(Transform& transform, Transform* parent, Vector3 localPosition,
                                std::optional<Quaternion> localRotation) {
    transform.SetParent(parent);
    transform.SetLocalPosition(localPosition);
    if (localRotation) transform.SetLocalRotation(*localRotation);
}

void SetAnchoredPositionX(RectTransform& transform, float x) {
    transform.SetAnchoredPosition(WithX(transform.AnchoredPosition(), x));
}
void SetAnchoredPositionY(RectTransform& transform, float y) {
    transform.SetAnchoredPosition(WithY(transform.AnchoredPosition(), y));
}
void SetOffsetMaxX(RectTransform& transform, float x) { transform.SetOffsetMax(WithX(transform.OffsetMax(), x)); }
void SetOffsetMaxY(RectTransform& transform, float y) { transform.SetOffsetMax(WithY(transform.OffsetMax(), y)); }
void SetOffsetMinY(RectTransform& transform, float y) { transform.SetOffsetMin(WithY(transform.OffsetMin(), y)); }

void CopyFrom(RectTransform& transform, const RectTransform& other) {
    transform.SetAnchorMin(other.AnchorMin());
    transform.SetAnchorMax(other.AnchorMax());
    transform.SetSizeDelta(other.SizeDelta());
    transform.SetPivot(other.Pivot());
    transform.SetAnchoredPosition3D(other.AnchoredPosition3D());
    transform.SetLocalScale(other.LocalScale());
}

void ApplyMatrixInWorldSpace(Transform& transform, const Matrix4x4& matrix) {
    transform.SetPositionAndRotation(ExtractPosition(matrix), matrix.Rotation());
    transform.SetLocalScale(ExtractScale(matrix));
}

void ApplyMatrixInLocalSpace(Transform& transform, const Matrix4x4& matrix) {
    transform.SetLocalPosition(ExtractPosition(matrix));
    transform.SetLocalRotation(matrix.Rotation());
    transform.SetLocalScale(ExtractScale(matrix));
}

bool IsAncestorOfThis(const Transform& transform, const Transform* candidate) {
    return candidate && ExistInParents(transform.Parent(), candidate);
}

bool ExistInParents(const Transform* transform, const Transform* target) {
    return transform && target && transform->IsChildOf(*target);
}

std::string GetPath(const Transform& transform) {
    return (transform.Parent() ? GetPath(*transform.Parent()) : std::string()) + "/" + transform.Name();
}

}
