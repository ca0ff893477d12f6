/*
 * Declares small setters that change one or two components of a position, angle, scale or anchor
 * and leave the others alone, so callers need not copy a vector first. They come in groups by the
 * space they work in, and a caller has to choose the right group, as the names alone do not always
 * tell. The rest copies layouts, applies matrices and answers questions about parents.
 */
#pragma once

#include <optional>
#include <string>

#include "Base/Scenes/Fwd.h"
#include "Engine/Objects/RectTransform.h"

// Changes to a part of where something stands. Angles are in degrees.
namespace Nimb::Base {

// In the world.
void SetPosX(Transform& transform, float x);
void SetPosY(Transform& transform, float y);
void SetPosZ(Transform& transform, float z);
void SetPosXY(Transform& transform, Vector2 xy);
void SetPosXY(Transform& transform, float x, float y);
void MovePos(Transform& transform, Vector3 by);
// Leaves z as it is.
void MovePos(Transform& transform, Vector2 by);
void SetAngleZ(Transform& transform, float angle);

// As its parent sees it.
void MovePosX(Transform& transform, float x);
// Adds to the local position, although the name lacks the "Local" of the setters below.
void MovePosY(Transform& transform, float y);
void SetLocalPosX(Transform& transform, float x);
void SetLocalPosY(Transform& transform, float y);
void SetLocalPosZ(Transform& transform, float z);
void SetLocalPosXY(Transform& transform, float x, float y);
void SetLocalPosXZ(Transform& transform, float x, float z);
void SetLocalPos0(Transform& transform);
void SetLocalAngleX(Transform& transform, float angle);
void SetLocalAngleY(Transform& transform, float angle);
void SetLocalAngleZ(Transform& transform, float angle);
void SetLocalScaleX(Transform& transform, float x);
void SetLocalScaleY(Transform& transform, float y);
void SetLocalScaleZ(Transform& transform, float z);
// The same factor for all three axes; use SetLocalScaleXY to keep z.
void SetLocalScale(Transform& transform, float scale);
void SetLocalScale(Transform& transform, Vector2 xy);
void SetLocalScale(Transform& transform, float x, float y);
void SetLocalScaleXY(Transform& transform, float scale);
void SetLocalScale0(Transform& transform);
void SetLocalScale1(Transform& transform);
// Pass no rotation to leave the local one alone; pass the identity to clear it.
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
// The scale of the whole matrix. If that came from an object in the world, it includes the
// parents' scales, so setting it as a local scale matches only below unscaled parents.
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
