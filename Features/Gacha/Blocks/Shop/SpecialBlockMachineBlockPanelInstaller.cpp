/*
 * Binds the popup openers, the price model factory, the tutorial and the draw flow as single
 * instances in the container it is given, so that what is resolved from there shares them.
 */
#include "Features/Gacha/Blocks/Shop/SpecialBlockMachineBlockPanelInstaller.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaFlow.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaPriceModelFactory.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaTutorial.h"
#include "Features/Gacha/Blocks/Machines/SpecialBlockGachaMachineDetailPopupOpener.h"
#include "Features/Gacha/Blocks/Machines/SpecialBlockMachineBlockListPopupOpener.h"
#include "Features/Gacha/Blocks/Machines/SpecialBlockProbabilityInfoPopupOpener.h"
#include "Features/Gacha/Blocks/Results/SpecialBlockGachaResultPopupOpener.h"
#include "Features/Gacha/Mileage/MileageShopPopupOpener.h"

namespace Nimb::Game {

// The shop's cells take the price model factory by injection, the panel takes the detail popup
// opener and the closing behaviour takes the flow, so a binding removed here can leave such a
// field without its source.
void SpecialBlockMachineBlockPanelInstaller::InstallBindings(Container& container) {
    container.BindSingle<SpecialBlockMachineBlockListPopupOpener>();
    container.BindSingle<SpecialBlockGachaMachineDetailPopupOpener>();
    container.BindSingle<MileageShopPopupOpener>();
    container.BindSingle<SpecialBlockGachaPriceModelFactory>();
    container.BindSingle<SpecialBlockGachaResultPopupOpener>();
    container.BindSingle<SpecialBlockGachaTutorial>();
    container.BindSingle<SpecialBlockGachaFlow>();
    container.BindSingle<SpecialBlockProbabilityInfoPopupOpener>();
}

namespace {
const RegisterComponent<SpecialBlockMachineBlockPanelInstaller> registeredSpecialBlockMachineBlockPanelInstaller;
}

}
