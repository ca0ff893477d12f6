/*
 * Measures rectangles in the world and the viewport, places others by them, and scrolls a cell
 * into the middle. For the scrolling, CalculateContentBounds gives the positions allowed,
 * FocusContentInViewport clamps the wanted one to them, and FocusCellHorizontalAsync tweens the
 * content there.
 */
#include "Base/Interface/RectTransformUtils.h"

#include <algorithm>

#include "Base/Numbers/Vectors.h"
#include "Base/Scenes/Transforms.h"
#include "Base/Scenes/Tweens.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Base::RectTransformUtils {

// Takes corner 0 for the low left one and measures along the axes, so it fits only rectangles that
// are not turned.
Rect GetWorldRect(const RectTransform& transform) {
    const Corners corners = transform.WorldCorners();
    const Vector2 size = GetWorldSize(corners);
    return {corners[0].x, corners[0].y, size.x, size.y};
}

Rect GetRectInViewport(const RectTransform& target, const Camera& camera) {
    Corners corners = target.WorldCorners();
    for (Vector3& corner : corners) corner = camera.WorldToViewportPoint(corner);
    // The extremes of all four corners, so that a turned rectangle is enclosed too.
    const auto [left, right] = std::ranges::minmax(corners, {}, &Vector3::x);
    const auto [low, high] = std::ranges::minmax(corners, {}, &Vector3::y);
    return Rect::FromCorners({left.x, low.y}, {right.x, high.y});
}

void SetPositionToEdge(RectTransform& target, const RectTransform& source, Edge edge) {
    const Rect rect = GetWorldRect(source);
    Vector2 position = rect.Center();
    switch (edge) {
        case Edge::Left: position.x = rect.Min().x; break;
        case Edge::Right: position.x = rect.Max().x; break;
        case Edge::Top: position.y = rect.Max().y; break;
        case Edge::Bottom: position.y = rect.Min().y; break;
        default: throw ArgumentOutOfRangeException("A rectangle has no such edge.");
    }
    SetPosXY(target, position);
}

void StretchToScreenSize(RectTransform& target) {
    const RectTransform& canvas = target.GetComponentInParent<Canvas>()->RootCanvas().Rectangle();
    constexpr Vector2 middle{0.5f, 0.5f};
    target.SetAnchorMin(middle);
    target.SetAnchorMax(middle);
    SetPosXY(target, XY(canvas.Position()));
    target.SetSizeDelta(canvas.SizeDelta());
}

Rect CalculateContentBounds(const RectTransform& viewport, const RectTransform& content) {
    const Rect view = viewport.GetRect();
    const Vector2 size = content.Size();
    // Here the low edges meet, in the next line the high ones. Content 300 wide with its pivot at
    // 0, in a view from -50 to 50, gives -50 and -250 and may stand anywhere between. Content
    // smaller than the view swaps the order of the two, hence Min and Max.
    const Vector2 atLowEdge = content.Pivot() * size + view.Min();
    const Vector2 atHighEdge = view.Max() - (size - content.Pivot() * size);
    return Rect::FromCorners(XY(Min(XY0(atLowEdge), XY0(atHighEdge))), XY(Max(XY0(atLowEdge), XY0(atHighEdge))));
}

Vector2 FocusContentInViewport(const RectTransform& target, const RectTransform& viewport,
                               const RectTransform& content) {
    const Vector3 center = target.TransformPoint(XY0(target.GetRect().Center()));
    const Vector2 distance = viewport.GetRect().Center() - XY(viewport.InverseTransformPoint(center));
    // A target centred at 80 in a view centred at 0 moves the content by -80. The sum holds only
    // if the content's local position is counted in the viewport's units and directions.
    const Vector2 position = XY(content.LocalPosition()) + distance;
    const Rect bounds = CalculateContentBounds(viewport, content);
    return XY(Clamp(XY0(position), XY0(bounds.Min()), XY0(bounds.Max())));
}

Task<> FocusCellHorizontalAsync(ScrollRect& scrollView, const RectTransform& target, float duration, float offset) {
    // Speed left over from a drag would push the content against the tween.
    scrollView.Velocity = Vector2::Zero;
    RectTransform& content = *scrollView.Content;
    const RectTransform& viewport = scrollView.ViewportRectangle();
    // The offset is added after the clamping and can carry the content past its bounds.
    const float end = FocusContentInViewport(target, viewport, content).x + offset;
    // A way of 150 in a viewport 100 wide takes 1.5 times the duration.
    const float share = std::abs(end - content.LocalPosition().x) / viewport.Size().x;
    return WaitAsync(TweenValue<float>([&content] { return content.LocalPosition().x; },
                                       [&content](float x) { SetLocalPosX(content, x); }, end, duration * share)
                         .SetTarget(content));
}

}
