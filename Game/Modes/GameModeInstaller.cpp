/*
 * Creates the root for all activities and binds the factory, the manager and the camera provider
 * that modes share. The root must exist before the factory is bound, as it is one of its
 * arguments.
 */
#include "Game/Modes/GameModeInstaller.h"

#include "Engine/Objects/Layers.h"
#include "Game/Modes/ActivityFactory.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"

namespace Nimb::Game {

void GameModeInstaller::InstallBindings(Container& container, Transform& interfaceRoot,
                                        MakeExitHandler makeDefaultExitHandler) {
    auto& root = SceneObject::Create<RectTransform>("Activities", &interfaceRoot);
    root.Owner().Layer = InterfaceLayer;
    root.Expand();
    root.SetAsFirstSibling();
    container.BindSingle<ActivityFactory>().WithArguments(std::ref(root));

    // The lambda keeps a reference to the container, so the container must outlive each exit
    // request that reaches this proxy.
    const std::shared_ptr<IGameModeExitHandler> defaultExitHandler = std::make_shared<GameModeExitHandlerProxy>(
        [&container, make = std::move(makeDefaultExitHandler)] { return make(container); });
    container.BindInterfacesAndSelfSingle<GameModeManager>().WithArguments(defaultExitHandler);
    container.BindSingle<RoamingModeCameraHandlerProvider>();
}

}
