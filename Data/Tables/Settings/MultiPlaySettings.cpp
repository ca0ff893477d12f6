/*
 * Binds the settings for player-made maps and their play rooms to one record and attaches the
 * rules for their values. The smaller parts describe themselves, and MultiPlaySettings pulls them
 * in as required fields. Counts that must exist use PositiveNum, while those that may be nothing
 * start at 0. The rules look at fields one by one, so relations between fields are not expressed
 * here.
 */
#include "Data/Tables/Settings/MultiPlaySettings.h"

#include "Data/Tables/TableRules.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

void PlayMapCreateRewardInfo::Describe(Record<PlayMapCreateRewardInfo>& record) {
    record.Field<&PlayMapCreateRewardInfo::CreatorExp>().With(TV::Required());
}

void PlayMapRecommendConditionInfo::Describe(Record<PlayMapRecommendConditionInfo>& record) {
    using Self = PlayMapRecommendConditionInfo;
    // Zero is allowed for both counts, so the data can set either threshold to nothing.
    record.Field<&Self::PlayCount>().With(TV::Required(), TV::GreaterThanOrEqual(0));
    record.Field<&Self::LikeCount>().With(TV::GreaterThanOrEqual(0), TV::Required());
}

void PlayMapRestrictionInfo::Describe(Record<PlayMapRestrictionInfo>& record) {
    using Self = PlayMapRestrictionInfo;
    // None of these limits can be 0, so 0 is not available as a way to write "unlimited".
    record.Field<&Self::MaxSceneCount>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::MaxStockCountInScene>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::MaxInstanceCountInScene>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::MaxRuleIndent>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::MaxRuleCount>().With(TV::PositiveNum(), TV::Required());
}

void MultiPlaySettings::Describe(Record<MultiPlaySettings>& record) {
    using Self = MultiPlaySettings;
    record.Field<&Self::PlayMapCreatePrice>().With(TV::SingleRewardItems(), TV::Required());
    // The field is a list, so the bound concerns the single prices in it. A price of 0 is
    // accepted, which makes a slot free.
    record.Field<&Self::PlayMapSlotUnlockCrystalPrice>().With(TV::GreaterThanOrEqual(0), TV::Required());
    record.Field<&Self::PlayMapUnlockableSlotCount>().With(TV::Required(), TV::GreaterThanOrEqual(0));
    // At least one slot has to be there from the start, whereas the number of slots to unlock
    // above may be 0.
    record.Field<&Self::PlayMapDefaultSlotCount>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::PlayMapNameMaxLengthByte>().With(TV::Required(), TV::GreaterThanOrEqual(4));
    // Zero is accepted here but not for the name; it matches the minimum of 0 in
    // DescInputWeightValidator.
    record.Field<&Self::PlayMapDescriptionMaxLengthByte>().With(TV::GreaterThanOrEqual(0), TV::Required());
    record.Field<&Self::PlayMapMaxFavoritesCount>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::MultiModePlayRoomNameMinLengthByte>().With(TV::Required(), TV::GreaterThanOrEqual(4));
    record.Field<&Self::MultiModePlayRoomNameMaxLengthByte>().With(TV::Required(), TV::GreaterThanOrEqual(4));
    record.Field<&Self::MultiModePlayRoomMaxPlayerCount>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::MultiModePlayRoomMaxMaintainTimeMin>().With(TV::Required(), TV::PositiveNum());
    // May be 0, while the time that a room is kept must be positive.
    record.Field<&Self::MultiModePlayRoomKickWarningTimeMin>().With(TV::GreaterThanOrEqual(0), TV::Required());
    record.Field<&Self::MultiPlayTokenRefundTimeMin>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::PlayMapCreateUserCondition>().With(TV::Required());
    // The bound applies to a pair of numbers, so width and height both have to be at least 1.
    record.Field<&Self::PlayMapImageResolution>().With(TV::Required(), TV::RangeVector2(1, INT32_MAX));
    record.Field<&Self::PlayMapCreateReward>().With(TV::Required());
    record.Field<&Self::PlayMapRecommendCondition>().With(TV::Required());
    record.Field<&Self::MultiModePlayRoomCreateUserCondition>().With(TV::Required());
    // The two item rules work together: one entry, and it has to be a time currency. The price to
    // enter follows the same pair, but the price to create a map needs only a single entry of
    // whatever type.
    record.Field<&Self::MultiModePlayRoomCreatePrice>().With(TV::Required(), TV::ContainsItem({ItemType::TimeCurrency}),
                                                             TV::SingleRewardItems());
    record.Field<&Self::MultiModePlayRoomEnterPrice>().With(TV::SingleRewardItems(),
                                                            TV::ContainsItem({ItemType::TimeCurrency}), TV::Required());
    record.Field<&Self::PlayMapCreateGuideLink>().With(TV::Required());
    record.Field<&Self::PlayMapRestriction>().With(TV::Required());
}

// Registers only the outer record; the nested types are reached through its fields.
const RegisterSettingsRecord<MultiPlaySettings> registeredMultiPlaySettings("Multiplay_Setting");

}
