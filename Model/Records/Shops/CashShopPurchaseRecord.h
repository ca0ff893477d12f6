/*
 * Keeps the player's cash shop purchases in two maps by merchandise key, one for packages and one
 * for goods with a daily reward. A full response replaces both maps, while the overloads with a
 * key write one entry and pick the map by the type of the info. Reading gives copies, so a change
 * has to go back through UpdatePurchaseInfo.
 */
#pragma once

#include <optional>

#include "Base/Types/ShopKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"

// What the player bought in the cash shop. Times that never came are missing.
namespace Nimb::Model {

struct PackagePurchaseInfo {
    // As the server saw it when it answered. Nothing here changes it as time passes.
    bool IsActivatedWhenReceived = false;
    std::optional<UtcTime> ActivatedStartTime;
    int RecentPurchaseCount = 0;
    std::optional<UtcTime> LastPurchaseTime;
    bool HasPurchaseHistory = false;

    PackagePurchaseInfo() = default;
    explicit PackagePurchaseInfo(const Protocol::ProtoPackagePurchaseInfo& info);
    bool operator==(const PackagePurchaseInfo&) const = default;
};

// Of something that pays every day.
struct PeriodicPurchaseInfo {
    std::optional<UtcTime> PurchaseTime;
    std::optional<UtcTime> LastDailyRewardReceivedTime;

    PeriodicPurchaseInfo() = default;
    explicit PeriodicPurchaseInfo(const Protocol::ProtoPeriodicPurchaseInfo& info);
    bool operator==(const PeriodicPurchaseInfo&) const = default;
};

class CashShopPurchaseRecord {
public:
    CashShopPurchaseRecord() = default;
    explicit CashShopPurchaseRecord(const Protocol::ProtoGetCashShopPurchaseInfoRes& response) {
        UpdatePurchaseInfo(response);
    }
    static CashShopPurchaseRecord CreateEmpty() { return {}; }

    // Replaces everything.
    void UpdatePurchaseInfo(const Protocol::ProtoGetCashShopPurchaseInfoRes& response);
    // Adds the entry or overwrites it whole; fields are not merged with the old info, and other
    // keys stay as they are.
    void UpdatePurchaseInfo(MerchandiseKey key, const PackagePurchaseInfo& info) { _packages.Set(key, info); }
    void UpdatePurchaseInfo(MerchandiseKey key, const PeriodicPurchaseInfo& info) { _periodics.Set(key, info); }
    void Clear();

    // Empty for what was never bought.
    PackagePurchaseInfo GetPackagePurchaseInfo(MerchandiseKey key) const;
    PeriodicPurchaseInfo GetPeriodicPurchaseInfo(MerchandiseKey key) const;

private:
    Dictionary<MerchandiseKey, PackagePurchaseInfo> _packages;
    Dictionary<MerchandiseKey, PeriodicPurchaseInfo> _periodics;
};

}
