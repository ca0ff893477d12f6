#pragma once

#include "Base/Records/PlayCondition.h"
#include "Base/Records/RewardItems.h"
#include "Data/Tables/LocalizedImageUrls.h"
#include "Data/Tables/TableType.h"
#include "Data/Texts/InputWeight.h"
#include "Engine/Core/Vector.h"

namespace Nimb::Data {

struct PlayMapCreateRewardInfo {
    Base::CreatorExp CreatorExp;
    static void Describe(Record<PlayMapCreateRewardInfo>& record);
};

// What a map needs before it is recommended.
struct PlayMapRecommendConditionInfo {
    int PlayCount = 0, LikeCount = 0;
    static void Describe(Record<PlayMapRecommendConditionInfo>& record);
};

// How large a map can be made.
struct PlayMapRestrictionInfo {
    int MaxSceneCount = 0;
    int MaxStockCountInScene = 0, MaxInstanceCountInScene = 0;
    int MaxRuleIndent = 0, MaxRuleCount = 0;
    static void Describe(Record<PlayMapRestrictionInfo>& record);
};

// Maps that players make, and the rooms in which several play one. Lengths of texts are weights: some characters count
// as two.
struct MultiPlaySettings {
    RewardItems PlayMapCreatePrice;
    // One for each slot beyond the first ones.
    std::vector<Crystal> PlayMapSlotUnlockCrystalPrice;
    int PlayMapUnlockableSlotCount = 0, PlayMapDefaultSlotCount = 0;
    int PlayMapNameMaxLengthByte = 0, PlayMapDescriptionMaxLengthByte = 0;
    int PlayMapMaxFavoritesCount = 0;
    int MultiModePlayRoomNameMinLengthByte = 0, MultiModePlayRoomNameMaxLengthByte = 0;
    int MultiModePlayRoomMaxPlayerCount = 0;
    // Minutes.
    int MultiModePlayRoomMaxMaintainTimeMin = 0, MultiModePlayRoomKickWarningTimeMin = 0;
    int MultiPlayTokenRefundTimeMin = 0;
    std::vector<PlayCondition> PlayMapCreateUserCondition;
    Vector2Int PlayMapImageResolution;
    PlayMapCreateRewardInfo PlayMapCreateReward;
    PlayMapRecommendConditionInfo PlayMapRecommendCondition;
    std::optional<PlayCondition> MultiModePlayRoomCreateUserCondition;
    RewardItems MultiModePlayRoomCreatePrice, MultiModePlayRoomEnterPrice;
    LocalizedImageUrls PlayMapCreateGuideLink;
    PlayMapRestrictionInfo PlayMapRestriction;

    InputWeightValidator NameInputWeightValidator() const {
        return InputWeightValidator::Custom(6, PlayMapNameMaxLengthByte);
    }
    InputWeightValidator DescInputWeightValidator() const {
        return InputWeightValidator::Custom(0, PlayMapDescriptionMaxLengthByte);
    }
    static void Describe(Record<MultiPlaySettings>& record);
};

}
