/*
 * Describes the player's progress as data: counters, achievements, quests, tutorial flags, daily
 * missions and the rewards already taken. Constructors fill the commands, and those who receive
 * them do the change; only the achievement counter also has helpers that add its commands to a
 * CommandList. The base list matters as much as the fields, because
 * CommandPlayConditionDirtyAttribute ties a command to a kind of play condition: Account for many
 * of them, Achievement for the collecting counter. A large answer is shared through a pointer,
 * while smaller values are held directly.
 */
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PlayEventType.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Base/Types/VillageKeys.h"
#include "Model/Records/Progress/DailyMissionRecordSet.h"
#include "Model/Records/Quests/QuestRecord.h"
#include "Model/Records/Wire/ProtoList.h"
#include "Model/Transactions/Command.h"

// What the player has counted, achieved and received. The server counts too: what it tells later replaces these.
namespace Nimb::Model {

// Counters since the player's first day.
struct AccumulatedCountCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    // Leaves SubKey empty, so Key alone names the counter.
    AccumulatedCountCommand(AccumulatedPropertyKey key, int amount) : Key(key), Amount(amount) {}
    // With a sub key the command names one part of the counter, for example a single item. Passing
    // std::nullopt gives the same command as the shorter constructor.
    AccumulatedCountCommand(AccumulatedPropertyKey key, std::optional<AccumulatedPropertySubKey> subKey, int amount)
        : Key(key), SubKey(subKey), Amount(amount) {}

    AccumulatedPropertyKey Key;
    std::optional<AccumulatedPropertySubKey> SubKey;
    // The derived type decides how to read this: a step to add in IncreaseAccumulatedCountCommand,
    // the new total in SetAccumulatedCountCommand. With 7 counted so far, 3 leads to 10 in the
    // first and to 3 in the second.
    int Amount;
};
struct IncreaseAccumulatedCountCommand : AccumulatedCountCommand {
    using AccumulatedCountCommand::AccumulatedCountCommand;
    // The event happened once: commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::ShareCount)
    explicit IncreaseAccumulatedCountCommand(PlayEventType event);
};
// Adds no fields of its own. It is a separate type so that a total cannot be taken for a step.
struct SetAccumulatedCountCommand : AccumulatedCountCommand {
    using AccumulatedCountCommand::AccumulatedCountCommand;
};

// The prop of a site was collected. Counts for its group of props.
struct IncreaseAccumulatedResourcePropCommand : ICommand,
                                                CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit IncreaseAccumulatedResourcePropCommand(Base::VillageSiteIndex index) : VillageSiteIndex(index) {}
    // Only the site is carried. The group of props has to be found from this index by the
    // receiver, so the site must still be known when the command is handled.
    Base::VillageSiteIndex VillageSiteIndex;
};
struct IncreaseAccumulatedRestrictCorePropCommand : ICommand,
                                                    CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    // Carries no amount, so one command stands for one collected prop.
    explicit IncreaseAccumulatedRestrictCorePropCommand(Base::RestrictAreaKey key) : RestrictAreaKey(key) {}
    Base::RestrictAreaKey RestrictAreaKey;
};

