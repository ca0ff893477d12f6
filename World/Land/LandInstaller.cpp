/*
 * Plugs the land features into the main scene. InstallBindings registers the services for
 * cleanable sites as singletons, and BuildObjects adds the street light system to the roaming
 * world and, where transactions are reported, the object that keeps the land up to date. Both are
 * handed to the scene through a static registration at the end, so no other code has to call them
 * by name.
 */
#include "World/Land/LandInstaller.h"

#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/Catalogs/SiteCatalogs.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/RoamingSystems.h"
#include "World/Land/CleanableSiteStorage.h"
#include "World/Land/LightTextureRendererSystem.h"
#include "World/Land/MyWorldUpdateDaemon.h"
#include "World/Land/SiteCleanConditionChecker.h"

namespace Nimb::Game {

namespace {

void AddUpdateDaemon(Container& container) {
    SceneObject& daemon = SceneObject::Create("MyWorldUpdateDaemon");
    // It looks for its services as soon as it wakes.
    daemon.SetActive(false);
    // On an active object this would wake the component at once, before Inject has filled in its
    // services. Injection therefore has to stay between adding the component and activating the
    // object.
    daemon.AddComponent<MyWorldUpdateDaemon>();
    Inject(daemon, container);
    daemon.SetActive(true);
}

}

void LandInstaller::InstallBindings(Container& container) {
    container.BindSingle<SiteCleanConditionChecker>();
    container.BindSingle<CleanableSiteStorage>();
}

void LandInstaller::BuildObjects(Scene& scene) {
    Container& container = scene.GetContainer();
    // This overload takes the street light material of the roaming world.
    const LightTextureRendererProperty light(container.Resolve<PrimitiveMeshCatalog>(),
                                             container.Resolve<RoamingWorldMaterialCatalog>());
    RoamingSystems::AddTo(container.Resolve<World>(RoamingSystems::WorldId),
                          MakeOwned<LightTextureRendererSystem>(container.Resolve<Camera>("WorldCamera"), light));
    // Elsewhere nothing changes the land.
    if (container.HasBinding<TransactionNotifier>()) AddUpdateDaemon(container);
}

namespace {

// Runs while static objects are initialized, so it must not depend on other static objects being
// ready.
const RegisterMainScenePart registeredLand("World.Land", &LandInstaller::InstallBindings, &LandInstaller::BuildObjects);

}

}
