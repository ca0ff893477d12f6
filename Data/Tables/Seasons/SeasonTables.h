#pragma once

#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/AvailableTerm.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Data/Tables/Items/ItemInfo.h"
#include "Data/Tables/LocalizedImageUrls.h"
#include "Data/Tables/Table.h"
#include "Data/Tables/TableValidators.h"
#include "Engine/Core/DateTime.h"

namespace Nimb::Data {

struct SeasonInfo {
    SeasonKey Key;
    std::string BadgeIcon;
    LocalizedImageUrls TitleImageAssetInfo;
    // While the season is shown as the new one.
    AvailableDateTerm TermInfo;

    static void Describe(Record<SeasonInfo>& record);
};

class SeasonTable : public SimpleKeyValueTable<SeasonTable, SeasonInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;

    // The new season. Null when there is none.
    const SeasonInfo* TryGet(UtcTime now) const;
    static SeasonInfo CreateErrorInfo(const SeasonKey&) { return {}; }
};

// A currency that is only good for some time. Its key tells which shop takes it.
struct SeasonCurrencyInfo : IItemInfo {
    SeasonCurrencyKey Key;
    Base::AcquisitionGuide AcquisitionGuide;
    DateTime StartDate, EndDate;
    // One of them says what the currency is worth in the end.
    std::optional<int> BlockMileageExchangeRate, BlockPieceExchangeRate, FreeCrystalExchangeRate;

    UtcFromTo FromTo() const;
    static void Describe(Record<SeasonCurrencyInfo>& record);
};

class SeasonCurrencyTable : public SimpleKeyValueTable<SeasonCurrencyTable, SeasonCurrencyInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;

    std::optional<SeasonCurrencyKey> GetActivatedSeasonBlockMileage(UtcTime now) const;
    std::optional<SeasonCurrencyKey> GetActivatedSeasonCostumeMileage(UtcTime now) const;
    static SeasonCurrencyInfo CreateErrorInfo(const SeasonCurrencyKey& key);

private:
    std::optional<SeasonCurrencyKey> GetActivated(UtcTime now, bool (*isOfFamily)(SeasonCurrencyKey)) const;
};

class ExchangeRateValidator : public TableTypeValidator<SeasonCurrencyInfo> {
public:
    std::string PassDesc() const override { return "ExchangeRate 값들 중 하나에만 값이 존재합니다."; }
    void ValidateTyped(const SeasonCurrencyInfo& value, ICachedLoader& cachedLoader,
                       std::string_view json) const override;
};

}
