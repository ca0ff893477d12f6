/*
 * Opens the bag in two ways: through the action registered for the "Bag" button, and through a
 * behaviour that scenes can run. Both end in InventoryPopupOpener::Open, which looks for the
 * screen before it asks for it.
 */
#include "Game/Hud/TabBar/InventoryPopupOpener.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Hud/Opening.h"
#include "Game/Hud/TabBar/HudButtons.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<ShowInventoryPopupActionBehaviour> registeredShowInventoryPopupActionBehaviour;
// The opener is resolved at the click, since no container exists yet when this is registered.
const RegisterHudButton bagButton("Bag",
                                  [](Container& container) { container.Resolve<IInventoryPopupOpener>().Open(); });
}

void InventoryPopupOpener::Open() {
    const std::string address = "UIItemInventoryPopup";
    if (ScreenExists(address)) {
        _popupOpener.OpenAsync(address);
    } else {
        _alert.Pop_NotYetImplemented();
    }
}

void ShowInventoryPopupActionBehaviour::Describe(ComponentRecord<ShowInventoryPopupActionBehaviour>& record) {
    record.Extends<Base::ActionBehaviour>();
    record.Injects<&ShowInventoryPopupActionBehaviour::_inventoryPopupOpener>();
}

}
