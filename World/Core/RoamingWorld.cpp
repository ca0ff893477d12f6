/*
 * Builds the world while bindings are being installed: a root scene object, a World of the same
 * name, the shared masks, and the systems that place, destroy and cull entities. The order in
 * InstallBindings matters, as later steps use the World and the masks made by earlier ones. The
 * core groups come first of all, because AddTo looks up the groups that a system names and uses
 * them at once.
 */
#include "World/Core/RoamingWorld.h"

#include "Base/Geometry/FrustumPlanes.h"
#include "Engine/Entities/Transforms/CopyTransformSystem.h"
#include "Engine/Entities/Transforms/LocalToParentSystem.h"
#include "Engine/Entities/Transforms/ParentSystems.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Core/BlockInfoMapProvider.h"
#include "World/Core/ElementMaskManager.h"
#include "World/Core/HybridCullSystem.h"
#include "World/Core/HybridDestroySystem.h"
#include "World/Core/RenderMaskManager.h"
#include "World/Core/RenderSystemUpdater.h"
#include "World/Core/RoamingSystems.h"
#include "World/Core/WorldHelper.h"
#include "World/Core/WorldUpdateBehaviour.h"

namespace Nimb::Game {
namespace {

constexpr WorldFlags roamingWorldFlags = WorldFlags::Simulation;

World& AddWorld(Container& container, SceneObject& root) {
    const auto world = std::make_shared<World>(root.Name, roamingWorldFlags);
    container.BindSingle(world).WithId(RoamingSystems::WorldId);
    container.BindSingle(world->Entities()).WithId(RoamingSystems::WorldId);
    container.BindSingle(root.GetTransform()).WithId(RoamingSystems::WorldId);
    WorldUpdateBehaviour::AddComponent(root, *world);
    return WorldHelper::CreateAndAddCoreSystemGroups(*world);
}

void AddTransformSystems(World& world) {
    RoamingSystems::AddTo(world, MakeOwned<EndFrameParentSystem>());
    RoamingSystems::AddTo(world, MakeOwned<DestroyWithoutParentSystem>());
    RoamingSystems::AddTo(world, MakeOwned<EndFrameLocalToParentSystem>());
    RoamingSystems::AddTo(world, MakeOwned<CopyTransformToSceneObjectSystem>());
}

// The returned reference stays valid because the container keeps the shared object. Both managers
// write to this one instance, and the cull and render systems are given it to read.
RenderMaskProvider& AddMasks(Container& container) {
    const auto masks = std::make_shared<RenderMaskProvider>();
    container.BindSingle(masks).WithId(RoamingSystems::WorldId);
    container.BindSingle(std::make_shared<RenderMaskManager>(*masks)).WithId(RoamingSystems::WorldId);
    container.BindSingle(std::make_shared<ElementMaskManager>(*masks)).WithId(RoamingSystems::WorldId);
    return *masks;
}

}

void RoamingWorld::InstallBindings(Container& container) {
    SceneObject& root = SceneObject::Create(RoamingSystems::WorldId.String());
    World& world = AddWorld(container, root);
    const RenderMaskProvider& masks = AddMasks(container);
    AddTransformSystems(world);
    RoamingSystems::AddTo(world, MakeOwned<HybridDestroySystem>());
    RoamingSystems::AddTo(world, MakeOwned<HybridCullSystem>(masks));
    // These two do not go through AddTo, since the updater runs them once for each camera instead
    // of once in a group.
    RenderSystemUpdater::AddComponent(root, world.CreateSystem<MeshPropertyRenderSystem>(masks),
                                      world.CreateSystem<MeshBufferRenderSystem>(masks));
    // Bound rather than added at once, because the FrustumFrameBuffer can be resolved only when
    // the container starts. Eager, since no one else has to ask for it.
    RoamingSystems::Bind<RenderGroupCullSystem>(container, [&masks](Container& services) {
        return MakeOwned<RenderGroupCullSystem>(masks, services.Resolve<FrustumFrameBuffer>());
    }).Eager();
    container.BindSingle<BlockInfoMapProvider>();
}

namespace {

const RegisterMainScenePart registeredRoamingWorld("World", RoamingWorld::InstallBindings);

}

}
