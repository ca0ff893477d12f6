/*
 * Recomputes about once a second what ending a running wait costs and hands the result to the
 * price parts that are set. StartUpdate stores the end time, and a coroutine calls Refresh until a
 * tick comes later than that. A set _completeTime means that a wait is running, so disabling the
 * widget stops just the coroutine and OnEnable takes it up again.
 */
#include "Framework/Widgets/Prices/UIElementTimePrice.h"

#include "Base/Interface/Texts.h"
#include "Base/Time/ClockUtils.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Model/Records/Currencies/WalletRecord.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<UIElementTimePrice> registeredUIElementTimePrice;
}

void UIElementTimePrice::SetPriceSource(TimePriceSourceType source) {
    // Without a robot table a CleanRobot source also ends up with null, which GetRemainPrice turns
    // into the global table.
    const bool isForRobots = source == TimePriceSourceType::CleanRobot && _cleanRobotTimePriceTable;
    SetTimePriceCalculator(isForRobots ? &*_cleanRobotTimePriceTable : nullptr);
}

void UIElementTimePrice::StartUpdate(UtcTime completeTime) {
    _coUpdate.Stop();
    _completeTime = completeTime;
    // An inactive widget just remembers the time; OnEnable starts the coroutine later.
    if (IsActiveAndEnabled()) StartCoroutineUpdate();
}

void UIElementTimePrice::Stop() {
    _coUpdate.Stop();
    _completeTime.reset();
}

void UIElementTimePrice::OnEnable() {
    if (_completeTime) StartCoroutineUpdate();
}

void UIElementTimePrice::StartCoroutineUpdate() {
    _coUpdate = ClockUtils::StartCoroutine_EverySeconds(*this, *_clock, [this](UtcTime now, Seconds) {
        Refresh(now);
        // Checked after Refresh, which still needs _completeTime. With an end at 30 s, a tick at
        // 30 s goes on, and one at 31 s draws a last time and ends the updates.
        if (now <= *_completeTime) return true;
        _completeTime.reset();
        return false;
    });
}

Crystal UIElementTimePrice::GetRemainPrice(UtcTime now) const {
    const ITimePriceCalculator& calculator = _calculator ? *_calculator : *_globalTimePriceTable;
    return calculator.CalculateTimePrice((*_completeTime - now).FloorToSeconds());
}

void UIElementTimePrice::Refresh(UtcTime now) {
    const Price price(GetRemainPrice(now));
    SetText(_text, price.Amount);
    if (_priceObject && _freeObject) {
        _priceObject->SetActive(price.Amount > 0);
        _freeObject->SetActive(price.Amount <= 0);
    }
    if (!_elementPrice) return;
    // Without a wallet record any price counts as affordable.
    const bool isAffordable = !_walletRecord || WalletRecordUtils::CheckPrice(*_walletRecord, price);
    _elementPrice->LoadContents(price, isAffordable ? Affordable::Yes : Affordable::No);
}

void UIElementTimePrice::Describe(ComponentRecord<UIElementTimePrice>& record) {
    using Self = UIElementTimePrice;
    record.Fields<&Self::_elementPrice>();
    // The price says the same in default screens.
    record.Field<&Self::_text>();
    record.Fields<&Self::_priceObject, &Self::_freeObject>();
    record
        .Injects<&Self::_clock, &Self::_globalTimePriceTable, &Self::_cleanRobotTimePriceTable, &Self::_walletRecord>();
}

}
