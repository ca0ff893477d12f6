/*
 * Declares the calls for season achievements, with an interface so that callers can depend on
 * IAchievementApi alone. The result types say how a call is made: SendResult for the three direct
 * ones and TrySendIndirectResult for the one that nobody waits for. The keys and points are typed,
 * and the implementation turns them into the plain values of the protocol.
 */
#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using GetSeasonAchievementInfoApiResult = SendResult<Protocol::ProtoGetSeasonAchievementInfoRes>;
using GetSeasonAchievementInfoIndirectApiResult = TrySendIndirectResult<Protocol::ProtoGetSeasonAchievementInfoRes>;
using ReceiveSeasonAchievementPointApiResult = SendResult<Protocol::ProtoReceiveSeasonAchievementPointRes>;
using ReceiveSeasonAchievementRewardApiResult = SendResult<Protocol::ProtoReceiveSeasonAchievementRewardRes>;

// The achievements of a season.
struct IAchievementApi {
    virtual ~IAchievementApi() = default;
    // Of the running season, whose key the caller knows.
    virtual Task<GetSeasonAchievementInfoApiResult> GetSeasonAchievementInfoAsync(AchievementKey key) = 0;
    // The same while nobody waits for it.
    virtual Task<GetSeasonAchievementInfoIndirectApiResult> GetSeasonAchievementInfoIndirectAsync(
        AchievementKey key) = 0;
    // The key names one member of the achievements; the answer brings both the points gained and
    // the new total.
    virtual Task<ReceiveSeasonAchievementPointApiResult> ReceiveSeasonAchievementPointAsync(
        AchievementMemberKey key) = 0;
    // reachedPoint goes out as the key of the reward and is then recorded as the last one
    // received.
    virtual Task<ReceiveSeasonAchievementRewardApiResult> ReceiveSeasonAchievementRewardAsync(
        AchievementPoint reachedPoint) = 0;
};

// The inherited constructor is enough, as the class adds no fields of its own.
class AchievementApi : public Api, public IAchievementApi {
public:
    using Interfaces = Types<IAchievementApi>;
    using Api::Api;

    Task<GetSeasonAchievementInfoApiResult> GetSeasonAchievementInfoAsync(AchievementKey key) override;
    Task<GetSeasonAchievementInfoIndirectApiResult> GetSeasonAchievementInfoIndirectAsync(AchievementKey key) override;
    Task<ReceiveSeasonAchievementPointApiResult> ReceiveSeasonAchievementPointAsync(AchievementMemberKey key) override;
    Task<ReceiveSeasonAchievementRewardApiResult> ReceiveSeasonAchievementRewardAsync(
        AchievementPoint reachedPoint) override;
};

}
