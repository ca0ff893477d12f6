/*
 * Describes changes to the player's inventories as plain data, in three forms: one item, a list of
 * items, or a whole inventory. Class templates hold the shared fields, and small derived types
 * bind a key type and name the inventory. Badges and backgrounds use flags instead of amounts when
 * they are updated, but numbers when they are replaced. The commit results at the end report what
 * applying such a command brought about, and the functions in InventoryCommandUtils create
 * commands when the inventory is known at run time.
 */
#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Village/PipoMannequinRecords.h"
#include "Model/Records/Wire/ProtoList.h"
#include "Model/Transactions/Command.h"

// All amounts are those that the player has afterwards.
namespace Nimb::Model {

// A list and not a dictionary, so it keeps the order and a key can come twice.
template <class Key>
using ItemList = std::vector<KeyAndAmount<Key>>;
// Badges and backgrounds are owned or not.
template <class Key>
using OwnershipList = std::vector<std::pair<Key, bool>>;

// If the player had 5 and spent 2, Amount is 3 and not -2.
template <class ItemKey>
struct UpdateItemAmountCommand : ICommand {
    UpdateItemAmountCommand(ItemKey key, int amount) : Key(key), Amount(amount) {}
    ItemKey Key;
    int Amount;
};
// The attribute marks the Account play conditions as dirty. The commands for badges and
// backgrounds do not carry it.
struct UpdateFunctionalItemAmountCommand : UpdateItemAmountCommand<FunctionalItemKey>,
                                           CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using UpdateItemAmountCommand::UpdateItemAmountCommand;
};
struct UpdateSpecialBlockItemAmountCommand : UpdateItemAmountCommand<BlockKey>,
                                             CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using UpdateItemAmountCommand::UpdateItemAmountCommand;
};
// Has the same fields and key type as the special block command. The type alone tells the two
// inventories apart, so the caller must choose the right one.
struct UpdateMannequinBlockItemAmountCommand : UpdateItemAmountCommand<BlockKey>,
                                               CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using UpdateItemAmountCommand::UpdateItemAmountCommand;
};
struct UpdateCostumeItemAmountCommand : UpdateItemAmountCommand<CostumeItemKey>,
                                        CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using UpdateItemAmountCommand::UpdateItemAmountCommand;
};

// The constructors that read messages are defined in the source file, for the key types
// instantiated there.
template <class ItemKey>
struct UpdateItemListCommand : ICommand {
    // For a caller that already has the totals. DeltaItems stays empty.
    explicit UpdateItemListCommand(ItemList<ItemKey> items) : Items(std::move(items)) {}
    explicit UpdateItemListCommand(const ProtoList<Protocol::ProtoItemInventoryInfo>& infos);
    // Fills both lists from one message, Items with final amounts and DeltaItems with the changes.
    explicit UpdateItemListCommand(const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates);
    ItemList<ItemKey> Items;
    // What has changed. Empty when the server did not tell it.
    ItemList<ItemKey> DeltaItems;
};
struct UpdateFunctionalItemListCommand : UpdateItemListCommand<FunctionalItemKey>,
                                         CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using UpdateItemListCommand::UpdateItemListCommand;
};
struct UpdateSpecialBlockInventoryCommand : UpdateItemListCommand<BlockKey>,
                                            CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using UpdateItemListCommand::UpdateItemListCommand;
    // Needed beside the inherited constructors, because drawn blocks come in a message type of
    // their own.
    explicit UpdateSpecialBlockInventoryCommand(const ProtoList<Protocol::ProtoGachaPickUpSpecialBlockInfo>& infos);
};
struct UpdateMannequinBlockInventoryCommand : UpdateItemListCommand<BlockKey>,
                                              CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using UpdateItemListCommand::UpdateItemListCommand;
};
struct UpdateCostumeItemListCommand : UpdateItemListCommand<CostumeItemKey>,
                                      CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using UpdateItemListCommand::UpdateItemListCommand;
};

template <class ItemKey>
struct UpdateOwnershipCommand : ICommand {
    UpdateOwnershipCommand(ItemKey key, bool isAdded) : Key(key), IsAdded(isAdded) {}
    ItemKey Key;
    // Tells whether the player has the item afterwards. CreateUpdateAmountCommand, for one, passes
    // whether the amount is above 0.
    bool IsAdded;
};
struct UpdateBadgeItemAmountCommand : UpdateOwnershipCommand<BadgeKey> {
    using UpdateOwnershipCommand::UpdateOwnershipCommand;
};
struct UpdateProfileCardBackgroundItemAmountCommand : UpdateOwnershipCommand<ProfileCardBackgroundKey> {
    using UpdateOwnershipCommand::UpdateOwnershipCommand;
};

template <class ItemKey>
struct UpdateOwnershipListCommand : ICommand {
    // Judges by the final amount alone, so an item gained and spent again down to 0 comes out as
    // false.
    explicit UpdateOwnershipListCommand(const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates);
    // An item no longer owned is listed with false, while an absent one had no entry in the
    // message.
    OwnershipList<ItemKey> Items;
};
struct UpdateBadgeItemListCommand : UpdateOwnershipListCommand<BadgeKey> {
    using UpdateOwnershipListCommand::UpdateOwnershipListCommand;
};
struct UpdateProfileCardBackgroundItemListCommand : UpdateOwnershipListCommand<ProfileCardBackgroundKey> {
    using UpdateOwnershipListCommand::UpdateOwnershipListCommand;
};

