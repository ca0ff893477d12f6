/*
 * Reads the shop's tables from the JSON texts in a server response and looks up merchandise in
 * them. An update replaces whole tables and never changes one in place, so whoever still shares an
 * old table keeps it unchanged. The lookups rely on the table pointers never being null, which
 * Clear ensures from construction on.
 */
#include "Model/Records/Shops/CashShopScriptRecord.h"

#include "Base/Collections/Lists.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Protocol/Entities/CashShop.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

namespace {

template <class Table>
std::shared_ptr<const Table> EmptyTable() {
    return std::make_shared<const Table>(std::vector<typename Table::Row>());
}

}

// The default constructor runs first and sets empty tables, so they are there even when the
// response says that no update is needed.
CashShopScriptRecord::CashShopScriptRecord(const Protocol::ProtoGetCashShopScriptRes& response)
    : CashShopScriptRecord() {
    UpdateScript(response);
}

void CashShopScriptRecord::UpdateScript(const Protocol::ProtoGetCashShopScriptRes& response) {
    if (!response.needupdate()) return;
    try {
        ReadTables(response.cashshopscript());
        // Set only after all five tables were read. When one of them throws, this line is skipped.
        CurrentVersion = response.cashshopscript().version();
    } catch (const Exception&) {
        // Whoever read the table has logged it.
        Clear();
    }
}

void CashShopScriptRecord::ReadTables(const Protocol::ProtoCashShopScript& script) {
    using TableLoadUtils::ParseTable;
    // The tables are assigned one after another. If the third fails, the first two are already
    // new; the caller then clears all five, so that no mixture remains.
    CashShopTabInfoTable = ParseTable<Data::CashShopTabInfoTable>(script.tabinfojsonstr());
    MerchandiseGroupTable = ParseTable<Data::MerchandiseGroupTable>(script.merchandisegroupjsonstr());
    MerchandisePackageTable = ParseTable<Data::MerchandisePackageTable>(script.merchandisepackagejsonstr());
    MerchandisePeriodicTable = ParseTable<Data::MerchandisePeriodicTable>(script.merchandiseperiodicjsonstr());
    MerchandiseMembershipTable = ParseTable<Data::MerchandiseMembershipTable>(script.merchandisemembershipjsonstr());
}

void CashShopScriptRecord::Clear() {
    CashShopTabInfoTable = EmptyTable<Data::CashShopTabInfoTable>();
    MerchandiseGroupTable = EmptyTable<Data::MerchandiseGroupTable>();
    MerchandisePackageTable = EmptyTable<Data::MerchandisePackageTable>();
    MerchandisePeriodicTable = EmptyTable<Data::MerchandisePeriodicTable>();
    MerchandiseMembershipTable = EmptyTable<Data::MerchandiseMembershipTable>();
}

std::optional<MerchandiseKind> CashShopScriptRecord::TryGetMerchandiseKind(MerchandiseKey key) const {
    // Packages are asked first and win if a key is in both tables. Memberships are not looked up,
    // so their keys give nothing.
    if (MerchandisePackageTable->TryGetValue(key)) return MerchandiseKind::Package;
    if (MerchandisePeriodicTable->TryGetValue(key)) return MerchandiseKind::Periodic;
    return std::nullopt;
}

CashShopScriptRecord::GroupAndPackage CashShopScriptRecord::TryGetGroupAndPackageInfo(MerchandiseKey key) const {
    const auto* package = key.IsNullOrEmpty() ? nullptr : MerchandisePackageTable->TryGetValue(key);
    if (!package) return {};
    for (const MerchandiseGroupInfo& group : *MerchandiseGroupTable) {
        // The first group that lists the package wins. Both pointers lead into the current tables
        // and are good only as long as those live.
        if (Contains(group.PackageKey, key)) return {&group, package};
    }
    // A package that no group lists still comes back, with a null group, so each pointer needs its
    // own check.
    return {nullptr, package};
}

}
