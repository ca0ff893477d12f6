/*
 * A widget that follows a wait and shows its shrinking remainder as a price. Callers may choose
 * the price table at any time, since it is read anew on each refresh, and then give an end time.
 * Stop forgets the wait, while disabling merely pauses its display.
 */
#pragma once

#include "Data/Tables/Village/TimePriceTables.h"
#include "Engine/Injection/Argument.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"

namespace Nimb::Framework {

// What it costs to end a wait now, second by second.
class UIElementTimePrice : public Component, public ITimePriceWidget {
public:
    // Null stands for the prices of most waits.
    void SetTimePriceCalculator(const ITimePriceCalculator* timePriceCalculator) { _calculator = timePriceCalculator; }
    void SetPriceSource(TimePriceSourceType source) override;
    void StartUpdate(UtcTime completeTime) override;
    void Stop() override;

    void OnEnable() override;
    void OnDisable() override { _coUpdate.Stop(); }
    static void Describe(ComponentRecord<UIElementTimePrice>& record);

private:
    void StartCoroutineUpdate();
    // Needs a set _completeTime, which it reads without a check.
    Crystal GetRemainPrice(UtcTime now) const;
    void Refresh(UtcTime now);

    Handle<UIElementPrice> _elementPrice;
    Handle<UIText> _text;
    Handle<SceneObject> _priceObject;
    Handle<SceneObject> _freeObject;
    const IClock* _clock = nullptr;
    const GlobalTimePriceTable* _globalTimePriceTable = nullptr;
    Optional<CleanRobotTimePriceTable> _cleanRobotTimePriceTable;
    Optional<WalletRecord> _walletRecord;

    RoutineHandle _coUpdate;
    // Stays set while the widget is disabled, and is cleared by Stop or by the first tick past the
    // end.
    std::optional<UtcTime> _completeTime;
    // Not owned, so the table must outlive its use here.
    const ITimePriceCalculator* _calculator = nullptr;
};

}