// The key is passed beside the message and is not compared with it here, so the caller must pair
// the answer with the achievement that it was asked for.
struct UpdateAchievementProgressCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using Message = std::shared_ptr<const Protocol::ProtoGetSeasonAchievementInfoRes>;

    UpdateAchievementProgressCommand(AchievementKey key, Message message) : Key(key), Proto(std::move(message)) {}
    AchievementKey Key;
    // Shared and const: the command keeps the whole answer alive without copying it, and its
    // receivers can read it but not change it.
    Message Proto;
};
// Carries the points as a final value and not as a gain, together with the time that belongs to
// it. A receiver must not add it to the points it already has.
struct ReceiveAchievementPointCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    ReceiveAchievementPointCommand(Base::AchievementMemberKey key, AchievementPoint finalPoint, UtcTime lastUpdateTime)
        : AchievementMemberKey(key), FinalAchievementPoint(finalPoint), LastUpdateTime(lastUpdateTime) {}
    Base::AchievementMemberKey AchievementMemberKey;
    AchievementPoint FinalAchievementPoint;
    UtcTime LastUpdateTime;
};
// Says up to which point rewards were received, which is a different value from the points reached
// in ReceiveAchievementPointCommand. It has no play condition attribute.
struct UpdateLastReceivedAchievementPointCommand : ICommand {
    explicit UpdateLastReceivedAchievementPointCommand(AchievementPoint point) : LastReceivedAchievementPoint(point) {}
    AchievementPoint LastReceivedAchievementPoint;
};
// One step of an achievement counter. It differs from IncreaseAccumulatedCountCommand in that it
// keeps the event itself and the time of the request instead of a ready key, and in that it
// concerns conditions of the kind Achievement.
struct IncreaseAchievementCollectingCountCommand
    : ICommand,
      CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Achievement> {
    // For events that are counted as a whole, with no sub key. The default amount of 1 means that
    // the event happened once.
    IncreaseAchievementCollectingCountCommand(UtcTime requestTime, PlayEventType eventType, int amount = 1)
        : RequestTime(requestTime), EventType(eventType), Amount(amount) {}
    // The sub key comes before the amount, so a call that has both must keep this order. The
    // Appends methods use this constructor with an item key.
    IncreaseAchievementCollectingCountCommand(UtcTime requestTime, PlayEventType eventType,
                                              std::optional<AccumulatedPropertySubKey> subKey, int amount = 1)
        : RequestTime(requestTime), EventType(eventType), SubKey(subKey), Amount(amount) {}
    // One for each item that the player got, or used up.
    static void AppendsCollect(CommandList& commands, const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates,
                               UtcTime requestTime, PlayEventType eventType);
    // Adds to the end of the list and leaves the commands that are already there. An update
    // without a consumed amount is passed over, so the list may not grow at all.
    static void AppendsSpend(CommandList& commands, const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates,
                             UtcTime requestTime, PlayEventType eventType);

    UtcTime RequestTime;
    PlayEventType EventType;
    // Empty when the event is not split up by item.
    std::optional<AccumulatedPropertySubKey> SubKey;
    int Amount;
};
struct UpdateAccountAchievementDateCommand : ICommand {
    // Key and time are both given by the caller; the constructor does not read a clock.
    UpdateAccountAchievementDateCommand(AccountAchievementMemberKey key, UtcTime time) : Key(key), Time(time) {}
    AccountAchievementMemberKey Key;
    // Of the reward.
    UtcTime Time;
};

// Names a single block group. To take back the state of all groups, use
// ResetAllCollectingBookRewardInfoCommand, which needs no key.
struct ReceiveCollectingBookRewardInfoCommand : ICommand,
                                                CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit ReceiveCollectingBookRewardInfoCommand(BlockGroupKey key) : Key(key) {}
    BlockGroupKey Key;
};
struct ResetAllCollectingBookRewardInfoCommand : ICommand,
                                                 CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {};

// These two change nothing: quests go on as the game shows them. Subscribers hear of them.
struct StartQuestCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    // Takes the whole record by value, so subscribers can read the quest without looking it up.
    explicit StartQuestCommand(Model::QuestRecord quest) : QuestRecord(std::move(quest)) {}
    // A group starts with its first quest, so this is true for the first member index and false
    // for the second or any later one.
    bool IsGroupStarted() const { return QuestRecord.MemberIndex().IsFirst(); }
    Model::QuestRecord QuestRecord;
};
struct CompleteQuestCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    // The command has only the quest's key and no record, so it cannot work out the end of a group
    // as IsGroupStarted works out the beginning. The caller has to know it and say so.
    CompleteQuestCommand(bool isGroupCompleted, Base::QuestKey key)
        : IsGroupCompleted(isGroupCompleted), QuestKey(key) {}
    bool IsGroupCompleted;
    Base::QuestKey QuestKey;
};
struct SetTutorialFlagCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    // Setting a flag is the usual case and needs only its number. Pass false to mark it as not
    // triggered.
    explicit SetTutorialFlagCommand(int flag, bool triggered = true) : Flag(flag), Triggered(triggered) {}
    int Flag;
    bool Triggered;
};

// Replaces all missions of the day.
struct UpdateDailyMissionInfosCommand : ICommand {
    // The vector is taken over as it is, neither sorted nor checked for duplicates. Since it
    // replaces the missions, it must be complete: an empty one leaves none.
    UpdateDailyMissionInfosCommand(std::vector<DailyMissionRecord> records, UtcTime createTime)
        : DailyMissionRecords(std::move(records)), CreateTime(createTime) {}
    std::vector<DailyMissionRecord> DailyMissionRecords;
    // One time for the whole set, not for a single mission.
    UtcTime CreateTime;
};
// For the reward of one mission. The reward for finishing all of them has its own command, which
// needs no mission key.
struct ReceivedDailyMissionSingleRewardCommand : ICommand {
    explicit ReceivedDailyMissionSingleRewardCommand(DailyMissionKey key) : Key(key) {}
    DailyMissionKey Key;
};
struct ReceivedDailyMissionAllCompleteRewardCommand : ICommand {
    // Both parameters are bool, so a swapped call still compiles: the free reward comes first, the
    // special one second. Both states are always sent together.
    ReceivedDailyMissionAllCompleteRewardCommand(bool free, bool special)
        : ReceivedFreeAllCompleteReward(free), ReceivedSpecialAllCompleteReward(special) {}
    bool ReceivedFreeAllCompleteReward;
    bool ReceivedSpecialAllCompleteReward;
};

}
