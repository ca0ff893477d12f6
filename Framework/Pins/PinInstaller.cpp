/*
 * Binds the pin services as single instances and leaves out those whose camera was not passed.
 * Constructor parameters that are not given as arguments here come from the container.
 */
#include "Framework/Pins/PinInstaller.h"

#include "Base/Scenes/Following.h"
#include "Engine/Injection/Container.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/Pins/PinActivationUpdateManager.h"
#include "Framework/Pins/PinActiveStackFlag.h"
#include "Framework/Pins/PinGroupUpdateDaemon.h"
#include "Framework/Pins/PinTweenManager.h"

namespace Nimb::Framework {

namespace {

class PinCameraSource : public Object, public IPinCameraSource {
public:
    using Interfaces = Types<IPinCameraSource>;

    explicit PinCameraSource(Camera& camera) : _camera(camera) {}
    Camera* PinCamera() const override { return _camera.Get(); }

private:
    Handle<Camera> _camera;
};

}

void PinInstaller::InstallBindings(Container& container, Camera* worldCamera, Camera* pinCamera,
                                   const PinVisibilityConfigTable& config) {
    container.BindSingle<PinActivationUpdateManager>().WithArguments(std::ref(config));
    // Passed by std::ref because the registry keeps a reference, so the table must outlive it.
    container.BindSingle<PinGroupRegistry>().WithArguments(std::ref(config));
    container.BindSingle<PinActiveStackFlag>();
    if (pinCamera) container.BindInterfacesSingle<PinCameraSource>().WithArguments(std::ref(*pinCamera));
    // Without the daemon bound below, the registry gets no Update from it and its groups stay as
    // Register left them. The tween manager is absent too, which PinAlphaUpdateBehaviour allows
    // for by taking it as optional.
    if (!worldCamera) return;
    container.BindInterfacesSingle<PinGroupUpdateDaemon>().WithArguments(std::ref(*worldCamera), std::ref(config));
    container.BindInterfacesSingle<PinTweenManager>().WithArguments(std::ref(*worldCamera));
}

}
