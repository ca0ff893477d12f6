/*
 * Carries changes to blocks, blueprints and attraction gifts from a server answer to the committer
 * that applies them. Constructors either take ready values or convert a message at once, so that
 * the answer can go away before the commit. Three commands have a commit result here, which hands
 * back what only the commit can find out or what the caller needs next. Commands marked with a
 * play condition kind can change the outcome of conditions of that kind.
 */
#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "Base/Records/BuildingBlueprint.h"
#include "Base/Records/KeyAndAmount.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Blueprints/CustomMagazineCategoryRecords.h"
#include "Model/Records/Wire/ProtoList.h"
#include "Model/Transactions/Command.h"

// Blocks that the player may use, blueprints, and gifts of special blocks.
namespace Nimb::Model {

// Names blocks to unlock, whether or not they are unlocked already; which of them are new is told
// by UnlockBlockCommitResult.
struct UnlockBlockCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit UnlockBlockCommand(std::vector<BlockKey> keys) : UnlockedBlockKeys(std::move(keys)) {}
    explicit UnlockBlockCommand(const google::protobuf::RepeatedField<int>& keys);
    std::vector<BlockKey> UnlockedBlockKeys;
};
// A subset of the command's keys: if 3, 5 and 8 are unlocked while 5 was open before, this holds 3
// and 8.
struct UnlockBlockCommitResult : ICommitResult {
    std::vector<BlockKey> NewlyUnlockedBlockKeys;
};

// Unlocks the normal blocks among these, such as those of a blueprint that came as a reward.
struct TryUnlockBlockCommand : ICommand {
    explicit TryUnlockBlockCommand(std::vector<Base::BlockKeyAndAmount> blocks)
        : BlockKeyAndAmount(std::move(blocks)) {}
    // Amounts come along because the list is taken as it stands; unlocking itself is by key.
    std::vector<Base::BlockKeyAndAmount> BlockKeyAndAmount;
};
struct TryUnlockBlockCommitResult : ICommitResult {
    // Those that were locked before, and all.
    std::vector<BlockKey> NewlyAcquiredBlockKeys, UnlockedBlockKeys;
};

// Has no fields, since it concerns all blocks and its type says everything.
struct ResetAllBlockUnlockInfoCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {};

struct AddBlueprintItemCommand : ICommand {
    AddBlueprintItemCommand(const Protocol::ProtoBlueprintItem& item, const Protocol::ProtoSimpleBlueprintInfo& info,
                            BlueprintSource source);
    // Points to a record that isn't const, so it can be changed even through a const command, and
    // whoever copies the pointer shares that one record.
    std::shared_ptr<Model::BlueprintItemRecord> BlueprintItemRecord;
    Base::BuildingBlueprint BuildingBlueprint;
};

// Unlike AddBlueprintItemCommand, it also names the preset, which its commit result can pass on.
struct AddRewardBlueprintItemCommand : ICommand {
    AddRewardBlueprintItemCommand(BlueprintItemGuid guid, const Protocol::ProtoSimpleBlueprintInfo& info,
                                  Base::BlueprintPresetKey presetKey);
    std::shared_ptr<Model::BlueprintItemRecord> BlueprintItemRecord;
    Base::BuildingBlueprint BuildingBlueprint;
    Base::BlueprintPresetKey BlueprintPresetKey;
};
// Shares the record and doesn't copy it, so a later change to the record shows here too.
struct AddRewardBlueprintItemCommitResult : ICommitResult {
    AddRewardBlueprintItemCommitResult(std::shared_ptr<Model::BlueprintItemRecord> record,
                                       Base::BlueprintPresetKey presetKey)
        : BlueprintItemRecord(std::move(record)), BlueprintPresetKey(presetKey) {}
    std::shared_ptr<Model::BlueprintItemRecord> BlueprintItemRecord;
    Base::BlueprintPresetKey BlueprintPresetKey;
};

// Goes by the guid of the item, which is another type than the guid of the blueprint used by
// LikeBlueprintCommand.
struct RemoveBlueprintItemCommand : ICommand {
    explicit RemoveBlueprintItemCommand(BlueprintItemGuid guid) : ItemGuid(guid) {}
    BlueprintItemGuid ItemGuid;
};

struct LikeBlueprintCommand : ICommand {
    explicit LikeBlueprintCommand(Base::BlueprintGuid guid) : BlueprintGuid(guid) {}
    Base::BlueprintGuid BlueprintGuid;
};

