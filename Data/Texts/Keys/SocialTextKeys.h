#pragma once

#include "Data/Texts/TextKeys.h"

// Other players, their cities, tours, and the settings.
namespace Nimb::Data {

NIMB_TEXT_KEYS(SocialTextKeys, AlertCannotFollowUser, AlertCannotLikeVillage, AlertCannotVisitVillage,
               AlertOpenMyProfilePopup, AlertPlayerHasLeft, AlreadyLiked, BlueprintPurchasedSubMessage,
               BlueprintPurchasedSubMessageFormat_MultiUser, DefaultMainMessage, DefaultSubMessage,
               ErrorReachedFollowSendMax, ErrorTargetUserHasMaxFollower, FollowSubMessage,
               FollowSubMessageFormat_MultiUser, LikeVillage, SegmentLikeSubMessage,
               SegmentLikeSubMessageFormat_MultiUser, SuccessFollowMessage, SuccessUnfollowMessage, VisitSomeoneVillage,
               VisitorSubMessage, VisitorSubMessageFormat_MultiUser);
NIMB_TEXT_KEYS(ProfilePopupTextKeys, AlertTempEditUserName, FormatVisitableDesc, FormatVisitingDesc, Notice_CopiedMid,
               ProgressInCityRating);
NIMB_TEXT_KEYS(CityRatingTextKeys, BetterVillagesNextTime, DailyRatingTimeLeftFormat, FormatRound, NoticeResetCity,
               NoticeUpdateCity, OneVillageWin_ScoreFive, OneVillageWin_ScoreFour, OneVillageWin_ScoreThree,
               RoundCompleteText, ScoreText_Five, ScoreText_Four, ScoreText_One, ScoreText_Three, ScoreText_Two,
               ThreeVillagesWin_ScoreFive, ThreeVillagesWin_ScoreFour, ThreeVillagesWin_ScoreThree,
               TwoVillagesWin_ScoreFive, TwoVillagesWin_ScoreFour, TwoVillagesWin_ScoreThree);
NIMB_TEXT_KEYS(CityTourTextKeys, AlertNotEnoughTicket, AskCashShopDesc, AskCityRatingAction, AskCityRatingDesc,
               AskCityRatingTitle, AskExitCityTourDesc, AskExitCityTourTitle, AskReenterCityTourDesc,
               AskReenterCityTourOK, AskReenterCityTourTitle, AskReenterCityTourWarning, AskVisitCityTourDescFormat,
               AskVisitCityTourTitle, BoxRewardPinTooltipDesc, BoxRewardPinTooltipTitle, CancelTrackingGuide,
               CityRatingGroup, CityTourEntryCityNameFormat, EnterLongTakeArriveMessageFormat, MeetNewPipoNoti, MyCity,
               NotEnoughItemForGetPipo, NotEnoughItemForPresent, NotEnoughItemForPresentDesc,
               NotEnoughItemForPresentTitle, NotEnoughItemForUnlockSecret, NotExistPipoMessage,
               PipoRewardPinTooltipDesc, PipoRewardPinTooltipTitle, PipoRewardedPinText, PlayerPinTooltipDesc,
               PlayerPinTooltipTitle, ResetCityTourTimeFormat, SecretCountFormat, StartTrackingGuide,
               UnlockSecretCountFormat, VillageMapTitle, VisitCityTourButton);
NIMB_TEXT_KEYS(CitytourTextKeys, CannotSelectPoseDuringInteraction, TeleportDroneTaxi);
NIMB_TEXT_KEYS(TourTextKeys, TourEndPopupButton, TourEndPopupDesc);
NIMB_TEXT_KEYS(SettingsPopupTextKeys, ActionQuitGameAccountConfirm, AdPushNotification_Agree,
               AdPushNotification_Disagree, AffirmConnectedMessage, AffirmConnectedWithRestartMessage,
               AffirmConnected_Title, AlertQuitGameAccountWrong, AllPushNotification_Agree,
               AllPushNotification_Disagree, AskChangeLanguage_Desc, AskChangeLanguage_Title,
               AskQuitGameAccountInputAccoutDescription, AskQuitGameAccountMessageNormal, AskQuitGameAccountTitle,
               DayPushNotification_Agree, DayPushNotification_Disagree, Language_En, Language_Ja, Language_Ko,
               MessageQuitGameAccountFail, MessageQuitGameAccountNoExistUser, MessageQuitGameAccountSuccess,
               NightPushNotification_Agree, NightPushNotification_Disagree, Notice_EmailCopied, Notice_MidCopied,
               QuitGameAccountNameInputPopupTitle, VersionDetail_Desc, VersionDetail_Title);

}
