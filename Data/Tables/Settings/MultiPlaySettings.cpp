#include "Data/Tables/Settings/MultiPlaySettings.h"

#include "Data/Tables/TableRules.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

void PlayMapCreateRewardInfo::Describe(Record<PlayMapCreateRewardInfo>& record) {
    record.Field("CreatorExp", &PlayMapCreateRewardInfo::CreatorExp).With(TV::Required());
}

void PlayMapRecommendConditionInfo::Describe(Record<PlayMapRecommendConditionInfo>& record) {
    record.Field("PlayCount", &PlayMapRecommendConditionInfo::PlayCount)
        .With(TV::Required(), TV::GreaterThanOrEqual(0));
    record.Field("LikeCount", &PlayMapRecommendConditionInfo::LikeCount)
        .With(TV::GreaterThanOrEqual(0), TV::Required());
}

void PlayMapRestrictionInfo::Describe(Record<PlayMapRestrictionInfo>& record) {
    record.Field("MaxSceneCount", &PlayMapRestrictionInfo::MaxSceneCount).With(TV::PositiveNum(), TV::Required());
    record.Field("MaxStockCountInScene", &PlayMapRestrictionInfo::MaxStockCountInScene)
        .With(TV::PositiveNum(), TV::Required());
    record.Field("MaxInstanceCountInScene", &PlayMapRestrictionInfo::MaxInstanceCountInScene)
        .With(TV::PositiveNum(), TV::Required());
    record.Field("MaxRuleIndent", &PlayMapRestrictionInfo::MaxRuleIndent).With(TV::PositiveNum(), TV::Required());
    record.Field("MaxRuleCount", &PlayMapRestrictionInfo::MaxRuleCount).With(TV::PositiveNum(), TV::Required());
}

void MultiPlaySettings::Describe(Record<MultiPlaySettings>& record) {
    record.Field("PlayMapCreatePrice", &MultiPlaySettings::PlayMapCreatePrice)
        .With(TV::SingleRewardItems(), TV::Required());
    record.Field("PlayMapSlotUnlockCrystalPrice", &MultiPlaySettings::PlayMapSlotUnlockCrystalPrice)
        .With(TV::GreaterThanOrEqual(0), TV::Required());
    record.Field("PlayMapUnlockableSlotCount", &MultiPlaySettings::PlayMapUnlockableSlotCount)
        .With(TV::Required(), TV::GreaterThanOrEqual(0));
    record.Field("PlayMapDefaultSlotCount", &MultiPlaySettings::PlayMapDefaultSlotCount)
        .With(TV::PositiveNum(), TV::Required());
    record.Field("PlayMapNameMaxLengthByte", &MultiPlaySettings::PlayMapNameMaxLengthByte)
        .With(TV::Required(), TV::GreaterThanOrEqual(4));
    record.Field("PlayMapDescriptionMaxLengthByte", &MultiPlaySettings::PlayMapDescriptionMaxLengthByte)
        .With(TV::GreaterThanOrEqual(0), TV::Required());
    record.Field("PlayMapMaxFavoritesCount", &MultiPlaySettings::PlayMapMaxFavoritesCount)
        .With(TV::PositiveNum(), TV::Required());
    record.Field("MultiModePlayRoomNameMinLengthByte", &MultiPlaySettings::MultiModePlayRoomNameMinLengthByte)
        .With(TV::Required(), TV::GreaterThanOrEqual(4));
    record.Field("MultiModePlayRoomNameMaxLengthByte", &MultiPlaySettings::MultiModePlayRoomNameMaxLengthByte)
        .With(TV::Required(), TV::GreaterThanOrEqual(4));
    record.Field("MultiModePlayRoomMaxPlayerCount", &MultiPlaySettings::MultiModePlayRoomMaxPlayerCount)
        .With(TV::PositiveNum(), TV::Required());
    record.Field("MultiModePlayRoomMaxMaintainTimeMin", &MultiPlaySettings::MultiModePlayRoomMaxMaintainTimeMin)
        .With(TV::Required(), TV::PositiveNum());
    record.Field("MultiModePlayRoomKickWarningTimeMin", &MultiPlaySettings::MultiModePlayRoomKickWarningTimeMin)
        .With(TV::GreaterThanOrEqual(0), TV::Required());
    record.Field("MultiPlayTokenRefundTimeMin", &MultiPlaySettings::MultiPlayTokenRefundTimeMin)
        .With(TV::PositiveNum(), TV::Required());
    record.Field("PlayMapCreateUserCondition", &MultiPlaySettings::PlayMapCreateUserCondition).With(TV::Required());
    record.Field("PlayMapImageResolution", &MultiPlaySettings::PlayMapImageResolution)
        .With(TV::Required(), TV::RangeVector2(1, INT32_MAX));
    record.Field("PlayMapCreateReward", &MultiPlaySettings::PlayMapCreateReward).With(TV::Required());
    record.Field("PlayMapRecommendCondition", &MultiPlaySettings::PlayMapRecommendCondition).With(TV::Required());
    record.Field("MultiModePlayRoomCreateUserCondition", &MultiPlaySettings::MultiModePlayRoomCreateUserCondition)
        .With(TV::Required());
    record.Field("MultiModePlayRoomCreatePrice", &MultiPlaySettings::MultiModePlayRoomCreatePrice)
        .With(TV::Required(), TV::ContainsItem({ItemType::TimeCurrency}), TV::SingleRewardItems());
    record.Field("MultiModePlayRoomEnterPrice", &MultiPlaySettings::MultiModePlayRoomEnterPrice)
        .With(TV::SingleRewardItems(), TV::ContainsItem({ItemType::TimeCurrency}), TV::Required());
    record.Field("PlayMapCreateGuideLink", &MultiPlaySettings::PlayMapCreateGuideLink).With(TV::Required());
    record.Field("PlayMapRestriction", &MultiPlaySettings::PlayMapRestriction).With(TV::Required());
}

const RegisterSettingsRecord<MultiPlaySettings> registeredMultiPlaySettings(15, "Multiplay_Setting");

}
