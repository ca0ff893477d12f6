/*
 * Binds what is needed to build and show villages: catalogs from the assets, the systems of the
 * roaming world, the building parts and finally VillageFactory. Whatever catalog is already bound
 * is kept, so a scene can bring its own before this runs. The installer registers itself as a part
 * of the main scene. The world's EntityManager has to be bound beforehand, since it is resolved
 * during the installation.
 */
#include "World/Streaming/WorldInstaller.h"

#include "Base/Geometry/Adjacent8SiteGroup.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Log.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Buildings/BuildingInstaller.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Catalogs/RoadCatalogs.h"
#include "World/Catalogs/SegmentSkins.h"
#include "World/Catalogs/SiteCatalogs.h"
#include "World/Catalogs/SiteDecoBlueprints.h"
#include "World/Catalogs/SiteTileCatalogs.h"
#include "World/Catalogs/VehicleCatalog.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/RoamingSystems.h"
#include "World/Land/CellGroundFactory.h"
#include "World/Land/CellVisibilitySetter.h"
#include "World/Land/CleanableSiteFactory.h"
#include "World/Land/ColliderFactory.h"
#include "World/Land/MyVillageSiteFactory.h"
#include "World/Land/RoadEntityFactory.h"
#include "World/Land/SiteCloudFactory.h"
#include "World/Land/SiteEdgeFactory.h"
#include "World/Land/SiteFactory.h"
#include "World/Land/SiteGroupLineFactory.h"
#include "World/Land/SitePropFactory.h"
#include "World/Land/SitePropTransparencyService.h"
#include "World/Land/SiteSkinFactory.h"
#include "World/Land/SiteTileFactory.h"
#include "World/Land/SiteVisibleServices.h"
#include "World/Streaming/VillageEntityFactory.h"
#include "World/Streaming/VillageFactory.h"

namespace Nimb::Game {

namespace {

// Stands in the asset catalog by the name of its class. An empty one draws nothing.
template <class T>
void BindCatalog(Container& container) {
    if (container.HasBinding<T>()) return;
    if (T* found = AssetCatalog::Instance().Find<T>(TypeName<T>())) {
        // The asset itself is bound, not a copy, so all users see the same catalog.
        container.BindSingle(*found);
    } else {
        Log::Warning("The world has no " + TypeName<T>() + ".");
        // The container makes an empty catalog, so those who resolve it still get one and the
        // world starts without the asset.
        container.BindSingle<T>();
    }
}

template <class... T>
void BindCatalogs(Container& container) {
    (BindCatalog<T>(container), ...);
}

template <class... System>
void BindSystems(Container& container) {
    (RoamingSystems::Bind<System>(container), ...);
}

const SiteEdgeCatalog& FindEdges(const char* address) {
    // Static, because a reference to it is returned and has to stay valid for as long as a factory
    // holds it.
    static const SiteEdgeCatalog none;
    const auto* found = AssetCatalog::Instance().Find<SiteEdgeCatalog>(address);
    return found ? *found : none;
}

void BindSites(Container& container) {
    BindSystems<SiteSkinFactory, SitePropFactory, SiteFactory, CleanableSiteFactory, SiteGroupLineFactory,
                MyVillageSiteFactory, SiteCloudFactory>(container);
    // Both arguments have the same type, so the container could not tell them apart; they are
    // looked up by name instead.
    RoamingSystems::Bind<SiteEdgeFactory>(container, [](Container&) {
        return MakeOwned<SiteEdgeFactory>(FindEdges("SiteEdgeCatalog"), FindEdges("SiteDangerEdgeCatalog"));
    });
    if (!container.HasBinding<SiteDecoBlueprintRepo>()) container.BindSingle<SiteDecoBlueprintRepo>();
    container.BindInterfacesAndSelfSingle<SitePropTransparencyService>();
    // Resolved once and handed to each service that the two factories below make.
    auto& entities = container.Resolve<EntityManager>(RoamingSystems::WorldId);
    container.BindFactory<SiteDecoVisibleService>(
        [&](Container&) { return MakeOwned<SiteDecoVisibleService>(entities); });
    container.BindFactory<RestrictAreaVisibleService>(
        [&](Container&) { return MakeOwned<RestrictAreaVisibleService>(entities); });
}

}

void WorldInstaller::InstallBindings(Container& container) {
    BindCatalogs<PrimitiveMeshCatalog, RoamingWorldMaterialCatalog, CellGroundRepo, RoadCatalogRepo,
                 SiteTileCatalogRepo, CleanableSiteCatalog, VillageRoamingObjectCatalog, SiteCloudCatalog,
                 SiteGroupMeshCatalog, Adjacent8SiteGroup, WorldEffectSettings, SegmentSkinCatalogRepo,
                 PipoStreetCatalog, VehicleCatalog, TrainRailCatalog>(container);
    // Not looked up among the assets, so there is no warning when it is made here.
    if (!container.HasBinding<GlobalShaderCatalog>()) container.BindSingle<GlobalShaderCatalog>();
    BindSystems<ColliderFactory, CellVisibilitySetter, RoadEntityFactory, RoadTileEntityDestroySystem, SiteTileFactory,
                VillageEntityFactory>(container);
    // Built by hand because it needs the Transform that is bound under WorldId, not just any
    // Transform.
    RoamingSystems::Bind<CellGroundFactory>(container, [](Container& services) {
        return MakeOwned<CellGroundFactory>(services.Resolve<CellGroundRepo>(),
                                            services.Resolve<Transform>(RoamingSystems::WorldId));
    });
    BindSites(container);
    BuildingInstaller::InstallBindings(container);
    // Bound under its interface too, so that IVillageFactory can be resolved without knowing the
    // class.
    container.BindInterfacesAndSelfSingle<VillageFactory>();
}

namespace {

// Registers when the program loads its static objects; no other code has to call the installer by
// name.
const RegisterMainScenePart registeredVillages("World.Villages", WorldInstaller::InstallBindings);

}

}
