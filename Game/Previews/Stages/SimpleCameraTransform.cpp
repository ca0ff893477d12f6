/*
 * Turns and shifts its own object and sets the distance and height of the camera's transform.
 * Moves start from the current local values, with limits on tilt and sideways position, while
 * turning about Y has none.
 */
#include "Game/Previews/Stages/SimpleCameraTransform.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<SimpleCameraTransform> registeredSimpleCameraTransform;
}

void SimpleCameraTransform::RelativeMove(Vector2 delta) {
    Vector3 angles = GetTransform().LocalEulerAngles();
    // Subtracted, so a positive delta.y lowers the angle, to _pitchRange.x at the least.
    angles.x = std::clamp(angles.x - delta.y * _cameraTiltVelocity, _pitchRange.x, _pitchRange.y);
    angles.y += delta.x * _cameraRotateVelocity;
    GetTransform().SetLocalEulerAngles(angles);
}

void SimpleCameraTransform::SetPosition(float distance, float height) {
    // A positive distance lies on the negative z side of the parent's origin.
    _cameraTransform->SetLocalPosition({0, height, -distance});
}

void SimpleCameraTransform::HorizontalMove(float delta, float min, float max) {
    Vector3 position = GetTransform().LocalPosition();
    position.x = std::clamp(position.x + delta, min, max);
    GetTransform().SetLocalPosition(position);
}

void SimpleCameraTransform::Describe(ComponentRecord<SimpleCameraTransform>& record) {
    using Self = SimpleCameraTransform;
    record.Fields<&Self::_cameraTransform, &Self::_pitchRange, &Self::_cameraRotateVelocity,
                  &Self::_cameraTiltVelocity>();
}

}
