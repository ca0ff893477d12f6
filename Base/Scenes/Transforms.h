#pragma once

#include <optional>
#include <string>

#include "Base/Numbers/Vectors.h"
#include "Base/Scenes/Fwd.h"
#include "Engine/Objects/RectTransform.h"

// Changes to a part of where something stands. Angles are in degrees.
namespace Nimb::Base {

// In the world.
// clang-format off
inline void SetPosX(Transform& transform, float x) { transform.SetPosition(WithX(transform.Position(), x)); }
inline void SetPosY(Transform& transform, float y) { transform.SetPosition(WithY(transform.Position(), y)); }
inline void SetPosZ(Transform& transform, float z) { transform.SetPosition(WithZ(transform.Position(), z)); }
inline void SetPosXY(Transform& transform, Vector2 xy) { transform.SetPosition(XYZ(xy, transform.Position().z)); }
inline void SetPosXY(Transform& transform, float x, float y) { SetPosXY(transform, Vector2(x, y)); }
inline void MovePos(Transform& transform, Vector3 by) { transform.SetPosition(transform.Position() + by); }
inline void MovePos(Transform& transform, Vector2 by) { MovePos(transform, XY0(by)); }
inline void SetAngleZ(Transform& transform, float angle) { transform.SetEulerAngles(WithZ(transform.EulerAngles(), angle)); }

// As its parent sees it.
inline void MovePosX(Transform& transform, float x) { transform.SetLocalPosition(WithPlusX(transform.LocalPosition(), x)); }
inline void MovePosY(Transform& transform, float y) { transform.SetLocalPosition(WithPlusY(transform.LocalPosition(), y)); }
inline void SetLocalPosX(Transform& transform, float x) { transform.SetLocalPosition(WithX(transform.LocalPosition(), x)); }
inline void SetLocalPosY(Transform& transform, float y) { transform.SetLocalPosition(WithY(transform.LocalPosition(), y)); }
inline void SetLocalPosZ(Transform& transform, float z) { transform.SetLocalPosition(WithZ(transform.LocalPosition(), z)); }
inline void SetLocalPosXY(Transform& transform, float x, float y) { transform.SetLocalPosition({x, y, transform.LocalPosition().z}); }
inline void SetLocalPosXZ(Transform& transform, float x, float z) { transform.SetLocalPosition({x, transform.LocalPosition().y, z}); }
inline void SetLocalPos0(Transform& transform) { transform.SetLocalPosition(Vector3::Zero); }
inline void SetLocalAngleX(Transform& transform, float angle) { transform.SetLocalEulerAngles(WithX(transform.LocalEulerAngles(), angle)); }
inline void SetLocalAngleY(Transform& transform, float angle) { transform.SetLocalEulerAngles(WithY(transform.LocalEulerAngles(), angle)); }
inline void SetLocalAngleZ(Transform& transform, float angle) { transform.SetLocalEulerAngles(WithZ(transform.LocalEulerAngles(), angle)); }
inline void SetLocalScaleX(Transform& transform, float x) { transform.SetLocalScale(WithX(transform.LocalScale(), x)); }
inline void SetLocalScaleY(Transform& transform, float y) { transform.SetLocalScale(WithY(transform.LocalScale(), y)); }
inline void SetLocalScaleZ(Transform& transform, float z) { transform.SetLocalScale(WithZ(transform.LocalScale(), z)); }
inline void SetLocalScale(Transform& transform, float scale) { transform.SetLocalScale({scale, scale, scale}); }
inline void SetLocalScale(Transform& transform, Vector2 xy) { transform.SetLocalScale(XYZ(xy, transform.LocalScale().z)); }
inline void SetLocalScale(Transform& transform, float x, float y) { SetLocalScale(transform, Vector2(x, y)); }
inline void SetLocalScaleXY(Transform& transform, float scale) { SetLocalScale(transform, scale, scale); }
inline void SetLocalScale0(Transform& transform) { transform.SetLocalScale(Vector3::Zero); }
inline void SetLocalScale1(Transform& transform) { transform.SetLocalScale(Vector3::One); }
// clang-format on
void SetParentAndLocalTransform(Transform& transform, Transform* parent, Vector3 localPosition,
                                std::optional<Quaternion> localRotation = std::nullopt);

void SetAnchoredPositionX(RectTransform& transform, float x);
void SetAnchoredPositionY(RectTransform& transform, float y);
void SetOffsetMaxX(RectTransform& transform, float x);
void SetOffsetMaxY(RectTransform& transform, float y);
void SetOffsetMinY(RectTransform& transform, float y);
// All but the parent and the rotation.
void CopyFrom(RectTransform& transform, const RectTransform& other);

inline Vector3 ExtractPosition(const Matrix4x4& matrix) { return matrix.Position(); }
inline Vector3 ExtractScale(const Matrix4x4& matrix) { return matrix.LossyScale(); }
// The scale is set as the local one in both.
void ApplyMatrixInWorldSpace(Transform& transform, const Matrix4x4& matrix);
void ApplyMatrixInLocalSpace(Transform& transform, const Matrix4x4& matrix);

// False for the transform itself.
bool IsAncestorOfThis(const Transform& transform, const Transform* candidate);
// True for the transform itself.
bool ExistInParents(const Transform* transform, const Transform* target);
// "/Village/Houses"
std::string GetPath(const Transform& transform);

}
