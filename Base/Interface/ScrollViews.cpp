/*
 * Works out normalized scroll positions from 0 to 1 that bring an item or a point into the middle.
 * MoveToItem turns the item's centre into the content's space and leaves the rest to
 * MoveToPosition, while the version for an index needs only numbers and sizes.
 */
#include "Base/Interface/ScrollViews.h"

#include <algorithm>

#include "Base/Numbers/Vectors.h"
#include "Engine/Interface/ScrollRect.h"

namespace Nimb::Base {

namespace {

float NormalizedPosition(float middle, float content, float viewport) {
    // Nothing to scroll, and the divisor below would be zero or negative.
    if (content <= viewport) return 0;
    // A middle of 400 in content of 1000 with a viewport of 200 gives 300 / 800 = 0.375.
    return std::clamp((middle - viewport / 2) / (content - viewport), 0.0f, 1.0f);
}

}

void MoveToIndexHorizonPosition(ScrollRect& scrollView, int index, int total, const SceneObject* member) {
    const auto count = static_cast<float>(total);
    auto first = static_cast<float>(index);
    float visible = 1;
    if (member) {
        visible = scrollView.ViewportRectangle().Size().x / member->GetRectTransform().Size().x;
        // Of 10 items with 3 visible, index 5 becomes 4 and the position 4 / 7, which shows items
        // 4 to 6. Without a member it would be 5 / 9.
        if (count - visible > first) first -= (visible - 1) / 2;
    }
    const float steps = count - visible;
    const float position = steps == 0 ? 0 : std::clamp(first / steps, 0.0f, 1.0f);
    scrollView.SetNormalizedPosition(WithX(scrollView.NormalizedPosition(), position));
}

void MoveToItem(ScrollRect& scrollView, const SceneObject& item) {
    const RectTransform& rectangle = item.GetRectTransform();
    const Vector3 center = rectangle.TransformPoint(XY0(rectangle.GetRect().Center()));
    MoveToPosition(scrollView, XY(scrollView.Content->InverseTransformPoint(center)));
}

void MoveToPosition(ScrollRect& scrollView, Vector2 position) {
    const Rect content = scrollView.Content->GetRect();
    const Vector2 viewport = scrollView.ViewportRectangle().Size();
    // Counted from the low edge, so that the content's pivot does not matter.
    const Vector2 middle = position - content.Min();
    Vector2 normalized = scrollView.NormalizedPosition();
    if (scrollView.Horizontal) normalized.x = NormalizedPosition(middle.x, content.width, viewport.x);
    if (scrollView.Vertical) normalized.y = NormalizedPosition(middle.y, content.height, viewport.y);
    scrollView.SetNormalizedPosition(normalized);
}

}
