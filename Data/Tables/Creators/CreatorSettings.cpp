/*
 * Works out what creators earn for registering and selling blueprints, and describes the settings
 * record that holds the rates. Experience and credit for sales share one formula in ValueBySell,
 * each with its own rates. Registration has a separate formula that grows with the number of
 * blocks up to a cap.
 */
#include "Data/Tables/Creators/CreatorSettings.h"

#include <algorithm>

#include "Base/Numbers/Rounding.h"
#include "Data/Tables/Blueprints/AtGrade.h"
#include "Data/Tables/TableRules.h"
#include "Data/Tables/TableType.h"

namespace Nimb::Data {

int ValueBySell::Calculate(int grade, int amount, BlockPiece price) const {
    // The share of the price is rounded up for one sale before it is multiplied. With 10 for the
    // grade, a Constant of 0.5, a price of 5 and an amount of 4, this is 4 * (10 + 3) = 52,
    // whereas rounding at the end would give 50.
    return amount * (AtGrade(ByGrade, grade) + CeilingToInt(Constant * static_cast<float>(price.GetValue())));
}

void ValueBySell::Describe(Record<ValueBySell>& record) {
    using Self = ValueBySell;
    record.Field<&Self::ByGrade>().With(TV::Required(), TV::GreaterThanOrEqual(0));
    // A plain factor on the price, not a percentage: 1 adds the full price.
    record.Field<&Self::Constant>().With(TV::Required(), TV::RangeFloat(0, 100));
}

void RegistrationExp::Describe(Record<RegistrationExp>& record) {
    using Self = RegistrationExp;
    record.Field<&Self::UsingBlockCountConstant>().With(TV::RangeFloat(0, 100), TV::Required());
    record.Field<&Self::MinExp>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::MaxExp>().With(TV::Required(), TV::PositiveNum());
}

CreatorExp CreatorExpSettings::GetRegistrationReward(int blockCount) const {
    // MinExp is a base that the blocks add to, not just a lower limit. With a constant of 0.5, a
    // MinExp of 10 and a MaxExp of 50, 25 blocks give 22.5, rounded up to 23, and 200 blocks give
    // 110, cut to 50.
    const float exp = Build.UsingBlockCountConstant * static_cast<float>(blockCount) + static_cast<float>(Build.MinExp);
    // The cap comes last, so it also wins over a MinExp that is larger.
    return Base::CreatorExp(CeilingToInt(std::min(exp, static_cast<float>(Build.MaxExp))));
}

void CreatorExpSettings::Describe(Record<CreatorExpSettings>& record) {
    using Self = CreatorExpSettings;
    record.Field<&Self::Build>().With(TV::Required());
    record.Field<&Self::Sell>().With(TV::Required());
}

void CreatorCreditSettings::Describe(Record<CreatorCreditSettings>& record) {
    record.Field<&CreatorCreditSettings::Sell>().With(TV::Required());
}

void CreatorChallengeInfo::CreatorChallengeCompleteConditionInfo::Describe(
    Record<CreatorChallengeCompleteConditionInfo>& record) {
    using Info = CreatorChallengeCompleteConditionInfo;
    // Ties the condition to a row of the block list table; Count then says how many of those
    // blocks are needed.
    record.Field<&Info::BlockListKey>().With(TV::Required(), TV::TableKeyRef<CreatorChallengeBlockListTable>());
    record.Field<&Info::Count>().With(TV::PositiveNum(), TV::Required());
}

void CreatorChallengeInfo::Describe(Record<CreatorChallengeInfo>& record) {
    using Self = CreatorChallengeInfo;
    record.Field<&Self::Theme>().With(TV::TableKeyRef<CreatorChallengeThemeTable>(), TV::Required());
    record.Field<&Self::CompleteCondition>().With(TV::Required());
}

void CreatorSettings::Describe(Record<CreatorSettings>& record) {
    using Self = CreatorSettings;
    record.Field<&Self::CreatorLevelCondition>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::CreatorChallenge>().With(TV::Required());
    record.Field<&Self::CreatorExp>().With(TV::Required());
    record.Field<&Self::CreatorCredit>().With(TV::Required());
}

// Registered as a single settings record, not as a table with rows.
const RegisterSettingsRecord<CreatorSettings> registeredCreatorSettings("Creator_Setting");

}
