#pragma once

#include "Base/Types/CurrencyTypes.h"
#include "Framework/Pipeline/Services/PlayerValues.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

namespace Nimb::Framework {

// How long it takes until the player gets the next token. Hidden when there is room for no more.
class UITimeCurrencyRechargeTimer : public Component {
public:
    // Throws an ArgumentOutOfRangeException for other currencies than the token of multiplayer games.
    void Construct(DisplayRecordValue& displayRecordValue, ITimeCurrencyStateCalculator& timeCurrencyStateCalculator);
    void SetTimer();
    static void Describe(ComponentRecord<UITimeCurrencyRechargeTimer>& record);

private:
    TimeCurrencyType _timeCurrencyType = TimeCurrencyType::MultiPlayToken;
    Handle<UIElementTimer> _timer;
    const ITimeCurrencyStateCalculator* _timeCurrencyStateCalculator = nullptr;
    Subscription _amount;
};

}
