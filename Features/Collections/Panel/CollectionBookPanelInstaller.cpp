/*
 * Gives the collection panel a signal bus of its own, built on the one it finds in the container,
 * and binds what its block lists need.
 */
#include "Features/Collections/Panel/CollectionBookPanelInstaller.h"

#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Lists/UIPanelBlockInventoryModel.h"
#include "Features/BuildMode/Editing/Saving/BuildModeInventories.h"
#include "Features/Collections/Books/CollectionSignals.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"

namespace Nimb::Game {

void CollectionBookPanelInstaller::InstallBindings(Container& container) {
    // The outer bus is resolved before the new one is bound, so the bus passed in here cannot be
    // the new one itself.
    const auto signals = std::make_shared<SignalBus>(&container.Resolve<SignalBus>());
    signals->Declare<OpenCollectionDetailPopupSignal>(WithoutSubscriber::IsSilent);
    signals->Declare<CollectionPanelRefresh>(WithoutSubscriber::IsSilent);
    signals->Declare<BlockInventoryCellSelectedSignal>(WithoutSubscriber::IsSilent);
    container.BindSingle(signals);
    container.BindSingle<UIPanelBlockInventoryModel>();
    // No amounts are shown.
    container.BindInterfacesSingle<UnlimitedBlockInventory>();
}

namespace {
// Nothing reads this constant. It is here for what its constructor does.
const RegisterComponent<CollectionBookPanelInstaller> registeredCollectionBookPanelInstaller;
}

}
