/*
 * Measures where the owner's rectangle lies in the viewport and shifts the body by what sticks out
 * of the permitted part. The shift is found for each axis in viewport units and then converted to
 * those of the rectangle.
 */
#include "Game/Previews/Bubbles/StayBelowHudBehaviour.h"

#include <algorithm>

#include "Engine/Core/Shapes.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/System/SystemServiceContainer.h"

namespace Nimb::Game {

namespace {

// With limits 0.01 and 0.99 and a reach of 1, an extent from -0.05 to 0.15 moves by 0.06. One from
// -0.5 to -0.3 would need 0.51, but gets no more than its own length, 0.2.
float WayInside(float min, float max, float least, float greatest, float reach) {
    const float farthest = (max - min) * reach;
    return std::clamp(std::max(least - min, 0.f) + std::min(greatest - max, 0.f), -farthest, farthest);
}

const RegisterComponent<StayBelowHudBehaviour> registeredStayBelowHudBehaviour;

}

void StayBelowHudBehaviour::OnUpdate() {
    const RectTransform& place = Owner().GetRectTransform();
    const auto corners = place.WorldCorners();
    const Camera& camera = *_systemServiceContainer->PinCamera;
    const Vector3 min = camera.WorldToViewportPoint(corners[0]), max = camera.WorldToViewportPoint(corners[2]);
    const Vector2 way{WayInside(min.x, max.x, _least.x, _greatest.x, _reach),
                      WayInside(min.y, max.y, _least.y, _greatest.y, _reach)};
    // It faces the camera, so that the screen is only scaled here.
    const Vector2 size = place.GetRect().Size();
    // If 200 units cover 0.2 of the screen, a way of 0.06 becomes 60 units.
    _body->SetAnchoredPosition({way.x * size.x / (max.x - min.x), way.y * size.y / (max.y - min.y)});
}

void StayBelowHudBehaviour::Describe(ComponentRecord<StayBelowHudBehaviour>& record) {
    using Self = StayBelowHudBehaviour;
    record.Fields<&Self::_body, &Self::_least, &Self::_greatest, &Self::_reach>();
    record.Injects<&Self::_systemServiceContainer>();
}

}
