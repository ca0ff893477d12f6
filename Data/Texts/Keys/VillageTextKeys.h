#pragma once

#include "Data/Texts/TextKeys.h"

// The village, its land and its buildings.
namespace Nimb::Data {

NIMB_TEXT_KEYS(MyVillage, AlerNotEnoughtHomeLevelToCleanSite, AlertCannotAcquireRemoteRestrictSiteClean,
               AlertCannotAcquireRemoteSiteClean, AlertCannotAcquireRemoteSiteResourceCollect, AlertHomeLocked,
               AlertNotAvailableHomeLevelToCleanSite, AlertRequestRestrictCleanItem, AlertResidenceConditionToCleanSite,
               AlertSiteLocked, AskActivateSpecialBuildingDesc, AskActivateSpecialBuildingTitle);
NIMB_TEXT_KEYS(VillageEditMode, AlertArchivedAttractionStorageFull, AlertUnsetSignatureBuildingForArchive,
               AttractionStorage, DeleteAttractionMessageFormat, EvacuateSegmentDesc, EvacuateSegmentOk,
               EvacuateSegmentTitle, NotSavedBeforeEditBySessionKick, RestoreAttractionMessageFormat,
               RevertAndCloseDesc, RevertAndCloseNo, RevertAndCloseTitle, RevertAndCloseYes);
NIMB_TEXT_KEYS(VillageBuff, RequirementForNextStepBuffDescFormat);
NIMB_TEXT_KEYS(VisitHome, AlreadyVisit);
NIMB_TEXT_KEYS(RoamingMode, AlertHasNoAttraction_SomeoneBlueprintList, AlertNotEnoughGreenEssence_ResourceCollect,
               AlertNotEnoughGreenEssence_SiteClean, NoticeFeatureLockBackButton, NoticeFeatureLockDeliveryCenter);
NIMB_TEXT_KEYS(ExploreMode, AskMoveVillageMessage, AskMoveVillageMessageButton, AskMoveVillageMessageWarning,
               AskMoveVillageTitle, ExploreNotAllowed);
NIMB_TEXT_KEYS(EarthRestoreCenter, FormatLevelTitle, UnlockExtendBuilding, UnlockExtendBuildingTooltipMessage,
               UnlockExtendBuildingTooltipTitle, UnlockExtendContents, UnlockNewItem, UnlockNewSiteGroup,
               UnlockNewSiteGroupTooltipMessage, UnlockNewSiteGroupTooltipTitle);
NIMB_TEXT_KEYS(CleanRobot, CleanRobotListPopupTitle, FormatWorkCompleteBuildingSeedRewardItem,
               FormatWorkCompleteRewardItem, FormatWorkingBuildingSeedRewardItem, FormatWorkingRewardItem,
               WorkCompleteHomeLevelUp, WorkCompleteSiteClean, WorkCompleteSiteCollect, WorkIdleText,
               WorkRepairSpaceship, WorkingHomeLevelUp, WorkingSiteClean, WorkingSiteCollect);
NIMB_TEXT_KEYS(CleanRobotKit, GoToUnlockDesc, GoToUnlockTitle);
NIMB_TEXT_KEYS(CoinFountain, FormatCoinSupply, FormatResidentFulfilled, FormatResidentRequirement);
NIMB_TEXT_KEYS(ShopProduction, AppliedPipoSkill, AppliedPipoSkillWithDelayFormat, AskRemoveLastPipoMessage,
               AskRemoveLastPipoTitle, PipoInventoryCountFormat, ProduceBlockPieceAmountPer24HourFormat,
               RemainTimeToCollectableStateFormat, StopSellingItemMessageFormat, TeamMasteryLevelDownMessageFormat,
               TeamMasteryLevelUpMessageFormat);
NIMB_TEXT_KEYS(Attraction, AlertAlreadyCompletedBlock, AlertAlreadySignatureBuilding, AlertCompleteFillSpecialBlock,
               AlertNameTooLongFormat, AlertNameTooShortFormat, AlertNotAttraction, AlertNotEnoughGiftCount,
               AlertRenovationWithoutBlueprintCreation, AlertSpecialBlockGiftSent, AlertStillConstruction,
               AlertSuccessRegisterSignatureBuilding, AskAttractionNameInputLimit, AskAttractionNameInputTitle,
               DailyGiftCountLeftFormat, DateFormat, DescLackSpecialBlockForFill, MoveBlockGachaButtonText,
               NoticeSpecialBlockMailSent, TitleLackSpecialBlockForFill);
NIMB_TEXT_KEYS(BuildingCatalog, AlertBuildingSeedRequired, AlertConstructionSlotIsFull, AskDeleteBlueprintDesc,
               AskDeleteBlueprintTitle, AskDeleteRewardBlueprintDesc, BuildConstruct, RequireResidencePointMessage,
               RequireUnlockCondition, TitleAttraction, TitleResidence, TitleShop, TitleSpecial,
               UnlockConditionBuiltRoadMessage, UnlockConditionCreatorGradeMessage, UnlockConditionHomeLevelMessage,
               UnlockConditionPerkCategoryCount);
NIMB_TEXT_KEYS(SomeoneVillageAttractionList, LastEditTooltipMessage, LastEditTooltipTitle);

}
