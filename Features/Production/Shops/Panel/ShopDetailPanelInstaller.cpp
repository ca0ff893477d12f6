/*
 * Binds what the parts of one shop panel share: the popup opener, the servant, the event bus, the
 * list comparer and a signal bus of the panel's own.
 */
#include "Features/Production/Shops/Panel/ShopDetailPanelInstaller.h"

#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Production/Shops/Panel/MasteryLevelUpPopup.h"
#include "Features/Production/Shops/ShopDetailPanelServant.h"
#include "Features/Production/Shops/ShopStaffChanges.h"

namespace Nimb::Game {

void ShopDetailPanelInstaller::InstallBindings(Container& container) {
    container.BindSingle<MasteryLevelUpPopupOpener>();
    container.BindSingle<ShopDetailPanelServant>();
    container.BindSingle<ShopDetailEventBus>();
    container.BindSingle<ShopPipoListComparer>();
    // The parent's bus is passed by plain address, so the parent container must exist, resolve a
    // SignalBus and outlive this one. The staff signals are declared on the new bus, before it is
    // bound.
    const auto signals = std::make_shared<SignalBus>(&container.Parent()->Resolve<SignalBus>());
    signals->Declare<PlacedPipoInShopSignal>();
    signals->Declare<RemovedPipoFromShopSignal>();
    signals->Declare<ReplacedPipoInShopSignal>();
    signals->Declare<RequestAttachPipoStaffListToInventorySignal>();
    signals->Declare<RequestRestorePipoStaffListSignal>();
    container.BindSingle(signals);
}

namespace {
const RegisterComponent<ShopDetailPanelInstaller> registeredShopDetailPanelInstaller;
}

}
