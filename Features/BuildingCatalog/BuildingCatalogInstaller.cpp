/*
 * Adds the building catalog to the main scene: its openers, its servant, the red dot flags and the
 * daemons that keep them up to date, plus the HUD button that opens the bridge panel. Two
 * constants register all this as the program starts, before a container exists, so the functions
 * they hold get one passed in later.
 */
#include "Engine/Injection/Container.h"
#include "Features/BuildingCatalog/BuildingCatalogOpeners.h"
#include "Features/BuildingCatalog/BuildingCatalogServant.h"
#include "Features/BuildingCatalog/Detail/NotEnoughSpecialBlockPopup.h"
#include "Features/BuildingCatalog/RedDots/BuildingRedDotFlags.h"
#include "Features/BuildingCatalog/RedDots/RedDotDaemons.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Hud/TabBar/HudButtons.h"

namespace Nimb::Game {

namespace {

void BindBuildingCatalog(Container& container) {
    container.BindInterfacesSingle<BuildingCatalogOpener>();
    container.BindInterfacesSingle<BuildingCatalogBridgePanelOpener>();
    container.BindInterfacesSingle<AcquisitionGuideActionProvider_Building>();
    container.BindSingle<NotEnoughSpecialBlockPopupOpener>();
    container.BindInterfacesSingle<BuildingCatalogServant>();
    container.BindInterfacesAndSelfSingle<BuildingRedDotFlagRepo>();
    container.BindSingle<BlueprintItemRedDotFlag>();
    // Eager, so that the daemon runs without anyone resolving it.
    container.BindInterfacesSingle<BuildingDirtyStateUpdateDaemon>().Eager();
    container.BindInterfacesSingle<BlueprintCheckHistoryUpdateDaemon>().Eager();
}

const Framework::RegisterMainScenePart registeredBuildingCatalog("BuildingCatalog", &BindBuildingCatalog);
const RegisterHudButton buildButton("Build", [](Container& container) {
    container.Resolve<IBuildingCatalogBridgePanelOpener>().OpenAsync();
});

}

}
