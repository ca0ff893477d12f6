/*
 * Binds the trains, the residents in buildings and their portraits as singles of one container,
 * and registers itself as a part of the main scene. What is bound as eager does not wait until
 * somebody asks for it.
 */
#include "World/StreetLife/Placed/ResidentInstaller.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/RoamingSystems.h"
#include "World/StreetLife/Placed/AnonymousPipoFillSystem.h"
#include "World/StreetLife/Placed/PipoCreateSystem.h"
#include "World/StreetLife/Placed/PlacedPipoRepo.h"
#include "World/StreetLife/Placed/PlacedPipoUpdateDaemon.h"
#include "World/StreetLife/Portraits/PipoPortraitRepo.h"
#include "World/StreetLife/Trains/TrainRailData.h"
#include "World/StreetLife/Trains/TrainRailFactory.h"

namespace Nimb::Game {

void ResidentInstaller::InstallBindings(Container& container) {
    // A catalog that is already bound is kept. Otherwise the asset is bound if it can be found,
    // and failing that the container supplies a TrainRailCatalog of its own, so TrainRailCatalog
    // has a binding in every case.
    if (!container.HasBinding<TrainRailCatalog>()) {
        auto* rails = AssetCatalog::Instance().Find<TrainRailCatalog>("TrainRailCatalog");
        rails ? container.BindSingle(*rails) : container.BindSingle<TrainRailCatalog>();
    }
    container.BindSingle<TrainRailData>();
    RoamingSystems::Bind<TrainRailFactory>(container).Eager();

    container.BindSingle<PlacedPipoEventBus>();
    container.BindSingle<PlacedPipoRepo>();
    RoamingSystems::Bind<AnonymousPipoFillSystem>(container).Eager();
    RoamingSystems::Bind<PipoCreateSystem>(container).Eager();
    container.BindInterfacesAndSelfSingle<PlacedPipoUpdateDaemon>().Eager();
    container.BindInterfacesAndSelfSingle<PipoPortraitRepo>();
}

namespace {

// Constructing this object does the registration, so nothing here refers to it by name.
const RegisterMainScenePart registeredResidents("World.Residents", ResidentInstaller::InstallBindings);

}

}
