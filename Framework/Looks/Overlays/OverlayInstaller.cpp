/*
 * Binds the black overlays, and the world picture if a screenshot service is bound. The layers and
 * that service must be bound before this runs: the layers are resolved first, and the service is
 * looked for just once.
 */
#include "Framework/Looks/Overlays/OverlayInstaller.h"

#include "Base/Interface/WorldScreenShotService.h"
#include "Engine/Injection/Container.h"
#include "Framework/Looks/Overlays/FullScreenBlackManager.h"
#include "Framework/Looks/Overlays/FullScreenWorldScreenShotManager.h"
#include "Framework/System/UILayerManager.h"

namespace Nimb::Framework {

void OverlayInstaller::InstallBindings(Container& container) {
    const UILayerManager layers = container.Resolve<UILayerManager>();
    // The layers are captured by value, since the local variable is gone if the factory runs after
    // this function.
    container.BindFactory<FullScreenBlackManager>([layers](Container&) {
        return MakeOwned<FullScreenBlackManager>(layers[UILayerType::FullScreenBlackForeground],
                                                 layers[UILayerType::FullScreenBlackBackground]);
    });
    // Now, since both hide their layers.
    container.Resolve<FullScreenBlackManager>();
    if (!container.HasBinding<WorldScreenShotService>()) return;
    // The layer is passed by reference, because the manager keeps a reference to it.
    container.BindInterfacesAndSelfSingle<FullScreenWorldScreenShotManager>().WithArguments(
        std::ref(layers[UILayerType::FullScreenWorldScreenShot]));
    container.Resolve<FullScreenWorldScreenShotManager>();
}

}
