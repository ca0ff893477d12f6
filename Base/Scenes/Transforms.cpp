/*
 * Changes single parts of a transform by reading the whole vector, replacing or adding to some
 * components and writing it back. The components not named in a call therefore go back as they
 * were read. World and local variants differ only in which property they read and write, and the
 * overloads with fewer types forward to the fuller ones. The last functions apply matrices and
 * walk up the chain of parents.
 */
#include "Base/Scenes/Transforms.h"

#include "Base/Numbers/Vectors.h"

namespace Nimb::Base {

void SetPosX(Transform& transform, float x) { transform.SetPosition(WithX(transform.Position(), x)); }
void SetPosY(Transform& transform, float y) { transform.SetPosition(WithY(transform.Position(), y)); }
void SetPosZ(Transform& transform, float z) { transform.SetPosition(WithZ(transform.Position(), z)); }
// The depth is read first and kept, so flat things can be moved without changing their z.
void SetPosXY(Transform& transform, Vector2 xy) { transform.SetPosition(XYZ(xy, transform.Position().z)); }
void SetPosXY(Transform& transform, float x, float y) { SetPosXY(transform, Vector2(x, y)); }
// Moves along the axes of the world, unlike MovePosX and MovePosY, which change the local
// position. Under a parent scaled by 2, MovePosX by 1 shifts the object by 2 in the world.
void MovePos(Transform& transform, Vector3 by) { transform.SetPosition(transform.Position() + by); }
void MovePos(Transform& transform, Vector2 by) { MovePos(transform, XY0(by)); }
// The x and y angles are written back as EulerAngles reports them.
void SetAngleZ(Transform& transform, float angle) { transform.SetEulerAngles(WithZ(transform.EulerAngles(), angle)); }
void MovePosX(Transform& transform, float x) { transform.SetLocalPosition(WithPlusX(transform.LocalPosition(), x)); }
void MovePosY(Transform& transform, float y) { transform.SetLocalPosition(WithPlusY(transform.LocalPosition(), y)); }
void SetLocalPosX(Transform& transform, float x) { transform.SetLocalPosition(WithX(transform.LocalPosition(), x)); }
void SetLocalPosY(Transform& transform, float y) { transform.SetLocalPosition(WithY(transform.LocalPosition(), y)); }
void SetLocalPosZ(Transform& transform, float z) { transform.SetLocalPosition(WithZ(transform.LocalPosition(), z)); }
void SetLocalPosXY(Transform& transform, float x, float y) {
    transform.SetLocalPosition({x, y, transform.LocalPosition().z});
}
void SetLocalPosXZ(Transform& transform, float x, float z) {
    transform.SetLocalPosition({x, transform.LocalPosition().y, z});
}
void SetLocalPos0(Transform& transform) { transform.SetLocalPosition(Vector3::Zero); }
void SetLocalAngleX(Transform& transform, float angle) {
    transform.SetLocalEulerAngles(WithX(transform.LocalEulerAngles(), angle));
}
void SetLocalAngleY(Transform& transform, float angle) {
    transform.SetLocalEulerAngles(WithY(transform.LocalEulerAngles(), angle));
}
void SetLocalAngleZ(Transform& transform, float angle) {
    transform.SetLocalEulerAngles(WithZ(transform.LocalEulerAngles(), angle));
}
void SetLocalScaleX(Transform& transform, float x) { transform.SetLocalScale(WithX(transform.LocalScale(), x)); }
void SetLocalScaleY(Transform& transform, float y) { transform.SetLocalScale(WithY(transform.LocalScale(), y)); }
void SetLocalScaleZ(Transform& transform, float z) { transform.SetLocalScale(WithZ(transform.LocalScale(), z)); }
// Sets z too, while the overloads for two numbers keep it. From (1, 1, 5), SetLocalScale(2) gives
// (2, 2, 2) and SetLocalScaleXY(2) gives (2, 2, 5).
void SetLocalScale(Transform& transform, float scale) { transform.SetLocalScale({scale, scale, scale}); }
void SetLocalScale(Transform& transform, Vector2 xy) { transform.SetLocalScale(XYZ(xy, transform.LocalScale().z)); }
void SetLocalScale(Transform& transform, float x, float y) { SetLocalScale(transform, Vector2(x, y)); }
void SetLocalScaleXY(Transform& transform, float scale) { SetLocalScale(transform, scale, scale); }
void SetLocalScale0(Transform& transform) { transform.SetLocalScale(Vector3::Zero); }
void SetLocalScale1(Transform& transform) { transform.SetLocalScale(Vector3::One); }

void SetParentAndLocalTransform(Transform& transform, Transform* parent, Vector3 localPosition,
                                std::optional<Quaternion> localRotation) {
    // The parent comes first, because the local values that follow are meant relative to it.
    transform.SetParent(parent);
    transform.SetLocalPosition(localPosition);
    // Without a rotation, the local one stays as SetParent has left it. The scale is not written
    // in either case.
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
    // Comes after the anchors and the pivot, since an anchored position is measured between them.
    // The 3D variant takes the depth along as well.
    transform.SetAnchoredPosition3D(other.AnchoredPosition3D());
    transform.SetLocalScale(other.LocalScale());
}

void ApplyMatrixInWorldSpace(Transform& transform, const Matrix4x4& matrix) {
    transform.SetPositionAndRotation(ExtractPosition(matrix), matrix.Rotation());
    // Position and rotation are the world's, but the scale is multiplied by those of the parents.
    // A matrix with scale 3 under a parent with scale 2 ends up at 6 in the world.
    transform.SetLocalScale(ExtractScale(matrix));
}

void ApplyMatrixInLocalSpace(Transform& transform, const Matrix4x4& matrix) {
    transform.SetLocalPosition(ExtractPosition(matrix));
    transform.SetLocalRotation(matrix.Rotation());
    transform.SetLocalScale(ExtractScale(matrix));
}

bool IsAncestorOfThis(const Transform& transform, const Transform* candidate) {
    // Starts at the parent, which leaves the transform itself out. A root has no parent and gives
    // false.
    return candidate && ExistInParents(transform.Parent(), candidate);
}

bool ExistInParents(const Transform* transform, const Transform* target) {
    // Null on either side gives false before IsChildOf is reached.
    return transform && target && transform->IsChildOf(*target);
}

std::string GetPath(const Transform& transform) {
    // Climbs to the root first and appends names on the way back. For Houses below Village, the
    // root gives "/Village" and the next call adds "/Houses". A slash within a name is not
    // escaped.
    return (transform.Parent() ? GetPath(*transform.Parent()) : std::string()) + "/" + transform.Name();
}

}
