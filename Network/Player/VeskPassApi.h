/*
 * Defines the calls for the pass of a season and the errors that a caller can tell apart. Callers
 * use IVeskPassApi, and VeskPassApi implements it over the sender that it inherits from Api. Each
 * call has its own response type, which an alias pairs with an error enum. GetVeskPassInfoAsync
 * takes no key; the other four need a VeskPassKey, so their enums also have a value for an invalid
 * one.
 */
#pragma once

#include "Base/Types/LevelKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

// The server's number is only part of the name. The enumerators count from 0, so 53900 is 0 here
// but 1 in the two enums below, and a cast between them would change the meaning.
enum class GetVeskPassInfoError {
    SVR_ERROR_53900_NOT_THE_VESK_PASS_PERIOD,
};
using GetVeskPassInfoApiResult = TrySendResult<Protocol::ProtoGetVeskPassInfoRes, GetVeskPassInfoError>;

// Three calls share this type through aliases, so a value added here becomes a possible error of
// unlocking levels and of rewards over the maximum level too.
enum class ReceiveVeskPassRewardError {
    SVR_ERROR_53902_INVALID_VESK_PASS_KEY,
    SVR_ERROR_53900_NOT_THE_VESK_PASS_PERIOD,
};
using ReceiveVeskPassRewardApiResult =
    TrySendResult<Protocol::ProtoReceiveVeskPassRewardRes, ReceiveVeskPassRewardError>;
using UnlockVeskPassLevelByCrystalError = ReceiveVeskPassRewardError;
using UnlockVeskPassLevelByCrystalApiResult =
    TrySendResult<Protocol::ProtoUnlockVeskPassLevelByCrystalRes, UnlockVeskPassLevelByCrystalError>;
using ReceiveOverMaxLevelRewardError = ReceiveVeskPassRewardError;
using ReceiveOverMaxLevelRewardApiResult =
    TrySendResult<Protocol::ProtoReceiveOverMaxLevelRewardRes, ReceiveOverMaxLevelRewardError>;

// Purchases need more values than the enum above: for the receipt, and for a pass already bought
// in the period.
enum class BuyVeskPassByCashError {
    SVR_ERROR_53902_INVALID_VESK_PASS_KEY,
    SVR_ERROR_53900_NOT_THE_VESK_PASS_PERIOD,
    SVR_ERROR_53904_ALREADY_BOUGHT_VESK_PASS_IN_THIS_PERIOD,
    SVR_ERROR_53813_FAIL_TO_VERIFY_RECEIPT,
    SVR_ERROR_53814_FAIL_TO_COMPLETE_RECEIPT,
    SVR_ERROR_53815_ALREADY_COMPLETED_RECEIPT,
    SVR_ERROR_53822_RECEIPT_BELONG_TO_OTHER_USER,
    SVR_ERROR_53823_ALREADY_CANCELED_RECEIPT,
};
using BuyVeskPassByCashApiResult = TrySendResult<Protocol::ProtoBuyVeskPassByCashRes, BuyVeskPassByCashError>;

// The pass of a season, with a reward for each level.
struct IVeskPassApi {
    virtual ~IVeskPassApi() = default;
    virtual Task<GetVeskPassInfoApiResult> GetVeskPassInfoAsync(bool ignoreNotVeskPassSeason) = 0;
    virtual Task<UnlockVeskPassLevelByCrystalApiResult> UnlockVeskPassLevelByCrystalAsync(VeskPassKey key,
                                                                                          Level targetLevel) = 0;
    virtual Task<BuyVeskPassByCashApiResult> BuyVeskPassByCashAsync(
        VeskPassKey key, const Protocol::ProtoCashShopPaymentInfo& paymentInfo) = 0;
    // All rewards up to the level that the player has reached.
    virtual Task<ReceiveVeskPassRewardApiResult> ReceiveVeskPassRewardAsync(VeskPassKey key) = 0;
    virtual Task<ReceiveOverMaxLevelRewardApiResult> ReceiveOverMaxLevelRewardAsync(VeskPassKey key) = 0;
};

// Inherits the constructor of Api, so a sender is all it needs.
class VeskPassApi : public Api, public IVeskPassApi {
public:
    using Interfaces = Types<IVeskPassApi>;
    using Api::Api;

    Task<GetVeskPassInfoApiResult> GetVeskPassInfoAsync(bool ignoreNotVeskPassSeason) override;
    Task<UnlockVeskPassLevelByCrystalApiResult> UnlockVeskPassLevelByCrystalAsync(VeskPassKey key,
                                                                                  Level targetLevel) override;
    Task<BuyVeskPassByCashApiResult> BuyVeskPassByCashAsync(
        VeskPassKey key, const Protocol::ProtoCashShopPaymentInfo& paymentInfo) override;
    Task<ReceiveVeskPassRewardApiResult> ReceiveVeskPassRewardAsync(VeskPassKey key) override;
    Task<ReceiveOverMaxLevelRewardApiResult> ReceiveOverMaxLevelRewardAsync(VeskPassKey key) override;
};

}
