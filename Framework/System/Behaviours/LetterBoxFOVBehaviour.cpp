/*
 * Widens a camera's vertical field of view on screens narrower than 16 to 9. This happens each
 * frame in the late update, from the remembered base.
 */
#include "Framework/System/Behaviours/LetterBoxFOVBehaviour.h"

#include <cmath>

#include "Engine/Core/Rotation.h"
#include "Engine/Input/Screen.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<LetterBoxFOVBehaviour> registeredLetterBoxFOVBehaviour;
}

float LetterBoxFOVPass::CalcFOV(float baseFieldOfView) {
    const Vector2Int screen = Screen::Size();
    return CalcFOV(baseFieldOfView, static_cast<float>(screen.x) / static_cast<float>(screen.y));
}

float LetterBoxFOVPass::CalcFOV(float baseFieldOfView, float aspect) {
    constexpr float minRatio = 16.0f / 9;
    if (minRatio <= aspect) return baseFieldOfView;
    // Works on the tangent, as angles do not scale evenly. 60 degrees at 4 to 3 gives 0.577 *
    // 1.333 = 0.770, so about 75.2 degrees.
    const float halfHeight = std::tan(baseFieldOfView / 2 * DegreesToRadians);
    return 2 * std::atan(halfHeight * minRatio / aspect) / DegreesToRadians;
}

void LetterBoxFOVBehaviour::OnLateUpdate() {
    // A value other than the last result was set from outside and becomes the new base.
    if (_camera->FieldOfView != _widened) _base = _camera->FieldOfView;
    _camera->FieldOfView = _widened = LetterBoxFOVPass::CalcFOV(_base);
}

void LetterBoxFOVBehaviour::Describe(ComponentRecord<LetterBoxFOVBehaviour>& record) {
    record.Fields<&LetterBoxFOVBehaviour::_camera>();
}

}
