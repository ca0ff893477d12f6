/*
 * Puts the roaming part of the main scene together: the starters of the village modes, the
 * services that move the player between villages, and the exit handler that the modes are given by
 * default. A registration at namespace scope hands BindRoaming over under a name, and BindRoaming
 * fills the container that it receives. The starters and services are not constructed by hand
 * here, as the container makes them and passes them to each other.
 */
#include "Engine/Objects/RectTransform.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Modes/GameModeInstaller.h"
#include "Game/Roaming/Buildings/MyVillageBuildingRouter.h"
#include "Game/Roaming/ExitHandlers.h"
#include "Game/Roaming/Exploring/VillageExploreTransitioner.h"
#include "Game/Roaming/Exploring/WorldEnterFlows.h"
#include "Game/Roaming/KickedGameModeNotiOpenDaemon.h"
#include "Game/Roaming/Plugins/WorldPlugins.h"
#include "Game/Roaming/Starters/MyVillageModeStarter.h"
#include "Game/Roaming/Starters/SomeoneVillageModeStarter.h"
#include "Game/Roaming/Starters/UnknownVillageModeStarter.h"
#include "Game/Roaming/Starters/VillageVisits.h"
#include "Game/Roaming/VillageRoamingStartService.h"
#include "Game/Roaming/Visits/GoToMySignatureBuildingService.h"
#include "Game/Roaming/Visits/GoToShowPingService.h"
#include "Game/Roaming/Visits/ImmediatelyVillageVisitService.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"

namespace Nimb::Game {

namespace {

// Asks for one service by its interface and for the other by its concrete type, so BindRoaming has
// to offer both. It is passed on before either is bound, and must not be called until both are.
std::shared_ptr<IGameModeExitHandler> MakeDefaultExitHandler(Container& container) {
    return std::make_shared<GameModeDefaultExitHandler>(container.Resolve<IVillageRoamingStartService>(),
                                                        container.Resolve<ImmediatelyVillageVisitService>());
}

void BindRoaming(Container& container) {
    Transform& interfaceRoot = *container.Resolve<RectTransform>("MarkerRoot").Parent();
    GameModeInstaller::InstallBindings(container, interfaceRoot, &MakeDefaultExitHandler);
    container.BindInterfacesSingle<MyVillageModeStarter>();
    container.BindSingle<VillageVisits>();
    container.BindInterfacesSingle<SomeoneVillageModeStarter>();
    container.BindInterfacesSingle<UnknownVillageModeStarter>();
    container.BindInterfacesSingle<VillageRoamingStartService>();
    container.BindSingle<FailedStartDaemon>().Eager();
    container.BindSingle<GameModePlugin_SingleVillage::Site>();
    container.BindInterfacesSingle<KickedGameModeNotiOpenDaemon>();
    container.BindSingle<VillageMoveAnimationService>();
    container.BindInterfacesSingle<VillageExploreTransitioner>();
    container.BindInterfacesSingle<ExploreWorldEnterFlow>();
    container.BindInterfacesSingle<RoamingWorldEnterFlow>();
    // Bound as itself too, because MakeDefaultExitHandler resolves the concrete type.
    container.BindInterfacesAndSelfSingle<ImmediatelyVillageVisitService>();
    container.BindInterfacesSingle<GoToMySignatureBuildingService>();
    container.BindSingle<GoToShowPingService>();
    container.BindInterfacesSingle<MyVillageBuildingRouter>();
    container.BindInterfacesSingle<SomeoneVillageVisitInfoProvider>();
}

// The constructor of this constant does the registering during static initialisation, so nobody
// has to call BindRoaming by name.
const RegisterMainScenePart registeredRoaming("Roaming", &BindRoaming);

}

}
