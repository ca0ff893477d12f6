/*
 * Gives each shop request a result type that pairs the protocol response with the ways the request
 * can fail. Three families appear: TrySendResult adds an enum of expected server errors,
 * SendResult names the response alone, and TrySendIndirectResult serves the Indirect calls. The
 * enums overlap in names but are separate types, so an error of one request cannot be passed as an
 * error of another unless an alias joins them.
 */
#pragma once

#include "Network/Player/Fwd.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

/* The numbers are part of the names and not the values. No enumerator is given a value, so
   counting starts at 0: the one named 53820 is 0 and the one named 53800 is 1. Casting 53800 to
   this type would match neither. */
enum class GetCashShopScriptError {
    SVR_ERROR_53820_COULD_NOT_FIND_CASH_SHOP_SCRIPT_IMAGE,
    SVR_ERROR_53800_NOT_EXIST_CASH_SHOP_SCRIPT,
};
using GetCashShopScriptApiResult = TrySendResult<Protocol::ProtoGetCashShopScriptRes, GetCashShopScriptError>;

/* The same name has another value than in the enum above: 53800 is 0 here and 1 there. Compare by
   enumerator, never by integer. BuyLiteMembershipError is an alias of this type, so an enumerator
   added here also becomes an error of the lite membership purchase, and overloads for both names
   would collide. */
enum class BuyMerchandiseByCurrencyError {
    SVR_ERROR_53800_NOT_EXIST_CASH_SHOP_SCRIPT,
    SVR_ERROR_53802_EXCEED_PURCHASABLE_COUNT,
    SVR_ERROR_53803_NOT_IN_AVAILABLE_TERM_NOW,
    SVR_ERROR_53804_NOT_IN_ACTIVATED_TERM_NOW,
    SVR_ERROR_53805_PERIODIC_DURATION_NOT_OVER,
    SVR_ERROR_53812_UNDEFINED_BILLING_API_RESULT_CODE,
    SVR_ERROR_53813_FAIL_TO_VERIFY_RECEIPT,
    SVR_ERROR_53814_FAIL_TO_COMPLETE_RECEIPT,
    SVR_ERROR_53815_ALREADY_COMPLETED_RECEIPT,
    SVR_ERROR_53816_FAIL_TO_GET_BILLING_HISTORY,
    SVR_ERROR_30005_PLATFORM_API_RESPONSE_INVALID,
    SVR_ERROR_30004_PLATFORM_API_REQUEST_FAIL,
    SVR_ERROR_53818_NOT_BUY_ALL_PREV_STEP_PACKAGE,
};
using BuyMerchandiseByCurrencyApiResult =
    TrySendResult<Protocol::ProtoBuyMerchandiseByCurrencyRes, BuyMerchandiseByCurrencyError>;
using BuyLiteMembershipError = BuyMerchandiseByCurrencyError;
using BuyLiteMembershipApiResult = TrySendResult<Protocol::ProtoBuyMembershipLiteRes, BuyLiteMembershipError>;

/* Repeats all 13 errors of the currency purchase and adds four: 20100, 53821, 53822 and 53823.
   Since 20100 stands second, the values after it shift by one or more, so 53802 is 2 here but 1 in
   the currency enum. */
enum class BuyMerchandiseByCashError {
    SVR_ERROR_53800_NOT_EXIST_CASH_SHOP_SCRIPT,
    SVR_ERROR_20100_COULD_NOT_FIND_IN_SCRIPT_FILE,
    SVR_ERROR_53802_EXCEED_PURCHASABLE_COUNT,
    SVR_ERROR_53803_NOT_IN_AVAILABLE_TERM_NOW,
    SVR_ERROR_53804_NOT_IN_ACTIVATED_TERM_NOW,
    SVR_ERROR_53805_PERIODIC_DURATION_NOT_OVER,
    SVR_ERROR_53812_UNDEFINED_BILLING_API_RESULT_CODE,
    SVR_ERROR_53821_NOT_EXIST_MEMBERSHIP_ONLY_PACKAGE_BENEFIT,
    SVR_ERROR_53813_FAIL_TO_VERIFY_RECEIPT,
    SVR_ERROR_53814_FAIL_TO_COMPLETE_RECEIPT,
    SVR_ERROR_53815_ALREADY_COMPLETED_RECEIPT,
    SVR_ERROR_53816_FAIL_TO_GET_BILLING_HISTORY,
    SVR_ERROR_30005_PLATFORM_API_RESPONSE_INVALID,
    SVR_ERROR_30004_PLATFORM_API_REQUEST_FAIL,
    SVR_ERROR_53818_NOT_BUY_ALL_PREV_STEP_PACKAGE,
    SVR_ERROR_53822_RECEIPT_BELONG_TO_OTHER_USER,
    SVR_ERROR_53823_ALREADY_CANCELED_RECEIPT,
};
using BuyMerchandiseByCashApiResult = TrySendResult<Protocol::ProtoBuyMerchandiseByCashRes, BuyMerchandiseByCashError>;

/* Shares the receipt, billing and platform errors with the cash purchase and adds the four from
   30000 to 30008 about subscriptions. It lists no script or term errors, so a handler copied from
   the cash purchase will not compile unchanged. */
enum class BuySubscriptionByCashError {
    SVR_ERROR_53813_FAIL_TO_VERIFY_RECEIPT,
    SVR_ERROR_53814_FAIL_TO_COMPLETE_RECEIPT,
    SVR_ERROR_53815_ALREADY_COMPLETED_RECEIPT,
    SVR_ERROR_30000_SUBSCRIPTION_PRODUCT_ALREADY_ACTIVE,
    SVR_ERROR_30001_PLATFORM_SUBSCRIPTION_REQUEST_FAIL,
    SVR_ERROR_53812_UNDEFINED_BILLING_API_RESULT_CODE,
    SVR_ERROR_53816_FAIL_TO_GET_BILLING_HISTORY,
    SVR_ERROR_30005_PLATFORM_API_RESPONSE_INVALID,
    SVR_ERROR_30004_PLATFORM_API_REQUEST_FAIL,
    SVR_ERROR_30007_SUBSCRIPTION_RECEIPT_ALREADY_ACTIVE_DIFFERENT_MID,
    SVR_ERROR_30008_SUBSCRIPTION_RENEW_DIFFERENT_MID,
};
using BuySubscriptionByCashApiResult =
    TrySendResult<Protocol::ProtoBuySubscriptionByCashRes, BuySubscriptionByCashError>;

using GetCashShopPurchaseInfoApiResult = SendResult<Protocol::ProtoGetCashShopPurchaseInfoRes>;
using BuyBlockByBlockMileageApiResult = SendResult<Protocol::ProtoBuyBlockByBlockMileageRes>;
using BuyBlockBySeasonBlockMileageApiResult = SendResult<Protocol::ProtoBuyBlockBySeasonBlockMileageRes>;
using GetGameSubscriptionInfoApiResult = SendResult<Protocol::ProtoGetGameSubscriptionInfoRes>;
using BuySubscriptionTrialApiResult = SendResult<Protocol::ProtoBuySubscriptionTrialRes>;

using ActivateMerchandisePackageIndirectApiResult = TrySendIndirectResult<Protocol::ProtoActivateMerchandisePackageRes>;
using ReceiveDailyRewardOfPeriodicMerchandiseIndirectApiResult =
    TrySendIndirectResult<Protocol::ProtoReceiveDailyRewardOfMerchandisePeriodicRes>;
using GetGameSubscriptionInfoIndirectApiResult = TrySendIndirectResult<Protocol::ProtoGetGameSubscriptionInfoRes>;

}
