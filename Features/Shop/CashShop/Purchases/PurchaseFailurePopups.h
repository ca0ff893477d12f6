#pragma once

#include <string>

#include "Engine/Tasks/Task.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Framework {
class SystemPopupOpener;
}

namespace Nimb::Game {

// Tells players why they got nothing.
class PurchaseFailurePopups : public Object {
public:
    PurchaseFailurePopups(Framework::SystemPopupOpener& systemPopups, CommonPopupOpener& commonPopups,
                          Framework::Alert& alert, Framework::PanelStack& panelStack, Framework::PopupStack& popupStack)
        : _systemPopups(systemPopups),
          _commonPopups(commonPopups),
          _alert(alert),
          _panelStack(panelStack),
          _popupStack(popupStack) {}

    // Of a purchase for money.
    void HandlePurchaseFailure(const InAppPurchaseResultInfo& result);
    // Ends when the player has closed it.
    Task<> OpenPurchaseFailedPopup();
    // The shop is not what the game took it for.
    Task<> ShowErrorCodeAndCloseCashShopAsync(std::string errorCode);

private:
    Framework::SystemPopupOpener& _systemPopups;
    CommonPopupOpener& _commonPopups;
    Framework::Alert& _alert;
    Framework::PanelStack& _panelStack;
    Framework::PopupStack& _popupStack;
};

}
