/*
 * Declares a listener that no one calls directly: it subscribes in its constructor, works from the
 * callback, and stops when Dispose() is called.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Data {
class FunctionalItemTable;
}

namespace Nimb::Game {

// Offers to build another robot to whoever has bought a kit for it.
class FunctionalItemPurchaseListener : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    // The subscription is made here, so purchases can be reported as soon as the object exists.
    FunctionalItemPurchaseListener(TransactionNotifier& notifier, const FunctionalItemTable& items,
                                   CommonPopupOpener& commonPopupOpener, Framework::PopupOpener& popupOpener,
                                   Framework::PanelStack& panelStack, Later<CashShopPurchaseFlow> purchases,
                                   const ICurrentGameMode& gameMode);
    // Ends only the listening. A question that is already under way is not cancelled by it.
    void Dispose() override { _purchase.Dispose(); }

private:
    bool ContainsCleanRobotKit(const Transaction& transaction) const;
    Task<> AskGoToCleanRobotListAsync();

    const FunctionalItemTable& _items;
    CommonPopupOpener& _commonPopupOpener;
    Framework::PopupOpener& _popupOpener;
    Framework::PanelStack& _panelStack;
    // Not touched in the constructor; it is first used when a kit has been bought.
    const Later<CashShopPurchaseFlow> _purchases;
    const ICurrentGameMode& _gameMode;
    // Its callback captures this, so it must be disposed before the object goes away.
    Subscription _purchase;
};

}
