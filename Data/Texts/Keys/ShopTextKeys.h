#pragma once

#include "Data/Texts/TextKeys.h"

// Shops, purchases and currencies.
namespace Nimb::Data {

NIMB_TEXT_KEYS(CashShop, AlertTabAlreadyOpened, AlreadyPurchased, AvailablePeriodEnded, BuyCountLeft, DailyBuyCount,
               DailyRewardSendedToMail, FailedToProcess, Free, InvalidPackage, LockedCashShop, MonthlyBuyCount,
               PeriodicPackageActivated, PreparingToRestockAlert, PreviousStepPurchaseRequired, PurchaseCanceled,
               PurchaseComplete, PurchaseRestore, RefreshExpiredPackage, RestockTimeLeft, SingleBuyPerAccount,
               SubscriptionActive, SubscriptionUntil, WeeklyBuyCount);
NIMB_TEXT_KEYS(CostumeShop, AlreadyOwnedCostumeItemMessage, ExpiredLimitedStoreMessage, ExpiredLimitedStoreTitle,
               NotExistPurchableCostumeItemMessage, NotExistWearCostumeItemMessage);
NIMB_TEXT_KEYS(InAppPurchase, FailedPurchase, FailedPurchaseCustomerServiceRequired, FailedRestore,
               NotExistProductForRestore, PurchaseRestoreRequested, RestoreComplete, RestoreCompleteCheckMailBox,
               UserCancelled);
NIMB_TEXT_KEYS(Membership, AccumulatedPaymentCountFormatForReward, AccumulatedPaymentCountShortFormat,
               GoToMembershipPackage, LiteMembershipActiveFormat, LiteMembershipTitleFormat, Membership,
               MembershipBenefitAdditionalCountFormat, MembershipPackageNotAvailable, OneMonth, OneMonthPriceFormat,
               PayAfterNDaysFormat, PayAfterNMonthsFormat, SubscribedLiteDaysDescFormat, SubscribedTrialDaysDescFormat,
               TrialDayFormat);
NIMB_TEXT_KEYS(MileageShop, ExpiredSeasonBlockMileageMessage, ExpiredSeasonBlockMileageReenterMessage,
               ExpiredSeasonBlockMileageTitle, InsufficientBlockMileageMessage, RequireCountFormat);
NIMB_TEXT_KEYS(SpecialBlockGachaMachine, AlertNotEnoughDailyAvailableCount, FormatPurchaseButtonGachaCountInfo,
               FormatPurchaseButtonRemainTime, FormatRemainDailyAvailableCount, MessagePopupTimeIsOverDescription,
               MessagePopupTimeIsOverTitle);
NIMB_TEXT_KEYS(TimeCurrency, PurchasePopupRestockPrepareAlert, PurchasePopupRestockPrepareTimeFormat,
               PurchasePopupTitleFormat, PurchasePopupTitleFormat_EmptyTimeCurrency);
NIMB_TEXT_KEYS(TimeTicket, AlertAlreadyTimeCompleted, AlertNotOwnedTimeTicketItem,
               AskFormatOverUseTimeTicketWarning_Desc, AskOverUseTimeTicketWarning_Title, FormatOwnedTimeTicketCount);

}
