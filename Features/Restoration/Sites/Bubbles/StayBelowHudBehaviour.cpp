#include "Features/Restoration/Sites/Bubbles/StayBelowHudBehaviour.h"

#include <algorithm>

#include "Engine/Core/Shapes.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/System/SystemServiceContainer.h"

namespace Nimb::Game {

namespace {

// Of the screen.
const Rect freeView = Rect::FromCorners({0.01f, 0.01f}, {0.99f, 0.88f});

// No further than its own size, so that it leaves the screen together with the land.
float WayInside(float min, float max, float least, float greatest) {
    return std::clamp(std::max(least - min, 0.f) + std::min(greatest - max, 0.f), min - max, max - min);
}

const RegisterComponent<StayBelowHudBehaviour> registeredStayBelowHudBehaviour;

}

void StayBelowHudBehaviour::OnUpdate() {
    const RectTransform& place = Owner().GetRectTransform();
    const auto corners = place.WorldCorners();
    const Camera& camera = *_systemServiceContainer->PinCamera;
    const Vector3 min = camera.WorldToViewportPoint(corners[0]), max = camera.WorldToViewportPoint(corners[2]);
    const Vector2 way{WayInside(min.x, max.x, freeView.Min().x, freeView.Max().x),
                      WayInside(min.y, max.y, freeView.Min().y, freeView.Max().y)};
    // It faces the camera, so that the screen is only scaled here.
    const Vector2 size = place.GetRect().Size();
    _body->SetAnchoredPosition({way.x * size.x / (max.x - min.x), way.y * size.y / (max.y - min.y)});
}

void StayBelowHudBehaviour::Describe(ComponentRecord<StayBelowHudBehaviour>& record) {
    using Self = StayBelowHudBehaviour;
    record.Fields<&Self::_body>();
    record.Injects<&Self::_systemServiceContainer>();
}

}
