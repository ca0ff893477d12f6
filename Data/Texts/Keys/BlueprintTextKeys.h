#pragma once

#include "Data/Texts/TextKeys.h"

// Blueprints and those who create them.
namespace Nimb::Data {

NIMB_TEXT_KEYS(Blueprint, BlueprintGradeMismatchMessage, CanNotBuildBlueprintByLevelMessageFormat,
               CanNotBuyDeletedBlueprintMessage, CanNotLikeBlueprintOneMore, CanNotLikeDeletedBlueprintMessage,
               FullBlueprintInventoryMessage, NotBuildableBlueprintMessage, NotBuildableBlueprintTitleFormat,
               RewardGradeUp, RewardRegistration, RewardSellCount);
NIMB_TEXT_KEYS(BlueprintDetailPopup, NormalBlockCategory, SpecialBlockCategory);
NIMB_TEXT_KEYS(BlueprintMagazine, AlerNotEnoughtHomeLevel, AlertNotEnterToCustomCategory, AskUpdatedCustomCategoryInfo,
               CategoryExpiredDesc, CategoryExpiredTitle, InvalidSearchKeywordLengthAlertText);
NIMB_TEXT_KEYS(BlueprintMarket, MarketOwnerFormat, NotExistBlueprintMessage, SellingBlueprintCountFormat);
NIMB_TEXT_KEYS(BlueprintReward, NewBlueprintAcquired, NewBlueprintsAcquired);
NIMB_TEXT_KEYS(PublishedBlueprint, AlertFormatMaxPublishedBlueprintSpaceMessage, AlertMaxPublishedBlueprintSpaceTitle,
               AlertNotEnoughAvailablePublishedBlueprintSpaceMessage,
               AlertNotEnoughAvailablePublishedBlueprintSpaceTitle, AskDeleteAllBlueprintMessage,
               AskDeleteAllBlueprintWarningMessage, AskDeleteBlueprintMessageFormat, AskDeleteBlueprintTitle,
               CanNotEnterDeleteModeExistReward, CancelBlueprintNameChangeAlertText,
               DeletePublishedBlueprintButtonMessage, FailedDeleteBlueprintExsitRewardableBlueprint,
               FailedPublishBlueprintMessage, FailedPublishBlueprintSubMessageFormat, HasBlueprintAmountFormat,
               NotExistsDeletableBlueprint, NotExistsReceivableReward, SuccessBlueprintNameChangeAlertText);
NIMB_TEXT_KEYS(CreatorStudio, AlertCanNotOpenPublishedBlueprintManagement, AlertReceiveFrontRewardMessage,
               AvailableReward, AvailableRewardWithCount, CreatorUpgradeTooltipRequireSellCount,
               FormatTitleBlueprintAchievementTooltip, NextCreatorGradeReward, NextCreatorGradeRewardWithCount,
               TooltipDescArchievementGrade1, TooltipDescArchievementGrade2, UntilNextRewardText);
NIMB_TEXT_KEYS(CreatorChallenge, AlertFormatLackCreatorChallengeStartLevel, CreatorChallengeResumeDesc,
               CreatorChallengeResumeTitle, FormatAlertConditionBlockPlaceOne, FormatAlertConditionBlockPlaceTwo);
NIMB_TEXT_KEYS(HJW, VeskAcademyTooltipDesc, VeskAcademyTooltipTitle, PremiumTooltipDesc, PremiumTooltipTitle,
               TooltipDesc, TooltipTitle);
NIMB_TEXT_KEYS(RepresentativeImage, CancelUploadImage, CompleteShareImage, CompleteUploadImage, FailUploadImage);
NIMB_TEXT_KEYS(Timelapse, StopRecordDesc, StopRecordOk, StopRecordTitle);

}
