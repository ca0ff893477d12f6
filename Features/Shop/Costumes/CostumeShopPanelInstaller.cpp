/*
 * Binds the objects that the parts of the costume shop share, each as a single one in the
 * container that it is given.
 */
#include "Features/Shop/Costumes/CostumeShopPanelInstaller.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Costumes/CostumeShopPanelServant.h"
#include "Features/Shop/Costumes/WearingCostumeProvider.h"
#include "Game/Analytics/Shops/ShopLoggingContexts.h"

namespace Nimb::Game {

void CostumeShopPanelInstaller::InstallBindings(Container& container) {
    container.BindSingle<WearingCostumeProvider>();
    container.BindSingle<CostumeShopPanelServant>();
    container.BindSingle<CostumeShopEventBus>();
    container.BindSingle<CostumeShopLoggingContext>();
}

namespace {
// Its constructor runs at program start, which makes the component known before a panel needs it.
const RegisterComponent<CostumeShopPanelInstaller> registeredCostumeShopPanelInstaller;
}

}
