#include "Data/Tables/Blueprints/BlueprintSettings.h"

#include <algorithm>
#include <cmath>

#include "Base/Numbers/Rounding.h"
#include "Data/Tables/Blueprints/AtGrade.h"
#include "Data/Tables/TableRules.h"
#include "Data/Tables/TableType.h"

namespace Nimb::Data {

BlockPiece PriceByUsedBlock::Calculate(int grade, int usedBlockCount) const {
    const float ratio = static_cast<float>(std::min(usedBlockCount, MaxCount)) / static_cast<float>(MaxCount);
    const float price = static_cast<float>(AtGrade(MaxByGrade, grade)) * std::pow(ratio, Constant);
    return BlockPiece(CeilingToInt(price));
}

void PriceByUsedBlock::Describe(Record<PriceByUsedBlock>& record) {
    record.Field("MaxByGrade", &PriceByUsedBlock::MaxByGrade).With(TV::Required(), TV::PositiveNum());
    record.Field("MaxCount", &PriceByUsedBlock::MaxCount).With(TV::Required(), TV::PositiveNum());
    record.Field("Constant", &PriceByUsedBlock::Constant);
}

BlockPiece BlueprintPriceSettings::Calculate(int grade, int usedBlockCount,
                                             std::optional<BlockPiece> fixedPrice) const {
    if (fixedPrice) return *fixedPrice;
    return BasePrice + AtGrade(ByGrade, grade) + ByUsedBlock.Calculate(grade, usedBlockCount);
}

void BlueprintPriceSettings::Describe(Record<BlueprintPriceSettings>& record) {
    record.Field("BasePrice", &BlueprintPriceSettings::BasePrice).With(TV::NonNegativeNum(), TV::Required());
    record.Field("ByGrade", &BlueprintPriceSettings::ByGrade).With(TV::NonNegativeNum());
    record.Field("ByUsedBlock", &BlueprintPriceSettings::ByUsedBlock).With(TV::Required());
}

void SpecialBlockFeaturingSettings::SpecialBlockFeaturingInfo::Describe(Record<SpecialBlockFeaturingInfo>& record) {
    using Info = SpecialBlockFeaturingInfo;
    record.Field("UsingRate", &Info::UsingRate).With(TV::Required());
    record.Field("MinimumSpecialBlockCount", &Info::MinimumSpecialBlockCount).With(TV::Required(), TV::PositiveNum());
}

void SpecialBlockFeaturingSettings::Describe(Record<SpecialBlockFeaturingSettings>& record) {
    record.Field("Popular", &SpecialBlockFeaturingSettings::Popular).With(TV::Required());
    record.Field("New", &SpecialBlockFeaturingSettings::New).With(TV::Required());
}

void BlueprintSettings::Describe(Record<BlueprintSettings>& record) {
    using S = BlueprintSettings;
    record.Field("InventorySize", &S::InventorySize).With(TV::Required(), TV::Range(1, 1000));
    record.Field("ListRequestDataCount", &S::ListRequestDataCount).With(TV::Required(), TV::Range(1, 1000));
    record.Field("ListMaxCount", &S::ListMaxCount).With(TV::Range(1, 1000), TV::Required());
    record.Field("BlueprintMaxRegistrableCount", &S::BlueprintMaxRegistrableCount)
        .With(TV::Required(), TV::Range(1, 1000));
    record.Field("BlueprintMaxWarningCount", &S::BlueprintMaxWarningCount).With(TV::Range(0, 1000), TV::Required());
    record.Field("BlueprintPrice", &S::BlueprintPrice).With(TV::Required());
    record.Field("PopularBlueprintDecideMinBuyCount", &S::PopularBlueprintDecideMinBuyCount)
        .With(TV::NonNegativeNum(), TV::Required());
    record.Field("NewBlueprintDecideLimitDay", &S::NewBlueprintDecideLimitDay).With(TV::Required(), TV::PositiveNum());
    record.Field("NewBlueprintMinBlockCount", &S::NewBlueprintMinBlockCount).With(TV::Required(), TV::NonNegativeNum());
    record.Field("SpecialBlockFeaturing", &S::SpecialBlockFeaturing).With(TV::Required());
}

const RegisterSettingsRecord<BlueprintSettings> registeredBlueprintSettings(3, "Blueprint_Setting");

}
