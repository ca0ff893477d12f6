#pragma once

#include "Base/Records/PlayCondition.h"
#include "Base/Records/RewardItems.h"
#include "Base/Types/AvailableTerm.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Data/Tables/LocalizedImageUrls.h"
#include "Data/Tables/SelfLocalizedText.h"
#include "Data/Tables/Shops/ProductId.h"
#include "Data/Tables/Shops/PurchasableCountResetInfo.h"
#include "Data/Tables/Table.h"

// The packages of the cash shop, whose tables come from the server.
namespace Nimb::Data {

enum class PackageType { Full, Normal, Advertisement, Currency, Special };
enum class PresetType { None, Full, Normal, Currency };
enum class DetailPopupType { None, Recommend_BtnCenter, Recommend_BtnRight, HotDeal };
// What the buyer gives: a currency of the game, money, the time for an advertisement or nothing.
enum class CashShopPriceType { Currency, Cash, Advertisement, Free };
enum class MerchandiseLabel { None, Best, BestValue, Recommend };
enum class DiscountExpressionType { None, DiscountRate, ProfitRate };

// Shown until the store has told its own price.
struct TempCashShopPrice {
    int Cash = 0;

    static void Describe(Record<TempCashShopPrice>& record);
};

struct DiscountInfo {
    DiscountExpressionType Expression = DiscountExpressionType::None;
    int Value = 0;

    static void Describe(Record<DiscountInfo>& record);
};

struct MerchandisePackageInfo {
    MerchandiseKey Key;
    std::string ReportName;
    SelfLocalizedText Name, Desc;
    Data::PackageType PackageType = Data::PackageType::Full;
    std::optional<Base::SeasonKey> SeasonKey;
    Data::PresetType PresetType = Data::PresetType::None;
    std::string PackagePreset;
    LocalizedImageUrls PackageImage;
    Data::DetailPopupType DetailPopupType = Data::DetailPopupType::None;
    LocalizedImageUrls DetailPopupImage;
    // For packages with a drawn reward.
    std::optional<int> RewardTableKey;
    bool RewardDetailVisible = false;
    Base::RewardItems RewardItems;
    CashShopPriceType PriceType = CashShopPriceType::Currency;
    // For those that are sold for money.
    Data::ProductId ProductId;
    TempCashShopPrice Price;
    Base::RewardItems PriceItems;
    Data::DiscountInfo DiscountInfo;
    MerchandiseLabel LabelType = MerchandiseLabel::None;
    // Nothing where there is no limit.
    std::optional<int> PurchasableCount;

    bool RequireCash() const { return PriceType == CashShopPriceType::Cash; }
    static void Describe(Record<MerchandisePackageInfo>& record);
};

class MerchandisePackageTable : public DictionaryTable<MerchandisePackageTable, MerchandisePackageInfo> {
public:
    explicit MerchandisePackageTable(const std::vector<MerchandisePackageInfo>& rows);

    bool HasSpecialBlockReward(const MerchandiseKey& key) const;
    // In the order of the file, and as often as they are there.
    const std::vector<MerchandiseKey>& GetAllKeyHasSpecialBlockReward() const { return _withSpecialBlocks; }
    const std::vector<MerchandiseKey>& GetAllKeyHasGachaRewardReward() const { return _withGachaReward; }
    static MerchandisePackageInfo CreateErrorInfo(const MerchandiseKey& key);

private:
    std::vector<MerchandiseKey> _withSpecialBlocks, _withGachaReward;
};

// Packages that are on offer together.
struct MerchandiseGroupInfo {
    MerchandiseGroupKey GroupKey;
    // Once it holds, the group is there for some hours.
    std::optional<PlayCondition> ActivateTriggerCondition;
    int AvailableHourAfterActivated = 0;
    AvailableTerm FixedAvailableTerm;
    Data::PurchasableCountResetInfo PurchasableCountResetInfo;
    bool IsMembershipOnly = false;
    std::vector<MerchandiseKey> PackageKey;

    // Of the first package. Throws an IndexOutOfRangeException for an empty group.
    PackageType GetPackageType(const MerchandisePackageTable& packages) const;
    static void Describe(Record<MerchandiseGroupInfo>& record);
};

class MerchandiseGroupTable
    : public SimpleKeyValueTable<MerchandiseGroupTable, MerchandiseGroupInfo, &MerchandiseGroupInfo::GroupKey> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    static MerchandiseGroupInfo CreateErrorInfo(const MerchandiseGroupKey& key) { return {.GroupKey = key}; }
};

}
