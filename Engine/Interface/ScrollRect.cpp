/*
 * Scrolls a content rectangle inside a viewport by changing its anchored position. Pointer events
 * move it at once, while OnLateUpdate lets it coast, brings it back from beyond its ends and
 * reports changes. The limits come from OffsetAfter, which tells how far a planned movement has to
 * be corrected; dragging, wheel and coasting share it. During a drag the speed is measured against
 * _previousPosition, which is why that is stored last in an update.
 */
#include "Engine/Interface/ScrollRect.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/SmoothDamp.h"
#include "Engine/Interface/ScreenPoints.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<ScrollRect> registeredScrollRect;

// Below this many units a second it stands still.
constexpr float SlowestSpeed = 1;

// The farther the content is drawn over its end, the less it follows.
float Stretch(float beyond, float viewSize) {
    if (viewSize <= 0) return 0;
    // Grows towards viewSize without reaching it: in a view of 100, a pull of 100 beyond the end
    // shows as about 35.
    return (1 - 1 / (std::abs(beyond) * 0.55f / viewSize + 1)) * viewSize * (beyond < 0 ? -1.0f : 1.0f);
}

// The result is to be added to the position: content from -50 to 80 in a view from 0 to 100 gives
// 20. The tolerance keeps rounding errors from counting as a gap.
float OffsetOnAxis(float min, float max, float viewMin, float viewMax) {
    constexpr float tolerance = 0.001f;
    if (max < viewMax - tolerance) return viewMax - max;
    if (min > viewMin + tolerance) return viewMin - min;
    return 0;
}

}

RectTransform& ScrollRect::ViewportRectangle() const { return Viewport ? *Viewport : Owner().GetRectTransform(); }

Rect ScrollRect::ContentBounds() const {
    const RectTransform& viewport = ViewportRectangle();
    const auto corners = Content->WorldCorners();
    const Vector3 low = viewport.InverseTransformPoint(corners[0]);
    const Vector3 high = viewport.InverseTransformPoint(corners[2]);
    Vector2 min{low.x, low.y}, max{high.x, high.y};
    const Vector2 pivot = Content->Pivot();
    // Small content is treated as if it filled the view, growing around its pivot. With 60 missing
    // in height and a pivot of 1, all 60 go below, so the content rests at the top.
    const Vector2 missing = viewport.Size() - (max - min);
    if (missing.x > 0) {
        min.x -= missing.x * pivot.x;
        max.x += missing.x * (1 - pivot.x);
    }
    if (missing.y > 0) {
        min.y -= missing.y * pivot.y;
        max.y += missing.y * (1 - pivot.y);
    }
    return Rect::FromCorners(min, max);
}

Vector2 ScrollRect::OffsetAfter(Vector2 movement) const {
    const Rect view = ViewportRectangle().GetRect();
    const Rect bounds = ContentBounds();
    const Vector2 min = bounds.Min() + movement, max = bounds.Max() + movement;
    return {Horizontal ? OffsetOnAxis(min.x, max.x, view.Min().x, view.Max().x) : 0,
            Vertical ? OffsetOnAxis(min.y, max.y, view.Min().y, view.Max().y) : 0};
}

Vector2 ScrollRect::NormalizedPosition() const {
    if (!Content) return {};
    const Rect view = ViewportRectangle().GetRect();
    const Rect bounds = ContentBounds();
    const Vector2 room = bounds.Size() - view.Size();
    // Content 300 high in a view of 100 has 200 of room; with 50 of it below the view, the result
    // is 0.25.
    const Vector2 passed = view.Min() - bounds.Min();
    return {room.x > 0 ? Clamp01(passed.x / room.x) : 0, room.y > 0 ? Clamp01(passed.y / room.y) : 0};
}

void ScrollRect::SetNormalizedPosition(Vector2 position) {
    if (!Content) return;
    const Rect view = ViewportRectangle().GetRect();
    const Rect bounds = ContentBounds();
    // The reverse of NormalizedPosition, but without a clamp, so values outside 0 to 1 put the
    // content beyond its end.
    const Vector2 wanted = view.Min() - (bounds.Size() - view.Size()) * position;
    const Vector2 movement = wanted - bounds.Min();
    MoveContent(Content->AnchoredPosition() + Vector2{Horizontal ? movement.x : 0, Vertical ? movement.y : 0});
}

void ScrollRect::MoveContent(Vector2 anchoredPosition) {
    if (!(anchoredPosition == Content->AnchoredPosition())) Content->SetAnchoredPosition(anchoredPosition);
}

