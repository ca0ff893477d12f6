/*
 * Offers the inventory popup as a service and as a scene action. The action reaches the service
 * through IInventoryPopupOpener, so it knows neither the popup's address nor the alert.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Hud/Fwd.h"
#include "Game/Openers/Screens.h"

namespace Nimb::Game {

class InventoryPopupOpener : public Object, public IInventoryPopupOpener {
public:
    using Interfaces = Types<IInventoryPopupOpener>;
    /* Both are kept by reference and must outlive the opener. */
    InventoryPopupOpener(PopupOpener& popupOpener, Alert& alert) : _popupOpener(popupOpener), _alert(alert) {}
    void Open() override;

private:
    PopupOpener& _popupOpener;
    Alert& _alert;
};

class ShowInventoryPopupActionBehaviour : public Base::ActionBehaviour {
public:
    void Execute() override {
        /* Without an injected opener the action does nothing, not even an alert. */
        if (_inventoryPopupOpener) _inventoryPopupOpener->Open();
    }
    static void Describe(ComponentRecord<ShowInventoryPopupActionBehaviour>& record);

private:
    Optional<IInventoryPopupOpener> _inventoryPopupOpener;
};

}
