/*
 * Gathers the rows of the shop tables and of the season passes into one list of product
 * definitions. The list runs in a fixed order: packages, passes, periodic goods, memberships.
 * Passes are sorted first, because several rows may share a Google ID and the first one found
 * takes it.
 */
#include "Features/Purchases/SoldProducts.h"

#include <algorithm>

#include "Base/Types/TimeParsing.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"

namespace Nimb::Game {

namespace {

using Definitions = std::vector<Billing::ProductDefinition>;

template <class Row>
void Add(Definitions& definitions, const Row& row, const std::string& key, const char* category,
         Billing::ProductType type = Billing::ProductType::Consumable) {
    // A row without a Google ID is left out, even if it has an Apple ID.
    if (row.ProductId.Google.empty()) return;
    definitions.push_back({.type = type,
                           .name = row.ReportName,
                           .category = category,
                           .id = key,
                           .googleID = row.ProductId.Google,
                           .appleID = row.ProductId.Apple});
}

// Passes of several seasons may be one product of the store. It stands for the first that is not over yet.
std::vector<VeskPassPeriodInfo> SortPasses(const VeskPassPeriodTable& passes, UtcTime now) {
    std::vector<VeskPassPeriodInfo> sorted(passes.begin(), passes.end());
    std::ranges::stable_sort(sorted, {}, &VeskPassPeriodInfo::StartDate);
    // Being stable, this keeps both halves in order of start date. A pass that ends exactly now
    // still counts as running, and once all are over the earliest one leads.
    std::ranges::stable_partition(sorted, [&](const auto& pass) { return ToUtcTime(pass.EndDate) >= now; });
    return sorted;
}

}

Definitions ListSoldProducts(const CashShopScriptRecord& script, const VeskPassPeriodTable& passes, UtcTime now) {
    Definitions definitions;
    for (const auto& row : *script.MerchandisePackageTable) Add(definitions, row, row.Key.Text(), "Package");
    // Kept apart so that the search for a known Google ID looks at passes only and not at
    // packages.
    Definitions seasons;
    for (const auto& row : SortPasses(passes, now)) {
        const auto known = std::ranges::find(seasons, row.ProductId.Google, &Billing::ProductDefinition::googleID);
        if (known == seasons.end()) Add(seasons, row, row.MerchandiseKey.Text(), "VeskPass");
    }
    definitions.insert(definitions.end(), seasons.begin(), seasons.end());
    for (const auto& row : *script.MerchandisePeriodicTable) Add(definitions, row, row.Key.Text(), "Periodic");
    for (const auto& row : *script.MerchandiseMembershipTable) {
        Add(definitions, row, row.Key.Text(), "Membership", Billing::ProductType::Subscription);
    }
    return definitions;
}

}
