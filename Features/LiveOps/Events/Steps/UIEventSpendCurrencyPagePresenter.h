#pragma once

#include "Features/LiveOps/Events/Steps/EventStepPage.h"
#include "Features/LiveOps/Events/Steps/UIEventBubbleProgressCellPresenter.h"

namespace Nimb::Game {

// Also shows how much is spent, if that is on its way.
class UIEventSpendCurrencyCellPresenter : public UIEventBubbleProgressCellPresenter {
public:
    void SetProgressBar(float amount) override;
    const RectTransform& Marker() const { return *_currencyUsed; }
    static void Describe(ComponentRecord<UIEventSpendCurrencyCellPresenter>& record);

private:
    Handle<RectTransform> _currencyUsed;
    Handle<UIText> _currencyUsedAmount;
};

// Pays for spending a currency. The template says which.
class UIEventSpendCurrencyPagePresenter : public EventStepPage<UIEventSpendCurrencyCellPresenter> {
public:
    void LoadContents(const EventKey& eventKey) override;
    static void Describe(ComponentRecord<UIEventSpendCurrencyPagePresenter>& record);

private:
    const IAccountConditionChecker* _accountConditionChecker = nullptr;
};

}
