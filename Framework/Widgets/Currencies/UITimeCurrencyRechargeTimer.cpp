/*
 * Shows the time to the next recharge of a token and hides the timer when nothing is charging.
 * Construct has to run before OnAwake, which uses the stored values to subscribe to the amount;
 * each change then leads to SetTimer, which asks the calculator for the state.
 */
#include "Framework/Widgets/Currencies/UITimeCurrencyRechargeTimer.h"

#include "Model/Records/Display/DisplayRecordValue.h"

namespace Nimb::Framework {

void UITimeCurrencyRechargeTimer::Construct(DisplayRecordValue& displayRecordValue,
                                            ITimeCurrencyStateCalculator& timeCurrencyStateCalculator) {
    // The type is a recorded field, and OnAwake follows only the amount of this one token.
    if (_timeCurrencyType != TimeCurrencyType::MultiPlayToken) throw ArgumentOutOfRangeException("_timeCurrencyType");
    _displayRecordValue = &displayRecordValue;
    _timeCurrencyStateCalculator = &timeCurrencyStateCalculator;
}

void UITimeCurrencyRechargeTimer::OnAwake() {
    _amount = _displayRecordValue->MultiPlayToken.Subscribe([this](MultiPlayToken) { SetTimer(); });
}

void UITimeCurrencyRechargeTimer::SetTimer() {
    const TimeCurrencyState state = _timeCurrencyStateCalculator->Summary(_timeCurrencyType);
    // The time is optional, and this check is what allows it to be dereferenced below.
    const bool isCharging = !state.IsFull && state.NextRechargeTime;
    _timer->Owner().SetActive(isCharging);
    if (isCharging) _timer->SetTimer(*state.NextRechargeTime);
}

void UITimeCurrencyRechargeTimer::Describe(ComponentRecord<UITimeCurrencyRechargeTimer>& record) {
    using Self = UITimeCurrencyRechargeTimer;
    record.Fields<&Self::_timeCurrencyType, &Self::_timer>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UITimeCurrencyRechargeTimer> registeredUITimeCurrencyRechargeTimer;
}

}
