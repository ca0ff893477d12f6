/*
 * Sets up the entity world of the globe view in two steps. InstallBindings creates the resting
 * root object, the World, the distortion and the systems that need nothing from the scene, and
 * binds them in the container. BuildSystems then resolves these again, along with the camera, and
 * adds the background, the radius culling and the light texture. The root object, the distortion
 * and the render masks are shared by both steps.
 */
#include "World/Streaming/Explore/ExploreWorld.h"

#include "Base/Geometry/FrustumPlanes.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/HybridCullSystem.h"
#include "World/Core/HybridDestroySystem.h"
#include "World/Core/RenderMaskProvider.h"
#include "World/Core/RenderSystemUpdater.h"
#include "World/Core/RoamingSystems.h"
#include "World/Core/WorldHelper.h"
#include "World/Core/WorldUpdateBehaviour.h"
#include "World/Land/LightTextureRendererSystem.h"
#include "World/Streaming/Explore/CellOutlineDrawService.h"
#include "World/Streaming/Explore/DayNightFogColor.h"
#include "World/Streaming/Explore/ExploreBackground.h"
#include "World/Streaming/Explore/SphericalDistortion.h"
#include "World/Streaming/Explore/SphericalSystems.h"
#include "World/Streaming/Explore/TerrainFactory.h"
#include "World/Streaming/Explore/VillageExploreObjectFactory.h"
#include "World/Streaming/Explore/VillageExploreStreamerEventBus.h"
#include "World/Streaming/PlateMeshRepo.h"

namespace Nimb::Game {

namespace {

void BindAssets(Container& container) {
    // The catalog's own asset is preferred; without one, the container is bound to the type
    // instead, so that it can still be resolved.
    if (auto* found = AssetCatalog::Instance().Find<VillageExploreAssetCatalog>("VillageExploreAssetCatalog")) {
        container.BindSingle(*found);
    } else {
        container.BindSingle<VillageExploreAssetCatalog>();
    }
}

World& AddWorld(Container& container, SceneObject& root) {
    const auto world = std::make_shared<World>(root.Name, WorldFlags::Simulation);
    // The id keeps this World, its EntityManager and the root Transform apart from others of the
    // same types in the container.
    container.BindSingle(world).WithId(ExploreWorld::WorldId);
    container.BindSingle(world->Entities()).WithId(ExploreWorld::WorldId);
    container.BindSingle(root.GetTransform()).WithId(ExploreWorld::WorldId);
    WorldUpdateBehaviour::AddComponent(root, *world);
    return WorldHelper::CreateAndAddCoreSystemGroups(*world);
}

}

void ExploreWorld::InstallBindings(Container& container) {
    BindAssets(container);
    container.BindValue(VillageExploreStreamerEventBus());
    SceneObject& root = SceneObject::Create(WorldId.String());
    // Put to rest before components are added, since OnEnable of SphericalDistortion switches on a
    // global shader keyword.
    root.SetActive(false);
    auto& distortion = root.AddComponent<SphericalDistortion>();
    // The colour may be missing from the catalog; the distortion then leaves the fog globals
    // untouched.
    distortion.SetFog(AssetCatalog::Instance().Find<DayNightFogColor>("ExploreFogColor"),
                      AssetCatalog::Instance().Find<Texture2D>("ExploreFogLookup"));
    container.BindSingle(distortion);
    // Resolves the interface to the same object, so that users of either type see the same
    // properties.
    container.BindResolveSingle<ISphericalDistortion, SphericalDistortion>(
        [](SphericalDistortion& found) -> auto& { return found; });
    World& world = AddWorld(container, root);
    // One provider serves the render systems and the culling systems alike, so they work on the
    // same masks. It is bound by id for BuildSystems to find.
    const auto masks =
        std::make_shared<RenderMaskProvider>(RenderMaskProvider{.RenderMask = RenderMask::BelowDetailed});
    container.BindSingle(masks).WithId(WorldId);
    RenderSystemUpdater::AddComponent(root, world.CreateSystem<MeshPropertyRenderSystem>(*masks),
                                      world.CreateSystem<MeshBufferRenderSystem>(*masks));
    RoamingSystems::AddTo(world, MakeOwned<HybridDestroySystem>());
    RoamingSystems::AddTo(world, MakeOwned<HybridCullSystem>(*masks));
    // Takes the distortion by reference, so the object made above has to outlive the systems.
    RoamingSystems::AddTo(world, MakeOwned<SphericalTransformSystem>(distortion));
    container.BindSingle<TerrainFactory>();
    container.BindSingle<VillageExploreObjectFactory>();
    container.BindFactory<PlateMeshRepo>([](Container&) { return MakeOwned<PlateMeshRepo>(1, 0.95f, 1.1f); });
    container.BindSingle<CellOutlineDrawService>();
}

namespace {

// They need the camera.
void BuildSystems(Scene& scene) {
    Container& container = scene.GetContainer();
    // The root is still found here by its id, and the sky becomes its child. It therefore rests
    // and wakes together with the root.
    AddExploreBackground(container.Resolve<Transform>(ExploreWorld::WorldId));
    World& world = container.Resolve<World>(ExploreWorld::WorldId);
    // Added here and not in InstallBindings because it needs the frustum buffer, which is resolved
    // from the finished container.
    RoamingSystems::AddTo(
        world, MakeOwned<RenderRadiusCullSystem>(container.Resolve<RenderMaskProvider>(ExploreWorld::WorldId),
                                                 container.Resolve<FrustumFrameBuffer>(),
                                                 container.Resolve<SphericalDistortion>()));
    const LightTextureRendererProperty light(container.Resolve<PrimitiveMeshCatalog>(),
                                             container.Resolve<VillageExploreAssetCatalog>());
    RoamingSystems::AddTo(world,
                          MakeOwned<LightTextureRendererSystem>(container.Resolve<Camera>("WorldCamera"), light));
}

// Registers both steps at static initialization. BuildSystems resolves what InstallBindings binds,
// so it has to run second.
const RegisterMainScenePart registeredExploreWorld("World.Explore", ExploreWorld::InstallBindings, BuildSystems);

}

}
