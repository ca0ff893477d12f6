/*
 * Adds the parts of the home feature to the container of the main scene. The static object at the
 * end registers BindHome by name, so no other code has to call it directly.
 */
#include "Features/Restoration/Home/EarthRestoreCenterCatalog.h"
#include "Features/Restoration/Home/EarthRestoreCenterDirector.h"
#include "Features/Restoration/Home/EarthRestoreCenterPopupOpener.h"
#include "Features/Restoration/Home/EarthRestoreCenterServant.h"
#include "Features/Restoration/Home/EarthRestoreCenterStateProvider.h"
#include "Framework/Assets/BindCatalog.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Buildings/ConstructionBoxFactory.h"

namespace Nimb::Game {

namespace {

void BindHome(Container& container) {
    Framework::BindCatalog<EarthRestoreCenterCatalog>(container);
    container.BindSingle<EarthRestoreCenterStateProvider>();
    container.BindSingle<EarthRestoreCenterServant>();
    container.BindInterfacesSingle<EarthRestoreCenterPopupOpener>();
    // Bound here because the director takes it in its constructor, as it does the catalog above.
    container.BindSingle<ConstructionBoxFactory>();
    container.BindInterfacesSingle<EarthRestoreCenterDirector>();
}

const Framework::RegisterMainScenePart registeredHome("EarthRestoreCenter", &BindHome);

}

}
