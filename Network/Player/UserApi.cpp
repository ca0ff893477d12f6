/*
 * Sends the requests about a player's progress and turns each answer into a Transaction, an
 * ordered list of commands tagged with its type. Nothing here changes the records: the commands
 * are merely handed back in the result. Each method builds a request, passes it to Send or TrySend
 * with a callback, and the callback makes the commands from the answer, from the arguments, or
 * from both. The methods are no coroutines and return while their task may still be pending, so
 * the callbacks capture arguments by value. A reference would dangle.
 */
#include "Network/Player/UserApi.h"

#include "Model/Records/Wire/Segments.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

// Home missions count most events by the event alone, but purchases from the blueprint magazine
// per category. A sub key given with another event is ignored here.
void AddHomeMission(CommandList& commands, const ClientSideCheckTarget& target) {
    if (target.Event != PlayEventType::Home_BuyBlueprintMagazineCategoryKey) {
        commands.Add<IncreaseCollectingDetailCommand>(target.Event);
    } else if (target.SubKey) {
        // The sub key's text becomes the category key, so sub key "12" counts for category "12".
        commands.Add<IncreaseCollectingBuyBlueprintMagazineCategoryCommand>(
            BlueprintMagazineCategoryKey(target.SubKey->ToString()));
    } else {
        throw ArgumentException("The mission counts categories, but none is given.");
    }
}

// Chooses the local counter for one target. An exception from here leaves the callback before its
// Transaction exists, so the commands of earlier targets are dropped as well.
void AddCount(CommandList& commands, const ClientSideCheckTarget& target) {
    switch (target.Target) {
        case Protocol::ProtoClientCheckMissionTargetType::AccountQuest:
        case Protocol::ProtoClientCheckMissionTargetType::CollectionQuest:
        case Protocol::ProtoClientCheckMissionTargetType::DailyMission:
            // The three kinds share one counter per event, and their sub key plays no part in it.
            commands.Add<IncreaseCollectingDetailCommand>(target.Event);
            return;
        case Protocol::ProtoClientCheckMissionTargetType::HomeMission: AddHomeMission(commands, target); return;
        case Protocol::ProtoClientCheckMissionTargetType::EventMission:
            // The sub key is passed on as it is, present or not.
            commands.Add<IncreaseEventCollectingCountCommand>(target.Event, target.SubKey);
            return;
        default: throw ArgumentOutOfRangeException("There is no such kind of mission.");
    }
}

// Writes one entry per target in the given order and keeps duplicates, just as the callback later
// adds one command per target.
Protocol::ProtoTriggerClientSideCheckMissionReq CreateRequest(const std::vector<ClientSideCheckTarget>& targets) {
    Protocol::ProtoTriggerClientSideCheckMissionReq request;
    for (const auto& target : targets) {
        auto& info = *request.add_targetlist();
        info.set_target(target.Target);
        // The event travels as the name of its enumerator, such as "LikeVillage". Renaming one in
        // PlayEventType therefore changes what the server receives.
        info.set_conditionkey(EnumName(target.Event));
        // Without a sub key the field stays unset.
        if (target.SubKey) info.set_subkey(target.SubKey->ToString());
    }
    return request;
}

// Picks the features that the answer reports as open, in its order. Asking for a feature is not
// enough: one returned in another state is left out, and the result may be empty.
std::vector<ManagedFeatureKey> FindUnlocked(const Protocol::ProtoUnlockManagedFeatureRes& response) {
    std::vector<ManagedFeatureKey> keys;
    for (const auto& feature : response.managedfeaturelist()) {
        const bool unlocked = feature.state() == Protocol::ProtoManagedFeatureState::Unlocked ||
                              feature.state() == Protocol::ProtoManagedFeatureState::MaintenanceUnlocked;
        if (unlocked) keys.emplace_back(feature.key());
    }
    return keys;
}

}

Task<LevelUpUserAbilityApiResult> UserApi::LevelUpUserAbilityAsync(AbilityKey abilityKey) {
    Protocol::ProtoLevelUpUserAbilityReq request;
    request.set_abilitykey(abilityKey.ToString());
    return Send(*_sender, Rpcs::LevelUpUserAbility, request,
                [](const Protocol::ProtoLevelUpUserAbilityRes& response, UtcTime requestTime) {
                    CommandList commands;
                    // A missing message would read as an empty key and level 0, so the ability is
                    // updated only when the answer has one.
                    if (response.has_ability()) {
                        commands.Add<UpdateUserAbilityCommand>(AbilityKey(response.ability().key()),
                                                               Level(response.ability().level()));
                    }
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    return Transaction(TransactionType::LevelUpUserAbility, std::move(commands));
                });
}

Task<StartWorkPlayerHomeLevelUpApiResult> UserApi::StartWorkPlayerHomeLevelUpAsync(SegmentGuid homeSegmentGuid) {
    // The request is empty. The segment is not sent, and serves only to aim the state command at
    // the player's home.
    return Send(*_sender, Rpcs::StartWorkPlayerHomeLevelUp, {},
                [homeSegmentGuid](const Protocol::ProtoStartWorkPlayerHomeLevelUpRes& response) {
                    CommandList commands;
                    // A robot is put to work only if the answer names one, while the segment state
                    // is updated in either case.
                    if (response.has_cleanrobot()) commands.Add<StartWorkCleanRobotCommand>(response.cleanrobot());
                    commands.Add<UpdateSegmentStateCommand>(homeSegmentGuid, GetState(response.homesegmentstate()));
                    return Transaction(TransactionType::StartWorkPlayerLevelUp, std::move(commands));
                });
}

