/*
 * Shows one periodic package as a tab of its own. The tab's key leads to its availability in the
 * repo and to its row in the table, and the row is what the single cell displays.
 */
#include "Features/Shop/CashShop/Panel/UICashShopPeriodicTabPresenter.h"

#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Features/Shop/CashShop/Cards/UICashShopPeriodicCellPresenter.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopPeriodicTabPresenter> registeredUICashShopPeriodicTabPresenter;
}

bool UICashShopPeriodicTabPresenter::IsActive() const {
    // Asked anew at each call, so a change in the repo shows without any state kept here.
    return _availabilityRepo->GetPeriodicAvailability(PeriodicKey()).IsActive;
}

TextKey UICashShopPeriodicTabPresenter::Name() const {
    // The name follows the same answer that sorts the tab, so the panel changes text and place
    // together when it rebuilds its row.
    return ShouldOrderedBelow() ? TextKey(CashShopTextKeys::PeriodicPackageActivated) : TabInfo().Name;
}

void UICashShopPeriodicTabPresenter::UpdateGroupCells() {
    // The one cell is loaded again at every update, unlike the package tabs, which keep the cards
    // they have.
    _periodicCellPresenter->LoadContents((*_cashShopScriptRecord->MerchandisePeriodicTable)[PeriodicKey()]);
}

void UICashShopPeriodicTabPresenter::Describe(ComponentRecord<UICashShopPeriodicTabPresenter>& record) {
    using Self = UICashShopPeriodicTabPresenter;
    record.Fields<&Self::_periodicCellPresenter>();
    record.Injects<&Self::_cashShopScriptRecord, &Self::_availabilityRepo>();
}

}
