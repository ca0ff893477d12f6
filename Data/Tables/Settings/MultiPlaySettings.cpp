#include "Data/Tables/Settings/MultiPlaySettings.h"

#include "Data/Tables/TableRules.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

void PlayMapCreateRewardInfo::Describe(Record<PlayMapCreateRewardInfo>& record) {
    record.Field<&PlayMapCreateRewardInfo::CreatorExp>().With(TV::Required());
}

void PlayMapRecommendConditionInfo::Describe(Record<PlayMapRecommendConditionInfo>& record) {
    record.Field<&PlayMapRecommendConditionInfo::PlayCount>().With(TV::Required(), TV::GreaterThanOrEqual(0));
    record.Field<&PlayMapRecommendConditionInfo::LikeCount>().With(TV::GreaterThanOrEqual(0), TV::Required());
}

void PlayMapRestrictionInfo::Describe(Record<PlayMapRestrictionInfo>& record) {
    record.Field<&PlayMapRestrictionInfo::MaxSceneCount>().With(TV::PositiveNum(), TV::Required());
    record.Field<&PlayMapRestrictionInfo::MaxStockCountInScene>().With(TV::PositiveNum(), TV::Required());
    record.Field<&PlayMapRestrictionInfo::MaxInstanceCountInScene>().With(TV::PositiveNum(), TV::Required());
    record.Field<&PlayMapRestrictionInfo::MaxRuleIndent>().With(TV::PositiveNum(), TV::Required());
    record.Field<&PlayMapRestrictionInfo::MaxRuleCount>().With(TV::PositiveNum(), TV::Required());
}

void MultiPlaySettings::Describe(Record<MultiPlaySettings>& record) {
    record.Field<&MultiPlaySettings::PlayMapCreatePrice>().With(TV::SingleRewardItems(), TV::Required());
    record.Field<&MultiPlaySettings::PlayMapSlotUnlockCrystalPrice>().With(TV::GreaterThanOrEqual(0), TV::Required());
    record.Field<&MultiPlaySettings::PlayMapUnlockableSlotCount>().With(TV::Required(), TV::GreaterThanOrEqual(0));
    record.Field<&MultiPlaySettings::PlayMapDefaultSlotCount>().With(TV::PositiveNum(), TV::Required());
    record.Field<&MultiPlaySettings::PlayMapNameMaxLengthByte>().With(TV::Required(), TV::GreaterThanOrEqual(4));
    record.Field<&MultiPlaySettings::PlayMapDescriptionMaxLengthByte>().With(TV::GreaterThanOrEqual(0), TV::Required());
    record.Field<&MultiPlaySettings::PlayMapMaxFavoritesCount>().With(TV::PositiveNum(), TV::Required());
    record.Field<&MultiPlaySettings::MultiModePlayRoomNameMinLengthByte>().With(TV::Required(),
                                                                                TV::GreaterThanOrEqual(4));
    record.Field<&MultiPlaySettings::MultiModePlayRoomNameMaxLengthByte>().With(TV::Required(),
                                                                                TV::GreaterThanOrEqual(4));
    record.Field<&MultiPlaySettings::MultiModePlayRoomMaxPlayerCount>().With(TV::PositiveNum(), TV::Required());
    record.Field<&MultiPlaySettings::MultiModePlayRoomMaxMaintainTimeMin>().With(TV::Required(), TV::PositiveNum());
    record.Field<&MultiPlaySettings::MultiModePlayRoomKickWarningTimeMin>().With(TV::GreaterThanOrEqual(0),
                                                                                 TV::Required());
    record.Field<&MultiPlaySettings::MultiPlayTokenRefundTimeMin>().With(TV::PositiveNum(), TV::Required());
    record.Field<&MultiPlaySettings::PlayMapCreateUserCondition>().With(TV::Required());
    record.Field<&MultiPlaySettings::PlayMapImageResolution>().With(TV::Required(), TV::RangeVector2(1, INT32_MAX));
    record.Field<&MultiPlaySettings::PlayMapCreateReward>().With(TV::Required());
    record.Field<&MultiPlaySettings::PlayMapRecommendCondition>().With(TV::Required());
    record.Field<&MultiPlaySettings::MultiModePlayRoomCreateUserCondition>().With(TV::Required());
    record.Field<&MultiPlaySettings::MultiModePlayRoomCreatePrice>().With(
        TV::Required(), TV::ContainsItem({ItemType::TimeCurrency}), TV::SingleRewardItems());
    record.Field<&MultiPlaySettings::MultiModePlayRoomEnterPrice>().With(
        TV::SingleRewardItems(), TV::ContainsItem({ItemType::TimeCurrency}), TV::Required());
    record.Field<&MultiPlaySettings::PlayMapCreateGuideLink>().With(TV::Required());
    record.Field<&MultiPlaySettings::PlayMapRestriction>().With(TV::Required());
}

const RegisterSettingsRecord<MultiPlaySettings> registeredMultiPlaySettings("Multiplay_Setting");

}
