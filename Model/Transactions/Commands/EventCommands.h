/*
 * Plain data for what changed in the game's events: when they were asked for, what the answer
 * held, which rewards were taken and what counts toward missions. Several types hold the same
 * fields and differ by their type or by the PlayEventType bound to it. The counting commands mark
 * the EventCollecting play conditions as dirty, while the group and member rewards mark the
 * Account ones. Static functions on some of the counting commands build them from server messages
 * and add them to a command list.
 */
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Base/Records/ItemTypes.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/CurrencyTypes.h"
#include "Base/Types/PlayEventType.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/TimeValues.h"
#include "Model/Records/Wire/ProtoList.h"
#include "Model/Transactions/Command.h"

// Events of the game and what counts for their missions.
namespace Nimb::Model {

// The server was asked for events.
struct UpdateRequestedEventRecordsCommand : ICommand {
    // The time is handed in by the caller and not read from a clock here.
    explicit UpdateRequestedEventRecordsCommand(UtcTime requestedTime) : RequestedTime(requestedTime) {}
    UtcTime RequestedTime;
};

// These two replace all events of a kind by those of the answer.
struct UpdateEventInfosCommand : ICommand {
    using Message = std::shared_ptr<const Protocol::ProtoGetInGameEventInfosRes>;
    explicit UpdateEventInfosCommand(Message message) : Proto(std::move(message)) {}
    // Shared and const, so an attendance and a mission command can hold one answer without copying
    // the message.
    Message Proto;
};
// Adds no field: the type alone tells which records the answer is meant for.
struct UpdateEventAttendanceRecordsCommand : UpdateEventInfosCommand {
    using UpdateEventInfosCommand::UpdateEventInfosCommand;
};
struct UpdateEventMissionRecordsCommand : UpdateEventInfosCommand {
    using UpdateEventInfosCommand::UpdateEventInfosCommand;
};

// Marks no play conditions as dirty, unlike the group and member rewards below.
struct ReceivedEventAttendanceRewardCommand : ICommand {
    ReceivedEventAttendanceRewardCommand(EventKey key, int receivedRewardDay)
        : Key(key), ReceivedRewardDay(receivedRewardDay) {}
    EventKey Key;
    int ReceivedRewardDay;
};
struct ReceivedEventGroupRewardCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    // A single key becomes a list of one, so a reader of Keys handles one reward and many alike.
    explicit ReceivedEventGroupRewardCommand(EventGroupKey key) : Keys{key} {}
    explicit ReceivedEventGroupRewardCommand(std::vector<EventGroupKey> keys) : Keys(std::move(keys)) {}
    std::vector<EventGroupKey> Keys;
};
struct ReceivedEventMemberRewardCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit ReceivedEventMemberRewardCommand(EventMissionKey key) : Keys{key} {}
    // An empty list is accepted and names no mission.
    explicit ReceivedEventMemberRewardCommand(std::vector<EventMissionKey> keys) : Keys(std::move(keys)) {}
    std::vector<EventMissionKey> Keys;
};

// Anything that happened, so many times.
struct IncreaseEventCollectingCountCommand
    : ICommand,
      CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::EventCollecting> {
    // The amount defaults to 1, so naming the event alone counts it once.
    explicit IncreaseEventCollectingCountCommand(PlayEventType eventType, int amount = 1)
        : EventType(eventType), Amount(amount) {}
    // An empty subKey gives the same command as the constructor above.
    IncreaseEventCollectingCountCommand(PlayEventType eventType, std::optional<AccumulatedPropertySubKey> subKey,
                                        int amount = 1)
        : EventType(eventType), SubKey(subKey), Amount(amount) {}

    PlayEventType EventType;
    std::optional<AccumulatedPropertySubKey> SubKey;
    int Amount;
};

// So much of one thing.
template <PlayEventType Event, class KeyType>
struct EventCollectingCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::EventCollecting> {
    // Bound to the type and not stored in the objects, so it can be read without a command at hand
    // and cannot differ between two commands of one type.
    static constexpr PlayEventType EventType = Event;

