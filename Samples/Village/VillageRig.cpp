/*
 * Moves a camera over flat ground by finger and keys. Each frame first drags the root, then
 * changes distance and spin, and then places the camera behind the root. Dragging comes first
 * because it measures the ground with the camera as it was last placed.
 */
#include "Samples/Village/VillageRig.h"

#include <algorithm>

#include "Base/Scenes/InputUtils.h"
#include "Engine/Input/Keyboard.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Samples {

void VillageRig::OnUpdate() {
    Drag();
    const auto held = [](Key more, Key less) {
        return static_cast<float>(Keyboard::IsHeld(more)) - static_cast<float>(Keyboard::IsHeld(less));
    };
    // Scales by a share of the distance, so 320 becomes 352 after S is held for 0.1 seconds.
    Distance = std::clamp(Distance * (1 + held(Key::S, Key::W) * Time::UnscaledDelta()), 100.0f, 1000.0f);
    Spin += held(Key::D, Key::A) * Time::UnscaledDelta() * 60;
    Place();
}

// What the finger holds stays below it.
void VillageRig::Drag() {
    const std::optional<Vector2> finger = InputUtils::TryGetTouch();
    // Both points must be known, so a new touch doesn't make the view jump.
    if (finger && _finger) Root += GroundBelow(*_finger) - GroundBelow(*finger);
    _finger = finger;
}

XZ VillageRig::GroundBelow(Vector2 screen) const {
    const Ray ray = GetComponent<Camera>()->ScreenPointToRay({screen.x, screen.y, 0});
    // Follows the ray down to height 0. The lower bound keeps rays at or above the horizon from
    // dividing by zero or pointing backwards.
    return XZ(ray.GetPoint(ray.Origin.y / std::max(-ray.Direction.y, 0.01f)));
}

void VillageRig::Place() const {
    const Quaternion turn = Quaternion::Euler(Tilt, Spin, 0);
    GetTransform().SetPositionAndRotation(Root.X0Z() - turn * Vector3{0, 0, Distance}, turn);
}

}
