#include "Framework/Pins/PinGroupUpdateDaemon.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Pins/PinActivationUpdateManager.h"
#include "Framework/Pins/PinActiveStackFlag.h"
#include "Framework/Pins/PinTweenManager.h"

namespace Nimb::Framework {

PinGroupUpdateDaemon::PinGroupUpdateDaemon(const Camera& camera, const PinVisibilityConfigTable& config,
                                           PinGroupRegistry& registry)
    : _camera(camera), _registry(registry), _zoomLevelManager(config, CameraDistance()) {}

float PinGroupUpdateDaemon::CameraDistance() const { return _camera.GetTransform().LocalPosition().y; }

void PinGroupUpdateDaemon::LateTick() {
    using ZoomLevel = PinGroupRegistry::ZoomLevel;
    const float distance = CameraDistance();
    const bool hasChanged = _zoomLevelManager.Update(distance);
    _registry.Update(distance, hasChanged ? ZoomLevel::Changed : ZoomLevel::Same, Time::Delta());
}

void PinInstaller::InstallBindings(Container& container, const PinVisibilityConfigTable& config, Camera* worldCamera) {
    container.BindSingle<PinActivationUpdateManager>().WithArguments(std::ref(config));
    container.BindSingle<PinGroupRegistry>().WithArguments(std::ref(config));
    container.BindSingle<PinActiveStackFlag>();
    if (!worldCamera) return;
    container.BindInterfacesSingle<PinGroupUpdateDaemon>().WithArguments(std::ref(*worldCamera), std::ref(config));
    container.BindInterfacesSingle<PinTweenManager>().WithArguments(std::ref(*worldCamera));
}

}
