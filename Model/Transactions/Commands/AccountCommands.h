/*
 * Holds the changes to the player's account as plain data: level, name, tag, master progress,
 * features, abilities and rewards. A constructor takes over the values, and a committer later
 * applies them, so nothing here touches a record. The marker bases tell which commands concern
 * telemetry and which can change the outcome of account play conditions, so a new command needs
 * the markers that fit what it changes.
 */
#pragma once

#include <string>
#include <vector>

#include "Base/Records/RewardGroup.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Model/Records/Wire/ProtoList.h"
#include "Model/Transactions/Command.h"

namespace Nimb::Model {

// The home has reached a level.
struct UpdateUserLevelCommand : ICommand,
                                AppContextDirtyAttribute,
                                CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit UpdateUserLevelCommand(Level afterLevel) : AfterLevel(afterLevel) {}
    // The level reached and not the gain: from 4 to 5 this is 5.
    Level AfterLevel;
};

struct SetUserNameCommand : ICommand,
                            AppContextDirtyAttribute,
                            CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit SetUserNameCommand(std::string name) : Name(std::move(name)) {}
    std::string Name;
};

struct SetSerialTagCommand : ICommand, AppContextDirtyAttribute {
    explicit SetSerialTagCommand(Base::SerialTag serialTag) : SerialTag(serialTag) {}
    // The member bears the name of its type, so the type has to be written with Base:: here and in
    // the constructor.
    Base::SerialTag SerialTag;
};

struct UpdateReceivedVeskMasterLevelRewardIndexCommand : ICommand {
    explicit UpdateReceivedVeskMasterLevelRewardIndexCommand(int index) : Index(index) {}
    int Index;
};

// Both sides of the change are kept, so the gain can be told from the command alone: 120 before
// and 150 after mean 30 gained.
struct UpdateReceivedVeskMasterExpCommand : ICommand, AppContextDirtyAttribute {
    explicit UpdateReceivedVeskMasterExpCommand(const Protocol::ProtoVeskMasterExpUpdateResult& message);
    VeskMasterExp BeforeVeskMasterExp, AfterVeskMasterExp;
    Level BeforeLevel, AfterLevel;
};

// Shared data of the two commands below. They add no fields, so only their type, by which a
// CommitMethod is registered, tells unlocking some from replacing all.
struct ManagedFeaturesCommand : ICommand {
    explicit ManagedFeaturesCommand(std::vector<ManagedFeatureKey> unlockedFeatures)
        : UnlockedFeatures(std::move(unlockedFeatures)) {}
    explicit ManagedFeaturesCommand(const ProtoList<std::string>& keys);
    std::vector<ManagedFeatureKey> UnlockedFeatures;
};
struct UnlockManagedFeatureCommand : ManagedFeaturesCommand {
    using ManagedFeaturesCommand::ManagedFeaturesCommand;
};
// Locks all others.
struct ReplaceAllManagedFeaturesCommand : ManagedFeaturesCommand {
    using ManagedFeaturesCommand::ManagedFeaturesCommand;
};

// Sets one feature either way, where UnlockManagedFeatureCommand carries a list and no flag.
struct SetManagedFeatureCommand : ICommand {
    SetManagedFeatureCommand(Base::ManagedFeatureKey key, bool unlocked) : ManagedFeatureKey(key), Unlocked(unlocked) {}
    Base::ManagedFeatureKey ManagedFeatureKey;
    bool Unlocked;
};

struct UpdateUserAbilityCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    UpdateUserAbilityCommand(Base::AbilityKey key, Base::Level level) : AbilityKey(key), Level(level) {}
    Base::AbilityKey AbilityKey;
    Base::Level Level;
};

// Of the few answers that name a reward and not what the player has afterwards. The client adds it up by itself.
struct ReceiveRewardCommand : ICommand,
                              AppContextDirtyAttribute,
                              CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit ReceiveRewardCommand(RewardGroup reward) : Reward(std::move(reward)) {}
    // Throws what RewardGroup::Parse throws.
    explicit ReceiveRewardCommand(std::string_view rewardScript) : Reward(RewardGroup::Parse(rewardScript)) {}
    // Something to add and not a final balance, so committing the command twice would count the
    // reward twice.
    RewardGroup Reward;
};

}
