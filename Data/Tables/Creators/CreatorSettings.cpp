#include "Data/Tables/Creators/CreatorSettings.h"

#include <algorithm>

#include "Base/Numbers/Rounding.h"
#include "Data/Tables/Blueprints/AtGrade.h"
#include "Data/Tables/TableRules.h"
#include "Data/Tables/TableType.h"

namespace Nimb::Data {

int ValueBySell::Calculate(int grade, int amount, BlockPiece price) const {
    return amount * (AtGrade(ByGrade, grade) + CeilingToInt(Constant * static_cast<float>(price.GetValue())));
}

void ValueBySell::Describe(Record<ValueBySell>& record) {
    record.Field("ByGrade", &ValueBySell::ByGrade).With(TV::Required(), TV::GreaterThanOrEqual(0));
    record.Field("Constant", &ValueBySell::Constant).With(TV::Required(), TV::RangeFloat(0, 100));
}

void RegistrationExp::Describe(Record<RegistrationExp>& record) {
    record.Field("UsingBlockCountConstant", &RegistrationExp::UsingBlockCountConstant)
        .With(TV::RangeFloat(0, 100), TV::Required());
    record.Field("MinExp", &RegistrationExp::MinExp).With(TV::PositiveNum(), TV::Required());
    record.Field("MaxExp", &RegistrationExp::MaxExp).With(TV::Required(), TV::PositiveNum());
}

CreatorExp CreatorExpSettings::GetRegistrationReward(int blockCount) const {
    const float exp = Build.UsingBlockCountConstant * static_cast<float>(blockCount) + static_cast<float>(Build.MinExp);
    return Base::CreatorExp(CeilingToInt(std::min(exp, static_cast<float>(Build.MaxExp))));
}

void CreatorExpSettings::Describe(Record<CreatorExpSettings>& record) {
    record.Field("Build", &CreatorExpSettings::Build).With(TV::Required());
    record.Field("Sell", &CreatorExpSettings::Sell).With(TV::Required());
}

void CreatorCreditSettings::Describe(Record<CreatorCreditSettings>& record) {
    record.Field("Sell", &CreatorCreditSettings::Sell).With(TV::Required());
}

void CreatorChallengeInfo::CreatorChallengeCompleteConditionInfo::Describe(
    Record<CreatorChallengeCompleteConditionInfo>& record) {
    using Info = CreatorChallengeCompleteConditionInfo;
    record.Field("BlockListKey", &Info::BlockListKey)
        .With(TV::Required(), TV::TableKeyRef<CreatorChallengeBlockListTable>());
    record.Field("Count", &Info::Count).With(TV::PositiveNum(), TV::Required());
}

void CreatorChallengeInfo::Describe(Record<CreatorChallengeInfo>& record) {
    record.Field("Theme", &CreatorChallengeInfo::Theme)
        .With(TV::TableKeyRef<CreatorChallengeThemeTable>(), TV::Required());
    record.Field("CompleteCondition", &CreatorChallengeInfo::CompleteCondition).With(TV::Required());
}

void CreatorSettings::Describe(Record<CreatorSettings>& record) {
    record.Field("CreatorLevelCondition", &CreatorSettings::CreatorLevelCondition)
        .With(TV::Required(), TV::PositiveNum());
    record.Field("CreatorChallenge", &CreatorSettings::CreatorChallenge).With(TV::Required());
    record.Field("CreatorExp", &CreatorSettings::CreatorExp).With(TV::Required());
    record.Field("CreatorCredit", &CreatorSettings::CreatorCredit).With(TV::Required());
}

const RegisterSettingsRecord<CreatorSettings> registeredCreatorSettings(8, "Creator_Setting");

}
