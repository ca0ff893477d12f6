#pragma once

#include <vector>

#include "Base/Types/TimeValues.h"
#include "Features/Purchases/Billing/Products.h"
#include "Features/Purchases/Fwd.h"

namespace Nimb::Data {
class VeskPassPeriodTable;
}

namespace Nimb::Game {

// All that the game sells for money just now, by the keys of the merchandise.
std::vector<Billing::ProductDefinition> ListSoldProducts(const CashShopScriptRecord& script,
                                                         const VeskPassPeriodTable& passes, UtcTime now);

}
