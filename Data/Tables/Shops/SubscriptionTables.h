/*
 * Row and table types for two kinds of cash shop goods: one that pays out daily over a number of
 * days, and memberships. Describe names the columns of a row type, and both tables find rows by
 * Key, taking the first row where a key comes twice. A key that is not there gives a row from
 * CreateErrorInfo, which is kept apart from the table's own rows.
 */
#pragma once

#include "Base/Records/PlayCondition.h"
#include "Base/Records/RewardItems.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Data/Tables/Table.h"

// What the cash shop sells for some days. These tables come from the server, too.
namespace Nimb::Data {

struct DailyReward {
    Base::RewardItems RewardItems;

    static void Describe(Record<DailyReward>& record);
};

// Pays something every day.
struct MerchandisePeriodicInfo {
    MerchandiseKey Key;
    // In days, from that of the purchase on.
    int Duration = 0;
    Data::ProductId ProductId;
    TempCashShopPrice Price;
    RewardItems InstantRewardItems;
    // The Data:: prefix is needed, since within the struct the member takes over the name of its
    // type.
    std::vector<Data::DailyReward> DailyReward;
    std::string ReportName;
    MailPresetKey DailyRewardSendMailKey;

    static constexpr bool RequireCash() { return true; }
    static void Describe(Record<MerchandisePeriodicInfo>& record);
};

class MerchandisePeriodicTable : public SimpleKeyValueTable<MerchandisePeriodicTable, MerchandisePeriodicInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    static MerchandisePeriodicInfo CreateErrorInfo(const MerchandiseKey& key) {
        // The largest int as price keeps a missing row from looking free. The members named here
        // must follow the order of their declaration, Key before Price.
        return {.Key = key, .Price = {INT32_MAX}};
    }
};

// For those who have paid so many times.
struct AccumulatedPaymentRewardInfo {
    int AccumulatedPaymentCount = 0;
    Base::RewardItems RewardItems;

    static void Describe(Record<AccumulatedPaymentRewardInfo>& record);
};

struct MerchandiseMembershipInfo {
    MerchandiseMembershipKey Key;
    std::string ReportName;
    Base::MembershipKey MembershipKey;
    RewardItems InstantRewardItems;
    std::vector<AccumulatedPaymentRewardInfo> AccumulatedPaymentRewardInfos;
    Data::ProductId ProductId;
    bool IsTrial = false;
    int TrialDay = 0;
    std::vector<PlayCondition> PurchasableConditions;
    MailPresetKey InstantRewardMailPresetKey, AccumulatedPaymentRewardMailPresetKey;

    static void Describe(Record<MerchandiseMembershipInfo>& record);
};

class MerchandiseMembershipTable : public SimpleKeyValueTable<MerchandiseMembershipTable, MerchandiseMembershipInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    // MissingRow looks for this function at compile time. Without one that takes the key, looking
    // up a missing key throws a KeyNotFoundException.
    static MerchandiseMembershipInfo CreateErrorInfo(const MerchandiseMembershipKey& key);
};

}
