/*
 * Takes the camera's local height as its distance on each late tick, updates the zoom level from
 * it and then passes both results to the registry.
 */
#include "Framework/Pins/PinGroupUpdateDaemon.h"

#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Pins/PinGroupRegistry.h"

namespace Nimb::Framework {

PinGroupUpdateDaemon::PinGroupUpdateDaemon(const Camera& camera, const PinVisibilityConfigTable& config,
                                           PinGroupRegistry& registry)
    : _camera(camera), _registry(registry), _zoomLevelManager(config, CameraDistance()) {}

float PinGroupUpdateDaemon::CameraDistance() const { return _camera.GetTransform().LocalPosition().y; }

void PinGroupUpdateDaemon::LateTick() {
    using ZoomLevel = PinGroupRegistry::ZoomLevel;
    const float distance = CameraDistance();
    // Runs first, since its answer decides whether groups that are already on are measured again
    // in this frame.
    const bool hasChanged = _zoomLevelManager.Update(distance);
    _registry.Update(distance, hasChanged ? ZoomLevel::Changed : ZoomLevel::Same, Time::Delta());
}

}
