#include "Game/Hud/TabBar/InventoryPopupOpener.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Opening.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<ShowInventoryPopupActionBehaviour> registeredShowInventoryPopupActionBehaviour;
}

void InventoryPopupOpener::Open() { OpenScreen("UIItemInventoryPopup", {}, {&_popupOpener}, {&_alert}); }

void ShowInventoryPopupActionBehaviour::Describe(ComponentRecord<ShowInventoryPopupActionBehaviour>& record) {
    record.Extends<Base::ActionBehaviour>();
    record.Inject(&ShowInventoryPopupActionBehaviour::_inventoryPopupOpener);
}

}
