/*
 * Offers one pass period and completes a single result for whoever waits on the popup.
 * LoadContents has to run before the purchase button is used, since it sets the period and the
 * visit that BuyAsync hands to the service. BuyAsync and OnDestroy share _result and _isBuying,
 * which settle who completes the result when the popup goes during a purchase.
 */
#include "Features/LiveOps/Season/Pass/Purchases/UIVeskPassPurchasePopupPresenter.h"

#include "Base/Types/TimeParsing.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseFlow.h"
#include "Framework/Looks/Images/UIElementRawImageAsync.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"
#include "Game/Analytics/Shops/ShopLoggingContexts.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVeskPassPurchasePopupPresenter> registeredUIVeskPassPurchasePopupPresenter;
}

void UIVeskPassPurchasePopupPresenter::Construct(TransactionNotifier& notifier) {
    _activation = notifier.Subscribe<ActivatedPaidVeskPassCommand>([this] {
        // During a purchase the popup stays, as BuyAsync closes it once the outcome is known.
        if (!_purchases->IsPurchasing()) _popupExit->ExitAsync();
    });
}

void UIVeskPassPurchasePopupPresenter::LoadContents(const VeskPassPeriodInfo& period,
                                                    std::unique_ptr<Framework::ManagedTexture> picture) {
    _period = &period;
    // Each load counts as a new visit. The context is shared, so a purchase that outlasts the
    // popup can still report to it.
    _visit = std::make_shared<VeskPassPurchaseLoggingContext>(period.MerchandiseKey);
    _visit->ViewProduct();
    _background->SetTexture(std::move(picture));
    _price->Text = _service->GetPrice(period);
    _purchaseCount->Text = (*_textRepo)[CashShopTextKeys::SingleBuyPerAccount];
    _remainingTime->SetTimer(ToUtcTime(period.EndDate), {.Text = (*_textRepo)[TimerTextKeys::RemainTimeFormat]},
                             [this] { _popupExit->ExitAsync(); });
}

void UIVeskPassPurchasePopupPresenter::HandleOnClickPurchaseButton() {
    _purchases->RunAsync([this] { return BuyAsync(); });
}

// Whoever waits for the result hears of it even when the popup has gone meanwhile.
Task<> UIVeskPassPurchasePopupPresenter::BuyAsync() {
    // A copy of its own, because the popup and its member may be gone when the purchase returns.
    auto result = _result;
    _isBuying = true;
    // Runs on every way out of the coroutine, exceptions included. If the popup is alive, it
    // lowers the flag and leaves the result open for another try. If not, nobody can try again, so
    // it cancels the result, which changes nothing once one has been set.
    const Subscription ended([popup = Handle(this), result]() mutable {
        if (!popup) {
            result.TrySetCancelled();
        } else {
            popup->_isBuying = false;
        }
    });
    const ActivateVeskPassResult bought = co_await _service->ActivateAsync(*_period, _visit);
    // He may try again.
    if (bought.Error == ActivateVeskPassError::IAPFailure) co_return;
    if (IsAlive()) _popupExit->ExitAsync();
    result.TrySetResult(bought);
}

void UIVeskPassPurchasePopupPresenter::OnDestroy() {
    _activation.Dispose();
    // With a purchase under way the result is left to BuyAsync, which may still bring a paid pass.
    if (!_isBuying) _result.TrySetCancelled();
}

void UIVeskPassPurchasePopupPresenter::Describe(ComponentRecord<UIVeskPassPurchasePopupPresenter>& record) {
    using Self = UIVeskPassPurchasePopupPresenter;
    record.Fields<&Self::_background, &Self::_price, &Self::_purchaseCount, &Self::_remainingTime>();
    record.Injects<&Self::_service, &Self::_purchases, &Self::_popupExit, &Self::_textRepo>();
    record.Construct(&Self::Construct);
    record.Operations<&Self::HandleOnClickPurchaseButton>();
}

}
