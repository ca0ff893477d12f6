/*
 * Declares the interface for daily missions, its result and error types, and the class that
 * implements it. Missions are fetched first, then claimed one by one by key, and the reward for
 * the full day is claimed against a pass key.
 */
#pragma once

#include <optional>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

// Shared by both claims through the alias below, so a value added here becomes possible in both
// result types and callers of either must handle it.
enum class ReceiveDailyMissionSingleCompleteRewardError {
    SVR_ERROR_53902_INVALID_VESK_PASS_KEY,
    SVR_ERROR_53900_NOT_THE_VESK_PASS_PERIOD,
};
using ReceiveDailyMissionAllCompleteRewardError = ReceiveDailyMissionSingleCompleteRewardError;
using ReceiveDailyMissionSingleCompleteRewardApiResult =
    TrySendResult<Protocol::ReceiveDailyMissionSingleComplateReward3Res, ReceiveDailyMissionSingleCompleteRewardError>;
using ReceiveDailyMissionAllCompleteRewardApiResult =
    TrySendResult<Protocol::ReceiveDailyMission3AllCompleteRewardRes, ReceiveDailyMissionAllCompleteRewardError>;
using GetDailyMissionInfoApiResult = SendResult<Protocol::ProtoGetDailyMission3InfoRes>;

struct IDailyMissionApi {
    virtual ~IDailyMissionApi() = default;
    // Also brings back whether the free and the paid reward for the full day were received, so it
    // restores that state as well as the missions.
    virtual Task<GetDailyMissionInfoApiResult> GetDailyMissionInfoAsync() = 0;
    // Identifies the mission by key only; the pass gains its experience from the reply.
    virtual Task<ReceiveDailyMissionSingleCompleteRewardApiResult> ReceiveDailyMissionSingleCompleteRewardAsync(
        DailyMissionKey key) = 0;
    // For a day with all missions done. The context names an advertisement that the player has watched for it.
    virtual Task<ReceiveDailyMissionAllCompleteRewardApiResult> ReceiveDailyMissionAllCompleteRewardAsync(
        VeskPassKey key, bool wantToReceiveFreeReward, bool wantToReceivePaidReward,
        std::optional<std::string> adContextId) = 0;
};

// Keeps neither missions nor flags; both live in the model and change through transactions.
class DailyMissionApi : public Api, public IDailyMissionApi {
public:
    using Interfaces = Types<IDailyMissionApi>;
    using Api::Api;

    Task<GetDailyMissionInfoApiResult> GetDailyMissionInfoAsync() override;
    Task<ReceiveDailyMissionSingleCompleteRewardApiResult> ReceiveDailyMissionSingleCompleteRewardAsync(
        DailyMissionKey key) override;
    Task<ReceiveDailyMissionAllCompleteRewardApiResult> ReceiveDailyMissionAllCompleteRewardAsync(
        VeskPassKey key, bool wantToReceiveFreeReward, bool wantToReceivePaidReward,
        std::optional<std::string> adContextId) override;
};

}
