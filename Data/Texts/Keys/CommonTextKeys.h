#pragma once

#include "Data/Texts/TextKeys.h"

// Terms, prompts and notices that all features share.
namespace Nimb::Data {

NIMB_TEXT_KEYS(CommonTextKeys, AskBuy, AskQuit, AskRetry, AskSkip, AuthenticationExpired, DuplicateLoginDetected,
               EmptyContentsPoolMessage, FormatAge, FormatBlockGrade, FormatCount, FormatHome, FormatLevel,
               FormatSeasonPeriod, NotAvailableDroneTaxi, NoticePrepare, NoticePurchaseSuccess, TimeCompleted,
               TryAfterDialogueEndAlert);
NIMB_TEXT_KEYS(TermTextKeys, Attraction, Buy, BuyFree, Cancel, Error, Expand, Friday, ImmediateCompleteButton,
               Inventory, Level, Me, Monday, Move, MyAttraction, Name, No, Notice, OK, Producible, Residence, Retry,
               Saturday, Shop, Shortcut, Special, Sunday, Thursday, Tuesday, Upgrade, Wednesday, Yes);
NIMB_TEXT_KEYS(NotEnoughTextKeys, AlertInventoryFull, AlertNotEnoughBlockPiece, AlertNotEnoughCrystal,
               AlertNotEnoughGreenEssence, AskMoveToBlockPieceShop, AskMoveToCrystalShop, AskMoveToGreenEssenceShop,
               FailedToPurchase, GoToCashShop, GreenEssenceStorageFull_Desc, GreenEssenceStorageFull_Title,
               NotEnoughBlockMileage, NotEnoughBlockPiece_Alert, NotEnoughBlockPiece_Desc, NotEnoughCostumeMileage,
               NotEnoughCrystal_Desc, NotEnoughGreenEssenceDesc, NotEnoughItem_Desc, NotEnoughSeasonCurrency_Desc,
               NotEnoughTourToken_Desc, NotEnoughTourToken_Title);
NIMB_TEXT_KEYS(NameValidationTextKeys, AlertInputLackMinWeight, AlertInputOverMaxWeight,
               AlertInputServerInvalidCharacter, AlertInputServerInvalidLength, AlertInputServerOtherError,
               AlertUnavailableUserName, CancelChangeName, ChangeNameFailed_SameName,
               FailedChangeName_NotEnoughPricePopupMessage, FailedChangeName_NotEnoughPricePopupTitle,
               FormatAlertInputServerContainsBanWords, FormatInputPopupByteNoti, NotEnoughItem,
               SuccessChangeName_RestartGame);
NIMB_TEXT_KEYS(AcquisitionGuideTextKeys, ActionButtonText_Building, ActionButtonText_CashShopGroup,
               ActionButtonText_CashShopMembership, ActionButtonText_CashShopPeriodic, ActionButtonText_CityRating,
               ActionButtonText_DynamicBlockMachine, ActionButtonText_DynamicPipoGate, ActionButtonText_Event,
               ActionButtonText_PlaySquare, ActionButtonText_StaticBlockMachine, ActionButtonText_StaticPipoGate,
               ActionButtonText_TimeCurrency, ErrorPleaseTryAgain, NoPackageAvailable, NotEnoughCityTourCities);
NIMB_TEXT_KEYS(ForceUIMoveTextKeys, AlertCanNotClearProp, AlertCanNotClearSite, AlertCanNotFoundAnyAttraction,
               AlertCanNotFoundBuildingKey, AlertCanNotMovePipoGachaPanel, AlertSiteGroupAlreadyUnlock,
               AskMovePipoGachaPanelButton, AskMovePipoGachaPanelDesc, AskMovePipoGachaPanelForSecretUnlockDesc,
               AskMovePipoGachaPanelTitle, CanNotMoveMessage, NoPipoToTalk);
NIMB_TEXT_KEYS(DeepLinkTextKeys, AlertFeatureLocked, AlertFeatureLockedTitle, FailedOpenDeepLinkDesc,
               FailedOpenDeepLinkTitle, FailedOpenDeepLinkWhileMultiPlayDesc, FailedOpenDeepLinkWhileMultiPlayTitle,
               FailedOpenPlayMapDeepLinkWhileCityTourDesc, OpenAttractionDesc, OpenAttractionOk, OpenAttractionTitle,
               OpenBlueprintDesc, OpenBlueprintOk, OpenBlueprintTitle, OpenPlayMapDesc, OpenPlayMapOk, OpenPlayMapTitle,
               OpenProfileDesc, OpenProfileOk, OpenProfileTitle);
NIMB_TEXT_KEYS(ShareTextKeys, CopiedToClipboard, SaveComplete, SaveFailed);
NIMB_TEXT_KEYS(StoreReivewTextKeys, ReviewDesc, TermReviewTitle);
NIMB_TEXT_KEYS(AnnouncementTextKeys, Error, NoNotices, NotYet);
NIMB_TEXT_KEYS(MailBoxTextKeys, AdFail, CannotReceiveExpiredMail, CannotReceiveMail, ExpiredAgo, MailBoxFullDesc,
               MailBoxFullTitle, MailNotExistDesc, MailNotExistTitle, ReceiveAll, ReceivedAgo, RemainingTime);
NIMB_TEXT_KEYS(DialogueTextKeys, ErrorEnterInput, InputNameDefaultMessageFormat, InputNameOverLengthMessage,
               InputNameTitle);
NIMB_TEXT_KEYS(TutorialTextKeys, AlertFeatureLocked);
NIMB_TEXT_KEYS(FirstEntryModeTextKeys, EnterFirstEntryModeDesc, EnterFirstEntryModeTitle, ExitFirstEntryModeDesc,
               ExitFirstEntryModeTitle, GoToTitleScene, LoginWithAlreadyExist);
NIMB_TEXT_KEYS(ItemDetailPopupTextKeys, NormalViewTitle, SellViewTitle);
NIMB_TEXT_KEYS(InventoryExpandPopupTextKeys, AskExpandStorageDesc, AskExpandStorageTitle, ErrorExpandFailedTitle,
               ErrorInventoryStorageAlreadyMax);

}
