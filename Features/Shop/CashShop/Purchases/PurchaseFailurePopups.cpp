/*
 * Tells the player why a purchase failed. Failures of in-app purchases are sorted by reason into a
 * short alert or a popup, with a general popup for the rest. Errors of the game server are shown
 * with their number, after which the shop and the open popups are closed.
 */
#include "Features/Shop/CashShop/Purchases/PurchaseFailurePopups.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Features/Purchases/PurchaseResults.h"
#include "Features/Shop/CashShop/Panel/UICashShopPanelPresenter.h"
#include "Framework/Screens/Messages/SystemPopupOpener.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/Wire/Errors.h"

namespace Nimb::Game {

// Call this only for a result that has failed. It does not look at Success(), so any reason
// without a case of its own is reported as a failed purchase.
void PurchaseFailurePopups::HandlePurchaseFailure(const InAppPurchaseResultInfo& result) {
    switch (result.FailureReason) {
        // The player cancelled by his own choice, so a passing alert is enough and no popup has to
        // be closed.
        case IAPFailureReason::UserCancelled: return _alert.Pop(CashShopTextKeys::PurchaseCanceled);
        case IAPFailureReason::Deferred:
            // These popups are not awaited; the method returns while they are still open.
            _commonPopups.OpenOkPopupAsync(CashShopTextKeys::PurchaseRestore, InAppPurchaseTextKeys::PurchaseDeferred);
            return;
        case IAPFailureReason::TransactionRemain:
            _commonPopups.OpenOkPopupAsync(CashShopTextKeys::PurchaseRestore,
                                           InAppPurchaseTextKeys::PurchaseRestoreRequested);
            return;
        case IAPFailureReason::VerifyError:
            _commonPopups.OpenOkPopupAsync(TermTextKeys::Error,
                                           InAppPurchaseTextKeys::FailedPurchaseCustomerServiceRequired);
            return;
        default: OpenPurchaseFailedPopup();
    }
}

Task<> PurchaseFailurePopups::OpenPurchaseFailedPopup() {
    co_await _systemPopups.Open(TermTextKeys::Error, [](const auto& builder) {
        return builder.ShowDescription(InAppPurchaseTextKeys::FailedPurchase)
            .ShowCloseButton(FormattedTextKey(TermTextKeys::OK))
            .WaitAsync();
    });
}

// The code is taken by value because the coroutine, and the builder's callback with its own copy,
// may outlive the caller's string.
Task<> PurchaseFailurePopups::ShowErrorCodeAndCloseCashShopAsync(std::string errorCode) {
    co_await _systemPopups.Open(TermTextKeys::Error, [errorCode](const auto& builder) {
        // The error arrives as an enum name, such as SVR_ERROR_53815_ALREADY_COMPLETED_RECEIPT.
        // The text is given what ParseIntErrorId() makes of it, not the name itself.
        return builder.ShowDescription(Format(CashShopTextKeys::FailedToProcess, ParseIntErrorId(errorCode)))
            .ShowCloseButton(FormattedTextKey(TermTextKeys::OK))
            .WaitAsync();
    });
    // Reached only after the popup has been closed, so the player can read the message before the
    // shop disappears.
    _panelStack.TryRemoveLastImmediate<UICashShopPanelPresenter>();
    // Popups are kept in a stack apart from the panels, so removing the shop panel alone would
    // leave those opened from it.
    _popupStack.CloseAll();
}

}
