/*
 * Describes the settings record of the pass: prices, rewards and the mail preset. The small nested
 * records each wrap a single value, so that it can carry rules of its own, and the accessors
 * unwrap them again.
 */
#include "Data/Tables/SeasonPass/VeskPassSettings.h"

#include "Data/Tables/TableRules.h"
#include "Data/Tables/TableType.h"

namespace Nimb::Data {

void VeskPassSettings::VeskPassExpPrice::Describe(Record<VeskPassExpPrice>& record) {
    record.Field<&VeskPassExpPrice::CrystalPrice>().With(TV::Required(), TV::PositiveNum());
}

void VeskPassSettings::MaxLevelRewardUnit::Describe(Record<MaxLevelRewardUnit>& record) {
    record.Field<&MaxLevelRewardUnit::VeskPassExp>().With(TV::Required(), TV::PositiveNum());
}

void VeskPassSettings::MaxLevelRepeatReward::Describe(Record<MaxLevelRepeatReward>& record) {
    record.Fields<&MaxLevelRepeatReward::RewardItems>();
}

void VeskPassSettings::Describe(Record<VeskPassSettings>& record) {
    using Self = VeskPassSettings;
    record.Field<&Self::VeskPassPeriodEffect>().With(TV::Required());
    // The private members are recorded under explicit names because the names in the data differ
    // from theirs.
    record.Field("VeskPassExp10", &Self::_veskPassExpPricePer10).With(TV::Required());
    record.Field("RewardItems", &Self::_rewardItems).With(TV::Required());
    record.Field("MaxLevelRewardPrice", &Self::_maxLevelRewardPrice).With(TV::Required());
    // Has no Required rule, unlike its neighbours. MaxLevelReward checks for block pieces itself
    // when it is called.
    record.Field("MaxLevelRepeat", &Self::_maxLevelReward);
    record.Field<&Self::SendMailKey>().With(TV::Required(), TV::TableKeyRef<MailPresetTable>());
}

std::pair<BlockPiece, Crystal> VeskPassSettings::MaxLevelReward() const {
    // Block pieces are optional within a reward and have to be checked before they are
    // dereferenced. The crystals are passed on as they are.
    const auto blockPieces = _maxLevelReward.RewardItems.BlockPiece();
    if (!blockPieces) throw InvalidOperationException("The reward of the top level holds no block pieces.");
    return {*blockPieces, _maxLevelReward.RewardItems.Crystal()};
}

const RegisterSettingsRecord<VeskPassSettings> registeredVeskPassSettings("VeskPass_Setting");

}
