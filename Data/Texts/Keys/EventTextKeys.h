#pragma once

#include "Data/Texts/TextKeys.h"

// Achievements, badges, events and the season pass.
namespace Nimb::Data {

NIMB_TEXT_KEYS(Achievement, AccountAchievementCompleteCount, MissionResetDueToDateChanged, SeasonEndDesc,
               SeasonEndRefreshAlert, SeasonEndTitle);
NIMB_TEXT_KEYS(BadgeCollection, AcquireDateFormat, MyBadgeCountFormat, SeasonPeriodFormat);
NIMB_TEXT_KEYS(BadgeReward, TitleFormat);
NIMB_TEXT_KEYS(Event, AlertEngLetterAndNumberOnly, AlertInvalidCode, AlertNotEnoughLevel, AlertNotMyCode,
               AttenddanceEventDayCountFormat, CollaborationMissionChapterTitleFormat, EndEventPeriodMessage,
               EndEventPeriodTitle, EnterCodePopupDesc, EnterCodePopupGuideText, EnterCodePopupTitle,
               LockedChapterFormat, NotExistActivatedMissionMessage, PersonCountFormat, ShareMyInvitationCode);
NIMB_TEXT_KEYS(VeskPass, VeskPassPeriodIsExpired, VeskPassPeriodIsExpiredWithGoToRoamingMode, VeskPassPeriodTimeFormat,
               CanNotReceiveNormalRewardByLevel, EndVeskPassPeriodMessage, EndVeskPassPeriodTitle,
               EndDailyMissionPeriodMessage, EndDailyMissionPeriodTitle, UnlockVeskPassLevelButton,
               UnlockVeskPassLevelMessageFormat, UnlockVeskPassLevelTitle);
NIMB_TEXT_KEYS(VeskMasterReward, AlertReceiveFrontRewardMessage);

}
