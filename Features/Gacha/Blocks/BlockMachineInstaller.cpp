/*
 * Registers the services around block machines for the main scene: the shop panel, the new-dot
 * service, the mileage flow and popup, and the providers reached through interfaces.
 * BindBlockMachines runs when the registered scene part is installed.
 */
#include "Engine/Injection/Container.h"
#include "Features/Gacha/Blocks/Entrances/BlockMachineGuides.h"
#include "Features/Gacha/Blocks/Entrances/BlockMachineWays.h"
#include "Features/Gacha/Blocks/Entrances/SpecialBlockMachineNewDotService.h"
#include "Features/Gacha/Blocks/Results/BlockMileageGainFlow.h"
#include "Features/Gacha/Blocks/Shop/SpecialBlockGachaShopPanelOpener.h"
#include "Features/Gacha/Mileage/MileageShopBlockPurchasePopupOpener.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindBlockMachines(Container& container) {
    container.BindSingle<SpecialBlockGachaShopPanelOpener>();
    container.BindSingle<SpecialBlockMachineNewDotService>();
    container.BindSingle<BlockMileageGainFlow>();
    // Can be asked for by its own class as well as by its interfaces, unlike the three below,
    // which are bound by interface only.
    container.BindInterfacesAndSelfSingle<MileageShopBlockPurchasePopupOpener>();
    container.BindInterfacesSingle<AcquisitionGuideActionProvider_StaticBlockMachine>();
    container.BindInterfacesSingle<AcquisitionGuideActionProvider_DynamicBlockMachine>();
    container.BindInterfacesSingle<BlockMachineWays>();
}

const Framework::RegisterMainScenePart registeredBlockMachines("BlockMachines", &BindBlockMachines);

}

}
