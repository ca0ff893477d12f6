/*
 * Works out the price of a blueprint in block pieces and describes the settings around it. A fixed
 * price ends the calculation at once. Otherwise a base price, an amount for the grade and an
 * amount for the used blocks are added up. The grade is looked up in two separate lists, so it has
 * to be present in both.
 */
#include "Data/Tables/Blueprints/BlueprintSettings.h"

#include <algorithm>
#include <cmath>

#include "Base/Numbers/Rounding.h"
#include "Data/Tables/Blueprints/AtGrade.h"
#include "Data/Tables/TableRules.h"
#include "Data/Tables/TableType.h"

namespace Nimb::Data {

BlockPiece PriceByUsedBlock::Calculate(int grade, int usedBlockCount) const {
    // The cap keeps the ratio from rising above 1. Both sides are cast because integer division
    // would give 0 for every count below MaxCount, which must not be 0 itself.
    const float ratio = static_cast<float>(std::min(usedBlockCount, MaxCount)) / static_cast<float>(MaxCount);
    // With 100 for the grade, a MaxCount of 200 and a Constant of 2, 50 blocks give a ratio of
    // 0.25 and a price of 6.25, which is rounded up to 7.
    const float price = static_cast<float>(AtGrade(MaxByGrade, grade)) * std::pow(ratio, Constant);
    return BlockPiece(CeilingToInt(price));
}

void PriceByUsedBlock::Describe(Record<PriceByUsedBlock>& record) {
    using Self = PriceByUsedBlock;
    record.Field<&Self::MaxByGrade>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::MaxCount>().With(TV::Required(), TV::PositiveNum());
    record.Fields<&Self::Constant>();
}

BlockPiece BlueprintPriceSettings::Calculate(int grade, int usedBlockCount,
                                             std::optional<BlockPiece> fixedPrice) const {
    // Comes before the grade is looked up, so a preset with a fixed price never throws for its
    // grade.
    if (fixedPrice) return *fixedPrice;
    return BasePrice + AtGrade(ByGrade, grade) + ByUsedBlock.Calculate(grade, usedBlockCount);
}

void BlueprintPriceSettings::Describe(Record<BlueprintPriceSettings>& record) {
    using Self = BlueprintPriceSettings;
    record.Field<&Self::BasePrice>().With(TV::NonNegativeNum(), TV::Required());
    record.Field<&Self::ByGrade>().With(TV::NonNegativeNum());
    record.Field<&Self::ByUsedBlock>().With(TV::Required());
}

void SpecialBlockFeaturingSettings::SpecialBlockFeaturingInfo::Describe(Record<SpecialBlockFeaturingInfo>& record) {
    using Info = SpecialBlockFeaturingInfo;
    record.Field<&Info::UsingRate>().With(TV::Required());
    record.Field<&Info::MinimumSpecialBlockCount>().With(TV::Required(), TV::PositiveNum());
}

void SpecialBlockFeaturingSettings::Describe(Record<SpecialBlockFeaturingSettings>& record) {
    using Self = SpecialBlockFeaturingSettings;
    record.Field<&Self::Popular>().With(TV::Required());
    record.Field<&Self::New>().With(TV::Required());
}

void BlueprintSettings::Describe(Record<BlueprintSettings>& record) {
    using S = BlueprintSettings;
    record.Field<&S::InventorySize>().With(TV::Required(), TV::Range(1, 1000));
    record.Field<&S::ListRequestDataCount>().With(TV::Required(), TV::Range(1, 1000));
    record.Field<&S::ListMaxCount>().With(TV::Range(1, 1000), TV::Required());
    record.Field<&S::BlueprintMaxRegistrableCount>().With(TV::Required(), TV::Range(1, 1000));
    // May be 0, and then the red dot starts only at the limit itself. With a limit of 50 and a 5
    // here, it starts at 45.
    record.Field<&S::BlueprintMaxWarningCount>().With(TV::Range(0, 1000), TV::Required());
    record.Field<&S::BlueprintPrice>().With(TV::Required());
    record.Field<&S::PopularBlueprintDecideMinBuyCount>().With(TV::NonNegativeNum(), TV::Required());
    record.Field<&S::NewBlueprintDecideLimitDay>().With(TV::Required(), TV::PositiveNum());
    record.Field<&S::NewBlueprintMinBlockCount>().With(TV::Required(), TV::NonNegativeNum());
    record.Field<&S::SpecialBlockFeaturing>().With(TV::Required());
}

const RegisterSettingsRecord<BlueprintSettings> registeredBlueprintSettings("Blueprint_Setting");

}
