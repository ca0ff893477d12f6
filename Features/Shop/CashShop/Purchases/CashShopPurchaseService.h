#pragma once

#include <optional>
#include <string>

#include "Engine/Tasks/Task.h"
#include "Features/Shop/Fwd.h"
#include "Framework/Widgets/Prices/PurchasePriceModel.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Framework {
class SystemPopupOpener;
}

namespace Nimb::Game {

class EnoughChecker;

// What packages cost, and the purchase itself. Screens buy through the CashShopPurchaseFlow.
class CashShopPurchaseService : public Object {
public:
    CashShopPurchaseService(const CashShopScriptRecord& script, const EnoughChecker& enoughChecker,
                            INotEnoughOpener& notEnoughOpener, Network::ICashShopApi& cashShopApi,
                            Transactor& transactor, InterruptionLock& interruptionLock, Framework::Alert& alert,
                            Framework::SystemPopupOpener& systemPopupOpener, Framework::PanelStack& panelStack,
                            Framework::PopupStack& popupStack)
        : _script(script),
          _enoughChecker(enoughChecker),
          _notEnoughOpener(notEnoughOpener),
          _cashShopApi(cashShopApi),
          _transactor(transactor),
          _interruptionLock(interruptionLock),
          _alert(alert),
          _systemPopupOpener(systemPopupOpener),
          _panelStack(panelStack),
          _popupStack(popupStack) {}

    // Nothing is known of what is sold for money.
    Framework::PurchasePriceModel GetPrice(const MerchandisePackageInfo& package) const;
    // Nothing when it was not bought, of which the player has heard. The context names an advertisement that he has
    // watched.
    Task<std::optional<ItemUpdateCommitResult>> PurchasePackageAsync(MerchandiseKey key,
                                                                     std::optional<std::string> adContextId);

private:
    Task<> ShowErrorCodeAndCloseCashShopAsync(std::string errorCode);

    const CashShopScriptRecord& _script;
    const EnoughChecker& _enoughChecker;
    INotEnoughOpener& _notEnoughOpener;
    Network::ICashShopApi& _cashShopApi;
    Transactor& _transactor;
    InterruptionLock& _interruptionLock;
    Framework::Alert& _alert;
    Framework::SystemPopupOpener& _systemPopupOpener;
    Framework::PanelStack& _panelStack;
    Framework::PopupStack& _popupStack;
};

}
