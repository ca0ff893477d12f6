#pragma once

#include "Base/Types/CurrencyTypes.h"
#include "Framework/Pipeline/Sources/PlayerValues.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

namespace Nimb::Framework {

// How long it takes until the player gets the next token. Hidden when there is room for no more.
class UITimeCurrencyRechargeTimer : public Component {
public:
    // Throws an ArgumentOutOfRangeException for other currencies than the token of multiplayer games.
    void Construct(DisplayRecordValue& displayRecordValue, ITimeCurrencyStateCalculator& timeCurrencyStateCalculator);
    void SetTimer();

    // By now the timer has its services as well.
    void OnAwake() override;
    void OnDestroy() override { _amount.Dispose(); }
    static void Describe(ComponentRecord<UITimeCurrencyRechargeTimer>& record);

private:
    TimeCurrencyType _timeCurrencyType = TimeCurrencyType::MultiPlayToken;
    Handle<UIElementTimer> _timer;
    DisplayRecordValue* _displayRecordValue = nullptr;
    const ITimeCurrencyStateCalculator* _timeCurrencyStateCalculator = nullptr;
    Subscription _amount;
};

}
