/*
 * Registers the scene "Main" and the function that fills it, from the system services through
 * overlays and screens to the game's own bindings and the registered parts. The
 * MainSceneInitializer object also serves as a marker: IsInPlay stays false for as long as it can
 * be found.
 */
#include "Game/Main/MainScene.h"

#include "Engine/Objects/Scene.h"
#include "Framework/Looks/Overlays/OverlayInstaller.h"
#include "Framework/Screens/ScreenInstaller.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Main/MainSceneInitializer.h"
#include "Game/Main/MainSceneInstaller.h"

namespace Nimb::Game {

namespace {

void BuildMain(Scene& scene) {
    using namespace Framework;
    Container& container = scene.GetContainer();
    const SystemServiceContainer& system = SystemInstaller::InstallInterface(container, SystemInstaller::Behind::World);
    OverlayInstaller::InstallBindings(container);
    // The marker layer comes from the system services, which therefore have to be installed first.
    ScreenInstaller::InstallBindings(container, system.UILayerManager[UILayerType::Marker]);
    MainSceneInstaller::InstallBindings(container);
    MainSceneParts::BuildAll(scene);
    // Created last, when the bindings and parts above are in place.
    SceneObject::Create<MainSceneInitializer>("MainSceneInitializer");
}

const RegisterScene registeredMainScene("Main", BuildMain);

}

bool MainScene::IsInPlay() {
    return Scenes::IsLoaded() && Scenes::Active().Name == "Main" && !Scenes::FindObject("MainSceneInitializer");
}

}
