/*
 * Puts layers into the manager's list when they wake, takes them out when they are destroyed, and
 * answers what lies at a position. The interface asks the raycasters; the world sends a ray from
 * its camera to the ground.
 */
#include "Engine/Input/TouchLayer.h"

#include <algorithm>

#include "Engine/Input/Raycaster.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<FullScreenTouchLayer> registeredFullScreenTouchLayer;
const RegisterComponent<InterfaceTouchLayer> registeredInterfaceTouchLayer;
const RegisterComponent<WorldTouchLayer> registeredWorldTouchLayer;

}

void TouchLayer::OnAwake() {
    const auto& layers = TouchManager::Instance().Layers();
    // A layer that was added by hand before it woke keeps its place.
    if (std::ranges::find(layers, this) != layers.end()) return;
    const auto isWorld = [](const Handle<TouchLayer>& layer) { return dynamic_cast<WorldTouchLayer*>(layer.Get()); };
    // With the interface at 0 and the world at 1, a new cover gets index 1 and pushes the world
    // back to 2. A world layer goes to the very end.
    const auto place = isWorld(this) ? layers.end() : std::ranges::find_if(layers, isWorld);
    TouchManager::Instance().AddLayer(*this, static_cast<int>(place - layers.begin()));
}
void TouchLayer::OnDestroy() { TouchManager::Instance().RemoveLayer(*this); }

bool InterfaceTouchLayer::IsHit(Vector2 position, Handle<SceneObject>& target) {
    const std::vector<RaycastResult> hits = Raycaster::RaycastAll(position);
    // The target stays as it was when nothing is hit.
    if (hits.empty()) return false;
    target = hits.front().Target;
    return true;
}

Camera* WorldTouchLayer::EventCamera() const { return GetComponent<Camera>(); }

std::optional<Vector3> WorldTouchLayer::GroundPoint(Vector2 position) const {
    const Camera* camera = EventCamera();
    if (!camera) return std::nullopt;
    const Ray ray = camera->ScreenPointToRay({position.x, position.y, 0});
    float distance = 0;
    if (!Plane{Vector3::Up, 0}.Raycast(ray, distance)) return std::nullopt;
    return ray.GetPoint(distance);
}

}