void ScrollRect::ShiftContent(Vector2 movement) {
    MoveContent(Content->AnchoredPosition() + movement);
    // Both move along, so that the next OnDrag keeps the shift, and neither the measured speed nor
    // OnValueChanged takes it for scrolling.
    _contentStart += movement;
    _previousPosition += movement;
}

Vector2 ScrollRect::PointOf(const PointerEventData& data) const {
    return ScreenToLocalPoint(ViewportRectangle(), data.PressCamera(), data.Position);
}

void ScrollRect::OnInitializePotentialDrag(PointerEventData&) { Velocity = {}; }

void ScrollRect::OnBeginDrag(PointerEventData& data) {
    if (!Content) return;
    _isDragging = true;
    _dragStart = PointOf(data);
    _contentStart = Content->AnchoredPosition();
}

void ScrollRect::OnDrag(PointerEventData& data) {
    if (!_isDragging || !Content) return;
    // Counted from the start of the drag and not from the last event, so that the damping below
    // does not add up.
    Vector2 position = _contentStart + PointOf(data) - _dragStart;
    const Vector2 offset = OffsetAfter(position - Content->AnchoredPosition());
    position += offset;
    if (IsElastic) {
        const Vector2 view = ViewportRectangle().Size();
        // The offset points back, so subtracting its stretch leaves the content a damped way
        // beyond its end.
        position -= Vector2{Stretch(offset.x, view.x), Stretch(offset.y, view.y)};
    }
    const Vector2 current = Content->AnchoredPosition();
    MoveContent({Horizontal ? position.x : current.x, Vertical ? position.y : current.y});
}

void ScrollRect::OnEndDrag(PointerEventData&) { _isDragging = false; }

void ScrollRect::OnScroll(PointerEventData& data) {
    if (!Content) return;
    Vector2 movement = -data.ScrollDelta * ScrollSensitivity;
    // A plain wheel also moves what only goes sideways.
    if (!Vertical) movement = {movement.x - movement.y, 0};
    if (!Horizontal) movement.x = 0;
    Velocity = {};
    // The wheel stops at the ends even when IsElastic is set.
    MoveContent(Content->AnchoredPosition() + movement + OffsetAfter(movement));
}

float ScrollRect::Step(float position, float offset, float& velocity) const {
    const float delta = Time::UnscaledDelta();
    if (IsElastic && offset != 0) {
        const float next = SmoothDamp(position, position + offset, velocity, Elasticity, delta);
        if (std::abs(velocity) < SlowestSpeed) velocity = 0;
        return next;
    }
    // The power makes the slowing independent of the frame rate: at 0.135, a speed of 1000 is 135
    // after a second.
    velocity = Inertia ? velocity * std::pow(DecelerationRate, delta) : 0;
    if (std::abs(velocity) < SlowestSpeed) velocity = 0;
    return position + velocity * delta;
}

void ScrollRect::OnLateUpdate() {
    if (!Content) return;
    const float delta = Time::UnscaledDelta();
    const Vector2 offset = OffsetAfter({});
    Vector2 position = Content->AnchoredPosition();
    if (_isDragging) {
        if (Inertia && delta > 0) {
            // Blends in a part of the latest speed, a fifth for a frame of 0.02 seconds, so one
            // uneven frame does not decide the throw and a finger held still lets it fade.
            Velocity = Lerp(Velocity, (position - _previousPosition) / delta, delta * 10);
        }
    } else if (offset != Vector2::Zero || Velocity != Vector2::Zero) {
        position = {Step(position.x, offset.x, Velocity.x), Step(position.y, offset.y, Velocity.y)};
        if (!IsElastic) position += OffsetAfter(position - Content->AnchoredPosition());
        MoveContent(position);
    }
    position = Content->AnchoredPosition();
    // Covers drags, the wheel and SetNormalizedPosition too, with one event for an update.
    if (position != _previousPosition) OnValueChanged.Invoke(NormalizedPosition());
    _previousPosition = position;
}

void ScrollRect::OnDisable() {
    _isDragging = false;
    Velocity = {};
}

void ScrollRect::Describe(ComponentRecord<ScrollRect>& record) {
    using Self = ScrollRect;
    record.Requires<RectTransform>();
    record.Fields<&Self::Content, &Self::Viewport, &Self::Horizontal, &Self::Vertical, &Self::IsElastic, &Self::Inertia,
                  &Self::DecelerationRate, &Self::Elasticity, &Self::ScrollSensitivity, &Self::OnValueChanged>();
}

}