Task<FinishWorkPlayerHomeLevelUpApiResult> UserApi::FinishWorkPlayerHomeLevelUpAsync(
    Level level, HomeLook look, SegmentGuid homeSegmentGuid, std::optional<StructureModel> structure) {
    // The request carries none of the arguments. Level, look and structure go straight from the
    // caller into the commands, so they must already fit the level being finished. The server
    // supplies the robot, the completion time and the segment state.
    return Send(*_sender, Rpcs::FinishWorkPlayerHomeLevelUp, {},
                [=](const Protocol::ProtoFinishWorkPlayerHomeLevelUpRes& response) {
                    CommandList commands;
                    commands.Add<FinishWorkCleanRobotCommand>(CleanRobotGuid(response.cleanrobotid()));
                    commands.Add<UpdateUserLevelCommand>(level);
                    commands.Add<UpdateSegmentBuildCompleteTimeCommand>(homeSegmentGuid,
                                                                        UtcTime(response.completetimemillisec()));
                    commands.Add<UpdateSegmentStateCommand>(homeSegmentGuid, GetState(response.homesegmentstate()));
                    // The structure is ignored for an unchanged look. For an updated one it is
                    // passed on even when empty, which means the common look of all homes.
                    if (look == HomeLook::Updated) {
                        commands.Add<UpdateSegmentStructureCommand>(homeSegmentGuid, structure);
                    }
                    return Transaction(TransactionType::FinishWorkPlayerLevelUp, std::move(commands));
                });
}

Task<ReceiveVeskMasterLevelRewardApiResult> UserApi::ReceiveVeskMasterLevelRewardAsync(int rewardAchieveIndex) {
    Protocol::ProtoReceiveVeskMasterLevelRewardReq request;
    request.set_rewardachieveindex(rewardAchieveIndex);
    return Send(*_sender, Rpcs::ReceiveVeskMasterLevelReward, request,
                [rewardAchieveIndex](const auto& response, UtcTime requestTime) {
                    CommandList commands;
                    // The index comes from the argument, not from the answer.
                    commands.Add<UpdateReceivedVeskMasterLevelRewardIndexCommand>(rewardAchieveIndex);
                    // Unlike the other item updates here, this one passes None for the UI change
                    // signal.
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::None, requestTime);
                    return Transaction(TransactionType::ReceiveVeskMasterLevelReward, std::move(commands));
                });
}

Task<TriggerClientSideCheckConditionApiResult> UserApi::TriggerClientSideCheckConditionAsync(
    std::vector<ClientSideCheckTarget> targets) {
    // The targets are copied into the callback, not moved. The order in which arguments are
    // evaluated is unspecified, so a move could empty the vector before CreateRequest reads it.
    // The callback takes no answer, so the counts follow from the targets alone.
    return Send(*_sender, Rpcs::TriggerClientSideCheckMission, CreateRequest(targets), [targets] {
        CommandList commands;
        for (const auto& target : targets) AddCount(commands, target);
        return Transaction(TransactionType::TriggerClientSideCheckMission, std::move(commands));
    });
}

Task<UnlockManagedFeatureApiResult> UserApi::UnlockManagedFeatureAsync(std::vector<ManagedFeatureKey> featureKeys) {
    Protocol::ProtoUnlockManagedFeatureReq request;
    for (const auto& key : featureKeys) request.add_managedfeaturekeylist(key.ToString());
    return Send(*_sender, Rpcs::UnlockManagedFeature, std::move(request),
                [](const Protocol::ProtoUnlockManagedFeatureRes& response) {
                    // The command gets the features that the server reports as unlocked, not the
                    // ones that were asked for.
                    return Transaction::Of<UnlockManagedFeatureCommand>(TransactionType::UnlockManagedFeature,
                                                                        FindUnlocked(response));
                });
}

Task<GetAccountAchievementRewardReceiptsApiResult> UserApi::GetAccountAchievementRewardReceiptsAsync() {
    return Send(*_sender, Rpcs::GetAccountAchievementRewardReceipts, {},
                [](const Protocol::ProtoGetAccountAchievementRewardReceiptsRes& response) {
                    CommandList commands;
                    // One command per receipt, so a player without receipts gets a transaction
                    // with no commands.
                    for (const auto& receipt : response.accountachievementrewardreceipts()) {
                        commands.Add<UpdateAccountAchievementDateCommand>(
                            AccountAchievementMemberKey(receipt.accountachievementkey()),
                            UtcTime(receipt.receivedunixmillisec()));
                    }
                    return Transaction(TransactionType::ReceiveAccountAchievementReward, std::move(commands));
                });
}

Task<ReceiveAccountAchievementRewardApiResult> UserApi::ReceiveAccountAchievementRewardAsync(
    AccountAchievementMemberKey key) {
    Protocol::ProtoReceiveAccountAchievementRewardReq request;
    request.set_accountachievementmemberkey(key.ToString());
    // The two refusals in ReceiveAccountAchievementRewardError reach the caller as values of the
    // result.
    return TrySend<ReceiveAccountAchievementRewardError>(
        *_sender, Rpcs::ReceiveAccountAchievementReward, request, [key](const auto& response, UtcTime requestTime) {
            CommandList commands;
            AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
            // This answer is not asked for a date, so the request time stands in. The receipts
            // above bring the server's own time instead.
            commands.Add<UpdateAccountAchievementDateCommand>(key, requestTime);
            return Transaction(TransactionType::ReceiveAccountAchievementReward, std::move(commands));
        });
}

}
