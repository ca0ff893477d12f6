#include "Data/Tables/Cities/CityRatingTables.h"

namespace Nimb::Data {

void CityRatingSettings::Describe(Record<CityRatingSettings>& record) {
    using S = CityRatingSettings;
    record.Field("AchieveVisitStampLikeCount", &S::AchieveVisitStampLikeCount).With(TV::NonNegativeNum());
    record.Field("LikeAppearanceMaxCount", &S::LikeAppearanceMaxCount).With(TV::NonNegativeNum());
    record.Field("LikeRewardBlockPiece", &S::LikeRewardBlockPiece).With(TV::NonNegativeNum());
    record.Field("CityRatingPoolLevelMin", &S::CityRatingPoolLevelMin)
        .With(TV::RangeMaxRef<GeneralSettings>(1, "PlayerMaxLevel"));
    record.Field("CityRatingPoolLikeMinCount", &S::CityRatingPoolLikeMinCount).With(TV::NonNegativeNum());
    record.Field("CityRatingPoolAvoidDuplicationHour", &S::CityRatingPoolAvoidDuplicationHour)
        .With(TV::NonNegativeNum());
    record.Field("CityRatingPoolAttractionCountRatio", &S::CityRatingPoolAttractionCountRatio)
        .With(TV::NonNegativeNum());
    record.Field("CityRatingPoolLikeCountRatio", &S::CityRatingPoolLikeCountRatio).With(TV::NonNegativeNum());
    record.Field("CityRatingRewardMailPresetKey", &S::CityRatingRewardMailPresetKey)
        .With(TV::TableKeyRef<MailPresetTable>(), TV::Required());
}

void CityRatingStampRewardInfo::Describe(Record<CityRatingStampRewardInfo>& record) {
    record.Field("StampCount", &CityRatingStampRewardInfo::StampCount).With(TV::PositiveNum());
    record.Field("RewardItems", &CityRatingStampRewardInfo::RewardItems);
}

CityRatingStampRewardTable::CityRatingStampRewardTable(std::vector<CityRatingStampRewardInfo> rows)
    : _rows(std::move(rows)),
      _dict(IndexRows<CityRatingStampRewardTable>(_rows, &CityRatingStampRewardInfo::StampCount)) {}

const RegisterSettingsRecord<CityRatingSettings> registeredCityRatingSettings(6, "CityRating_Setting");
const RegisterTable<CityRatingStampRewardTable> registeredCityRatingStampRewardTable(93, "CityRating_StampReward");

}