// The player has nothing else of the kind.
template <class ItemKey>
struct ReplaceInventoryCommand : ICommand {
    // Leaves Items empty, which is how CreateClearInventoryCommand asks for an empty inventory.
    ReplaceInventoryCommand() = default;
    // Throws an ArgumentException for an item that comes twice.
    explicit ReplaceInventoryCommand(const ProtoList<Protocol::ProtoItemInventoryInfo>& infos);
    // Holds a number for badges and backgrounds too, where their update commands hold a flag.
    Dictionary<ItemKey, int> Items;
};
struct ReplaceFunctionalItemInventoryCommand : ReplaceInventoryCommand<FunctionalItemKey>,
                                               CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using ReplaceInventoryCommand::ReplaceInventoryCommand;
};
struct ReplaceSpecialBlockInventoryCommand : ReplaceInventoryCommand<BlockKey>,
                                             CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using ReplaceInventoryCommand::ReplaceInventoryCommand;
};
struct ReplaceMannequinBlockInventoryCommand : ReplaceInventoryCommand<BlockKey>,
                                               CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using ReplaceInventoryCommand::ReplaceInventoryCommand;
};
struct ReplaceCostumeInventoryCommand : ReplaceInventoryCommand<CostumeItemKey>,
                                        CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using ReplaceInventoryCommand::ReplaceInventoryCommand;
};
struct ReplaceBadgeInventoryCommand : ReplaceInventoryCommand<BadgeKey> {
    using ReplaceInventoryCommand::ReplaceInventoryCommand;
};
struct ReplaceProfileCardBackgroundInventoryCommand : ReplaceInventoryCommand<ProfileCardBackgroundKey> {
    using ReplaceInventoryCommand::ReplaceInventoryCommand;
};

// Adds the special blocks among these, such as those of a blueprint that came as a reward.
struct TryUpdateSpecialBlockCommand : ICommand {
    explicit TryUpdateSpecialBlockCommand(ItemList<BlockKey> blocks) : BlockKeyAndAmount(std::move(blocks)) {}
    // Need not be special blocks throughout. TryUpdateSpecialBlockCommitResult has a list for
    // those that were added.
    ItemList<BlockKey> BlockKeyAndAmount;
};

struct UpdateAttractionMannequinsCommand : ICommand {
    UpdateAttractionMannequinsCommand(Base::SegmentGuid guid, std::vector<PipoMannequinState> states)
        : SegmentGuid(guid), MannequinStates(std::move(states)) {}
    // The type is qualified because the member has the same name, which would otherwise change
    // what the name means within the struct.
    Base::SegmentGuid SegmentGuid;
    std::vector<PipoMannequinState> MannequinStates;
};

struct RemovePiposFromMannequinCommand : ICommand {
    // Takes several perks at once. The segments that changed are reported in
    // RemovePiposFromMannequinCommitResult.
    explicit RemovePiposFromMannequinCommand(std::vector<PerkKey> keys) : PerkKeys(std::move(keys)) {}
    std::vector<PerkKey> PerkKeys;
};

// Blocks that the player could not use before.
struct NewlyAcquiredBlocksResult : ICommitResult {
    // Keys without amounts. TryUpdateSpecialBlockCommitResult adds a list that has them.
    std::vector<BlockKey> NewlyAcquiredBlockKeys;
};
// Adds nothing but its own type, by which this result can be told from that of the mannequin
// blocks.
struct UpdateSpecialBlockInventoryCommitResult : NewlyAcquiredBlocksResult {};
struct UpdateMannequinBlockInventoryCommitResult : NewlyAcquiredBlocksResult {};
struct TryUpdateSpecialBlockCommitResult : NewlyAcquiredBlocksResult {
    ItemList<BlockKey> AddedBlockKeyAndAmounts;
};
struct RemovePiposFromMannequinCommitResult : ICommitResult {
    // The list must be given at construction, while the other results here start empty and can be
    // filled step by step.
    explicit RemovePiposFromMannequinCommitResult(std::vector<SegmentGuid> changed)
        : ChangedSegments(std::move(changed)) {}
    std::vector<SegmentGuid> ChangedSegments;
};
struct UpdateBadgeItemListCommitResult : ICommitResult {
    std::vector<BadgeKey> UnlockedBadgeKeys;
};

// For tools that name an inventory by a letter: "f" for functional items, "b" for special and "m" for mannequin blocks,
// "c" for costumes, "a" for badges and "p" for backgrounds. All throw an Exception for anything else.
namespace InventoryCommandUtils {

using Command = std::shared_ptr<const ICommand>;

// The letter must match exactly: "F" or an empty string throws. An item that comes twice throws as
// well, from the constructor of the command.
Command CreateReplaceInventoryCommand(std::string_view kind, const ProtoList<Protocol::ProtoItemInventoryInfo>& items);
// Gives the replacing command of that kind without items.
Command CreateClearInventoryCommand(std::string_view kind);
// itemKey is the raw number and is wrapped in the key type of the kind. With 12 and 3, "c" gives
// CostumeItemKey(12) and an Amount of 3, while "a" gives BadgeKey(12) and IsAdded true.
Command CreateUpdateAmountCommand(std::string_view kind, int itemKey, int amount);

}

}
