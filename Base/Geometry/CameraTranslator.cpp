/*
 * Carries places between the world's camera and the interface's by way of the screen, which both
 * share.
 */
#include "Base/Geometry/CameraTranslator.h"

#include "Engine/Rendering/Camera.h"

namespace Nimb::Base {

Vector2 CameraTranslator::WorldPositionToUIPosition(Vector3 worldPosition) const {
    const Vector3 screen = _worldCamera.WorldToScreenPoint(worldPosition);
    const Vector3 ui = _uiCamera.ScreenToWorldPoint(screen);
    const Vector2 position{ui.x, ui.y};
    return screen.z < 0 ? -position : position;
}

Vector2 CameraTranslator::WorldVectorToUIVector(Vector3 worldPos, Vector3 worldVector) const {
    // Each end is projected on its own, so the same vector gives different results at different
    // starting places.
    return WorldPositionToUIPosition(worldPos + worldVector) - WorldPositionToUIPosition(worldPos);
}

Ray CameraTranslator::UIPositionToWorldRay(Vector3 uiPosition) const {
    return _worldCamera.ScreenPointToRay(_uiCamera.WorldToScreenPoint(uiPosition));
}

}
