#pragma once

#include "Data/Texts/TextKeys.h"

// Achievements, badges, events and the season pass.
namespace Nimb::Data {

NIMB_TEXT_KEYS(AchievementTextKeys, AccountAchievementCompleteCount, MissionResetDueToDateChanged, SeasonEndDesc,
               SeasonEndRefreshAlert, SeasonEndTitle);
NIMB_TEXT_KEYS(BadgeCollectionTextKeys, AcquireDateFormat, MyBadgeCountFormat, SeasonPeriodFormat);
NIMB_TEXT_KEYS(BadgeRewardTextKeys, TitleFormat);
NIMB_TEXT_KEYS(EventTextKeys, AlertEngLetterAndNumberOnly, AlertInvalidCode, AlertNotEnoughLevel, AlertNotMyCode,
               AttenddanceEventDayCountFormat, CollaborationMissionChapterTitleFormat, DaysOfAllFormat,
               EndEventPeriodMessage, EndEventPeriodTitle, EnterCodePopupDesc, EnterCodePopupGuideText,
               EnterCodePopupTitle, LockedChapterFormat, NotExistActivatedMissionMessage, PersonCountFormat,
               ShareMyInvitationCode);
NIMB_TEXT_KEYS(VeskPassTextKeys, VeskPassPeriodIsExpired, VeskPassPeriodIsExpiredWithGoToRoamingMode,
               VeskPassPeriodTimeFormat, CanNotReceiveNormalRewardByLevel, EndVeskPassPeriodMessage,
               EndVeskPassPeriodTitle, EndDailyMissionPeriodMessage, EndDailyMissionPeriodTitle,
               UnlockVeskPassLevelButton, UnlockVeskPassLevelMessageFormat, UnlockVeskPassLevelTitle);
NIMB_TEXT_KEYS(VeskMasterRewardTextKeys, AlertReceiveFrontRewardMessage);

}
