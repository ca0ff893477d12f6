/*
 * Declares the late tick that carries the camera's height and the changes of zoom level to the
 * registry.
 */
#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/Pins/PinVisibilityZoomLevelManager.h"

namespace Nimb::Framework {

// Lets the pin groups follow the camera.
class PinGroupUpdateDaemon : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    PinGroupUpdateDaemon(const Camera& camera, const PinVisibilityConfigTable& config, PinGroupRegistry& registry);

    void LateTick() override;

private:
    float CameraDistance() const;

    const Camera& _camera;
    PinGroupRegistry& _registry;
    // Declared after _camera, because its initializer calls CameraDistance, which reads that
    // reference.
    PinVisibilityZoomLevelManager _zoomLevelManager;
};

}
