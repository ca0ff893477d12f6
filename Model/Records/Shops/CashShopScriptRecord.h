#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Base/Types/ShopKeys.h"
#include "Base/Types/ShopTypes.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Data {

struct MerchandiseGroupInfo;
struct MerchandisePackageInfo;

}

namespace Nimb::Model {

// What the cash shop offers. The server sends it as tables; until then and after a broken one, they are empty.
class CashShopScriptRecord {
public:
    struct GroupAndPackage {
        // Both are null when there is none.
        const MerchandiseGroupInfo* Group = nullptr;
        const MerchandisePackageInfo* Package = nullptr;
    };

    // Empty before the first script.
    std::string CurrentVersion;
    // Never null. Who shows a table for longer than a frame shares it.
    std::shared_ptr<const Data::CashShopTabInfoTable> CashShopTabInfoTable;
    std::shared_ptr<const Data::MerchandiseGroupTable> MerchandiseGroupTable;
    std::shared_ptr<const Data::MerchandisePackageTable> MerchandisePackageTable;
    std::shared_ptr<const Data::MerchandisePeriodicTable> MerchandisePeriodicTable;
    std::shared_ptr<const Data::MerchandiseMembershipTable> MerchandiseMembershipTable;

    CashShopScriptRecord() { Clear(); }
    explicit CashShopScriptRecord(const Protocol::ProtoGetCashShopScriptRes& response);
    static CashShopScriptRecord CreateEmpty() { return {}; }

    // A script that cannot be read leaves empty tables and the old version, so that it is asked for again.
    void UpdateScript(const Protocol::ProtoGetCashShopScriptRes& response);
    void Clear();

    std::optional<MerchandiseKind> TryGetMerchandiseKind(MerchandiseKey key) const;
    GroupAndPackage TryGetGroupAndPackageInfo(MerchandiseKey key) const;

private:
    void ReadTables(const Protocol::ProtoCashShopScript& script);
};

}
