#pragma once

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/ValueEvent.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// Moves its content under fingers and wheel. Drags that begin on a child without a use for them come here by
// themselves.
class ScrollRect : public Component,
                   public IInitializePotentialDragHandler,
                   public IBeginDragHandler,
                   public IDragHandler,
                   public IEndDragHandler,
                   public IScrollHandler {
public:
    Handle<RectTransform> Content;
    // Null is the own rectangle.
    Handle<RectTransform> Viewport;
    bool Horizontal = true;
    bool Vertical = true;
    // The content may be drawn over its end and returns by itself.
    bool IsElastic = true;
    // Goes on after the finger has left.
    bool Inertia = true;
    // What is left of the speed after a second.
    float DecelerationRate = 0.135f;
    // Seconds that the way back takes.
    float Elasticity = 0.1f;
    // Units for each notch of the wheel.
    float ScrollSensitivity = 90;
    // In units a second. Zero stops it.
    Vector2 Velocity;
    ValueEvent<Vector2> OnValueChanged;

    // From 0 at the left or the bottom to 1.
    Vector2 NormalizedPosition() const;
    void SetNormalizedPosition(Vector2 position);
    RectTransform& ViewportRectangle() const;
    bool IsDragging() const { return _isDragging; }
    // Moves the content without ending a drag or changing the speed.
    void ShiftContent(Vector2 movement);

    void OnInitializePotentialDrag(PointerEventData& data) override;
    void OnBeginDrag(PointerEventData& data) override;
    void OnDrag(PointerEventData& data) override;
    void OnEndDrag(PointerEventData& data) override;
    void OnScroll(PointerEventData& data) override;
    void OnLateUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<ScrollRect>& record);

private:
    void MoveContent(Vector2 anchoredPosition);
    // In the space of the viewport, and never smaller than it.
    Rect ContentBounds() const;
    // How far the content has to go to cover the viewport, once it was moved by so much.
    Vector2 OffsetAfter(Vector2 movement) const;
    float Step(float position, float offset, float& velocity) const;
    Vector2 PointOf(const PointerEventData& data) const;

    bool _isDragging = false;
    Vector2 _dragStart;
    Vector2 _contentStart;
    Vector2 _previousPosition;
};

}
