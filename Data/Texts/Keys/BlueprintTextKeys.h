#pragma once

#include "Data/Texts/TextKeys.h"

// Blueprints and those who create them.
namespace Nimb::Data {

NIMB_TEXT_KEYS(BlueprintTextKeys, BlueprintGradeMismatchMessage, CanNotBuildBlueprintByLevelMessageFormat,
               CanNotBuyDeletedBlueprintMessage, CanNotLikeBlueprintOneMore, CanNotLikeDeletedBlueprintMessage,
               FullBlueprintInventoryMessage, NotBuildableBlueprintMessage, NotBuildableBlueprintTitleFormat,
               RewardGradeUp, RewardRegistration, RewardSellCount);
NIMB_TEXT_KEYS(BlueprintDetailPopupTextKeys, NormalBlockCategory, SpecialBlockCategory);
NIMB_TEXT_KEYS(BlueprintMagazineTextKeys, AlerNotEnoughtHomeLevel, AlertNotEnterToCustomCategory,
               AskUpdatedCustomCategoryInfo, CategoryExpiredDesc, CategoryExpiredTitle,
               InvalidSearchKeywordLengthAlertText);
NIMB_TEXT_KEYS(BlueprintMarketTextKeys, MarketOwnerFormat, NotExistBlueprintMessage, SellingBlueprintCountFormat);
NIMB_TEXT_KEYS(BlueprintRewardTextKeys, NewBlueprintAcquired, NewBlueprintsAcquired);
NIMB_TEXT_KEYS(PublishedBlueprintTextKeys, AlertFormatMaxPublishedBlueprintSpaceMessage,
               AlertMaxPublishedBlueprintSpaceTitle, AlertNotEnoughAvailablePublishedBlueprintSpaceMessage,
               AlertNotEnoughAvailablePublishedBlueprintSpaceTitle, AskDeleteAllBlueprintMessage,
               AskDeleteAllBlueprintWarningMessage, AskDeleteBlueprintMessageFormat, AskDeleteBlueprintTitle,
               CanNotEnterDeleteModeExistReward, CancelBlueprintNameChangeAlertText,
               DeletePublishedBlueprintButtonMessage, FailedDeleteBlueprintExsitRewardableBlueprint,
               FailedPublishBlueprintMessage, FailedPublishBlueprintSubMessageFormat, HasBlueprintAmountFormat,
               NotExistsDeletableBlueprint, NotExistsReceivableReward, SuccessBlueprintNameChangeAlertText);
NIMB_TEXT_KEYS(CreatorStudioTextKeys, AlertCanNotOpenPublishedBlueprintManagement, AlertReceiveFrontRewardMessage,
               AlertRegisterFirst, AvailableReward, AvailableRewardWithCount, CreatorUpgradeTooltipRequireSellCount,
               FormatTitleBlueprintAchievementTooltip, NextCreatorGradeReward, NextCreatorGradeRewardWithCount,
               TooltipDescArchievementGrade1, TooltipDescArchievementGrade2, UntilNextRewardText);
NIMB_TEXT_KEYS(CreatorChallengeTextKeys, AlertFormatLackCreatorChallengeStartLevel, CreatorChallengeResumeDesc,
               CreatorChallengeResumeTitle, FormatAlertConditionBlockPlaceOne, FormatAlertConditionBlockPlaceTwo);
NIMB_TEXT_KEYS(HJWTextKeys, VeskAcademyTooltipDesc, VeskAcademyTooltipTitle, PremiumTooltipDesc, PremiumTooltipTitle,
               TooltipDesc, TooltipTitle);
NIMB_TEXT_KEYS(RepresentativeImageTextKeys, CancelUploadImage, CompleteShareImage, CompleteUploadImage,
               FailUploadImage);
NIMB_TEXT_KEYS(TimelapseTextKeys, RecordFailed, StopRecordDesc, StopRecordOk, StopRecordTitle);

}
