/*
 * Binds what the streets need to a container: two catalogs, the systems of the roaming world and
 * the services around them. The catalogs come from an earlier binding, the asset catalog or a
 * default, in this order. Systems go through RoamingSystems, while the services are bound to the
 * container itself. The installer registers itself as a part of the main scene during static
 * initialisation.
 */
#include "World/StreetLife/StreetLifeInstaller.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Catalogs/VehicleCatalog.h"
#include "World/Core/RenderMaskProvider.h"
#include "World/Core/RoamingSystems.h"
#include "World/StreetLife/Rails/VehicleRailFactory.h"
#include "World/StreetLife/Transparency/StreetPipoTextureOverride.h"
#include "World/StreetLife/Transparency/StreetTransparency.h"
#include "World/StreetLife/Transparency/VillagerPipoTransparencyService.h"
#include "World/StreetLife/Vehicles/VehicleEntityFactory.h"
#include "World/StreetLife/Vehicles/VehicleMaterials.h"
#include "World/StreetLife/Vehicles/VehicleShadowSpawnSystem.h"
#include "World/StreetLife/Vehicles/VehicleSpawnService.h"
#include "World/StreetLife/Vehicles/VehicleUpdateSystem.h"
#include "World/StreetLife/Villagers/VillagerFactory.h"
#include "World/StreetLife/Walkers/PipoSpawnSystem.h"
#include "World/StreetLife/Walkers/PipoUpdateSystem.h"

namespace Nimb::Game {
namespace {

// Stands in the asset catalog by the name of its class. Without it the streets stay empty.
template <class Catalog>
void BindStreetCatalog(Container& container) {
    // An existing binding wins, so a catalog of one's own has to be bound before the installer
    // runs.
    if (container.HasBinding<Catalog>()) return;
    if (auto* found = AssetCatalog::Instance().Find<Catalog>(TypeName<Catalog>())) {
        // Binds the very object found in the asset catalog, where the other branch leaves it to
        // the container to make one.
        container.BindSingle(*found);
    } else {
        container.BindSingle<Catalog>();
    }
}

}

void StreetLifeInstaller::InstallBindings(Container& container) {
    BindStreetCatalog<VehicleCatalog>(container);
    BindStreetCatalog<PipoStreetCatalog>(container);
    container.BindSingle<VehicleMaterials>();
    // Eager is for systems that must run though nothing asks for them. The factories below go
    // without it, as they have work to do just when somebody calls them.
    RoamingSystems::Bind<PipoSpawnSystem>(container).Eager();
    RoamingSystems::Bind<VehicleRailFactory>(container);
    RoamingSystems::Bind<VehicleEntityFactory>(container);
    RoamingSystems::Bind<VehicleUpdateSystem>(container).Eager();
    RoamingSystems::Bind<VehicleShadowSpawnSystem>(container).Eager();
    // Needs its own function because the mask provider is resolved under the id of the roaming
    // world, while the catalog has no id. Both are resolved when the function runs, not during the
    // binding.
    RoamingSystems::Bind<PipoUpdateSystem>(container, [](Container& services) {
        return MakeOwned<PipoUpdateSystem>(services.Resolve<RenderMaskProvider>(RoamingSystems::WorldId),
                                           services.Resolve<PipoStreetCatalog>());
    }).Eager();
    container.BindSingle<VehicleSpawnService>();
    container.BindSingle<VehicleTransparencyService>();
    container.BindSingle<VehicleShadowTransparencyService>();
    container.BindSingle<StreetPipoTransparencyService>();
    container.BindSingle<StreetPipoTextureOverrideService>();
    RoamingSystems::Bind<VillagerFactory>(container);
    container.BindSingle<VillagerPipoTransparencyService>();
}

namespace {

// Takes the address of the installer and does not call it here, since there is no container yet.
const RegisterMainScenePart registeredStreetLife("World.StreetLife", StreetLifeInstaller::InstallBindings);

}

}
