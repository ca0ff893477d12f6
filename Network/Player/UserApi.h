/*
 * Declares the calls that advance a player: abilities, the home's level, rewards, missions and
 * features. Callers hold an IUserApi, and UserApi implements it over the sender that it gets from
 * Api. Each call returns a Task whose result can carry the transaction made from the answer, and
 * applying that is left to the caller. The home's level up takes two calls, one to start the work
 * and one to finish it, both with the guid of the same home segment.
 */
#pragma once

#include <optional>

#include "Base/Records/StructureModel.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PlayEventType.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using LevelUpUserAbilityApiResult = SendResult<Protocol::ProtoLevelUpUserAbilityRes>;
using StartWorkPlayerHomeLevelUpApiResult = SendResult<Protocol::ProtoStartWorkPlayerHomeLevelUpRes>;
using FinishWorkPlayerHomeLevelUpApiResult = SendResult<Protocol::ProtoFinishWorkPlayerHomeLevelUpRes>;
using ReceiveVeskMasterLevelRewardApiResult = SendResult<Protocol::ProtoReceiveVeskMasterLevelRewardRes>;
using TriggerClientSideCheckConditionApiResult = SendResult<Protocol::ProtoTriggerClientSideCheckMissionRes>;
using UnlockManagedFeatureApiResult = SendResult<Protocol::ProtoUnlockManagedFeatureRes>;
using GetAccountAchievementRewardReceiptsApiResult = SendResult<Protocol::ProtoGetAccountAchievementRewardReceiptsRes>;

// The refusals that a caller can tell apart when claiming an achievement's reward: it was claimed
// already, or its condition is not met yet.
enum class ReceiveAccountAchievementRewardError {
    SVR_ERROR_58000_ALREADY_REWARDED_ACCOUNT_ACHIEVEMENT,
    SVR_ERROR_53001_NOT_SATISFY_COMPLETE_CONDITION,
};
using ReceiveAccountAchievementRewardApiResult =
    TrySendResult<Protocol::ProtoReceiveAccountAchievementRewardRes, ReceiveAccountAchievementRewardError>;

// Something happened that only the client can see, and that counts for a mission.
struct ClientSideCheckTarget {
    // Decides which counter goes up. A value that is none of the handled kinds makes the call
    // throw.
    Protocol::ProtoClientCheckMissionTargetType Target;
    // Sent to the server by the name of its enumerator.
    PlayEventType Event;
    // Narrows the event down, for example to one category. It is required for
    // Home_BuyBlueprintMagazineCategoryKey in a home mission, where leaving it out throws an
    // ArgumentException. It is sent whenever it is set, even for kinds whose local counter ignores
    // it.
    std::optional<AccumulatedPropertySubKey> SubKey;
};

// How the player gets on.
struct IUserApi {
    // Tells whether the new level changes the home's blocks. Only with Updated is the structure
    // looked at.
    enum class HomeLook { Unchanged, Updated };

    // Lets an implementation be destroyed through a pointer to the interface.
    virtual ~IUserApi() = default;
    // The new level comes from the answer. The ability stays as it is if the answer has none.
    virtual Task<LevelUpUserAbilityApiResult> LevelUpUserAbilityAsync(AbilityKey abilityKey) = 0;
    // The guid is not sent. It names the segment whose state the transaction updates.
    virtual Task<StartWorkPlayerHomeLevelUpApiResult> StartWorkPlayerHomeLevelUpAsync(SegmentGuid homeSegmentGuid) = 0;
    // The home may look different at its new level. Without blocks of its own it looks like all homes.
    virtual Task<FinishWorkPlayerHomeLevelUpApiResult> FinishWorkPlayerHomeLevelUpAsync(
        Level level, HomeLook look, SegmentGuid homeSegmentGuid, std::optional<StructureModel> structure) = 0;
    // On success the transaction records this same index as received.
    virtual Task<ReceiveVeskMasterLevelRewardApiResult> ReceiveVeskMasterLevelRewardAsync(int rewardAchieveIndex) = 0;
    // Throws an ArgumentOutOfRangeException for an unknown kind of mission.
    virtual Task<TriggerClientSideCheckConditionApiResult> TriggerClientSideCheckConditionAsync(
        std::vector<ClientSideCheckTarget> targets) = 0;
    // The result may unlock fewer features than were asked for, since it follows the states in the
    // answer.
    virtual Task<UnlockManagedFeatureApiResult> UnlockManagedFeatureAsync(
        std::vector<ManagedFeatureKey> featureKeys) = 0;
    // Brings the dates of the achievement rewards already received, one command for each receipt.
    virtual Task<GetAccountAchievementRewardReceiptsApiResult> GetAccountAchievementRewardReceiptsAsync() = 0;
    // Brings the items and dates the achievement with the time of the request.
    virtual Task<ReceiveAccountAchievementRewardApiResult> ReceiveAccountAchievementRewardAsync(
        AccountAchievementMemberKey key) = 0;
};

// Adds no state of its own: the sender and the constructors come from Api.
class UserApi : public Api, public IUserApi {
public:
    using Interfaces = Types<IUserApi>;
    using Api::Api;

    Task<LevelUpUserAbilityApiResult> LevelUpUserAbilityAsync(AbilityKey abilityKey) override;
    Task<StartWorkPlayerHomeLevelUpApiResult> StartWorkPlayerHomeLevelUpAsync(SegmentGuid homeSegmentGuid) override;
    Task<FinishWorkPlayerHomeLevelUpApiResult> FinishWorkPlayerHomeLevelUpAsync(
        Level level, HomeLook look, SegmentGuid homeSegmentGuid, std::optional<StructureModel> structure) override;
    Task<ReceiveVeskMasterLevelRewardApiResult> ReceiveVeskMasterLevelRewardAsync(int rewardAchieveIndex) override;
    Task<TriggerClientSideCheckConditionApiResult> TriggerClientSideCheckConditionAsync(
        std::vector<ClientSideCheckTarget> targets) override;
    Task<UnlockManagedFeatureApiResult> UnlockManagedFeatureAsync(std::vector<ManagedFeatureKey> featureKeys) override;
    Task<GetAccountAchievementRewardReceiptsApiResult> GetAccountAchievementRewardReceiptsAsync() override;
    Task<ReceiveAccountAchievementRewardApiResult> ReceiveAccountAchievementRewardAsync(
        AccountAchievementMemberKey key) override;
};

}
