/*
 * Describes the settings and stamp rewards of city rating, and builds the lookup of rewards by
 * stamp count. The checks on the fields also tie the settings to other tables, for the level cap
 * and the mail preset.
 */
#include "Data/Tables/Cities/CityRatingTables.h"

namespace Nimb::Data {

void CityRatingSettings::Describe(Record<CityRatingSettings>& record) {
    using S = CityRatingSettings;
    record.Field<&S::AchieveVisitStampLikeCount>().With(TV::NonNegativeNum());
    record.Field<&S::LikeAppearanceMaxCount>().With(TV::NonNegativeNum());
    record.Field<&S::LikeRewardBlockPiece>().With(TV::NonNegativeNum());
    // The upper bound is not a constant but the PlayerMaxLevel of the general settings, so the two
    // have to be changed together.
    record.Field<&S::CityRatingPoolLevelMin>().With(TV::RangeMaxRef<GeneralSettings>(1, "PlayerMaxLevel"));
    record.Field<&S::CityRatingPoolLikeMinCount>().With(TV::NonNegativeNum());
    record.Field<&S::CityRatingPoolAvoidDuplicationHour>().With(TV::NonNegativeNum());
    record.Field<&S::CityRatingPoolAttractionCountRatio>().With(TV::NonNegativeNum());
    record.Field<&S::CityRatingPoolLikeCountRatio>().With(TV::NonNegativeNum());
    record.Field<&S::CityRatingRewardMailPresetKey>().With(TV::TableKeyRef<MailPresetTable>(), TV::Required());
}

void CityRatingStampRewardInfo::Describe(Record<CityRatingStampRewardInfo>& record) {
    using Self = CityRatingStampRewardInfo;
    record.Field<&Self::StampCount>().With(TV::PositiveNum());
    record.Fields<&Self::RewardItems>();
}

// The index is built over the member, not the parameter, which has been moved from by then. This
// relies on _rows being declared before _dict.
CityRatingStampRewardTable::CityRatingStampRewardTable(std::vector<CityRatingStampRewardInfo> rows)
    : _rows(std::move(rows)),
      _dict(IndexRows<CityRatingStampRewardTable>(_rows, &CityRatingStampRewardInfo::StampCount)) {}

const RegisterSettingsRecord<CityRatingSettings> registeredCityRatingSettings("CityRating_Setting");
const RegisterTable<CityRatingStampRewardTable> registeredCityRatingStampRewardTable("CityRating_StampReward");

}