struct AddPublishedBlueprintCommand : ICommand {
    // The server has published nothing, since the player has as many as he may.
    AddPublishedBlueprintCommand() = default;
    explicit AddPublishedBlueprintCommand(const Protocol::ProtoSaleBlueprintSimpleInfo& info);
    explicit AddPublishedBlueprintCommand(const Protocol::ProtoSimpleBlueprintInfo& info);
    // Null after the default constructor, so test it before reading the record.
    std::shared_ptr<Model::PublishedBlueprintRecord> PublishedBlueprintRecord;
};
// Takes a list, so several can go in one commit; an empty list names nothing to delete.
struct DeletePublishedBlueprintCommand : ICommand {
    explicit DeletePublishedBlueprintCommand(std::vector<BlueprintGuid> guids) : Guids(std::move(guids)) {}
    std::vector<BlueprintGuid> Guids;
};

// What the blueprints of a magazine look like.
struct AddStructureModelRecordCommand : ICommand {
    // Two message types lead to the same list, so that a committer needs only one method for both.
    explicit AddStructureModelRecordCommand(const ProtoList<Protocol::ProtoBlueprintRankInfo2>& infos);
    explicit AddStructureModelRecordCommand(const ProtoList<Protocol::ProtoCustomMagazineBlueprintInfo>& infos);
    // A plain list in the order of the message. A guid can occur twice, as nothing here filters
    // duplicates.
    std::vector<std::pair<BlueprintGuid, BuildingBlueprint>> BuildingBlueprintList;
};

// Both values are held by the command itself; the name is moved in and not checked for being
// empty.
struct UpdateBlueprintNameCommand : ICommand {
    UpdateBlueprintNameCommand(Base::BlueprintGuid guid, std::string name)
        : BlueprintGuid(guid), Name(std::move(name)) {}
    Base::BlueprintGuid BlueprintGuid;
    std::string Name;
};

// Copies each message into a record of its own, so the whole answer needn't be kept.
struct UpdateCustomMagazineCategoryInfoCommand : ICommand {
    explicit UpdateCustomMagazineCategoryInfoCommand(
        const ProtoList<Protocol::ProtoCustomMagazineCategoryInfo>& messages);
    std::vector<CustomMagazineCategoryInfoRecord> Infos;
};
// Marked as Collecting and not as Account, since it counts towards collecting conditions. Each
// command stands for one step and has no amount.
struct IncreaseCollectingBuyBlueprintMagazineCategoryCommand
    : ICommand,
      CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Collecting> {
    explicit IncreaseCollectingBuyBlueprintMagazineCategoryCommand(BlueprintMagazineCategoryKey key) : Key(key) {}
    BlueprintMagazineCategoryKey Key;
};

// The player's attractions with gifts to receive.
struct UpdateGiftStackedAttractionsCommand : ICommand {
    explicit UpdateGiftStackedAttractionsCommand(std::vector<SegmentGuid> guids) : AttractionGuids(std::move(guids)) {}
    std::vector<SegmentGuid> AttractionGuids;
};
// Other players' attractions to which gifts can be sent.
struct UpdateSendGiftAvailableAttractionsCommand : ICommand {
    UpdateSendGiftAvailableAttractionsCommand(std::vector<SegmentGuid> guids, int dailyRemainCount)
        : AttractionGuids(std::move(guids)), DailyRemainSendingGiftAvailableCount(dailyRemainCount) {}
    std::vector<SegmentGuid> AttractionGuids;
    // How many gifts can still be sent today, as a remaining count and not as the number already
    // sent.
    int DailyRemainSendingGiftAvailableCount;
};
// Adds one block per command: two gifts of the same block take two commands.
struct IncreaseSpecialBlockGiftCommand : ICommand {
    IncreaseSpecialBlockGiftCommand(Base::SegmentGuid guid, BlockKey key) : SegmentGuid(guid), SpecialBlockKey(key) {}
    Base::SegmentGuid SegmentGuid;
    BlockKey SpecialBlockKey;
};
// Takes several blocks of one attraction at once, whereas the increase above names a single one.
struct DecreaseSpecialBlockGiftCommand : ICommand {
    DecreaseSpecialBlockGiftCommand(Base::SegmentGuid guid, std::vector<BlockKey> keys)
        : SegmentGuid(guid), SpecialBlockKeys(std::move(keys)) {}
    Base::SegmentGuid SegmentGuid;
    std::vector<BlockKey> SpecialBlockKeys;
};
// Carries no amount, so one command stands for one step down.
struct DecreaseGiftAvailableCountCommand : ICommand {};

}
