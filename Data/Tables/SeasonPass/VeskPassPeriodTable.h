#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Data/Tables/LocalizedFilePath.h"
#include "Data/Tables/Shops/ProductId.h"
#include "Data/Tables/Table.h"
#include "Engine/Core/DateTime.h"

namespace Nimb::Data {

// The season pass is sold anew for each period.
struct VeskPassPeriodInfo {
    struct VeskPassImageSet {
        LocalizedFilePath BeforeBuy, DetailPopup;
        std::string Start, BuyVeskPassReward;

        static void Describe(Record<VeskPassImageSet>& record);
    };

    VeskPassKey Key;
    Base::MerchandiseKey MerchandiseKey;
    Data::ProductId ProductId;
    TextKey Title, StartTitle;
    VeskPassRewardGroupKey RewardGroup;
    DateTime StartDate, EndDate;
    VeskPassImageSet PassImage;
    // What the store calls the pass.
    std::string ReportName;

    static void Describe(Record<VeskPassPeriodInfo>& record);
};

class VeskPassPeriodTable : public DictionaryTable<VeskPassPeriodTable, VeskPassPeriodInfo> {
public:
    using DictionaryTable::DictionaryTable;

    // Null when there is none.
    const VeskPassPeriodInfo* TryGetVeskPassPeriodInfo(const MerchandiseKey& key) const;
    // Whether a pass is on at that time, both ends of a period included.
    bool ExistPeriod(DateTime time) const;
    static VeskPassPeriodInfo CreateErrorInfo(VeskPassKey key);
};

}
