/*
 * Binds the shop summary service and the opener of the shop detail panel as single instances,
 * through a main scene part named Production.
 */
#include "Engine/Injection/Container.h"
#include "Features/Production/Shops/Panel/ShopDetailPanelOpener.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindProduction(Container& container) {
    container.BindSingle<ShopProductionSummarizeService>();
    container.BindInterfacesSingle<ShopDetailPanelOpener>();
}

const Framework::RegisterMainScenePart registeredProduction("Production", &BindProduction);

}

}
