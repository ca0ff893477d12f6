#pragma once

#include <array>

#include "Base/Interface/Fwd.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Objects/RectTransform.h"

// Rectangles of the interface as they lie in the world or on the screen.
namespace Nimb::Base::RectTransformUtils {

using Corners = std::array<Vector3, 4>;

constexpr Vector2 GetWorldSize(const Corners& corners) {
    return {corners[3].x - corners[0].x, corners[1].y - corners[0].y};
}
constexpr Vector2 GetCenterWorldPosition(const Corners& corners) {
    return {(corners[0].x + corners[3].x) / 2, (corners[0].y + corners[1].y) / 2};
}
inline Vector2 GetWorldSize(const RectTransform& transform) { return GetWorldSize(transform.WorldCorners()); }
inline Vector2 GetCenterWorldPosition(const RectTransform& transform) {
    return GetCenterWorldPosition(transform.WorldCorners());
}
Rect GetWorldRect(const RectTransform& transform);
// From (0, 0) to (1, 1).
Rect GetRectInViewport(const RectTransform& target, const Camera& camera);

enum class Edge { Left, Right, Top, Bottom };
// Into the middle of the edge.
void SetPositionToEdge(RectTransform& target, const RectTransform& source, Edge edge);
// Over the whole canvas, wherever it stands in the tree.
void StretchToScreenSize(RectTransform& target);

// Where the content may stand so that it covers the viewport.
Rect CalculateContentBounds(const RectTransform& viewport, const RectTransform& content);
// Where the content has to stand so that the target is in the middle, or as near to it as possible.
Vector2 FocusContentInViewport(const RectTransform& target, const RectTransform& viewport,
                               const RectTransform& content);
// The duration is that of a way as long as the viewport is wide.
Task<> FocusCellHorizontalAsync(ScrollRect& scrollView, const RectTransform& target, float duration, float offset);

}
