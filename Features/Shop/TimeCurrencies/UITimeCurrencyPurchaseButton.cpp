/*
 * Shows one way of paying for a time currency on a purchase button, as a price, an advertisement
 * or the time of the restock. LoadContents stores the choice and Refresh redraws the button from
 * the tables and records, as it also does on a new game date and when a paid pass expires. The
 * counts are not kept here, so whoever changes them must have the button refreshed.
 */
#include "Features/Shop/TimeCurrencies/UITimeCurrencyPurchaseButton.h"

#include "Base/Time/Calendar.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/Widgets/Prices/UIPurchaseButtonElement.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UITimeCurrencyPurchaseButton> registeredUITimeCurrencyPurchaseButton;
}

void UITimeCurrencyPurchaseButton::Construct(Framework::GlobalEventBus& globalEvents, GameEventBus& gameEvents) {
    // A date change moves the start of tomorrow, which a sold-out button shows.
    _subscriptions += globalEvents.OnGameDatePassed.Subscribe([this](GameDate) { Refresh(); });
    // The advertisement button looks different with a paid pass, so the end of the pass needs a
    // redraw.
    _subscriptions += gameEvents.OnPaidPassExpired.Subscribe([this] { Refresh(); });
}

void UITimeCurrencyPurchaseButton::LoadContents(TimeCurrencyPayKind purchaseType, TimeCurrencyType type) {
    // Both must be set before Refresh, which picks its table row and its counter by them.
    _purchaseType = purchaseType;
    _type = type;
    Refresh();
}

int UITimeCurrencyPurchaseButton::Limit() const {
    const TimeCurrencyRechargeInfo& recharge = (*_timeCurrencyTable)[_type].Recharge;
    return _purchaseType == TimeCurrencyPayKind::Crystal ? recharge.Crystal.PurchasableCount
                                                         : recharge.Advertisement.PurchasableCount;
}

int UITimeCurrencyPurchaseButton::CountLeft() const {
    // Each way of paying has its own counter. With a limit of 3 and 1 purchase made, 2 are left. A
    // count above the limit gives a negative number, which IsSoldOut also takes as sold out.
    const TimeCurrency& currency = (*_timeCurrencyRecord)[_type];
    return Limit() - (_purchaseType == TimeCurrencyPayKind::Crystal ? currency.CrystalPurchaseCount
                                                                    : currency.AdvertisementPurchaseCount);
}

void UITimeCurrencyPurchaseButton::Refresh() const {
    using Framework::PriceIcon, Framework::PurchasePriceModel;
    using FsmState = Framework::UIPurchaseButtonElement::FsmState;
    // Comes first because a sold-out button shows neither a price nor a count.
    if (IsSoldOut()) {
        return _button->SetUpPrice(_calendar->GetBeginTimeOfTomorrow(),
                                   (*_textRepo)[TimeCurrencyTextKeys::PurchasePopupRestockPrepareTimeFormat]);
    }
    const std::string left = TextRepoUtils::Format(*_textRepo, CashShopTextKeys::DailyBuyCount, CountLeft(), Limit());
    if (_purchaseType == TimeCurrencyPayKind::Crystal) {
        const Price price((*_timeCurrencyTable)[_type].Recharge.Crystal.Price);
        // The second argument is what the player can cover: with a price of 50 and 20 missing it
        // is 50 - 20 = 30.
        return _button->SetUpPrice(
            PurchasePriceModel::Currency(price, price.Amount - _enoughChecker->GetInsufficient(price)), left,
            PriceIcon::Shown);
    }
    // No currency is spent here, so the icon is hidden.
    _button->SetUpPrice(PurchasePriceModel::Advertisement(), left, PriceIcon::Hidden);
    // Who has the pass need not watch it.
    _button->SetPriceFSMState(_veskPassRecord->IsActivatedPaidVeskPass ? FsmState::Pass : FsmState::Advertisement);
}

void UITimeCurrencyPurchaseButton::Describe(ComponentRecord<UITimeCurrencyPurchaseButton>& record) {
    using Self = UITimeCurrencyPurchaseButton;
    record.Fields<&Self::_button>();
    record.Injects<&Self::_timeCurrencyTable, &Self::_timeCurrencyRecord, &Self::_veskPassRecord, &Self::_enoughChecker,
                   &Self::_calendar, &Self::_textRepo>();
    record.Construct(&Self::Construct);
}

}
