#pragma once

#include <optional>

#include "Engine/Core/Shapes.h"
#include "Engine/Objects/RectTransform.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Keeps a pin on the screen: it slides along the edge, and its tail points to where it belongs.
class KeepInPinCameraViewportBehaviour : public Component {
public:
    // Whether the place itself is off the screen.
    bool OutOfViewport = false;

    void OnLateUpdate() override;
    // Back to its place.
    void OnDisable() override;
    static void Describe(ComponentRecord<KeepInPinCameraViewportBehaviour>& record);

private:
    const Camera& PinCamera() const;
    // Of places beside or behind the camera too, for which a plain projection is of no use.
    Vector2 ProjectedViewportPoint(Vector3 place) const;
    // Of all four corners.
    Rect PinRectangle() const;
    void SetSeen(bool isSeen);
    void StayOnAnchor();
    void KeepInside(Vector2 place);
    // As large at the upper edge as at the lower one, where the ground is near.
    void ShowAt(Vector2 place);
    // Along the edge, past the pins that stand there already.
    Vector2 BesideOthers(Vector2 place, Vector2 size, Vector2 way) const;
    bool IsTaken(Vector2 place, Vector2 size) const;
    // One pin is enough for all that lies beyond an edge.
    bool IsEdgeAnnounced() const;
    // Those before it that stand at an edge.
    template <class Condition>
    bool HasOtherAtEdge(Condition condition) const;
    void TurnTail(float angle);

    Handle<RectTransform> _rt;
    SystemServiceContainer* _systemServiceContainer = nullptr;
    // The part of the viewport in which the place may be.
    float _leftOffset = 0;
    float _rightOffset = 1;
    float _bottomOffset = 0;
    float _topOffset = 1;
    Handle<SceneObject> _tailObj;
    // While it is kept there.
    float _edgeScale = 1;
    // In the viewport, while it stands at the edge.
    std::optional<Vector2> _edgePlace;
    float _tailAngle = 0;
    bool _isSeen = true;
};

}
