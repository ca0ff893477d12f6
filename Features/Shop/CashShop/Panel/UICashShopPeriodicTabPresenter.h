/*
 * Stands for a tab that carries a single periodic deal, the first key in the tab's
 * MerchandisePeriodic list. With an empty list the tab is hidden.
 */
#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/CashShop/Panel/CashShopTabPresenter.h"

namespace Nimb::Game {

class UICashShopPeriodicCellPresenter;

// The deal that pays each day.
class UICashShopPeriodicTabPresenter : public CashShopTabPresenter {
public:
    TextKey Name() const override;
    bool HideTabButtonDot() const override { return true; }
    bool ShouldShowTab() const override { return !TabInfo().MerchandisePeriodic.empty(); }
    // The order matters: IsActive() is not asked for a tab whose list is empty.
    bool ShouldOrderedBelow() const override { return ShouldShowTab() && IsActive(); }
    void UpdateGroupCells() override;
    static void Describe(ComponentRecord<UICashShopPeriodicTabPresenter>& record);

private:
    // front() needs a list that is not empty, so ShouldShowTab() must hold before this is called.
    const MerchandiseKey& PeriodicKey() const { return TabInfo().MerchandisePeriodic.front(); }
    bool IsActive() const;

    Handle<UICashShopPeriodicCellPresenter> _periodicCellPresenter;
    const CashShopScriptRecord* _cashShopScriptRecord = nullptr;
    const MerchandiseAvailabilityRepo* _availabilityRepo = nullptr;
};

}
