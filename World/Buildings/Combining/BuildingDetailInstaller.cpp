/*
 * Registers itself as a part of the main scene, and binds the catalogs, mesh services and box data
 * that the two building drawing systems need before it binds the systems.
 */
#include "World/Buildings/Combining/BuildingDetailInstaller.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Events/GameEventBus.h"
#include "World/Buildings/Boxes/TofuBufferSystem.h"
#include "World/Buildings/Boxes/TofuRenderData.h"
#include "World/Buildings/Combining/SegmentCombineSystem.h"
#include "World/Buildings/SegmentMeshRenderer.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/RoamingSystems.h"

namespace Nimb::Game {

namespace {

template <class T>
void BindDetailCatalog(Container& container) {
    // An existing binding wins. An asset that is not found leaves the type unbound, without an
    // error at this point.
    if (container.HasBinding<T>()) return;
    if (T* found = AssetCatalog::Instance().Load<T>(TypeName<T>())) container.BindSingle(*found);
}

const RegisterMainScenePart registeredBuildingDetail("World.BuildingDetail", &BuildingDetailInstaller::InstallBindings);

}

void BuildingDetailInstaller::InstallBindings(Container& container) {
    BindDetailCatalog<PrimitiveMeshCatalog>(container);
    BindDetailCatalog<TofuColorTable>(container);
    // The entity manager of the roaming world is resolved right here, so that world must be bound
    // before. The reference wrapper passes it on without a copy.
    container.BindSingle<SegmentMeshServices>().WithArguments(
        std::ref(container.Resolve<EntityManager>(RoamingSystems::WorldId)));
    container.BindSingle<TofuRenderData>();
    RoamingSystems::Bind<TofuBufferSystem>(container).Eager();
    RoamingSystems::Bind<SegmentCombineSystem>(container).Eager();
}

}
