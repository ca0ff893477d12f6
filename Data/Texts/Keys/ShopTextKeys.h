#pragma once

#include "Data/Texts/TextKeys.h"

// Shops, purchases and currencies.
namespace Nimb::Data {

NIMB_TEXT_KEYS(CashShopTextKeys, AlertTabAlreadyOpened, AlreadyPurchased, AvailablePeriodEnded, BuyCountLeft,
               DailyBuyCount, DailyRewardSendedToMail, EachDayFormat, FailedToProcess, Free, InvalidPackage,
               LockedCashShop, MonthlyBuyCount, NewBlocks, PeriodicPackageActivated, PreparingToRestockAlert,
               PreviousStepPurchaseRequired, PurchaseCanceled, PurchaseComplete, PurchaseRestore, RefreshExpiredPackage,
               RestockTimeLeft, SingleBuyPerAccount, SubscriptionActive, SubscriptionUntil, WeeklyBuyCount);
NIMB_TEXT_KEYS(CostumeShopTextKeys, AlreadyOwnedCostumeItemMessage, ExpiredLimitedStoreMessage,
               ExpiredLimitedStoreTitle, NotExistPurchableCostumeItemMessage, NotExistWearCostumeItemMessage);
NIMB_TEXT_KEYS(InAppPurchaseTextKeys, FailedPurchase, FailedPurchaseCustomerServiceRequired, FailedRestore,
               NotExistProductForRestore, PurchaseDeferred, PurchaseRestoreRequested, RestoreComplete,
               RestoreCompleteCheckMailBox, UserCancelled);
NIMB_TEXT_KEYS(MembershipTextKeys, AccumulatedPaymentCountFormatForReward, AccumulatedPaymentCountShortFormat,
               GoToMembershipPackage, LiteMembershipActiveFormat, LiteMembershipTitleFormat, Membership,
               MembershipBenefitAdditionalCountFormat, MembershipPackageNotAvailable, OneMonth, OneMonthPriceFormat,
               PayAfterNDaysFormat, PayAfterNMonthsFormat, SubscribedLiteDaysDescFormat, SubscribedTrialDaysDescFormat,
               TrialDayFormat);
NIMB_TEXT_KEYS(MileageShopTextKeys, ExpiredSeasonBlockMileageMessage, ExpiredSeasonBlockMileageReenterMessage,
               ExpiredSeasonBlockMileageTitle, InsufficientBlockMileageMessage, NotSoldMessage, RequireCountFormat);
NIMB_TEXT_KEYS(SpecialBlockGachaMachineTextKeys, AlertNotEnoughDailyAvailableCount, FormatPurchaseButtonGachaCountInfo,
               FormatPurchaseButtonRemainTime, FormatRemainDailyAvailableCount, MessagePopupTimeIsOverDescription,
               MessagePopupTimeIsOverTitle);
NIMB_TEXT_KEYS(TimeCurrencyTextKeys, PurchasePopupRestockPrepareAlert, PurchasePopupRestockPrepareTimeFormat,
               PurchasePopupTitleFormat, PurchasePopupTitleFormat_EmptyTimeCurrency);
NIMB_TEXT_KEYS(TimeTicketTextKeys, AlertAlreadyTimeCompleted, AlertNotOwnedTimeTicketItem,
               AskFormatOverUseTimeTicketWarning_Desc, AskOverUseTimeTicketWarning_Title, FormatOwnedTimeTicketCount);

}
