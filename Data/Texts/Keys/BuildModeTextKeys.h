#pragma once

#include "Data/Texts/TextKeys.h"

// Build mode and its blocks.
namespace Nimb::Data {

NIMB_TEXT_KEYS(BuildModeTextKeys, AffirmSaveSuccess, AlertBlockDragTouch, AlertBlockLimitExceeded,
               AlertCanNotPlaceReplacementBlock, AlertCannotRotateBlock, AlertDisableCopy, AlertDisableCopyUnlocked,
               AlertInvalidBlockPlace, AlertNoBlocksInAttraction, AlertNoMembershipBlock,
               AlertNotEnoughGreenEssenceForRenovation, AlertNotEnoughSpecialBlock, AlertSaveFailCollision,
               AskExitWithoutSave, CannotRestoreAutosavedClose, CannotRestoreAutosavedDelete,
               CannotRestoreAutosavedDesc, CannotRestoreAutosavedTitle, CopyActionModeIntro,
               DisableRenovateByContainAltBlockButton, DisableRenovateByContainAltBlockDesc,
               DisableRenovateByContainAltBlockTitle, FailedToSaveDueToMembershipExpiredDesc, FailedToSaveTitle,
               HelpCustomerServiceDesc, HelpCustomerServiceOK, HelpCustomerServiceTitle, HelpFailedCustomerServiceDesc,
               HelpFailedCustomerServiceTitle, HelpFailedSkipDesc, HelpFailedSkipTitle, HelpSkipDesc, HelpSkipOK,
               HelpSkipTitle, HelpSubstepDesc, HelpSubstepOK, HelpSubstepTitle, NotSavedBeforeEditBySessionKick,
               PublishAttractionDesc, PublishAttractionGainGreenEssenceNoti, PublishAttractionNo,
               PublishAttractionTitle, PublishAttractionYes, RemoveActionModeIntro, RenovateSignatureSegmentButton,
               RenovateSignatureSegmentDesc, RenovateSignatureSegmentTitle, RenovateWithMannequinDesc,
               RenovateWithMannequinOK, RenovateWithMannequinTitle, RestoreAutosavedDesc, RestoreAutosavedTitle,
               RevertAndCloseDesc, RevertAndCloseNo, RevertAndCloseTitle, RevertAndCloseYes, StartRenovationButton,
               StartRenovationDesc, StartRenovationTitle, StepText, TooltipBlockLimitDesc, TooltipBlockLimitTitle,
               TutorialProgress, TutorialSkipDesc, TutorialSkipTitle);
NIMB_TEXT_KEYS(BlockDetailTextKeys, AlertMoveDisableAcquireGuideCashShop, DescAcquireGuideBlockGacha,
               DescAcquireGuideCashShop, DescAcquireGuideDisable, DescAcquireGuideEvent, DescAcquireGuideMembership,
               DescFormatAcquireGuideBuildingKey, FoundComplete, MannequinBlockCommonDesc, MembershipActivated,
               MembershipBlockCommonDesc, NormalBlockCommonDesc);
NIMB_TEXT_KEYS(BlockInventoryTextKeys, AlertFavoriteBlockFull, AlertNotEnoughSpecialBlockForFavorite);
NIMB_TEXT_KEYS(NewVeskPopupTextKeys, AvailableInCreatorStudio, AvailableInRenovation, NormalBlockFound,
               SpecialBlockFound, SpecialBlockRewarded);
NIMB_TEXT_KEYS(CollectingBookTextKeys, NotReleased, UnlockBlocks);

}
