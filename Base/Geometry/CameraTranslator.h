#pragma once

#include "Base/Geometry/Fwd.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Rendering/Fwd.h"

namespace Nimb::Base {

// Between places of the world and of the interface, which have a camera each.
class CameraTranslator {
public:
    CameraTranslator(const Camera& worldCamera, const Camera& uiCamera)
        : _worldCamera(worldCamera), _uiCamera(uiCamera) {}

    // Mirrored for what lies behind the camera.
    Vector2 WorldPositionToUIPosition(Vector3 worldPosition) const;
    Vector2 WorldVectorToUIVector(Vector3 worldPos, Vector3 worldVector) const;
    Ray UIPositionToWorldRay(Vector3 uiPosition) const;

private:
    const Camera& _worldCamera;
    const Camera& _uiCamera;
};

}
