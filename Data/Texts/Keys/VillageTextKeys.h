/*
 * Declares the text keys of the village, split into groups with one type for each. A name in a
 * list becomes a constant of the type in front of it, and its key is built from both:
 * AlertHomeLocked of MyVillageTextKeys stands for "$client.MyVillage.AlertHomeLocked". The lists
 * hold no wording, which comes from the text tables when a key is looked up.
 */
#pragma once

#include "Data/Texts/TextKeys.h"

// The village, its land and its buildings.
namespace Nimb::Data {

// The spelling of a name is part of its key, so it has to match the tables letter by letter.
// Changing a name here alone would ask for a key that the tables lack, and TextRepo answers an
// empty text for such a key instead of failing.
NIMB_TEXT_KEYS(MyVillageTextKeys, AlerNotEnoughtHomeLevelToCleanSite, AlertCannotAcquireRemoteRestrictSiteClean,
               AlertCannotAcquireRemoteSiteClean, AlertCannotAcquireRemoteSiteResourceCollect, AlertHomeLocked,
               AlertNotAvailableHomeLevelToCleanSite, AlertRequestRestrictCleanItem, AlertResidenceConditionToCleanSite,
               AlertSiteLocked, AskActivateSpecialBuildingDesc, AskActivateSpecialBuildingTitle);
NIMB_TEXT_KEYS(VillageEditModeTextKeys, AlertArchivedAttractionStorageFull, AlertUnsetSignatureBuildingForArchive,
               AttractionStorage, DeleteAttractionMessageFormat, EvacuateSegmentDesc, EvacuateSegmentOk,
               EvacuateSegmentTitle, NotSavedBeforeEditBySessionKick, RestoreAttractionMessageFormat,
               RevertAndCloseDesc, RevertAndCloseNo, RevertAndCloseTitle, RevertAndCloseYes);
NIMB_TEXT_KEYS(VillageBuffTextKeys, BuildableSpecialBuildingFormat, RequirementForNextStepBuffDescFormat,
               UnlockedBuffStepFormat);
NIMB_TEXT_KEYS(VisitHomeTextKeys, AlreadyVisit);
// AlertNotEnoughGreenEssence has two keys, one for each action behind the underscore, so the two
// cases can be worded apart.
NIMB_TEXT_KEYS(RoamingModeTextKeys, AlertHasNoAttraction_SomeoneBlueprintList,
               AlertNotEnoughGreenEssence_ResourceCollect, AlertNotEnoughGreenEssence_SiteClean,
               NoticeFeatureLockBackButton, NoticeFeatureLockDeliveryCenter);
NIMB_TEXT_KEYS(ExploreModeTextKeys, AskMoveVillageMessage, AskMoveVillageMessageButton, AskMoveVillageMessageWarning,
               AskMoveVillageTitle, ExploreNotAllowed);
NIMB_TEXT_KEYS(EarthRestoreCenterTextKeys, FormatLevelTitle, UnlockExtendBuilding, UnlockExtendBuildingTooltipMessage,
               UnlockExtendBuildingTooltipTitle, UnlockExtendContents, UnlockNewItem, UnlockNewSiteGroup,
               UnlockNewSiteGroupTooltipMessage, UnlockNewSiteGroupTooltipTitle);
NIMB_TEXT_KEYS(CleanRobotTextKeys, CleanRobotListPopupTitle, FormatWorkCompleteBuildingSeedRewardItem,
               FormatWorkCompleteRewardItem, FormatWorkingBuildingSeedRewardItem, FormatWorkingRewardItem,
               WorkCompleteHomeLevelUp, WorkCompleteSiteClean, WorkCompleteSiteCollect, WorkIdleText,
               WorkRepairSpaceship, WorkingHomeLevelUp, WorkingSiteClean, WorkingSiteCollect);
// A group of its own: its keys start with "$client.CleanRobotKit.", so they don't mix with those
// of CleanRobotTextKeys although the type names begin alike.
NIMB_TEXT_KEYS(CleanRobotKitTextKeys, GoToUnlockDesc, GoToUnlockTitle);
NIMB_TEXT_KEYS(CoinFountainTextKeys, FormatCoinSupply, FormatResidentFulfilled, FormatResidentRequirement);
NIMB_TEXT_KEYS(ShopProductionTextKeys, AppliedPipoSkill, AppliedPipoSkillWithDelayFormat, AskRemoveLastPipoMessage,
               AskRemoveLastPipoTitle, PipoInventoryCountFormat, ProduceBlockPieceAmountPer24HourFormat,
               RemainTimeToCollectableStateFormat, StopSellingItemMessageFormat, TeamMasteryLevelDownMessageFormat,
               TeamMasteryLevelUpMessageFormat);
NIMB_TEXT_KEYS(AttractionTextKeys, AlertAlreadyCompletedBlock, AlertAlreadySignatureBuilding,
               AlertCompleteFillSpecialBlock, AlertNameTooLongFormat, AlertNameTooShortFormat, AlertNotAttraction,
               AlertNotEnoughGiftCount, AlertRenovationWithoutBlueprintCreation, AlertSpecialBlockGiftSent,
               AlertStillConstruction, AlertSuccessRegisterSignatureBuilding, AskAttractionNameInputLimit,
               AskAttractionNameInputTitle, DailyGiftCountLeftFormat, DateFormat, DescLackSpecialBlockForFill,
               MoveBlockGachaButtonText, NoticeSpecialBlockMailSent, TitleLackSpecialBlockForFill);
// A name has to be unique within its own list alone, since the group keeps equal names of
// different lists apart.
NIMB_TEXT_KEYS(BuildingCatalogTextKeys, AlertBuildingSeedRequired, AlertConstructionSlotIsFull, AskDeleteBlueprintDesc,
               AskDeleteBlueprintTitle, AskDeleteRewardBlueprintDesc, AskGoHomeToBuildDesc, AskGoHomeToBuildTitle,
               BuildConstruct, RequireResidencePointMessage, RequireUnlockCondition, TitleAttraction, TitleResidence,
               TitleShop, TitleSpecial, UnlockConditionBuiltRoadMessage, UnlockConditionCreatorGradeMessage,
               UnlockConditionHomeLevelMessage, UnlockConditionPerkCategoryCount);
// The group is all that stands before TextKeys, so a long type name goes into the key in full, as
// in "$client.SomeoneVillageAttractionList.LastEditTooltipTitle".
NIMB_TEXT_KEYS(SomeoneVillageAttractionListTextKeys, LastEditTooltipMessage, LastEditTooltipTitle);

}