    // Takes the amount as given. TryAppend has already dropped what is below 1, but any other
    // caller must keep to the rule for Amount itself.
    EventCollectingCommand(KeyType key, int amount) : Key(key), Amount(amount) {}
    KeyType Key;
    // Never below 0.
    int Amount;
};

struct IncreaseEventCollectingBuyBlueprintMagazineCategoryCommand
    : EventCollectingCommand<PlayEventType::Event_BuyBlueprintMagazineCategoryKey, BlueprintMagazineCategoryKey> {
    // One purchase is one count. The base constructor is not inherited, so a caller cannot pass
    // another amount.
    explicit IncreaseEventCollectingBuyBlueprintMagazineCategoryCommand(BlueprintMagazineCategoryKey key)
        : EventCollectingCommand(key, 1) {}
};
// Inherits the base constructor, so here the caller gives the number, unlike for the magazine
// category.
struct IncreaseEventCollectingGachaBlockMachineKeyCommand
    : EventCollectingCommand<PlayEventType::Event_GachaBlockMachineKey, SpecialBlockMachineKey> {
    using EventCollectingCommand::EventCollectingCommand;
};

// TryAppend leaves out what has not changed, Appends does not.
struct IncreaseEventCollectingGetCurrencyCommand
    : EventCollectingCommand<PlayEventType::Event_GetCurrencyItem, ItemCurrencyType> {
    using EventCollectingCommand::EventCollectingCommand;
    // Throws for a gained currency that the game does not know. Commands added for earlier entries
    // stay in the list.
    static void TryAppend(CommandList& commands, const ProtoList<Protocol::ProtoCurrencyUpdatePair>& updates);
};
struct IncreaseEventCollectingSpendCurrencyCommand
    : EventCollectingCommand<PlayEventType::Event_SpendCurrencyItem, ItemCurrencyType> {
    using EventCollectingCommand::EventCollectingCommand;
    static void TryAppend(CommandList& commands, const ProtoList<Protocol::ProtoCurrencyUpdatePair>& updates);
};
struct IncreaseEventCollectingGetTimeCurrencyCommand
    : EventCollectingCommand<PlayEventType::Event_GetTimeCurrency, TimeCurrencyType> {
    using EventCollectingCommand::EventCollectingCommand;
    // The amounts sit in the entry itself here, while a currency pair keeps them in a nested
    // update result.
    static void TryAppend(CommandList& commands, const ProtoList<Protocol::ProtoTimeCurrencyUpdateResult>& updates);
};
struct IncreaseEventCollectingSpendTimeCurrencyCommand
    : EventCollectingCommand<PlayEventType::Event_SpendTimeCurrency, TimeCurrencyType> {
    using EventCollectingCommand::EventCollectingCommand;
    static void TryAppend(CommandList& commands, const ProtoList<Protocol::ProtoTimeCurrencyUpdateResult>& updates);
};
struct IncreaseEventCollectingGetFunctionalItemCommand
    : EventCollectingCommand<PlayEventType::Event_GetFunctionalItem, FunctionalItemKey> {
    using EventCollectingCommand::EventCollectingCommand;
    // Ten entries add ten commands, even if some of them gained nothing.
    static void Appends(CommandList& commands, const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates);
};
struct IncreaseEventCollectingSpendFunctionalItemCommand
    : EventCollectingCommand<PlayEventType::Event_SpendFunctionalItem, FunctionalItemKey> {
    using EventCollectingCommand::EventCollectingCommand;
    static void Appends(CommandList& commands, const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates);
};
struct IncreaseEventCollectingSpendSpecialBlockCommand
    : EventCollectingCommand<PlayEventType::Event_SpendSpecialBlockItem, BlockKey> {
    using EventCollectingCommand::EventCollectingCommand;
    static void Appends(CommandList& commands, const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates);
};
struct IncreaseEventCollectingCollectSpecialBlockCommand
    : EventCollectingCommand<PlayEventType::Event_CollectSpecialBlockKey, BlockKey> {
    using EventCollectingCommand::EventCollectingCommand;
    // Two sources feed this count: draws, and the acquired amounts of inventory updates.
    static void Appends(CommandList& commands, const ProtoList<Protocol::ProtoGachaPickUpSpecialBlockInfo>& blocks);
    static void Appends(CommandList& commands, const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates);
};

}
